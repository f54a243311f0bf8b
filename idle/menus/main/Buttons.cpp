/*
 * Creates the buttons of the main menu, handles their presses and refreshes them. Each Setup
 * method clones a cell into a list, wraps it in a button object, stores that object in a map or
 * list of the panel and connects the press to the game manager. The Update methods later go
 * through these stored objects and derive the state of the menu buttons, badges and bounces from
 * them and from the game manager. ClearTabButtons must therefore drop the stored objects together
 * with the cells.
 */
#include "data/storage/SaveGameManager.h"
#include "data/texts/LocalisationHelper.h"
#include "engine/base/Text.h"
#include "idle/menus/main/MenuButtons.h"

#include <fmt/format.h>

#include <algorithm>
#include <optional>

namespace Template {
namespace {

// Names under which the two flags are stored in the saved game. With a changed name, the flag in
// an existing save would no longer be found.
constexpr std::string_view WorldBounceKey = "IdleGameManager_MainMenu_WorldBounce";
constexpr std::string_view ZoneBounceKey = "IdleGameManager_MainMenu_ZoneBounce";

// Draws attention to a button until the player has opened its menu.
void ShowBounce(UiDataStorageNodeBounce& bounce, bool isWanted) {
    if (isWanted) {
        // Without an override the authored animation plays; None below suppresses it.
        bounce.animation.Unset();
    } else {
        bounce.animation.SetValue(BounceAnimation::None);
    }
}

// Worlds and zones without their own picture use that of the row.
const UiDataStorageNodeSpriteValue* SpriteAt(const std::vector<Ref<UiDataStorageNodeSpriteValue>>& sprites,
                                             int index) {
    // The list may be shorter than the number of worlds or zones: with 3 sprites, index 3 gives
    // null and SetupButton leaves the icon as it is. The index must not be negative.
    return index < static_cast<int>(sprites.size()) ? sprites[static_cast<std::size_t>(index)].Get()
                                                    : nullptr;
}

template <class TButtons>
bool UpdateAll(const TButtons& buttons) {
    // The |= calls Update on every button. A short-circuiting || would stop at the first true
    // result and leave the remaining buttons out of date.
    bool any = false;
    for (const auto& button : buttons)
        any |= button->Update();
    return any;
}

}  // namespace

bool IdleTemplateGameManager::MainMenuPanel::CancelWorldsButtonBounce() const {
    return gameManager->GetSaveGameManager()->GetBoolean(WorldBounceKey);
}

void IdleTemplateGameManager::MainMenuPanel::SetCancelWorldsButtonBounce(bool cancel) {
    gameManager->GetSaveGameManager()->SetBoolean(WorldBounceKey, cancel);
}

bool IdleTemplateGameManager::MainMenuPanel::CancelZonesButtonBounce() const {
    return gameManager->GetSaveGameManager()->GetBoolean(ZoneBounceKey);
}

void IdleTemplateGameManager::MainMenuPanel::SetCancelZonesButtonBounce(bool cancel) {
    gameManager->GetSaveGameManager()->SetBoolean(ZoneBounceKey, cancel);
}

std::string IdleTemplateGameManager::MainMenuPanel::GetWorldLocalisationKey(int world) const {
    const std::string id = gameManager->GetWorldId(world);
    // The game's own id takes priority. Without one, the key uses the number counted from 1, so
    // world 0 becomes "world_1".
    return LocalisationHelper::FormatLocalisationKey(
        "worlds", id.empty() ? fmt::format("world_{}", world + 1) : LowerAscii(id));
}

std::string IdleTemplateGameManager::MainMenuPanel::GetZoneLocalisationKey(int zone) {
    // Also counted from 1, but without the underscore of the world keys: zone 0 becomes "zone1".
    return LocalisationHelper::FormatLocalisationKey("zones", fmt::format("zone{}", zone + 1));
}

// ---- Setup

template <class TButton, class TKey>
std::shared_ptr<TButton> IdleTemplateGameManager::MainMenuPanel::SetupButton(
    UiDataStorageNodeList& list, const TKey& key, const std::string& id,
    const UiDataStorageNodeSpriteValue* sprite) {
    // The id names the new element within its list. The icon is then looked up in the clone, so
    // that the override affects this cell alone and not the others.
    const auto cell = GetManager()->CloneListElement<UiDataStorageNodeCell>(*this, list, id);
    const auto icon = cell->FindNode(PanelData->menuButtonIcon);
    // The authored icon stays unless the cell has an icon node and the sprite is both given and
    // assigned.
    if (icon && sprite && sprite->Assigned() && sprite->AssignedValue())
        icon->sprite.SetValue(sprite->AssignedValue());
    return std::make_shared<TButton>(*this, key, list, *cell);
}

void IdleTemplateGameManager::MainMenuPanel::SetupIdleUpgradeButton(UiDataStorageNodeList& list,
                                                                    IdleUpgrade upgrade) {
    const std::string name = NameOf(upgrade);
    const auto button =
        SetupButton<IdleUpgradeButton>(list, upgrade, name, PanelData->GetUpgradeSprite(upgrade).Get());
    button->SetTitle(LocalisationHelper::FormatLocalisationKey("idle", LowerAscii(name)));
    // One upgrade can have buttons in several lists, so the map holds a vector for each upgrade
    // and all of them are refreshed together.
    upgradeButtonMap[upgrade].push_back(button);
    UiDataStorageNodeButton& pressed = button->UiButton();
    // The world and zone are read at the time of the press. Capturing them here would upgrade the
    // wrong place after the player has moved on.
    pressed.pressedAction.Add(
        pressed, [this, upgrade] { gameManager->Upgrade(upgrade, ActiveWorld(), ActiveZone()); });
    button->Update();
}

void IdleTemplateGameManager::MainMenuPanel::SetupOrnamentButton(UiDataStorageNodeList& list,
                                                                 const OrnamentTuple& ornament,
                                                                 bool tabButton) {
    const auto button = SetupButton<OrnamentButton>(list, ornament, ornament.id,
                                                    PanelData->GetOrnamentSprite(ornament.id).Get());
    button->SetTitle(LocalisationHelper::FormatLocalisationKey("ornaments", LowerAscii(ornament.id)));
    ornamentButtonMap[ornament].push_back(button);
    UiDataStorageNodeButton& pressed = button->UiButton();
    // The ornament is captured by copy, because the reference is only valid during this call.
    pressed.pressedAction.Add(pressed, [this, ornament, tabButton] { OrnamentPressed(ornament, tabButton); });
    button->Update();
}

void IdleTemplateGameManager::MainMenuPanel::SetupWorldButton(UiDataStorageNodeList& list, int world) {
    const auto button = SetupButton<WorldButton>(list, world, std::to_string(world),
                                                 SpriteAt(PanelData->worldSpriteList, world));
    button->SetTitle(GetWorldLocalisationKey(world));
    worldButtonList.push_back(button);
    UiDataStorageNodeButton& pressed = button->UiButton();
    pressed.pressedAction.Add(pressed, [this, world] {
        gameManager->SelectWorld(world);
        CloseMenu();
    });
    // Gives the new button its first state, without waiting for the next general update.
    button->Update();
}

void IdleTemplateGameManager::MainMenuPanel::SetupZoneButton(UiDataStorageNodeList& list, int zone) {
    const auto button =
        SetupButton<ZoneButton>(list, zone, std::to_string(zone), SpriteAt(PanelData->zoneSpriteList, zone));
    button->SetTitle(GetZoneLocalisationKey(zone));
    zoneButtonList.push_back(button);
    UiDataStorageNodeButton& pressed = button->UiButton();
    // Unlike a world, a zone may still be locked when pressed, so the choice is left to
    // ZonePressed.
    pressed.pressedAction.Add(pressed, [this, zone] { ZonePressed(zone); });
    button->Update();
}

// The game defines the purpose of these buttons.
void IdleTemplateGameManager::MainMenuPanel::SetupGameButton(UiDataStorageNodeList& list,
                                                             const std::string& id) {
    const auto cell = GetManager()->CloneListElement<UiDataStorageNodeCell>(*this, list, id);
    // The button object is temporary and serves only to set the title. It is stored nowhere, so
    // the Update methods do not touch this cell.
    Button(*this, list, *cell).SetTitle("Game Button");
}

void IdleTemplateGameManager::MainMenuPanel::ClearTabButtons(UiDataStorageNodeList& list) {
    list.RemoveAll();
    // Buttons are matched by the address of their list. Those for the same upgrade or ornament in
    // other lists stay, and a key may be left with an empty vector, which the update loops simply
    // pass over.
    const auto isOfList = [&](const auto& button) { return button->List() == &list; };
    for (auto& [upgrade, buttons] : upgradeButtonMap)
        std::erase_if(buttons, isOfList);
    for (auto& [ornament, buttons] : ornamentButtonMap)
        std::erase_if(buttons, isOfList);
}

// ---- Button presses

void IdleTemplateGameManager::MainMenuPanel::ZonePressed(int zone) {
    // A press on a locked zone only asks for the unlocking and leaves the menu open. Selecting the
    // zone takes another press once it is unlocked.
    if (!gameManager->GetZoneUnlocked(zone)) {
        gameManager->UnlockZone(zone);
        return;
    }
    gameManager->SelectZone(zone);
    CloseMenu();
}

// Closes the menu first, so that the player sees the ornament change.
void IdleTemplateGameManager::MainMenuPanel::OrnamentPressed(const OrnamentTuple& ornament, bool tabButton) {
    // The check is inside the closure because it can run later, when the currency or the active
    // world may have changed. The id is copied for the same reason.
    const auto upgrade = [this, id = ornament.id] {
        if (gameManager->CanUpgradeOrnament(id, ActiveWorld()))
            gameManager->UpgradeOrnament(id, ActiveWorld());
    };
    // A tab button upgrades at once and leaves the menu as it is.
    if (tabButton) {
        upgrade();
        return;
    }
    WhenMenuHasMoved(upgrade);
    // Closing waits for the authored delay, which leaves time for the effect on the button.
    DelayedActionBlocked(PanelData->ornamentUpgradeEffectDelay->AssignedValue(), [this] { CloseMenu(); });
}

// ---- Updates

void IdleTemplateGameManager::MainMenuPanel::UpdateButtons() {
    UpdateUpgradeButtons();
    UpdateUnlockableButtons();
    UpdateUpgradeMenuButtons();
}

void IdleTemplateGameManager::MainMenuPanel::UpdateUnlockableButtons() {
    UpdateOrnamentButtons();
    UpdateWorldButtons();
    UpdateZoneButtons();
}

void IdleTemplateGameManager::MainMenuPanel::UpdateUpgradeButtons() {
    for (const auto& [upgrade, buttons] : upgradeButtonMap) {
        for (const auto& button : buttons)
            button->Update();
    }
    // The legacy interface is updated without badges, here and in the methods below.
    if (!PanelData->legacyUi)
        UpdateUpgradeBadges();
}

void IdleTemplateGameManager::MainMenuPanel::UpdateOrnamentButtons() {
    // Collected over all ornaments, so a single button whose Update returns true is enough to mark
    // the menu as active.
    bool any = false;
    for (const auto& [ornament, buttons] : ornamentButtonMap)
        any |= UpdateAll(buttons);
    if (!PanelData->legacyUi)
        UpdateOrnamentBadges();
    PanelData->ornamentsMenuActiveSelector->SetCurrentBooleanState(any);
}

void IdleTemplateGameManager::MainMenuPanel::UpdateUpgradeMenuButtons() {
    const auto update = [&](const std::vector<IdleUpgrade>& upgrades, UiDataStorageNodeSelectorToggle& active,
                            UiDataStorageNodeBadge& badge) {
        // One count feeds both displays: 3 possible upgrades activate the selector and put 3 on
        // the badge, while 0 deactivates it.
        const int count = gameManager->GetUpgradeCount(upgrades, ActiveWorld(), ActiveZone());
        active.SetCurrentBooleanState(count > 0);
        if (!PanelData->legacyUi)
            badge.count.SetValue(count);
    };
    update(gameManager->UpgradeButton1List(), *PanelData->upgradeMenu1ActiveSelector,
           *PanelData->upgradeMenu1ButtonBadge);
    update(gameManager->UpgradeButton2List(), *PanelData->upgradeMenu2ActiveSelector,
           *PanelData->upgradeMenu2ButtonBadge);
}

void IdleTemplateGameManager::MainMenuPanel::UpdateWorldButtons() {
    const bool any = UpdateAll(worldButtonList);
    PanelData->worldsMenuActiveSelector->SetCurrentBooleanState(any);
    if (!PanelData->legacyUi)
        PanelData->worldsMenuButtonBadge->count.SetValue(gameManager->UnusedWorldCount());
    // Bounces only while a button reports true and the player has not cancelled it. The cancel
    // flag comes from the saved game, so it outlasts the session.
    ShowBounce(*PanelData->worldsMenuButtonBounce, any && !CancelWorldsButtonBounce());
}

void IdleTemplateGameManager::MainMenuPanel::UpdateZoneButtons() {
    const bool any = UpdateAll(zoneButtonList);
    PanelData->zonesMenuActiveSelector->SetCurrentBooleanState(any);
    if (!PanelData->legacyUi)
        PanelData->zonesMenuButtonBadge->count.SetValue(gameManager->UnusedZoneCount());
    ShowBounce(*PanelData->zonesMenuButtonBounce, any && !CancelZonesButtonBounce());
}

// Finds the next level that unlocks a world, and the last world beyond the current level. Hides the level
// when there is none.
void IdleTemplateGameManager::MainMenuPanel::UpdateNextWorld(int level) {
    std::optional<int> next;
    int index = -1;
    for (int world = 0; world < gameManager->WorldCount(); ++world) {
        const int unlockLevel = gameManager->GetWorldUnlockLevel(world);
        // Worlds whose unlock level has been passed play no part in the search.
        if (level > unlockLevel)
            continue;
        index = world;
        if (level < unlockLevel) {
            // Takes the minimum because the unlock levels need not ascend. At level 4 with unlock
            // levels 3, 9 and 6, the first is skipped, 9 is taken and 6 then replaces it.
            next = std::min(next.value_or(unlockLevel), unlockLevel);
        } else if (CancelWorldsButtonBounce()) {
            // The level has just reached this world's unlock level, so an earlier cancellation is
            // lifted and the button can bounce for the new world.
            SetCancelWorldsButtonBounce(false);
        }
    }
    if (next)
        PanelData->nextWorldLevel->SetNumber(*next + 1);
    if (index < 0)
        return;
    PanelData->nextWorldSelector->index.SetValue(index + 1);
    PanelData->nextWorldName->text.SetValue(GetWorldLocalisationKey(index));
}

void IdleTemplateGameManager::MainMenuPanel::OnLevelChange(IdleUpgrade upgrade) {
    UpdateUpgradeButtons();
    // Other upgrades do not refresh the displayed product value.
    if (upgrade == IdleUpgrade::Product)
        UpdateProductValue();
}

void IdleTemplateGameManager::MainMenuPanel::OnOrnamentLevelChange(const OrnamentTuple& ornament) {
    // find avoids creating an empty entry for an ornament that has no button.
    if (const auto found = ornamentButtonMap.find(ornament); found != ornamentButtonMap.end())
        UpdateAll(found->second);
    UpdateProductValue();
    UpdateUpgradeButtons();
}

}  // namespace Template
