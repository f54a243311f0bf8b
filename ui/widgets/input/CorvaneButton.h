#pragma once

#include "core/IDebugLogType.h"
#include "core/Namespaces.h"
#include "engine/controls/Button.h"
#include "engine/running/Routine.h"

#include <vector>

namespace Corvane {

// A button that reports the whole course of a press, and repeats it faster and faster while it is held. Each
// event tells whether it counts: not while the button is disabled, and not when the finger is released
// outside.
//
// Child objects whose names end with "_on" are visible while it is enabled, "_off" while it is disabled.
// "_down" objects, if any, replace both while it is pressed.
class CorvaneButton : public Button, public IDebugLogType {
public:
    Event<bool> PressHasStarted, PressHasRepeated, PressHasEnded;

    void StopRepeat();   // ends the press as if the finger was released on the button
    void CancelPress();  // ends it as if the finger was released elsewhere
    bool IsHeld() const { return m_isHeld; }

    void OnPointerDown(PointerData& pointer) override;
    void OnPointerUp(PointerData& pointer) override;
    void OnPointerEnter(PointerData& pointer) override;
    void OnPointerExit(PointerData& pointer) override;

protected:
    void Created() override;
    void TurnedOff() override;
    void Show(State state, bool instantly) override;

private:
    FIELDS(Button, repeatDelay, repeatDelayMininum, repeatDelayMaximum, repeatRateDuration)

    float repeatDelay = 0.5f;          // before the first repetition; all times in seconds
    float repeatDelayMininum = 0.25f;  // the first interval, which is the longest
    float repeatDelayMaximum = 0.05f;  // the last interval, which is the shortest
    float repeatRateDuration = 2.0f;   // the time between these two

    void CollectLooks(SceneObject& object);
    void SetEnabled(bool on);
    void SetPressed();
    Routine RepeatWhileHeld();
    void EndPress(bool isValid);

    std::vector<Ref<SceneObject>> onList, offList, downList;
    RoutineHandle repeatCoroutine;
    bool m_isHeld = false;
    bool valid = false;  // whether it was enabled when the press began
};

}  // namespace Corvane
