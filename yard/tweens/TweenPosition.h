/*
 * Declares a tween between two positions, either of which can be captured from where the object is
 * at that moment.
 */
#pragma once

#include "yard/tweens/Tweener.h"

namespace Game {

class TweenPosition : public Tweener {
public:
    void SetStartFromCurrent() { m_StartPosition = Current(); }
    void SetEndFromCurrent() { m_EndPosition = Current(); }

protected:
    void UpdateTween() override;

private:
    FIELDS(Tweener, m_StartPosition, m_EndPosition, m_LocalSpace, m_Anchored)
    Vector3 Current() const;

    Vector3 m_StartPosition{0.0f}, m_EndPosition{0.0f};
    // Chooses the space for the captured positions too, so set it before capturing.
    bool m_LocalSpace = false;
    bool m_Anchored = false;  // uses the anchored position, if there is one
};

}  // namespace Game
