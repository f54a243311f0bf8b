#pragma once

namespace Corvane {

// Marks a class whose full name is a category of log lines.
class IDebugLogType {
public:
    virtual ~IDebugLogType() = default;
};

}  // namespace Corvane
