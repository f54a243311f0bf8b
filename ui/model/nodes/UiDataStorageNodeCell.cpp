#include "ui/model/nodes/UiDataStorageNodeCell.h"

#include "ui/model/nodes/UiDataStorageAsset.h"

namespace Corvane {

void UiDataStorageNodeCell::OnAddNode(ReferenceMap& referenceMap) {
    UiDataStorageNode::OnAddNode(referenceMap);
    for (Ref<UiDataStorageNode>& component : components) {
        const Ref<UiDataStorageNode> clone =
            DataStorageAsset()->AddNode(referenceMap, *component, CustomIdentifier());
        referenceMap.AddMapping(*component, *clone);
        component = clone;
    }
    for (const Ref<UiDataStorageNode>& clone : referenceMap.RemappedNodes())
        clone->RemapReferences(referenceMap);
}

void UiDataStorageNodeCell::OnRemoveNode() {
    UiDataStorageNode::OnRemoveNode();
    for (const Ref<UiDataStorageNode>& component : components) {
        if (component)
            DataStorageAsset()->RemoveNode(*component);
    }
}

}  // namespace Corvane
