#pragma once

namespace Corvane {

class BaseManager;

// What belongs to exactly one manager, and ends with it or before.
class IManaged {
public:
    virtual ~IManaged() = default;
    virtual BaseManager* Owner() const = 0;
    virtual void Dispose() = 0;

protected:
    friend class BaseManager;
    virtual void BeginManaged(BaseManager& owner) = 0;  // an error when it has an owner
};

}  // namespace Corvane
