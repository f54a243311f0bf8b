#pragma once

#include "engine/motion/Tween.h"

#include <memory>
#include <vector>

namespace Engine {

class Runtime;

// The running tweens, in the order in which they were started.
class Tweens {
public:
    explicit Tweens(Runtime& runtime) : m_runtime(runtime) {}

    std::shared_ptr<Tween> Start(Transform& place, float to, float seconds);
    void Advance();

private:
    struct Running {
        std::shared_ptr<Tween> tween;
        BackRef<Transform> place;
        float from, to, seconds;
        double start;
    };
    bool Advance(const Running& running);  // false: it has ended

    Runtime& m_runtime;
    std::vector<Running> m_running;
};

}  // namespace Engine
