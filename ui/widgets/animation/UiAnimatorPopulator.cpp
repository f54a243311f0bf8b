#include "ui/widgets/animation/UiAnimatorPopulator.h"

#include "engine/animation/Animator.h"

namespace Corvane {

template <class Do>
void UiAnimatorPopulator::EachSlot(Do act) {
    act(data->triggerValue, &UiAnimatorPopulator::SetTrigger);
    act(data->stringBoolValue, &UiAnimatorPopulator::SetBool);
    act(data->stringFloatValue, &UiAnimatorPopulator::SetFloat);
    act(data->stringIntValue, &UiAnimatorPopulator::SetInt);
    act(data->animatorSpeedValue, &UiAnimatorPopulator::SetSpeed);
}

bool UiAnimatorPopulator::Setup() {
    if (!data || !FindWidget(animator))
        return false;
    animator->SetKeepsState(true);
    Bind(speed, data->animatorSpeedValue, animator->Speed());
    EachSlot([this](auto& slot, auto set) {
        if (slot.Assigned())
            (this->*set)(slot.Value(), slot.Value());
        slot.onAssigned.Add(this, set);
    });
    data->animatorSpeedValue.onUnset.Add(this, &UiAnimatorPopulator::RestoreSpeed);
    return true;
}

void UiAnimatorPopulator::Shutdown() {
    EachSlot([this](auto& slot, auto set) { slot.onAssigned.Remove(this, set); });
    data->animatorSpeedValue.onUnset.Remove(this, &UiAnimatorPopulator::RestoreSpeed);
}

void UiAnimatorPopulator::SetTrigger(const std::string&, const std::string& name) {
    if (!name.empty())
        animator->SetTrigger(name);
}

void UiAnimatorPopulator::SetBool(const StringPair<bool>&, const StringPair<bool>& value) {
    if (!value.Key.empty())
        animator->SetBool(value.Key, value.Value);
}

void UiAnimatorPopulator::SetFloat(const StringPair<float>&, const StringPair<float>& value) {
    if (!value.Key.empty())
        animator->SetFloat(value.Key, value.Value);
}

void UiAnimatorPopulator::SetInt(const StringPair<std::int32_t>&, const StringPair<std::int32_t>& value) {
    if (!value.Key.empty())
        animator->SetInt(value.Key, value.Value);
}

void UiAnimatorPopulator::SetSpeed(const float&, const float& value) {
    animator->SetSpeed(value);
}

void UiAnimatorPopulator::RestoreSpeed() {
    animator->SetSpeed(speed.Value());
}

void UiAnimatorPopulator::Refresh() {
    const int layer = data->layerToCheckValue.Assigned() ? data->layerToCheckValue.Value() : 0;
    const bool isAtEnd = animator->NormalisedTime(layer) >= 1.0f;
    if (std::exchange(stateReachedEnd, isAtEnd) != isAtEnd && isAtEnd)
        data->StateComplete();
}

}  // namespace Corvane
