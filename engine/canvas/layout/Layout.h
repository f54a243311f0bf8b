#pragma once

#include "engine/canvas/RectTransform.h"

namespace Engine {

// Says how large its object would like to be; below 0 it has no opinion. Of several on one object those of
// the highest priority count, and among them the largest.
class LayoutSource {
public:
    virtual ~LayoutSource() = default;
    virtual void Measure(Axis axis) { (void)axis; }  // its children have been measured
    virtual float MinSize(Axis axis) const { return (void)axis, -1.0f; }
    virtual float PreferredSize(Axis axis) const { return (void)axis, -1.0f; }
    virtual float FlexibleSize(Axis axis) const { return (void)axis, -1.0f; }  // its share of what is left
    virtual int LayoutPriority() const { return 0; }
    virtual bool IgnoresLayout() const { return false; }  // groups pass its object over
};

// Gives rectangles their place and size along one axis: the horizontal one everywhere first, since heights
// depend on widths.
class LayoutArranger {
public:
    virtual ~LayoutArranger() = default;
    virtual void Arrange(Axis axis) = 0;
    virtual bool ArrangesChildren() const { return true; }  // else its own object
};

// What an object would like, all its sources considered. The preferred size is never below the least.
struct LayoutSize {
    float least = 0.0f, preferred = 0.0f, flexible = 0.0f;
};
LayoutSize SizeWanted(const SceneObject& object, Axis axis);
bool TakesPartInLayout(const SceneObject& object);

}  // namespace Engine
