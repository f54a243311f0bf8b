#pragma once

#include "core/collections/DeferredDictionary.h"
#include "core/updates/UpdateCollection.h"
#include "core/updates/UpdateType.h"
#include "engine/objects/Component.h"
#include "engine/running/Routine.h"

#include <map>

namespace Corvane {

class CoroutineExecutor;

// Runs the update passes for all registered objects, from below the persistent root. This replaces a frame
// hook for each object.
class EngineAsyncExecution : public Component {
public:
    void AddUpdateDelegate(const UpdateDelegate& delegateToAdd, UpdateType updateType = UpdateType::Update);
    void RemoveUpdateDelegate(const UpdateDelegate& delegateToRemove,
                              UpdateType updateType = UpdateType::Update);
    const UpdateCollection* Collection(UpdateType updateType) const;  // null: nothing was ever registered

    RoutineHandle CreateCoroutineForExecutor(Routine routine, const CoroutineExecutor& executor);
    void CancelCoroutineExecutor(const CoroutineExecutor& executor);
    int MaxConcurrentCoroutines() const { return maxConcurrentCoroutines; }
    int TotalSpawnedCoroutines() const { return totalSpawnedCoroutines; }

    // Hidden, because routines here must be started by an executor, which cancels them with their owner.
    [[noreturn]] void StartRoutine(Routine routine);
    [[noreturn]] void StopRoutines();

protected:
    void Frame() override { Pass(UpdateType::Update); }
    void LateFrame() override { Pass(UpdateType::LateUpdate); }
    void PhysicsStep() override { Pass(UpdateType::FixedUpdate); }

private:
    FIELDS(Component)

    void Pass(UpdateType updateType);

    std::map<UpdateType, UpdateCollection> collectionsByType;
    DeferredDictionary<const CoroutineExecutor*, RoutineHandle> coroutinesByExecutor;  // the running ones
    int maxConcurrentCoroutines = 0;
    int totalSpawnedCoroutines = 0;
};

}  // namespace Corvane
