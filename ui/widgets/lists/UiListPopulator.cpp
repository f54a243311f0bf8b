/*
 * Keeps one copy of a template row per node of a list, and can sort the copies. Refresh first
 * adds, removes and arranges rows, then shows or hides them, so new rows already exist when
 * visibility is decided. After arranging, the list asks the order populator to put its own order
 * back, and that one tries again on later refreshes until the positions are complete.
 */
#include "ui/widgets/lists/UiListPopulator.h"

#include "engine/objects/Objects.h"

#include <algorithm>

namespace Corvane {

bool UiListPopulator::Setup() {
    if (!data || !element)
        return false;
    element->GetSceneObject().SetActive(false);
    return true;
}

void UiListPopulator::Refresh() {
    const NodeList* nodeList = nullptr;
    if (data->AcquireModifiedList(nodeList))
        UpdateMap(*nodeList);
    const NodeSet* disableMap = nullptr;
    if (data->AcquireModifiedDisableMap(disableMap))
        UpdateDisableMap(*disableMap);
}

void UiListPopulator::UpdateMap(const NodeList& nodeList) {
    // Starts with the known rows; those still in the node list are struck off, and the rest are
    // removed.
    std::map<Ref<UiDataStorageNode>, Ref<UiPopulator>> stale = elementMap;
    for (const Ref<UiDataStorageNode>& node : nodeList) {
        stale.erase(node);
        if (!elementMap.contains(node))
            CreateRow(*node);
    }
    for (const auto& [node, _] : stale)
        RemoveRow(node);
    int index = 0;
    for (const Ref<UiDataStorageNode>& node : nodeList)
        elementMap[node]->GetSceneObject().SetSiblingIndex(index++);
    if (order)
        order->Restore();
}

// The copy is inactive like the template, so it can be bound to its node before its first hook.
void UiListPopulator::CreateRow(UiDataStorageNode& node) {
    SceneObject& original = element->GetSceneObject();
    SceneObject& copy = Copy(original, original.Parent());
    for (Component* component : copy.Components()) {
        // The row is the first component of exactly the template's class; a derived class does not
        // match.
        if (&component->GetClass() != &element->GetClass())
            continue;
        auto& row = static_cast<UiPopulator&>(*component);
        row.Register(&node);
        elementMap[node] = row;
        // The copy is inactive, so it is recorded as hidden. UpdateDisableMap then sees a change
        // for a node that is missing from the disable map, and activates its row.
        disabledElementMap.insert(node);
        if (order)
            order->Add(node, row);
        return;
    }
}

// Deactivated immediately, so that it is not drawn again before its destruction.
void UiListPopulator::RemoveRow(const Ref<UiDataStorageNode>& node) {
    const Ref<UiPopulator> row = elementMap[node];
    if (row) {
        row->GetSceneObject().SetActive(false);
        Destroy(&row->GetSceneObject());
    }
    elementMap.erase(node);
    disabledElementMap.erase(node);
    if (order)
        order->Remove(node);
}

void UiListPopulator::UpdateDisableMap(const NodeSet& disableMap) {
    // The loop walks a copy, so that changes to elementMap during SetActive cannot break it.
    for (const auto& [node, row] : std::map(elementMap)) {
        const bool isHidden = disableMap.contains(node);
        if (isHidden != disabledElementMap.contains(node))
            row->GetSceneObject().SetActive(!isHidden);
    }
    disabledElementMap = disableMap;
}

std::map<std::string, IUiLocator*> UiListPopulator::GetLocators() const {
    std::map<std::string, IUiLocator*> locators;
    for (const auto& [_, row] : elementMap) {
        auto* locator = dynamic_cast<IUiLocator*>(row.Get());
        // Rows without an id cannot be found by name and are skipped. If two rows share an id, the
        // later one in map order wins.
        if (locator && !locator->Id().empty())
            locators[locator->Id()] = locator;
    }
    return locators;
}

// ---- Order

void UiListOrderPopulator::Refresh() {
    // Keeps an earlier request that could not be met yet.
    modified |= data->AcquireModified();
    if (modified)
        modified = !Reorder();
}

void UiListOrderPopulator::Restore() {
    modified = true;
    if (WasSetup() && IsRunning())
        Refresh();
}

// Nothing moves until the positions are complete. With three rows, the indices 0, 1 and 1 leave
// slot 2 null, so a duplicate also counts as incomplete.
bool UiListOrderPopulator::Reorder() {
    std::vector<UiPopulator*> rows(map.size());
    for (const auto& [node, row] : map) {
        const int index = data->GetIndex(*node);
        if (index < 0 || index >= static_cast<int>(rows.size()))
            return false;
        rows[static_cast<std::size_t>(index)] = row.Get();
    }
    if (std::ranges::find(rows, nullptr) != rows.end())
        return false;
    for (std::size_t index = 0; index < rows.size(); ++index)
        rows[index]->GetSceneObject().SetSiblingIndex(static_cast<int>(index));
    return true;
}

}  // namespace Corvane
