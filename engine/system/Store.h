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

// The player's progress: numbers and strings by key. Reads and writes happen in memory; a background thread
// saves the changes of finished frames within half a second. All changes of a frame are saved together or not
// at all, so a killed game loses at most the last second and never half a payment. Each value has one type:
// reading it as another type returns the default, and writing another type replaces it.
class Store {
public:
    // An unreadable file is moved aside with a warning, and the store starts empty. Throws when another
    // running game uses the file.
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

    void EndFrame();   // changes up to now are saved together
    void SaveFrame();  // the current frame is saved as soon as it has ended
    void Flush();      // returns when everything up to now is on disk; only between frames

private:
    using Value = std::variant<std::int32_t, float, std::string>;
    using Changes = std::map<std::string, std::optional<Value>>;  // empty value: deleted

    void Set(std::string_view key, Value value);
    void Changed(std::string_view key);
    void Collect();                      // m_mutex must be locked
    bool Open(const std::string& path);  // false: damaged
    void Load();
    void WriteChanges();
    void KeepWriting();
    void WriteToDatabase(const Changes& changes);
    void Run(const char* statement);
    void HasFailed(const std::string& reason);

    Logger& m_logger;
    sqlite3* m_database = nullptr;
    std::mutex m_databaseMutex;  // always locked before m_mutex
    bool m_isFailing = false;    // the last write failed

    mutable std::mutex m_mutex;  // protects everything below
    std::map<std::string, Value, std::less<>> m_values;
    std::set<std::string, std::less<>> m_changes;  // in the current frame
    Changes m_toWrite;                             // from finished frames
    bool m_savesFrame = false;                     // the current one, without waiting
    bool m_isUrgent = false;                       // m_toWrite contains such a frame
    std::condition_variable m_hasChanges;
    bool m_ending = false;
    std::thread m_writer;
};

}  // namespace Engine
