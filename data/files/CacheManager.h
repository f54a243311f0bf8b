#pragma once

#include "core/managers/Manager.h"
#include "core/operations/IHandle.h"
#include "data/files/FileManager.h"
#include "data/files/SystemPath.h"

#include <deque>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>

namespace Corvane {

// Stores downloads in files named after their URLs. Each file has one holder at a time; further requests for
// it are granted in order when it is released.
class CacheManager : public Manager {
public:
    // Exclusive access to a file. It ends with Dispose, with the end of a write, or with the last reference.
    class IFilePath {
    public:
        virtual ~IFilePath() = default;
        virtual bool Exists() const = 0;
        virtual const SystemPath& Path() const = 0;
        // Can be called once. The file may already belong to another holder when the operation reports the
        // outcome.
        virtual void WriteAndDispose(std::string data, FileManager::Operation<> operation = {}) = 0;
        virtual void Dispose() = 0;  // can be called once
    };
    using Grant = std::function<void(const std::shared_ptr<IFilePath>& file)>;

    // 32 hexadecimal digits, plus the extension if given.
    static std::string GetFilename(std::string_view url, std::string_view extension = "");
    static SystemPath GetPath(const std::string& folder, std::string_view url,
                              std::string_view extension = "");

    // Grants the file immediately and returns null, or returns a handle for the wait. Pass the object that is
    // waiting, if any, so that it is skipped when destroyed.
    std::shared_ptr<IHandle> GetPath(const std::string& folder, std::string_view url, Grant onComplete,
                                     std::string_view extension = "", Object* waiting = nullptr);

    // Copies the shipped files below a path to the cache, unless they are already there.
    void ExtractAssets(const std::string& folder, const std::string& assetPath);

    void OnRegister() override;
    void OnShutdown() override;

private:
    FIELDS(Manager)

    class FilePath;
    struct Request;
    class GetPathHandle;
    struct Place {
        std::weak_ptr<FilePath> holder;
        std::deque<std::shared_ptr<Request>> queue;
    };

    std::shared_ptr<IHandle> Ask(const SystemPath& path, Grant onComplete, Object* waiting);
    void Give(const SystemPath& path, const Grant& onComplete);
    void Release(const SystemPath& path);  // and grants it to the next one waiting

    BackRef<FileManager> fileManager;
    std::map<SystemPath, Place> activeFilePathMap;
};

}  // namespace Corvane
