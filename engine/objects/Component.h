#pragma once

#include "engine/objects/Object.h"

#include <coroutine>
#include <cstdint>
#include <string>
#include <string_view>

namespace Engine {

class Routine;
class RoutineHandle;
class SceneObject;
class Transform;
class Value;

// What gives a scene object its look and its work. A component acts through its hooks, which the engine
// calls in a fixed order (see Runtime.h). An exception that leaves a hook is logged with the object, and
// the frame goes on.
class Component : public Object {
public:
    ~Component() override;

    SceneObject& GetSceneObject() const { return *m_sceneObject; }
    Transform& GetTransform() const;
    const std::string& ObjectName() const final;

    // A component that is turned off gets no frame hooks; its object stays as it is, and so do its routines.
    void Turn(bool on);
    bool IsTurnedOn() const { return m_turnedOn; }
    // Turned on, on an object that is active in its tree, and past its TurnedOn hook.
    bool IsRunning() const { return m_running; }

    // Runs the routine's first step at once. It ends with its last step, when it is stopped, and when the
    // object is deactivated or destroyed.
    RoutineHandle StartRoutine(Routine routine);
    void StopRoutines();

    // Calls the named operation (see CALLS) after so many seconds of scaled time, also when the object is
    // inactive by then. Several calls of one name may be pending.
    void CallLater(std::string_view operation, float seconds);
    void CallLater(std::string_view operation, float seconds, Value argument);
    void DropCalls(std::string_view operation);  // those of this object that are pending
    bool IsCallPending(std::string_view operation) const;

protected:
    Component();

    virtual void Created() {}      // once, when the object is first active in its tree
    virtual void TurnedOn() {}     // each time that it begins to run
    virtual void FirstFrame() {}   // once, before any other frame hook
    virtual void PhysicsStep() {}  // at each step of fixed length
    virtual void Frame() {}        // every frame
    virtual void LateFrame() {}    // every frame, when everything has moved
    virtual void TurnedOff() {}    // each time that it ceases to run
    virtual void Destroyed() {}    // once, if it was created
    // An animation has just written fields of this component past its setters.
    virtual void FieldsChanged() {}
    virtual void Paused(bool paused) { (void)paused; }
    virtual void Quitting() {}

    // What a widget must know of its surroundings; called at once, also before Created.
    virtual void RectChanged() {}
    virtual void ParentChanged() {}
    virtual void ChildrenChanged() {}
    virtual void CanvasChanged() {}       // the canvas above was replaced, switched or rescaled
    virtual void CanvasGroupChanged() {}  // a group above, or the object's own

private:
    friend class ClassInfo;
    friend class Classes;
    friend class Life;
    friend class Hooks;
    friend class Pose;
    friend class Routines;
    friend class Runtime;
    friend class SceneObject;
    friend class Transform;
    friend class Canvas;
    friend class CanvasGroup;
    friend class RectTransform;
    FIELDS(Object, m_turnedOn)

    enum class HookStage : std::uint8_t { Waiting, InCreation, Created, Ended };  // by its hooks

    SceneObject* m_sceneObject = nullptr;
    bool m_turnedOn = true;
    HookStage m_hookStage = HookStage::Waiting;
    bool m_running = false;
    bool m_started = false;  // FirstFrame has run
    bool m_hasCalls = false;
    bool m_hasRoutines = false;
};

}  // namespace Engine
