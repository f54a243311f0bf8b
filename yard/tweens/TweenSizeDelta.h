#pragma once

#include "yard/tweens/Tweener.h"

namespace Game {

// Belongs on a canvas; elsewhere it does nothing.
class TweenSizeDelta : public Tweener {
protected:
    void UpdateTween() override;

private:
    FIELDS(Tweener, m_StartSize, m_EndSize)

    Vector2 m_StartSize{0.0f}, m_EndSize{0.0f};
};

}  // namespace Game
