#include "engine/classes/Value.h"
#include "idle/balancing/ModifierRows.h"
#include "idle/economy/IdleTemplateGameManager.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <utility>

namespace Template {

IdleTemplateGameManager::WorldBalances& IdleTemplateGameManager::BalancesOf(int world) const {
    WorldBalances& balances = m_balances[world];
    if (balances.currency.Key().empty()) {
        balances.currency = StoredValue<double>(GetCurrencyKey(world));
        balances.deferredCurrency = StoredValue<double>(GetDeferredCurrencyKey(world));
        balances.bankCurrency = StoredValue<double>(GetBankCurrencyKey(world));
    }
    return balances;
}

void IdleTemplateGameManager::Change(StoredValue<double>& balance, double value,
                                     const Event<double, double>* hasChanged) {
    if (!std::isfinite(value))
        throw ArgumentError(fmt::format("A balance cannot become {}", Value(value).Text()));
    if (balance.IsKnown() && balance.Get(0.0) == value)
        return;
    const double old = balance.IsKnown() ? balance.Get(0.0) : value;
    balance.Set(value);
    if (hasChanged)
        (*hasChanged)(old, value);
}

double IdleTemplateGameManager::Currency() const {
    const int world = World();
    return BalancesOf(world).currency.Get(GetStartingCurrency(world));
}

void IdleTemplateGameManager::SetCurrency(double value) {
    Change(BalancesOf(World()).currency, value, &CurrencyHasChanged);
}

double IdleTemplateGameManager::DeferredCurrency() const {
    return BalancesOf(World()).deferredCurrency.Get(0.0);
}

void IdleTemplateGameManager::SetDeferredCurrency(double value) {
    Change(BalancesOf(World()).deferredCurrency, value, nullptr);
}

double IdleTemplateGameManager::BankCurrency() const {
    return BalancesOf(World()).bankCurrency.Get(0.0);
}

void IdleTemplateGameManager::SetBankCurrency(double value) {
    Change(BalancesOf(World()).bankCurrency, value, &BankCurrencyHasChanged);
}

double IdleTemplateGameManager::HardCurrency() const {
    return m_hardCurrency.Get(Globals().initialHardCurrency);
}

void IdleTemplateGameManager::SetHardCurrency(double value) {
    Change(m_hardCurrency, value, &HardCurrencyHasChanged);
}

double IdleTemplateGameManager::GetStartingCurrency(int world) const {
    return GetWorld(world).initialCurrency;
}

// Pays rewards whose dialog was still open when an earlier run ended.
void IdleTemplateGameManager::ApplyDeferredCurrency() {
    const double due = DeferredCurrency();
    SetDeferredCurrency(0.0);  // first, so that nothing is paid again if a listener fails
    SetCurrency(Currency() + due);
}

// ---- Rewards

IdleTemplateGameManager::DeferredCurrencyChange::DeferredCurrencyChange(IdleTemplateGameManager& manager,
                                                                        double amount)
    : m_manager(manager), m_world(manager.World()), m_amount(amount) {
    manager.SetDeferredCurrency(manager.DeferredCurrency() + amount);
}

IdleTemplateGameManager::DeferredCurrencyChange::DeferredCurrencyChange(Reward link, double amount)
    : DeferredCurrencyChange(*link->m_manager, amount) {
    m_link = std::move(link);
}

double IdleTemplateGameManager::DeferredCurrencyChange::LinkedAmount() const {
    return m_amount + (m_link ? m_link->LinkedAmount() : 0.0);
}

// Pays the reward to the world in which it was earned, even if the player has changed worlds since.
void IdleTemplateGameManager::DeferredCurrencyChange::Release() {
    WorldBalances& balances = m_manager->BalancesOf(m_world);
    const bool isShown = m_world == m_manager->World();
    const double amount = std::exchange(m_amount, 0.0);
    m_manager->Change(balances.deferredCurrency, balances.deferredCurrency.Get(0.0) - amount, nullptr);
    m_manager->Change(balances.currency,
                      balances.currency.Get(m_manager->GetStartingCurrency(m_world)) + amount,
                      isShown ? &m_manager->CurrencyHasChanged : nullptr);
    if (m_link)
        m_link->Release();
}

}  // namespace Template
