#include "yard/tweens/TweenPosition.h"

#include "engine/canvas/RectTransform.h"

#include <glm/common.hpp>

namespace Game {

Engine::Vector3 TweenPosition::Current() const {
    return m_LocalSpace ? Place().LocalPosition() : Place().Position();
}

void TweenPosition::UpdateTween() {
    const Engine::Vector3 position = glm::mix(m_StartPosition, m_EndPosition, Factor());
    auto* rect = m_Anchored ? dynamic_cast<Engine::RectTransform*>(&Place()) : nullptr;
    if (rect)
        rect->SetAnchoredPosition(Engine::Vector2(position));
    else if (m_LocalSpace)
        Place().SetLocalPosition(position);
    else
        Place().SetPosition(position);
}

}  // namespace Game
