#pragma once

#include "ui/model/animation/UiDataStorageNodeAnimator.h"
#include "ui/widgets/UiPopulator.h"

namespace Engine {
class Animator;
}

namespace Corvane {

// Passes parameters to an animator when they are assigned, and reports the end of each of its states.
class UiAnimatorPopulator : public UiPopulatorOf<UiDataStorageNodeAnimator> {
public:
    void Refresh() override;

protected:
    bool Setup() override;
    void Shutdown() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeAnimator>, animator)
    void SetTrigger(const std::string& before, const std::string& name);
    void SetBool(const StringPair<bool>& before, const StringPair<bool>& value);
    void SetFloat(const StringPair<float>& before, const StringPair<float>& value);
    void SetInt(const StringPair<std::int32_t>& before, const StringPair<std::int32_t>& value);
    void SetSpeed(const float& before, const float& value);
    void RestoreSpeed();
    template <class Do>
    void EachSlot(Do act);

    Ref<Animator> animator;
    ElementValue<float> speed;
    bool stateReachedEnd = false;
};

}  // namespace Corvane
