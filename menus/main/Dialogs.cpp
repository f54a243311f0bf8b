/*
 * Runs the main menu panel's dialogs for offline earnings, the manager, level-ups, rewards and the
 * bank. A dialog's opening method clears its own group of listeners, such as m_offline or m_bank,
 * fills in the texts, adds button handlers to that group and opens a menu state. Adverts and hard
 * currency lead through a callback of gameManager to ConfirmOffline, ConfirmLevelUp or
 * ConfirmBankCollect, which normally show the final amount in a second state and release it when
 * collected. Release is what pays a Reward, so a path that drops a dialog must release what it
 * held or pass it on.
 */
#include "core/logging/DebugLogging.h"
#include "engine/base/Text.h"
#include "menus/main/MainMenuPanel.h"

#include <fmt/format.h>

#include <algorithm>

namespace Template {
namespace {

void LogAvailability(std::string_view event, bool available) {
    DebugLogging::Log<IdleTemplateGameManager::MainMenuPanel>(
        fmt::format("{}: Available: {}", event, available ? "True" : "False"));
}

}  // namespace

// Runs the action once, when the selector next completes a state. m_opened is the one slot, so a
// later call replaces an action still waiting; callers register before Open so that the completion
// is not missed.
void IdleTemplateGameManager::MainMenuPanel::WhenMenuHasOpened(Action action) {
    m_opened.Clear();
    UiDataStorageNodeSelectorIdleMenuState& selector = *PanelData->menuStateSelector;
    m_opened.Add(selector, selector.stateCompleteAction, [this, action](const std::string&) {
        const Action once = action;  // copied, because the next line destroys the original
        m_opened.Clear();
        once();
    });
}

// ---- Offline earnings

void IdleTemplateGameManager::MainMenuPanel::OnOnline(int duration, const Reward& reward) {
    const MenuState open = CurrentMenuState();
    // While an offline dialog, the manager or the advert is showing, a new reward is released at
    // once without a dialog. Going on would clear m_offline and could drop handlers that still
    // hold the earlier reward.
    if (displayingOfflineAdvert || open == MenuState::Manager || open == MenuState::OfflineRewards1 ||
        open == MenuState::OfflineRewards2) {
        reward->Release();
        return;
    }
    // The dialog opened below may replace an uncollected reward dialog, so that reward is paid
    // first.
    PayHiddenReward();
    m_offline.Clear();
    const UiDataPanelIdleMainMenu::Menu& dialog = PanelData->offlineReward;
    const bool hasManager = gameManager->HasManager();
    // Without an available manager the layout is Normal, whatever HasManager says; otherwise it
    // depends on whether the player has one.
    PanelData->offlineSelector->SetCurrentState(!gameManager->ManagerAvailable() ? OfflineState::Normal
                                                : hasManager                     ? OfflineState::Manager
                                                             : OfflineState::ManagerAdvert);
    dialog.rewardText->SetNumber(reward->LinkedAmount());

    const auto onPress = [this](const Ref<UiDataStorageNodeButton>& button, Action action) {
        m_offline.Add(*button, button->pressedAction, std::move(action));
    };
    onPress(dialog.collectButton, [this, reward] {
        const UiDataPanelIdleMainMenu::Menu& shown = PanelData->offlineReward;
        DisplayEffect(*shown.collectEffect, *shown.collectEffectDelay, [this] {
            m_offline.Clear();
            CloseMenu();
        });
        reward->Release();
    });
    onPress(dialog.multiplierButton, [this, reward] {
        // Raised before the call because the callback may run inside it. ConfirmOffline lowers the
        // flag; raised afterwards it would stay up, and OnOnline would release later rewards
        // without showing them.
        displayingOfflineAdvert = true;
        gameManager->OfflineRewardAdvert(reward,
                                         [this](bool, const Reward& final) { ConfirmOffline(final); });
        // If ConfirmOffline has already run, m_offline holds its collect handler. Clearing here
        // would remove that handler and lose the reward it is to release.
        if (CurrentMenuState() != MenuState::OfflineRewards1)
            return;  // confirmed immediately
        m_offline.Clear();
        CloseMenu();
    });
    onPress(dialog.hardCurrencyButton, [this, reward] {
        // A balance equal to the cost is enough. Below it the shop opens and the listeners stay,
        // so the button still works afterwards.
        if (gameManager->HardCurrency() < gameManager->OfflineHardCurrencyCost()) {
            gameManager->ShowIapStorePanel();
            return;
        }
        m_offline.Clear();
        CloseMenu();
        gameManager->OfflineRewardHardCurrency(reward,
                                               [this](const Reward& final) { ConfirmOffline(final); });
    });

    dialog.hardCurrencyButton->pressEnabled.SetValue(gameManager->SupportsHardCurrency());
    dialog.multiplierButton->pressEnabled.SetValue(gameManager->OfflineEarningsAdvertAvailable());
    m_offline.Add(*gameManager, gameManager->OfflineEarningsAvailabilityHasChanged, [this](bool available) {
        LogAvailability("OfflineEarningsAvailabilityHasChanged", available);
        PanelData->offlineReward.multiplierButton->pressEnabled.SetValue(available);
    });
    PanelData->offlineMultiplierText->SetNumber(gameManager->OfflineAdvertMultiplier());
    PanelData->offlineHardCurrencyMultiplierText->SetNumber(gameManager->OfflineHardCurrencyMultiplier());
    PanelData->offlineHardCurrencyCostText->SetNumber(gameManager->OfflineHardCurrencyCost());

    if (gameManager->ManagerAvailable()) {
        SetupManagerValues();
        onPress(PanelData->offlinePrefabButton, [this, reward] {
            m_offline.Clear();
            reward->Release();
            ShowManager();
        });
        // Paid time is capped at the unmanaged limit, and the bar shows it as a share of the
        // managed one. With limits of 7200 and 28800 and a duration of 10000, paid is 7200 and the
        // bar fills towards 0.25.
        const int paid = std::min(duration, gameManager->MaximumOfflineTime());
        WhenMenuHasOpened([this, paid] {
            UpdateManagerProgress(0.0f, static_cast<float>(paid) /
                                            static_cast<float>(gameManager->MaximumManagedOfflineTime()));
        });
    }
    Open(MenuState::OfflineRewards1);
}

// Pays the reward with its bonus, or without it when the video was not watched.
void IdleTemplateGameManager::MainMenuPanel::ConfirmOffline(const Reward& reward) {
    displayingOfflineAdvert = false;
    // Both offline states share the collect button. Left in place, the first handler would release
    // the reward given to OnOnline as well as this one.
    m_offline.Clear();
    const UiDataPanelIdleMainMenu::Menu& dialog = PanelData->offlineReward;
    dialog.rewardText->SetNumber(reward->LinkedAmount());
    m_offline.Add(*dialog.collectButton, dialog.collectButton->pressedAction, [this, reward] {
        // Held in a local because the clear destroys this handler together with its captured
        // reward.
        const Reward final = reward;
        m_offline.Clear();
        const UiDataPanelIdleMainMenu::Menu& shown = PanelData->offlineReward;
        DisplayEffect(*shown.collectEffect, *shown.collectEffectDelay, [this] { CloseMenu(); });
        final->Release();
    });
    Open(MenuState::OfflineRewards2);
}

// ---- The manager, who extends the paid absence

void IdleTemplateGameManager::MainMenuPanel::ShowManager() {
    // Without this, a second visit would add the handlers again, and one press would ask for the
    // purchase twice.
    m_manager.Clear();
    SetupManagerValues();
    m_manager.Add(*PanelData->purchaseManagerButton, PanelData->purchaseManagerButton->pressedAction,
                  [this] { gameManager->PurchaseManager(); });
    m_manager.Add(*PanelData->closeMenuButton, PanelData->closeMenuButton->pressedAction, [this] {
        m_manager.Clear();
        // The menu is not closed when the request returns true, so that the request is not closed
        // with it.
        if (!ShowNotificationsRequest("loc_idle_notifications_manager", true))
            CloseMenu();
    });
    WhenMenuHasOpened([this] {
        UpdateManagerProgress(0.0f, static_cast<float>(gameManager->MaximumOfflineTime()) /
                                        static_cast<float>(gameManager->MaximumManagedOfflineTime()));
    });
    Open(MenuState::Manager);
}

void IdleTemplateGameManager::MainMenuPanel::SetupManagerValues() {
    PanelData->managerCost->text.SetValue(gameManager->ManagerPrice());
    PanelData->managerMaximumOfflineReward->SetNumber(gameManager->MaximumOfflineReward());
    PanelData->managerMaximumManagedOfflineReward->SetNumber(gameManager->MaximumManagedOfflineReward());
    // GetManagedOfflineReward writes its result into this variable; if it writes nothing, 0 is
    // shown.
    double reward = 0.0;
    gameManager->GetManagedOfflineReward(reward);
    PanelData->managerManagedOfflineReward->SetNumber(reward);
}

void IdleTemplateGameManager::MainMenuPanel::UpdateManagerProgress(float minimum, float maximum) {
    // Two fills at once would write different values to the same bar, so the earlier one is
    // stopped first.
    managerProgressCoroutine.Stop();
    managerProgressCoroutine = GetManager()->StartRoutine(
        FillManagerProgress(GetManager(), PanelData->managerEarningsProgress, minimum, maximum));
}

// Fills at a constant speed, a fifth of the bar per second: from 0 to 0.25 takes 1.25 seconds, and
// after 0.625 the bar stands at 0.125. Manager and progress are passed by value, so the
// coroutine's frame keeps its own references between frames. If maximum is not above minimum the
// loop does not run, which also avoids dividing by a zero duration.
Routine IdleTemplateGameManager::MainMenuPanel::FillManagerProgress(Ref<UiManager> manager,
                                                                    Ref<UiDataStorageNodeProgress> progress,
                                                                    float minimum, float maximum) {
    constexpr float ManagerProgressFillTime = 5.0f;  // seconds for a full bar
    const float duration = (maximum - minimum) * ManagerProgressFillTime;
    for (float timer = 0.0f; timer < duration; timer += manager->DeltaTime()) {
        progress->SetProgress(minimum + (maximum - minimum) * timer / duration);
        co_await NextFrame();
    }
}

// ---- Level-up

void IdleTemplateGameManager::MainMenuPanel::UpdateLevelUp() {
    const bool isAvailable = gameManager->LevelUpAvailable();
    PanelData->levelUpSelector->SetCurrentBooleanState(gameManager->MaximumLevel() > 0);
    PanelData->levelUpButton->pressEnabled.SetValue(isAvailable);
    PanelData->levelUpProgress->SetProgress(gameManager->LevelUpProgress());
    // Levels count from 0 inside and from 1 on screen, so level 0 reads as 1.
    PanelData->levelText->SetNumber(gameManager->Level() + 1);
}

void IdleTemplateGameManager::MainMenuPanel::OnLevelUpPressed() {
    if (!gameManager->LevelUpAvailable())
        return;
    m_levelUp.Clear();
    const UiDataPanelIdleMainMenu::Menu& dialog = PanelData->levelUp;
    const auto onPress = [this](const Ref<UiDataStorageNodeButton>& button, Action action) {
        m_levelUp.Add(*button, button->pressedAction, std::move(action));
    };
    onPress(dialog.collectButton, [this] {
        gameManager->LevelUp([this] {
            const UiDataPanelIdleMainMenu::Menu& shown = PanelData->levelUp;
            DisplayEffect(*shown.collectEffect, *shown.collectEffectDelay, [this] {
                m_levelUp.Clear();
                FinaliseLevelUp();
            });
        });
    });
    // The menu is closed for the advert, and ConfirmLevelUp opens it again in LevelUp2. The flag
    // is ignored, since the amount in final is shown either way.
    onPress(dialog.multiplierButton, [this] {
        m_levelUp.Clear();
        CloseMenu();
        gameManager->LevelUpAdvert([this](bool, const Reward& final) { ConfirmLevelUp(final); });
    });
    onPress(dialog.hardCurrencyButton, [this] {
        if (gameManager->HardCurrency() < gameManager->LevelUpHardCurrencyCost()) {
            gameManager->ShowIapStorePanel();
            return;
        }
        m_levelUp.Clear();
        gameManager->LevelUpHardCurrency([this](const Reward& final) { ConfirmLevelUp(final); });
    });
    dialog.rewardText->SetNumber(gameManager->LevelUpReward());
    PanelData->levelMultiplierText->SetNumber(gameManager->LevelUpAdvertMultiplier());
    PanelData->levelHardCurrencyMultiplierText->SetNumber(gameManager->LevelUpHardCurrencyMultiplier());
    PanelData->levelHardCurrencyCostText->SetNumber(gameManager->LevelUpHardCurrencyCost());
    dialog.hardCurrencyButton->pressEnabled.SetValue(gameManager->SupportsHardCurrency());
    Open(MenuState::LevelUp1);
    dialog.multiplierButton->pressEnabled.SetValue(gameManager->LevelUpAdvertAvailable());
    m_levelUp.Add(*gameManager, gameManager->LevelUpAvailabilityHasChanged, [this](bool available) {
        LogAvailability("LevelUpAvailabilityHasChanged", available);
        PanelData->levelUp.multiplierButton->pressEnabled.SetValue(available);
    });
}

// Shows what an advert or hard currency has led to. The first state's listeners must go because
// both states share the collect button, whose old handler would call LevelUp.
void IdleTemplateGameManager::MainMenuPanel::ConfirmLevelUp(const Reward& reward) {
    m_levelUp.Clear();
    const UiDataPanelIdleMainMenu::Menu& dialog = PanelData->levelUp;
    dialog.rewardText->SetNumber(reward->LinkedAmount());
    m_levelUp.Add(*dialog.collectButton, dialog.collectButton->pressedAction, [this, reward] {
        const Reward final = reward;
        m_levelUp.Clear();
        final->Release();
        const UiDataPanelIdleMainMenu::Menu& shown = PanelData->levelUp;
        DisplayEffect(*shown.collectEffect, *shown.collectEffectDelay, [this] { FinaliseLevelUp(); });
    });
    Open(MenuState::LevelUp2);
}

// The order matters: ShowReview is asked only if ShowUnlocks returned false, and the menu closes
// only if both did.
void IdleTemplateGameManager::MainMenuPanel::FinaliseLevelUp() {
    if (!ShowUnlocks() && !ShowReview())
        CloseMenu();
}

// ---- Rewards for videos

void IdleTemplateGameManager::MainMenuPanel::OnReward(RewardType type, const Reward& change) {
    // Zero or negative amounts end here, before the reward of an open dialog is touched.
    if (change->Amount() <= 0.0)
        return;
    // m_openReward holds one reward, so an uncollected one is paid before it is replaced. If 50 is
    // open when 20 arrives, 50 is released and the dialog then shows 20.
    PayHiddenReward();
    m_openReward = change;
    const UiDataPanelIdleMainMenu::Menu& dialog = PanelData->reward;
    dialog.rewardText->SetNumber(change->Amount());
    m_reward.Add(*dialog.collectButton, dialog.collectButton->pressedAction, [this, type] {
        const Reward reward = m_openReward;
        gameManager->LogCurrencySource("Reward", NameOf(type), reward->Amount());
        // Also removes the listener and empties the slot, so the next dialog does not release this
        // reward again.
        PayHiddenReward();
        const UiDataPanelIdleMainMenu::Menu& shown = PanelData->reward;
        DisplayEffect(*shown.collectEffect, *shown.collectEffectDelay, [this] { CloseMenu(); });
    });
    Open(MenuState::Reward);
}

// Pays a reward whose dialog is replaced by another one before the player has collected it.
void IdleTemplateGameManager::MainMenuPanel::PayHiddenReward() {
    m_reward.Clear();
    // The slot is emptied before Release, so a nested call would find null and pay nothing.
    if (const Reward reward = std::exchange(m_openReward, nullptr))
        reward->Release();
}

// ---- The bank

void IdleTemplateGameManager::MainMenuPanel::BankPressed() {
    m_bank.Clear();
    UiDataPanelIdleMainMenuExperiment& data = *ExperimentPanelData;
    m_bank.Add(*data.bankCollectButton, data.bankCollectButton->pressedAction, [this] {
        gameManager->BankCollect([this](const Reward& reward) {
            reward->Release();
            UiDataPanelIdleMainMenuExperiment& shown = *ExperimentPanelData;
            shown.bankCollectBounce->Trigger();
            DisplayEffect(*shown.bankCollectCoins, *shown.bankCollectCoinsDelay, [this] {
                m_bank.Clear();
                CloseMenu();
            });
        });
    });
    // The menu stays closed during the advert, until ConfirmBankCollect opens BankCollect2 or pays
    // without a dialog.
    m_bank.Add(*data.bankCollectRewardedButton, data.bankCollectRewardedButton->pressedAction, [this] {
        m_bank.Clear();
        CloseMenu();
        gameManager->BankCollectAdvert(
            [this](bool success, const Reward& reward) { ConfirmBankCollect(success, reward); });
    });
    data.bankCollectRewardedButton->pressEnabled.SetValue(gameManager->BankCollectAdvertAvailable());
    m_bank.Add(*gameManager, gameManager->BankCollectAvailabilityHasChanged, [this](bool available) {
        LogAvailability("BankCollectAvailabilityHasChanged", available);
        ExperimentPanelData->bankCollectRewardedButton->pressEnabled.SetValue(available);
    });
    Open(MenuState::BankCollect1);
}

void IdleTemplateGameManager::MainMenuPanel::ConfirmBankCollect(bool success, const Reward& reward) {
    UiDataPanelIdleMainMenuExperiment& data = *ExperimentPanelData;
    // Without success the reward is still released, but at once, and no second state is opened.
    if (!success) {
        reward->Release();
        data.bankCollectBounce->Trigger();
        return;
    }
    m_bank.Clear();
    data.bankRewardedCurrencyText->SetNumber(reward->Amount());
    m_bank.Add(*data.bankCollectButton, data.bankCollectButton->pressedAction, [this, reward] {
        const Reward final = reward;
        m_bank.Clear();
        UiDataPanelIdleMainMenuExperiment& shown = *ExperimentPanelData;
        DisplayEffect(*shown.bankCollectCoins, *shown.bankCollectCoinsDelay, [this] { CloseMenu(); });
        final->Release();
        shown.bankCollectBounce->Trigger();
    });
    Open(MenuState::BankCollect2);
}

void IdleTemplateGameManager::MainMenuPanel::OnBankCurrencyChanged(double current) {
    using State = UiDataStorageNodeAnimate::State;
    UiDataPanelIdleMainMenuExperiment& data = *ExperimentPanelData;
    data.bankButton->pressEnabled.SetValue(gameManager->BankCollectAvailable());
    // Counts from the value the text holds now, so no previous balance has to be kept here.
    data.bankCurrencyText->SetCountValues(data.bankCurrencyText->RawCurrentValue(), current);
    // An emptied bank goes straight to the end state instead of playing the count.
    if (current > 0.0) {
        data.bankCurrencyText->AnimateCount()->SetAnimateState(State::Start);
        data.bankCurrencyText->AnimateCount()->SetAnimateState(State::Forward);
    } else {
        data.bankCurrencyText->AnimateCount()->SetAnimateState(State::End);
    }
}

}  // namespace Template
