/*
 * Translates the start and end of an opportunity into the events of the game. The concrete row
 * type decides which event is raised, and types without a matching branch are ignored.
 */
#include "idle/economy/IdleTemplateGameManager.h"
#include "idle/opportunities/IdleTemplateOpportunityManager.h"

namespace Template {

using Opportunity = MetaDataStorageIdleOpportunity;
using Boost = MetaDataStorageIdleBoostOpportunity;

IdleTemplateOpportunityManager* IdleTemplateGameManager::OpportunityManager() const {
    return m_opportunityManager.Get();
}

double IdleTemplateGameManager::SpeedBoostMultiplier() const {
    return OpportunityManager()->SpeedBoostMultiplier();
}

void IdleTemplateGameManager::OnOpportunityOfferActivated(const Opportunity& opportunity) {
    if (const auto* boost = dynamic_cast<const Boost*>(&opportunity)) {
        // Every boost raises the general event first; a speed boost then raises its own as well,
        // with the multiplier.
        BoostHasStarted(boost->type);
        if (boost->type == Boost::Type::Speed)
            SpeedBoostHasStarted(boost->multiplier);
    } else if (dynamic_cast<const MetaDataStorageIdleMultiplierOpportunity*>(&opportunity)) {
        MultiplierHasStarted();
    }
}

void IdleTemplateGameManager::OnOpportunityOfferComplete(const Opportunity& opportunity) {
    if (const auto* boost = dynamic_cast<const Boost*>(&opportunity)) {
        BoostHasEnded(boost->type);
        // Mirrors the activation, so each start event of a boost has its matching end event.
        if (boost->type == Boost::Type::Speed)
            SpeedBoostHasEnded();
    } else if (const auto* reward = dynamic_cast<const MetaDataStorageIdleRewardOpportunity*>(&opportunity)) {
        // Without a listener, nothing would pay the reward.
        if (RewardHasTriggered.HasHandlers()) {
            // A reward acts only on completion and has no branch in the activation. It is worth a
            // number of cycles of the current yield: 50 per cycle with a multiplier of 4 gives a
            // deferred change of 200.
            RewardHasTriggered(reward->type,
                               std::make_shared<DeferredCurrencyChange>(*this, Yield() * reward->multiplier));
        }
    } else if (dynamic_cast<const MetaDataStorageIdleMultiplierOpportunity*>(&opportunity)) {
        MultiplierHasEnded();
    }
}

}  // namespace Template
