/*
 * Passes a row's edits on to the table that owns it, if there is one.
 */
#include "data/tables/DataStorageNode.h"

#include "data/tables/DataStorageAsset.h"

namespace Corvane {

void DataStorageNode::OnValidate() {
    if (asset)
        asset->OnEditorNodeChanged(*this);
}

DataStorageAsset* DataStorageNode::GetAsset() const {
    return asset.Get();
}

}  // namespace Corvane
