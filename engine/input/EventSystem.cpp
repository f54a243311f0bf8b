/*
 * Decides which objects hear about player input. Running systems register in a list kept by the
 * runtime, and the first one is current. Process lets the pointer module handle mouse and touches,
 * then passes the keys to the selected object. Both RaycastAll and WhoTakesPress search the
 * canvases afresh, while IsPointerOverObject reads what the module last stored.
 */
#include "engine/input/EventSystem.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Canvases.h"
#include "engine/drawing/Screen.h"
#include "engine/input/Input.h"
#include "engine/input/PointerHandlers.h"
#include "engine/input/PointerModule.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"

#include <ranges>

namespace Engine {
namespace {

// All existing ones, in order of arrival.
struct EventSystems {
    // Not owned: TurnedOn adds a system and TurnedOff has to remove it. When the first is removed,
    // the next takes over.
    std::vector<EventSystem*> all;
};

}  // namespace

EventSystem* EventSystem::Current() {
    const std::vector<EventSystem*>& all = Engine::Current().Keep<EventSystems>().all;
    return all.empty() ? nullptr : all.front();
}

void EventSystem::TurnedOn() {
    Engine::Current().Keep<EventSystems>().all.push_back(this);
}

void EventSystem::TurnedOff() {
    std::erase(Engine::Current().Keep<EventSystems>().all, this);
}

float EventSystem::DragThreshold() const {
    return static_cast<float>(m_dragThreshold) * Engine::Current().GetScreen().Scale();
}

PointerModule& EventSystem::Module() const {
    PointerModule* module = GetSceneObject().Get<PointerModule>();
    // Adds a module when the object has none, so even this const method can change the object.
    return module ? *module : GetSceneObject().Add<PointerModule>();
}

void EventSystem::Process(const Input& input) {
    Module().Process(*this, input);
    // The selection is read after the pointers are handled, so a press that changes it sends this
    // frame's keys to the new object.
    Tell<SelectHandler>(m_selected.Get(), [&](SelectHandler& handler) { handler.OnKeys(input); });
}

std::vector<PointerHit> EventSystem::RaycastAll(const Vector2& screenPoint) const {
    std::vector<PointerHit> hits;
    // Canvases are searched from last to first, so that the topmost hits come first. One without a
    // running raycaster adds nothing and does not block those below.
    for (Canvas* canvas : std::views::reverse(Engine::Current().GetCanvases().InOrder())) {
        for (const CanvasRaycaster* raycaster : canvas->GetSceneObject().All<CanvasRaycaster>()) {
            if (raycaster->IsRunning())
                raycaster->Raycast(screenPoint, hits);
        }
    }
    return hits;
}

bool EventSystem::IsPointerOverObject(int finger) const {
    const PointerData* pointer = Module().Pointer(finger);
    return pointer && pointer->current.object;
}

SceneObject* EventSystem::WhoTakesPress(const Vector2& screenPoint) const {
    const std::vector<PointerHit> hits = RaycastAll(screenPoint);
    if (hits.empty())
        return nullptr;
    SceneObject* hit = hits.front().object.Get();
    // Only the topmost hit counts. A PointerDownHandler anywhere above it wins over a nearer
    // PointerClickHandler.
    SceneObject* handler = HandlerOf<PointerDownHandler>(hit);
    return handler ? handler : HandlerOf<PointerClickHandler>(hit);
}

void EventSystem::Select(SceneObject* object) {
    if (object == m_selected.Get())
        return;
    SceneObject* before = m_selected.Get();
    // Set before the handlers are called, so that they already see the new selection. Null selects
    // nothing.
    m_selected = object;
    Tell<SelectHandler>(before, [](SelectHandler& handler) { handler.OnDeselect(); });
    Tell<SelectHandler>(object, [](SelectHandler& handler) { handler.OnSelect(); });
}

}  // namespace Engine
