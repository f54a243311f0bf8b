#pragma once

#include "core/text/BitField.h"
#include "data/tables/DataStorageNode.h"
#include "engine/base/Error.h"
#include "engine/base/Event.h"
#include "engine/objects/Objects.h"

#include <string>
#include <string_view>
#include <vector>

namespace Corvane {

// A table: the rows of its sheets, in the order of the sheets. It comes from a folder of sheets (see
// TableReader) and keeps its rows until it is unloaded.
class DataStorageAsset : public EngineAssetObject {
public:
    using DataStorageNodeList = DataStorageNode::DataStorageNodeList;

    // All rows of one class, by its short name.
    struct Entry {
        std::string key;
        DataStorageNodeList value;
        RECORD(key, value)
    };

    // What all rows of such a table derive from.
    virtual TypeKey BaseNodeType() const { return KeyOf<DataStorageNode>(); }
    // How the names of its row classes may begin.
    virtual std::vector<std::string> NamePrefixList() const { return {"DataStorage"}; }
    const std::vector<std::string>& DataStorageTypes() const {
        return dataStorageTypeList;
    }  // its row classes

    DataStorageNodeList DataStorage() const;  // all rows
    // All rows, each of which must be a TDataStorageNode: an InvalidCast otherwise.
    template <class TDataStorageNode>
    std::vector<Ref<TDataStorageNode>> GetDataStorageList() const {
        std::vector<Ref<TDataStorageNode>> list;
        for (const Ref<DataStorageNode>& node : DataStorage()) {
            auto* typed = dynamic_cast<TDataStorageNode*>(&*node);
            if (!typed)
                RefuseCast(*node, typeid(TDataStorageNode));
            list.emplace_back(typed);
        }
        return list;
    }
    // The rows of exactly this class.
    template <class TDataStorage>
    const DataStorageNodeList& GetSpecificDataStorage() const {
        return NodesOf(RegisteredClass(typeid(TDataStorage)).Name());
    }

    void Add(DataStorageNode& node);     // behind those of its class
    void Remove(DataStorageNode& node);  // an error when it is not there

    // A table with rows of its own, for a session that changes them.
    Ref<DataStorageAsset> Clone() const;
    void Unload();  // with all rows; reading it afterwards is an error

    void OnEditorNodeChanged(DataStorageNode& node) { editorNodeChanged(node); }
    Event<DataStorageNode&> editorNodeChanged;

private:
    FIELDS(EngineAssetObject, nodeMap, filterBitFieldMask, dataStorageTypeList)
    static void marks(Marks& on) {
        on("nodeMap").Include();
        on("filterBitFieldMask").Private();
        on("dataStorageTypeList").Private();
    }

    const std::vector<Entry>& Entries() const;
    const DataStorageNodeList& NodesOf(std::string_view key) const;
    [[noreturn]] static void RefuseCast(const DataStorageNode& node, const std::type_info& wanted);

    std::vector<Entry> nodeMap;
    BitField filterBitFieldMask;  // for an author's tool: which rows it shows
    std::vector<std::string> dataStorageTypeList;
    bool m_isUnloaded = false;
};

}  // namespace Corvane
