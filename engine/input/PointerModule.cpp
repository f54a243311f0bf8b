/*
 * Turns the touches, hover and wheel of one frame into handler calls on scene objects. Each finger
 * has a lasting PointerData in a map, which carries the press, the drag and the entered objects
 * from frame to frame. For a touch, the position and hit are refreshed first, then enter and exit
 * are sent, then press, drag and release, as each step reads what the earlier ones stored. The
 * mouse shares entry 0 with the first finger, and keeps it after a release so that hovering
 * continues.
 */
#include "engine/input/PointerModule.h"

#include "engine/input/EventSystem.h"
#include "engine/input/Input.h"
#include "engine/input/PointerHandlers.h"

#include <glm/geometric.hpp>

#include <algorithm>

namespace Engine {

const PointerData* PointerModule::Pointer(int finger) const {
    const auto found = m_pointers.find(finger);
    return found == m_pointers.end() ? nullptr : &found->second;
}

void PointerModule::Process(EventSystem& system, const Input& input) {
    // Pointers released in the last pass are dropped only now, so Pointer() could still return
    // them until this point.
    std::erase_if(m_pointers, [](const auto& pointer) { return pointer.second.isGone; });
    for (const Touch& touch : input.Touches())
        ProcessTouch(system, touch, input.HasHoveringPointer() && touch.finger == 0);
    if (input.Touches().empty() && input.HasHoveringPointer())
        Hover(system, input);
    if (input.Wheel() != Vector2(0.0f)) {
        // The wheel belongs to pointer 0, which is created here if it does not exist yet. If this
        // pass has already looked at the same position, the second Look makes the movement zero
        // for OnWheel.
        PointerData& pointer = m_pointers[0];
        Look(system, pointer, input.PointerPosition());
        pointer.wheel = input.Wheel();
        EventSystem::TellUpwards<WheelHandler>(pointer.current.object.Get(),
                                               [&](WheelHandler& handler) { handler.OnWheel(pointer); });
    }
}

void PointerModule::Look(const EventSystem& system, PointerData& pointer, const Vector2& position) {
    pointer.movement = position - pointer.position;
    pointer.position = position;
    const std::vector<PointerHit> hits = system.RaycastAll(position);
    // Only the first hit counts. Without hits the object is null, which makes EnterAndExit leave
    // everything.
    pointer.current = hits.empty() ? PointerHit{} : hits.front();
}

void PointerModule::Hover(EventSystem& system, const Input& input) {
    PointerData& pointer = m_pointers[0];
    Look(system, pointer, input.PointerPosition());
    EnterAndExit(pointer, pointer.current.object.Get());
}

void PointerModule::ProcessTouch(EventSystem& system, const Touch& touch, bool hovers) {
    PointerData& pointer = m_pointers[touch.finger];
    pointer.finger = touch.finger;
    // Makes the movement of a new touch zero. Otherwise a first tap at (300, 200) would seem to
    // have moved there from (0, 0).
    if (touch.phase == Touch::Phase::Began)
        pointer.position = touch.position;
    Look(system, pointer, touch.position);
    EnterAndExit(pointer, pointer.current.object.Get());
    if (touch.phase == Touch::Phase::Began)
        Press(system, pointer);
    Drag(system, pointer);
    // Cleared before Release, so that a cancelled touch still sends its up and end of drag, but no
    // click.
    if (touch.phase == Touch::Phase::Cancelled)
        pointer.isClick = false;
    if (!touch.IsOver())
        return;
    Release(pointer);
    if (hovers)
        return;
    EnterAndExit(pointer, nullptr);
    pointer.isGone = true;  // kept for this frame, so that others can read where it was released
}

void PointerModule::Press(EventSystem& system, PointerData& pointer) {
    SceneObject* hit = pointer.current.object.Get();
    pointer.press = pointer.current;
    pointer.pressPosition = pointer.position;
    pointer.isClick = true;
    pointer.isDragging = false;
    pointer.usesDragThreshold = true;
    // Pressing outside the selected object deselects it. This precedes the down event, so that a
    // handler can select its own object without being undone.
    if (EventSystem::HandlerOf<SelectHandler>(hit) != system.Selected())
        system.Select(nullptr);
    pointer.pressed = EventSystem::TellUpwards<PointerDownHandler>(
        hit, [&](PointerDownHandler& handler) { handler.OnPointerDown(pointer); });
    // With no handler for the down event, the nearest click handler takes the press, because
    // Release only clicks the object stored here.
    if (!pointer.pressed)
        pointer.pressed = EventSystem::HandlerOf<PointerClickHandler>(hit);
    pointer.dragged = EventSystem::TellUpwards<DragHandler>(
        hit, [&](DragHandler& handler) { handler.OnPotentialDrag(pointer); });
}

// A drag cancels the press of the object that received it.
void PointerModule::Drag(const EventSystem& system, PointerData& pointer) {
    if (!pointer.dragged)
        return;
    if (!pointer.isDragging) {
        // Measured from the place of the press, so slow movements add up. With a threshold of 10
        // pixels, 6 do not start a drag and 10 do. Without the threshold any distance above zero
        // is enough. OnPotentialDrag can choose this, since Press sets the flag before calling it.
        const float distance = glm::distance(pointer.position, pointer.pressPosition);
        if (distance == 0.0f || (pointer.usesDragThreshold && distance < system.DragThreshold()))
            return;
        pointer.isDragging = EventSystem::Tell<DragHandler>(
            pointer.dragged.Get(), [&](DragHandler& handler) { handler.OnBeginDrag(pointer); });
        if (!pointer.isDragging)
            pointer.dragged = nullptr;  // it was turned off since the press, which continues
    }
    if (!pointer.isDragging || pointer.movement == Vector2(0.0f))
        return;
    // An object that took both press and drag keeps its press until the release. Any other one
    // gets its up event now, and clearing the field keeps Release from treating it as pressed.
    if (pointer.pressed != pointer.dragged) {
        EventSystem::Tell<PointerUpHandler>(pointer.pressed.Get(),
                                            [&](PointerUpHandler& handler) { handler.OnPointerUp(pointer); });
        pointer.pressed = nullptr;
        pointer.isClick = false;
    }
    EventSystem::Tell<DragHandler>(pointer.dragged.Get(),
                                   [&](DragHandler& handler) { handler.OnDrag(pointer); });
}

void PointerModule::Release(PointerData& pointer) {
    SceneObject* hit = pointer.current.object.Get();
    EventSystem::Tell<PointerUpHandler>(pointer.pressed.Get(),
                                        [&](PointerUpHandler& handler) { handler.OnPointerUp(pointer); });
    SceneObject* clicked = EventSystem::HandlerOf<PointerClickHandler>(hit);
    // The release must be over the object that took the press. If a child took the down event and
    // only its parent handles clicks, the two differ and no click is sent.
    if (clicked && pointer.pressed == clicked && pointer.isClick) {
        EventSystem::Tell<PointerClickHandler>(
            clicked, [&](PointerClickHandler& handler) { handler.OnPointerClick(pointer); });
    }
    if (pointer.isDragging) {
        EventSystem::Tell<DragHandler>(pointer.dragged.Get(),
                                       [&](DragHandler& handler) { handler.OnEndDrag(pointer); });
    }
    // Reset only after the last call, so that the handlers above can still read the state of the
    // press and drag.
    pointer.pressed = nullptr;
    pointer.dragged = nullptr;
    pointer.isDragging = false;
    pointer.isClick = false;
}

// All ancestors of the object under the pointer also count as entered.
void PointerModule::EnterAndExit(PointerData& pointer, SceneObject* now) {
    std::vector<BackRef<SceneObject>> entered;
    for (; now; now = now->Parent())
        entered.emplace_back(now);
    // The new list is stored before any handler runs, and the loops use local lists, so handlers
    // see the new state. Moving from a button to the panel around it changes {button, panel} to
    // {panel}: only the button exits, and nothing enters. Objects destroyed in the meantime are
    // skipped.
    const std::vector<BackRef<SceneObject>> before = std::exchange(pointer.entered, entered);
    for (const BackRef<SceneObject>& object : before) {
        if (object && std::ranges::find(entered, object) == entered.end()) {
            EventSystem::Tell<PointerExitHandler>(
                object.Get(), [&](PointerExitHandler& handler) { handler.OnPointerExit(pointer); });
        }
    }
    for (const BackRef<SceneObject>& object : entered) {
        if (object && std::ranges::find(before, object) == before.end()) {
            EventSystem::Tell<PointerEnterHandler>(
                object.Get(), [&](PointerEnterHandler& handler) { handler.OnPointerEnter(pointer); });
        }
    }
}

}  // namespace Engine
