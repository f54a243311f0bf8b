#include "engine/physics/Physics.h"

namespace Engine {

Physics::Physics(Runtime& runtime) : m_runtime(runtime) {}
Physics::~Physics() = default;

void Physics::Step(float) {
    (void)m_runtime;
}

void RegisterPhysicsClasses(Classes&) {}

}  // namespace Engine
