#pragma once

#include "engine/system/Logger.h"

#include <mutex>
#include <string>
#include <vector>

namespace Harness {

// Collects the errors and exceptions that the game logs, and passes all lines on.
class FaultsLog : public Engine::LogHandler {
public:
    explicit FaultsLog(std::shared_ptr<Engine::LogHandler> next) : m_next(std::move(next)) {}

    void LogFormat(Engine::LogLevel level, const Engine::Object* context, std::string_view format,
                   std::span<const std::string> arguments) override;
    void LogException(const std::exception_ptr& exception, const Engine::Object* context) override;

    std::vector<std::string> Take();

private:
    void Add(std::string fault);

    std::shared_ptr<Engine::LogHandler> m_next;
    std::mutex m_mutex;  // logging can happen on any thread
    std::vector<std::string> m_faults;
};

}  // namespace Harness
