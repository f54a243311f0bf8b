#pragma once

#include "core/updates/UpdateType.h"

#include <memory>

namespace Corvane {

class AsyncExecutorCollection;
class ObjectWrapper;

// Lets components, asset objects and managed objects receive updates only while they need them. After
// RegisterForUpdate(UpdateType::Update), OnUpdate is called from the next pass on until it returns Finished.
// Override only the passes that you register for.
class UpdatedObject {
public:
    UpdatedObject();
    virtual ~UpdatedObject();

    AsyncExecutorCollection& GetAsynchronousExecutors();
    virtual void Reset();  // cancels everything that is running
    bool IsRegisteredForUpdate(UpdateType updateType) const;
    void RegisterForUpdate(UpdateType updateType);
    virtual void UnregisterForUpdate(UpdateType updateType);

    virtual UpdateState OnUpdate();
    virtual UpdateState OnLateUpdate();
    virtual UpdateState OnFixedUpdate();

protected:
    // Registration is possible between these two; EndUpdates cancels everything that is running.
    void BeginUpdates();
    void EndUpdates();

private:
    ObjectWrapper& Wrapper() const;

    std::unique_ptr<ObjectWrapper> wrapper;
};

}  // namespace Corvane
