#pragma once

#include "core/EngineAssetObject.h"
#include "core/EngineBehaviour.h"
#include "core/managers/IManaged.h"
#include "core/managers/Manager.h"
#include "core/notifications/IListenAndNotify.h"
#include "core/updates/UpdatedObject.h"
#include "engine/objects/Objects.h"

namespace Corvane {

// The shared part of all three kinds of managed object: access to the owner and its notification bus.
template <class TManager>
class OwnedBy : public IManaged, public ForwardsNotifications, public INotificationListener {
public:
    TManager* GetManager() const { return m_manager.Get(); }
    BaseManager* Owner() const final { return m_manager.Get(); }
    Initialiser* GetInitialiser() const { return m_manager ? m_manager->GetInitialiser() : nullptr; }

protected:
    void BeginManaged(BaseManager& owner) final { OnInitialise(dynamic_cast<TManager&>(owner)); }
    virtual void OnInitialise(TManager& ownerManager) {
        if (m_manager)
            throw InvalidOperation("Object has already been registered with a manager");
        m_manager = ownerManager;
    }
    virtual void OnShutdown() {
        StopListener(this);
        m_manager = nullptr;
    }
    IListenAndNotify* NotificationBus() const final {
        return dynamic_cast<IListenAndNotify*>(m_manager.Get());
    }

private:
    BackRef<TManager> m_manager;
};

// A plain C++ object of a manager. It can receive updates while it is managed.
template <class TManager>
class ManagedObject : public OwnedBy<TManager>, public UpdatedObject {
public:
    void Dispose() override {
        if (this->Owner())
            OnShutdown();
    }

protected:
    void OnInitialise(TManager& ownerManager) override {
        BeginUpdates();
        OwnedBy<TManager>::OnInitialise(ownerManager);
    }
    void OnShutdown() override {
        EndUpdates();
        OwnedBy<TManager>::OnShutdown();
    }
};

// A component of a manager. Releasing it does not destroy its scene object. If that is destroyed first, the
// component leaves the manager.
template <class TManager>
class ManagedBehaviour : public EngineBehaviour, public OwnedBy<TManager> {
public:
    // One that was never active gets no last hook, and leaves its manager here.
    ~ManagedBehaviour() override {
        if (BaseManager* owner = this->Owner())
            owner->ForgetManagedObject(*this);
    }
    void Dispose() override {
        if (this->Owner())
            OnShutdown();
    }

protected:
    void OnShutdown() override {
        OwnedBy<TManager>::OnShutdown();
        Destroy(static_cast<Component*>(this));
    }
    void Destroyed() override {
        if (BaseManager* owner = this->Owner()) {
            owner->ForgetManagedObject(*this);
            Dispose();
        }
        EngineBehaviour::Destroyed();
    }

private:
    FIELDS(EngineBehaviour)
};

// An asset object of a manager.
template <class TManager>
class ManagedAssetObject : public EngineAssetObject, public OwnedBy<TManager> {
public:
    void Dispose() override {
        if (this->Owner())
            this->OnShutdown();
        EngineAssetObject::Dispose();
    }

private:
    FIELDS(EngineAssetObject)
};

}  // namespace Corvane
