#include "ui/model/places/PlaceNodes.h"

#include <fmt/format.h>

#include <algorithm>

namespace Corvane {

void UiDataStorageNodeScrollViewPageSnap::RegisterInstance(const std::string& identifier, int page) {
    if (identifier.empty())
        return;
    const auto find = [&] {
        return std::ranges::find(instanceMap, identifier, &std::pair<std::string, int>::first);
    };
    if (find() == instanceMap.end()) {
        instanceMap.emplace_back(identifier, 0);
        instanceRegistered(identifier);
    }
    const auto instance = find();  // a handler may have registered others, or removed this one
    if (instance != instanceMap.end() && std::exchange(instance->second, page) != page)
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
