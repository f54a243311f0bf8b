#pragma once

#include "core/operations/AsynchronousOperation.h"
#include "core/operations/IHandle.h"

#include <memory>
#include <string>

namespace Corvane {

class EngineAsyncExecution;

// Something that runs over several frames until it completes, fails or is cancelled. Only the first outcome
// counts; later ones are ignored.
class BaseExecutor : public IAsynchronousOperation,
                     public IHandle,
                     public std::enable_shared_from_this<BaseExecutor> {
public:
    struct Callbacks {
        Event<BaseExecutor&> onCancel, onComplete;
        Event<BaseExecutor&, const IError&> onFailed;
        Event<BaseExecutor&, const std::exception_ptr&> onException;

        // Calls action(executor, ...) for every possible outcome.
        template <class Action>
        void AddToAll(const Action& action) {
            onCancel.Add(action);
            onComplete.Add(action);
            onFailed.Add(action);
            onException.Add(action);
        }
    };

    virtual bool IsExecuting() const = 0;
    virtual std::string debugInfo() const = 0;

    void OnComplete() override;
    void OnFailed(const IError& error) override;
    void OnException(const std::exception_ptr& exception) override;
    void OnCancel() override;

    Callbacks callbacks;

protected:
    friend class AsyncExecutorCollection;
    virtual void BeginExecution(EngineAsyncExecution& handler);
    virtual void EndExecution();
    EngineAsyncExecution* executionHandler() const;

private:
    template <class Callback, class... Reason>
    void End(const Callback& callback, const Reason&... reason);

    BackRef<EngineAsyncExecution> m_handler;
    bool m_ended = false;
};

}  // namespace Corvane
