/*
 * Moves the object on the straight line between two positions, writing to the anchored, local or
 * world position.
 */
#include "yard/tweens/TweenPosition.h"

#include "engine/canvas/RectTransform.h"

#include <glm/common.hpp>

namespace Game {

Vector3 TweenPosition::Current() const {
    return m_LocalSpace ? GetTransform().LocalPosition() : GetTransform().Position();
}

void TweenPosition::UpdateTween() {
    const Vector3 position = glm::mix(m_StartPosition, m_EndPosition, Factor());
    // Anchoring takes precedence over m_LocalSpace. On a plain transform the cast gives null, and
    // the choice between local and world space applies.
    auto* rect = m_Anchored ? dynamic_cast<RectTransform*>(&GetTransform()) : nullptr;
    if (rect)
        rect->SetAnchoredPosition(Vector2(position));
    else if (m_LocalSpace)
        GetTransform().SetLocalPosition(position);
    else
        GetTransform().SetPosition(position);
}

}  // namespace Game
