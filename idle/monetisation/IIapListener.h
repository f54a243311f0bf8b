#pragma once

#include <string>

namespace Template {

// Receives events of the store for real-money purchases.
class IIapListener {
public:
    virtual ~IIapListener() = default;
    virtual void OnInitializeSuccess() = 0;
    virtual void OnInitializeFailure() = 0;
    virtual bool OnPurchaseComplete(const std::string& productId) = 0;  // returns whether it was credited
    virtual void OnRestorePurchasesComplete(bool result) = 0;
    virtual void OnPurchaseFailure(const std::string& productId, const std::string& reason) = 0;
};

}  // namespace Template
