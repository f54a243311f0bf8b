#pragma once

#include "data/files/CacheManager.h"
#include "engine/running/Routine.h"
#include "ui/model/pictures/PictureNodes.h"

#include <memory>
#include <string>

namespace Corvane {

// A picture from the web. With a cache folder, it is downloaded only once. If it cannot be had, the widget
// shows the authored one.
class UiDataStorageNodeImageUrl : public UiDataStorageNodeRawImage {
public:
    StringValue imageUrl;
    StringValue cacheFolder;

    void SetUrl(const std::string& url);
    void Unset();
    void OnShutdown() override;

private:
    FIELDS(UiDataStorageNodeRawImage, imageUrl, cacheFolder)
    using CacheFile = std::shared_ptr<CacheManager::IFilePath>;

    void ReadFromCacheOrDownload(UiManager& manager, const std::string& url);
    Routine WaitForDownload(std::string url, CacheFile cacheFile);
    void Show(const std::string& picture);  // throws an Error when it cannot be read
    void Cancel();

    std::shared_ptr<IHandle> handle;  // while another node holds the file
    RoutineHandle m_download;
};

}  // namespace Corvane
