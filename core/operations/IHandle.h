#pragma once

namespace Corvane {

// Controls a running operation.
class IHandle {
public:
    virtual ~IHandle() = default;
    virtual bool Cancel() = 0;  // returns false when there was nothing to cancel
};

}  // namespace Corvane
