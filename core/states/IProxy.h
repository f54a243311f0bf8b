#pragma once

namespace Corvane {

// Marks an interface through which a controller or a state reaches what it works on.
class IProxy {
public:
    virtual ~IProxy() = default;
};

}  // namespace Corvane
