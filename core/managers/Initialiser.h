#pragma once

#include "core/managers/ManagerRoot.h"
#include "engine/classes/Classes.h"
#include "engine/objects/SceneObjectLookups.h"

#include <fmt/format.h>

#include <exception>
#include <string>
#include <vector>

namespace Corvane {

class DebugLoggingConfigurationManager;
class ExecutionManager;
class NotificationManager;

// Stands on a root of every scene that starts something. On its first frame it names the managers that the
// scene needs, one AcquireManager after the other, in OnInitialise. All of the start begins here.
class Initialiser : public EngineBehaviour, public INotificationListener {
public:
    // Only from OnInitialise, its own or a manager's, and from a manager's OnRegister.
    template <class TManager>
    TManager& AcquireManager() {
        return static_cast<TManager&>(managerRoot->AcquireManager(RegisteredClass(typeid(TManager)), *this));
    }
    // By the exact class under which the manager was acquired.
    template <class TManager>
    TManager& GetManager() const {
        if (TManager* manager = TryGetManager<TManager>())
            return *manager;
        throw KeyNotFound(fmt::format("The manager {} is not acquired", ReadableName(typeid(TManager))));
    }
    template <class TManager>
    TManager* TryGetManager() const {
        return static_cast<TManager*>(FindManager(KeyOf<TManager>()));
    }
    template <class TInterface>
    std::vector<TInterface*> GetManagerImplementerList() const {
        return managerRoot->GetManagerImplementerList<TInterface>();
    }
    std::vector<BaseManager*> AcquiredManagers() const { return managerRoot->MappedManagers(); }
    bool InInitialise() const { return managerRoot->InInitialise(); }

    DebugLoggingConfigurationManager* GetDebugLoggingConfigurationManager() const;
    ExecutionManager* GetExecutionManager() const;
    NotificationManager* GetNotificationManager() const;

    // A start that failed: logs why, and lets the initialiser react. Without a window the program ends.
    void InitialisationException(const std::exception_ptr& exception);
    bool HasFailed() const { return m_hasFailed; }  // nothing more is loaded then

    virtual void OnInitialise();
    virtual void OnActivate();
    virtual void OnDeactivate();
    virtual void OnShutdown();
    virtual void OnPause(bool paused) { (void)paused; }

protected:
    virtual BaseManager* FindManager(TypeKey type) const { return managerRoot->TryGetManager(type); }
    virtual void OnInitialisationException(const std::exception_ptr& exception) { (void)exception; }

    void Created() override;
    void FirstFrame() override;
    void Destroyed() override;
    void Paused(bool paused) override;
    void Quitting() override;

private:
    FIELDS(EngineBehaviour)

    BackRef<ManagerRoot> managerRoot;
    bool activated = false;
    bool previousePauseState = false;
    bool m_hasFailed = false;
    BackRef<DebugLoggingConfigurationManager> m_logging;
    BackRef<ExecutionManager> m_execution;
    BackRef<NotificationManager> m_notifications;
};

}  // namespace Corvane
