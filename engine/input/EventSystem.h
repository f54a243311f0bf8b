#pragma once

#include "engine/input/CanvasRaycaster.h"
#include "engine/input/PointerData.h"
#include "engine/objects/SceneObjectLookups.h"
#include "engine/running/Guard.h"

#include <vector>

namespace Engine {

class Input;
class PointerModule;

// Delivers player input to the widgets. Only one is active at a time: while it exists, others that arrive
// with a scene are ignored.
class EventSystem : public Component {
public:
    static EventSystem* Current();  // null: nothing can be pressed

    void Process(const Input& input);

    // Everything at a point of the screen, topmost first.
    std::vector<PointerHit> RaycastAll(const Vector2& screenPoint) const;
    // Whether the mouse or finger is over something that accepts presses.
    bool IsPointerOverObject(int finger = 0) const;
    // The object that would receive a press here, without pressing it.
    SceneObject* WhoTakesPress(const Vector2& screenPoint) const;

    SceneObject* Selected() const { return m_selected.Get(); }  // receives the keyboard
    void Select(SceneObject* object);

    float DragThreshold() const;    // in pixels
    PointerModule& Module() const;  // the one on its object, if any

    // The nearest object, from here upwards, that handles such events; null when there is none.
    template <class Handler>
    static SceneObject* HandlerOf(SceneObject* object) {
        for (; object; object = object->Parent()) {
            if (!RunningHandlers<Handler>(*object).empty())
                return object;
        }
        return nullptr;
    }
    // Calls all handlers of one object and returns whether there were any. A handler may destroy the others;
    // an exception is logged, and the others are still called.
    template <class Handler, class Call>
    static bool Tell(SceneObject* object, Call call) {
        if (!object)
            return false;
        const std::vector<BackRef<Component>> handlers = RunningHandlers<Handler>(*object);
        for (const BackRef<Component>& handler : handlers) {
            if (handler)
                Guard(handler.Get(), [&] { call(dynamic_cast<Handler&>(*handler)); });
        }
        return !handlers.empty();
    }
    // The same for the nearest object upwards that has any.
    template <class Handler, class Call>
    static SceneObject* TellUpwards(SceneObject* object, Call call) {
        SceneObject* handler = HandlerOf<Handler>(object);
        Tell<Handler>(handler, call);
        return handler;
    }

protected:
    void TurnedOn() override;
    void TurnedOff() override;

private:
    FIELDS(Component, m_dragThreshold)

    template <class Handler>
    static std::vector<BackRef<Component>> RunningHandlers(const SceneObject& object) {
        std::vector<BackRef<Component>> running;
        for (Component* component : object.Components()) {
            if (component->IsRunning() && CastTo<Handler>(component))
                running.emplace_back(component);
        }
        return running;
    }

    std::int32_t m_dragThreshold = 10;  // in units of the desktop
    BackRef<SceneObject> m_selected;
};

}  // namespace Engine
