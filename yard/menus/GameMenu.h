#pragma once

#include "core/EngineBehaviour.h"
#include "engine/running/Routine.h"
#include "idle/items/AreaId.h"

#include <string>
#include <string_view>
#include <vector>

namespace Engine {
class Button;
class Label;
class RectTransform;
}  // namespace Engine

namespace Corvane {
class CorvaneButton;
}

namespace Game {

class GameMenuController;
class IdleGameManager;
class UpgradeCell;

// The menu of a station, which shows its contents and sells upgrades. While open, it points the camera at its
// station and refreshes once a second. The controller calls Setup once, OnMenuEnabled each time before the
// menu slides in, and OnMenuDisabled after it has slid out.
class GameMenu : public EngineBehaviour {
public:
    virtual void Setup(IdleGameManager& gameManager);
    virtual void Shutdown() {}
    virtual void OnMenuEnabled();
    virtual void OnMenuDisabled() {}
    virtual void Close();
    virtual void UpdateMenu() {}  // refreshes everything

    // Called by a cell when its button is pressed. Returns false when the purchase is not possible.
    virtual bool BuyPressed(UpgradeCell& cell, const Vector2& position);
    // Switches to the previous or next station of the same kind, in a loop.
    virtual void PreviousStation() { SwitchStation(-1); }
    virtual void NextStation() { SwitchStation(1); }

    void CancelPresses();  // fingers that are still down no longer buy anything
    void LookAtStation(float duration);

    static void marks(Marks& on) {
        on.NeedAll();
        on("buyVFX").Optional();
        on("nextStationButton").Optional();
        on("previousStationButton").Optional();
    }

protected:
    // The target of the camera and its distance.
    virtual Transform* FocusedStation() const { return nullptr; }
    virtual float Zoom() const { return 30.0f; }
    virtual int StationCount() const { return 1; }
    int StationIndex() const;  // among stations of the same kind

    IdleGameManager& GameManager() const;
    GameMenuController& Controller() const;
    std::string Localise(std::string_view key, std::string_view sheet) const;
    void ShowArea(AreaId area);                // shows its title and description
    std::string Price(double price) const;     // "$1.25K"
    static std::string Number(double number);  // unabbreviated

    void SwitchStation(int steps);
    void StepToStation(int steps);  // moves the camera; the menu changes with the next update
    Routine Swipe(bool right);

    Ref<Label> titleText, descriptionText;
    std::string currencyPrefix;
    std::string lvPrefix;

private:
    FIELDS(EngineBehaviour, focusPoint, buyVFX, titleText, descriptionText, closeButton, nextStationButton,
           previousStationButton, SwipePanels)
    Routine UpdatePanel();

    Ref<RectTransform> focusPoint;  // the point on the screen at which the camera centres the station
    Ref<SceneObject> buyVFX;
    Ref<Button> closeButton;
    Ref<CorvaneButton> nextStationButton, previousStationButton;
    std::vector<Ref<Transform>>
        SwipePanels;  // slide out and back in when the station changes; their resting position is x = 0

    Ref<IdleGameManager> m_GameManager;
    RoutineHandle m_updates;
    bool swiping = false;
};

}  // namespace Game
