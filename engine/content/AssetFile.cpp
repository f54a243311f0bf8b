#include "engine/content/AssetFile.h"

#include "engine/objects/Life.h"
#include "engine/running/Runtime.h"

namespace Engine {

void AssetFile::Add(Object& asset) {
    m_assets.push_back(&asset);
    if (auto* object = dynamic_cast<AssetObject*>(&asset))
        Current().GetLife().Bind(*object, *this);
}

}  // namespace Engine
