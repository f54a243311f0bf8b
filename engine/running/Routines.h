#pragma once

#include "engine/running/Routine.h"

#include <memory>
#include <vector>

namespace Engine {

class Component;
class Runtime;

// The running routines of the game, in the order in which they were started.
class Routines {
public:
    explicit Routines(Runtime& runtime);
    ~Routines();

    RoutineHandle Start(Component& owner, Routine routine);
    void StopAll(const Component& owner);

    void Step();                            // resumes those that waited for a frame, a time or an operation
    void EndOfFrame();                      // resumes those that waited for drawing
    void OperationEnded(const Operation&);  // resumes those that waited for it, immediately

private:
    void Resume(const std::shared_ptr<RunningRoutine>& running);
    template <class Due>
    void ResumeWhere(Due due);

    Runtime& m_runtime;
    std::vector<std::shared_ptr<RunningRoutine>> m_running;
};

}  // namespace Engine
