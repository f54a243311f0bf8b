#pragma once

#include "engine/animation/Curve.h"
#include "engine/base/Event.h"
#include "engine/running/Operation.h"

#include <functional>
#include <memory>

namespace Engine {

class Transform;

// A value on its way, started by one of the functions below. It goes on while its object is inactive, and
// ends without `Finished` when the object is destroyed. A routine may wait for it by co_await.
//
//     TweenLocalX(panel, 540.0f, 0.3f)->Finished.Add(this, &Menu::Refill);
class Tween : public Operation {
public:
    Event<> Finished;

    void SetCurve(const Curve& curve) {
        m_curve = curve;
    }  // from (0, 0) to (1, 1); a new one eases in and out
    void UseWholeNumbers() { m_wholeNumbers = true; }
    void UseUnscaledTime();
    void Stop() { m_isStopped = true; }  // where it is, without `Finished`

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

// From where the value is now to the given one, in so many seconds. One of no length is there with this
// frame.
std::shared_ptr<Tween> TweenLocalX(Transform& place, float to, float seconds);
std::shared_ptr<Tween> TweenLocalY(Transform& place, float to, float seconds);
// Any other value of an object.
std::shared_ptr<Tween> StartTween(Object& object, float from, float to, float seconds,
                                  std::function<void(float)> show);

}  // namespace Engine
