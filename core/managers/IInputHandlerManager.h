#pragma once

namespace Corvane {

// A manager that can claim pointer input. Code that handles touches in the world must ask each of these
// managers first.
class IInputHandlerManager {
public:
    virtual ~IInputHandlerManager() = default;
    virtual bool IsHandlingInput() const = 0;
    virtual bool IsHandlingInput(int pointerId) const = 0;
};

}  // namespace Corvane
