#pragma once

#include "core/managers/Manager.h"
#include "engine/base/Event.h"

#include <functional>
#include <string>
#include <vector>

namespace Template {

class IIapListener;

// Purchases for real money. This build has no store behind it: it says so from the start, begins no purchase,
// and calls nobody back.
class TemplateIapManager : public Manager {
public:
    static constexpr bool Functional = false;

    // A purchase that the store has reported.
    struct Receipt {
        std::string productId;
    };
    // Told to whoever has begun a purchase. A retry is offered when the store thinks that it may help.
    using FailureAction = std::function<void(const std::string& message)>;
    using RetryAction = std::function<void(std::function<void()> retry)>;

    bool Initialised() const { return false; }
    bool Unavailable() const { return true; }
    bool Delayed() const { return false; }  // the store has not answered yet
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

    // Texts as the player is to see them.
    std::string GetLocalisedPrice(const std::string&) const { return ""; }
    std::string NoAdsPrice() const { return GetLocalisedPrice(noAdsIap); }
    std::string DoubleMoneyPrice() const { return GetLocalisedPrice(doubleMoneyIap); }
    std::string ContinueSkipPrice() const { return GetLocalisedPrice(continueSkipIap); }
    std::string ManagerPrice() const { return GetLocalisedPrice(managerIap); }
    std::string GetProductCost(const std::string&) const { return "$0.01"; }

    // Whether the purchase has begun.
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

    Event<const std::string&> OnConsumablePurchased;  // the product's id
    Event<const std::string&> OnNonConsumablePurchased;
    Event<> OnNoAdsPurchased;
    Event<const std::vector<std::string>&> OnIapInitialised;  // the ids of the store's products
    Event<> OnInitialised;
    Event<> OnInitialisationFailed;
    Event<> OnInitialisationDelayed;

    void OnInitialise() override;

private:
    FIELDS(Manager)

    std::string noAdsIap, doubleMoneyIap, continueSkipIap, managerIap;
};

}  // namespace Template
