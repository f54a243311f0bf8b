#include "engine/system/StoreFile.h"

#include "engine/base/Error.h"
#include "engine/system/Folders.h"

#include <fcntl.h>
#include <fmt/format.h>
#include <sqlite3.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <filesystem>
#include <limits>
#include <system_error>
#include <utility>

namespace Engine {
namespace {

namespace files = std::filesystem;

// Copies the database's message, which is only valid until the statement is destroyed.
class DatabaseError : public Error {
public:
    DatabaseError(int reason, const char* text) : Error(InPlainWords(reason, text)), m_reason(reason) {}
    explicit DatabaseError(sqlite3* database)
        : DatabaseError(sqlite3_errcode(database), sqlite3_errmsg(database)) {}

    // SQLITE_ERROR means that the database is intact but not ours.
    bool IsDamaged() const {
        return m_reason == SQLITE_CORRUPT || m_reason == SQLITE_NOTADB || m_reason == SQLITE_ERROR;
    }

private:
    static const char* InPlainWords(int reason, const char* text) {
        switch (reason) {
            case SQLITE_FULL:
                return "the disk is full";
            case SQLITE_IOERR:  // some disks say so when they are full
                return "the disk is full or broken";
            case SQLITE_CANTOPEN:  // also when the disk has no room for another file
                return "the file or its folder is read-only,\nor the disk is full";
            case SQLITE_READONLY:
            case SQLITE_PERM:
                return "the file or its folder is read-only";
            default:
                return text;
        }
    }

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

// "progress.damaged", then "progress.damaged-2"
std::string UnusedName(const std::string& name) {
    std::string unused = name;
    for (int number = 2; files::exists(unused); ++number)
        unused = fmt::format("{}-{}", name, number);
    return unused;
}

// Gives the file a second name where the disk can, so that the path is never empty: a game that is killed
// before the new file is there would begin anew without a word. The journal belongs to the file, which may be
// repaired with it.
void MoveAside(const std::string& path, const std::string& name) {
    std::error_code cannot;
    files::create_hard_link(path, name, cannot);
    if (cannot)
        files::rename(path, name);
    files::rename(path + "-journal", name + "-journal", cannot);
}

}  // namespace

StoreFile::FolderLock::FolderLock(const std::string& folder) {
    Folders::Make(folder);
    m_folder = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (m_folder < 0)
        throw std::system_error(errno, std::generic_category(), folder);
    if (flock(m_folder, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK)
        return;
    close(m_folder);
    throw Error(fmt::format("The game already runs.\nIts progress is in {}", folder));
}

StoreFile::FolderLock::~FolderLock() {
    close(m_folder);
}

StoreFile::StoreFile(std::string path)
    : m_path(std::move(path)), m_lock(files::path(m_path).parent_path().string()) {
    try {
        if (!files::exists(m_path) && files::is_symlink(m_path))  // to a disk that may come back
            throw Error(
                fmt::format("it is a link to {}, which is not there", files::read_symlink(m_path).string()));
        if (!files::exists(m_path) || !OpenIntact())
            Create();
    } catch (const std::exception& error) {
        Disconnect();
        const auto* refusal = dynamic_cast<const std::system_error*>(&error);
        throw Error(
            fmt::format("The game did not start, because it cannot save your progress: {}.\n"
                        "The file is {}",
                        refusal ? refusal->code().message() : error.what(), m_path));
    }
}

StoreFile::~StoreFile() {
    Disconnect();
}

bool StoreFile::OpenIntact() {
    if (files::file_size(m_path) == 0)
        return false;
    try {
        Connect(m_path);
        return true;
    } catch (const DatabaseError& error) {
        if (!error.IsDamaged())
            throw;
        Disconnect();
        return false;
    }
}

// The file gets its name when it is complete, so that an empty one has always lost its content. Only then
// does a damaged one make room: if the disk is full, the next start finds it again. The new one remembers
// where it is.
void StoreFile::Create() {
    const std::string begun = m_path + ".new";
    const std::string damaged = files::exists(m_path) ? UnusedName(m_path + ".damaged") : "";
    if (!damaged.empty())
        m_values[SetAsideKey] = damaged;
    const Changes saved(m_values.begin(), m_values.end());
    files::remove(begun);
    Connect(begun);
    Write(saved);
    Disconnect();
    files::remove(begun + "-journal");
    if (!damaged.empty())
        MoveAside(m_path, damaged);
    files::remove(m_path + "-journal");  // of a lost file; it would be played back into the new one
    files::rename(begun, m_path);
    Connect(m_path);
    m_isNew = true;
}

void StoreFile::Connect(const std::string& path) {
    if (sqlite3_open(path.c_str(), &m_database) != SQLITE_OK) {
        const auto longest = static_cast<std::size_t>(sqlite3_vfs_find(nullptr)->mxPathname);
        if ((path + "-journal").size() > longest)
            throw Error("the path of its file is too long");
        throw DatabaseError(m_database);
    }
    Run("PRAGMA locking_mode = EXCLUSIVE");
    // Avoids a permanent second file, which could get lost.
    Run("PRAGMA journal_mode = TRUNCATE");
    Run("CREATE TABLE IF NOT EXISTS entries (key TEXT PRIMARY KEY, value) WITHOUT ROWID");
    Load();
    Run("PRAGMA user_version = 1");  // always written, which shows whether anything can be
}

void StoreFile::Disconnect() {
    sqlite3_close(std::exchange(m_database, nullptr));
}

void StoreFile::Check(const char* statement) {
    Statement check(m_database, statement);
    if (!check.Step() || check.Text(0) != "ok")
        throw DatabaseError(SQLITE_CORRUPT, check.Text(0).c_str());
}

void StoreFile::Load() {
    Check("PRAGMA quick_check(1)");
    Values values;
    Statement all(m_database, "SELECT key, value FROM entries");
    while (all.Step()) {
        Value& value = values[all.Text(0)];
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
    m_values = std::move(values);
    // A damaged key out of its order hides others from the database, which would write them a second time.
    Check("PRAGMA integrity_check(1)");
}

void StoreFile::Run(const char* statement) {
    if (sqlite3_exec(m_database, statement, nullptr, nullptr, nullptr) != SQLITE_OK)
        throw DatabaseError(m_database);
}

void StoreFile::Write(const Changes& changes) {
    int hasMoved = 0;
    sqlite3_file_control(m_database, nullptr, SQLITE_FCNTL_HAS_MOVED, &hasMoved);
    if (hasMoved)
        throw Error(
            fmt::format("its file was moved, replaced or deleted\n({}).\n"
                        "Put it back, or you lose all of your progress",
                        m_path));
    try {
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
    } catch (...) {
        sqlite3_exec(m_database, "ROLLBACK", nullptr, nullptr, nullptr);
        throw;
    }
}

std::string StoreFile::Copy() {
    const std::string name = UnusedName(m_path + ".old");
    Statement copy(m_database, "VACUUM INTO ?1");
    copy.Bind(1, name);
    try {
        copy.Step();
    } catch (...) {
        std::error_code none;
        files::remove(name, none);
        throw;
    }
    return name;
}

}  // namespace Engine
