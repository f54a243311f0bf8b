#pragma once

#include "core/Namespaces.h"
#include "engine/canvas/Image.h"

namespace Corvane {

// An image that leans to one side, or rises towards one, by an angle of up to 45 degrees.
class SkewImage : public Image {
public:
    enum class SkewMode { Horizontal, Vertical };
    NESTED_ENUMERATION(SkewMode, Horizontal, Vertical)
    // What stays where it is: the centre, the upper or right side, or the lower or left one.
    enum class UniformSide { Center, SideOne, SideTwo };
    NESTED_ENUMERATION(UniformSide, Center, SideOne, SideTwo)

protected:
    void Created() override;
    void BuildMesh(MeshBuilder& mesh) override;

private:
    FIELDS(Image, skewingMode, uniformSide, skewAngle)
    float CalculateDistance(float least, float most, float position) const;

    static constexpr float maxSkewAngle = 45.0f;

    SkewMode skewingMode = SkewMode::Horizontal;
    UniformSide uniformSide = UniformSide::Center;
    float skewAngle = 0.0f;
    Vector2 maxDimensions{0.0f};  // the size at the beginning, which the skew is a share of
};

}  // namespace Corvane
