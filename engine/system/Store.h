#pragma once

#include <condition_variable>
#include <cstdint>
#include <map>
#include <mutex>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <thread>
#include <variant>

struct sqlite3;

namespace Engine {

class Logger;

// The player's progress: numbers and texts under keys. Reading and writing work in memory; a thread of its
// own brings what finished frames have changed to the disk within half a second, all of a frame or nothing, so
// that a killed game loses at most the last second, and never half of a payment. One value has one type:
// reading it as another gives the default, writing another replaces it.
class Store {
public:
    // A file that cannot be read is set aside with a warning, and the store begins empty. A file that another
    // game holds is an error.
    Store(const std::string& path, Logger& logger);
    ~Store();
    Store(const Store&) = delete;
    Store& operator=(const Store&) = delete;

    bool HasKey(std::string_view key) const;
    std::int32_t GetInt(std::string_view key, std::int32_t otherwise = 0) const;
    float GetFloat(std::string_view key, float otherwise = 0.0f) const;
    std::string GetString(std::string_view key, std::string_view otherwise = "") const;

    void SetInt(std::string_view key, std::int32_t value) { Set(key, value); }
    void SetFloat(std::string_view key, float value) { Set(key, value); }
    void SetString(std::string_view key, std::string value) { Set(key, std::move(value)); }

    void DeleteKey(std::string_view key);
    void DeleteAll(const std::set<std::string_view>& exceptFor = {});

    void EndFrame();  // what has changed until now belongs together
    void Flush();     // returns when everything so far has reached the disk

private:
    using Value = std::variant<std::int32_t, float, std::string>;
    using Changes = std::map<std::string, std::optional<Value>>;  // empty: deleted

    void Set(std::string_view key, Value value);
    void Changed(std::string_view key);
    void Collect();                      // with the values locked
    bool Open(const std::string& path);  // false: damaged
    void Load();
    void WriteChanges();
    void KeepWriting();
    void WriteToDatabase(const Changes& changes);
    void Run(const char* statement);
    void HasFailed(const std::string& reason);

    Logger& m_logger;
    sqlite3* m_database = nullptr;
    std::mutex m_databaseMutex;  // taken before the other one
    bool m_isFailing = false;    // the last write did not reach the disk

    mutable std::mutex m_mutex;  // of everything below
    std::map<std::string, Value, std::less<>> m_values;
    std::set<std::string, std::less<>> m_changes;  // in this frame
    Changes m_toWrite;                             // of the frames before
    std::condition_variable m_hasChanges;
    bool m_ending = false;
    std::thread m_writer;
};

}  // namespace Engine
