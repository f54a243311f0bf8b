#pragma once

#include "engine/drawing/painting/Scenery.h"

#include <functional>
#include <vector>

namespace Engine {

// A rectangle of a picture, in pixels.
struct PixelArea {
    int left = 0, low = 0, right = 0, top = 0;

    bool IsEmpty() const { return left >= right || low >= top; }
    long Size() const { return IsEmpty() ? 0 : static_cast<long>(right - left) * (top - low); }
    bool Touches(const PixelArea& other) const {
        return left < other.right && other.left < right && low < other.top && other.low < top;
    }
    PixelArea With(const PixelArea& other) const;    // the smallest area that contains both
    PixelArea Within(const PixelArea& other) const;  // the intersection
    bool operator==(const PixelArea&) const = default;
};

// The bounding sphere of a thing in the world.
struct Ball {
    Vector3 centre{0.0f};
    float radius = 0.0f;
};

// Remembers what a picture shows, and finds the areas in which a new state of the scenery looks different.
// Only these are redrawn, which saves most of the work when the CPU renders.
class PictureParts {
public:
    // Where a thing is visible beyond its own bounds: its shadow.
    using Trace = std::function<Ball(const Ball& thing)>;

    // Records the new scenery, view matrix and area. `others` are further places that have changed. Returns
    // the parts to redraw.
    std::vector<PixelArea> Update(const Scenery& scenery, const Matrix4& view, const PixelArea& area,
                                  const Trace& trace = {}, const std::vector<Ball>& others = {});
    // The bounds of everything that the last update has found changed, before and after the change.
    const std::vector<Ball>& Changed() const { return m_changed; }
    void Forget() { m_area = {}; }  // call when the picture was lost
    // The instances visible in a part of the picture; valid until the next call.
    const std::vector<SurfaceInstance>& Inside(const PixelArea& part,
                                               const std::vector<SurfaceInstance>& instances);

    static PixelArea AreaOf(const Ball& ball, const Matrix4& view, const PixelArea& area);
    static Ball BallAround(const SurfaceInstance& instance);

private:
    void Compare(const std::vector<SurfaceInstance>& before, const std::vector<SurfaceInstance>& now);
    void Mark(PixelArea part);

    Matrix4 m_view{1.0f};
    PixelArea m_area;  // empty: there is no picture yet
    std::vector<Scenery::Group> m_groups;
    std::vector<SurfaceInstance> m_transparents;
    std::vector<Ball> m_changed;
    std::vector<PixelArea> m_parts;
    std::vector<SurfaceInstance> m_inside;
};

}  // namespace Engine
