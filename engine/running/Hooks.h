#pragma once

#include "engine/running/Members.h"

namespace Engine {

class Component;

// The components that run, by the frame hooks that their classes have.
class Hooks {
public:
    void Join(Component& component);   // began to run
    void Leave(Component& component);  // ceased to run

    void FirstFrames();  // until none is left
    void PhysicsSteps();
    void Frames();
    void LateFrames();

private:
    Members<Component> m_starting, m_frames, m_lateFrames, m_physicsSteps;
};

}  // namespace Engine
