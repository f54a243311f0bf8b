/*
 * Links a node to its open panel and to the animations that affect it. The manager, the
 * localisation converter and the frame time are all reached through the container that holds the
 * node, so they depend on whether it is in one and whether that container has a manager.
 * OnInitialise registers the node with the animations in animatorList and OnShutdown unregisters
 * it, while RemapReferences does both around its changes.
 */
#include "ui/model/nodes/UiDataStorageNode.h"

#include "data/helpers/TimeHelper.h"
#include "engine/base/Error.h"
#include "engine/classes/Classes.h"
#include "ui/model/animation/UiDataStorageNodeAnimate.h"
#include "ui/model/nodes/ReferenceMap.h"
#include "ui/model/nodes/UiDataStorageAsset.h"
#include "ui/model/panels/UiManager.h"

#include <fmt/format.h>

namespace Corvane {

// A row's own name is added in brackets: "title" with the custom identifier "3" gives "title[3]",
// and without one just "title".
std::string UiDataStorageNode::GetDisplayName(int, const DataStorageNodeList&) const {
    return StorageIdentifier() + (customIdentifier.empty() ? "" : "[" + customIdentifier + "]");
}

bool UiDataStorageNode::AllowPrefabReferences() const {
    return DataStorageAsset() && DataStorageAsset()->AllowPrefabReferences();
}

// A node without a container gives null, but one in another kind of container throws, so
// GetManager and its callers can throw as well.
UiDataStorageAsset* UiDataStorageNode::DataStorageAsset() const {
    Corvane::DataStorageAsset* container = GetAsset();
    if (!container)
        return nullptr;
    if (auto* typed = dynamic_cast<UiDataStorageAsset*>(container))
        return typed;
    throw InvalidCast(fmt::format("\"{}\" is in a {}, which cannot contain nodes of the interface",
                                  identifier, container->GetClass().Name()));
}

UiManager* UiDataStorageNode::GetManager() const {
    const UiDataStorageAsset* container = DataStorageAsset();
    return container ? container->GetManager() : nullptr;
}

UiManager& UiDataStorageNode::RequireManager() const {
    if (UiManager* manager = GetManager())
        return *manager;
    throw InvalidOperation(fmt::format("The panel of \"{}\" is closed", identifier));
}

ILocalisationConverter* UiDataStorageNode::LocalisationConverter() const {
    const UiManager* manager = GetManager();
    return manager ? manager->LocalisationConverter() : nullptr;
}

float UiDataStorageNode::DeltaTime() const {
    const UiManager* manager = GetManager();
    return manager ? manager->DeltaTime() : TimeHelper::CappedUnscaledDeltaTime();
}

void UiDataStorageNode::OnInitialise(UiDataStorageNode*) {
    FollowAnimations();
}

void UiDataStorageNode::OnShutdown() {
    LeaveAnimations();
    // Handlers run after the node has left its animations. Clearing the event then drops them, so
    // a second shutdown does not call them again.
    shutdownEvent();
    shutdownEvent.Clear();
}

void UiDataStorageNode::FollowAnimations() {
    for (const Ref<UiDataStorageNodeAnimate>& animate : animatorList)
        animate->RegisterAffectedNode(*this);
}

void UiDataStorageNode::LeaveAnimations() {
    for (const Ref<UiDataStorageNodeAnimate>& animate : animatorList)
        animate->UnregisterAffectedNode(*this);
}

void UiDataStorageNode::OnAddNode(ReferenceMap&) {}
void UiDataStorageNode::OnRemoveNode() {}

// The animations of a row are cloned with it.
void UiDataStorageNode::RemapReferences(const ReferenceMap& referenceMap) {
    // Must come before the loop: animatorList is a field too, and once it points to clones the
    // original animations can no longer be unregistered.
    LeaveAnimations();
    for (const ClassInfo::Field& field : GetClass().GetFields()) {
        field.type->EachReference(field.In(*this), [&](const FieldType& type, void* reference) {
            UiDataStorageNode* clone = referenceMap.CloneOf(TargetOf(reference));
            // Nodes that were not cloned, such as those shared by all rows, stay referenced as
            // they are.
            if (!clone)
                return;
            if (!clone->GetClass().Is(type.key)) {
                throw InvalidCast(fmt::format("\"{}\" cannot use the clone of \"{}\", which is a {}",
                                              identifier, clone->identifier, clone->GetClass().Name()));
            }
            type.aim(reference, References::Of(clone));
        });
    }
    FollowAnimations();
}

}  // namespace Corvane
