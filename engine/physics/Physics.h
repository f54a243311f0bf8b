#pragma once

namespace Engine {

class Classes;
class Runtime;

// Colliders, rays, rigid bodies and joints.
class Physics {
public:
    explicit Physics(Runtime& runtime);
    ~Physics();

    void Step(float seconds);

private:
    Runtime& m_runtime;
};

void RegisterPhysicsClasses(Classes& classes);

}  // namespace Engine
