#pragma once

#include "core/Namespaces.h"
#include "engine/running/Routine.h"

#include <memory>
#include <optional>

namespace Corvane {

// Steps a routine by hand. Unlike one that the game runs, it belongs to no object, and nothing waits for it:
// whoever steps it decides when it goes on.
class CoroutineWrapper {
public:
    explicit CoroutineWrapper(Routine routine);

    bool isFinished() const;
    bool isUpdating() const { return !isFinished(); }
    // Runs it to its next wait and returns that; nullopt when it has ended or only waits for the next frame.
    // Throws what the routine throws, which ends it.
    std::optional<RoutineWait> Update();
    void Dispose();  // the remaining steps never run

private:
    std::shared_ptr<RunningRoutine> currentEnumerators;
};

}  // namespace Corvane
