#pragma once

namespace Corvane {

// What a caller gets for something that goes on.
class IHandle {
public:
    virtual ~IHandle() = default;
    virtual bool Cancel() = 0;  // whether there was something to cancel
};

}  // namespace Corvane
