#pragma once

#include "core/EngineBehaviour.h"

namespace Engine {
class RectTransform;
}

namespace Game {

// Positions a menu at the bottom edge of a portrait screen, or in the lower right corner of a landscape one:
// beside the buttons at the left edge, or over the whole of them where there is no room for both. The focus
// point is moved to the centre of the remaining area; in a landscape one, the offers lie to its left.
class MenuSheet : public EngineBehaviour {
protected:
    void TurnedOn() override { Dock(); }
    void RectChanged() override { Dock(); }

private:
    FIELDS(EngineBehaviour, sheet, focusPoint)
    void Dock();

    Ref<RectTransform> sheet, focusPoint;
};

}  // namespace Game
