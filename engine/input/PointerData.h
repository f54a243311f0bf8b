#pragma once

#include "engine/base/Maths.h"
#include "engine/objects/Ref.h"

#include <vector>

namespace Engine {

class Canvas;
class SceneObject;

// What lies under a point of the screen.
struct PointerHit {
    BackRef<SceneObject> object;  // null: nothing
    BackRef<Canvas> canvas;
    Vector2 screenPoint{0.0f};
};

// One finger or the mouse, from its press to its release and while it hovers.
struct PointerData {
    int finger = 0;
    Vector2 position{0.0f};       // in pixels of the screen
    Vector2 movement{0.0f};       // since the last frame
    Vector2 pressPosition{0.0f};  // where it went down
    Vector2 wheel{0.0f};
    PointerHit current;  // what is under it now
    PointerHit press;    // what was under it when it went down

    BackRef<SceneObject> pressed;               // that took the press
    BackRef<SceneObject> dragged;               // that may be dragged, or is
    std::vector<BackRef<SceneObject>> entered;  // what it is over, the innermost first
    bool isDragging = false;
    bool isClick = false;           // so far: the release will click
    bool usesDragThreshold = true;  // a small movement is no drag yet
    bool isGone = false;            // lifted in this frame
};

}  // namespace Engine
