/*
 * Collects pointer events as they arrive and reports them to the node late in the frame. The
 * handlers queue states in clickStates and store the pointer; Feedback lets the back key go first,
 * passes the queue to TakePointer if the key was not taken, and empties it in either case.
 * pressedTime carries a press across frames for the hold check. The draggable variant keeps just
 * the latest drag and passes it on in Refresh.
 */
#include "ui/widgets/controls/UiButtonPopulator.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/base/Text.h"
#include "engine/canvas/Canvas.h"
#include "engine/content/Resources.h"
#include "engine/controls/Button.h"
#include "engine/input/EventSystem.h"
#include "engine/input/Input.h"
#include "engine/running/Runtime.h"
#include "ui/model/places/RectTransformExtensions.h"

#include <glm/geometric.hpp>

namespace Corvane {

void UiButtonPopulator::Initialise() {
    UiPopulatorOf::Initialise();
    Bind(holdDuration, data->holdDuration, holdDownDuration);
}

// ---- Pointer events

void UiButtonPopulator::OnPointerDown(PointerData& pointer) {
    pointerData = pointer;
    clickStates.push_back(ClickState::PressedDown);
    hasBeenTouchedDown = true;
    cancelButtonInteractionsAfterTouchedDown = false;
    timeOnTouchDown = Current().GetClock().Time();
}

void UiButtonPopulator::OnPointerUp(PointerData& pointer) {
    if (cancelButtonInteractionsAfterTouchedDown)
        return;
    pointerData = pointer;
    pressedTime.reset();  // a button that cannot be used will not look at the state
    clickStates.push_back(ClickState::PressedUp);
}

void UiButtonPopulator::OnPointerClick(PointerData& pointer) {
    // With the defaults of 0.25 s and 10 pixels, a click 0.1 s after the press and 30 pixels away
    // from it is a swipe and is dropped; the same distance after 0.4 s still counts as a click.
    const bool isSwipe = preventAccidentalSwipeTouch &&
                         Current().GetClock().Time() - timeOnTouchDown < accidentalSwipeMaxTime &&
                         glm::distance(pointer.position, pointer.pressPosition) > accidentalSwipeMinDistance;
    if (cancelButtonInteractionsAfterTouchedDown || isSwipe)
        return;
    pointerData = pointer;
    clickStates.push_back(ClickState::Clicked);
}

// ---- Updates of the node

void UiButtonPopulator::Feedback() {
    const bool takesBackKey = data->backButtonMode != UiDataStorageNodeButton::BackButtonMode::None;
    if (clickStates.empty() && !pressedTime && !hasBeenTouchedDown && !takesBackKey)
        return;  // the usual case
    if (button->CanBeUsed() && !TakeBackKey() &&
        data->backButtonMode != UiDataStorageNodeButton::BackButtonMode::BackOnly)
        TakePointer();
    // Dropped even if nothing was reported, so that presses on a disabled button do not come out
    // once it is enabled.
    pointerData.reset();
    clickStates.clear();
    CheckTouches();
}

// A key that went down elsewhere may have closed what covered this button.
bool UiButtonPopulator::TakeBackKey() {
    const Input& input = Current().GetInput();
    const bool isDown = input.WasPressed(Key::Escape), isUp = input.WasReleased(Key::Escape);
    if (data->backButtonMode == UiDataStorageNodeButton::BackButtonMode::None || (!isDown && !isUp))
        return false;
    // A release counts only if this button also took the key going down, and it must be reachable
    // at both times. Down and up within one frame are reported together.
    const bool isTaken = (isDown || m_holdsBackKey) && Accessible();
    m_holdsBackKey = isTaken && !isUp;
    if (!isTaken)
        return false;
    if (isDown)
        data->OnPressedDown(nullptr);
    if (isUp) {
        data->OnPressedUp(nullptr);
        data->OnPressed(nullptr);
    }
    return true;
}

// Whether a press on its centre would reach it.
bool UiButtonPopulator::Accessible() const {
    const EventSystem* system = EventSystem::Current();
    const Rect rectangle =
        RectTransformExtensions::GetScreenRectangle(RectOf(*button), GetSceneObject().GetAbove<Canvas>());
    return system && system->WhoTakesPress(rectangle.Centre()) == &GetSceneObject();
}

// A handler may destroy this button, or turn it off and on again, while others are still to be called.
void UiButtonPopulator::TakePointer() {
    const Ref<UiDataStorageNodeButton> node = data;
    const std::optional<PointerData> pointer = pointerData;
    const double now = Current().GetClock().Time();
    // The exchange empties the member before the first handler runs, so the loop walks over a
    // vector that TurnedOff cannot clear.
    for (const ClickState state : std::exchange(clickStates, {})) {
        switch (state) {
            case ClickState::PressedUp:
                pressedTime.reset();
                node->OnPressedUp(&*pointer);
                break;
            case ClickState::PressedDown:
                wasHeld = false;
                // Set before the handlers run, so that a TurnedOff caused by one of them clears it
                // and no hold follows.
                pressedTime = now;
                if (node->UseClickAnimation())
                    PlayClickAnimation();
                node->OnPressedDown(&*pointer);
                break;
            case ClickState::Clicked:
                pressedTime.reset();
                // A press that was already reported as held does not also count as a click.
                if (!wasHeld)
                    node->OnPressed(&*pointer);
                break;
        }
    }
    const float duration = holdDuration.Value();
    // Zero turns holding off. With 0.5, a press at 10.0 s is held from the first frame at or after
    // 10.5 s, and once only, because pressedTime is cleared.
    if (pressedTime && duration > 0.0f && now - *pressedTime >= duration) {
        pressedTime.reset();
        wasHeld = true;
        node->OnHeld();
    }
}

void UiButtonPopulator::CheckTouches() {
    if (!hasBeenTouchedDown)
        return;
    const std::size_t touches = Current().GetInput().Touches().size();
    if (multiTouchCancelsButtonInteraction && touches >= 2) {
        cancelButtonInteractionsAfterTouchedDown = true;
        pressedTime.reset();
    }
    if (touches == 0)
        hasBeenTouchedDown = cancelButtonInteractionsAfterTouchedDown = false;
}

// Ends a press when the button disappears.
void UiButtonPopulator::TurnedOff() {
    clickStates.clear();
    pressedTime.reset();
    hasBeenTouchedDown = cancelButtonInteractionsAfterTouchedDown = m_holdsBackKey = false;
    UiPopulatorOf::TurnedOff();
}

void UiButtonPopulator::PlayClickAnimation() {
    if (!animationBehaviour) {
        animationBehaviour = GetSceneObject().Add<ClipPlayer>();
        animationBehaviour->SetPlaysAtOnce(false);
    }
    const std::string path = "animation/animation_button_" + LowerAscii(NameOf(data->animation.Value()));
    const Ref<Clip> clip = Current().GetResources().Load<Clip>(path);
    // Sampling after the rewind puts the interrupted clip back to its start, so that the next one
    // does not begin from a half-moved state.
    if (animationBehaviour->IsPlaying()) {
        animationBehaviour->Rewind();
        animationBehaviour->Sample();
        animationBehaviour->Stop();
    }
    if (!clip)
        return;
    animationBehaviour->SetClip(clip);
    animationBehaviour->Play();
}

// ---- Dragging

bool UiButtonDraggablePopulator::Setup() {
    draggableButtonData = dynamic_cast<UiDataStorageNodeDraggableButton*>(data.Get());
    if (data && !draggableButtonData)
        RefuseNode(*data);
    return UiButtonPopulator::Setup();
}

void UiButtonDraggablePopulator::Refresh() {
    UiButtonPopulator::Refresh();
    // Taken out even if the button cannot be used, so that an old drag is not reported later.
    const std::optional<PointerData> drag = std::exchange(dragData, std::nullopt);
    if (drag && button->CanBeUsed())
        draggableButtonData->OnDrag(*drag);
}

}  // namespace Corvane
