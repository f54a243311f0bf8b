#pragma once

namespace Corvane {

// Marks a class whose full name is a log category.
class IDebugLogType {
public:
    virtual ~IDebugLogType() = default;
};

}  // namespace Corvane
