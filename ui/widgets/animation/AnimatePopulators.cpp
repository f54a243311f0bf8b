#include "ui/widgets/animation/AnimatePopulators.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Graphic.h"
#include "engine/drawing/Renderer.h"
#include "engine/objects/Objects.h"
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
    ShowCurrentTime();
}

void UiAnimatePopulator::ShowCurrentTime() {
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
    const bool isFound = canvasRenderer || FindWidget(canvasGroup) || FindWidget(canvasRenderer);
    return isFound && UiAnimatePopulatorCurve::Setup();
}

void UiAnimatePopulatorAlpha::RefreshAnimate() {
    const float alpha = CurrentCurveValue();
    if (canvasRenderer) {
        const Colour& tint = canvasRenderer->Tint();
        canvasRenderer->SetTint({tint.r, tint.g, tint.b, alpha});
    }
    if (canvasGroup)
        canvasGroup->SetAlpha(alpha);
}

bool UiAnimatePopulatorScale::Setup() {
    initialScale = GetTransform().LocalScale();
    return UiAnimatePopulatorCurve::Setup();
}

void UiAnimatePopulatorScale::RefreshAnimate() {
    GetTransform().SetLocalScale(initialScale * std::clamp(CurrentCurveValue(), 0.0f, 1.0f));
}

bool UiAnimatePopulatorShaderFloatProperty::Setup() {
    if (!data || !FindWidget(maskableGraphic))
        return false;
    material = maskableGraphic->UseOwnMaterial();
    return UiAnimatePopulatorCurve::Setup();
}

void UiAnimatePopulatorShaderFloatProperty::RefreshAnimate() {
    material->SetNumber(shaderPropertyName, CurrentCurveValue());
}

void UiAnimatePopulatorShaderFloatProperty::Shutdown() {
    Destroy(material);
    UiAnimatePopulatorCurve::Shutdown();
}

bool Ui3dAnimatePopulatorShaderFloatProperty::Setup() {
    return FindWidget(meshRenderer) && UiAnimatePopulatorCurve::Setup();
}

void Ui3dAnimatePopulatorShaderFloatProperty::RefreshAnimate() {
    meshRenderer->SetNumber(shaderPropertyName, CurrentCurveValue());
}

}  // namespace Corvane
