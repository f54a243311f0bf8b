#pragma once

#include "yard/tweens/Tweener.h"

namespace Game {

// Only works on a canvas.
class TweenSizeDelta : public Tweener {
protected:
    void UpdateTween() override;

private:
    FIELDS(Tweener, m_StartSize, m_EndSize)

    Vector2 m_StartSize{0.0f}, m_EndSize{0.0f};
};

}  // namespace Game
