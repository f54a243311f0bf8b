#pragma once

#include "engine/running/Operation.h"

#include <concepts>
#include <coroutine>
#include <exception>
#include <memory>
#include <utility>

namespace Engine {

class Object;
class Routines;
struct RunningRoutine;

// What a routine is waiting for.
struct RoutineWait {
    enum class For { NextFrame, EndOfFrame, Seconds, RealSeconds, Operation } what = For::NextFrame;
    float seconds = 0.0f;
    std::shared_ptr<Operation> operation = nullptr;
};

inline RoutineWait NextFrame() {
    return {RoutineWait::For::NextFrame};
}
inline RoutineWait EndOfFrame() {  // after drawing
    return {RoutineWait::For::EndOfFrame};
}
inline RoutineWait Seconds(float scaled) {
    return {RoutineWait::For::Seconds, scaled};
}
inline RoutineWait RealSeconds(float unscaled) {
    return {RoutineWait::For::RealSeconds, unscaled};
}

// Work that spans many frames, written as a coroutine and started by Component::StartRoutine:
//
//     Routine Conveyor::Carry(Ref<Transform> cube) {
//         while (cube->Position().x < m_End) {
//             cube->SetPosition(...);
//             co_await NextFrame();
//         }
//         co_await Drop(cube);  // another routine, in the same frame
//     }
//
// Pass arguments by value and never use a lambda with captures: references and captures would be dangling
// after the first step.
class Routine {
public:
    struct promise_type;
    using Coroutine = std::coroutine_handle<promise_type>;

    Routine(Routine&& other) noexcept : m_coroutine(std::exchange(other.m_coroutine, nullptr)) {}
    Routine& operator=(Routine&& other) noexcept {
        std::swap(m_coroutine, other.m_coroutine);
        return *this;
    }
    ~Routine() {
        if (m_coroutine)
            m_coroutine.destroy();
    }

    // Awaiting a routine runs it as part of the caller.
    bool await_ready() const { return !m_coroutine || m_coroutine.done(); }
    Coroutine await_suspend(Coroutine outer);
    void await_resume() const;

private:
    friend class Routines;
    friend struct RunningRoutine;
    friend struct promise_type;
    Routine() = default;
    explicit Routine(Coroutine coroutine) : m_coroutine(coroutine) {}

    Coroutine m_coroutine = nullptr;
};

struct Routine::promise_type {
    struct Waiting {
        promise_type& promise;
        RoutineWait wait;
        bool await_ready() const;
        void await_suspend(Coroutine coroutine);
        void await_resume() const {}
    };
    struct Ended {
        bool await_ready() const noexcept { return false; }
        std::coroutine_handle<> await_suspend(Coroutine coroutine) const noexcept {
            const Coroutine outer = coroutine.promise().outer;
            return outer ? std::coroutine_handle<>(outer) : std::noop_coroutine();
        }
        void await_resume() const noexcept {}
    };

    Routine get_return_object() { return Routine(Coroutine::from_promise(*this)); }
    std::suspend_always initial_suspend() const { return {}; }
    Ended final_suspend() const noexcept { return {}; }
    void return_void() const {}
    void unhandled_exception() { exception = std::current_exception(); }

    Waiting await_transform(RoutineWait wait) { return {*this, std::move(wait)}; }
    template <std::derived_from<Operation> O>
    Waiting await_transform(std::shared_ptr<O> operation) {
        return {*this, {RoutineWait::For::Operation, 0.0f, std::move(operation)}};
    }
    Routine&& await_transform(Routine&& inner) { return std::move(inner); }

    RunningRoutine* running = nullptr;
    Coroutine outer = nullptr;
    std::exception_ptr exception;
};

// Refers to a running routine. Dropping the handle does not stop it.
class RoutineHandle {
public:
    RoutineHandle() = default;
    // The remaining steps never run. If called from within the routine, it continues up to its next co_await.
    void Stop();
    bool IsRunning() const;

private:
    friend class Routines;
    explicit RoutineHandle(std::weak_ptr<RunningRoutine> running) : m_running(std::move(running)) {}
    std::weak_ptr<RunningRoutine> m_running;
};

}  // namespace Engine
