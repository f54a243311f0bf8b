/*
 * Hands out cache files to one holder at a time. A path has an entry in activeFilePathMap exactly
 * as long as it is taken: Ask grants a path without an entry at once and otherwise queues the
 * request. When a holder ends, Release passes the path to the next request in the queue or erases
 * the entry. A write keeps its holder alive through the callbacks of its operation, and each way
 * in which it can end releases the file before the outcome is passed on.
 */
#include "data/files/CacheManager.h"

#include "core/logging/DebugLogging.h"
#include "core/managers/Initialiser.h"
#include "data/files/CacheUrl.h"
#include "data/files/File.h"
#include "engine/base/Text.h"
#include "engine/content/Resources.h"
#include "engine/running/Runtime.h"

#include <fmt/format.h>
#include <openssl/evp.h>

#include <array>
#include <utility>
#include <vector>

namespace Corvane {

// Owned by the queue; the handle given to the caller refers to it weakly, so a granted request
// does not linger.
struct CacheManager::Request {
    Grant onComplete;
    BackRef<Object> waiting;
    bool hasOwner;

    // A null reference alone is ambiguous: either no object was given or it has been destroyed.
    // hasOwner tells the two apart.
    bool IsForgotten() const { return hasOwner && !waiting; }
};

class CacheManager::FilePath : public IFilePath, public std::enable_shared_from_this<FilePath> {
public:
    FilePath(CacheManager& cache, SystemPath path) : manager(cache), m_path(std::move(path)) {}
    // Releasing can run the callback of the next request, and an exception from it must not leave
    // a destructor.
    ~FilePath() override {
        try {
            Release();
        } catch (...) {  // exceptions of the next holder's callback
            Current().Report(std::current_exception(), manager.Get());
        }
    }

    bool Exists() const override { return File::Exists(m_path); }
    const SystemPath& Path() const override { return m_path; }

    void WriteAndDispose(std::string data, FileManager::Operation<> operation) override;

    void Dispose() override {
        // Also throws after a finished write, because that has already released the file.
        if (disposed)
            throw InvalidOperation("FilePath has already been disposed");
        Release();
    }
    void CancelWrite() {
        // The handle has expired or was never set if no write is running; then there is nothing to
        // cancel.
        if (const std::shared_ptr<IHandle> write = handle.lock())
            write->Cancel();
    }

private:
    void Release() {
        // The flag is set before the call, so that a holder releases its path once. A second
        // release would take the file away from the next holder. The manager may already be gone
        // when the last reference is dropped.
        if (!std::exchange(disposed, true) && manager)
            manager->Release(m_path);
    }

    const BackRef<CacheManager> manager;
    const SystemPath m_path;
    std::weak_ptr<IHandle> handle;  // handle of the write operation, which owns this object
    bool isWritten = false;
    bool disposed = false;
};

class CacheManager::GetPathHandle : public IHandle {
public:
    GetPathHandle(CacheManager& cache, SystemPath path, std::weak_ptr<Request> request)
        : manager(cache), m_path(std::move(path)), m_request(std::move(request)) {}

    bool Cancel() override {
        const std::shared_ptr<Request> waiting = m_request.lock();
        if (!waiting || !manager)
            return false;
        const auto place = manager->activeFilePathMap.find(m_path);
        // While its own callback runs, a request still exists but has left the queue. Nothing is
        // erased then, and the result is false, as for a request granted earlier.
        return place != manager->activeFilePathMap.end() && std::erase(place->second.queue, waiting) > 0;
    }

private:
    const BackRef<CacheManager> manager;
    const SystemPath m_path;
    const std::weak_ptr<Request> m_request;
};

// ---- File names

std::string CacheManager::GetFilename(std::string_view url, std::string_view extension) {
    std::string ascii;
    // Advances by whole characters, so a character outside ASCII adds a single '?' however many
    // bytes it has.
    for (; !url.empty(); url.remove_prefix(FirstCharacter(url).size()))
        ascii += static_cast<unsigned char>(url.front()) < 0x80 ? url.front() : '?';
    // An MD5 digest has 16 bytes, which fill the array exactly.
    std::array<unsigned char, 16> digest{};
    EVP_Digest(ascii.data(), ascii.size(), digest.data(), nullptr, EVP_md5(), nullptr);
    std::string name;
    // Each byte gives two digits, the high half first: 175 is 10 * 16 + 15 and becomes "AF".
    for (const unsigned char byte : digest)
        name += {"0123456789ABCDEF"[byte >> 4], "0123456789ABCDEF"[byte & 15]};
    const std::string safe = CacheUrl::SafeExtension(extension);
    return safe.empty() ? name : name + "." + safe;
}

SystemPath CacheManager::GetPath(const std::string& folder, std::string_view url,
                                 std::string_view extension) {
    return SystemPath::PersistentDataPath().AppendRelativePath(folder).AppendRelativePath(
        GetFilename(url, extension));
}

// ---- Requests

std::shared_ptr<IHandle> CacheManager::GetPath(const std::string& folder, std::string_view url,
                                               Grant onComplete, std::string_view extension,
                                               Object* waiting) {
    return Ask(GetPath(folder, url, extension), std::move(onComplete), waiting);
}

std::shared_ptr<IHandle> CacheManager::Ask(const SystemPath& path, Grant onComplete, Object* waiting) {
    const auto place = activeFilePathMap.find(path);
    if (place == activeFilePathMap.end()) {
        // The callback has already run when null is returned, so there is no wait left to cancel.
        Give(path, onComplete);
        return nullptr;
    }
    const auto request =
        std::make_shared<Request>(Request{std::move(onComplete), waiting, waiting != nullptr});
    place->second.queue.push_back(request);
    return std::make_shared<GetPathHandle>(*this, path, request);
}

void CacheManager::Give(const SystemPath& path, const Grant& onComplete) {
    const auto holder = std::make_shared<FilePath>(*this, path);
    // The entry is made before the callback runs, so that a request for the same path from within
    // it is queued. For a path passed on by Release, the entry exists already and keeps its queue.
    activeFilePathMap[path].holder = holder;
    // If the callback neither stores the file nor starts a write, the local reference is the last
    // one, and the file is released on return.
    onComplete(holder);
}

// The path must have an entry, which holds as long as its holder has not released it.
void CacheManager::Release(const SystemPath& path) {
    const auto place = activeFilePathMap.find(path);
    while (!place->second.queue.empty()) {
        const std::shared_ptr<Request> next = place->second.queue.front();
        place->second.queue.pop_front();
        // Returns directly after the grant, because the callback may already have released the
        // file and erased this entry. The remaining requests wait for the new holder.
        if (!next->IsForgotten())
            return Give(path, next->onComplete);
    }
    activeFilePathMap.erase(place);
}

void CacheManager::FilePath::WriteAndDispose(std::string data, FileManager::Operation<> operation) {
    if (std::exchange(isWritten, true))
        throw InvalidOperation("File is already being written");
    // Gives the callbacks below something to report to when the caller is not interested in the
    // outcome.
    if (!operation)
        operation = std::make_shared<DefaultAsynchronousOperation>();
    // The callbacks share ownership of this object, so the file stays taken during the write even
    // if the caller drops its reference.
    const auto self = shared_from_this();
    const auto ending = std::make_shared<DefaultAsynchronousOperation>();
    // The release comes first, so that a request made by a listener does not have to wait for this
    // holder.
    ending->completionAction.Add([self, operation] { self->Release(), operation->OnComplete(); });
    ending->cancelAction.Add([self, operation] { self->Release(), operation->OnCancel(); });
    ending->failedAction.Add(
        [self, operation](const IError& error) { self->Release(), operation->OnFailed(error); });
    ending->exceptionAction.Add([self, operation](const std::exception_ptr& exception) {
        self->Release(), operation->OnException(exception);
    });
    DebugLogging::Log<CacheManager>(fmt::format("Writing file: {}: to the cache", m_path.ToString()));
    handle = manager->fileManager->WriteFile(m_path, std::move(data), ending);
}

void CacheManager::ExtractAssets(const std::string& folder, const std::string& assetPath) {
    const Resources& resources = Current().GetResources();
    const SystemPath cache = SystemPath::PersistentDataPath().AppendRelativePath(folder);
    for (const std::string& path : resources.PathsBelow(assetPath)) {
        const std::string source = resources.FileOf(path);
        // Just the file name is kept, so files from subfolders also land directly in the cache
        // folder. Without a waiting object, the request is not skipped if the path is taken.
        Ask(
            cache.AppendRelativePath(RelativePath(path).GetFilename()),
            [source](const std::shared_ptr<IFilePath>& file) {
                // Checked when the file is granted, not when it is asked for, since an earlier
                // holder may have written it in the meantime. The source is read just when it is
                // needed.
                if (!file->Exists())
                    file->WriteAndDispose(File::ReadAllBytes(SystemPath(source)));
            },
            nullptr);
    }
}

// ---- Lifecycle

void CacheManager::OnRegister() {
    Manager::OnRegister();
    fileManager = GetInitialiser()->AcquireManager<FileManager>();
}

// Drops all waiting requests, so that a cancelled write does not start the next one.
void CacheManager::OnShutdown() {
    std::vector<std::shared_ptr<FilePath>> holders;
    for (auto& [_, place] : activeFilePathMap) {
        place.queue.clear();
        // The strong references keep the holders alive until all writes have been told to cancel.
        if (const auto holder = place.holder.lock())
            holders.push_back(holder);
    }
    // Runs after the loop over the map, because a cancelled write can release its file and erase
    // the entry, which would invalidate the iteration.
    for (const std::shared_ptr<FilePath>& holder : holders)
        holder->CancelWrite();
    Manager::OnShutdown();
}

}  // namespace Corvane
