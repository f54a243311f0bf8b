/*
 * Keeps the rows of a table grouped by class name, with the groups in the order in which their
 * classes were first added, and copies or frees them together. Reading goes through Entries, which
 * refuses an unloaded table. Add and Remove keep nodeMap and dataStorageTypeList in step and set
 * m_hasChanged, so that the next FindRows drops its cached lists.
 */
#include "data/tables/DataStorageAsset.h"

#include "core/TypeHelper.h"
#include "engine/content/Resources.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"

#include <fmt/format.h>

#include <algorithm>

namespace Corvane {

const std::vector<DataStorageAsset::Entry>& DataStorageAsset::Entries() const {
    if (m_isUnloaded)
        throw InvalidOperation(fmt::format("The table {} has been unloaded", ObjectName()));
    return nodeMap;
}

DataStorageAsset::DataStorageNodeList DataStorageAsset::DataStorage() const {
    DataStorageNodeList all;
    for (const Entry& entry : Entries())
        all.insert(all.end(), entry.value.begin(), entry.value.end());
    return all;
}

const DataStorageAsset::DataStorageNodeList& DataStorageAsset::NodesOf(std::string_view key) const {
    // A static empty list allows a reference to be returned for a class without rows.
    static const DataStorageNodeList none;
    const std::vector<Entry>& entries = Entries();
    const auto found = std::ranges::find(entries, key, &Entry::key);
    return found == entries.end() ? none : found->value;
}

void DataStorageAsset::Add(DataStorageNode& node) {
    m_hasChanged = true;
    const std::string key = node.GetClass().Name();
    auto entry = std::ranges::find(nodeMap, key, &Entry::key);
    if (entry == nodeMap.end()) {
        // The position is the end, so a new class goes last. The result is assigned because the
        // insertion may move the entries and invalidate the old iterator.
        entry = nodeMap.insert(entry, {key, {}});
        dataStorageTypeList.push_back(key);
    }
    entry->value.emplace_back(node);
    node.asset = *this;
}

void DataStorageAsset::Remove(DataStorageNode& node) {
    m_hasChanged = true;
    const auto entry = std::ranges::find(nodeMap, node.GetClass().Name(), &Entry::key);
    // Rows are compared by address, so another row with equal content does not count. Erasing 0
    // elements means the row was not here.
    if (entry == nodeMap.end() || std::erase(entry->value, &node) == 0)
        throw KeyNotFound(fmt::format("The table {} has no row {}", ObjectName(), node.ObjectName()));
    if (entry->value.empty()) {
        // The name must go first, since entry->key no longer exists after the entry is erased.
        std::erase(dataStorageTypeList, entry->key);
        nodeMap.erase(entry);
    }
}

Ref<DataStorageAsset> DataStorageAsset::Clone() const {
    // The table is listed first, so the front of the copies is the new table.
    std::vector<Ref<AssetObject>> originals{const_cast<DataStorageAsset&>(*this)};
    for (const Ref<DataStorageNode>& node : DataStorage())
        originals.emplace_back(node);
    return Ref<DataStorageAsset>::To(CopyTogether(originals).front().GetIdentity());
}

void DataStorageAsset::Unload() {
    if (m_isUnloaded)
        return;
    Resources& resources = Current().GetResources();
    // The rows are collected before the flag is set, because DataStorage() throws on an unloaded
    // table, and before nodeMap is cleared, because the loop below still needs them.
    const DataStorageNodeList nodes = DataStorage();
    m_isUnloaded = true;
    nodeMap.clear();
    m_hasChanged = true;
    for (const Ref<DataStorageNode>& node : nodes) {
        if (resources.PathOf(*node).empty())  // created in code
            Destroy(node);
    }
    // The table follows the same rule as its rows: without a resource path it is destroyed,
    // otherwise the resources unload it.
    if (resources.PathOf(*this).empty()) {
        Destroy(this);
    } else {
        resources.Unload(*this);
    }
}

void DataStorageAsset::RefuseCast(const DataStorageNode& node, const std::type_info& wanted) {
    throw InvalidCast(fmt::format("The row {} is a {}, no {}", node.ObjectName(), node.GetClass().Name(),
                                  TypeHelper::ShortName(wanted)));
}

}  // namespace Corvane
