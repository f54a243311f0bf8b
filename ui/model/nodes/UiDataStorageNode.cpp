#include "ui/model/nodes/UiDataStorageNode.h"

#include "engine/base/Error.h"
#include "engine/classes/Classes.h"
#include "ui/model/animation/UiDataStorageNodeAnimate.h"
#include "ui/model/nodes/ReferenceMap.h"
#include "ui/model/nodes/UiDataStorageAsset.h"
#include "ui/model/panels/UiManager.h"

#include <fmt/format.h>

namespace Corvane {

std::string UiDataStorageNode::GetDisplayName(int, const DataStorageNodeList&) const {
    return StorageIdentifier() + (customIdentifier.empty() ? "" : "[" + customIdentifier + "]");
}

bool UiDataStorageNode::AllowPrefabReferences() const {
    return DataStorageAsset() && DataStorageAsset()->AllowPrefabReferences();
}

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

ILocalisationConverter* UiDataStorageNode::LocalisationConverter() const {
    const UiManager* manager = GetManager();
    return manager ? manager->LocalisationConverter() : nullptr;
}

void UiDataStorageNode::OnInitialise(UiDataStorageNode*) {
    for (const Ref<UiDataStorageNodeAnimate>& animate : animatorList)
        animate->RegisterAffectedNode(*this);
}

void UiDataStorageNode::OnShutdown() {
    for (const Ref<UiDataStorageNodeAnimate>& animate : animatorList)
        animate->UnregisterAffectedNode(*this);
    shutdownEvent();
    shutdownEvent.Clear();
}

void UiDataStorageNode::OnAddNode(ReferenceMap&) {}
void UiDataStorageNode::OnRemoveNode() {}

void UiDataStorageNode::RemapReferences(const ReferenceMap& referenceMap) {
    for (const ClassInfo::Field& field : GetClass().GetFields()) {
        field.type->EachReference(field.In(*this), [&](const FieldType& type, void* reference) {
            if (UiDataStorageNode* clone = referenceMap.CloneOf(TargetOf(reference)))
                type.aim(reference, References::Of(clone));
        });
    }
}

}  // namespace Corvane
