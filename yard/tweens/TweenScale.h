#pragma once

#include "yard/tweens/Tweener.h"

namespace Game {

class TweenScale : public Tweener {
public:
    Vector3 GetValue() const;  // at a random time that was chosen on creation, ignoring the curve

protected:
    void Created() override;
    void UpdateTween() override;

private:
    FIELDS(Tweener, m_StartScale, m_EndScale)

    Vector3 m_StartScale{1.0f}, m_EndScale{1.0f};
    float m_RandomTime = 0.0f;
};

}  // namespace Game
