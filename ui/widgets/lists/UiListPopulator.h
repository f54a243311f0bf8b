#pragma once

#include "ui/model/nodes/UiDataStorageNodeList.h"
#include "ui/widgets/UiPopulator.h"

#include <map>
#include <string>

namespace Corvane {

// A place to scroll to, by its name.
class IUiLocator {
public:
    virtual ~IUiLocator() = default;
    virtual std::string Id() const = 0;
    virtual Vector2 Position() const = 0;  // in its parent's space
    virtual bool Active() const = 0;
};

class UiListOrderPopulator;

// Shows a list: a copy of the template row for each row of the node, in their order. The template itself is
// never seen.
class UiListPopulator : public UiPopulatorOf<UiDataStorageNodeList> {
public:
    void Refresh() override;
    std::map<std::string, IUiLocator*> GetLocators() const;

protected:
    bool Setup() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeList>, element, order)
    using NodeList = UiDataStorageNodeList::NodeList;
    using NodeSet = UiDataStorageNodeList::DisabledNodeMap;

    void UpdateMap(const NodeList& nodeList);
    void UpdateDisableMap(const NodeSet& disableMap);
    void CreateRow(UiDataStorageNode& node);
    void RemoveRow(const Ref<UiDataStorageNode>& node);

    Ref<UiPopulator> element;
    Ref<UiListOrderPopulator> order;
    std::map<Ref<UiDataStorageNode>, Ref<UiPopulator>> elementMap;
    NodeSet disabledElementMap;
};

// Puts the rows of a list into an order of their own.
class UiListOrderPopulator : public UiPopulatorOf<UiDataStorageNodeListOrder> {
public:
    void Refresh() override;
    void Add(UiDataStorageNode& node, UiPopulator& row) { map[node] = row; }
    void Remove(const Ref<UiDataStorageNode>& node) { map.erase(node); }

protected:
    bool Setup() override { return data != nullptr; }

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeListOrder>)
    bool Reorder();  // false: not every row has its place yet

    std::map<Ref<UiDataStorageNode>, Ref<UiPopulator>> map;
    bool modified = false;
};

}  // namespace Corvane
