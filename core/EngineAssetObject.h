#pragma once

#include "core/IDebugLogType.h"
#include "core/Namespaces.h"
#include "core/updates/UpdatedObject.h"
#include "engine/objects/AssetObject.h"

#include <string>

namespace Corvane {

// The base of every asset object of the framework and the game: tables, rows, data nodes, configurations. It
// can receive updates (see UpdatedObject) from its TurnedOn hook until it is disposed or destroyed.
class EngineAssetObject : public AssetObject, public UpdatedObject, public IDebugLogType {
public:
    virtual void Dispose() { EndUpdates(); }
    std::string ToString() const;  // "[" + class name + "]"

protected:
    void TurnedOn() override { BeginUpdates(); }
    void TurnedOff() override { EndUpdates(); }

private:
    FIELDS(AssetObject)
};

}  // namespace Corvane
