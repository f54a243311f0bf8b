/*
 * Holds the logic of the menu nodes that do more than store values. The tab view keeps one entry
 * for each widget that displays it, and passes a widget's report on to the selected tab and the
 * listeners. The bounce node turns a trigger into a flag that lasts until the next frame.
 */
#include "idle/menus/panels/MenuNodes.h"

#include "core/logging/DebugLogging.h"
#include "idle/start/IdleTemplateInitialiser.h"
#include "ui/model/panels/UiManager.h"

#include <fmt/format.h>

#include <algorithm>

namespace Template {

std::string UiDataStorageNodeNamedSpriteValue::GetDisplayName(int index,
                                                              const DataStorageNodeList& nodeList) const {
    return fmt::format("{} ({})", UiDataStorageNodeSpriteValue::GetDisplayName(index, nodeList), spriteName);
}

std::string UiDataStorageNodeIdleVersionText::Suffix() const {
    // The suffix needs the idle template's initialiser; with any other kind the cast throws.
    return dynamic_cast<IdleTemplateInitialiser&>(*GetManager()->GetInitialiser()).CurrentExperiment().hash;
}

// ---- Tabs

void UiDataStorageNodeTabView::RegisterInstance(const std::string& identifier, int value) {
    if (identifier.empty())
        return;
    const auto find = [&] {
        return std::ranges::find(instanceMap, identifier, &std::pair<std::string, int>::first);
    };
    if (find() == instanceMap.end()) {
        // A new entry starts at -1, so a first report of 0 counts as a change: 0 is stored,
        // current becomes 0 and the event follows. Reporting 0 again ends at the comparison below.
        instanceMap.emplace_back(identifier, -1);
        InstanceHasRegistered(identifier);
    }
    const auto instance = find();  // a handler may have registered others, or removed this one
    // The exchange stores the new value before anyone is told, so a handler that calls
    // FirstInstanceCurrent already finds it.
    if (instance == instanceMap.end() || std::exchange(instance->second, value) == value)
        return;
    if (trackChanges)
        current.SetValue(value);
    InstanceCurrentHasChanged(identifier);
}

void UiDataStorageNodeTabView::UnregisterInstance(const std::string& identifier) {
    std::erase_if(instanceMap, [&](const auto& instance) { return instance.first == identifier; });
}

int UiDataStorageNodeTabView::FirstInstanceCurrent() const {
    if (instanceMap.empty())
        throw InvalidOperation(fmt::format("Nothing on the screen shows {}", Identifier()));
    // The entry registered earliest among those still present decides, whichever widget has
    // reported the change.
    return instanceMap.front().second;
}

int UiDataStorageNodeTabView::GetBadgeCount(int index) const {
    const auto found = badgeCountMap.find(index);
    // An index without an entry counts as 0, and the lookup adds none to the map.
    return found == badgeCountMap.end() ? 0 : found->second;
}

// ---- Bouncing

void UiDataStorageNodeBounce::Trigger() {
    UiManager& manager = RequireManager();
    // If the flag is already set, a routine is under way, so two triggers in the same frame cause
    // one restart. The manager runs the routine on the node's behalf.
    if (!std::exchange(isRestarting, true))
        manager.StartRoutine(EndRestart(this));
}

Routine UiDataStorageNodeBounce::EndRestart(Ref<UiDataStorageNodeBounce> node) {
    co_await NextFrame();
    node->isRestarting = false;
}

void UiDataStorageNodeBounce::OnFinished() {
    DebugLogging::Log<UiDataStorageNodeBounce>("Animation finished playing");
    finishedAction();
}

}  // namespace Template
