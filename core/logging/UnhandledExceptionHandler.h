#pragma once

#include <exception>

namespace Corvane {

// Logs an uncaught exception before it ends the program.
class UnhandledExceptionHandler {
public:
    static constexpr const char* logCategory = "Unhandled Exception Handler";

    UnhandledExceptionHandler();
    ~UnhandledExceptionHandler();
    UnhandledExceptionHandler(const UnhandledExceptionHandler&) = delete;
    UnhandledExceptionHandler& operator=(const UnhandledExceptionHandler&) = delete;

private:
    std::terminate_handler m_before;
};

}  // namespace Corvane
