#pragma once

namespace Engine {

class Classes;
class Runtime;

// Draws the scenes and canvases. Headless it draws only when somebody asks for a picture.
class Drawing {
public:
    explicit Drawing(Runtime& runtime);
    ~Drawing();

    void Draw();

private:
    Runtime& m_runtime;
};

void RegisterDrawingClasses(Classes& classes);

}  // namespace Engine
