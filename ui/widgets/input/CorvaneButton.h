#pragma once

#include "core/IDebugLogType.h"
#include "core/Namespaces.h"
#include "engine/controls/Button.h"
#include "engine/running/Routine.h"

#include <vector>

namespace Corvane {

// A button that tells of a press from its beginning to its end, and repeats it while it is held, faster and
// faster. Each event says whether it counts: not while the button is switched off, and no end beside it.
//
// Below it, objects whose names end with "_on" are shown while it can be used, those with "_off" while it
// cannot, and those with "_down", if there are any, in place of both while it is pressed.
class CorvaneButton : public Button, public IDebugLogType {
public:
    Event<bool> PressHasStarted, PressHasRepeated, PressHasEnded;

    void StopRepeat();   // ends the press as if the finger had been lifted
    void CancelPress();  // ends it as if the finger had been lifted elsewhere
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

    float repeatDelay = 0.5f;          // before the first repeat; all in seconds
    float repeatDelayMininum = 0.25f;  // the first interval, the longest one
    float repeatDelayMaximum = 0.05f;  // the last one, the shortest
    float repeatRateDuration = 2.0f;   // from the one to the other

    void CollectLooks(SceneObject& object);
    void SetEnabled(bool on);
    void SetPressed();
    Routine RepeatWhileHeld();
    void EndPress(bool isValid);

    std::vector<Ref<SceneObject>> onList, offList, downList;
    RoutineHandle repeatCoroutine;
    bool m_isHeld = false;
    bool valid = false;  // it could be used when the press began
};

}  // namespace Corvane
