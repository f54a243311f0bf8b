#pragma once

#include "core/managers/Manager.h"
#include "engine/base/Event.h"
#include "idle/balancing/OpportunityRows.h"

#include <cstdint>
#include <functional>
#include <map>
#include <set>
#include <string>
#include <string_view>
#include <vector>

namespace Corvane {
class SaveGameManager;
}

namespace Template {

class IdleTemplateGameManager;
class IdleTemplateInitialiser;

// Offers that the player accepts by watching a video: a series of income multipliers, one boost at a time,
// and rewards. The game manager updates it every frame and applies the active multipliers.
class IdleTemplateOpportunityManager : public Manager {
public:
    using Opportunity = MetaDataStorageIdleOpportunity;
    using MultiplierRow = MetaDataStorageIdleMultiplierOpportunity;
    using BoostRow = MetaDataStorageIdleBoostOpportunity;
    using RewardRow = MetaDataStorageIdleRewardOpportunity;

    static constexpr std::string_view OpportunityManagerOfferedKey = "IdleGameOpportunityManager_Offered";
    static constexpr std::string_view OpportunityManagerAcceptedKey = "IdleGameOpportunityManager_Accepted";
    static constexpr std::string_view OpportunityManagerMultiplierIdKey =
        "IdleGameOpportunityManager_MultiplierID";

    void Check();

    // Returns whether the video was started. The offer is accepted once it has been watched.
    bool AcceptMultiplier();
    bool AcceptBoost();
    bool AcceptReward(RewardRow::Type type);

    bool HasMultiplier() const { return Multiplier() != nullptr; }
    bool HasBoost() const { return m_boost != nullptr; }
    bool HasReward() const { return !m_rewardSet.empty(); }
    bool MultiplierAccepted() const;
    bool HasActiveMultiplier() const { return MultiplierAccepted(); }
    bool HasActiveBoost() const;
    bool HasActiveReward() const;

    int MultiplierEndTime() const;  // in epoch seconds; 0 without a multiplier
    float MultiplierValue() const;  // 0 without one

    double ProductMultiplier() const;  // for every payment
    int XpMultiplier() const;
    double SpeedBoostMultiplier() const;
    // The average factor for an absence that began at this epoch second. The time not covered by the
    // multiplier counts as 0.
    double GetOfflineProductMultiplier(int offlineTime, int maximumDuration) const;

    template <class Row>
    using RowList = std::vector<Ref<Row>>;
    const RowList<MultiplierRow>& MultiplierList() const { return m_multiplierList; }
    const RowList<BoostRow>& BoostList() const { return m_boostList; }
    const RowList<RewardRow>& RewardList() const { return m_rewardList; }

    Event<const Opportunity&> OnOffer;
    Event<const Opportunity&> OnOfferRevoked;
    Event<const Opportunity&> OnOfferActivated;
    Event<const Opportunity&> OnComplete;
    Event<const Opportunity&, float> OnProgress;  // the elapsed fraction of its duration
    Event<const Opportunity&, float, float>
        OnOfferProgress;  // the elapsed fraction of the offer, and the remaining seconds

    void OnInitialise() override;

private:
    FIELDS(Manager)

    static void Log(const std::string& text);
    IdleTemplateInitialiser& TemplateInitialiser() const;
    IdleTemplateGameManager& GameManager() const;
    SaveGameManager& GetSaveGameManager() const;

    const MultiplierRow* Multiplier() const;
    void SetMultiplier(const MultiplierRow* multiplier);
    const MultiplierRow* FindMultiplier(int id) const;

    void CheckMultiplier();
    void CheckBoost();
    void CheckReward();
    bool CheckComplete(const Opportunity& opportunity);

    bool CanOffer(const Opportunity& opportunity);
    bool InvokeOffer(const Opportunity& opportunity);
    void Offer(const Opportunity& opportunity);
    void RevokeOffer(const Opportunity& opportunity);
    void CompleteReward(const Opportunity& opportunity);  // for every kind of reward
    template <class Row, class Predicate>
    const Row* FindRandomOffer(const RowList<Row>& rows, Predicate isPossible);

    // Calls the action when the video has been watched. The action returns the delay in seconds until the
    // offer's time begins.
    bool Accept(const Opportunity& opportunity, std::function<int()> onExchange = {});
    int ExchangeMultiplier(const MultiplierRow& next);

    // The keys under which a row's times are stored.
    struct Keys {
        std::string placement, offered, accepted;
    };
    const Keys& KeysOf(const Opportunity& opportunity) const { return m_keys.at(&opportunity); }
    // Wide enough to add to whatever a damaged store holds.
    std::int64_t GetOfferedTime(const Opportunity& opportunity);
    std::int64_t GetAcceptedTime(const Opportunity& opportunity) const;
    bool GetAccepted(const Opportunity& opportunity) const;
    void ClearAccepted(const Opportunity& opportunity);
    double GetActiveBoost(BoostRow::Type type) const;  // 1 when it is not active

    RowList<MultiplierRow> m_multiplierList;
    RowList<BoostRow> m_boostList;
    RowList<RewardRow> m_rewardList;
    std::map<const Opportunity*, Keys> m_keys;
    int m_minimumLockout = 0;
    std::int64_t m_longestDelay = 0;  // in seconds, until an accepted multiplier starts after the others

    std::set<const Opportunity*> m_offeredSet;
    const MultiplierRow* m_nextMultiplier = nullptr;  // the next multiplier, offered while another is active
    const BoostRow* m_boost = nullptr;
    std::vector<const RewardRow*> m_rewardSet;
    int m_previousCompleteTime = 0, m_previousRevokeTime = 0;
    bool m_attemptingAccept = false;  // a video is playing
};

}  // namespace Template
