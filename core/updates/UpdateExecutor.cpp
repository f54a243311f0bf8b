/*
 * Ties a callback to an update pass. BeginExecution registers the executor for its pass type,
 * HandleUpdate runs the callback and stores its result, and EndExecution marks it as finished and
 * unregisters it. All of them share m_state, which also decides whether Cancel is allowed.
 */
#include "core/updates/UpdateExecutor.h"

#include "core/updates/EngineAsyncExecution.h"

namespace Corvane {

std::shared_ptr<UpdateExecutor> UpdateExecutor::Create(std::function<UpdateState()> onUpdate,
                                                       UpdateType updateType) {
    const auto executor = std::make_shared<UpdateExecutor>();
    executor->m_onUpdate = std::move(onUpdate);
    executor->m_updateType = updateType;
    return executor;
}

void UpdateExecutor::BeginExecution(EngineAsyncExecution& handler) {
    BaseExecutor::BeginExecution(handler);
    handler.AddUpdateDelegate(Self(), m_updateType);
}

std::shared_ptr<UpdateExecutor> UpdateExecutor::Self() {
    return std::static_pointer_cast<UpdateExecutor>(shared_from_this());
}

UpdateState UpdateExecutor::HandleUpdate() {
    const UpdateState result = m_onUpdate();
    // If EndExecution ran inside the callback, m_state is already Finished. Storing an Updating
    // result would then revive the executor, and a Finished one would call OnComplete as well.
    if (m_state == UpdateState::Finished)  // cancelled by its own callback
        return UpdateState::Finished;
    m_state = result;
    if (result == UpdateState::Finished)
        OnComplete();
    return result;
}

void UpdateExecutor::EndExecution() {
    m_state = UpdateState::Finished;
    if (EngineAsyncExecution* handler = executionHandler())
        handler->RemoveUpdateDelegate(Self(), m_updateType);
    BaseExecutor::EndExecution();
}

bool UpdateExecutor::Cancel() {
    if (!IsExecuting())
        throw InvalidOperation("Cannot cancel an update-executor that isn't currently executing.");
    OnCancel();
    return true;
}

}  // namespace Corvane
