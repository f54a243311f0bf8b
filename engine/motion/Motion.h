#pragma once

#include <memory>

namespace Engine {

class Classes;
class Paths;
class Runtime;

// What walks and plays: agents, animators, clips, tweens and the camera rig, in this order.
class Motion {
public:
    explicit Motion(Runtime& runtime);
    ~Motion();

    void Advance();

    Paths& GetPaths() { return *m_paths; }

private:
    Runtime& m_runtime;
    std::unique_ptr<Paths> m_paths;
};

void RegisterMotionClasses(Classes& classes);

}  // namespace Engine
