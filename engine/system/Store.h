#pragma once

#include "engine/system/StoreFile.h"

#include <condition_variable>
#include <cstdint>
#include <functional>
#include <mutex>
#include <set>
#include <string>
#include <string_view>
#include <thread>

namespace Engine {

class Logger;
enum class LogLevel;

// The player's progress: numbers and strings by key. Reads and writes happen in memory; a background thread
// saves the changes of finished frames within half a second. All changes of a frame are saved together or not
// at all, so a killed game loses at most the last second and never half a payment. Each value has one type:
// reading it as another type returns the default, and writing another type replaces it.
class Store {
public:
    // A file that is found damaged is set aside, and the store starts with what could be read: everything but
    // an entry with a damaged key, or nothing. Nobody notices a damaged value, or a damaged key that still
    // stands in its order. Throws an Error for the player when another game uses the folder, or when the file
    // cannot be written.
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
    // Returns when everything up to now is on disk, or false when it cannot be stored. Only between frames.
    bool Flush();

    void KeepCopy();  // of what is on disk, before it is deleted for good
    bool HasNews() const;
    // What the player should know about the progress. Show it before the next frame, which stores that he has
    // read of a damaged file; until then each start tells him again.
    std::string TakeNews();

private:
    using Value = StoreFile::Value;

    void Set(std::string_view key, Value value);
    void Changed(std::string_view key);
    void Collect();  // m_mutex must be locked
    bool WriteChanges();
    void KeepWriting();
    void Tell(LogLevel level, const std::string& news);

    Logger& m_logger;
    StoreFile m_file;
    std::mutex m_fileMutex;    // always locked before m_mutex
    bool m_isFailing = false;  // the last write failed

    mutable std::mutex m_mutex;  // protects everything below
    StoreFile::Values m_values;
    std::set<std::string, std::less<>> m_changes;  // in the current frame
    StoreFile::Changes m_toWrite;                  // from finished frames
    std::string m_news;
    bool m_savesFrame = false;  // the current one, without waiting
    bool m_isUrgent = false;    // m_toWrite contains such a frame
    bool m_isIdle = false;      // the writer waits for the next change
    std::condition_variable m_hasChanges;
    bool m_ending = false;
    std::thread m_writer;
};

}  // namespace Engine
