#pragma once

#include "ui/widgets/animation/AnimatePopulators.h"

#include <string>

namespace Engine {
class Clip;
class ClipPlayer;
}  // namespace Engine

namespace Corvane {

// Displays the pose of one clip at its node's current time. The clip is never played by itself.
class UiAnimatePopulatorSingleClip : public UiAnimatePopulator {
public:
    UiDataStorageNodeAnimate* AnimationDataStorageNode() const { return data.Get(); }
    std::string ClipName() const;  // empty: there is no clip
    void AddClip(const Ref<Clip>& clip, const std::string& name);
    void SetClip(const Ref<Clip>& clip);

protected:
    void RefreshAnimate() override;
    float TotalAnimationTime() const override;
    void StateHasChangedListener(bool inconsequential) override;
    bool Setup() override;
    void TurnedOn() override;

private:
    FIELDS(UiAnimatePopulator, cachedAnimation)

    Ref<ClipPlayer> cachedAnimation;
    bool skipAnimationUpdate = false;  // it rests, and its pose is left to others
};

}  // namespace Corvane
