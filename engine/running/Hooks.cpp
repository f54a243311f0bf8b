/*
 * Sorts running components into groups by the hooks of their class and calls each group in turn.
 * Join puts a new component into the starting group; FirstFrames runs its first hook, then joins
 * it again to reach the other groups.
 */
#include "engine/running/Hooks.h"

#include "engine/classes/Classes.h"
#include "engine/objects/Component.h"

namespace Engine {

void Hooks::Join(Component& component) {
    if (!component.m_started)
        return m_starting.Add(component);
    const FrameHooks hooks = component.GetClass().Hooks();
    if (hooks.frame)
        m_frames.Add(component);
    if (hooks.lateFrame)
        m_lateFrames.Add(component);
    if (hooks.physicsStep)
        m_physicsSteps.Add(component);
}

void Hooks::Leave(Component& component) {
    const FrameHooks hooks = component.GetClass().Hooks();
    m_starting.Remove(component);
    if (hooks.frame)
        m_frames.Remove(component);
    if (hooks.lateFrame)
        m_lateFrames.Remove(component);
    if (hooks.physicsStep)
        m_physicsSteps.Remove(component);
}

void Hooks::FirstFrames() {
    // A pass only visits what was present when it began, so components that a first frame creates
    // need another pass.
    while (!m_starting.IsEmpty()) {
        m_starting.Each([&](Component& component) {
            m_starting.Remove(component);
            component.m_started = true;
            // Guarded separately, so that a component whose first frame throws still joins its
            // groups below. The hook may also stop the component, hence the check.
            if (component.GetClass().Hooks().firstFrame)
                Guard(&component, [&] { component.FirstFrame(); });
            if (component.m_running)
                Join(component);
        });
    }
}

void Hooks::PhysicsSteps() {
    m_physicsSteps.Each([](Component& component) { component.PhysicsStep(); });
}

void Hooks::Frames() {
    m_frames.Each([](Component& component) { component.Frame(); });
}

void Hooks::LateFrames() {
    m_lateFrames.Each([](Component& component) { component.LateFrame(); });
}

}  // namespace Engine
