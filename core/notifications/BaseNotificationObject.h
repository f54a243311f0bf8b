/*
 * Creates asset objects that can listen and trigger through their initialiser's bus, with or
 * without a proxy to a target. Create makes the asset and runs Setup before handing it out; an
 * object made in another way needs Setup called before it listens or triggers.
 */
#pragma once

#include "core/EngineAssetObject.h"
#include "core/managers/Initialiser.h"
#include "core/notifications/IListenAndNotify.h"
#include "engine/objects/Objects.h"

namespace Corvane {

// An asset object that uses an initialiser's notification bus. It stops listening when it is reset or
// disposed.
class BaseNotificationObject : public EngineAssetObject,
                               public ForwardsNotifications,
                               public INotificationListener {
public:
    template <class TController>
    static Ref<TController> Create(Initialiser& initialiser) {
        const auto controller = CreateAsset<TController>();
        controller->Setup(initialiser);
        return controller;
    }

    virtual void Setup(Initialiser& initialiser);
    Initialiser* GetInitialiser() const { return m_initialiser.Get(); }

    void Reset() override;
    void Dispose() override;

protected:
    IListenAndNotify* NotificationBus() const override;

private:
    FIELDS(EngineAssetObject)

    BackRef<Initialiser> m_initialiser;
    BackRef<NotificationManager> m_notificationManager;
};

// A notification object that accesses its target through a proxy.
template <class TProxy>
class BaseNotificationObjectWithProxy : public BaseNotificationObject {
public:
    template <class TController>
    static Ref<TController> Create(Initialiser& initialiser, TProxy& proxy) {
        const auto controller = CreateAsset<TController>();
        controller->Setup(initialiser, proxy);
        return controller;
    }

    // Blocks the setup without a proxy, which would leave m_proxy null; being final, it cannot be
    // reopened by a subclass.
    void Setup(Initialiser&) final { throw InvalidOperation("Incorrect version of Setup() called."); }
    virtual void Setup(Initialiser& initialiser, TProxy& proxy) {
        // The qualified call skips the override above, which throws.
        BaseNotificationObject::Setup(initialiser);
        // Just the address is kept, so the proxy must stay alive until Dispose clears it.
        m_proxy = &proxy;
    }
    TProxy* proxy() const { return m_proxy; }

    void Dispose() override {
        // From here on proxy() returns null, also while the base class is disposing.
        m_proxy = nullptr;
        BaseNotificationObject::Dispose();
    }

private:
    FIELDS(BaseNotificationObject)
    TProxy* m_proxy = nullptr;
};

}  // namespace Corvane
