#pragma once

#include "core/EngineAssetObject.h"
#include "engine/classes/Classes.h"

#include <string>
#include <vector>

namespace Corvane {

class DataStorageAsset;

// A row of a table. Its class defines the sheet and the columns of its fields with marks:
//
//     class Zone : public MetaDataStorageNodeIdle {
//     public:
//         double cost = 0.0;
//         std::string GetDisplayName(int index, const DataStorageNodeList&) const override;
//     private:
//         FIELDS(MetaDataStorageNodeIdle, cost)
//         static void marks(Marks& on) {
//             on.Sheet("Zones");
//             on("cost").Column("Cost");
//         }
//     };
class DataStorageNode : public EngineAssetObject {
public:
    using DataStorageNodeList = std::vector<Ref<DataStorageNode>>;

    virtual bool NicifyDisplayName() const { return false; }
    // The label of this row, which is at `index` in the list.
    virtual std::string GetDisplayName(int index, const DataStorageNodeList& nodeList) const = 0;
    virtual std::string StorageIdentifier() const { return GetClass().Name(); }
    virtual void OnValidate();  // called after the row was edited

    DataStorageAsset* GetAsset() const;

private:
    friend class DataStorageAsset;
    FIELDS(EngineAssetObject, asset)
    static void marks(Marks& on) { on("asset").Ignore(); }

    BackRef<DataStorageAsset> asset;
};

}  // namespace Corvane
