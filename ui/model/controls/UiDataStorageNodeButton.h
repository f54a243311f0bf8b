#pragma once

#include "core/notifications/INotification.h"
#include "engine/input/PointerData.h"
#include "ui/model/controls/UiDataStorageNodeInteractable.h"

namespace Corvane {

class UiDataStorageNodeAudioClip;

enum class ButtonAnimation { None, LightClick };
ENUMERATION(ButtonAnimation, None, LightClick)
using UiDataStorageNodeButtonAnimationValue = UiDataStorageNodeValue<ButtonAnimation>;

class UiDataStorageNodeButton : public UiDataStorageNodeInteractable {
public:
    using Animation = ButtonAnimation;
    using AnimationValue = DataValue<Animation>;
    enum class HapticMode {
        None,
        Selection,
        LightImpact,
        MediumImpact,
        HeavyImpact,
        SuccessNotification,
        WarningNotification,
        ErrorNotification
    };
    NESTED_ENUMERATION(HapticMode, None, Selection, LightImpact, MediumImpact, HeavyImpact,
                       SuccessNotification, WarningNotification, ErrorNotification)
    // Whether the back key also presses it, or is the only way to do so.
    enum class BackButtonMode { None, Back, BackOnly };
    NESTED_ENUMERATION(BackButtonMode, None, Back, BackOnly)

    AnimationValue animation;
    FloatValue holdDuration;  // seconds until a press counts as held; 0: never
    BackButtonMode backButtonMode = BackButtonMode::None;
    bool UseClickAnimation() const { return animation.Assigned() && animation.Value() != Animation::None; }

    Event<> pressedAction;
    Event<UiDataStorageNodeButton&> pressedActionShared;
    Event<const PointerData&> pressedActionWithData;  // not raised for the back key
    Event<> pressedDownAction;
    Event<const PointerData&> pressedDownActionWithData;
    Event<> pressedUpAction;
    Event<const PointerData&> pressedUpActionWithData;
    Event<> heldAction;

    void ClearPressedActionList();
    void ClearHeldActionList() { heldAction.Clear(); }
    void ClearPressedDownActionList() { pressedDownAction.Clear(); }
    void ClearPressedUpActionList() { pressedUpAction.Clear(); }
    void ClearAllActions();

    // For the populator; null means the back key.
    virtual void OnPressedDown(const PointerData* pointer);
    virtual void OnPressedUp(const PointerData* pointer);
    virtual void OnHeld() { heldAction(); }
    virtual void OnPressed(const PointerData* pointer);

private:
    FIELDS(UiDataStorageNodeInteractable, animation, singleTouch, yesAudio, noAudio, hapticMode,
           backButtonMode, holdDuration)

    void TriggerHaptic() const;

    bool singleTouch = true;  // only the first press in a frame counts, across all buttons
    Ref<UiDataStorageNodeAudioClip> yesAudio, noAudio;
    HapticMode hapticMode = HapticMode::None;
};

// Sent when a button without a listener was pressed.
struct UiButtonNotification : INotification {
    explicit UiButtonNotification(UiDataStorageNodeButton& button) : Data(button) {}
    UiDataStorageNodeButton& Data;
};

class UiDataStorageNodeDraggableButton : public UiDataStorageNodeButton {
public:
    Event<const PointerData&> dragAction;
    void OnDrag(const PointerData& pointer) { dragAction(pointer); }

private:
    FIELDS(UiDataStorageNodeButton)
};

}  // namespace Corvane
