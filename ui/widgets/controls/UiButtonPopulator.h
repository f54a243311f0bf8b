#pragma once

#include "ui/model/controls/UiDataStorageNodeButton.h"
#include "ui/widgets/controls/UiInteractablePopulator.h"

#include <vector>

namespace Engine {
class ClipPlayer;
}

namespace Corvane {

// Reports the presses of a button to its node: down, up, clicked or held, in order.
class UiButtonPopulator : public UiPopulatorOf<UiDataStorageNodeButton, UiInteractablePopulator>,
                          public PointerDownHandler,
                          public PointerUpHandler {
public:
    enum class ClickState { PressedUp, PressedDown, Clicked };

    bool HasButtonData() const { return data != nullptr; }
    const Ref<Button>& ButtonComponent() const { return button; }
    void SetButtonComponent(Ref<Button> component) { button = std::move(component); }

    void OnPointerDown(PointerData& pointer) override;
    void OnPointerUp(PointerData& pointer) override;
    void OnPointerClick(PointerData& pointer) override;

protected:
    void Initialise() override;
    void Feedback() override;
    void TurnedOff() override;

private:
    FIELDS(UiPopulatorOf, multiTouchCancelsButtonInteraction, preventAccidentalSwipeTouch,
           accidentalSwipeMaxTime, accidentalSwipeMinDistance, holdDownDuration, animationBehaviour)

    bool TakeBackKey();  // returns whether it affected this button
    void TakePointer();
    void CheckTouches();
    bool Accessible() const;
    void PlayClickAnimation();

    // A second finger cancels the press until all fingers are lifted.
    bool multiTouchCancelsButtonInteraction = false;
    bool hasBeenTouchedDown = false;
    bool cancelButtonInteractionsAfterTouchedDown = false;
    // Quick movements do not count as clicks.
    bool preventAccidentalSwipeTouch = false;
    float accidentalSwipeMaxTime = 0.25f;      // seconds
    float accidentalSwipeMinDistance = 10.0f;  // pixels
    double timeOnTouchDown = 0.0;

    bool m_holdsBackKey = false;  // the key went down on this button

    float holdDownDuration = 0.0f;
    ElementValue<float> holdDuration;
    std::optional<double> pressedTime;  // nullopt: not held
    bool wasHeld = false;

    std::vector<ClickState> clickStates;  // in this frame
    Ref<ClipPlayer> animationBehaviour;
};

// Also reports where the pressed button is dragged. Its node must be a draggable button.
class UiButtonDraggablePopulator : public UiButtonPopulator, public DragHandler {
public:
    void Refresh() override;
    void OnDrag(PointerData& pointer) override { dragData = pointer; }

protected:
    bool Setup() override;

private:
    FIELDS(UiButtonPopulator)

    Ref<UiDataStorageNodeDraggableButton> draggableButtonData;  // `data` with its actual class
    std::optional<PointerData> dragData;                        // the last drag of this frame
};

}  // namespace Corvane
