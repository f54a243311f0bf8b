#pragma once

#include "data/tables/DataStorageAsset.h"
#include "ui/model/nodes/ReferenceMap.h"

#include <string>
#include <vector>

namespace Engine {
class Runtime;
}

namespace Corvane {

// The container of everything that a panel shows, or that several panels share. It comes from a text file, in
// which an author writes only what differs: for every node that the panel names and the file leaves out, one
// is made under the name of the field. `null` keeps a field empty.
//
//     {"type": "UiDataStorageAsset", "panel": {"type": "UiDataPanelBusy"}, "nodes": {
//         "backgroundImage": {"colour": "#00000080"},
//         "messageText": {"text": "loc_loading_busy"},
//         "spinner": {"type": "UiDataStorageNodeAnimate"}
//     }}
//
// A scene names them as "panels/busy#messageText", the file itself as "#spinner".
class UiDataStorageAsset : public Corvane::DataStorageAsset,
                           public ExtendedSerialisationBehaviour::ISerialisationControl {
public:
    static void AddTo(Runtime& runtime);

    UiManager* GetManager() const;
    bool AllowPrefabReferences() const override { return globalData; }
    bool AllowNodeReferences() const { return globalData; }
    bool Persistent() const { return persistentData; }  // it survives the deactivation of the manager

    TypeKey BaseNodeType() const override { return KeyOf<UiDataStorageNode>(); }
    std::vector<std::string> NamePrefixList() const override {
        return {"DataStorage", "UiDataStorageNode", "UiData"};
    }
    std::vector<Ref<UiDataStorageNode>> UiDataStorage() const {
        return GetDataStorageList<UiDataStorageNode>();
    }

    virtual void Initialise(UiManager& ownerManager);
    virtual void Shutdown();

    // Clones a node into the container. Who clones notes that in the map, and remaps when all are there.
    Ref<UiDataStorageNode> AddNode(ReferenceMap& referenceMap, UiDataStorageNode& source,
                                   const std::string& customIdentifier = "");
    // Takes a clone out and destroys it.
    void RemoveNode(UiDataStorageNode& node);

protected:
    void AfterLoading() override;

private:
    FIELDS(Corvane::DataStorageAsset, globalData, persistentData, nodes)
    void Adopt(UiDataStorageNode& node);

    bool globalData = false;
    bool persistentData = false;
    std::vector<Ref<UiDataStorageNode>> nodes;  // as they were written, until they are filed
    BackRef<UiManager> uiManager;
};

}  // namespace Corvane
