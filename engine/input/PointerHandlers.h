#pragma once

#include "engine/input/PointerData.h"

// What components implement to hear of the player. An event goes to the nearest object that handles it, from
// what was hit upwards.
namespace Engine {

struct PointerEnterHandler {
    virtual ~PointerEnterHandler() = default;
    virtual void OnPointerEnter(PointerData& pointer) = 0;  // told to everything above as well
};
struct PointerExitHandler {
    virtual ~PointerExitHandler() = default;
    virtual void OnPointerExit(PointerData& pointer) = 0;
};
struct PointerDownHandler {
    virtual ~PointerDownHandler() = default;
    virtual void OnPointerDown(PointerData& pointer) = 0;
};
struct PointerUpHandler {  // told to the one that took the press, also when it is released elsewhere
    virtual ~PointerUpHandler() = default;
    virtual void OnPointerUp(PointerData& pointer) = 0;
};
struct PointerClickHandler {  // pressed and released on the same object, and nothing was dragged
    virtual ~PointerClickHandler() = default;
    virtual void OnPointerClick(PointerData& pointer) = 0;
};
struct DragHandler {
    virtual ~DragHandler() = default;
    virtual void OnPotentialDrag(PointerData& pointer) { (void)pointer; }  // pressed, not moved yet
    virtual void OnBeginDrag(PointerData& pointer) { (void)pointer; }
    virtual void OnDrag(PointerData& pointer) = 0;
    virtual void OnEndDrag(PointerData& pointer) { (void)pointer; }
};
struct WheelHandler {
    virtual ~WheelHandler() = default;
    virtual void OnWheel(PointerData& pointer) = 0;
};
struct SelectHandler {  // it has the keys now
    virtual ~SelectHandler() = default;
    virtual void OnSelect() = 0;
    virtual void OnDeselect() = 0;
    virtual void OnKeys(const class Input& input) { (void)input; }  // every frame while selected
};

}  // namespace Engine
