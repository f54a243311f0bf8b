#pragma once

#include "ui/model/controls/UiDataStorageNodeButton.h"
#include "ui/widgets/controls/UiInteractablePopulator.h"

#include <vector>

namespace Engine {
class ClipPlayer;
}

namespace Corvane {

// Hands the presses of a button to its node: down, up, clicked or held, in the order in which they came.
class UiButtonPopulator : public UiInteractablePopulator, public PointerDownHandler, public PointerUpHandler {
public:
    enum class ClickState { PressedUp, PressedDown, Clicked };

    void OnPointerDown(PointerData& pointer) override;
    void OnPointerUp(PointerData& pointer) override;
    void OnPointerClick(PointerData& pointer) override;

protected:
    bool Setup() override;
    void Initialise() override;
    void Feedback() override;
    void TurnedOff() override;

private:
    FIELDS(UiInteractablePopulator, multiTouchCancelsButtonInteraction, preventAccidentalSwipeTouch,
           accidentalSwipeMaxTime, accidentalSwipeMinDistance, holdDownDuration, animationBehaviour)

    bool TakeBackKey();  // whether it had something to do with this button
    void TakePointer();
    void CheckTouches();
    bool Accessible() const;
    void PlayClickAnimation();

    Ref<UiDataStorageNodeButton> buttonData;  // `data`, as what it is
    // A second finger takes the press back, until all are lifted.
    bool multiTouchCancelsButtonInteraction = false;
    bool hasBeenTouchedDown = false;
    bool cancelButtonInteractionsAfterTouchedDown = false;
    // A quick movement is no click.
    bool preventAccidentalSwipeTouch = false;
    float accidentalSwipeMaxTime = 0.25f;      // seconds
    float accidentalSwipeMinDistance = 10.0f;  // pixels
    double timeOnTouchDown = 0.0;

    float holdDownDuration = 0.0f;
    ElementValue<float> holdDuration;
    std::optional<double> pressedTime;  // none: nothing is being held
    bool wasHeld = false;

    std::vector<ClickState> clickStates;  // of this frame
    Ref<ClipPlayer> animationBehaviour;
};

class UiButtonDraggablePopulator : public UiButtonPopulator, public DragHandler {
public:
    void Refresh() override;
    void OnDrag(PointerData& pointer) override { dragData = pointer; }

private:
    FIELDS(UiButtonPopulator)

    std::optional<PointerData> dragData;
};

}  // namespace Corvane
