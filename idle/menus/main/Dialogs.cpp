/*
 * Builds the dialogs that hand out money (offline earnings, level-up, video rewards, the bank) and
 * the manager menu. Opening one clears its own Bindings group, connects the buttons, fills in the
 * figures and opens the page; collecting clears the group again. OpenDialog keeps the uncollected
 * reward in m_openReward, so that PayHiddenReward can still pay it when another menu takes over.
 * Offers with a bonus go through a game manager call whose callback can open a second dialog on
 * the same buttons, so old handlers must be gone before new ones are connected.
 */
#include "core/logging/DebugLogging.h"
#include "engine/base/Text.h"
#include "idle/menus/main/MainMenuPanel.h"

#include <fmt/format.h>

#include <algorithm>

namespace Template {
namespace {

void LogAvailability(std::string_view event, bool available) {
    DebugLogging::Log<IdleTemplateGameManager::MainMenuPanel>(
        fmt::format("{}: Available: {}", event, available ? "True" : "False"));
}

}  // namespace

void IdleTemplateGameManager::MainMenuPanel::OnPress(Bindings& bindings, UiDataStorageNodeButton& button,
                                                     Action action) {
    bindings.Add(button, button.pressedAction, std::move(action));
}

void IdleTemplateGameManager::MainMenuPanel::DisplayEffect(const UiDataPanelIdleMainMenu::Menu& dialog,
                                                           Action action) {
    DisplayEffect(*dialog.collectEffect, *dialog.collectEffectDelay, std::move(action));
}

void IdleTemplateGameManager::MainMenuPanel::OpenDialog(MenuState dialog, const Reward& reward) {
    // Needed although Open also pays: when the same dialog is already open, SetCurrentMenuState
    // returns early. If a reward of 50 arrives while the Reward dialog still holds 20, the 20 is
    // paid here and the 50 takes its place.
    PayHiddenReward();
    Open(dialog);
    // Set last, since Open pays whatever m_openReward holds and would release the new reward
    // before the player sees it.
    m_openReward = reward;
}

// Pays a reward whose dialog is replaced by another menu before the player has collected it.
void IdleTemplateGameManager::MainMenuPanel::PayHiddenReward() {
    // The field is emptied before Release runs, so a nested call from there finds nothing left to
    // pay. A null reward is skipped.
    if (const Reward reward = std::exchange(m_openReward, nullptr))
        reward->Release();
}

bool IdleTemplateGameManager::MainMenuPanel::RewardWaits() const {
    // Holding a reward is not enough: the collect handlers call Release but leave m_openReward
    // set, and their later CloseMenu gets through only when LinkedAmount is no longer above zero.
    // Closing then calls Release on the same reward once more.
    return m_openReward && m_openReward->LinkedAmount() > 0.0;
}

// ---- Offline earnings

void IdleTemplateGameManager::MainMenuPanel::OnOnline(int duration, const Reward& reward) {
    const MenuState open = CurrentMenuState();
    // While an offline offer, its video or the manager menu is in progress, a further reward is
    // released at once without a dialog. The handlers, figures and flag of the running offer stay
    // as they are.
    if (displayingOfflineAdvert || open == MenuState::Manager || open == MenuState::OfflineRewards1 ||
        open == MenuState::OfflineRewards2) {
        reward->Release();
        return;
    }
    const auto Deregister = [this] { m_offline.Clear(); };
    const auto OnClosed = [this, Deregister] {
        Deregister();
        CloseMenu();
    };
    const auto OnClosedNoAdvert = [this, reward, Deregister] {
        Deregister();
        reward->Release();
        DisplayEffect(PanelData->offlineReward, [this] { CloseMenu(); });
    };
    const auto OnClosedAdvert = [this, reward, OnClosed] {
        m_openReward = nullptr;  // paid later, with its bonus
        // Set before the call because the callback may come before it returns. ConfirmOffline then
        // resets the flag and opens the second dialog, whose handlers OnClosed would remove. If
        // the callback comes later, the flag stays true meanwhile and OnOnline pays new rewards
        // directly.
        displayingOfflineAdvert = true;
        gameManager->OfflineRewardAdvert(reward,
                                         [this](bool, const Reward& final) { ConfirmOffline(final); });
        if (displayingOfflineAdvert)  // otherwise already confirmed
            OnClosed();
    };
    const auto OnHardCurrency = [this, reward, OnClosed] {
        // With too little, the store opens and the dialog keeps its handlers and its reward, so
        // the player can still choose. A balance equal to the cost is enough: 10 against 10 goes
        // on.
        if (gameManager->HardCurrency() < gameManager->OfflineHardCurrencyCost()) {
            gameManager->ShowIapStorePanel();
            return;
        }
        // Emptied before OnClosed, because waiting money would make CloseMenu refuse, and closing
        // must not pay the plain amount as well. Closing comes before the purchase, so
        // ConfirmOffline can open its dialog even when it is called at once.
        m_openReward = nullptr;
        OnClosed();
        gameManager->OfflineRewardHardCurrency(reward,
                                               [this](const Reward& final) { ConfirmOffline(final); });
    };
    const auto OnPrefabPressed = [this, reward, Deregister] {
        Deregister();
        reward->Release();
        ShowManager();
    };
    const auto OnAvailablityChange = [this](bool available) {
        LogAvailability("OfflineEarningsAvailabilityHasChanged", available);
        PanelData->offlineReward.multiplierButton->pressEnabled.SetValue(available);
    };

    // A dialog that another menu replaced leaves its handlers behind. Without this, one press
    // would run the old handler, with the old reward, as well as the new one.
    Deregister();
    const UiDataPanelIdleMainMenu::Menu& dialog = PanelData->offlineReward;
    OnPress(m_offline, *dialog.collectButton, OnClosedNoAdvert);
    OnPress(m_offline, *dialog.multiplierButton, OnClosedAdvert);
    OnPress(m_offline, *dialog.hardCurrencyButton, OnHardCurrency);
    m_offline.Add(*gameManager, gameManager->OfflineEarningsAvailabilityHasChanged, OnAvailablityChange);

    const bool hasManager = gameManager->HasManager();
    PanelData->offlineSelector->SetCurrentState(!gameManager->ManagerAvailable() ? OfflineState::Normal
                                                : hasManager                     ? OfflineState::Manager
                                                             : OfflineState::ManagerAdvert);
    dialog.rewardText->SetNumber(reward->LinkedAmount());
    dialog.hardCurrencyButton->pressEnabled.SetValue(gameManager->SupportsHardCurrency());
    dialog.multiplierButton->pressEnabled.SetValue(gameManager->OfflineEarningsAdvertAvailable());
    PanelData->offlineMultiplierText->SetNumber(gameManager->OfflineAdvertMultiplier());
    PanelData->offlineHardCurrencyMultiplierText->SetNumber(gameManager->OfflineHardCurrencyMultiplier());
    PanelData->offlineHardCurrencyCostText->SetNumber(gameManager->OfflineHardCurrencyCost());
    if (gameManager->ManagerAvailable()) {
        SetupManagerValues();
        OnPress(m_offline, *PanelData->offlinePrefabButton, OnPrefabPressed);
        // The bar shows the absence, up to the limit without a manager, as a share of the limit
        // with one. After 7200 away with limits of 3600 and 14400, paid is 3600 and the bar fills
        // to 0.25. The action is queued before the dialog opens, so filling starts when the page
        // has arrived.
        const int paid = std::min(duration, gameManager->MaximumOfflineTime());
        WhenMenuHasMoved([this, paid] {
            UpdateManagerProgress(0.0f, static_cast<float>(paid) /
                                            static_cast<float>(gameManager->MaximumManagedOfflineTime()));
        });
    }
    OpenDialog(MenuState::OfflineRewards1, reward);
}

// Pays the reward with its bonus, or without it when the video was not watched.
void IdleTemplateGameManager::MainMenuPanel::ConfirmOffline(const Reward& reward) {
    displayingOfflineAdvert = false;
    const auto OnConfirmClosed = [this, reward] {
        m_offline.Clear();
        reward->Release();
        DisplayEffect(PanelData->offlineReward, [this] { CloseMenu(); });
    };
    // When the callback came at once, the first dialog's handlers are still connected. They go
    // here, so that collecting is the one choice left.
    m_offline.Clear();
    OnPress(m_offline, *PanelData->offlineReward.collectButton, OnConfirmClosed);
    PanelData->offlineReward.rewardText->SetNumber(reward->LinkedAmount());
    OpenDialog(MenuState::OfflineRewards2, reward);
}

// ---- The manager, who extends the paid absence

void IdleTemplateGameManager::MainMenuPanel::ShowManager() {
    const auto OnPurchase = [this] { gameManager->PurchaseManager(); };
    const auto OnClosed = [this] {
        m_manager.Clear();
        // These handlers stay connected when another menu replaces this one, so the press may come
        // over a reward dialog. Its uncollected money then prevents both the request and the
        // closing. If the request is shown, the menu is not closed here.
        if (!RewardWaits() && !ShowNotificationsRequest("loc_idle_notifications_manager", true))
            CloseMenu();
    };
    m_manager.Clear();
    OnPress(m_manager, *PanelData->purchaseManagerButton, OnPurchase);
    OnPress(m_manager, *PanelData->closeMenuButton, OnClosed);
    SetupManagerValues();
    WhenMenuHasMoved([this] {
        UpdateManagerProgress(0.0f, static_cast<float>(gameManager->MaximumOfflineTime()) /
                                        static_cast<float>(gameManager->MaximumManagedOfflineTime()));
    });
    Open(MenuState::Manager);
}

void IdleTemplateGameManager::MainMenuPanel::SetupManagerValues() {
    PanelData->managerCost->text.SetValue(gameManager->ManagerPrice());
    PanelData->managerMaximumOfflineReward->SetNumber(gameManager->MaximumOfflineReward());
    PanelData->managerMaximumManagedOfflineReward->SetNumber(gameManager->MaximumManagedOfflineReward());
    double reward = 0.0;
    gameManager->GetManagedOfflineReward(reward);
    PanelData->managerManagedOfflineReward->SetNumber(reward);
}

void IdleTemplateGameManager::MainMenuPanel::UpdateManagerProgress(float minimum, float maximum) {
    managerProgressCoroutine.Stop();
    managerProgressCoroutine = GetManager()->StartRoutine(
        FillManagerProgress(GetManager(), PanelData->managerEarningsProgress, minimum, maximum));
}

// A coroutine that moves the bar one step a frame. It is static and takes its Refs and numbers by
// value, so they live in its own frame across each wait and the panel itself is not used.
Routine IdleTemplateGameManager::MainMenuPanel::FillManagerProgress(Ref<UiManager> manager,
                                                                    Ref<UiDataStorageNodeProgress> progress,
                                                                    float minimum, float maximum) {
    constexpr float ManagerProgressFillTime = 5.0f;  // seconds for a full bar
    // The time follows the distance, so the bar always moves at the same speed: 0 to 0.25 takes
    // 1.25 seconds and shows 0.125 after 0.625. If maximum is not above minimum, the loop is not
    // entered, so the bar stays as it is and nothing is divided by zero.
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
    // Levels count from 0 in the game manager and from 1 on screen: level 0 shows as 1.
    PanelData->levelText->SetNumber(gameManager->Level() + 1);
}

void IdleTemplateGameManager::MainMenuPanel::OnLevelUpPressed() {
    if (!gameManager->LevelUpAvailable())
        return;
    const auto Deregister = [this] { m_levelUp.Clear(); };
    const auto OnCollect = [this, Deregister] {
        gameManager->LevelUp([this, Deregister] {
            DisplayEffect(PanelData->levelUp, [this, Deregister] {
                Deregister();
                FinaliseLevelUp();
            });
        });
    };
    const auto OnCollectAdvert = [this, Deregister] {
        Deregister();
        CloseMenu();
        gameManager->LevelUpAdvert([this](bool, const Reward& final) { ConfirmLevelUp(final); });
    };
    const auto OnCollectHardCurrency = [this, Deregister] {
        if (gameManager->HardCurrency() < gameManager->LevelUpHardCurrencyCost()) {
            gameManager->ShowIapStorePanel();
            return;
        }
        // Unlike after the video button, LevelUp1 stays on screen until ConfirmLevelUp replaces
        // it. Its buttons have lost these handlers, so a second purchase cannot be started
        // meanwhile.
        Deregister();
        gameManager->LevelUpHardCurrency([this](const Reward& final) { ConfirmLevelUp(final); });
    };
    const auto OnAvailablityChange = [this](bool available) {
        LogAvailability("LevelUpAvailabilityHasChanged", available);
        PanelData->levelUp.multiplierButton->pressEnabled.SetValue(available);
    };

    Deregister();
    const UiDataPanelIdleMainMenu::Menu& dialog = PanelData->levelUp;
    OnPress(m_levelUp, *dialog.collectButton, OnCollect);
    OnPress(m_levelUp, *dialog.multiplierButton, OnCollectAdvert);
    OnPress(m_levelUp, *dialog.hardCurrencyButton, OnCollectHardCurrency);
    m_levelUp.Add(*gameManager, gameManager->LevelUpAvailabilityHasChanged, OnAvailablityChange);

    dialog.rewardText->SetNumber(gameManager->LevelUpReward());
    dialog.hardCurrencyButton->pressEnabled.SetValue(gameManager->SupportsHardCurrency());
    dialog.multiplierButton->pressEnabled.SetValue(gameManager->LevelUpAdvertAvailable());
    PanelData->levelMultiplierText->SetNumber(gameManager->LevelUpAdvertMultiplier());
    PanelData->levelHardCurrencyMultiplierText->SetNumber(gameManager->LevelUpHardCurrencyMultiplier());
    PanelData->levelHardCurrencyCostText->SetNumber(gameManager->LevelUpHardCurrencyCost());
    // Open instead of OpenDialog, as there is no reward to hold yet: leaving this page pays
    // nothing.
    Open(MenuState::LevelUp1);
}

void IdleTemplateGameManager::MainMenuPanel::ConfirmLevelUp(const Reward& reward) {
    const auto OnClose = [this, reward] {
        m_levelUp.Clear();
        reward->Release();
        DisplayEffect(PanelData->levelUp, [this] { FinaliseLevelUp(); });
    };
    m_levelUp.Clear();
    OnPress(m_levelUp, *PanelData->levelUp.collectButton, OnClose);
    PanelData->levelUp.rewardText->SetNumber(reward->LinkedAmount());
    OpenDialog(MenuState::LevelUp2, reward);
}

void IdleTemplateGameManager::MainMenuPanel::FinaliseLevelUp() {
    // Tested from left to right until one holds: a waiting reward blocks everything else, shown
    // unlocks skip the review, and the menu closes only if none of them applies.
    if (!RewardWaits() && !ShowUnlocks() && !ShowReview())
        CloseMenu();
}

// ---- Rewards for videos

void IdleTemplateGameManager::MainMenuPanel::OnReward(RewardType type, const Reward& change) {
    if (change->Amount() <= 0.0)
        return;
    const auto OnCollect = [this, type, change] {
        gameManager->LogCurrencySource("Reward", NameOf(type), change->Amount());
        m_reward.Clear();
        change->Release();
        DisplayEffect(PanelData->reward, [this] { CloseMenu(); });
    };
    m_reward.Clear();
    OnPress(m_reward, *PanelData->reward.collectButton, OnCollect);
    PanelData->reward.rewardText->SetNumber(change->Amount());
    OpenDialog(MenuState::Reward, change);
}

// ---- The bank

void IdleTemplateGameManager::MainMenuPanel::BankPressed() {
    const auto Deregister = [this] { m_bank.Clear(); };
    const auto CollectPressed = [this, Deregister] {
        // The reward arrives with this callback, so BankCollect1 has nothing in m_openReward to
        // pay if it is replaced earlier. The money is released before the effect, and the page
        // closes after it.
        gameManager->BankCollect([this, Deregister](const Reward& reward) {
            ReleaseBank(reward);
            DisplayEffect(*ExperimentPanelData->bankCollectCoins, *ExperimentPanelData->bankCollectCoinsDelay,
                          [this, Deregister] {
                              Deregister();
                              CloseMenu();
                          });
        });
    };
    const auto CollectRewardedPressed = [this, Deregister] {
        Deregister();
        CloseMenu();
        gameManager->BankCollectAdvert(
            [this](bool success, const Reward& reward) { ConfirmBankCollect(success, reward); });
    };
    const auto OnAvailabilityChange = [this](bool available) {
        LogAvailability("BankCollectAvailabilityHasChanged", available);
        ExperimentPanelData->bankCollectRewardedButton->pressEnabled.SetValue(available);
    };

    Deregister();
    OnPress(m_bank, *ExperimentPanelData->bankCollectButton, CollectPressed);
    OnPress(m_bank, *ExperimentPanelData->bankCollectRewardedButton, CollectRewardedPressed);
    m_bank.Add(*gameManager, gameManager->BankCollectAvailabilityHasChanged, OnAvailabilityChange);
    ExperimentPanelData->bankCollectRewardedButton->pressEnabled.SetValue(
        gameManager->BankCollectAdvertAvailable());
    Open(MenuState::BankCollect1);
}

// Without the video, the money is paid without another dialog.
void IdleTemplateGameManager::MainMenuPanel::ConfirmBankCollect(bool success, const Reward& reward) {
    if (!success) {
        ReleaseBank(reward);
        return;
    }
    const auto RewardCollectPressed = [this, reward] {
        m_bank.Clear();
        ReleaseBank(reward);
        DisplayEffect(*ExperimentPanelData->bankCollectCoins, *ExperimentPanelData->bankCollectCoinsDelay,
                      [this] { CloseMenu(); });
    };
    m_bank.Clear();
    OnPress(m_bank, *ExperimentPanelData->bankCollectButton, RewardCollectPressed);
    ExperimentPanelData->bankRewardedCurrencyText->SetNumber(reward->Amount());
    OpenDialog(MenuState::BankCollect2, reward);
}

// Pays and makes the bank bounce in one step, for a plain collect, a collect with bonus and a
// failed video alike.
void IdleTemplateGameManager::MainMenuPanel::ReleaseBank(const Reward& reward) {
    reward->Release();
    ExperimentPanelData->bankCollectBounce->Trigger();
}

void IdleTemplateGameManager::MainMenuPanel::OnBankCurrencyChanged(double current) {
    using State = UiDataStorageNodeAnimate::State;
    UiDataPanelIdleMainMenuExperiment& data = *ExperimentPanelData;
    data.bankButton->pressEnabled.SetValue(gameManager->BankCollectAvailable());
    // Counts from the value the text holds now, not from the previous balance, so a change during
    // a running count carries on from there.
    data.bankCurrencyText->SetCountValues(data.bankCurrencyText->RawCurrentValue(), current);
    if (current > 0.0) {
        data.bankCurrencyText->AnimateCount()->SetAnimateState(State::Start);
        data.bankCurrencyText->AnimateCount()->SetAnimateState(State::Forward);
    } else {
        data.bankCurrencyText->AnimateCount()->SetAnimateState(State::End);
    }
}

}  // namespace Template
