#pragma once

#include "core/Namespaces.h"
#include "engine/canvas/layout/LayoutGroup.h"

namespace Game {

// Places its active children as spokes around its centre, clockwise by equal steps. Those of a part of the
// circle reach from one end of it to the other.
class RadialLayoutGroup : public LayoutGroup {
public:
    int ChildCount() const;
    int ActiveChildCount() const;
    bool Complete() const { return angle >= 360.0f; }
    int SegmentCount() const;
    RectTransform& GetChild(int index) const;
    void Calculate();

    void Arrange(Axis) override { Calculate(); }

    float angle = 360.0f;       // in degrees, over which they are spread
    float angleOffset = 0.0f;   // of the first one
    float segmentRatio = 1.0f;  // their width, in quarters of the group's

protected:
    void TurnedOn() override;

private:
    FIELDS(LayoutGroup, angle, angleOffset, segmentRatio)
};

}  // namespace Game
