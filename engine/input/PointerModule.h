#pragma once

#include "engine/input/PointerData.h"
#include "engine/objects/Component.h"

#include <map>
#include <vector>

namespace Engine {

class EventSystem;
class Input;
struct Touch;

// Makes presses, clicks and drags of touches, in this order: enter, down, drag, up, click, exit. A mouse
// enters and leaves without a press too.
class PointerModule : public Component {
public:
    virtual void Process(EventSystem& system, const Input& input);
    const PointerData* Pointer(int finger) const;  // null: it is nowhere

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
