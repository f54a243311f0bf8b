/*
 * Turning a mask on or off reports a changed tree to the canvases, because it affects everything
 * below its object.
 */
#include "engine/canvas/Masks.h"

#include "engine/canvas/Canvases.h"
#include "engine/running/Runtime.h"

namespace Engine {

void RectMask::TurnedOn() {
    Current().GetCanvases().TreeChanged();
}
void RectMask::TurnedOff() {
    Current().GetCanvases().TreeChanged();
}

void FormMask::TurnedOn() {
    Current().GetCanvases().TreeChanged();
}
void FormMask::TurnedOff() {
    Current().GetCanvases().TreeChanged();
}

}  // namespace Engine
