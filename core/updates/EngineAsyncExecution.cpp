#include "core/updates/EngineAsyncExecution.h"

#include "engine/base/Error.h"

namespace Corvane {

void EngineAsyncExecution::AddUpdateDelegate(const UpdateDelegate& delegateToAdd, UpdateType updateType) {
    collectionsByType[updateType].AddDelegate(delegateToAdd);
}

void EngineAsyncExecution::RemoveUpdateDelegate(const UpdateDelegate& delegateToRemove,
                                                UpdateType updateType) {
    const auto found = collectionsByType.find(updateType);
    if (found == collectionsByType.end())
        throw Engine::KeyNotFound("Nobody registered for " + Engine::NameOf(updateType));
    found->second.RemoveDelegate(delegateToRemove);
}

const UpdateCollection* EngineAsyncExecution::Collection(UpdateType updateType) const {
    const auto found = collectionsByType.find(updateType);
    return found == collectionsByType.end() ? nullptr : &found->second;
}

void EngineAsyncExecution::Pass(UpdateType updateType) {
    const auto found = collectionsByType.find(updateType);
    if (found != collectionsByType.end())
        found->second.Update();
}

}  // namespace Corvane
