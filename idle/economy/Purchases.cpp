#include "core/logging/DebugLogging.h"
#include "idle/balancing/ProgressionRows.h"
#include "idle/economy/IdleTemplateGameManager.h"
#include "monetisation/purchases/TemplateIapManager.h"

#include <algorithm>

namespace Template {

// ---- The store panel. There is none yet.

void IdleTemplateGameManager::ShowIapStorePanel() {}

bool IdleTemplateGameManager::IapVisible() const {
    return false;
}

void IdleTemplateGameManager::ShowManagerIapError(Action) {}

void IdleTemplateGameManager::ShowIapError(const std::string&, const std::string&, const std::string&,
                                           Action) {}

void IdleTemplateGameManager::ShowIapRetry(Action, Action) {}

// ---- Hard currency

void IdleTemplateGameManager::OnConsumablePurchased(const std::string& id) {
    const auto pack = std::ranges::find_if(IapList(), [&](const auto& row) { return row->id == id; });
    if (pack == IapList().end())
        return;
    SetHardCurrency(HardCurrency() + (*pack)->value);
    LogHardCurrencySource("Purchase", id, (*pack)->value);
}

// ---- The idle manager

bool IdleTemplateGameManager::HasManager() const {
    return GetIapManager()->ManagerPurchased();
}

bool IdleTemplateGameManager::ManagerAvailable() const {
    return GetIapManager()->ManagerSupported() && (SupportsManager() || HasManager());
}

std::string IdleTemplateGameManager::ManagerPrice() const {
    return GetIapManager()->ManagerPrice();
}

// The player can press nothing until the store has answered. It answers in a later frame, or not at all.
void IdleTemplateGameManager::PurchaseManager(Action completionAction, Action failureAction) {
    const auto log = [](const std::string& what) {
        DebugLogging::Log<IdleTemplateGameManager>("PurchaseManager" + what);
    };
    log("");
    const auto busy = std::make_shared<std::shared_ptr<BusyBlocker>>();
    const auto succeeded = [this, log, busy, completionAction] {
        log(": Success");
        busy->reset();
        if (completionAction)
            completionAction();
        ManagerHasBeenPurchased();
    };
    const auto failed = [log, busy, failureAction](const std::string& reason) {
        log(": Failure: " + reason);
        busy->reset();
        if (failureAction)
            failureAction();
    };
    if (GetIapManager()->PurchaseManager(succeeded, failed)) {
        *busy = SetBusy();
    } else if (failureAction) {
        failureAction();
    }
}

void IdleTemplateGameManager::RestorePurchases() {
    const auto busy = std::make_shared<std::shared_ptr<BusyBlocker>>();
    const auto restored = [this, busy, hadManager = HasManager()](bool) {
        busy->reset();
        if (!hadManager && HasManager())
            ManagerHasBeenPurchased();
    };
    if (GetIapManager()->RestorePurchases(restored))
        *busy = SetBusy();
}

}  // namespace Template
