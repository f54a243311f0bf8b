#pragma once

#include "ui/model/controls/UiDataStorageNodeButton.h"
#include "ui/widgets/controls/UiInteractablePopulator.h"

#include <vector>

namespace Engine {
class ClipPlayer;
}

namespace Corvane {

// Reports the presses of a button to its node: down, up, clicked or held, in order.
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

    bool TakeBackKey();  // returns whether it affected this button
    void TakePointer();
    void CheckTouches();
    bool Accessible() const;
    void PlayClickAnimation();

    Ref<UiDataStorageNodeButton> buttonData;  // `data` with its actual class
    // A second finger cancels the press until all fingers are lifted.
    bool multiTouchCancelsButtonInteraction = false;
    bool hasBeenTouchedDown = false;
    bool cancelButtonInteractionsAfterTouchedDown = false;
    // Quick movements do not count as clicks.
    bool preventAccidentalSwipeTouch = false;
    float accidentalSwipeMaxTime = 0.25f;      // seconds
    float accidentalSwipeMinDistance = 10.0f;  // pixels
    double timeOnTouchDown = 0.0;

    float holdDownDuration = 0.0f;
    ElementValue<float> holdDuration;
    std::optional<double> pressedTime;  // nullopt: not held
    bool wasHeld = false;

    std::vector<ClickState> clickStates;  // in this frame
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
