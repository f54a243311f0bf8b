#pragma once

#include "core/Namespaces.h"
#include "engine/drawing/Sprite.h"
#include "engine/objects/Component.h"

namespace Corvane {

// Holds a sprite, so that a template can stand for it: loading the template by its name finds the sprite.
class SpriteReference : public Component {
public:
    const Ref<Sprite>& GetSprite() const { return sprite; }

private:
    FIELDS(Component, sprite)

    Ref<Sprite> sprite;
};

}  // namespace Corvane
