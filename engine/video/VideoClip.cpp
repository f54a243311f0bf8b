/*
 * Makes .mp4 and .webm assets into clips that keep just the file's path, opening each file once so
 * that an unplayable one throws early.
 */
#include "engine/video/VideoClip.h"

#include "engine/content/AssetFile.h"
#include "engine/content/Resources.h"
#include "engine/video/VideoFile.h"

namespace Engine {

void VideoClip::AddReader(Resources& resources) {
    const auto read = [](AssetFile& file) {
        VideoFile(file.Source());  // reports one that cannot be played
        file.Add<VideoClip>().m_path = file.Source();
    };
    for (const char* ending : {".mp4", ".webm"})
        resources.AddReader(ending, read);
}

}  // namespace Engine
