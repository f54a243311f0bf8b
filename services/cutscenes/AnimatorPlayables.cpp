/*
 * Cutscene clips that act once, when they start, on animators and legacy animations, and pass over
 * missing references.
 */
#include "services/cutscenes/AnimatorPlayables.h"

#include "engine/objects/SceneObject.h"

namespace Corvane {

void AnimatorEnablePlayable::OnClipStart() {
    if (animatorBehaviour)
        animatorBehaviour->Turn(toEnable);
}

void SetAnimatorStatePlayable::OnClipStart() {
    for (const AnimatorState& state : states) {
        if (!state.animator)
            continue;
        // The order matters: the object is activated first, and the animator is turned off only
        // after the state has been applied.
        state.animator->GetSceneObject().SetActive(true);
        state.animator->Play(state.stateName, state.layer, 1.0f);
        state.animator->Advance(1.0f);
        if (state.setAndDisable)
            state.animator->Turn(false);
    }
}

void LegacyAnimationPlayable::OnClipStart() {
    if (legacyAnimation && !animationName.empty())
        legacyAnimation->Play(animationName);
}

}  // namespace Corvane
