#pragma once

#include "core/updates/UpdateCollection.h"
#include "engine/objects/Component.h"

#include <map>

namespace Corvane {

// Stands below the persistent root and runs the passes over everybody who registered, in the place of a frame
// hook for each.
class EngineAsyncExecution : public Engine::Component {
public:
    void AddUpdateDelegate(const UpdateDelegate& delegateToAdd, UpdateType updateType = UpdateType::Update);
    void RemoveUpdateDelegate(const UpdateDelegate& delegateToRemove,
                              UpdateType updateType = UpdateType::Update);
    const UpdateCollection* Collection(UpdateType updateType) const;  // none: nobody ever registered

protected:
    void Frame() override { Pass(UpdateType::Update); }
    void LateFrame() override { Pass(UpdateType::LateUpdate); }
    void PhysicsStep() override { Pass(UpdateType::FixedUpdate); }

private:
    void Pass(UpdateType updateType);
    FIELDS(Component)

    std::map<UpdateType, UpdateCollection> collectionsByType;
};

}  // namespace Corvane
