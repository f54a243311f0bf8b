#pragma once

#include "core/managers/ManagerRoot.h"
#include "engine/classes/Classes.h"
#include "engine/objects/SceneObjectLookups.h"

#include <fmt/format.h>

#include <exception>
#include <vector>

namespace Corvane {

class DebugLoggingConfigurationManager;
class ExecutionManager;
class NotificationManager;

// Every scene that starts part of the game has one on a root object. In its first frame, OnInitialise calls
// AcquireManager for each manager that the scene needs. This is where the whole start-up begins.
class Initialiser : public EngineBehaviour, public INotificationListener {
public:
    // Only call this from OnInitialise, of an initialiser or manager, or from a manager's OnRegister.
    template <class TManager>
    TManager& AcquireManager() {
        return static_cast<TManager&>(managerRoot->AcquireManager(RegisteredClass(typeid(TManager)), *this));
    }
    // TManager must be the exact class with which the manager was acquired.
    template <class TManager>
    TManager& GetManager() const {
        if (TManager* manager = TryGetManager<TManager>())
            return *manager;
        throw KeyNotFound(fmt::format("The manager {} is not acquired", ReadableName(typeid(TManager))));
    }
    template <class TManager>
    TManager* TryGetManager() const {
        return static_cast<TManager*>(managerRoot->TryGetManager(KeyOf<TManager>()));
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

    // Handles a failed start: logs the reason and lets the initialiser react. A headless program ends.
    void InitialisationException(const std::exception_ptr& exception);
    bool HasFailed() const { return m_hasFailed; }  // no further scenes are loaded after a failure

    virtual void OnInitialise();
    virtual void OnActivate();
    virtual void OnDeactivate();
    virtual void OnShutdown();
    virtual void OnPause(bool paused) { (void)paused; }

protected:
    virtual void OnInitialisationException(const std::exception_ptr& exception) { (void)exception; }

    void Created() override;
    void FirstFrame() override;
    void Destroyed() override;
    void Paused(bool paused) override;
    void Quitting() override;

private:
    FIELDS(EngineBehaviour)

    Initialiser* FindPrevious() const;  // in another scene; null at the first start

    BackRef<ManagerRoot> managerRoot;
    bool activated = false;
    bool previousePauseState = false;
    bool m_hasFailed = false;
    BackRef<DebugLoggingConfigurationManager> m_logging;
    BackRef<ExecutionManager> m_execution;
    BackRef<NotificationManager> m_notifications;
};

}  // namespace Corvane
