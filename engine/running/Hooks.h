#pragma once

#include "engine/running/Members.h"

namespace Engine {

class Component;

// The running components, grouped by the frame hooks that their classes override.
class Hooks {
public:
    void Join(Component& component);   // call when it starts running
    void Leave(Component& component);  // call when it stops running

    void FirstFrames();  // repeats until there are no new components
    void PhysicsSteps();
    void Frames();
    void LateFrames();

private:
    Members<Component> m_starting, m_frames, m_lateFrames, m_physicsSteps;
};

}  // namespace Engine
