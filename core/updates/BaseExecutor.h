#pragma once

#include "core/operations/AsynchronousOperation.h"
#include "core/operations/IHandle.h"

#include <memory>
#include <string>
#include <vector>

namespace Corvane {

class EngineAsyncExecution;

// Something that runs over several frames until it completes, fails or is cancelled. Only the first outcome
// counts; later ones are ignored. It has ended when its callbacks are called, so they may throw, destroy its
// owner, or start another one.
class BaseExecutor : public IAsynchronousOperation,
                     public IHandle,
                     public std::enable_shared_from_this<BaseExecutor> {
public:
    struct Callbacks {
        Event<BaseExecutor&> onCancel, onComplete;
        Event<BaseExecutor&, const IError&> onFailed;
        Event<BaseExecutor&, const std::exception_ptr&> onException;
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
    std::weak_ptr<std::vector<std::shared_ptr<BaseExecutor>>> m_collection;  // contains it until it ends
    bool m_ended = false;
};

}  // namespace Corvane
