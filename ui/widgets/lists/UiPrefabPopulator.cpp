/*
 * Hands a spawned copy to the controller together with the node, and refreshes the controller only
 * while a copy exists.
 */
#include "ui/widgets/lists/UiPrefabPopulator.h"

namespace Corvane {

void UiPrefabPopulator::Spawn() {
    UiPrefabPopulatorBase::Spawn();
    controller.SetupInstance(*data, *prefabInstance, progress);
}

void UiPrefabPopulator::Refresh() {
    UiPrefabPopulatorBase::Refresh();
    if (prefabInstance)
        controller.Refresh();
}

}  // namespace Corvane
