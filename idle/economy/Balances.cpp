/*
 * Keeps the player's balances and moves rewards from the deferred balance to the spendable one.
 * The setters and the release of a reward all go through Change, which validates, stores and then
 * notifies. Soft, deferred and bank money belong to a world, while hard currency is shared. A
 * reward is added to the deferred balance when it is created and moved to the currency by Release;
 * if the game ends in between, ApplyDeferredCurrency pays it at the next scene setup.
 */
#include "engine/classes/Value.h"
#include "idle/balancing/ModifierRows.h"
#include "idle/economy/IdleTemplateGameManager.h"
#include "idle/economy/StoredProgress.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <utility>

namespace Template {

namespace {

// A null event means that the change is silent. Infinity and NaN are refused before anything is
// stored, because later additions could not bring such a balance back to a normal number.
void Change(StoredValue<double>& balance, double value, const Event<double, double>* hasChanged) {
    if (!std::isfinite(value))
        throw ArgumentError(fmt::format("A balance cannot become {}", Value(value).Text()));
    // An equal value is skipped only if the balance is already known. The first write is therefore
    // stored even when it equals the default that the getter would return.
    if (balance.IsKnown() && balance.Get(0.0) == value)
        return;
    const double old = balance.IsKnown() ? balance.Get(0.0) : value;
    balance.Set(value);
    if (hasChanged)
        (*hasChanged)(old, value);
}

}  // namespace

// Until a balance has been stored, the world's starting currency stands in for it.
double IdleTemplateGameManager::Currency() const {
    const int world = World();
    return m_progress->Currency(world).Get(GetStartingCurrency(world));
}

void IdleTemplateGameManager::SetCurrency(double value) {
    Change(m_progress->Currency(World()), value, &CurrencyHasChanged);
}

double IdleTemplateGameManager::DeferredCurrency() const {
    return m_progress->DeferredCurrency(World()).Get(0.0);
}

void IdleTemplateGameManager::SetDeferredCurrency(double value) {
    // No event is passed, so listeners hear of a reward when it reaches the currency.
    Change(m_progress->DeferredCurrency(World()), value, nullptr);
}

double IdleTemplateGameManager::BankCurrency() const {
    return m_progress->BankCurrency(World()).Get(0.0);
}

void IdleTemplateGameManager::SetBankCurrency(double value) {
    Change(m_progress->BankCurrency(World()), value, &BankCurrencyHasChanged);
}

double IdleTemplateGameManager::HardCurrency() const {
    return m_progress->hardCurrency.Get(Globals().initialHardCurrency);
}

void IdleTemplateGameManager::SetHardCurrency(double value) {
    Change(m_progress->hardCurrency, value, &HardCurrencyHasChanged);
}

double IdleTemplateGameManager::GetStartingCurrency(int world) const {
    return GetWorld(world).initialCurrency;
}

// Pays rewards whose dialog was still open when an earlier run ended.
void IdleTemplateGameManager::ApplyDeferredCurrency() {
    const double due = DeferredCurrency();
    SetDeferredCurrency(0.0);  // first, so that nothing is paid again if a listener fails
    // Runs even with nothing due. In a new world this stores the starting currency, so later
    // changes to the balancing data no longer alter it.
    SetCurrency(Currency() + due);
}

// ---- Rewards

IdleTemplateGameManager::DeferredCurrencyChange::DeferredCurrencyChange(IdleTemplateGameManager& manager,
                                                                        double amount)
    : m_manager(manager), m_world(manager.World()), m_amount(amount) {
    manager.SetDeferredCurrency(manager.DeferredCurrency() + amount);
}

// The link must not be null. It is dereferenced for the manager before the body moves it into
// m_link.
IdleTemplateGameManager::DeferredCurrencyChange::DeferredCurrencyChange(Reward link, double amount)
    : DeferredCurrencyChange(*link->m_manager, amount) {
    m_link = std::move(link);
}

double IdleTemplateGameManager::DeferredCurrencyChange::LinkedAmount() const {
    return m_amount + (m_link ? m_link->LinkedAmount() : 0.0);
}

// Pays the reward to the world in which it was earned, even if the player has changed worlds since.
void IdleTemplateGameManager::DeferredCurrencyChange::Release() {
    StoredValue<double>& deferred = m_manager->m_progress->DeferredCurrency(m_world);
    StoredValue<double>& currency = m_manager->m_progress->Currency(m_world);
    const bool isShown = m_world == m_manager->World();
    // Emptying the amount before any balance changes makes a second Release pay nothing, even if a
    // listener calls it during the first.
    const double amount = std::exchange(m_amount, 0.0);
    // With 50 deferred and a reward of 20, this leaves 30 deferred, and the next statement adds 20
    // to the currency.
    Change(deferred, deferred.Get(0.0) - amount, nullptr);
    Change(currency, currency.Get(m_manager->GetStartingCurrency(m_world)) + amount,
           isShown ? &m_manager->CurrencyHasChanged : nullptr);
    if (m_link)
        m_link->Release();
}

}  // namespace Template
