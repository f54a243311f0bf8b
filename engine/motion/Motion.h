#pragma once

namespace Engine {

class Classes;
class Runtime;

// What walks and plays: agents, animators, clips, tweens and the camera rig, in this order.
class Motion {
public:
    explicit Motion(Runtime& runtime);
    ~Motion();

    void Advance();

private:
    Runtime& m_runtime;
};

void RegisterMotionClasses(Classes& classes);

}  // namespace Engine
