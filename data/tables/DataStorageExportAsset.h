#pragma once

#include "core/EngineAssetObject.h"
#include "data/files/SystemPath.h"

#include <functional>
#include <optional>
#include <string>
#include <utility>

namespace Corvane {

// Tells an authoring tool how to export tables; the tool provides the operations.
class DataStorageExportAsset : public EngineAssetObject {
public:
    std::string tempExportPath;
    bool indented = false;

    std::optional<SystemPath> exportPath() const {
        return tempExportPath.empty() ? std::nullopt : std::optional(SystemPath(tempExportPath));
    }
    void SetExportAction(std::function<void(bool indented)> action) { exportAction = std::move(action); }
    void Export() { exportAction(indented); }

private:
    FIELDS(EngineAssetObject, tempExportPath, indented)

    std::function<void(bool)> exportAction;
};

}  // namespace Corvane
