#pragma once

namespace Engine {

class Classes;
class Runtime;

// What the player does: touches, mouse, wheel and keys, read once a frame and handed to the widgets.
class Input {
public:
    explicit Input(Runtime& runtime);
    ~Input();

    void Read();

private:
    Runtime& m_runtime;
};

void RegisterInputClasses(Classes& classes);

}  // namespace Engine
