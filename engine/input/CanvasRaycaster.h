#pragma once

#include "engine/input/PointerData.h"
#include "engine/objects/Component.h"

#include <vector>

namespace Engine {

// Finds the graphics of its canvas at a screen point. Without it, or while it is turned off, nothing on the
// canvas can be pressed.
class CanvasRaycaster : public Component {
public:
    // Topmost first. Includes only graphics that accept pointers and are not blocked by a group or clipped by
    // a mask.
    virtual void Raycast(const Vector2& screenPoint, std::vector<PointerHit>& hits) const;

private:
    FIELDS(Component)
};

}  // namespace Engine
