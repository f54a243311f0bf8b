#pragma once

#include "core/Namespaces.h"
#include "core/operations/IError.h"
#include "engine/base/Event.h"

#include <exception>
#include <functional>
#include <memory>
#include <type_traits>

namespace Corvane {

// How the end of an operation is told to the code that began it: one of these is called, once.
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

// The failures of an operation, each with what happens when nobody listens: a failure and an exception are
// logged, a cancellation is silence.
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

// The usual operation: a value with a callback for each end. Copies share nothing. What it is made from must
// outlive it.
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
    // Replaces the completion and hands the failures on.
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
