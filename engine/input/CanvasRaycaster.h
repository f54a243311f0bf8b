#pragma once

#include "engine/input/PointerData.h"
#include "engine/objects/Component.h"

#include <vector>

namespace Engine {

// Stands beside a canvas and finds what lies under a point of it. Without one, or while it is turned off,
// nothing on the canvas can be pressed.
class CanvasRaycaster : public Component {
public:
    // The topmost graphic first; only those that take pointers, and whose groups and masks let them through.
    virtual void Raycast(const Vector2& screenPoint, std::vector<PointerHit>& hits) const;

private:
    FIELDS(Component)
};

}  // namespace Engine
