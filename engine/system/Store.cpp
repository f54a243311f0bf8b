#include "engine/system/Store.h"

#include "engine/base/Error.h"
#include "engine/system/Logger.h"

#include <fmt/format.h>
#include <sqlite3.h>

#include <chrono>
#include <filesystem>
#include <limits>
#include <utility>

namespace Engine {
namespace {

using namespace std::chrono_literals;

constexpr auto BetweenWrites = 500ms;

// Copies the database's message, which is only valid until the statement is destroyed.
class DatabaseError : public Error {
public:
    DatabaseError(int reason, const char* text) : Error(text), m_reason(reason & 0xFF) {}
    explicit DatabaseError(sqlite3* database)
        : DatabaseError(sqlite3_errcode(database), sqlite3_errmsg(database)) {}

    bool IsInUse() const { return m_reason == SQLITE_BUSY || m_reason == SQLITE_LOCKED; }
    // SQLITE_ERROR means that the database is intact but not ours.
    bool IsDamaged() const {
        return m_reason == SQLITE_CORRUPT || m_reason == SQLITE_NOTADB || m_reason == SQLITE_ERROR;
    }

private:
    int m_reason;
};

// A prepared statement, finalised at the end of its scope.
class Statement {
public:
    Statement(sqlite3* database, const char* text) {
        if (sqlite3_prepare_v2(database, text, -1, &m_statement, nullptr) != SQLITE_OK)
            throw DatabaseError(database);
    }
    ~Statement() { sqlite3_finalize(m_statement); }
    Statement(const Statement&) = delete;
    Statement& operator=(const Statement&) = delete;

    sqlite3_stmt* Get() const { return m_statement; }
    void Bind(int place, std::string_view text) {
        sqlite3_bind_text(m_statement, place, text.data(), static_cast<int>(text.size()), SQLITE_TRANSIENT);
    }
    bool Step() {  // returns whether there is a row
        const int result = sqlite3_step(m_statement);
        if (result != SQLITE_ROW && result != SQLITE_DONE)
            throw DatabaseError(sqlite3_db_handle(m_statement));
        return result == SQLITE_ROW;
    }
    void Reset() { sqlite3_reset(m_statement); }
    std::string Text(int column) const {
        const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(m_statement, column));
        return {text ? text : "", static_cast<std::size_t>(sqlite3_column_bytes(m_statement, column))};
    }

private:
    sqlite3_stmt* m_statement = nullptr;
};

// Renames the file instead of deleting it, so that it can be repaired.
void SetAside(const std::string& path) {
    for (const char* part : {"", "-journal", "-wal", "-shm"}) {
        std::error_code error;
        std::filesystem::rename(path + part, path + ".damaged" + part, error);
    }
}

}  // namespace

Store::Store(const std::string& path, Logger& logger) : m_logger(logger) {
    std::filesystem::create_directories(std::filesystem::path(path).parent_path());
    if (!Open(path)) {
        m_logger.Write(
            LogLevel::Warning,
            fmt::format(
                "The stored progress in {} is damaged. It is kept as {}.damaged, and the game begins anew",
                path, path));
        SetAside(path);
        if (!Open(path))
            throw Error(fmt::format("The player's progress cannot be stored in {}", path));
    }
    m_writer = std::thread(&Store::KeepWriting, this);
}

Store::~Store() {
    {
        const std::lock_guard lock(m_mutex);
        m_ending = true;
    }
    m_hasChanges.notify_all();
    m_writer.join();
    Flush();
    sqlite3_close(m_database);
}

bool Store::Open(const std::string& path) {
    try {
        if (sqlite3_open(path.c_str(), &m_database) != SQLITE_OK)
            throw DatabaseError(m_database);
        Run("PRAGMA locking_mode = EXCLUSIVE");
        // Avoids a permanent second file, which could get lost.
        Run("PRAGMA journal_mode = TRUNCATE");
        Run("CREATE TABLE IF NOT EXISTS entries (key TEXT PRIMARY KEY, value) WITHOUT ROWID");
        Load();
        return true;
    } catch (const DatabaseError& error) {
        sqlite3_close(std::exchange(m_database, nullptr));
        m_values.clear();
        if (error.IsInUse())
            throw Error(fmt::format("The game already runs with the progress in {}", path));
        if (!error.IsDamaged())
            throw Error(fmt::format("The player's progress in {} cannot be opened: {}", path, error.what()));
        return false;
    }
}

void Store::Load() {
    Statement check(m_database, "PRAGMA quick_check(1)");
    if (!check.Step() || check.Text(0) != "ok")
        throw DatabaseError(SQLITE_CORRUPT, check.Text(0).c_str());
    Statement all(m_database, "SELECT key, value FROM entries");
    while (all.Step()) {
        Value& value = m_values[all.Text(0)];
        switch (sqlite3_column_type(all.Get(), 1)) {
            case SQLITE_INTEGER:
                value = sqlite3_column_int(all.Get(), 1);
                break;
            case SQLITE_FLOAT:
                value = static_cast<float>(sqlite3_column_double(all.Get(), 1));
                break;
            case SQLITE_NULL:  // SQLite stores NaN as null
                value = std::numeric_limits<float>::quiet_NaN();
                break;
            default:
                value = all.Text(1);
                break;
        }
    }
}

void Store::Run(const char* statement) {
    if (sqlite3_exec(m_database, statement, nullptr, nullptr, nullptr) != SQLITE_OK)
        throw DatabaseError(m_database);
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
        return;
    } else {
        found->second = std::move(value);
    }
    Changed(key);
}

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
        if (isDeleted)
            Changed(entry.first);
        return isDeleted;
    });
}

// ---- Writing to disk

void Store::Collect() {
    for (const std::string& key : m_changes) {
        const auto found = m_values.find(key);
        m_toWrite[key] = found == m_values.end() ? std::nullopt : std::optional(found->second);
    }
    m_changes.clear();
}

void Store::EndFrame() {
    const std::lock_guard lock(m_mutex);
    if (m_changes.empty() && !m_savesFrame)
        return;
    Collect();
    m_isUrgent |= std::exchange(m_savesFrame, false);
    m_hasChanges.notify_one();
}

void Store::SaveFrame() {
    const std::lock_guard lock(m_mutex);
    m_savesFrame = true;
}

void Store::Flush() {
    {
        const std::lock_guard lock(m_mutex);
        Collect();
    }
    WriteChanges();
}

void Store::KeepWriting() {
    std::unique_lock lock(m_mutex);
    while (!m_ending) {
        m_hasChanges.wait(lock, [this] { return m_ending || !m_toWrite.empty(); });
        m_hasChanges.wait_for(lock, BetweenWrites, [this] { return m_ending || m_isUrgent; });
        if (m_ending)
            return;  // the destructor writes the rest
        m_isUrgent = false;
        lock.unlock();
        WriteChanges();
        lock.lock();
    }
}

void Store::WriteChanges() {
    const std::lock_guard database(m_databaseMutex);
    Changes changes;
    {
        const std::lock_guard lock(m_mutex);
        changes.swap(m_toWrite);
    }
    if (changes.empty())
        return;
    try {
        WriteToDatabase(changes);
        m_isFailing = false;
    } catch (const std::exception& error) {
        sqlite3_exec(m_database, "ROLLBACK", nullptr, nullptr, nullptr);
        HasFailed(error.what());
        const std::lock_guard lock(m_mutex);
        m_toWrite.merge(changes);  // retried with the next write, unless changed again since
    }
}

void Store::WriteToDatabase(const Changes& changes) {
    Run("BEGIN");
    Statement set(m_database, "INSERT OR REPLACE INTO entries VALUES (?1, ?2)");
    Statement remove(m_database, "DELETE FROM entries WHERE key = ?1");
    for (const auto& [key, value] : changes) {
        Statement& statement = value ? set : remove;
        statement.Bind(1, key);
        if (value) {
            if (const auto* number = std::get_if<std::int32_t>(&*value))
                sqlite3_bind_int(set.Get(), 2, *number);
            else if (const auto* real = std::get_if<float>(&*value))
                sqlite3_bind_double(set.Get(), 2, *real);
            else
                set.Bind(2, std::get<std::string>(*value));
        }
        statement.Step();
        statement.Reset();
    }
    Run("COMMIT");
}

// A full disk fails twice a second, but the player is only told once.
void Store::HasFailed(const std::string& reason) {
    if (!std::exchange(m_isFailing, true))
        m_logger.Write(LogLevel::Error, fmt::format("The progress could not be stored: {}", reason));
}

}  // namespace Engine
