/*
 * Runs the hand-over from one scene's initialiser to the next. FirstFrame opens an acquisition on
 * the shared ManagerRoot, deactivates the previous initialiser, lets OnInitialise acquire the
 * managers, closes the acquisition and only then activates this one. Managers acquired again are
 * carried over, the others are shut down. A failure on the way is logged and rethrown.
 */
#include "core/managers/Initialiser.h"

#include "core/logging/DebugLogging.h"
#include "core/logging/DebugLoggingConfigurationManager.h"
#include "core/managers/HierarchyHelper.h"
#include "core/notifications/NotificationManager.h"
#include "core/operations/ExecutionManager.h"
#include "engine/running/Runtime.h"
#include "engine/scenes/Scenes.h"
#include "engine/system/Logger.h"

#include <fmt/format.h>

namespace Corvane {

void Initialiser::Created() {
    // The root is shared by the initialisers of all scenes: the first one creates it, later ones
    // find it.
    managerRoot = HierarchyHelper::GetChildOfCorvaneRoot<ManagerRoot>();
    EngineBehaviour::Created();
}

void Initialiser::FirstFrame() {
    DebugLogging::Log<Initialiser>(fmt::format("Activating initialiser: {}", GetClass().Name()));
    try {
        // This must come before OnInitialise, because AcquireManager throws outside an
        // acquisition.
        managerRoot->BeginManagerAcquisition();
        if (Initialiser* previous = FindPrevious())
            previous->OnDeactivate();
        OnInitialise();
        managerRoot->EndManagerAcquisition();
        OnActivate();
    } catch (...) {
        InitialisationException(std::current_exception());
        throw;
    }
}

Initialiser* Initialiser::FindPrevious() const {
    for (const auto& scene : Current().GetScenes().All()) {
        // Without this, the search could return this initialiser itself, which would then be
        // deactivated during its own start.
        if (scene.get() == GetSceneObject().GetScene())
            continue;
        if (Initialiser* initialiser = ManagerRoot::GetInitialiser(*scene))
            return initialiser;
    }
    return nullptr;
}

// An override that does not call this leaves the three getters returning null, and managers then
// have no notification bus.
void Initialiser::OnInitialise() {
    m_logging = AcquireManager<DebugLoggingConfigurationManager>();
    m_execution = AcquireManager<ExecutionManager>();
    m_notifications = AcquireManager<NotificationManager>();
}

void Initialiser::OnActivate() {
    DebugLogging::Log<Initialiser>(fmt::format("OnActivate: {}", GetClass().Name()));
    activated = true;
}

void Initialiser::OnDeactivate() {
    DebugLogging::Log<Initialiser>(fmt::format("OnDeactivate: {}", GetClass().Name()));
    activated = false;
}

void Initialiser::OnShutdown() {
    DebugLogging::Log<Initialiser>(fmt::format("OnShutdown: {}", GetClass().Name()));
    // The reference is still null if the start failed before the notification manager was
    // acquired.
    if (m_notifications)
        m_notifications->StopListener(this);
}

void Initialiser::Destroyed() {
    OnShutdown();
    DebugLogging::Log<Initialiser>(fmt::format("OnDestroy: {}", GetClass().Name()));
    EngineBehaviour::Destroyed();
}

void Initialiser::Paused(bool paused) {
    // The state is recorded even while inactive, but only a change while active is reported. For
    // example, true, true, false gives OnPause(true) and OnPause(false), one call each.
    if (std::exchange(previousePauseState, paused) != paused && activated)
        OnPause(paused);
}

void Initialiser::Quitting() {
    EngineBehaviour::Quitting();
    // Quitting counts as a last pause, and is not reported again if the game is already paused.
    if (!std::exchange(previousePauseState, true))
        OnPause(true);
}

DebugLoggingConfigurationManager* Initialiser::GetDebugLoggingConfigurationManager() const {
    return m_logging.Get();
}

ExecutionManager* Initialiser::GetExecutionManager() const {
    return m_execution.Get();
}

NotificationManager* Initialiser::GetNotificationManager() const {
    return m_notifications.Get();
}

void Initialiser::InitialisationException(const std::exception_ptr& exception) {
    // Set before the hook below, so that HasFailed() is already true inside it.
    m_hasFailed = true;
    DebugLogging::LogError<Initialiser>(
        fmt::format("Exception thrown during initialisation: This will result in a failure to load the game "
                    "properly: Exception: {}",
                    TextOf(exception)));
    OnInitialisationException(exception);
    if (Current().IsHeadless())
        Current().AskToQuit(1);
}

}  // namespace Corvane
