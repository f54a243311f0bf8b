/*
 * Runs a routine inside a wrapper routine that reports its end as completion or exception.
 * BeginExecution hands the wrapper to the engine handler, whose first step runs before the handle
 * comes back, so m_isBeginning covers that gap. EndExecution clears the flag and removes the
 * handler's entry.
 */
#include "core/updates/CoroutineExecutor.h"

#include "core/updates/EngineAsyncExecution.h"

namespace Corvane {

std::shared_ptr<CoroutineExecutor> CoroutineExecutor::Create(Routine routine) {
    const auto executor = std::make_shared<CoroutineExecutor>();
    executor->m_initial = std::move(routine);
    return executor;
}

void CoroutineExecutor::BeginExecution(EngineAsyncExecution& handler) {
    BaseExecutor::BeginExecution(handler);
    const auto self = std::static_pointer_cast<CoroutineExecutor>(shared_from_this());
    m_isBeginning = true;
    m_running = handler.CreateCoroutineForExecutor(Run(self, *std::exchange(m_initial, std::nullopt)), *this);
    if (!std::exchange(m_isBeginning, false))
        m_running.Stop();  // the first step has ended its owner
}

// The shared pointer is a parameter by value, so the routine itself keeps the executor alive while
// it runs.
Routine CoroutineExecutor::Run(std::shared_ptr<CoroutineExecutor> self, Routine routine) {
    std::exception_ptr thrown;
    try {
        co_await std::move(routine);
    } catch (...) {
        thrown = std::current_exception();
    }
    // Reported outside the try block, so an exception from an onComplete callback isn't taken for
    // one from the routine.
    if (thrown)
        self->OnException(thrown);
    else
        self->OnComplete();
}

void CoroutineExecutor::EndExecution() {
    m_isBeginning = false;
    // Must come before the base call, which clears the handler.
    if (EngineAsyncExecution* handler = executionHandler())
        handler->CancelCoroutineExecutor(*this);
    BaseExecutor::EndExecution();
}

bool CoroutineExecutor::Cancel() {
    if (!IsExecuting())
        throw InvalidOperation("Cannot cancel a coroutine that isn't currently executing.");
    OnCancel();
    return true;
}

}  // namespace Corvane
