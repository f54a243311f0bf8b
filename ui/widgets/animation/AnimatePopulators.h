#pragma once

#include "engine/animation/Curve.h"
#include "ui/model/animation/UiDataStorageNodeAnimate.h"
#include "ui/widgets/UiPopulator.h"

#include <string>

namespace Engine {
class CanvasGroup;
class Graphic;
class Renderer;
}  // namespace Engine

namespace Corvane {

// Displays the state of a widget at its node's current time, and tells the node the duration of the
// animation.
class UiAnimatePopulator : public UiPopulatorOf<UiDataStorageNodeAnimate> {
public:
    void Refresh() override;

protected:
    virtual void RefreshAnimate() = 0;
    virtual float TotalAnimationTime() const = 0;
    virtual void StateHasChangedListener(bool inconsequential);
    bool Setup() override;
    void Shutdown() override;

    void ShowCurrentTime();
    void HideOrShow();

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeAnimate>, allowDisableGameObjectOnState, disableGameObjectState)

    bool allowDisableGameObjectOnState = false;  // deactivates the object in one of the states
    UiDataStorageNodeAnimate::State disableGameObjectState = UiDataStorageNodeAnimate::State::Start;
    ElementValue<bool> allowDisableGameObjectState;
};

class UiAnimatePopulatorCurve : public UiAnimatePopulator {
protected:
    float TotalAnimationTime() const override { return curve.Length(); }
    float CurrentCurveValue() const { return curve.At(data->NormalizedPlaybackTime() * curve.Length()); }

private:
    FIELDS(UiAnimatePopulator, curve)

    Curve curve;
};

// Fades in a whole group, a single graphic, or both.
class UiAnimatePopulatorAlpha : public UiAnimatePopulatorCurve {
protected:
    void RefreshAnimate() override;
    bool Setup() override;

private:
    FIELDS(UiAnimatePopulatorCurve, canvasRenderer, canvasGroup)

    Ref<Graphic> canvasRenderer;
    Ref<CanvasGroup> canvasGroup;
};

// Scales up to full size.
class UiAnimatePopulatorScale : public UiAnimatePopulatorCurve {
protected:
    void RefreshAnimate() override;
    bool Setup() override;

private:
    FIELDS(UiAnimatePopulatorCurve)

    Vector3 initialScale{1.0f};
};

// Changes a number in a copy of the graphic's material, for example the width of a text's outline.
class UiAnimatePopulatorShaderFloatProperty : public UiAnimatePopulatorCurve {
protected:
    void RefreshAnimate() override;
    bool Setup() override;
    void Shutdown() override;

private:
    FIELDS(UiAnimatePopulatorCurve, maskableGraphic, shaderPropertyName)

    Ref<Graphic> maskableGraphic;
    std::string shaderPropertyName;
    Ref<Material> material;
};

// The same for an object in the world.
class Ui3dAnimatePopulatorShaderFloatProperty : public UiAnimatePopulatorCurve {
protected:
    void RefreshAnimate() override;
    bool Setup() override;

private:
    FIELDS(UiAnimatePopulatorCurve, meshRenderer, shaderPropertyName)

    Ref<Renderer> meshRenderer;
    std::string shaderPropertyName;
};

}  // namespace Corvane
