/*
 * Takes video offers through their life: CanOffer() decides when one may appear, InvokeOffer()
 * announces it, Accept() plays the video and stores a start time, and CheckComplete() ends it by
 * completion or revocation. Check() drives this for multipliers, boosts and rewards, which share
 * the gap after the last ending and the flag for a playing video. A stored accepted time is what
 * tells a running offer from a waiting one. The current multiplier's id is stored as well, whereas
 * the boost, the rewards and the next multiplier are remembered only in memory. OnInitialise()
 * must come first, since KeysOf() needs its map.
 */
#include "idle/opportunities/IdleTemplateOpportunityManager.h"

#include "core/logging/DebugLogging.h"
#include "data/storage/SaveGameManager.h"
#include "engine/running/Runtime.h"
#include "engine/system/Random.h"
#include "idle/balancing/MetaDataStorageIdleGlobals.h"
#include "idle/economy/IdleTemplateGameManager.h"
#include "idle/monetisation/TemplateAnalyticsManager.h"
#include "idle/start/IdleTemplateInitialiser.h"

#include <fmt/format.h>

#include <algorithm>
#include <limits>

namespace Template {

void IdleTemplateOpportunityManager::Log(const std::string& text) {
    DebugLogging::Log<IdleTemplateOpportunityManager>(text);
}

IdleTemplateInitialiser& IdleTemplateOpportunityManager::TemplateInitialiser() const {
    return *GetInitialiserAs<IdleTemplateInitialiser>();
}

IdleTemplateGameManager& IdleTemplateOpportunityManager::GameManager() const {
    return *TemplateInitialiser().GetGameManager();
}

SaveGameManager& IdleTemplateOpportunityManager::GetSaveGameManager() const {
    return *TemplateInitialiser().GetSaveGameManager();
}

void IdleTemplateOpportunityManager::OnInitialise() {
    Manager::OnInitialise();
    const MetaDataStorage& balancing = *TemplateInitialiser().GetMetaDataStorage();
    m_minimumLockout =
        balancing.GetSingleDataStorage<MetaDataStorageIdleGlobals>()->minimumOpportunityLockout;
    m_multiplierList = balancing.GetDataStorage<MultiplierRow>();
    m_boostList = balancing.GetDataStorage<BoostRow>();
    m_rewardList = balancing.GetDataStorage<RewardRow>();
    // Each exchange adds the time left of the multipliers before it, so the sum of all durations
    // is the furthest ahead that a start can be put.
    for (const auto& row : m_multiplierList)
        m_longestDelay += row->duration;
    for (const auto& row : balancing.GetDataStorage<Opportunity>()) {
        const std::string placement = row->Placement();
        // Rows are looked up by address, so KeysOf() throws for a copy of a row. Rows with the
        // same placement would share their stored times.
        m_keys[&*row] = {placement, fmt::format("{}_{}", OpportunityManagerOfferedKey, placement),
                         fmt::format("{}_{}", OpportunityManagerAcceptedKey, placement)};
    }
}

void IdleTemplateOpportunityManager::Check() {
    CheckMultiplier();
    CheckBoost();
    CheckReward();
}

// ---- Stored state of each row

bool IdleTemplateOpportunityManager::GetAccepted(const Opportunity& opportunity) const {
    return GetSaveGameManager().HasKey(KeysOf(opportunity).accepted);
}

std::int64_t IdleTemplateOpportunityManager::GetAcceptedTime(const Opportunity& opportunity) const {
    return GetSaveGameManager().GetInt(KeysOf(opportunity).accepted);
}

void IdleTemplateOpportunityManager::ClearAccepted(const Opportunity& opportunity) {
    GetSaveGameManager().DeleteKey(KeysOf(opportunity).accepted);
}

// The waiting time of a reward starts when it is first checked.
std::int64_t IdleTemplateOpportunityManager::GetOfferedTime(const Opportunity& opportunity) {
    const std::string& key = KeysOf(opportunity).offered;
    if (dynamic_cast<const RewardRow*>(&opportunity) && !GetSaveGameManager().HasKey(key))
        GetSaveGameManager().SetInt(key, EpochSeconds());
    return GetSaveGameManager().GetInt(key);
}

// ---- Lifecycle of an offer

bool IdleTemplateOpportunityManager::CanOffer(const Opportunity& opportunity) {
    // Combines the row's own lockout since its last offer or acceptance, the common gap since the
    // last ending in this run, and the game manager's answer for the video. A row with a lockout
    // of 600 that was offered at 1000 can return from 1600. Without a time limit on the offer,
    // only the acceptance counts.
    const std::int64_t offered = opportunity.offerDuration <= 0 ? 0 : GetOfferedTime(opportunity);
    const std::int64_t last = std::max(offered, GetAcceptedTime(opportunity));
    const int gapStart = std::max(m_previousCompleteTime, m_previousRevokeTime);
    // A start in the future means that the clock has been set back. Waiting for it could take years.
    const auto hasPassed = [now = EpochSeconds()](int seconds, std::int64_t start) {
        return now >= start + seconds || now < start;
    };
    return hasPassed(opportunity.lockout, last) && hasPassed(m_minimumLockout, gapStart) &&
           GameManager().CanShowVideoReward(KeysOf(opportunity).placement);
}

bool IdleTemplateOpportunityManager::InvokeOffer(const Opportunity& opportunity) {
    // CheckMultiplier() repeats this call for a waiting offer; the set lets only the first one
    // through to analytics and listeners.
    if (!m_offeredSet.insert(&opportunity).second)
        return false;
    TemplateInitialiser().GetAnalyticsManager()->LogOpportunityOffer(KeysOf(opportunity).placement);
    OnOffer(opportunity);
    return true;
}

void IdleTemplateOpportunityManager::Offer(const Opportunity& opportunity) {
    if (InvokeOffer(opportunity))
        GetSaveGameManager().SetInt(KeysOf(opportunity).offered, EpochSeconds());
}

void IdleTemplateOpportunityManager::RevokeOffer(const Opportunity& opportunity) {
    // A multiplier offer that expired while the game was closed is not in the set yet, so it ends
    // without an event or a new gap.
    if (!m_offeredSet.erase(&opportunity))
        return;
    m_previousRevokeTime = EpochSeconds();
    OnOfferRevoked(opportunity);
}

void IdleTemplateOpportunityManager::CompleteReward(const Opportunity& opportunity) {
    m_offeredSet.erase(&opportunity);
    m_previousCompleteTime = EpochSeconds();
    OnComplete(opportunity);
}

// Returns whether it has ended in this frame, accepted or not.
bool IdleTemplateOpportunityManager::CheckComplete(const Opportunity& opportunity) {
    const int seconds = EpochSeconds();
    if (GetAccepted(opportunity)) {
        const std::int64_t acceptedTime = GetAcceptedTime(opportunity);
        Log(fmt::format("CheckComplete: Accepted: seconds: {}: acceptedTime: {}", seconds, acceptedTime));
        // With multipliers of 100, 200 and 300 seconds, a start more than 600 seconds ahead cannot
        // come from an exchange. The offer is then completed instead of waiting for that time.
        const bool wasClockSetBack = acceptedTime > seconds + m_longestDelay;
        if (seconds >= acceptedTime + opportunity.duration || wasClockSetBack) {
            Log(fmt::format("CheckComplete: Completed: duration: {}", opportunity.duration));
            ClearAccepted(opportunity);
            CompleteReward(opportunity);
            return true;
        }
        // Negative while a delayed start lies ahead: 150 seconds before the start of a 300 second
        // multiplier it is -0.5.
        const double progress =
            (RealEpochSeconds() - static_cast<double>(acceptedTime)) / opportunity.duration;
        Log(fmt::format("CheckComplete: Incomplete: progress: {}", progress));
        OnProgress(opportunity, static_cast<float>(progress));
        return false;
    }
    // While a video plays, no waiting offer expires or is revoked, so the one being paid for stays
    // in place.
    if (m_attemptingAccept)
        return false;
    if (opportunity.offerDuration > 0) {
        const std::int64_t offeredTime = GetOfferedTime(opportunity);
        const double passed = RealEpochSeconds() - static_cast<double>(offeredTime);
        OnOfferProgress(opportunity, static_cast<float>(passed / opportunity.offerDuration),
                        static_cast<float>(opportunity.offerDuration - passed));
        // An offer made at 1000 for 60 seconds is revoked from 1061. Progress is reported first,
        // so the last report can exceed 1 and have negative seconds left.
        if (offeredTime + opportunity.offerDuration < seconds) {
            Log(fmt::format("CheckComplete: Revoking: seconds: {}: offeredTime: {}", seconds, offeredTime));
            RevokeOffer(opportunity);
            return true;
        }
    }
    if (GameManager().CanShowVideoReward(KeysOf(opportunity).placement))
        return false;
    Log(fmt::format("CheckComplete: Revoking because can't show advert: seconds: {}", seconds));
    RevokeOffer(opportunity);
    return true;
}

bool IdleTemplateOpportunityManager::Accept(const Opportunity& opportunity, std::function<int()> onExchange) {
    if (m_attemptingAccept)
        return false;  // one video pays for one offer only
    const int time = EpochSeconds();
    Log(fmt::format("Accept(): time: {}", time));
    m_attemptingAccept = true;
    const auto complete = [=, this, &opportunity] {
        m_attemptingAccept = false;
        Log(fmt::format("Accept(): Finished showing advert: time: {}", EpochSeconds()));
        // The exchange comes first because it removes the replaced multiplier's acceptance and
        // yields the delay. If that one has 120 seconds left, the stored start is 120 seconds from
        // now.
        const int shift = onExchange ? onExchange() : 0;
        GetSaveGameManager().SetInt(KeysOf(opportunity).accepted, shift + EpochSeconds());
        // Measures from the offer to the call of Accept(), without the video: offered at 1000 and
        // accepted at 1020, it logs 20.
        TemplateInitialiser().GetAnalyticsManager()->LogOpportunityAccepted(
            KeysOf(opportunity).placement, static_cast<int>(time - GetOfferedTime(opportunity)));
        OnOfferActivated(opportunity);
    };
    // Failing to show or finish the video has to clear the flag; otherwise Accept() would refuse
    // from then on and offers would no longer expire.
    const auto giveUp = [this] { m_attemptingAccept = false; };
    const bool isShown = GameManager().ShowOpportunityAdvert(
        complete, giveUp, [giveUp](const std::string&) { giveUp(); }, KeysOf(opportunity).placement);
    if (!isShown)
        giveUp();
    return isShown;
}

// Starts the search at a random row, so that none is preferred.
template <class Row, class Predicate>
const Row* IdleTemplateOpportunityManager::FindRandomOffer(const RowList<Row>& rows, Predicate isPossible) {
    const int count = static_cast<int>(rows.size());
    const int start = Current().GetRandom().Range(0, count);
    // The index wraps around, so 4 rows with start 3 are tried as 3, 0, 1, 2.
    for (int index = 0; index < count; ++index) {
        const Row& row = *rows[(start + index) % count];
        // The predicate comes first because CanOffer() can store the start of a reward's waiting
        // time.
        if (isPossible(row) && CanOffer(row))
            return &row;
    }
    return nullptr;
}

// ---- Income multipliers

const MetaDataStorageIdleMultiplierOpportunity* IdleTemplateOpportunityManager::FindMultiplier(int id) const {
    const auto found = std::ranges::find_if(m_multiplierList, [&](const auto& row) { return row->id == id; });
    return found == m_multiplierList.end() ? nullptr : found->Get();
}

const MetaDataStorageIdleMultiplierOpportunity* IdleTemplateOpportunityManager::Multiplier() const {
    const int id = GetSaveGameManager().GetInt(OpportunityManagerMultiplierIdKey, -1);
    return id < 0 ? nullptr : FindMultiplier(id);
}

void IdleTemplateOpportunityManager::SetMultiplier(const MultiplierRow* multiplier) {
    Log(fmt::format("Multiplier: Set: {}", multiplier ? KeysOf(*multiplier).placement : ""));
    GetSaveGameManager().SetInt(OpportunityManagerMultiplierIdKey, multiplier ? multiplier->id : -1);
}

// Moves the series along: it offers the front row, waits for acceptance, then offers the row with
// the next id while the current one runs. Ids therefore have to be consecutive. When the current
// one completes or is revoked, the series starts again from the front.
void IdleTemplateOpportunityManager::CheckMultiplier() {
    if (m_multiplierList.empty())
        return;
    const MultiplierRow* const current = Multiplier();
    if (!current) {
        const MultiplierRow& first = *m_multiplierList.front();
        if (CanOffer(first)) {
            SetMultiplier(&first);
            Offer(first);
        }
        return;
    }
    if (CheckComplete(*current)) {
        // Reached after completion as well as expiry. The pending offer only makes sense as a
        // successor, so it is withdrawn too, with the pointer cleared before listeners are told.
        SetMultiplier(nullptr);
        if (const MultiplierRow* pending = std::exchange(m_nextMultiplier, nullptr))
            RevokeOffer(*pending);
        return;
    }
    if (!GetAccepted(*current)) {
        InvokeOffer(*current);  // repeats the offer after a restart, with its original time
        return;
    }
    if (!m_nextMultiplier) {
        const MultiplierRow* next = FindMultiplier(current->id + 1);
        if (next && CanOffer(*next)) {
            m_nextMultiplier = next;
            Offer(*next);
        }
    }
    if (m_nextMultiplier && CheckComplete(*m_nextMultiplier))
        m_nextMultiplier = nullptr;
}

bool IdleTemplateOpportunityManager::AcceptMultiplier() {
    const MultiplierRow* const current = Multiplier();
    if (!current)
        return false;
    if (!GetAccepted(*current))
        return Accept(*current);
    // Copied because CheckMultiplier() may clear m_nextMultiplier while the video plays.
    const MultiplierRow* const next = m_nextMultiplier;
    return next && Accept(*next, [this, next] { return ExchangeMultiplier(*next); });
}

// The next multiplier starts when the current one ends, or now if that has ended during the video.
int IdleTemplateOpportunityManager::ExchangeMultiplier(const MultiplierRow& next) {
    const MultiplierRow* const replaced = Multiplier();
    int remaining = 0;
    if (replaced && GetAccepted(*replaced)) {
        // Must be read before the acceptance is cleared, since MultiplierEndTime() depends on it.
        // The replaced multiplier ends without OnComplete and without starting the common gap.
        remaining = std::max(0, MultiplierEndTime() - EpochSeconds());
        ClearAccepted(*replaced);
        m_offeredSet.erase(replaced);  // allows it to be offered again
    } else if (replaced) {
        // The earlier multiplier ended during the video, and the first of the series has been
        // offered in its place.
        RevokeOffer(*replaced);
    }
    m_nextMultiplier = nullptr;
    SetMultiplier(&next);
    return remaining;
}

// True from the moment the acceptance is stored, so after an exchange the new value already
// applies during the delay.
bool IdleTemplateOpportunityManager::MultiplierAccepted() const {
    const MultiplierRow* const current = Multiplier();
    return current && GetAccepted(*current);
}

int IdleTemplateOpportunityManager::MultiplierEndTime() const {
    const MultiplierRow* const current = Multiplier();
    if (!current)
        return 0;
    // The sum is formed in 64 bits and then limited: 2147483600 + 100 does not fit in a 32-bit int
    // and gives 2147483647.
    constexpr std::int64_t latest = std::numeric_limits<int>::max();
    const std::int64_t end = GetAcceptedTime(*current) + current->duration;
    return static_cast<int>(std::clamp<std::int64_t>(end, 0, latest));
}

float IdleTemplateOpportunityManager::MultiplierValue() const {
    const MultiplierRow* const current = Multiplier();
    return current ? current->multiplier : 0.0f;
}

// ---- Boosts

void IdleTemplateOpportunityManager::CheckBoost() {
    if (m_boostList.empty())
        return;
    if (m_boost) {
        if (CheckComplete(*m_boost))
            m_boost = nullptr;
        return;
    }
    m_boost = FindRandomOffer(m_boostList, [](const BoostRow&) { return true; });
    if (!m_boost)
        return;
    // With the old key in place, CheckComplete() would take the fresh offer for an accepted one.
    ClearAccepted(*m_boost);  // left over from a run that ended before the boost did
    Offer(*m_boost);
}

bool IdleTemplateOpportunityManager::AcceptBoost() {
    return m_boost && Accept(*m_boost);
}

bool IdleTemplateOpportunityManager::HasActiveBoost() const {
    return m_boost && GetAccepted(*m_boost);
}

// ---- Rewards

void IdleTemplateOpportunityManager::CheckReward() {
    if (m_rewardList.empty())
        return;
    const RewardRow* const offered = FindRandomOffer(m_rewardList, [this](const RewardRow& row) {
        return std::ranges::find(m_rewardSet, &row) == m_rewardSet.end() &&
               GameManager().CanShowRewardOpportunity(row.type);
    });
    if (offered) {
        m_rewardSet.push_back(offered);
        Offer(*offered);
    }
    // Iterates over a copy because finished rewards are erased from the original inside the loop.
    for (const RewardRow* reward : std::vector(m_rewardSet)) {
        if (CheckComplete(*reward))
            std::erase(m_rewardSet, reward);
    }
}

bool IdleTemplateOpportunityManager::AcceptReward(RewardRow::Type type) {
    const auto found = std::ranges::find(m_rewardSet, type, &RewardRow::type);
    return found != m_rewardSet.end() && Accept(**found);
}

bool IdleTemplateOpportunityManager::HasActiveReward() const {
    return std::ranges::any_of(m_rewardSet, [this](const RewardRow* reward) { return GetAccepted(*reward); });
}

// ---- Effects on the economy

double IdleTemplateOpportunityManager::GetActiveBoost(BoostRow::Type type) const {
    return HasActiveBoost() && m_boost->type == type ? m_boost->multiplier : 1.0;
}

double IdleTemplateOpportunityManager::ProductMultiplier() const {
    // An accepted multiplier of 2 with an active income boost of 3 gives 6; a part that is not
    // accepted counts as 1.
    return (MultiplierAccepted() ? MultiplierValue() : 1.0) * GetActiveBoost(BoostRow::Type::Income);
}

int IdleTemplateOpportunityManager::XpMultiplier() const {
    return static_cast<int>(GetActiveBoost(BoostRow::Type::XP));
}

double IdleTemplateOpportunityManager::SpeedBoostMultiplier() const {
    return GetActiveBoost(BoostRow::Type::Speed);
}

double IdleTemplateOpportunityManager::GetOfflineProductMultiplier(int offlineTime,
                                                                   int maximumDuration) const {
    // The test of the duration also keeps the division below from a zero divisor and the clamp
    // from an upper bound below 0.
    if (!MultiplierAccepted() || maximumDuration <= 0)
        return 1.0;
    // For an absence from 1000, an end at 1600 and a maximum of 1200, 600 seconds are covered, and
    // a multiplier of 2 gives 600 / 1200 * 2 = 1. An end before 1000 gives 0. This has to be asked
    // before Check() completes the multiplier, because afterwards the result is 1.
    const std::int64_t covered =
        std::clamp<std::int64_t>(std::int64_t{MultiplierEndTime()} - offlineTime, 0, maximumDuration);
    return static_cast<double>(covered) / maximumDuration * MultiplierValue();
}

}  // namespace Template
