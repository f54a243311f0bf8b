#pragma once

#include "core/EngineBehaviour.h"
#include "engine/running/Routine.h"
#include "yard/items/AreaId.h"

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

// The menu of a station, in which the player sees what it holds and buys. Opened, it turns the camera to its
// station and shows everything anew once a second. The controller calls Setup once, OnMenuEnabled each time
// that the menu slides in, and OnMenuDisabled when it has slid out.
class GameMenu : public EngineBehaviour {
public:
    virtual void Setup(IdleGameManager& gameManager);
    virtual void Shutdown() {}
    virtual void OnMenuEnabled();
    virtual void OnMenuDisabled() {}
    virtual void Close();
    virtual void UpdateMenu() {}  // shows everything as it is now

    // A cell asks for what it offers. False: the player cannot have it.
    virtual bool BuyPressed(UpgradeCell& cell, const Vector2& position);
    // The same menu for the next station of its kind, round and round.
    virtual void PreviousStation() { SwitchStation(-1); }
    virtual void NextStation() { SwitchStation(1); }

    void CancelPresses();  // fingers that are still down buy nothing any more

protected:
    // What the camera shows, and from how near.
    virtual Transform* FocusedStation() const { return nullptr; }
    virtual float Zoom() const { return 30.0f; }
    virtual int StationCount() const { return 1; }
    int StationIndex() const;  // among those of its kind

    IdleGameManager& GameManager() const;
    GameMenuController& Controller() const;
    std::string Localise(std::string_view key, std::string_view sheet) const;
    void ShowArea(AreaId area);                // its title and description
    std::string Price(double price) const;     // "$1.25K"
    static std::string Number(double number);  // in full

    void SwitchStation(int steps);
    void StepToStation(int steps);  // the camera goes there, the menu shows it when it is updated
    Routine Swipe(bool right);
    void LookAtStation(float duration);

    Ref<Label> titleText, descriptionText;
    std::string currencyPrefix;
    std::string lvPrefix;

private:
    FIELDS(EngineBehaviour, focusPoint, buyVFX, titleText, descriptionText, closeButton, nextStationButton,
           previousStationButton, SwipePanels)
    Routine UpdatePanel();

    Ref<RectTransform> focusPoint;  // where on the screen the camera brings the station
    Ref<SceneObject> buyVFX;
    Ref<Button> closeButton;
    Ref<CorvaneButton> nextStationButton, previousStationButton;
    std::vector<Ref<Transform>>
        SwipePanels;  // go out and come back when the station changes; they rest at x 0

    Ref<IdleGameManager> m_GameManager;
    RoutineHandle m_updates;
    bool swiping = false;
};

}  // namespace Game
