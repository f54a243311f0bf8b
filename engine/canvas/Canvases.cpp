#include "engine/canvas/Canvases.h"

namespace Engine {

Canvases::Canvases(Runtime& runtime) : m_runtime(runtime) {}
Canvases::~Canvases() = default;

void Canvases::Update() {
    (void)m_runtime;
}

std::vector<const CanvasPicture*> Canvases::Pictures() {
    return {};
}

void RegisterCanvasClasses(Classes&) {}

}  // namespace Engine
