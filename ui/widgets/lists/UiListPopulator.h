#pragma once

#include "ui/model/nodes/UiDataStorageNodeList.h"
#include "ui/widgets/UiPopulator.h"

#include <map>
#include <string>

namespace Corvane {

// A named place to scroll to.
class IUiLocator {
public:
    virtual ~IUiLocator() = default;
    virtual std::string Id() const = 0;
    virtual Vector2 Position() const = 0;  // in its parent's space
    virtual bool Active() const = 0;
};

// Offers places to a scroll view.
class UiLocatorContainerPopulator : public UiPopulator {
public:
    virtual std::map<std::string, IUiLocator*> GetLocators() const = 0;  // by id

private:
    FIELDS(UiPopulator)
};

class UiListOrderPopulator;

// Displays a list by copying the template row for each row of the node. The template itself is hidden.
class UiListPopulator : public UiPopulatorOf<UiDataStorageNodeList, UiLocatorContainerPopulator> {
public:
    void Refresh() override;
    std::map<std::string, IUiLocator*> GetLocators() const override;

protected:
    bool Setup() override;

private:
    FIELDS(UiPopulatorOf, element, order)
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

// Sorts the rows of a list.
class UiListOrderPopulator : public UiPopulatorOf<UiDataStorageNodeListOrder> {
public:
    void Refresh() override;
    void Add(UiDataStorageNode& node, UiPopulator& row) { map[node] = row; }
    void Remove(const Ref<UiDataStorageNode>& node) { map.erase(node); }
    void Restore();  // after the list has put its rows into its own order

protected:
    bool Setup() override { return data != nullptr; }

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeListOrder>)
    bool Reorder();  // false: not all rows have their position yet

    std::map<Ref<UiDataStorageNode>, Ref<UiPopulator>> map;
    bool modified = false;
};

}  // namespace Corvane
