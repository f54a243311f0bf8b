#pragma once

namespace Corvane {

class BaseManager;

// An object owned by exactly one manager, and disposed with it at the latest.
class IManaged {
public:
    virtual ~IManaged() = default;
    virtual BaseManager* Owner() const = 0;
    virtual void Dispose() = 0;

protected:
    friend class BaseManager;
    virtual void BeginManaged(BaseManager& owner) = 0;  // an error when it already has an owner
};

}  // namespace Corvane
