/*
 * Fills the rows of the main menu with the game's current numbers and states. The base Button
 * finds its cell's copies of the template nodes once, in the constructor, and its helpers write to
 * them. Each Update in a derived class asks the game for fresh values and passes them to those
 * helpers, so rows keep no economy data between updates. Levels from the game start at 0 and are
 * raised by one for display. Three nodes may be absent in the old layout, which is why the helpers
 * that use them check for it.
 */
#include "idle/menus/main/MenuButtons.h"

namespace Template {
namespace {

// The old layout may have no place for it.
template <class T>
Ref<T> InNewLayout(const UiDataPanelIdleMainMenu& data, const UiDataStorageNodeCell& cell,
                   const Ref<T>& node) {
    // FindNode can come back empty, so a member set through here may only be used after checking
    // legacyUi or the Ref itself.
    return data.legacyUi ? cell.FindNode(node) : cell.RequireNode(node);
}

}  // namespace

IdleTemplateGameManager::MainMenuPanel::Button::Button(MainMenuPanel& panel, UiDataStorageNodeList& list,
                                                       const UiDataStorageNodeCell& cell)
    : m_panel(panel),
      m_list(list),
      m_uiButton(cell.RequireNode(panel.PanelData->menuButton)),
      m_title(cell.RequireNode(panel.PanelData->menuButtonTitle)),
      m_subtitle(cell.RequireNode(panel.PanelData->menuButtonSubtitle)),
      m_levelName(InNewLayout(*panel.PanelData, cell, panel.PanelData->menuButtonLevelName)),
      m_level(cell.RequireNode(panel.PanelData->menuButtonLevel)),
      m_baseLevel(InNewLayout(*panel.PanelData, cell, panel.PanelData->menuButtonBaseLevel)),
      m_cost(cell.RequireNode(panel.PanelData->menuButtonCost)),
      m_unlockLevel(cell.RequireNode(panel.PanelData->menuButtonUnlockLevel)),
      m_selector(cell.RequireNode(panel.PanelData->menuButtonSelector)),
      m_enable(cell.RequireNode(panel.PanelData->menuButtonEnable)),
      m_levelSelector(InNewLayout(*panel.PanelData, cell, panel.PanelData->menuButtonLevelSelector)) {
    // The press effect is optional in both layouts. The lambda holds a plain pointer, so it does
    // not keep the effect alive by itself.
    if (const auto effect = cell.FindNode(panel.PanelData->menuButtonPressEffect))
        m_uiButton->pressedAction.Add(*effect, [effect = effect.Get()] { effect->Trigger(); });
}

void IdleTemplateGameManager::MainMenuPanel::Button::SetLevelState(
    std::initializer_list<IdleLevelState> flags) {
    // The selector may be empty in the old layout, so this must return before touching it.
    if (m_panel.PanelData->legacyUi)
        return;
    // Flags are set one at a time, so the old ones have to go first. Otherwise an ornament that
    // has just been unlocked would keep Unlock next to Level.
    m_levelSelector->ClearState();
    for (const IdleLevelState flag : flags)
        m_levelSelector->SetState(flag);
}

// The two numbers follow different rules: shown is written as it is, while baseLevel starts at 0
// and gets one added here. An ornament at level 0 calls SetLevel(1, 0), and both nodes read 1.
void IdleTemplateGameManager::MainMenuPanel::Button::SetLevel(double shown, int baseLevel) {
    m_level->SetNumber(shown);
    if (!m_panel.PanelData->legacyUi)
        m_baseLevel->SetNumber(baseLevel + 1);
}

void IdleTemplateGameManager::MainMenuPanel::Button::SetLevelName(const std::string& name) {
    // An old layout that does have the node still gets the name. In the new layout the node is
    // required, so no check is needed.
    if (m_panel.PanelData->legacyUi && !m_levelName)
        return;
    if (name.empty()) {
        m_levelName->text.Unset();
    } else {
        m_levelName->text.SetValue(name);
    }
}

void IdleTemplateGameManager::MainMenuPanel::Button::SetPrice(bool isMaximum, double price) {
    // The flag is written on every call, so a row that is not at its maximum also gets its normal
    // formatting back.
    m_cost->SetNumber(price);
    m_cost->SetBypassFormatting(isMaximum);
}

void IdleTemplateGameManager::MainMenuPanel::Button::SetLocked(int unlockLevel) {
    // An unlock level of 4 is displayed as 5.
    m_unlockLevel->SetNumber(unlockLevel + 1);
    SetState(State::Locked);
}

// ---- Upgrades

IdleTemplateGameManager::MainMenuPanel::IdleUpgradeButton::IdleUpgradeButton(
    MainMenuPanel& panel, IdleUpgrade upgrade, UiDataStorageNodeList& list, const UiDataStorageNodeCell& cell)
    : Button(panel, list, cell), m_upgrade(upgrade) {
    // Once is enough, because Update never changes these flags for an upgrade. The base
    // constructor has already set the panel and the selector that this call uses.
    SetLevelState({IdleLevelState::Level, IdleLevelState::Value});
}

void IdleTemplateGameManager::MainMenuPanel::IdleUpgradeButton::Update() {
    const int world = Game().World(), zone = Game().Zone();
    std::string subtitle;
    // The text is unset when there is no subtitle, so that one from an earlier update does not
    // linger.
    if (Game().GetUpgradeSubtitle(m_upgrade, subtitle)) {
        m_subtitle->text.SetValue(subtitle);
    } else {
        m_subtitle->text.Unset();
    }
    const int level = Game().GetUpgradeLevel(m_upgrade, world, zone);
    const int maximum = Game().GetMaximumUpgradeLevel(m_upgrade);
    SetLevel(Game().GetUpgradeLevelDisplay(m_upgrade, world, zone), level);
    SetLevelName(Game().GetUpgradeLevelDisplayName(m_upgrade, world, zone));
    // The cost is only asked for below the maximum. With a maximum of 10, level 9 shows the game's
    // cost, and level 10 passes 0.0 with the maximum flag set.
    SetPrice(level == maximum, level < maximum ? Game().GetUpgradeCost(m_upgrade, world, zone) : 0.0);
    SetEnabled(Game().CanUpgrade(m_upgrade, world, zone));
    SetState(State::Unlocked);
}

// ---- Ornaments

IdleTemplateGameManager::MainMenuPanel::OrnamentButton::OrnamentButton(MainMenuPanel& panel,
                                                                       OrnamentTuple ornament,
                                                                       UiDataStorageNodeList& list,
                                                                       const UiDataStorageNodeCell& cell)
    : Button(panel, list, cell), m_ornament(std::move(ornament)) {}

// True only for an ornament of the current world that is unlocked and can be upgraded now.
bool IdleTemplateGameManager::MainMenuPanel::OrnamentButton::Update() {
    const auto& [id, world] = m_ornament;
    const bool isHere = world == Game().World();
    // A row of another world is switched off and its other nodes keep their old values. They are
    // written again on the first update after the player is back in its world.
    m_enable->enabledSelf.SetValue(isHere);
    if (!isHere)
        return false;
    const int level = Game().GetOrnamentLevel(id, world);
    // Written before the lock check, so a locked row has its level too. The first argument needs
    // its own + 1, as SetLevel only raises the second.
    SetLevel(level + 1, level);
    if (!Game().GetOrnamentUnlocked(id, world)) {
        SetLocked(Game().GetOrnamentUnlockLevel(id, world));
        SetLevelState({IdleLevelState::Unlock});
        SetEnabled(false);
        return false;
    }
    const bool isMaximum = level == Game().GetMaximumOrnamentUpgradeLevel(id, world);
    SetPrice(isMaximum, isMaximum ? 0.0 : Game().GetOrnamentUpgradeCost(id, world));
    const bool canUpgrade = Game().CanUpgradeOrnament(id, world);
    SetEnabled(canUpgrade);
    SetState(State::Unlocked);
    // Set on every update, unlike for upgrades, because it has to replace the Unlock flag once the
    // ornament is available.
    SetLevelState({IdleLevelState::Level});
    return canUpgrade;
}

// ---- Worlds

IdleTemplateGameManager::MainMenuPanel::WorldButton::WorldButton(MainMenuPanel& panel, int world,
                                                                 UiDataStorageNodeList& list,
                                                                 const UiDataStorageNodeCell& cell)
    : Button(panel, list, cell), m_world(world) {}

bool IdleTemplateGameManager::MainMenuPanel::WorldButton::Update() {
    if (!Game().GetWorldUnlocked(m_world)) {
        SetLocked(Game().GetWorldUnlockLevel(m_world));
        return false;
    }
    SetState(State::Unlocked);
    // The current world cannot be selected again, and it gives no reason for a highlight either.
    const bool isElsewhere = m_world != Game().World();
    SetEnabled(isElsewhere);
    return isElsewhere;
}

// ---- Zones

IdleTemplateGameManager::MainMenuPanel::ZoneButton::ZoneButton(MainMenuPanel& panel, int zone,
                                                               UiDataStorageNodeList& list,
                                                               const UiDataStorageNodeCell& cell)
    : Button(panel, list, cell), m_zone(zone) {}

// A zone is in one of three states: unlocked and open to travel unless the player is there, locked
// with its level shown, or for sale with its price shown.
bool IdleTemplateGameManager::MainMenuPanel::ZoneButton::Update() {
    if (Game().GetZoneUnlocked(m_zone)) {
        SetState(State::Unlocked);
        SetEnabled(m_zone != Game().Zone());
        return false;
    }
    // The two calls to CanUnlockZone answer different questions. With true, it decides between a
    // locked row and one that is for sale; without it, whether the button can be pressed. A zone
    // may therefore be for sale while its button is disabled.
    if (!Game().CanUnlockZone(m_zone, true)) {
        SetLocked(Game().GetZoneUnlockLevel(m_zone));
        return false;
    }
    SetEnabled(Game().CanUnlockZone(m_zone));
    SetPrice(false, Game().GetZoneUnlockCost(m_zone));
    SetState(State::Purchase);
    return true;
}

}  // namespace Template
