#pragma once

#include "core/Namespaces.h"
#include "engine/canvas/layout/LayoutGroup.h"

namespace Corvane {

// Arranges its active children around its centre, clockwise and evenly spaced. On an arc, the first and last
// child are at its ends.
class RadialLayoutGroup : public LayoutGroup {
public:
    int ChildCount() const;
    int ActiveChildCount() const;
    bool Complete() const { return angle >= 360.0f; }
    int SegmentCount() const;
    RectTransform& GetChild(int index) const;
    void Calculate();

    void Arrange(Axis) override { Calculate(); }

    float angle = 360.0f;       // the arc in degrees
    float angleOffset = 0.0f;   // position of the first one
    float segmentRatio = 1.0f;  // width of the children, relative to a quarter of the group

protected:
    void TurnedOn() override;

private:
    FIELDS(LayoutGroup, angle, angleOffset, segmentRatio)
};

}  // namespace Corvane
