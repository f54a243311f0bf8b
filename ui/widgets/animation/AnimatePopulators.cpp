#include "ui/widgets/animation/AnimatePopulators.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Transform.h"

#include <algorithm>

namespace Corvane {

bool UiAnimatePopulator::Setup() {
    if (!data)
        return false;
    Bind(allowDisableGameObjectState, data->allowDisableGameObjectState, allowDisableGameObjectOnState);
    data->stateHasChangedEvent.Add(this, &UiAnimatePopulator::StateHasChangedListener);
    HideOrShow();
    return true;
}

void UiAnimatePopulator::Shutdown() {
    data->stateHasChangedEvent.Remove(this, &UiAnimatePopulator::StateHasChangedListener);
}

void UiAnimatePopulator::Refresh() {
    if (std::exchange(allowDisableGameObjectOnState, allowDisableGameObjectState.Value()) !=
        allowDisableGameObjectOnState)
        HideOrShow();
    data->SetAnimationTimeValues(TotalAnimationTime());
    RefreshAnimate();
}

void UiAnimatePopulator::StateHasChangedListener(bool inconsequential) {
    if (!inconsequential)
        HideOrShow();
}

void UiAnimatePopulator::HideOrShow() {
    if (allowDisableGameObjectOnState)
        GetSceneObject().SetActive(data->AnimateState() != disableGameObjectState);
}

bool UiAnimatePopulatorAlpha::Setup() {
    return FindWidget(canvasGroup) && UiAnimatePopulatorCurve::Setup();
}

void UiAnimatePopulatorAlpha::RefreshAnimate() {
    canvasGroup->SetAlpha(CurrentCurveValue());
}

bool UiAnimatePopulatorScale::Setup() {
    initialScale = GetTransform().LocalScale();
    return UiAnimatePopulatorCurve::Setup();
}

void UiAnimatePopulatorScale::RefreshAnimate() {
    GetTransform().SetLocalScale(initialScale * std::clamp(CurrentCurveValue(), 0.0f, 1.0f));
}

}  // namespace Corvane
