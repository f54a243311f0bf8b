/*
 * Runs coroutines across frames. Start runs a routine up to its first wait, which await_suspend
 * records in the RunningRoutine; Step, EndOfFrame and OperationEnded later resume those whose wait
 * is over. Nested routines share one RunningRoutine, whose `innermost` is the coroutine to resume.
 * Stopping frees the outermost coroutine and with it the nested ones, but never during a step.
 */
#include "engine/running/Routines.h"

#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"

namespace Engine {

RunningRoutine::RunningRoutine(Routine started, Component* component)
    : owner(component), routine(std::move(started)), innermost(routine.m_coroutine) {
    // The promise keeps this address, so the object must not move.
    innermost.promise().running = this;
}

std::exception_ptr RunningRoutine::Step() {
    inStep = true;
    wait.operation.reset();
    innermost.resume();
    inStep = false;
    // Read before Stop, which frees the coroutine together with its promise.
    const std::exception_ptr thrown = routine.m_coroutine.promise().exception;
    if (stopped || routine.m_coroutine.done())
        Stop();
    return thrown;
}

void RunningRoutine::Stop() {
    // A coroutine cannot be destroyed while it runs, so a stop from within is only noted here and
    // completed at the end of Step.
    stopped = true;
    if (!inStep)
        routine = Routine();
}

Routine::Coroutine Routine::await_suspend(Coroutine outer) {
    promise_type& promise = m_coroutine.promise();
    promise.outer = outer;
    promise.running = outer.promise().running;
    // Returning the handle starts the inner routine at once, in the same frame. When it ends, its
    // final suspension continues `outer`.
    return m_coroutine;
}

void Routine::await_resume() const {
    if (m_coroutine && m_coroutine.promise().exception)
        std::rethrow_exception(m_coroutine.promise().exception);
}

bool Routine::promise_type::Waiting::await_ready() const {
    // A missing or finished operation does not suspend. Other waits do, even for zero seconds.
    return wait.what == RoutineWait::For::Operation && (!wait.operation || wait.operation->IsDone());
}

void Routine::promise_type::Waiting::await_suspend(Coroutine coroutine) {
    const Clock& clock = Current().GetClock();
    RunningRoutine& running = *promise.running;
    running.innermost = coroutine;
    running.since = clock.FrameNumber();
    // Seconds(2) at scaled time 5 gives 7. Waits without a duration ignore this value.
    running.until = wait.what == RoutineWait::For::Seconds ? clock.Time() + wait.seconds
                                                           : clock.RealTime() + wait.seconds;
    running.wait = std::move(wait);
}

void RoutineHandle::Stop() {
    if (const auto running = m_running.lock())
        running->Stop();
}

bool RoutineHandle::IsRunning() const {
    const auto running = m_running.lock();
    return running && !running->stopped;
}

Routines::Routines(Runtime& runtime) : m_runtime(runtime) {}
Routines::~Routines() = default;

RoutineHandle Routines::Start(Component& owner, Routine routine) {
    if (!owner.IsAlive() || !owner.GetSceneObject().IsActiveInTree()) {
        m_runtime.Warn("A routine cannot run on an inactive object", &owner);
        return {};
    }
    const auto running = std::make_shared<RunningRoutine>(std::move(routine), &owner);
    owner.m_hasRoutines = true;
    // Listed before its first step, so that StopAll finds it if the routine stops its owner's
    // routines.
    m_running.push_back(running);
    Resume(running);
    return RoutineHandle(running);
}

void Routines::StopAll(const Component& owner) {
    // Index-based, since what a routine held may start another one when it is freed.
    for (std::size_t index = 0; index < m_running.size(); ++index) {
        if (m_running[index]->owner == &owner)
            m_running[index]->Stop();
    }
}

void Routines::Resume(const std::shared_ptr<RunningRoutine>& running) {
    // The argument may be an element of m_running, which can be reallocated when the routine
    // starts another one.
    const std::shared_ptr<RunningRoutine> held = running;
    if (const std::exception_ptr thrown = held->Step())
        m_runtime.Report(thrown, held->owner);
}

template <class Due>
void Routines::ResumeWhere(Due due) {
    // The count is fixed beforehand, so routines started during the pass are not resumed in it.
    for (std::size_t index = 0, all = m_running.size(); index < all; ++index) {
        // The inStep check must precede `due`: during a step `wait.operation` is empty, and Step
        // would dereference it.
        const RunningRoutine& running = *m_running[index];
        if (!running.stopped && !running.inStep && due(running))
            Resume(m_running[index]);
    }
}

void Routines::Step() {
    const Clock& clock = m_runtime.GetClock();
    ResumeWhere([&](const RunningRoutine& running) {
        switch (running.wait.what) {
            case RoutineWait::For::NextFrame:
                // Frame numbers keep a routine from resuming twice in one frame.
                return running.since < clock.FrameNumber();
            case RoutineWait::For::Seconds:
                return running.since < clock.FrameNumber() && running.until <= clock.Time();
            case RoutineWait::For::RealSeconds:
                return running.since < clock.FrameNumber() && running.until <= clock.RealTime();
            case RoutineWait::For::Operation:
                return running.wait.operation->IsDone();
            case RoutineWait::For::EndOfFrame:
                return false;
        }
        return false;
    });
    std::erase_if(m_running, [](const auto& running) { return running->stopped && !running->inStep; });
}

void Routines::EndOfFrame() {
    ResumeWhere(
        [](const RunningRoutine& running) { return running.wait.what == RoutineWait::For::EndOfFrame; });
}

void Routines::OperationEnded(const Operation& operation) {
    ResumeWhere([&](const RunningRoutine& running) {
        return running.wait.what == RoutineWait::For::Operation && running.wait.operation.get() == &operation;
    });
}

void Operation::End() {
    // Set before resuming, so that a routine that awaits the same operation again continues
    // without suspending.
    m_done = true;
    if (IsRunning())
        Current().GetRoutines().OperationEnded(*this);
}

}  // namespace Engine
