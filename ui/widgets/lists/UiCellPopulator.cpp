/*
 * Binds the widgets of a copied row to that row's own nodes. Register takes the row's node, looks
 * up the match for the node that a widget has now, and registers the widget there; a widget
 * without a match keeps its node.
 */
#include "ui/widgets/lists/UiCellPopulator.h"

#include "core/logging/DebugLogging.h"
#include "engine/objects/SceneObjectLookups.h"
#include "engine/objects/Transform.h"

namespace Corvane {

void UiCellPopulator::Register(UiDataStorageNode* node) {
    UiPopulatorOf::Register(node);
    if (!data)
        return;
    // The search runs only while the list is empty. This populator is left out, or Register could
    // call itself.
    if (cellElementList.empty()) {
        for (UiPopulator* below : GetSceneObject().AllBelow<UiPopulator>(true)) {
            if (below != this)
                cellElementList.emplace_back(below);
        }
    }
    for (const Ref<UiPopulator>& element : cellElementList) {
        if (element && element->Node()) {
            const Ref<UiDataStorageNode> own = data->FindNode(Ref<UiDataStorageNode>(element->Node()));
            if (!own)
                continue;
            element->Register(own.Get());
            DebugLogging::Log<UiCellPopulator>("Registered matching element: " + own->Identifier());
        }
    }
}

void UiCellPopulator::Dereference(const std::set<Ref<UiPopulator>>& populators) {
    std::erase_if(cellElementList,
                  [&](const Ref<UiPopulator>& element) { return populators.contains(element); });
}

Vector2 UiCellPopulator::Position() const {
    return Vector2(GetTransform().LocalPosition());
}

}  // namespace Corvane
