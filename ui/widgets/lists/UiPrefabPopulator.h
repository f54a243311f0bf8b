#pragma once

#include "ui/widgets/lists/PrefabPopulators.h"
#include "ui/widgets/templates/UiPrefabController.h"

namespace Corvane {

// Shows a copy of the template that its node names, with the node's values on it.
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
