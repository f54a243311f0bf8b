#include "engine/canvas/Canvases.h"

namespace Engine {

Canvases::Canvases(Runtime& runtime) : m_runtime(runtime) {}
Canvases::~Canvases() = default;

void Canvases::Update() {
    (void)m_runtime;
}

void RegisterCanvasClasses(Classes&) {}

}  // namespace Engine
