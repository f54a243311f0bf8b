#pragma once

#include "core/managers/Manager.h"
#include "engine/base/Event.h"

#include <functional>
#include <string>
#include <vector>

namespace Template {

class IIapListener;

// Purchases with real money. This build has no store: the manager reports that from the start, begins no
// purchase, and never calls back. A build with a store derives from this class, and its initialiser acquires
// the derived one.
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

    virtual bool Initialised() const { return false; }
    virtual bool Unavailable() const { return true; }
    virtual bool Delayed() const { return false; }  // whether the store's response is still pending
    virtual bool Populated() const { return false; }
    virtual void Populate() {}
    virtual bool HasPurchases() const { return false; }
    virtual double TotalPurchases() const { return 0.0; }
    virtual std::vector<std::string> ProductIdList() const { return {}; }

    virtual bool NoAdsPurchased() const { return false; }
    virtual bool DoubleMoneyPurchased() const { return false; }
    virtual bool ManagerPurchased() const { return false; }
    virtual bool ContinueSkipSupported() const { return false; }
    virtual bool ManagerSupported() const { return false; }
    virtual bool IsNonConsumable(const std::string&) const { return false; }
    virtual bool HasPurchasedNonConsumable(const std::string&) const { return false; }
    virtual bool HasProductReceipt(const std::string&) const { return false; }

    // Localised texts for display.
    virtual std::string GetLocalisedPrice(const std::string&) const { return ""; }
    std::string NoAdsPrice() const { return GetLocalisedPrice(noAdsIap); }
    std::string DoubleMoneyPrice() const { return GetLocalisedPrice(doubleMoneyIap); }
    std::string ContinueSkipPrice() const { return GetLocalisedPrice(continueSkipIap); }
    std::string ManagerPrice() const { return GetLocalisedPrice(managerIap); }
    virtual std::string GetProductCost(const std::string&) const { return "$0.01"; }

    // Returns whether the purchase has started.
    virtual bool PurchaseConsumable(const std::string&, std::function<void()>, RetryAction = {}) {
        return false;
    }
    virtual bool PurchaseNonConsumable(const std::string&, std::function<void()>, RetryAction = {}) {
        return false;
    }
    virtual bool PurchaseNoAds(std::function<void()>, FailureAction, RetryAction = {}) { return false; }
    virtual bool PurchaseDoubleMoney(std::function<void()>, FailureAction, RetryAction = {}) { return false; }
    virtual bool PurchaseContinueSkip(std::function<void()>, FailureAction, RetryAction = {}) {
        return false;
    }
    virtual bool PurchaseManager(std::function<void()>, FailureAction, RetryAction = {}) { return false; }
    virtual bool PurchaseProductAndConfirm(const std::string&, std::function<void()>, FailureAction) {
        return false;
    }
    virtual bool PurchaseProduct(const std::string&, std::function<void(const Receipt&)>, FailureAction) {
        return false;
    }
    virtual void ConfirmPurchase(const Receipt&) {}
    virtual bool RestorePurchases(std::function<void(bool)> = {}) { return false; }
    virtual void RegisterListener(IIapListener&) {}
    virtual void UnregisterListener(IIapListener&) {}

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
