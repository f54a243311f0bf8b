#pragma once

#include <string>

namespace Template {

// Hears what the store for real money reports.
class IIapListener {
public:
    virtual ~IIapListener() = default;
    virtual void OnInitializeSuccess() = 0;
    virtual void OnInitializeFailure() = 0;
    virtual bool OnPurchaseComplete(const std::string& productId) = 0;  // whether it has been credited
    virtual void OnRestorePurchasesComplete(bool result) = 0;
    virtual void OnPurchaseFailure(const std::string& productId, const std::string& reason) = 0;
};

}  // namespace Template
