/*
 * Sets the panel up, connects it to the game manager's events and switches between its menus.
 * Setup fills the widgets from the current state, then FollowGame keeps them up to date through
 * handlers that mostly sit in m_always and last until OnShutdown. Menu changes pass through
 * SetCurrentMenuState, which pays an uncollected reward, switches the selector and tells the game
 * manager. The selector in turn reports when a page starts and finishes moving, which decides what
 * the close button does and when queued actions run.
 */
#include "idle/menus/main/MainMenuPanel.h"

#include "core/logging/DebugLogging.h"
#include "core/scenes/IScene.h"
#include "engine/objects/SceneObject.h"
#include "idle/balancing/MenuRows.h"
#include "idle/menus/main/MenuButtons.h"
#include "monetisation/adverts/AdType.h"
#include "ui/widgets/states/UiSelectorPopulatorSlide.h"

#include <fmt/format.h>

#include <algorithm>

namespace Template {

IdleTemplateGameManager::MainMenuPanel::MainMenuPanel(IScene& scene, UiDataStorage& storage,
                                                      std::vector<Ref<UiDataStorage>> secondaryDataList)
    : Panel(scene, storage, std::move(secondaryDataList)),
      PanelData(GetPanelData<UiDataPanelIdleMainMenu>()),
      ExperimentPanelData(GetSecondaryPanelData<UiDataPanelIdleMainMenuExperiment>()) {
    // The rest of the panel uses ExperimentPanelData without testing it, so a scene that lacks it
    // is refused here, with the name of the field to fill.
    if (!ExperimentPanelData) {
        throw ContentError(
            fmt::format("scenes/{}: component UiPanel, field secondaryDataStorageList: no "
                        "UiDataPanelIdleMainMenuExperiment is in it",
                        Name()));
    }
}

IdleTemplateGameManager::MainMenuPanel::~MainMenuPanel() = default;

void IdleTemplateGameManager::MainMenuPanel::Setup(IdleTemplateGameManager& idleGameManager) {
    // Comes first, as the steps below and the handlers they connect read the game manager through
    // it.
    gameManager = idleGameManager;
    earnEffectList.Setup(*this, PanelData->earnList, PanelData->currencyBounce);
    earnEffectHardCurrencyList.Setup(*this, PanelData->earnHardCurrencyList, PanelData->hardCurrencyBounce);
    PanelData->hardCurrencySelector->SetCurrentBooleanState(gameManager->SupportsHardCurrency());
    PanelData->bannerSelector->SetCurrentBooleanState(gameManager->HasAdvert(AdType::Banner));
    PanelData->hardCurrencyText->SetNumber(gameManager->HardCurrency());
    PanelData->currencyText->SetNumber(gameManager->Currency());
    SetupSettings();
    SetupExperiment();
    SetupMenus();
    if (!PanelData->legacyUi)
        SetupTabs();
    UpdateCurrencyPrefix(gameManager->World());
    UpdateProductValue();
    SetupWorldsAndZones();
    BindButtons();
    PanelData->hardCurrencyText->SetCountValues(gameManager->HardCurrency(), gameManager->HardCurrency());
    PanelData->managerSelector->SetCurrentBooleanState(gameManager->HasManager());
    FollowGame();
    SetupOffers();
    FollowPromotions();
    UpdateLevelUp();
    UpdateUnlockableButtons();
    UpdateNextWorld(gameManager->Level());
    ResetCurrency(gameManager->Currency());
    // Called by hand with no difference between old and new, so that its updates also run once
    // before the first event.
    OnCurrencyChange(gameManager->Currency(), gameManager->Currency());
}

// Removes all handlers, so that events of the next scene's game do not call this panel.
void IdleTemplateGameManager::MainMenuPanel::OnShutdown() {
    // Holds every Bindings group of the class. A new group must be added here, or its handlers
    // would stay connected after shutdown.
    for (Bindings* bindings :
         {&m_always, &m_banner, &m_offline, &m_manager, &m_levelUp, &m_reward, &m_bank, &m_request, &m_video})
        bindings->Clear();
    managerProgressCoroutine.Stop();
    earnEffectList.Stop();
    earnEffectHardCurrencyList.Stop();
    Panel::OnShutdown();
}

// ---- Opening and closing menus

void IdleTemplateGameManager::MainMenuPanel::SetCurrentMenuState(MenuState menuState) {
    // Asking for the open menu again changes nothing and pays nothing, which is why OpenDialog
    // pays by itself.
    if (CurrentMenuState() == menuState)
        return;
    // Paid while the old dialog is still the current one. The game manager is told last, so that
    // CurrentMenuState already returns the new menu when it hears of the change.
    PayHiddenReward();
    PanelData->menuStateSelector->SetCurrentState(menuState);
    gameManager->CurrentMenuStateHasChanged(menuState);
}

void IdleTemplateGameManager::MainMenuPanel::CloseMenu() {
    // Refuses while the open dialog holds uncollected money, so the late end of an earlier menu's
    // effect cannot take it away. OnClosePressed goes past this test when the player means the
    // dialog itself.
    if (!RewardWaits())
        SetCurrentMenuState(MenuState::None);
}

// Until a dialog has moved in, the press was meant for the page before it.
void IdleTemplateGameManager::MainMenuPanel::OnClosePressed() {
    // CloseMenu leaves a dialog with waiting money open, while the direct call closes it and pays
    // through PayHiddenReward. If a Reward dialog replaces Settings and the player presses during
    // the move, the dialog stays; a press after it has arrived pays the money and closes it.
    // Comparing m_latestMenu also covers the time before the move has begun.
    if (m_isMenuMoving || m_latestMenu != PanelData->menuStateSelector->CurrentStateString()) {
        CloseMenu();
    } else {
        SetCurrentMenuState(MenuState::None);
    }
}

void IdleTemplateGameManager::MainMenuPanel::OnMenuHasMoved() {
    m_isMenuMoving = false;
    // The list is taken out before the loop, so an action that calls WhenMenuHasMoved again adds
    // to a new list for the next move and does not change the one being walked.
    for (const Action& action : std::exchange(m_afterMove, {}))
        action();
}

bool IdleTemplateGameManager::MainMenuPanel::OpenMenu(MenuState menuState) {
    if (CurrentMenuState() != MenuState::None)
        return false;
    Open(menuState);
    return true;
}

void IdleTemplateGameManager::MainMenuPanel::CloseGeneric() {
    if (CurrentMenuState() == MenuState::Generic1 || CurrentMenuState() == MenuState::Generic2)
        CloseMenu();
}

// ---- Setup

void IdleTemplateGameManager::MainMenuPanel::SetupExperiment() {
    UiDataPanelIdleMainMenuExperiment& data = *ExperimentPanelData;
    data.experimentSelector->SetCurrentBooleanState(gameManager->SupportsBank());
    m_always.Add(*data.bankButton, data.bankButton->pressedAction, [this] { BankPressed(); });
    data.bankButton->pressEnabled.SetValue(gameManager->BankCollectAvailable());
    data.bankRewardMultipier->SetNumber(gameManager->BankCollectAdvertMultiplier());
    data.bankCurrencyText->SetCountValues(gameManager->BankCurrency(), gameManager->BankCurrency());
    data.bankCurrencyText->AnimateCount()->SetAnimateState(UiDataStorageNodeAnimate::State::End);
}

// Without its page, a menu would only be a shade over the game.
void IdleTemplateGameManager::MainMenuPanel::CheckPages() const {
    // Starts as the message for the case that no slide is tied to this selector. One slide with
    // pages is enough to return quietly. One without pages is noted and the search goes on, so the
    // last of them is named. The result is logged, not thrown, so Setup continues.
    std::string mistake = "no UiSelectorPopulatorSlide shows its menuStateSelector";
    for (const SceneObject* root : GetScene().RootGameObjectList()) {
        for (const auto* slide : root->AllBelow<UiSelectorPopulatorSlide>(true)) {
            if (slide->Node() != PanelData->menuStateSelector.Get())
                continue;
            if (slide->HasPages())
                return;
            mistake = fmt::format("{}, component UiSelectorPopulatorSlide, field stateList: is an empty list",
                                  slide->GetSceneObject().Path());
        }
    }
    DebugLogging::LogError<MainMenuPanel>(fmt::format("scenes/{}: {}", Name(), mistake));
}

void IdleTemplateGameManager::MainMenuPanel::SetupMenus() {
    CheckPages();
    UiDataStorageNodeSelectorIdleMenuState& menus = *PanelData->menuStateSelector;
    // m_isMenuMoving is true between this event and the next one below. m_latestMenu names the
    // page that started last; while it differs from the current state, the new page is still
    // waiting to move in.
    m_always.Add(menus, menus.stateStartedAction, [this](const std::string& menu) {
        m_latestMenu = menu;
        m_isMenuMoving = true;
    });
    m_always.Add(menus, menus.stateCompleteAction, [this](const std::string&) { OnMenuHasMoved(); });
    for (const IdleUpgrade upgrade : gameManager->BottomButtonList())
        SetupIdleUpgradeButton(*PanelData->bottomMenuList, upgrade);
    for (const IdleUpgrade upgrade : gameManager->UpgradeButton1List())
        SetupIdleUpgradeButton(*PanelData->sideMenu1List, upgrade);
    for (const IdleUpgrade upgrade : gameManager->UpgradeButton2List())
        SetupIdleUpgradeButton(*PanelData->sideMenu2List, upgrade);

    const auto isInTab = [&](const OrnamentTuple& ornament) {
        return std::ranges::any_of(gameManager->TabList(), [&](const Ref<MetaDataStorageIdleTab>& tab) {
            return tab->type == MetaDataStorageIdleTab::TabType::Ornament && tab->Lists(ornament.id);
        });
    };
    bool hasOrnament = false;
    for (const OrnamentTuple& ornament : gameManager->OrnamentList()) {
        // An ornament that a tab lists is not repeated in the ornament menu. With legacyUi, Setup
        // creates no tabs, so all of them are listed here.
        if (!PanelData->legacyUi && isInTab(ornament))
            continue;
        SetupOrnamentButton(*PanelData->ornamentMenuList, ornament, false);
        hasOrnament = true;
    }
    for (const std::string& id : gameManager->GameButtonList())
        SetupGameButton(*PanelData->gameMenuList, id);

    UiDataStorageNodeSelectorIdleMenu& topMenu = *PanelData->topMenuSelector;
    topMenu.SetState(MenuLayout::UpgradeMenu1, gameManager->CanShowUpgradeButton1());
    topMenu.SetState(MenuLayout::UpgradeMenu2, gameManager->CanShowUpgradeButton2());
    // When the tabs have taken all ornaments, hasOrnament is still false, which turns off the
    // entry for an empty menu even where CanShowOrnamentButton allows it.
    topMenu.SetState(MenuLayout::Ornaments, gameManager->CanShowOrnamentButton() && hasOrnament);
}

void IdleTemplateGameManager::MainMenuPanel::SetupWorldsAndZones() {
    for (int world = 0; world < gameManager->WorldCount(); ++world)
        SetupWorldButton(*PanelData->worldMenuList, world);
    if (gameManager->HasZones() && gameManager->UseZonesMenu()) {
        for (int zone = 0; zone < gameManager->ZoneCount(); ++zone)
            SetupZoneButton(*PanelData->zoneMenuList, zone);
    }
    UiDataStorageNodeSelectorIdleMenu& topMenu = *PanelData->topMenuSelector;
    topMenu.UnsetState(MenuLayout::Worlds);
    topMenu.UnsetState(MenuLayout::Zones);
    topMenu.SetState(MenuLayout::Generic1, gameManager->SupportsGenericMenu1());
    topMenu.SetState(MenuLayout::Generic2, gameManager->SupportsGenericMenu2());
    topMenu.SetState(MenuLayout::Manager, gameManager->ManagerAvailable());
}

// Connects the fixed buttons for the panel's whole life, so it must run once: a second call would
// make each press act twice. The helper opens serves buttons that just switch the menu; the others
// bring their own action.
void IdleTemplateGameManager::MainMenuPanel::BindButtons() {
    const auto onPress = [this](const Ref<UiDataStorageNodeButton>& button, Action action) {
        m_always.Add(*button, button->pressedAction, std::move(action));
    };
    const auto opens = [&](const Ref<UiDataStorageNodeButton>& button, MenuState menuState) {
        onPress(button, [this, menuState] { Open(menuState); });
    };
    opens(PanelData->upgradeMenu1Button, MenuState::UpgradeMenu1);
    opens(PanelData->upgradeMenu2Button, MenuState::UpgradeMenu2);
    opens(PanelData->ornamentsMenuButton, MenuState::Ornaments);
    opens(PanelData->settingsButton, MenuState::Settings);
    opens(PanelData->genericMenu1Button, MenuState::Generic1);
    opens(PanelData->genericMenu2Button, MenuState::Generic2);
    onPress(PanelData->closeMenuButton, [this] { OnClosePressed(); });
    onPress(PanelData->worldsMenuButton, [this] {
        Open(MenuState::Worlds);
        // Opening the menu counts as having seen it, so the button no longer needs to bounce. The
        // entries are brought up to date at this moment too.
        SetCancelWorldsButtonBounce(true);
        UpdateWorldButtons();
    });
    onPress(PanelData->zonesMenuButton, [this] {
        Open(MenuState::Zones);
        SetCancelZonesButtonBounce(true);
        UpdateZoneButtons();
    });
    onPress(PanelData->toasterNextCarButton, [this] { gameManager->ToasterNextCarClicked(); });
    onPress(PanelData->toasterOrderButton, [this] { gameManager->ToasterOrderClicked(); });
    onPress(PanelData->levelUpButton, [this] { OnLevelUpPressed(); });
    // Tested once, during Setup: if no manager is available then, the button gets no handler.
    if (gameManager->ManagerAvailable())
        onPress(PanelData->managerMenuButton, [this] { ShowManager(); });
}

void IdleTemplateGameManager::MainMenuPanel::FollowGame() {
    const auto follow = [this](auto& event, auto handler) { m_always.Add(*gameManager, event, handler); };
    // Only the first time, so that the menu does not jump up and down with each banner.
    m_banner.Add(*gameManager, gameManager->BannerAvailabilityHasChanged, [this](bool available) {
        PanelData->bannerSelector->SetCurrentBooleanState(available);
        // m_banner holds this handler alone, so clearing it ends the listening and leaves m_always
        // untouched. The first event decides, whether it brings true or false.
        m_banner.Clear();
    });
    follow(gameManager->ManagerHasBeenPurchased, [this] { OnManagerPurchased(); });
    follow(gameManager->CurrencyHasChanged,
           [this](double previous, double current) { OnCurrencyChange(previous, current); });
    follow(gameManager->HardCurrencyHasChanged,
           [this](double previous, double current) { OnHardCurrencyChange(previous, current); });
    follow(gameManager->BankCurrencyHasChanged,
           [this](double, double current) { OnBankCurrencyChanged(current); });
    follow(gameManager->UpgradeHasChangedLevel,
           [this](IdleUpgrade upgrade, int, int) { OnLevelChange(upgrade); });
    follow(gameManager->OrnamentLevelHasChanged,
           [this](const OrnamentTuple& ornament, int) { OnOrnamentLevelChange(ornament); });
    follow(gameManager->PlayerHasLevelledUp, [this](int level) { OnLevelUp(level); });
    follow(gameManager->PlayerHasGainedXp, [this](int, int) { UpdateLevelUp(); });
    follow(gameManager->OfflineHasEnded,
           [this](int duration, const Reward& reward) { OnOnline(duration, reward); });
    follow(gameManager->RewardHasTriggered,
           [this](RewardType type, const Reward& change) { OnReward(type, change); });
    follow(gameManager->WorldHasChanged, [this](int, int world) { OnWorldChanged(world); });
    follow(gameManager->ZoneHasUnlocked, [this](int) { OnZoneUnlocked(); });
    follow(gameManager->ZoneHasChanged, [this](int, int) { OnZoneChanged(); });
    follow(gameManager->GameModifierHasChanged, [this] { OnGameModifierChanged(); });
    follow(gameManager->ProductHasProcessed, [this](int count, double value, const Object* reference) {
        OnProcessProduct(count, value, reference);
    });
}

// ---- Updates

void IdleTemplateGameManager::MainMenuPanel::OnManagerPurchased() {
    DebugLogging::Log<MainMenuPanel>("OnManagerPurchased");
    PanelData->managerSelector->SetCurrentBooleanState(gameManager->HasManager());
}

void IdleTemplateGameManager::MainMenuPanel::OnLevelUp(int level) {
    UpdateNextWorld(level);  // may let the button of the worlds bounce again
    UpdateUnlockableButtons();
    UpdateLevelUp();
}

void IdleTemplateGameManager::MainMenuPanel::OnWorldChanged(int world) {
    UpdateCurrencyPrefix(world);
    UpdateButtons();
    UpdateProductValue();
    // Shows the balance at once; treated as a change, it would count from the figure shown before.
    ResetCurrency(gameManager->Currency());
    // Worlds count from 0 in the game manager and from 1 in the selector: world 0 gives index 1.
    PanelData->worldSelector->index.SetValue(world + 1);
}

void IdleTemplateGameManager::MainMenuPanel::OnZoneChanged() {
    UpdateButtons();
    UpdateProductValue();
}

void IdleTemplateGameManager::MainMenuPanel::OnGameModifierChanged() {
    UpdateUpgradeButtons();
    UpdateProductValue();
}

void IdleTemplateGameManager::MainMenuPanel::UpdateCurrencyPrefix(int world) {
    const std::string prefix = gameManager->GetWorldCurrencyPrefix(world);
    // Each data object has its own prefix string, so both must be set, or texts that use the other
    // one would keep the old prefix.
    PanelData->currencyPrefixString->Override(prefix);
    ExperimentPanelData->currencyPrefixString->Override(prefix);
}

void IdleTemplateGameManager::MainMenuPanel::UpdateProductValue() {
    PanelData->productValueText->SetNumber(gameManager->ProductValue());
}

}  // namespace Template
