#include "engine/drawing/Drawing.h"

namespace Engine {

Drawing::Drawing(Runtime& runtime) : m_runtime(runtime) {}
Drawing::~Drawing() = default;

void Drawing::Draw() {
    (void)m_runtime;
}

void RegisterDrawingClasses(Classes&) {}

}  // namespace Engine
