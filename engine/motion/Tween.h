#pragma once

#include "engine/animation/Curve.h"
#include "engine/base/Event.h"
#include "engine/running/Operation.h"

#include <functional>
#include <memory>

namespace Engine {

class Transform;

// Animates one value, started by one of the functions below. It continues while its object is inactive, and
// ends without raising `Finished` when the object is destroyed. A routine may wait for it by co_await.
//
//     TweenLocalX(panel, 540.0f, 0.3f)->Finished.Add(this, &Menu::Refill);
class Tween : public Operation {
public:
    Event<> Finished;

    // From (0, 0) to (1, 1); eases in and out by default.
    void SetCurve(const Curve& curve) { m_curve = curve; }
    void UseWholeNumbers() { m_wholeNumbers = true; }
    void UseUnscaledTime();
    void Stop() { m_isStopped = true; }  // at its current value, without raising `Finished`

private:
    friend class Tweens;
    BackRef<Object> m_object;
    std::function<void(float)> m_show;
    float m_from = 0.0f, m_to = 0.0f, m_seconds = 0.0f;
    double m_start = 0.0;
    Curve m_curve;
    bool m_wholeNumbers = false;
    bool m_unscaledTime = false;
    bool m_isStopped = false;
};

// Animates from the current value to `to` within this many seconds. With a duration of 0 it finishes in this
// frame.
std::shared_ptr<Tween> TweenLocalX(Transform& place, float to, float seconds);
std::shared_ptr<Tween> TweenLocalY(Transform& place, float to, float seconds);
// Any other value of an object.
std::shared_ptr<Tween> StartTween(Object& object, float from, float to, float seconds,
                                  std::function<void(float)> show);

}  // namespace Engine
