#pragma once

#include "engine/objects/AssetObject.h"

#include <string>

namespace Engine {

class Resources;

// A video without sound, from an MP4 or WebM file below `content/`.
class VideoClip : public AssetObject {
public:
    const std::string& Path() const { return m_path; }

    static void AddReader(Resources& resources);

private:
    FIELDS(AssetObject)

    std::string m_path;  // on disk
};

}  // namespace Engine
