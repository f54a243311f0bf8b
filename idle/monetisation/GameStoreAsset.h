#pragma once

#include "core/EngineAssetObject.h"

namespace Engine {
class SceneObject;
class Sprite;
}  // namespace Engine

namespace Template {

// The looks of a store with its own currency. The scrap yard has none.
class GameStoreAsset : public EngineAssetObject {
public:
    Ref<Sprite> defaultIcon;
    Ref<SceneObject> purchaseEffectObject;  // a template

private:
    FIELDS(EngineAssetObject, defaultIcon, purchaseEffectObject)
};

}  // namespace Template
