#pragma once

#include "engine/input/PointerData.h"

// Interfaces for components that react to the player. An event goes to the nearest object, from the one that
// was hit upwards, that handles it.
namespace Engine {

struct PointerEnterHandler {
    virtual ~PointerEnterHandler() = default;
    virtual void OnPointerEnter(PointerData& pointer) = 0;  // also sent to all objects above
};
struct PointerExitHandler {
    virtual ~PointerExitHandler() = default;
    virtual void OnPointerExit(PointerData& pointer) = 0;
};
struct PointerDownHandler {
    virtual ~PointerDownHandler() = default;
    virtual void OnPointerDown(PointerData& pointer) = 0;
};
struct PointerUpHandler {  // sent to the object that took the press, even when released elsewhere
    virtual ~PointerUpHandler() = default;
    virtual void OnPointerUp(PointerData& pointer) = 0;
};
struct PointerClickHandler {  // pressed and released on the same object, without a drag
    virtual ~PointerClickHandler() = default;
    virtual void OnPointerClick(PointerData& pointer) = 0;
};
struct DragHandler {
    virtual ~DragHandler() = default;
    virtual void OnPotentialDrag(PointerData& pointer) { (void)pointer; }  // pressed, but not moved yet
    virtual void OnBeginDrag(PointerData& pointer) { (void)pointer; }
    virtual void OnDrag(PointerData& pointer) = 0;
    virtual void OnEndDrag(PointerData& pointer) { (void)pointer; }
};
struct WheelHandler {
    virtual ~WheelHandler() = default;
    virtual void OnWheel(PointerData& pointer) = 0;
};
struct SelectHandler {  // it has the keyboard now
    virtual ~SelectHandler() = default;
    virtual void OnSelect() = 0;
    virtual void OnDeselect() = 0;
    virtual void OnKeys(const class Input& input) { (void)input; }  // every frame while selected
};

}  // namespace Engine
