#pragma once

namespace Corvane {

// A manager that may use a pointer itself. Code that reads touches in the world asks each one first.
class IInputHandlerManager {
public:
    virtual ~IInputHandlerManager() = default;
    virtual bool IsHandlingInput() const = 0;
    virtual bool IsHandlingInput(int pointerId) const = 0;
};

}  // namespace Corvane
