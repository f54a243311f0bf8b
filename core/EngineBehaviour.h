#pragma once

#include "core/IDebugLogType.h"
#include "core/Namespaces.h"
#include "core/updates/UpdatedObject.h"
#include "engine/objects/Component.h"

namespace Corvane {

// The base of every component of the framework and the game. Beside the engine's hooks it can be called on
// each pass (see UpdatedObject), from the Created hook on until it is destroyed. A class that overrides
// Created, Destroyed or Quitting calls the base.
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
