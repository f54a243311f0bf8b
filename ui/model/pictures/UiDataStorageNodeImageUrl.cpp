#include "ui/model/pictures/UiDataStorageNodeImageUrl.h"

#include "core/logging/DebugLogging.h"
#include "data/device/FilenameHelper.h"
#include "data/files/File.h"
#include "engine/drawing/PictureFile.h"
#include "engine/drawing/Texture.h"
#include "engine/objects/Objects.h"
#include "engine/web/WebDownload.h"
#include "ui/model/panels/UiManager.h"

#include <fmt/format.h>

#include <utility>

namespace Corvane {

void UiDataStorageNodeImageUrl::SetUrl(const std::string& url) {
    if (imageUrl.Assigned() && imageUrl.Value() == url)
        return;
    UiManager& manager = RequireManager();
    imageUrl.SetValue(url);
    Cancel();
    ReadFromCacheOrDownload(manager, url);
}

void UiDataStorageNodeImageUrl::ReadFromCacheOrDownload(UiManager& manager, const std::string& url) {
    const auto start = [this, &manager, url](const CacheFile& cacheFile) {
        handle = nullptr;
        m_download = manager.StartRoutine(WaitForDownload(url, cacheFile));
    };
    if (cacheFolder.Assigned())
        handle = manager.GetCacheManager()->GetPath(cacheFolder.Value(), url, start, "", this);
    else
        start(nullptr);
}

// The file is released when the routine ends, however it ends.
Routine UiDataStorageNodeImageUrl::WaitForDownload(std::string url, CacheFile cacheFile) {
    if (cacheFile && cacheFile->Exists()) {
        try {
            Show(File::ReadAllBytes(cacheFile->Path()));
            DebugLogging::Log<UiDataStorageNodeImageUrl>(
                fmt::format("Found file for: {}: in the cache: {} ({})", url, cacheFile->Path().GetAsString(),
                            FilenameHelper::GetFileUrl(cacheFile->Path())));
            co_return;
        } catch (const Error&) {
            // It is damaged, and is replaced.
        }
    }
    WebDownload download(url);
    while (!download.IsDone())
        co_await NextFrame();
    try {
        std::string picture = download.Take();
        Show(picture);
        if (cacheFile)
            cacheFile->WriteAndDispose(std::move(picture));
    } catch (const Error& error) {
        DebugLogging::LogError<UiDataStorageNodeImageUrl>(
            fmt::format("Failed to load image: {}: reverting to default: {}", url, error.what()));
        Unset();
    }
}

void UiDataStorageNodeImageUrl::Show(const std::string& picture) {
    const PictureFile file(picture);
    const Ref<Texture> loaded = CreateAsset<Texture>();
    loaded->SetPicture(file.Draw(file.Width(), file.Height()));
    texture.SetValue(loaded);
}

void UiDataStorageNodeImageUrl::Cancel() {
    if (const std::shared_ptr<IHandle> waiting = std::exchange(handle, nullptr))
        waiting->Cancel();
    m_download.Stop();
}

void UiDataStorageNodeImageUrl::Unset() {
    Cancel();
    texture.Unset();
    imageUrl.Unset();
}

void UiDataStorageNodeImageUrl::OnShutdown() {
    Cancel();
    UiDataStorageNodeRawImage::OnShutdown();
}

}  // namespace Corvane
