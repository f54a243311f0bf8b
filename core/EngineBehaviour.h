#pragma once

#include "core/IDebugLogType.h"
#include "core/Namespaces.h"
#include "core/updates/UpdatedObject.h"
#include "engine/objects/Component.h"

namespace Corvane {

// The base of every component of the framework and the game. Besides the engine's hooks it can receive
// updates (see UpdatedObject) from Created until it is destroyed. A class that overrides Created, Destroyed
// or Quitting must call the base class.
class EngineBehaviour : public Component, public UpdatedObject, public IDebugLogType {
public:
    void UnregisterForUpdate(UpdateType updateType) override;
    bool isQuittingApplication() const { return m_isQuitting; }

protected:
    void Created() override { BeginUpdates(); }
    void Destroyed() override { EndUpdates(); }
    void Quitting() override { m_isQuitting = true; }

private:
    FIELDS(Component)

    bool m_isQuitting = false;
};

}  // namespace Corvane
