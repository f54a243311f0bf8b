/*
 * Holds one open purchase at a time and leaves its outcome to the test. A purchase call stores the
 * product and its callbacks through Begin and returns at once; Sell or Refuse then closes it and
 * runs the matching callback.
 */
#pragma once

#include "idle/monetisation/TemplateIapManager.h"

#include <functional>
#include <string>
#include <utility>

namespace Scripted {

// A store with real prices, in which the test decides how each purchase ends.
class Store : public Template::TemplateIapManager {
public:
    bool ManagerSupported() const override { return sellsManager; }
    bool ManagerPurchased() const override { return hasManager; }
    std::string GetLocalisedPrice(const std::string&) const override { return "$1.99"; }
    bool PurchaseConsumable(const std::string& id, std::function<void()> finished,
                            RetryAction retryAvailable) override {
        return Begin(id, std::move(finished), std::move(retryAvailable));
    }
    bool PurchaseManager(std::function<void()> completed, FailureAction failed, RetryAction) override {
        // Only this kind of purchase brings a failure callback, and Refuse uses its presence to
        // tell the two kinds apart.
        m_failed = std::move(failed);
        return Begin("manager", std::move(completed), {});
    }

    // The player has paid.
    void Sell() {
        // The purchase is recorded before End runs the finished callback, so that callback already
        // sees its effect. A purchase must be open, as End calls m_finished without checking it.
        if (m_open == "manager") {
            hasManager = true;
        } else {
            OnConsumablePurchased(m_open);
        }
        End();
    }
    void Refuse() {
        if (const auto failed = std::exchange(m_failed, nullptr)) {
            // Cleared before the callback, so code that runs in it sees no open product.
            m_open.clear();
            failed("refused");
        } else {
            // A refused consumable still runs its finished callback, but without
            // OnConsumablePurchased.
            End();
        }
    }
    void OfferRetry() {
        // Passes on an action that counts its runs in retries. The purchase begun last must be a
        // consumable, since PurchaseManager does not keep its retry action.
        m_retryAvailable([this] { ++retries; });
    }
    const std::string& Open() const { return m_open; }  // the product that is being bought

    bool sellsManager = true, hasManager = false;
    int retries = 0;

private:
    FIELDS(TemplateIapManager)

    bool Begin(const std::string& id, std::function<void()> finished, RetryAction retryAvailable) {
        m_open = id;
        m_finished = std::move(finished);
        m_retryAvailable = std::move(retryAvailable);
        return true;
    }
    void End() {
        m_open.clear();
        m_failed = nullptr;
        // The field is emptied before the call, so a callback that begins another purchase can
        // store its own callbacks without losing them afterwards.
        std::exchange(m_finished, nullptr)();
    }

    std::string m_open;
    std::function<void()> m_finished;
    FailureAction m_failed;
    RetryAction m_retryAvailable;
};

}  // namespace Scripted
