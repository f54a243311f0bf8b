/*
 * Declares a tween that turns its object between two local rotations given as Euler angles.
 */
#pragma once

#include "yard/tweens/Tweener.h"

namespace Game {

class TweenRotate : public Tweener {
protected:
    void UpdateTween() override;

private:
    FIELDS(Tweener, m_StartEulers, m_EndEulers)

    Vector3 m_StartEulers{0.0f}, m_EndEulers{0.0f};  // in degrees
};

}  // namespace Game
