#pragma once

#include "ui/widgets/lists/PrefabPopulators.h"
#include "ui/widgets/templates/UiPrefabController.h"

namespace Corvane {

// Displays a copy of the node's template with the node's values.
class UiPrefabPopulator : public UiPrefabPopulatorBase<UiDataStorageNodePrefab> {
public:
    void Refresh() override;

protected:
    void Spawn() override;

private:
    FIELDS(UiPrefabPopulatorBase<UiDataStorageNodePrefab>, progress)

    std::optional<UiPrefabController::Progress> progress;
    UiPrefabController controller;
};

}  // namespace Corvane
