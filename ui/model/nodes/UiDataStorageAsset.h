#pragma once

#include "data/tables/DataStorageAsset.h"
#include "ui/model/nodes/ReferenceMap.h"

#include <string>
#include <vector>

namespace Engine {
class Runtime;
}

namespace Corvane {

// Contains the nodes of a panel, or nodes shared by several panels. The JSON file only lists what differs
// from the defaults: for every field of the panel that has no node in the file, one is created with the
// field's name. Use `null` to keep a field empty.
//
//     {"type": "UiDataStorageAsset", "panel": {"type": "UiDataPanelBusy"}, "nodes": {
//         "backgroundImage": {"colour": "#00000080"},
//         "messageText": {"text": "loc_loading_busy"},
//         "spinner": {"type": "UiDataStorageNodeAnimate"}
//     }}
//
// Scenes refer to nodes as "panels/busy#messageText", the file itself as "#spinner".
class UiDataStorageAsset : public Corvane::DataStorageAsset,
                           public ExtendedSerialisationBehaviour::ISerialisationControl {
public:
    static void AddTo(Runtime& runtime);

    UiManager* GetManager() const;
    bool AllowPrefabReferences() const override { return globalData; }
    bool AllowNodeReferences() const { return globalData; }
    bool Persistent() const { return persistentData; }  // survives the deactivation of the manager

    TypeKey BaseNodeType() const override { return KeyOf<UiDataStorageNode>(); }
    std::vector<std::string> NamePrefixList() const override {
        return {"DataStorage", "UiDataStorageNode", "UiData"};
    }
    std::vector<Ref<UiDataStorageNode>> UiDataStorage() const {
        return GetDataStorageList<UiDataStorageNode>();
    }

    virtual void Initialise(UiManager& ownerManager);
    virtual void Shutdown();

    // Clones a node into the container. The caller records the clone in the map, and remaps references when
    // all nodes are cloned.
    Ref<UiDataStorageNode> AddNode(ReferenceMap& referenceMap, UiDataStorageNode& source,
                                   const std::string& customIdentifier = "");
    // Removes and destroys a clone.
    void RemoveNode(UiDataStorageNode& node);

protected:
    void AfterLoading() override;

private:
    FIELDS(Corvane::DataStorageAsset, globalData, persistentData, nodes)
    void Adopt(UiDataStorageNode& node);

    bool globalData = false;
    bool persistentData = false;
    std::vector<Ref<UiDataStorageNode>> nodes;  // the authored ones, until they are sorted by class
    BackRef<UiManager> uiManager;
};

}  // namespace Corvane
