#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <variant>

struct sqlite3;

namespace Engine {

// The file in which a store keeps its values. A copy that it makes never replaces an older one.
class StoreFile {
public:
    using Value = std::variant<std::int32_t, float, std::string>;
    using Values = std::map<std::string, Value, std::less<>>;
    using Changes = std::map<std::string, std::optional<Value>>;  // empty value: deleted

    // Throws an Error for the player when another game uses the folder, or when the file cannot be written.
    explicit StoreFile(std::string path);
    ~StoreFile();
    StoreFile(const StoreFile&) = delete;
    StoreFile& operator=(const StoreFile&) = delete;

    Values TakeValues() { return std::move(m_values); }  // what the file contained when it was opened
    // The value that names the damaged file that this one has replaced, until the player has read of it.
    static constexpr const char* SetAsideKey = "StoreFile_SetAside";
    bool IsNew() const { return m_isNew; }  // made at this start

    void Write(const Changes& changes);  // all or nothing; throws an Error with the reason
    std::string Copy();                  // returns the path of the copy

private:
    // Held by one game at a time, from before it opens the file.
    class FolderLock {
    public:
        explicit FolderLock(const std::string& folder);
        ~FolderLock();
        FolderLock(const FolderLock&) = delete;
        FolderLock& operator=(const FolderLock&) = delete;

    private:
        int m_folder = -1;
    };

    bool OpenIntact();  // false: damaged; keeps the values if all could be read
    void Create();
    void Connect(const std::string& path);
    void Disconnect();
    void Check(const char* statement);
    void Load();
    void Run(const char* statement);

    const std::string m_path;
    const FolderLock m_lock;
    sqlite3* m_database = nullptr;
    Values m_values;
    bool m_isNew = false;
};

}  // namespace Engine
