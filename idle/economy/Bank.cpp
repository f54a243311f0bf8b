/*
 * Turns the bank balance into a deferred reward, either after an interstitial or after a video
 * that can multiply it. The caller receives the reward and must release it to pay it out.
 */
#include "engine/classes/Value.h"
#include "idle/economy/IdleTemplateGameManager.h"

namespace Template {

bool IdleTemplateGameManager::BankCollectAvailable() const {
    return SupportsBank() && BankCurrency() > 0.0;
}

IdleTemplateGameManager::Reward IdleTemplateGameManager::BankCollect(double multiplier) {
    // The reward is created before the bank is emptied, since it reads the balance. A bank of 200
    // with multiplier 3 defers 600.
    const Reward reward = std::make_shared<DeferredCurrencyChange>(*this, BankCurrency() * multiplier);
    SetBankCurrency(0.0);
    LogCurrencySource("BankCollect", Value(multiplier).Text(), reward->Amount());
    return reward;
}

void IdleTemplateGameManager::BankCollect(std::function<void(Reward reward)> completionAction) {
    AfterInterstitial(AdvertServedReason::Collect, [this, completionAction] {
        // Without a completion action nothing is collected, and the money stays in the bank.
        if (completionAction)
            completionAction(BankCollect(1.0));
    });
}

void IdleTemplateGameManager::BankCollectAdvert(std::function<void(bool success, Reward reward)> onComplete) {
    if (!BankCollectAvailable())
        throw InvalidOperation("Bank collect is not available");
    WatchVideo(AdvertServedReason::Collect, BankCollectPlacement, [this, onComplete](bool success) {
        // A video that fails still collects, at the plain amount.
        const Reward reward = BankCollect(success ? BankCollectAdvertMultiplier() : 1.0);
        if (onComplete)
            onComplete(success, reward);
    });
}

}  // namespace Template
