/*
 * Watches the pointer each frame and raises an event for a press or release that hits nothing
 * below this object. The raycast in ChildPressed runs only if a handler is there to hear the
 * result.
 */
#include "ui/widgets/input/AntiButton.h"

#include "engine/input/EventSystem.h"
#include "engine/input/Input.h"
#include "engine/running/Runtime.h"

#include <algorithm>

namespace Corvane {

void AntiButton::Frame() {
    const Input& input = Current().GetInput();
    if (input.WasPressed() && onPressedDown.HasHandlers()) {
        if (!ChildPressed())
            onPressedDown();
    } else if (input.WasReleased() && onPressedUp.HasHandlers() && !ChildPressed()) {
        onPressedUp();
    }
}

bool AntiButton::ChildPressed() const {
    const EventSystem* system = EventSystem::Current();
    // Without an event system nothing can be hit, so the press counts as outside.
    if (!system)
        return false;
    return std::ranges::any_of(
        system->RaycastAll(Current().GetInput().PointerPosition()),
        [&](const PointerHit& hit) { return hit.object && hit.object->IsBelow(GetSceneObject()); });
}

}  // namespace Corvane
