/*
 * Animates a fraction between 0 and 1 that multiplies the layout sizes. Expand() and Contract()
 * only set the target; Frame() moves towards it, marks the layout and sends the events.
 */
#include "ui/widgets/places/ResizableLayoutElement.h"

#include "engine/running/Runtime.h"

#include <algorithm>
#include <cmath>

namespace Corvane {

void ResizableLayoutElement::Expand() {
    targetExpansion = 1.0f;
    // Unless fully open, it restarts from 0, even halfway through contracting.
    if (expansion == 1.0f)
        return;
    active = true;
    expansion = 0.0f;
}

void ResizableLayoutElement::Contract() {
    targetExpansion = 0.0f;
    active |= expansion != 0.0f;
}

void ResizableLayoutElement::Frame() {
    if (!active)
        return;
    const float step = moveSpeed * (deltaTime ? deltaTime() : Current().GetClock().DeltaTime());
    // The clamp makes the last step land exactly on the target, so the comparison below can
    // succeed.
    expansion += std::clamp(targetExpansion - expansion, -step, step);
    Mark();
    if (content)
        content->SetLocalScale(Vector3(expansion));
    if (expansion == targetExpansion) {
        active = false;
        ElementHasResized(targetExpansion);
    } else {
        ElementIsResizing(expansion);
    }
}

}  // namespace Corvane
