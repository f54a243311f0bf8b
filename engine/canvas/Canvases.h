#pragma once

#include <vector>

namespace Engine {

class Classes;
class Runtime;
struct CanvasPicture;

// Lays out and builds the canvases that have changed.
class Canvases {
public:
    explicit Canvases(Runtime& runtime);
    ~Canvases();

    void Update();

    // What the canvases show. Asked for only when a picture is drawn: headless nothing needs to be built.
    std::vector<const CanvasPicture*> Pictures();

private:
    Runtime& m_runtime;
};

void RegisterCanvasClasses(Classes& classes);

}  // namespace Engine
