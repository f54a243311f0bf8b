#include "engine/motion/Tweens.h"

#include "engine/motion/Motion.h"
#include "engine/objects/Transform.h"
#include "engine/running/Guard.h"
#include "engine/running/Runtime.h"

#include <cmath>

namespace Engine {

void Tween::UseUnscaledTime() {
    m_unscaledTime = true;
    m_start = Current().GetClock().UnscaledTime();
}

std::shared_ptr<Tween> Tweens::Start(Object& object, float from, float to, float seconds,
                                     std::function<void(float)> show) {
    const auto tween = std::make_shared<Tween>();
    tween->m_object = &object;
    tween->m_show = std::move(show);
    tween->m_from = from;
    tween->m_to = to;
    tween->m_seconds = seconds;
    tween->m_start = m_runtime.GetClock().Time();
    m_running.push_back(tween);
    return tween;
}

void Tweens::Advance() {
    // Tweens started by a finished one begin in the next frame.
    const std::size_t count = m_running.size();
    for (std::size_t index = 0; index < count; ++index) {
        const std::shared_ptr<Tween> tween = m_running[index];
        bool goesOn = false;
        Guard(tween->m_object.Get(), [&] { goesOn = Advance(*tween); });
        if (!goesOn)
            m_running[index] = nullptr;
    }
    std::erase(m_running, nullptr);
}

bool Tweens::Advance(Tween& tween) {
    if (tween.m_isStopped || !tween.m_object)
        return false;
    const Clock& clock = m_runtime.GetClock();
    const double now = tween.m_unscaledTime ? clock.UnscaledTime() : clock.Time();
    const auto passed = static_cast<float>(now - tween.m_start);
    const bool isThere = passed >= tween.m_seconds;
    const float value =
        isThere ? tween.m_to
                : tween.m_from + (tween.m_to - tween.m_from) * tween.m_curve.At(passed / tween.m_seconds);
    tween.m_show(tween.m_wholeNumbers ? std::round(value) : value);
    if (!isThere)
        return true;
    tween.End();
    tween.Finished();
    return false;
}

std::shared_ptr<Tween> StartTween(Object& object, float from, float to, float seconds,
                                  std::function<void(float)> show) {
    return Current().GetMotion().GetTweens().Start(object, from, to, seconds, std::move(show));
}

std::shared_ptr<Tween> TweenLocalX(Transform& place, float to, float seconds) {
    return StartTween(place, place.LocalPosition().x, to, seconds, [&place](float x) {
        place.SetLocalPosition({x, place.LocalPosition().y, place.LocalPosition().z});
    });
}

std::shared_ptr<Tween> TweenLocalY(Transform& place, float to, float seconds) {
    return StartTween(place, place.LocalPosition().y, to, seconds, [&place](float y) {
        place.SetLocalPosition({place.LocalPosition().x, y, place.LocalPosition().z});
    });
}

}  // namespace Engine
