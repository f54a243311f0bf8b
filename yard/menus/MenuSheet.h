#pragma once

#include "core/EngineBehaviour.h"

namespace Engine {
class RectTransform;
}

namespace Game {

// Positions a menu in the lower right corner, beside the buttons at the left edge, or over the whole of them
// where there is no room for both. The focus point is moved to the centre of the remaining area: above the
// menu on a portrait screen, and between the offers and the menu on a landscape one.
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
