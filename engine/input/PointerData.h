#pragma once

#include "engine/base/Maths.h"
#include "engine/objects/Ref.h"

#include <vector>

namespace Engine {

class Canvas;
class SceneObject;

// What is at a point of the screen.
struct PointerHit {
    BackRef<SceneObject> object;  // null: nothing
    BackRef<Canvas> canvas;
    Vector2 screenPoint{0.0f};
};

// One finger or the mouse, from press to release, or while it hovers.
struct PointerData {
    int finger = 0;
    Vector2 position{0.0f};       // in screen pixels
    Vector2 movement{0.0f};       // since the last frame
    Vector2 pressPosition{0.0f};  // where it was pressed
    Vector2 wheel{0.0f};
    PointerHit current;  // under the pointer now
    PointerHit press;    // under the pointer when it was pressed

    BackRef<SceneObject> pressed;               // the object that took the press
    BackRef<SceneObject> dragged;               // the object that is, or may be, dragged
    std::vector<BackRef<SceneObject>> entered;  // the objects it is over, innermost first
    bool isDragging = false;
    bool isClick = false;           // whether the release will count as a click
    bool usesDragThreshold = true;  // small movements do not start a drag
    bool isGone = false;            // released in this frame
};

}  // namespace Engine
