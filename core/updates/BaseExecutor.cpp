/*
 * Routes completion, failure, exception and cancellation through End, which detaches the executor
 * from its collection and handler and then raises the matching event. Derived classes stop their
 * own work by overriding EndExecution.
 */
#include "core/updates/BaseExecutor.h"

#include "core/updates/EngineAsyncExecution.h"

namespace Corvane {

void BaseExecutor::BeginExecution(EngineAsyncExecution& handler) {
    m_handler = handler;
}

void BaseExecutor::EndExecution() {
    m_handler = nullptr;
}

EngineAsyncExecution* BaseExecutor::executionHandler() const {
    return m_handler.Get();
}

template <class Callback, class... Reason>
void BaseExecutor::End(const Callback& callback, const Reason&... reason) {
    const auto held = shared_from_this();  // the collection may have the last reference
    // Set before anything else, so an outcome reported from EndExecution or from a callback
    // returns here.
    if (std::exchange(m_ended, true))
        return;
    // The lock fails when the collection has already been destroyed, and then there is no list to
    // leave.
    if (const auto collection = m_collection.lock())
        std::erase(*collection, held);
    EndExecution();
    callback(*this, reason...);
}

void BaseExecutor::OnComplete() {
    End(callbacks.onComplete);
}

void BaseExecutor::OnFailed(const IError& error) {
    End(callbacks.onFailed, error);
}

void BaseExecutor::OnException(const std::exception_ptr& exception) {
    End(callbacks.onException, exception);
}

void BaseExecutor::OnCancel() {
    End(callbacks.onCancel);
}

}  // namespace Corvane
