#pragma once

#include "core/text/BitField.h"
#include "data/tables/DataStorageNode.h"
#include "engine/base/Error.h"
#include "engine/base/Event.h"
#include "engine/objects/Objects.h"

#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

namespace Corvane {

// A table: the rows of its sheets, in order. It is read from a folder of sheets (see TableReader), and keeps
// its rows until it is unloaded.
class DataStorageAsset : public EngineAssetObject {
public:
    using DataStorageNodeList = DataStorageNode::DataStorageNodeList;

    // All rows of one class, identified by its short name.
    struct Entry {
        std::string key;
        DataStorageNodeList value;
        RECORD(key, value)
    };

    // The base class of all rows in such a table.
    virtual TypeKey BaseNodeType() const { return KeyOf<DataStorageNode>(); }
    // The allowed prefixes for the names of its row classes.
    virtual std::vector<std::string> NamePrefixList() const { return {"DataStorage"}; }
    // Whether its authors may write notes in columns without a heading.
    virtual bool MayHaveNotes() const { return false; }
    // The names of its row classes.
    const std::vector<std::string>& DataStorageTypes() const { return dataStorageTypeList; }

    DataStorageNodeList DataStorage() const;
    // All rows, cast to TDataStorageNode; throws InvalidCast when one is of another class.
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

    // The rows of TDataStorage and its derived classes, sheet by sheet. The result is cached, so calling this
    // many times per frame is fine. After the table has changed, the next call invalidates the list: copy it
    // to keep it longer.
    template <class TDataStorage>
    const std::vector<Ref<TDataStorage>>& FindRows() const {
        if (std::exchange(m_hasChanged, false))
            m_found.clear();
        std::shared_ptr<void>& known = m_found[KeyOf<TDataStorage>()];
        if (!known) {
            const auto found = std::make_shared<std::vector<Ref<TDataStorage>>>();
            for (const Entry& entry : Entries()) {
                for (const Ref<DataStorageNode>& node : entry.value) {
                    if (auto* row = dynamic_cast<TDataStorage*>(&*node))
                        found->emplace_back(row);
                }
            }
            known = found;
        }
        return *static_cast<const std::vector<Ref<TDataStorage>>*>(known.get());
    }

    void Add(DataStorageNode& node);     // after the others of its class
    void Remove(DataStorageNode& node);  // an error when it is missing

    // Copies the table with all its rows, for a session that changes them.
    Ref<DataStorageAsset> Clone() const;
    void Unload();  // with all rows; accessing it afterwards is an error

    void OnEditorNodeChanged(DataStorageNode& node) { editorNodeChanged(node); }
    Event<DataStorageNode&> editorNodeChanged;

protected:
    void ForgetLookups() override { m_found.clear(); }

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
    BitField filterBitFieldMask;  // the rows shown by an authoring tool
    std::vector<std::string> dataStorageTypeList;
    bool m_isUnloaded = false;
    mutable std::unordered_map<TypeKey, std::shared_ptr<void>> m_found;  // results of FindRows
    mutable bool m_hasChanged = false;                                   // since m_found was filled
};

}  // namespace Corvane
