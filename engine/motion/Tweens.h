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

    std::shared_ptr<Tween> Start(Object& object, float from, float to, float seconds,
                                 std::function<void(float)> show);
    void Advance();

private:
    bool Advance(Tween& tween);  // false: it has ended

    Runtime& m_runtime;
    std::vector<std::shared_ptr<Tween>> m_running;
};

}  // namespace Engine
