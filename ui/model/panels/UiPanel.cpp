/*
 * Keeps the raycaster list current as raycasters come and go. Removing one that is not listed
 * changes nothing.
 */
#include "ui/model/panels/UiPanel.h"

#include "ui/model/input/GraphicRaycaster.h"

namespace Corvane {

void UiPanel::OnRaycasterAdded(GraphicRaycaster& raycaster) {
    raycasters.emplace_back(raycaster);
}

void UiPanel::OnRaycasterRemoved(GraphicRaycaster& raycaster) {
    std::erase(raycasters, &raycaster);
}

}  // namespace Corvane
