/*
 * Slants an image by moving the vertices that Image has built. The shift along one axis depends on
 * the position on the other, and CalculateDistance decides by uniformSide how far each vertex
 * goes.
 */
#include "ui/widgets/graphics/SkewImage.h"

#include "engine/base/Error.h"

#include <fmt/format.h>

#include <algorithm>

namespace Corvane {

void SkewImage::Created() {
    Image::Created();
    maxDimensions = GetRectTransform().Size();
}

void SkewImage::BuildMesh(MeshBuilder& mesh) {
    Image::BuildMesh(mesh);
    const int moved = skewingMode == SkewMode::Horizontal ? 0 : 1, measured = 1 - moved;
    const auto place = [&](const CanvasVertex& vertex) { return vertex.position[measured]; };
    const auto [lowest, highest] = std::ranges::minmax_element(mesh.Vertices(), {}, place);
    // An empty mesh has no vertex to read, and one without extent would make the slope divide by
    // zero.
    if (lowest == highest || place(*lowest) == place(*highest))
        return;
    const float least = place(*lowest), most = place(*highest);
    // At 45 degrees and a size of 200 by 100, a horizontal skew has a slope of 2; centred on y =
    // 0, the top at 50 then moves by 100 and the bottom by -100.
    const float slope = skewAngle / maxSkewAngle * maxDimensions[moved] / (most - least);
    for (int index = 0; index < mesh.VertexCount(); ++index) {
        Vector3& position = mesh.Vertex(index).position;
        position[moved] += slope * CalculateDistance(least, most, position[measured]);
    }
}

float SkewImage::CalculateDistance(float least, float most, float position) const {
    switch (uniformSide) {
        case UniformSide::Center:
            return ((position > 0.0f ? most : least) + position) / 2.0f;
        case UniformSide::SideOne:
            return most - position;
        case UniformSide::SideTwo:
            return most + position;
    }
    throw NotImplemented(fmt::format("No such state was found: {}", NameOf(uniformSide)));
}

}  // namespace Corvane
