/*
 * Drives the update delegates and tracks the coroutines of executors. Delegates are grouped by
 * update type, and each engine hook runs the group of its type through Pass. A coroutine is
 * entered under its executor before it starts, and the entry is removed when that executor ends.
 */
#include "core/updates/EngineAsyncExecution.h"

#include "engine/base/Error.h"

#include <fmt/format.h>

#include <algorithm>

namespace Corvane {

void EngineAsyncExecution::AddUpdateDelegate(const UpdateDelegate& delegateToAdd, UpdateType updateType) {
    // The first registration for a type creates its collection, which stays even after its last
    // delegate is removed.
    collectionsByType[updateType].AddDelegate(delegateToAdd);
}

void EngineAsyncExecution::RemoveUpdateDelegate(const UpdateDelegate& delegateToRemove,
                                                UpdateType updateType) {
    const auto found = collectionsByType.find(updateType);
    if (found == collectionsByType.end())
        throw KeyNotFound(fmt::format("Nobody registered for {}", NameOf(updateType)));
    found->second.RemoveDelegate(delegateToRemove);
}

const UpdateCollection* EngineAsyncExecution::Collection(UpdateType updateType) const {
    const auto found = collectionsByType.find(updateType);
    return found == collectionsByType.end() ? nullptr : &found->second;
}

// The first step runs immediately and may be the last one. Then the executor has ended before the handle is
// stored.
RoutineHandle EngineAsyncExecution::CreateCoroutineForExecutor(Routine routine,
                                                               const CoroutineExecutor& executor) {
    // Entered with an empty handle before the start, because an executor that ends in the first
    // step looks up and removes this entry.
    coroutinesByExecutor.Add(&executor, {});
    ++totalSpawnedCoroutines;
    // Counts the new coroutine too, even if it ends in its first step.
    maxConcurrentCoroutines = std::max(maxConcurrentCoroutines, coroutinesByExecutor.Count());
    // Names the base class explicitly, as this class's own StartRoutine only throws.
    const RoutineHandle handle = Component::StartRoutine(std::move(routine));
    // Setting the handle without this check would bring back the entry of an executor that has
    // already ended.
    if (coroutinesByExecutor.ContainsKey(&executor))
        coroutinesByExecutor.Set(&executor, handle);
    return handle;
}

void EngineAsyncExecution::CancelCoroutineExecutor(const CoroutineExecutor& executor) {
    // During the first step this is still the empty handle, so CoroutineExecutor::BeginExecution
    // stops the routine once it has the real one.
    RoutineHandle running = coroutinesByExecutor[&executor];
    running.Stop();
    coroutinesByExecutor.Remove(&executor);
}

void EngineAsyncExecution::StartRoutine(Routine) {
    throw NotSupported("Method is not supported in the Corvane engine.");
}

void EngineAsyncExecution::StopRoutines() {
    throw NotSupported("Method is not supported in the Corvane engine.");
}

void EngineAsyncExecution::Pass(UpdateType updateType) {
    const auto found = collectionsByType.find(updateType);
    if (found != collectionsByType.end())
        found->second.Update();
}

}  // namespace Corvane
