/*
 * Replaces the terminate handler for the lifetime of an object and restores the one it found, so
 * nested objects have to end in reverse order.
 */
#include "core/logging/UnhandledExceptionHandler.h"

#include "core/logging/DebugLogging.h"

#include <cstdlib>

namespace Corvane {
namespace {

[[noreturn]] void LogAndEnd() {
    const std::exception_ptr exception = std::current_exception();
    // Terminate can also run without an active exception, which leaves this pointer null.
    if (!exception)
        DebugLogging::LogError(UnhandledExceptionHandler::logCategory,
                               "Unhandled exception: exceptionObject = ");
    else
        DebugLogging::LogException(exception);
    std::abort();
}

}  // namespace

UnhandledExceptionHandler::UnhandledExceptionHandler() : m_before(std::set_terminate(LogAndEnd)) {}

UnhandledExceptionHandler::~UnhandledExceptionHandler() {
    std::set_terminate(m_before);
}

}  // namespace Corvane
