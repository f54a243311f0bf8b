/*
 * Reports how an operation failed through its three events, falls back to the log for errors and
 * exceptions, and can pass the outcomes on to another operation.
 */
#include "core/operations/AsynchronousOperation.h"

#include "core/logging/DebugLogging.h"

namespace Corvane {

void AsynchronousFailures::Fail(const IError& error) {
    if (failedAction.HasHandlers())
        failedAction(error);
    else
        error.Log();
}

void AsynchronousFailures::Throw(const std::exception_ptr& exception) {
    if (!exceptionAction.HasHandlers())
        return DebugLogging::LogException(exception);
    try {
        exceptionAction(exception);
    } catch (...) {
        DebugLogging::LogError(
            OperationLog::Category,
            "Avoid throwing exceptions during exception actions. It prevents the calling code "
            "from continuing");
        DebugLogging::LogException(std::current_exception());
        // The caller of OnException gets the exception of the handler, after it has been logged.
        throw;
    }
}

// The handlers hold a plain reference, so the other operation must exist for as long as these
// events can fire.
void AsynchronousFailures::Forward(IAsynchronousOperationFailure& other) {
    failedAction.Add([&other](const IError& error) { other.OnFailed(error); });
    exceptionAction.Add([&other](const std::exception_ptr& exception) { other.OnException(exception); });
    cancelAction.Add([&other] { other.OnCancel(); });
}

}  // namespace Corvane
