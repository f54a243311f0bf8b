/*
 * Creates the clients and request queues as objects managed by RestManager, and gives clients
 * access to the ExecutionManager. A client uses that to bring its answers to the main thread, so
 * OnRegister has to run before a request is sent.
 */
#include "services/web/RestManager.h"

#include "core/logging/DebugLogging.h"
#include "core/managers/Initialiser.h"
#include "core/operations/ExecutionManager.h"
#include "services/web/RequestQueue.h"
#include "services/web/RestClientWrapper.h"

#include <fmt/format.h>

namespace Corvane {

std::string RestManager::LogCategory() {
    return DebugLogging::GetLogCategory(typeid(RestManager));
}

// Dereferences the pointer that OnRegister fills, so it must not be called earlier.
ExecutionManager& RestManager::GetExecutionManager() const {
    return *executionManager;
}

void RestManager::OnRegister() {
    Manager::OnRegister();
    executionManager = GetInitialiser()->AcquireManager<ExecutionManager>();
}

std::shared_ptr<RestManager::IClient> RestManager::CreateClient(const std::string& url, SubSystem subSystem,
                                                                bool persistDeactivate) {
    // Checked before anything is created, so a call with another subsystem leaves no managed
    // object behind.
    if (subSystem != SubSystem::DefaultClient)
        throw NotImplemented(
            fmt::format("Rest SubSystem {} is not implemented", static_cast<int>(subSystem)));
    DebugLogging::Log<RestManager>(fmt::format("Creating libcurl client: URL: {}", url));
    const auto client = CreateManagedObject<RestClientWrapper>(url);
    if (persistDeactivate)
        PersistManagedObject(*client);
    return client;
}

std::shared_ptr<RestManager::RequestQueue> RestManager::CreateQueue() {
    return CreateManagedObject<RequestQueue>();
}

}  // namespace Corvane
