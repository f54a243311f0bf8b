#pragma once

#include "core/notifications/INotification.h"
#include "engine/input/PointerData.h"
#include "ui/model/controls/UiDataStorageNodeInteractable.h"

namespace Corvane {

class UiDataStorageNodeAudioClip;

enum class ButtonAnimation { None, LightClick };
ENUMERATION(ButtonAnimation, None, LightClick)
using UiDataStorageNodeButtonAnimationValue = UiDataStorageNodeValue<ButtonAnimation>;

// A button. Code listens for its presses.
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
    // Whether the back key presses it too, or nothing else does.
    enum class BackButtonMode { None, Back, BackOnly };
    NESTED_ENUMERATION(BackButtonMode, None, Back, BackOnly)

    AnimationValue animation;
    FloatValue holdDuration;  // seconds until a press counts as held; 0: it never does
    BackButtonMode backButtonMode = BackButtonMode::None;
    bool UseClickAnimation() const { return animation.Assigned() && animation.Value() != Animation::None; }

    Event<> pressedAction;
    Event<UiDataStorageNodeButton&> pressedActionShared;
    Event<const PointerData&> pressedActionWithData;  // not for the back key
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

    // For the populator; without a pointer it was the back key.
    virtual void OnPressedDown(const PointerData* pointer);
    virtual void OnPressedUp(const PointerData* pointer);
    virtual void OnHeld() { heldAction(); }
    virtual void OnPressed(const PointerData* pointer);

private:
    FIELDS(UiDataStorageNodeInteractable, animation, singleTouch, yesAudio, noAudio, hapticMode,
           backButtonMode, holdDuration)

    void TriggerHaptic() const;

    bool singleTouch = true;  // of the presses of one frame only the first counts, on whatever button
    Ref<UiDataStorageNodeAudioClip> yesAudio, noAudio;
    HapticMode hapticMode = HapticMode::None;
};

// A button was pressed to which nobody listens.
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
