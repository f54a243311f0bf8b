#pragma once

#include "core/operations/AsynchronousOperation.h"

namespace Corvane {

// Callbacks that report the end of a network operation. Exactly one of them is called, once.
template <class TStatus>
class INetworkOperationCommon {
public:
    virtual ~INetworkOperationCommon() = default;
    virtual void OnIncomplete(TStatus status) = 0;
    virtual void OnTimeout() = 0;
    virtual void OnFailed(const IError& error) = 0;
    virtual void OnException(const std::exception_ptr& exception) = 0;
    virtual void OnCancel() = 0;
};
template <class TStatus, class... TData>
class INetworkOperation : public INetworkOperationCommon<TStatus> {
public:
    virtual void OnComplete(TStatus status, TData... data) = 0;
};

// The default implementation, with an event for each outcome. Without a listener only exceptions are logged.
template <class TStatus, class... TData>
class DefaultNetworkOperation : public INetworkOperation<TStatus, TData...>, private AsynchronousFailures {
public:
    Event<TStatus, TData...> completeAction;
    Event<TStatus> incompleteAction;
    Event<> timeoutAction;
    using AsynchronousFailures::cancelAction;
    using AsynchronousFailures::exceptionAction;
    using AsynchronousFailures::failedAction;

    void OnComplete(TStatus status, TData... data) override { completeAction(status, data...); }
    void OnIncomplete(TStatus status) override { incompleteAction(status); }
    void OnTimeout() override { timeoutAction(); }
    void OnFailed(const IError& error) override { failedAction(error); }
    void OnException(const std::exception_ptr& exception) override { Throw(exception); }
    void OnCancel() override { cancelAction(); }
};

}  // namespace Corvane
