#pragma once

#include "engine/animation/Animator.h"
#include "engine/animation/ClipPlayer.h"
#include "services/cutscenes/CutsceneClip.h"

#include <string>
#include <vector>

namespace Corvane {

// Turns an animator on or off permanently.
class AnimatorEnablePlayable : public CutsceneClip {
protected:
    void OnClipStart() override;

private:
    FIELDS(CutsceneClip, animatorBehaviour, toEnable)

    Ref<Animator> animatorBehaviour;
    bool toEnable = false;
};

// Sets animators to the end of a state immediately.
class SetAnimatorStatePlayable : public CutsceneClip {
public:
    struct AnimatorState {
        Ref<Engine::Animator> animator;
        std::int32_t layer = 0;
        std::string stateName;
        bool setAndDisable = false;  // the animator is turned off afterwards
        RECORD(animator, layer, stateName, setAndDisable)
    };

protected:
    void OnClipStart() override;

private:
    FIELDS(CutsceneClip, states)

    std::vector<AnimatorState> states;
};

class LegacyAnimationPlayable : public CutsceneClip {
protected:
    void OnClipStart() override;

private:
    FIELDS(CutsceneClip, legacyAnimation, animationName)

    Ref<ClipPlayer> legacyAnimation;
    std::string animationName;
};

}  // namespace Corvane
