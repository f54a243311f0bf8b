#include "engine/motion/Motion.h"

namespace Engine {

Motion::Motion(Runtime& runtime) : m_runtime(runtime) {}
Motion::~Motion() = default;

void Motion::Advance() {
    (void)m_runtime;
}

void RegisterMotionClasses(Classes&) {}

}  // namespace Engine
