#include "ui/model/places/UiDataStorageNodeTransform.h"

#include <fmt/format.h>

#include <algorithm>

namespace Corvane {
namespace {

template <class Map>
auto FindInstance(Map& map, const std::string& identifier) {
    return std::ranges::find(map, identifier,
                             [](const auto& one) -> const std::string& { return one.first; });
}

}  // namespace

void UiDataStorageNodeTransform::RegisterInstance(const std::string& identifier, const Instance& instance) {
    if (identifier.empty())
        return;
    const auto found = FindInstance(instanceMap, identifier);
    if (found == instanceMap.end()) {
        instanceMap.emplace_back(identifier, instance);
    } else {
        found->second = instance;
    }
    registerInstanceEvent(identifier, *this);
}

void UiDataStorageNodeTransform::UnregisterInstance(const std::string& identifier) {
    const auto found = FindInstance(instanceMap, identifier);
    if (found != instanceMap.end())
        instanceMap.erase(found);
}

const UiDataStorageNodeTransform::Instance& UiDataStorageNodeTransform::FirstInstance() const {
    if (instanceMap.empty())
        throw InvalidOperation(fmt::format("Nothing on the screen shows {}", Identifier()));
    return instanceMap.front().second;
}

const UiDataStorageNodeTransform::Instance& UiDataStorageNodeTransform::GetInstance(
    const std::string& identifier) const {
    const auto found = FindInstance(instanceMap, identifier);
    if (found == instanceMap.end())
        throw KeyNotFound(fmt::format("Nothing named {} shows {}", identifier, Identifier()));
    return found->second;
}

std::optional<std::string> UiDataStorageNodeTransform::TryGetEnabledInstance() const {
    for (const auto& [identifier, instance] : instanceMap) {
        if (instance.enabled)
            return identifier;
    }
    return std::nullopt;
}

// ---- Following

void UiDataStorageNodeTransform::FollowOtherElement(UiDataStorageNodeTransform& follow, FollowMode mode,
                                                    const Vector3& screenOffset, const std::string& id) {
    UnfollowOtherElement();
    followTransform = follow;
    followMode = mode;
    followScreenOffset = screenOffset;
    followId = id;
    follow.registerInstanceEvent.Add(this, &UiDataStorageNodeTransform::UpdateFollowOtherElement);
    IsInFollowMode = true;
}

void UiDataStorageNodeTransform::UnfollowOtherElement() {
    IsInFollowMode = false;
    if (followTransform)
        followTransform->registerInstanceEvent.Remove(this,
                                                      &UiDataStorageNodeTransform::UpdateFollowOtherElement);
    followTransform = nullptr;
    followId.clear();
}

void UiDataStorageNodeTransform::UpdateFollowOtherElement(const std::string& id,
                                                          UiDataStorageNodeTransform& transform) {
    if (followTransform != &transform)
        throw InvalidOperation("Got and event from a transform that isn't being followed");
    if (!followId.empty() && id != followId)
        return;
    const Instance& followed = followId.empty() ? transform.FirstInstance() : transform.GetInstance(id);
    switch (followMode) {
        case FollowMode::Position:
            return screenPosition.SetValue(followed.position + followScreenOffset);
        case FollowMode::Rectangle: {
            Rect rectangle = followed.rectangle;
            rectangle.x += followScreenOffset.x;
            rectangle.y += followScreenOffset.y;
            return screenRectangle.SetValue(rectangle);
        }
    }
    throw ArgumentError(fmt::format("Cannot update transform in this mode: {}", NameOf(followMode)));
}

void UiDataStorageNodeTransform::OnShutdown() {
    UnfollowOtherElement();
    registerInstanceEvent.Clear();
    UiDataStorageNode::OnShutdown();
}

}  // namespace Corvane
