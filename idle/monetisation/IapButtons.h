#pragma once

#include "core/EngineBehaviour.h"
#include "idle/monetisation/TemplateIapManager.h"

namespace Template {

// Buttons for real-money purchases. Without a store they are inactive and ignore presses.
class IapButton : public EngineBehaviour {
public:
    virtual bool Active() const { return false; }
    virtual void OnPressed() {}
    TemplateIapManager* GetIapManager() const { return nullptr; }

private:
    FIELDS(EngineBehaviour)
    CALLS(OnPressed)
};

class NoAdsPurchaseButton : public IapButton {
    FIELDS(IapButton)
};

class RestorePurchasesButton : public IapButton {
public:
    void OnPressed() override {
        if (TemplateIapManager* store = GetIapManager())
            store->RestorePurchases();
    }

private:
    FIELDS(IapButton)
};

}  // namespace Template
