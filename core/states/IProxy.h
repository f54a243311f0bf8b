#pragma once

namespace Corvane {

// Marks an interface through which a controller or state accesses its target.
class IProxy {
public:
    virtual ~IProxy() = default;
};

}  // namespace Corvane
