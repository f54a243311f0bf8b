/*
 * Blends Euler angles one by one, so 0 to 350 goes the long way round.
 */
#include "yard/tweens/TweenRotate.h"

#include "engine/objects/Transform.h"

#include <glm/common.hpp>

namespace Game {

void TweenRotate::UpdateTween() {
    GetTransform().SetLocalEuler(glm::mix(m_StartEulers, m_EndEulers, Factor()));
}

}  // namespace Game
