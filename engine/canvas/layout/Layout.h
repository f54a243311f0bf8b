#pragma once

#include "engine/canvas/RectTransform.h"

namespace Engine {

// Provides the preferred size of its object; negative values mean no preference. If an object has several,
// the highest priority wins, then the largest size.
class LayoutSource {
public:
    virtual ~LayoutSource() = default;
    virtual void Measure(Axis axis) { (void)axis; }  // called after its children were measured
    virtual float MinSize(Axis axis) const { return (void)axis, -1.0f; }
    virtual float PreferredSize(Axis axis) const { return (void)axis, -1.0f; }
    // Its share of the remaining space.
    virtual float FlexibleSize(Axis axis) const { return (void)axis, -1.0f; }
    virtual int LayoutPriority() const { return 0; }
    virtual bool IgnoresLayout() const { return false; }  // layout groups skip its object
};

// Sets position and size of rectangles along one axis. The horizontal axis is done first for everything,
// since heights depend on widths.
class LayoutArranger {
public:
    virtual ~LayoutArranger() = default;
    virtual void Arrange(Axis axis) = 0;
    virtual bool ArrangesChildren() const { return true; }  // false: it arranges its own object
};

// The combined sizes from all sources of an object. The preferred size is never below the minimum.
struct LayoutSize {
    float least = 0.0f, preferred = 0.0f, flexible = 0.0f;
};
LayoutSize SizeWanted(const SceneObject& object, Axis axis);
bool TakesPartInLayout(const SceneObject& object);

}  // namespace Engine
