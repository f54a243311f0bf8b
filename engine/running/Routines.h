#pragma once

#include "engine/running/Routine.h"

#include <cstdint>
#include <exception>
#include <memory>
#include <vector>

namespace Engine {

class Component;
class Runtime;

// A routine between two of its steps, together with those that it awaits.
struct RunningRoutine {
    explicit RunningRoutine(Routine started, Component* component = nullptr);

    // Runs it to its next wait or its end, and returns what it has thrown. Hold it meanwhile, since the step
    // may drop it.
    std::exception_ptr Step();
    void Stop();  // frees everything that it holds, unless it is stopping itself

    Component* owner;  // whatever ends it stops its routines first; null if stepped by hand
    Routine routine;
    Routine::Coroutine innermost;  // the one to resume next
    RoutineWait wait;
    double until = 0.0;
    std::uint32_t since = 0;
    bool stopped = false;
    bool inStep = false;
};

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
