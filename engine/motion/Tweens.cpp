/*
 * Moves objects along their local x axis from a start value recorded when the tween begins. Each
 * step computes the position from the time passed, not from the previous step, so errors do not
 * add up.
 */
#include "engine/motion/Tweens.h"

#include "engine/motion/Motion.h"
#include "engine/objects/Transform.h"
#include "engine/running/Guard.h"
#include "engine/running/Runtime.h"

#include <cmath>

namespace Engine {

std::shared_ptr<Tween> Tweens::Start(Transform& place, float to, float seconds) {
    auto tween = std::make_shared<Tween>();
    m_running.push_back({tween, place, place.LocalPosition().x, to, seconds, m_runtime.GetClock().Time()});
    return tween;
}

void Tweens::Advance() {
    // Tweens started by a finished one begin in the next frame.
    const std::size_t count = m_running.size();
    for (std::size_t index = 0; index < count; ++index) {
        // A copy, because a Finished handler may start a tween, and the push_back can move the
        // vector's elements.
        const Running running = m_running[index];
        bool goesOn = false;
        Guard(running.place.Get(), [&] { goesOn = Advance(running); });
        if (!goesOn)
            m_running[index].tween = nullptr;
    }
    std::erase_if(m_running, [](const Running& running) { return !running.tween; });
}

bool Tweens::Advance(const Running& running) {
    if (!running.place)
        return false;
    const auto passed = static_cast<float>(m_runtime.GetClock().Time() - running.start);
    // Tested before dividing, so a duration of 0 gives a share of 1.
    const bool isThere = passed >= running.seconds;
    const float share = isThere ? 1.0f : passed / running.seconds;
    // Slow at both ends: a share of 0.25 becomes about 0.156, so a way of 540 has covered about
    // 84.
    const float eased = share * share * (3.0f - 2.0f * share);
    Vector3 position = running.place->LocalPosition();
    position.x = std::lerp(running.from, running.to, eased);
    running.place->SetLocalPosition(position);
    if (isThere)
        running.tween->Finished();
    return !isThere;
}

std::shared_ptr<Tween> TweenLocalX(Transform& place, float to, float seconds) {
    return Current().GetMotion().GetTweens().Start(place, to, seconds);
}

}  // namespace Engine
