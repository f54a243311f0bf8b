/*
 * Extends the cloning and removal of a row to the nodes in its components. OnAddNode clones them
 * into the container, records each pair in the reference map and then redirects references between
 * the clones. OnRemoveNode later removes the same clones through the container.
 */
#include "ui/model/nodes/UiDataStorageNodeCell.h"

#include "engine/content/Resources.h"
#include "engine/running/Runtime.h"
#include "ui/model/controls/UiDataStorageNodeButton.h"
#include "ui/model/nodes/UiDataStorageAsset.h"
#include "ui/model/pictures/PictureNodes.h"
#include "ui/model/texts/UiDataStorageNodeText.h"

#include <fmt/format.h>

namespace Corvane {

void UiDataStorageNodeCell::OnAddNode(ReferenceMap& referenceMap) {
    UiDataStorageNode::OnAddNode(referenceMap);
    for (Ref<UiDataStorageNode>& component : components) {
        // The components get the row's custom identifier, so both can be found by the same name.
        const Ref<UiDataStorageNode> clone =
            DataStorageAsset()->AddNode(referenceMap, *component, CustomIdentifier());
        referenceMap.AddMapping(*component, *clone);
        // From here on the row holds its own copy, which is what FindNode returns and OnRemoveNode
        // removes.
        component = clone;
    }
    // Remapping waits until all components are cloned. Otherwise a button that refers to a text
    // later in the list would find no clone and keep the element's text.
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

void UiDataStorageNodeCell::ThrowMissing(const UiDataStorageNode& node) const {
    throw ContentError(fmt::format("{}: {}, field components: {} is missing",
                                   Current().GetResources().PathOf(*DataStorageAsset()), Identifier(),
                                   node.Identifier()));
}

Ref<UiDataStorageNodeButton> UiDataStorageNodeCell::FirstButton() const {
    return FirstComponent<UiDataStorageNodeButton>();
}

Ref<UiDataStorageNodeText> UiDataStorageNodeCell::FirstText() const {
    return FirstComponent<UiDataStorageNodeText>();
}

Ref<UiDataStorageNodeImage> UiDataStorageNodeCell::FirstImage() const {
    return FirstComponent<UiDataStorageNodeImage>();
}

}  // namespace Corvane
