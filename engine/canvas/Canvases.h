#pragma once

namespace Engine {

class Classes;
class Runtime;

// Lays out and builds the canvases that have changed.
class Canvases {
public:
    explicit Canvases(Runtime& runtime);
    ~Canvases();

    void Update();

private:
    Runtime& m_runtime;
};

void RegisterCanvasClasses(Classes& classes);

}  // namespace Engine
