/*
 * Reads and writes work on m_values in memory, and each change leaves its key in m_changes.
 * EndFrame moves the finished frame into m_toWrite, from where the writer thread passes it to the
 * file in one transaction. m_mutex guards the memory and is released during disk work, so the game
 * does not wait for the disk; m_fileMutex lets one thread at a time use the file.
 */
#include "engine/system/Store.h"

#include "engine/system/Logger.h"

#include <fmt/format.h>

#include <chrono>
#include <filesystem>
#include <utility>

namespace Engine {
namespace {

using namespace std::chrono_literals;

constexpr auto BetweenWrites = 500ms;

}  // namespace

Store::Store(const std::string& path, Logger& logger)
    : m_logger(logger), m_file(path), m_values(m_file.TakeValues()) {
    // The folder may have been moved since.
    if (const std::filesystem::path damaged = GetString(StoreFile::SetAsideKey); !damaged.empty()) {
        m_news = fmt::format(
            "Your saved progress was damaged.\n"
            "The game goes on with what could be read, or begins anew.\n"
            "The damaged file is kept as {}",
            std::filesystem::path(path).replace_filename(damaged.filename()).string());
        // Logged only at the start that replaced the file. Later starts find the key again and
        // just repeat the news.
        if (m_file.IsNew())
            m_logger.Write(LogLevel::Warning, m_news);
    }
    // Started last, because the lines above use m_news without a lock.
    m_writer = std::thread(&Store::KeepWriting, this);
}

Store::~Store() {
    {
        const std::lock_guard lock(m_mutex);
        m_ending = true;
    }
    m_hasChanges.notify_all();
    m_writer.join();
    // Writes what the writer left behind, including changes since the last EndFrame.
    Flush();
}

// ---- Reading and writing

bool Store::HasKey(std::string_view key) const {
    const std::lock_guard lock(m_mutex);
    return m_values.contains(key);
}

namespace {

template <class T, class Values>
T Get(const Values& values, std::string_view key, T otherwise) {
    const auto found = values.find(key);
    const T* value = found == values.end() ? nullptr : std::get_if<T>(&found->second);
    return value ? *value : otherwise;
}

}  // namespace

std::int32_t Store::GetInt(std::string_view key, std::int32_t otherwise) const {
    const std::lock_guard lock(m_mutex);
    return Get(m_values, key, otherwise);
}

float Store::GetFloat(std::string_view key, float otherwise) const {
    const std::lock_guard lock(m_mutex);
    return Get(m_values, key, otherwise);
}

std::string Store::GetString(std::string_view key, std::string_view otherwise) const {
    const std::lock_guard lock(m_mutex);
    return Get(m_values, key, std::string(otherwise));
}

void Store::Set(std::string_view key, Value value) {
    const std::lock_guard lock(m_mutex);
    const auto found = m_values.find(key);
    if (found == m_values.end()) {
        m_values.emplace(key, std::move(value));
    } else if (found->second == value) {
        // An equal value causes no write. Values of different types are never equal, so a float 1
        // does replace an int 1.
        return;
    } else {
        found->second = std::move(value);
    }
    Changed(key);
}

// Notes the key alone; Collect looks up the value later, so many changes of one key in a frame
// become one write. Needs m_mutex locked.
void Store::Changed(std::string_view key) {
    if (!m_changes.contains(key))
        m_changes.emplace(key);
}

void Store::DeleteKey(std::string_view key) {
    const std::lock_guard lock(m_mutex);
    const auto found = m_values.find(key);
    if (found == m_values.end())
        return;
    m_values.erase(found);
    Changed(key);
}

void Store::DeleteAll(const std::set<std::string_view>& exceptFor) {
    const std::lock_guard lock(m_mutex);
    std::erase_if(m_values, [&](const auto& entry) {
        const bool isDeleted = !exceptFor.contains(entry.first);
        // Must come before the entry is erased, since the key is a view into it.
        if (isDeleted)
            Changed(entry.first);
        return isDeleted;
    });
}

// ---- Writing to disk

void Store::Collect() {
    for (const std::string& key : m_changes) {
        const auto found = m_values.find(key);
        // Takes the final state: a key that was set and then deleted becomes an empty value, which
        // deletes it on disk. It replaces an older value that still waits.
        m_toWrite[key] = found == m_values.end() ? std::nullopt : std::optional(found->second);
    }
    m_changes.clear();
}

void Store::EndFrame() {
    const std::lock_guard lock(m_mutex);
    // A frame without changes still goes on if SaveFrame was called, so that earlier frames in
    // m_toWrite are written without delay.
    if (m_changes.empty() && !m_savesFrame)
        return;
    Collect();
    m_isUrgent |= std::exchange(m_savesFrame, false);
    if (m_isIdle || m_isUrgent)  // to wake the writer in every frame takes longer than the rest
        m_hasChanges.notify_one();
}

void Store::SaveFrame() {
    const std::lock_guard lock(m_mutex);
    m_savesFrame = true;
}

// Also collects the unfinished frame, which would split it if called in the middle. If the writer
// is busy, WriteChanges waits for it; should that write fail, its changes are back in m_toWrite by
// then and are tried again here.
bool Store::Flush() {
    {
        const std::lock_guard lock(m_mutex);
        Collect();
    }
    return WriteChanges();
}

void Store::KeepWriting() {
    std::unique_lock lock(m_mutex);
    while (!m_ending) {
        m_isIdle = true;
        m_hasChanges.wait(lock, [this] { return m_ending || !m_toWrite.empty(); });
        m_isIdle = false;
        // Gathers further frames for half a second, unless an urgent one or the end cuts this
        // short.
        m_hasChanges.wait_for(lock, BetweenWrites, [this] { return m_ending || m_isUrgent; });
        if (m_ending)
            return;  // the destructor writes the rest
        // Cleared before unlocking, so that a request made during the write is kept for the next
        // round.
        m_isUrgent = false;
        lock.unlock();
        WriteChanges();
        lock.lock();
    }
}

bool Store::WriteChanges() {
    const std::lock_guard file(m_fileMutex);
    StoreFile::Changes changes;
    {
        const std::lock_guard lock(m_mutex);
        changes.swap(m_toWrite);
    }
    if (changes.empty())
        return true;
    try {
        m_file.Write(changes);
        m_isFailing = false;
    } catch (const std::exception& error) {
        {
            const std::lock_guard lock(m_mutex);
            // merge leaves keys alone that are already there: if 5 failed to be written and 7 was
            // queued meanwhile, 7 stays.
            m_toWrite.merge(changes);  // retried with the next write, unless changed again since
        }
        // A full disk fails twice a second, but the player is only told once.
        if (!std::exchange(m_isFailing, true)) {
            Tell(LogLevel::Error, fmt::format("Your progress cannot be saved: {}.\n"
                                              "The game keeps trying. If you close it before that succeeds,\n"
                                              "you lose what you do from now on.",
                                              error.what()));
        }
    }
    return !m_isFailing;
}

// Holding m_fileMutex keeps the writer away from the database during the copy.
void Store::KeepCopy() {
    const std::lock_guard file(m_fileMutex);
    try {
        Tell(LogLevel::Warning,
             fmt::format("Your saved progress does not fit this version of the game, which begins anew.\n"
                         "A copy is kept as {}",
                         m_file.Copy()));
    } catch (const std::exception& error) {
        Tell(LogLevel::Error, fmt::format("Your saved progress does not fit this version of the game.\n"
                                          "It cannot begin anew, because it cannot keep a copy: {}.",
                                          error.what()));
        // Passed on so that the caller learns that there is no copy before it deletes anything.
        throw;
    }
}

// Locks m_mutex itself, so callers must not hold it. The logger is called before that, which lets
// a log handler use the store.
void Store::Tell(LogLevel level, const std::string& news) {
    m_logger.Write(level, news);
    const std::lock_guard lock(m_mutex);
    if (!m_news.empty())
        m_news += "\n\n";
    m_news += news;
}

bool Store::HasNews() const {
    const std::lock_guard lock(m_mutex);
    return !m_news.empty();
}

std::string Store::TakeNews() {
    const std::lock_guard lock(m_mutex);
    // Does the work of DeleteKey in place, because calling it would lock m_mutex a second time.
    if (m_values.erase(StoreFile::SetAsideKey) > 0)
        Changed(StoreFile::SetAsideKey);
    return std::exchange(m_news, {});
}

}  // namespace Engine
