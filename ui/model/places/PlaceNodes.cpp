#include "ui/model/places/PlaceNodes.h"

#include <fmt/format.h>

#include <algorithm>

namespace Corvane {

void UiDataStorageNodeScrollViewPageSnap::RegisterInstance(const std::string& identifier, int page) {
    if (identifier.empty())
        return;
    auto found = std::ranges::find(instanceMap, identifier, &std::pair<std::string, int>::first);
    if (found == instanceMap.end()) {
        found = instanceMap.insert(found, {identifier, 0});
        instanceRegistered(identifier);
    }
    if (std::exchange(found->second, page) != page)
        instancePageChanged(identifier);
}

void UiDataStorageNodeScrollViewPageSnap::UnregisterInstance(const std::string& identifier) {
    std::erase_if(instanceMap, [&](const auto& instance) { return instance.first == identifier; });
}

int UiDataStorageNodeScrollViewPageSnap::FirstInstancePage() const {
    if (instanceMap.empty())
        throw InvalidOperation(fmt::format("Nothing on the screen shows {}", Identifier()));
    return instanceMap.front().second;
}

}  // namespace Corvane
