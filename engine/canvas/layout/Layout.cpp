#include "engine/canvas/layout/Layout.h"

#include "engine/objects/SceneObjectLookups.h"

#include <algorithm>

namespace Engine {
namespace {

bool IsOn(const LayoutSource& source) {
    const auto* component = dynamic_cast<const Component*>(&source);
    return !component || component->IsTurnedOn();
}

float Largest(const std::vector<LayoutSource*>& sources, Axis axis, float (LayoutSource::*size)(Axis) const) {
    float largest = 0.0f;
    int priority = -1;
    for (const LayoutSource* source : sources) {
        const float wanted = IsOn(*source) ? (source->*size)(axis) : -1.0f;
        if (wanted < 0.0f || source->LayoutPriority() < priority)
            continue;
        largest = source->LayoutPriority() > priority ? wanted : std::max(largest, wanted);
        priority = source->LayoutPriority();
    }
    return largest;
}

}  // namespace

LayoutSize SizeWanted(const SceneObject& object, Axis axis) {
    const std::vector<LayoutSource*> sources = object.All<LayoutSource>();
    LayoutSize size;
    size.least = Largest(sources, axis, &LayoutSource::MinSize);
    size.preferred = std::max(size.least, Largest(sources, axis, &LayoutSource::PreferredSize));
    size.flexible = Largest(sources, axis, &LayoutSource::FlexibleSize);
    return size;
}

bool TakesPartInLayout(const SceneObject& object) {
    if (!object.IsActive() || !dynamic_cast<RectTransform*>(&object.Place()))
        return false;
    const std::vector<LayoutSource*> sources = object.All<LayoutSource>();
    return std::ranges::none_of(
        sources, [](const LayoutSource* source) { return IsOn(*source) && source->IgnoresLayout(); });
}

}  // namespace Engine
