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

bool BaseExecutor::End() {
    return !std::exchange(m_ended, true);
}

// The callbacks may let go of the last one who holds this executor.
void BaseExecutor::OnComplete() {
    const auto held = shared_from_this();
    if (!End())
        return;
    callbacks.onComplete(*this);
    EndExecution();
}

void BaseExecutor::OnFailed(const IError& error) {
    const auto held = shared_from_this();
    if (!End())
        return;
    callbacks.onFailed(*this, error);
    EndExecution();
}

void BaseExecutor::OnException(const std::exception_ptr& exception) {
    const auto held = shared_from_this();
    if (!End())
        return;
    callbacks.onException(*this, exception);
    EndExecution();
}

void BaseExecutor::OnCancel() {
    const auto held = shared_from_this();
    if (!End())
        return;
    callbacks.onCancel(*this);
    EndExecution();
}

}  // namespace Corvane
