#pragma once

#include "engine/input/PointerData.h"
#include "engine/objects/Component.h"

#include <map>

namespace Engine {

class EventSystem;
class Input;
struct Touch;

// Turns touches into pointer events, in this order: enter, down, drag, up, click, exit. A mouse also enters
// and exits without a press.
class PointerModule : public Component {
public:
    virtual void Process(EventSystem& system, const Input& input);
    const PointerData* Pointer(int finger) const;  // null: it is not on the screen

protected:
    virtual void Press(EventSystem& system, PointerData& pointer);
    virtual void Release(PointerData& pointer);

private:
    FIELDS(Component)

    void ProcessTouch(EventSystem& system, const Touch& touch, bool hovers);
    void Hover(EventSystem& system, const Input& input);
    void Look(const EventSystem& system, PointerData& pointer, const Vector2& position);
    void Drag(const EventSystem& system, PointerData& pointer);
    static void EnterAndExit(PointerData& pointer, SceneObject* now);

    std::map<int, PointerData> m_pointers;
};

}  // namespace Engine
