#pragma once

#include "core/updates/UpdateType.h"

#include <memory>

namespace Corvane {

class AsyncExecutorCollection;
class ObjectWrapper;

// What components, asset objects and managed objects have in common: they can be called on each pass for as
// long as they need to, and cost nothing otherwise. RegisterForUpdate(UpdateType::Update) has OnUpdate
// called, from the next pass on, until that returns Finished. An object overrides only the passes that it
// registers for.
class UpdatedObject {
public:
    UpdatedObject();
    virtual ~UpdatedObject();

    AsyncExecutorCollection& GetAsynchronousExecutors();
    virtual void Reset();  // ends everything that goes on
    bool IsRegisteredForUpdate(UpdateType updateType) const;
    void RegisterForUpdate(UpdateType updateType);
    virtual void UnregisterForUpdate(UpdateType updateType);

    virtual UpdateState OnUpdate();
    virtual UpdateState OnLateUpdate();
    virtual UpdateState OnFixedUpdate();

protected:
    // Registering is possible between the two; the second ends what goes on.
    void BeginUpdates();
    void EndUpdates();

private:
    ObjectWrapper& Wrapper() const;

    std::unique_ptr<ObjectWrapper> wrapper;
};

}  // namespace Corvane
