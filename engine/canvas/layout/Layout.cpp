/*
 * Combines what the layout sources of an object ask for into one size, and decides whether layout
 * groups include the object. Both go through EachSource, so a component that is turned off has no
 * influence on either.
 */
#include "engine/canvas/layout/Layout.h"

#include "engine/objects/SceneObjectLookups.h"

#include <algorithm>
#include <limits>

namespace Engine {
namespace {

// Avoids building a list, since layout does this several times for every widget.
template <class Call>
void EachSource(const SceneObject& object, Call call) {
    for (Component* component : object.Components()) {
        const LayoutSource* source = component->IsTurnedOn() ? CastTo<LayoutSource>(component) : nullptr;
        if (source && component->IsAlive())
            call(*source);
    }
}

float Largest(const SceneObject& object, Axis axis, float (LayoutSource::*size)(Axis) const) {
    float largest = 0.0f;
    int priority = std::numeric_limits<int>::min();
    EachSource(object, [&](const LayoutSource& source) {
        if (source.LayoutPriority() < priority)
            return;
        const float wanted = (source.*size)(axis);
        // Skipped before the priority is raised, so a source without a preference leaves the
        // choice to lower ones: -1 at priority 1 and 80 at priority 0 give 80, but 50 at priority
        // 1 gives 50.
        if (wanted < 0.0f)
            return;
        largest = source.LayoutPriority() > priority ? wanted : std::max(largest, wanted);
        priority = source.LayoutPriority();
    });
    return largest;
}

}  // namespace

LayoutSize SizeWanted(const SceneObject& object, Axis axis) {
    LayoutSize size;
    size.least = Largest(object, axis, &LayoutSource::MinSize);
    // Keeps the range between both sizes from being negative, which AxisLayout relies on when
    // shrinking children.
    size.preferred = std::max(size.least, Largest(object, axis, &LayoutSource::PreferredSize));
    size.flexible = Largest(object, axis, &LayoutSource::FlexibleSize);
    return size;
}

bool TakesPartInLayout(const SceneObject& object) {
    // LayoutGroup::Participants casts the transform without a check of its own, relying on this
    // one.
    if (!object.IsActive() || !dynamic_cast<RectTransform*>(&object.GetTransform()))
        return false;
    bool takesPart = true;
    EachSource(object, [&](const LayoutSource& source) { takesPart = takesPart && !source.IgnoresLayout(); });
    return takesPart;
}

}  // namespace Engine
