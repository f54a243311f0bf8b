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

// Keeps downloads in files that are named after their addresses, each for one holder at a time. Who asks for
// a file that somebody holds gets it when those before him have let it go.
class CacheManager : public Manager {
public:
    // A file as its holder has it. It is let go by Dispose, by the end of a write, or with the last
    // reference.
    class IFilePath {
    public:
        virtual ~IFilePath() = default;
        virtual bool Exists() const = 0;
        virtual const SystemPath& Path() const = 0;
        // Once. Others may have the file before the operation hears of the outcome.
        virtual void WriteAndDispose(std::string data, FileManager::Operation<> operation = {}) = 0;
        virtual void Dispose() = 0;  // once
    };
    using Grant = std::function<void(const std::shared_ptr<IFilePath>& file)>;

    // 32 digits, and the extension if there is one.
    static std::string GetFilename(std::string_view url, std::string_view extension = "");
    static SystemPath GetPath(const std::string& folder, std::string_view url,
                              std::string_view extension = "");

    // Grants the file at once and returns null, or returns the handle of the wait. A caller that waits for an
    // object names it: when it is destroyed, it is passed over.
    std::shared_ptr<IHandle> GetPath(const std::string& folder, std::string_view url, Grant onComplete,
                                     std::string_view extension = "", Object* waiting = nullptr);

    // Copies the content files below a path into the cache, where they are not there yet.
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
    void Release(const SystemPath& path);  // and grants it to the next

    BackRef<FileManager> fileManager;
    std::map<SystemPath, Place> activeFilePathMap;
};

}  // namespace Corvane
