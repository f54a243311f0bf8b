#pragma once

#include "core/Namespaces.h"
#include "core/operations/IError.h"
#include "engine/base/Event.h"

#include <exception>
#include <type_traits>

namespace Corvane {

// Callbacks that report the end of an operation. Exactly one of them is called, once.
class IAsynchronousOperationFailure {
public:
    virtual ~IAsynchronousOperationFailure() = default;
    virtual void OnFailed(const IError& error) = 0;
    virtual void OnException(const std::exception_ptr& exception) = 0;
    virtual void OnCancel() = 0;
};

template <class... TData>
class IAsynchronousOperationOf : public IAsynchronousOperationFailure {
public:
    virtual void OnComplete(TData... data) = 0;
};
using IAsynchronousOperation = IAsynchronousOperationOf<>;

// The failure callbacks of an operation. Without a callback, failures and exceptions are logged, and
// cancellations are ignored.
class AsynchronousFailures {
public:
    Event<const IError&> failedAction;
    Event<const std::exception_ptr&> exceptionAction;
    Event<> cancelAction;

protected:
    void Fail(const IError& error);
    void Throw(const std::exception_ptr& exception);
    void Forward(IAsynchronousOperationFailure& other);
};

// The standard operation: a value with one callback per outcome. Copies are independent. The object that it
// is created for must outlive it.
template <class... TData>
class DefaultAsynchronousOperationOf : public IAsynchronousOperationOf<TData...>,
                                       public AsynchronousFailures {
public:
    DefaultAsynchronousOperationOf() = default;
    template <class Action>
    requires std::is_invocable_v<Action&, TData...> DefaultAsynchronousOperationOf(Action completion) {
        completionAction.Add(std::move(completion));
    }
    explicit DefaultAsynchronousOperationOf(IAsynchronousOperationOf<TData...>& other)
        : DefaultAsynchronousOperationOf([&other](TData... data) { other.OnComplete(data...); }, other) {}
    // Replaces the completion callback and keeps the failure callbacks.
    template <class Action>
    requires std::is_invocable_v<Action&, TData...> DefaultAsynchronousOperationOf(
        Action completion, IAsynchronousOperationFailure& other) {
        completionAction.Add(std::move(completion));
        Forward(other);
    }

    void OnComplete(TData... data) override { completionAction(data...); }
    void OnFailed(const IError& error) override { Fail(error); }
    void OnException(const std::exception_ptr& exception) override { Throw(exception); }
    void OnCancel() override { cancelAction(); }

    Event<TData...> completionAction;
};
using DefaultAsynchronousOperation = DefaultAsynchronousOperationOf<>;

}  // namespace Corvane
