/*
 * Scales the object between two sizes, and can also report the scale at a random moment of the
 * tween.
 */
#include "yard/tweens/TweenScale.h"

#include "engine/objects/Transform.h"
#include "engine/running/Runtime.h"
#include "engine/system/Random.h"

#include <glm/common.hpp>

namespace Game {

void TweenScale::Created() {
    Tweener::Created();
    m_RandomTime = Current().GetRandom().Range(0.0f, Duration());
}

Vector3 TweenScale::GetValue() const {
    // A tween without duration reports its end scale, which avoids a division by zero.
    const float share = Duration() > 0.0f ? m_RandomTime / Duration() : 1.0f;
    return glm::mix(m_StartScale, m_EndScale, share);
}

void TweenScale::UpdateTween() {
    GetTransform().SetLocalScale(glm::mix(m_StartScale, m_EndScale, Factor()));
}

}  // namespace Game
