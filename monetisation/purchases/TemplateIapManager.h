#pragma once

#include "core/managers/Manager.h"
#include "engine/base/Event.h"

#include <functional>
#include <string>
#include <vector>

namespace Template {

class IIapListener;

// Purchases with real money. This build has no store: the manager reports that from the start, begins no
// purchase, and never calls back.
class TemplateIapManager : public Manager {
public:
    static constexpr bool Functional = false;

    // A purchase reported by the store.
    struct Receipt {
        std::string productId;
    };
    // Called when a purchase fails. A retry is offered if the store considers it useful.
    using FailureAction = std::function<void(const std::string& message)>;
    using RetryAction = std::function<void(std::function<void()> retry)>;

    bool Initialised() const { return false; }
    bool Unavailable() const { return true; }
    bool Delayed() const { return false; }  // whether the store's response is still pending
    bool Populated() const { return false; }
    void Populate() {}
    bool HasPurchases() const { return false; }
    double TotalPurchases() const { return 0.0; }
    std::vector<std::string> ProductIdList() const { return {}; }

    bool NoAdsPurchased() const { return false; }
    bool DoubleMoneyPurchased() const { return false; }
    bool ManagerPurchased() const { return false; }
    bool ContinueSkipSupported() const { return false; }
    bool ManagerSupported() const { return false; }
    bool IsNonConsumable(const std::string&) const { return false; }
    bool HasPurchasedNonConsumable(const std::string&) const { return false; }
    bool HasProductReceipt(const std::string&) const { return false; }

    // Localised texts for display.
    std::string GetLocalisedPrice(const std::string&) const { return ""; }
    std::string NoAdsPrice() const { return GetLocalisedPrice(noAdsIap); }
    std::string DoubleMoneyPrice() const { return GetLocalisedPrice(doubleMoneyIap); }
    std::string ContinueSkipPrice() const { return GetLocalisedPrice(continueSkipIap); }
    std::string ManagerPrice() const { return GetLocalisedPrice(managerIap); }
    std::string GetProductCost(const std::string&) const { return "$0.01"; }

    // Returns whether the purchase has started.
    bool PurchaseConsumable(const std::string&, std::function<void()>, RetryAction = {}) { return false; }
    bool PurchaseNonConsumable(const std::string&, std::function<void()>, RetryAction = {}) { return false; }
    bool PurchaseNoAds(std::function<void()>, FailureAction, RetryAction = {}) { return false; }
    bool PurchaseDoubleMoney(std::function<void()>, FailureAction, RetryAction = {}) { return false; }
    bool PurchaseContinueSkip(std::function<void()>, FailureAction, RetryAction = {}) { return false; }
    bool PurchaseManager(std::function<void()>, FailureAction, RetryAction = {}) { return false; }
    bool PurchaseProductAndConfirm(const std::string&, std::function<void()>, FailureAction) { return false; }
    bool PurchaseProduct(const std::string&, std::function<void(const Receipt&)>, FailureAction) {
        return false;
    }
    void ConfirmPurchase(const Receipt&) {}
    bool RestorePurchases(std::function<void(bool)> = {}) { return false; }
    void RegisterListener(IIapListener&) {}
    void UnregisterListener(IIapListener&) {}

    Event<const std::string&> OnConsumablePurchased;  // the product id
    Event<const std::string&> OnNonConsumablePurchased;
    Event<> OnNoAdsPurchased;
    Event<const std::vector<std::string>&> OnIapInitialised;  // the product ids
    Event<> OnInitialised;
    Event<> OnInitialisationFailed;
    Event<> OnInitialisationDelayed;

    void OnInitialise() override;

private:
    FIELDS(Manager)

    std::string noAdsIap, doubleMoneyIap, continueSkipIap, managerIap;
};

}  // namespace Template
