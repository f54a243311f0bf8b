/*
 * Advances a routine one step per Update call and hands its wait to the caller, who decides when
 * to call again.
 */
#include "core/updates/CoroutineWrapper.h"

#include "engine/running/Routines.h"

namespace Corvane {

CoroutineWrapper::CoroutineWrapper(Routine routine)
    : currentEnumerators(std::make_shared<RunningRoutine>(std::move(routine))) {}

bool CoroutineWrapper::isFinished() const {
    return currentEnumerators->stopped;
}

std::optional<RoutineWait> CoroutineWrapper::Update() {
    // The step may destroy this wrapper, so a local reference keeps the routine's state alive
    // until the wait has been read.
    const std::shared_ptr<RunningRoutine> held = currentEnumerators;
    if (held->stopped)
        return std::nullopt;
    if (const std::exception_ptr thrown = held->Step())
        std::rethrow_exception(thrown);
    const bool waits = !held->stopped && held->wait.what != RoutineWait::For::NextFrame;
    return waits ? std::optional(held->wait) : std::nullopt;
}

void CoroutineWrapper::Dispose() {
    currentEnumerators->Stop();
}

}  // namespace Corvane
