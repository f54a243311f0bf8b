#pragma once

#include "engine/running/Routine.h"

#include <memory>
#include <vector>

namespace Engine {

class Component;
class Runtime;

// The routines of the running game, in the order of their starts.
class Routines {
public:
    explicit Routines(Runtime& runtime);
    ~Routines();

    RoutineHandle Start(Component& owner, Routine routine);
    void StopAll(const Component& owner);

    void Step();                            // those that waited for a frame, a time or an ended operation
    void EndOfFrame();                      // those that waited for drawing
    void OperationEnded(const Operation&);  // those that waited for it, at once

private:
    void Resume(const std::shared_ptr<RunningRoutine>& running);
    template <class Due>
    void ResumeWhere(Due due);

    Runtime& m_runtime;
    std::vector<std::shared_ptr<RunningRoutine>> m_running;
};

}  // namespace Engine
