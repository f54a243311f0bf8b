#pragma once

#include "engine/objects/Object.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace Engine {

class Routine;
class RoutineHandle;
class SceneObject;
class Transform;
class Value;

// The base of everything that gives a scene object its look and behaviour. A component acts through its
// hooks, which the engine calls in a fixed order (see Runtime.h). If a hook throws, the exception is logged
// with the object, and the frame continues.
class Component : public Object {
public:
    ~Component() override;

    SceneObject& GetSceneObject() const { return *m_sceneObject; }
    Transform& GetTransform() const;
    const std::string& ObjectName() const final;

    // Turns this component on or off. Off, it gets no frame hooks; its object and its routines are not
    // affected.
    void Turn(bool on);
    bool IsTurnedOn() const { return m_turnedOn; }
    // Whether it is turned on, its object is active in the tree, and TurnedOn has been called.
    bool IsRunning() const { return m_running; }

    // Runs the routine's first step immediately. The routine ends after its last step, when it is stopped, or
    // when the object is deactivated or destroyed.
    RoutineHandle StartRoutine(Routine routine);
    void StopRoutines();

    // Calls the named operation (see CALLS) after this many seconds of scaled time, even if the object is
    // inactive by then. Several calls with the same name may be pending.
    void CallLater(std::string_view operation, float seconds);
    void CallLater(std::string_view operation, float seconds, Value argument);
    void DropCalls(std::string_view operation);  // cancels this object's pending calls

    // What its author has got wrong, beyond a reference that it NEEDS; empty: nothing. Asked before its
    // hooks, once for each scene and template, also when it is turned off, but only if it lacks nothing.
    virtual std::string AuthorsMistake() const { return {}; }

protected:
    Component();

    virtual void Created() {}      // once, when the object first becomes active
    virtual void TurnedOn() {}     // each time it starts running
    virtual void FirstFrame() {}   // once, before any other frame hook
    virtual void PhysicsStep() {}  // every physics step
    virtual void Frame() {}        // every frame
    virtual void LateFrame() {}    // every frame, after everything has moved
    virtual void TurnedOff() {}    // each time it stops running
    virtual void Destroyed() {}    // once, if Created was called
    // An animation has just written fields of this component directly, without its setters.
    virtual void FieldsChanged() {}
    virtual void Paused(bool paused) { (void)paused; }
    virtual void Quitting() {}

    // For widgets: notifications about their surroundings. They arrive immediately, possibly before Created.
    virtual void RectChanged() {}
    virtual void ParentChanged() {}
    virtual void ChildrenChanged() {}
    virtual void CanvasChanged() {}       // the canvas above was replaced, turned on or off, or rescaled
    virtual void CanvasGroupChanged() {}  // a group above or on the object has changed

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

    enum class HookStage : std::uint8_t { Waiting, InCreation, Created, Ended };

    SceneObject* m_sceneObject = nullptr;
    bool m_turnedOn = true;
    HookStage m_hookStage = HookStage::Waiting;
    bool m_running = false;
    bool m_started = false;  // FirstFrame was called
    bool m_hasCalls = false;
    bool m_hasRoutines = false;
};

}  // namespace Engine
