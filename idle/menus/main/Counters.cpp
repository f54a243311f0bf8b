/*
 * Shows the currencies and the effects of earning in the main menu. A change of currency counts up
 * or down to the new value and also refreshes the buttons that depend on it, whereas a reset shows
 * the value at once. Finished products trigger the earn effect at the screen position of the
 * object they came from.
 */
#include "engine/drawing/Camera.h"
#include "idle/menus/main/MenuButtons.h"

namespace Template {
namespace {

// Starts from the displayed value, even during another count.
void CountTo(UiDataStorageNodeNumberCountText& counter, double target) {
    // If a count from 100 to 200 has reached 150 when the target becomes 300, the new one runs
    // from 150 to 300 without a jump.
    counter.SetCountValues(counter.RawCurrentValue(), target);
    counter.AnimateCount()->SetAnimateState(UiDataStorageNodeAnimate::State::Start);
    counter.AnimateCount()->SetAnimateState(UiDataStorageNodeAnimate::State::Forward);
}

void ShowAtOnce(UiDataStorageNodeNumberCountText& counter, double value) {
    // Equal start and end values leave nothing to count, and the End state skips the animation.
    counter.SetCountValues(value, value);
    counter.AnimateCount()->SetAnimateState(UiDataStorageNodeAnimate::State::End);
}

}  // namespace

// The first value is ignored, because CountTo starts from the number on display.
void IdleTemplateGameManager::MainMenuPanel::OnCurrencyChange(double, double currency) {
    CountTo(*PanelData->currencyText, currency);
    for (const auto& [upgrade, buttons] : upgradeButtonMap) {
        // The answer is the same for all buttons of an upgrade, so it is asked for once and only
        // their enabled state is set.
        const bool canUpgrade = gameManager->CanUpgrade(upgrade, ActiveWorld(), ActiveZone());
        for (const auto& button : buttons)
            button->SetEnabled(canUpgrade);
    }
    UpdateOrnamentButtons();
    UpdateUpgradeMenuButtons();
    // Zone buttons are refreshed only while their menu is open, which spares the work on other
    // changes.
    if (CurrentMenuState() == MenuState::Zones)
        UpdateZoneButtons();
}

void IdleTemplateGameManager::MainMenuPanel::OnHardCurrencyChange(double, double currency) {
    CountTo(*PanelData->hardCurrencyText, currency);
}

void IdleTemplateGameManager::MainMenuPanel::ResetCurrency(double currency) {
    ShowAtOnce(*PanelData->currencyText, currency);
}

void IdleTemplateGameManager::MainMenuPanel::ResetHardCurrency(double currency) {
    ShowAtOnce(*PanelData->hardCurrencyText, currency);
}

// ---- Coins

bool IdleTemplateGameManager::MainMenuPanel::GetReferenceObjectPosition(const Object* referenceObject,
                                                                        Vector3& position) {
    // Accepts a scene object or a component, whose scene object is then used. For null or another
    // kind of object both casts give null, so the position becomes zero and the result is false.
    const auto* object = dynamic_cast<const SceneObject*>(referenceObject);
    if (const auto* component = dynamic_cast<const Component*>(referenceObject))
        object = &component->GetSceneObject();
    position = object ? object->GetTransform().Position() : Vector3(0.0f);
    return object;
}

void IdleTemplateGameManager::MainMenuPanel::OnProcessProduct(int, double, const Object* referenceObject) {
    Vector3 position;
    const Camera* camera = Camera::Main();
    // The order matters: the position is looked up last and is valid only if that call returns
    // true.
    if (camera && gameManager->SupportsEarnEffect() && GetReferenceObjectPosition(referenceObject, position))
        TriggerEarnEffect(camera->WorldToScreen(position));
}

void IdleTemplateGameManager::MainMenuPanel::DisplayEffect(UiDataStorageNodeParticlePrefab& particlePrefab,
                                                           const UiDataStorageNodeFloatValue& delay,
                                                           Action action) {
    particlePrefab.Trigger();
    // The effect starts first and the action follows after the delay, so the player sees the
    // effect before its result.
    DelayedActionBlocked(delay.AssignedValue(), std::move(action));
}

}  // namespace Template
