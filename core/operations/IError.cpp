/*
 * Writes errors to the debug log, either as a text under its category or as a stored exception.
 */
#include "core/operations/IError.h"

#include "core/logging/DebugLogging.h"

namespace Corvane {

std::string LogError::CategoryOf(const std::type_info& type) {
    return DebugLogging::GetLogCategory(type);
}

void LogError::Log() const {
    DebugLogging::LogError(logCategory, message);
}

void ExceptionError::Log() const {
    DebugLogging::LogException(exception);
}

}  // namespace Corvane
