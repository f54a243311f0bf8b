#pragma once

#include "core/EngineBehaviour.h"

namespace Engine {
class RectTransform;
}

namespace Game {

// Docks the sheet of a menu: to the lower edge of a high screen, to the lower right corner of a wide one. The
// focus point is in the middle of what it leaves free.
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
