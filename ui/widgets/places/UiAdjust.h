#pragma once

#include "core/EngineBehaviour.h"
#include "engine/animation/Clip.h"
#include "engine/drawing/Screen.h"

#include <algorithm>
#include <vector>

// Adapts authored values to unusual displays, for each orientation of the screen. One controller in a scene
// drives all its adjusters.
namespace Engine {
class CanvasScaler;
class ClipPlayer;
class RectTransform;
}  // namespace Engine

namespace Corvane {

class UiAnimatePopulator;

enum class UiAdjustDisplayType { None, iPhoneX };
ENUMERATION(UiAdjustDisplayType, None, iPhoneX)

class UiAdjustComponent : public EngineBehaviour {
public:
    virtual void AdjustUi(UiAdjustDisplayType adjustType, ScreenOrientation screenOrientation) = 0;

private:
    FIELDS(EngineBehaviour)
};

// Adjusts one value of the widgets on its object. It always starts from the value that it found when it was
// created.
template <class T>
class UiAdjustGeneric : public UiAdjustComponent {
public:
    struct AdjustInfo {
        UiAdjustDisplayType adjustType = UiAdjustDisplayType::iPhoneX;
        ScreenOrientation screenOrientation = ScreenOrientation::Portrait;
        T adjustDelta{};
        RECORD(adjustType, screenOrientation, adjustDelta)
    };

    void AdjustUi(UiAdjustDisplayType adjustType, ScreenOrientation screenOrientation) override {
        SetUiValue(unadjustedValue);
        const auto found = std::ranges::find_if(adjustInfos, [&](const AdjustInfo& info) {
            return info.adjustType == adjustType && info.screenOrientation == screenOrientation;
        });
        if (found != adjustInfos.end())
            ApplyAdjustDelta(found->adjustDelta);
    }

protected:
    virtual void CacheUiComponent() = 0;
    virtual T CurrentUiValue() const = 0;
    virtual void SetUiValue(const T& value) = 0;
    // Adds the delta, or replaces a value that cannot be added to.
    virtual void ApplyAdjustDelta(const T& delta) {
        if constexpr (requires { delta + delta; }) {
            SetUiValue(CurrentUiValue() + delta);
        } else {
            SetUiValue(delta);
        }
    }

    void Created() override {
        UiAdjustComponent::Created();
        CacheUiComponent();
        unadjustedValue = CurrentUiValue();
    }

private:
    FIELDS(UiAdjustComponent, adjustInfos)

    std::vector<AdjustInfo> adjustInfos;  // the first one that fits counts
    T unadjustedValue{};
};
using UiAdjustFloat = UiAdjustGeneric<float>;
using UiAdjustVector3 = UiAdjustGeneric<Vector3>;

class UiAdjustAnchoredPosition : public UiAdjustVector3 {
protected:
    void CacheUiComponent() override;
    Vector3 CurrentUiValue() const override;
    void SetUiValue(const Vector3& position) override;

private:
    FIELDS(UiAdjustVector3)

    Ref<RectTransform> cachedRectTransform;
};

class UiAdjustLocalPosition : public UiAdjustVector3 {
protected:
    void CacheUiComponent() override {}
    Vector3 CurrentUiValue() const override;
    void SetUiValue(const Vector3& position) override;

private:
    FIELDS(UiAdjustVector3)
};

class UiAdjustRectHeight : public UiAdjustFloat {
protected:
    void CacheUiComponent() override;
    float CurrentUiValue() const override;
    void SetUiValue(const float& height) override;

private:
    FIELDS(UiAdjustFloat)

    Ref<RectTransform> cachedRectTransform;
};

// Replaces the share of the height in the scale of a canvas.
class UiAdjustCanvasScalerWidthHeightMatch : public UiAdjustFloat {
protected:
    void CacheUiComponent() override;
    float CurrentUiValue() const override;
    void SetUiValue(const float& match) override;
    void ApplyAdjustDelta(const float& match) override { SetUiValue(match); }

private:
    FIELDS(UiAdjustFloat)

    Ref<CanvasScaler> cachedCanvasScaler;
};

// The edges of a rectangle, relative to its anchors.
struct AnchorInfo {
    float left = 0.0f, right = 0.0f, top = 0.0f, bottom = 0.0f;
    RECORD(left, right, top, bottom)

    AnchorInfo operator+(const AnchorInfo& delta) const {
        return {left + delta.left, right + delta.right, top + delta.top, bottom + delta.bottom};
    }
};

class UiAdjustUiAnchor : public UiAdjustGeneric<AnchorInfo> {
protected:
    void CacheUiComponent() override;
    AnchorInfo CurrentUiValue() const override;
    void SetUiValue(const AnchorInfo& edges) override;

private:
    FIELDS(UiAdjustGeneric<AnchorInfo>)

    Ref<RectTransform> cachedRectTransform;
};

// Replaces the clip of an animation, at the current time of its node.
class UiAdjustAnimation : public UiAdjustGeneric<Ref<Clip>> {
protected:
    void CacheUiComponent() override;
    Ref<Clip> CurrentUiValue() const override;
    void SetUiValue(const Ref<Clip>& clip) override;

private:
    FIELDS(UiAdjustGeneric<Ref<Clip>>)
    float NormalisedTime() const;

    Ref<ClipPlayer> animationComponent;
    Ref<UiAnimatePopulator> uiAnimatePopulator;
};

// Adjusts the active widgets of its scene at the start and whenever the screen is turned.
class UiAdjustSceneController : public EngineBehaviour {
public:
    bool hasForcedScreenOrientation = false;  // while this is set, turning the screen changes nothing

    void RefreshUiPositions();
    void AdjustUiPositions(UiAdjustDisplayType adjustType, ScreenOrientation screenOrientation);

protected:
    void Created() override;
    void FirstFrame() override { RefreshUiPositions(); }
    void Frame() override;

private:
    FIELDS(EngineBehaviour, forceAdjustType)

    UiAdjustDisplayType forceAdjustType = UiAdjustDisplayType::None;  // None: that of the device
    ScreenOrientation lastRecordedScreenOrientation = ScreenOrientation::Portrait;
    std::vector<Ref<UiAdjustComponent>> cachedUiAdjustComponents;
};

}  // namespace Corvane
