/*
 * Connects the opportunity manager's events to the advert tiles, the multiplier timer and the
 * boost animations of the main menu. The dynamic type of a row decides which tile it belongs to:
 * multiplier, boost or random reward. A press only asks the manager to accept the offer, and the
 * tile closes if it agrees. What follows acceptance is driven by later events: activation shows
 * the multiplier timer and completion hides it, while boost animations follow the game manager's
 * own start and end events.
 */
#include "core/logging/DebugLogging.h"
#include "idle/menus/main/MainMenuPanel.h"
#include "idle/opportunities/IdleTemplateOpportunityManager.h"

#include <fmt/format.h>

namespace Template {
namespace {

using Opportunity = MetaDataStorageIdleOpportunity;

// Null for a row of another type, so the result serves as a test as well as a cast.
const auto* AsMultiplier(const Opportunity& row) {
    return dynamic_cast<const MetaDataStorageIdleMultiplierOpportunity*>(&row);
}
const auto* AsBoost(const Opportunity& row) {
    return dynamic_cast<const MetaDataStorageIdleBoostOpportunity*>(&row);
}
// Rewards of other types are not offered through this menu's tiles, so the handlers below pass
// over them.
bool IsRandomReward(const Opportunity& row) {
    const auto* reward = dynamic_cast<const MetaDataStorageIdleRewardOpportunity*>(&row);
    return reward && reward->type == MetaDataStorageIdleRewardOpportunity::Type::Random;
}

}  // namespace

void IdleTemplateGameManager::MainMenuPanel::SetupOffers() {
    IdleTemplateOpportunityManager& offers = *gameManager->OpportunityManager();
    // A multiplier may already be running when the panel is set up. Its activation event came
    // before the subscriptions below, so the timer has to be shown directly.
    if (offers.MultiplierAccepted())
        ShowMultiplierTimer();
    // The handlers capture this, so the subscriptions in m_always must not outlive the panel.
    m_always.Add(offers, offers.OnOffer, [this](const Opportunity& row) { OnOpportunityOffer(row); });
    m_always.Add(offers, offers.OnOfferRevoked,
                 [this](const Opportunity& row) { OnOpportunityOfferRevoked(row); });
    m_always.Add(offers, offers.OnOfferActivated,
                 [this](const Opportunity& row) { OnOpportunityOfferActivated(row); });
    m_always.Add(offers, offers.OnComplete, [this](const Opportunity& row) { OnOpportunityComplete(row); });
    m_always.Add(offers, offers.OnOfferProgress,
                 [this](const Opportunity& row, float progress, float remaining) {
                     OnOpportunityProgress(row, progress, remaining);
                 });
    // Boost animations listen to the game manager, not to the offers, and so depend on the boost
    // itself and not on which offer led to it.
    m_always.Add(*gameManager, gameManager->BoostHasStarted, [this](BoostType type) { OnBoost(type); });
    m_always.Add(*gameManager, gameManager->BoostHasEnded, [this](BoostType type) { OnBoostEnded(type); });
    OnPress(m_always, *PanelData->multiplierAdvertButton, [this] { OnMultiplierOpportunityPressed(); });
    OnPress(m_always, *PanelData->boostAdvertButton, [this] { OnBoostOpportunityPressed(); });
    OnPress(m_always, *PanelData->bounceAdvertButton, [this] { OnRewardOpportunityPressed(); });
}

void IdleTemplateGameManager::MainMenuPanel::OnMultiplierOpportunityPressed() {
    // If the manager refuses, the tile stays open and the player can press again.
    if (gameManager->OpportunityManager()->AcceptMultiplier())
        PanelData->multiplierAdvertLayoutElement->expanded.SetValue(false);
}

void IdleTemplateGameManager::MainMenuPanel::OnBoostOpportunityPressed() {
    if (gameManager->OpportunityManager()->AcceptBoost())
        PanelData->boostAdvertLayoutElement->expanded.SetValue(false);
}

void IdleTemplateGameManager::MainMenuPanel::OnRewardOpportunityPressed() {
    // The random reward has no expanding tile, so its button is switched off instead.
    if (gameManager->OpportunityManager()->AcceptReward(RewardType::Random))
        EnableRandomAdvert(false);
}

void IdleTemplateGameManager::MainMenuPanel::OnOpportunityOffer(const Opportunity& row) {
    // Rows that match none of the three cases are ignored without any display.
    if (AsMultiplier(row)) {
        ShowMultiplierOffer(row);
    } else if (const auto* boost = AsBoost(row)) {
        ShowBoostOffer(*boost);
    } else if (IsRandomReward(row)) {
        EnableRandomAdvert();
    }
}

void IdleTemplateGameManager::MainMenuPanel::ShowMultiplierOffer(const Opportunity& row) {
    PanelData->multiplierAdvertLayoutElement->expanded.SetValue(true);
    // The multiplier and duration belong to the base row, so no cast is needed here, unlike for a
    // boost, whose type is only on the derived row.
    PanelData->multiplierAdvertRewardText->SetNumber(row.multiplier);
    PanelData->multiplierAdvertDuration->SetDuration(row.duration);
}

void IdleTemplateGameManager::MainMenuPanel::ShowBoostOffer(const MetaDataStorageIdleBoostOpportunity& row) {
    // The bar still holds the progress of the last boost offer, so it is emptied before the tile
    // expands.
    PanelData->boostProgress->SetProgress(0.0f);
    PanelData->boostAdvertLayoutElement->expanded.SetValue(true);
    PanelData->boostAdvertSelector->SetCurrentState(row.type);
    PanelData->boostMultiplierText->SetNumber(row.multiplier);
}

void IdleTemplateGameManager::MainMenuPanel::EnableRandomAdvert(bool enabled) {
    // Look and press state are switched together, so that an advert that is not shown as available
    // cannot be pressed.
    PanelData->bounceAdvertSelector->SetCurrentBooleanState(enabled);
    PanelData->bounceAdvertButton->pressEnabled.SetValue(enabled);
}

// The button disappears shortly before the offer ends, so that a late press is not in vain.
void IdleTemplateGameManager::MainMenuPanel::OnOpportunityProgress(const Opportunity& row, float progress,
                                                                   float remaining) {
    // The comparison is strict: with 2.0 seconds remaining the advert is still shown, and with 1.9
    // it is gone.
    constexpr float LastSeconds = 2.0f;
    if (AsBoost(row))
        PanelData->boostProgress->SetProgress(progress);
    if (IsRandomReward(row) && remaining < LastSeconds)
        PanelData->bounceAdvertSelector->SetCurrentBooleanState(false);
}

// Closes only the offer tiles. The timer of an accepted multiplier is a separate element and is
// left to the completion event.
void IdleTemplateGameManager::MainMenuPanel::OnOpportunityOfferRevoked(const Opportunity& row) {
    if (AsMultiplier(row))
        PanelData->multiplierAdvertLayoutElement->expanded.SetValue(false);
    if (AsBoost(row))
        PanelData->boostAdvertLayoutElement->expanded.SetValue(false);
    if (IsRandomReward(row))
        EnableRandomAdvert(false);
}

void IdleTemplateGameManager::MainMenuPanel::OnOpportunityOfferActivated(const Opportunity& row) {
    if (AsMultiplier(row)) {
        // The timer comes first and does not depend on the request, which declines by itself if a
        // menu is open or the game does not allow it. Its result is not needed.
        ShowMultiplierTimer();
        ShowNotificationsRequest("loc_idle_notifications_multiplier");
    } else if (AsBoost(row)) {
        PanelData->boostProgress->SetProgress(0.0f);
    }
}

void IdleTemplateGameManager::MainMenuPanel::ShowMultiplierTimer() {
    // All values come from the manager and none from a row, because SetupOffers calls this without
    // having one.
    const IdleTemplateOpportunityManager& offers = *gameManager->OpportunityManager();
    DebugLogging::Log<MainMenuPanel>(
        fmt::format("ShowMultiplierTimer(): EndTime: {}", offers.MultiplierEndTime()));
    PanelData->multiplierTimerLayoutElement->expanded.SetValue(true);
    PanelData->multiplierTimer->SetEndTime(offers.MultiplierEndTime());
    PanelData->multiplierAdvertTimerRewardText->SetNumber(offers.MultiplierValue());
}

void IdleTemplateGameManager::MainMenuPanel::OnOpportunityComplete(const Opportunity& row) {
    // Only the multiplier has something to take down here; the end of a boost arrives through
    // OnBoostEnded.
    if (AsMultiplier(row))
        PanelData->multiplierTimerLayoutElement->expanded.SetValue(false);
}

// A speed boost needs no display, since the faster yard is visible.
UiDataStorageNodeAnimate* IdleTemplateGameManager::MainMenuPanel::BoostAnimation(BoostType type) const {
    if (type == BoostType::Speed)
        return nullptr;
    // Every type other than Speed and XP gets the money animation, so a new boost type would use
    // it too until it has a case of its own. Callers must expect null for Speed.
    return type == BoostType::XP ? PanelData->xpBoostAnimation.Get() : PanelData->moneyBoostAnimation.Get();
}

void IdleTemplateGameManager::MainMenuPanel::OnBoost(BoostType type) {
    if (UiDataStorageNodeAnimate* animation = BoostAnimation(type)) {
        // The order matters: Forward has to be the state that is set last. Start before it makes a
        // new boost begin from the start, wherever the last run ended.
        animation->SetAnimateState(UiDataStorageNodeAnimate::State::Start);
        animation->SetAnimateState(UiDataStorageNodeAnimate::State::Forward);
    }
}

void IdleTemplateGameManager::MainMenuPanel::OnBoostEnded(BoostType type) {
    if (UiDataStorageNodeAnimate* animation = BoostAnimation(type))
        animation->SetAnimateState(UiDataStorageNodeAnimate::State::Backward);
}

}  // namespace Template
