/*
 * Provides what the yard's menus share: setup, a refresh each second, camera focus, stepping
 * between stations and text formatting. Setup must run before the rest, because it stores the game
 * manager through which the controller, camera and texts are reached. Opening starts the refresh
 * and Close stops it. The station index belongs to the controller, so a step changes it at once,
 * while the panels are redrawn only when the swipe ends.
 */
#include "yard/menus/GameMenu.h"

#include "core/text/Locale.h"
#include "data/texts/TemplateDataManager.h"
#include "engine/canvas/Label.h"
#include "engine/controls/Button.h"
#include "engine/motion/Tween.h"
#include "engine/objects/SceneObject.h"
#include "engine/system/Culture.h"
#include "idle/pool/Pool.h"
#include "services/HapticFeedback.h"
#include "ui/model/panels/UiManager.h"
#include "ui/widgets/input/CorvaneButton.h"
#include "yard/camera/DragCameraController.h"
#include "yard/game/IdleGameManager.h"
#include "yard/menus/GameMenuController.h"

namespace Game {

void GameMenu::Setup(IdleGameManager& gameManager) {
    m_GameManager = gameManager;
    if (buyVFX)
        Pool::Precache(*buyVFX, 3);
    // Pointers to virtual methods call the override, so a derived menu's own Close runs here.
    closeButton->Clicked().Add(this, &GameMenu::Close);
    GetSceneObject().SetActive(true);
    // Static texts are authored as keys.
    for (Label* label : GetSceneObject().AllBelow<Label>(true)) {
        if (label->Text().starts_with("loc_"))
            label->SetText(gameManager.GetDataManager()->ConvertLocalisationText(label->Text()));
    }
    currencyPrefix = gameManager.GetWorldCurrencyPrefix(gameManager.World());
    lvPrefix = Localise("level_prefix", "idle");
    if (nextStationButton && previousStationButton) {
        nextStationButton->Clicked().Add(this, &GameMenu::NextStation);
        previousStationButton->Clicked().Add(this, &GameMenu::PreviousStation);
    }
}

void GameMenu::OnMenuEnabled() {
    // A swipe that was cut short would leave this set, and the refresh would then skip every
    // update.
    swiping = false;
    m_updates = StartRoutine(UpdatePanel());
    UpdateMenu();
    LookAtStation(0.6f);
}

// Never ends by itself; Close stops it. Updates pause during a swipe so that the old panels don't
// show the new station's data while they leave.
Routine GameMenu::UpdatePanel() {
    for (;;) {
        co_await RealSeconds(1.0f);
        if (!swiping)
            UpdateMenu();
    }
}

void GameMenu::Close() {
    m_updates.Stop();
    Controller().CloseMenu();
    GameManager().CameraController()->CloseMenuZoom(0.5f);
}

// Overrides call this last, after their own checks and purchase, to give the feedback and report
// success.
bool GameMenu::BuyPressed(UpgradeCell&, const Vector2&) {
    HapticFeedback::ImpactVibrate(HapticFeedback::ImpactStyle::Light);
    return true;
}

void GameMenu::CancelPresses() {
    for (CorvaneButton* button : GetSceneObject().AllBelow<CorvaneButton>())
        button->CancelPress();
}

// ---- Stations

IdleGameManager& GameMenu::GameManager() const {
    return *m_GameManager;
}

GameMenuController& GameMenu::Controller() const {
    return *GameManager().GetGameMenuController();
}

int GameMenu::StationIndex() const {
    return Controller().currentMenuIndex;
}

void GameMenu::LookAtStation(float duration) {
    if (Transform* const station = FocusedStation()) {
        GameManager().CameraController()->MenuOpenPanZoomToTarget(*station, *focusPoint, Zoom(), duration);
    }
}

void GameMenu::SwitchStation(int steps) {
    StepToStation(steps);
    StartRoutine(Swipe(steps > 0));
}

void GameMenu::StepToStation(int steps) {
    CancelPresses();
    const int count = StationCount();
    int& index = Controller().currentMenuIndex;
    // Adding the count keeps the result from going negative: from station 0 of 3, a step of -1
    // gives (0 - 1 + 3) % 3 = 2. The count must not be zero.
    index = (index + steps + count) % count;
    LookAtStation(0.3f);
}

// Moves the panels off the screen one by one, and back in from the other side.
Routine GameMenu::Swipe(bool right) {
    constexpr float duration = 0.15f;
    const float width = RectOf(*this).Size().x;
    // With a width of 800, a step forward moves a panel to -800, places it at 800 and brings it
    // back to 0.
    const float endValue = right ? -width : width;
    swiping = true;
    for (const Ref<Transform>& panel : SwipePanels) {
        if (!panel)
            continue;
        TweenLocalX(*panel, endValue, duration)->Finished.Add(*panel, [panel, endValue] {
            panel->SetLocalPosition({-endValue, panel->LocalPosition().y, panel->LocalPosition().z});
            TweenLocalX(*panel, 0.0f, duration);
        });
        // Starts the next panel before the previous one has finished, so they follow each other in
        // a wave.
        co_await Seconds(0.05f);
    }
    swiping = false;
    UpdateMenu();
}

// ---- Texts

std::string GameMenu::Localise(std::string_view key, std::string_view sheet) const {
    return GameManager().Localise(key, sheet);
}

void GameMenu::ShowArea(AreaId area) {
    const std::string name(NameOf(area));
    titleText->SetText(Localise(name, "stations"));
    descriptionText->SetText(Localise(name + "_description", "stations"));
}

std::string GameMenu::Price(double price) const {
    return currencyPrefix + UiManager::ShortValue(price, "0.##");
}

std::string GameMenu::Number(double number) {
    return Locale::CultureInfo().Number(number);
}

}  // namespace Game
