/*
 * Connects the game to its in-app purchases: the store panel, currency packs and the idle manager.
 * The panel is held weakly, and the methods that show or query it go through one lookup that
 * yields null while it is unusable, so they then do nothing. Purchase replies come back in
 * callbacks, which lift the busy blocker before they tell the rest of the game.
 */
#include "core/logging/DebugLogging.h"
#include "idle/balancing/ProgressionRows.h"
#include "idle/menus/store/IapPanel.h"
#include "idle/monetisation/TemplateIapManager.h"

#include <fmt/format.h>

#include <algorithm>

namespace Template {

// ---- The store panel. Games without packs do not have one.

void IdleTemplateGameManager::LoadIap(const std::shared_ptr<IAssetHandle>& parentHandle) {
    const auto setup = [this](const std::shared_ptr<IapPanel>& panel) {
        m_iapPanel = panel;
        panel->Setup(*this);
    };
    GetUiManager()->Load<IapPanel>("uiscene_iap", UiManager::Operation<IapPanel>(setup), parentHandle);
}

// Null until the panel is loaded and has a manager, and again once it is destroyed, so callers
// must test the result. The returned pointer keeps the panel alive while it is used.
std::shared_ptr<IdleTemplateGameManager::IapPanel> IdleTemplateGameManager::HardCurrencyShop() const {
    const std::shared_ptr<IapPanel> panel = m_iapPanel.lock();
    return panel && panel->GetManager() ? panel : nullptr;
}

void IdleTemplateGameManager::ShowIapStorePanel() {
    if (const auto store = HardCurrencyShop()) {
        store->SetMode(IapPanelMode::Store);
        store->SetVisible(true);
    }
}

bool IdleTemplateGameManager::IapVisible() const {
    const auto store = HardCurrencyShop();
    return store && store->Visible();
}

// Without a usable panel nothing is shown and buttonAction is dropped, not run.
void IdleTemplateGameManager::ShowManagerIapError(Action buttonAction) {
    if (const auto store = HardCurrencyShop())
        store->ShowManagerFailed(std::move(buttonAction));
}

void IdleTemplateGameManager::ShowIapError(const std::string& title, const std::string& body,
                                           const std::string& buttonText, Action buttonAction) {
    if (const auto store = HardCurrencyShop())
        store->ShowError({title, body, buttonText}, std::move(buttonAction));
}

void IdleTemplateGameManager::ShowIapRetry(Action buttonAction, Action closeAction) {
    if (const auto store = HardCurrencyShop()) {
        store->ClearMode();
        store->SetVisible(true);
        store->ShowRetry(std::move(buttonAction), std::move(closeAction));
    }
}

// ---- Hard currency

void IdleTemplateGameManager::OnConsumablePurchased(const std::string& id) {
    // An id that is not in IapList credits nothing and logs nothing.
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
    // A manager that was already bought stays available even if SupportsManager() is false, but
    // not without ManagerSupported().
    return GetIapManager()->ManagerSupported() && (SupportsManager() || HasManager());
}

std::string IdleTemplateGameManager::ManagerPrice() const {
    return GetIapManager()->ManagerPrice();
}

// Input is blocked until the store responds, which happens in a later frame or not at all.
void IdleTemplateGameManager::PurchaseManager(Action completionAction, Action failureAction) {
    const auto log = [](const std::string& what) {
        DebugLogging::Log<IdleTemplateGameManager>(fmt::format("PurchaseManager{}", what));
    };
    log("");
    // The callbacks are built before the blocker exists, so they share a slot that is filled once
    // the purchase has started. Resetting the slot lets go of the blocker.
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
        // PurchaseManager returned false: no blocker was set, and the caller is told here.
        failureAction();
    }
}

void IdleTemplateGameManager::RestorePurchases() {
    const auto busy = std::make_shared<std::shared_ptr<BusyBlocker>>();
    // hadManager is captured before the restore begins, so the notification is sent only when
    // ownership goes from false to true. A player who already had the manager causes none.
    const auto restored = [this, busy, hadManager = HasManager()](bool) {
        busy->reset();
        if (!hadManager && HasManager())
            ManagerHasBeenPurchased();
    };
    if (GetIapManager()->RestorePurchases(restored))
        *busy = SetBusy();
}

}  // namespace Template
