/*
 * Blends the size delta of a rectangle on a canvas; on a plain transform it does nothing.
 */
#include "yard/tweens/TweenSizeDelta.h"

#include "engine/canvas/RectTransform.h"

#include <glm/common.hpp>

namespace Game {

void TweenSizeDelta::UpdateTween() {
    if (auto* rect = dynamic_cast<RectTransform*>(&GetTransform()))
        rect->SetSizeDelta(glm::mix(m_StartSize, m_EndSize, Factor()));
}

}  // namespace Game
