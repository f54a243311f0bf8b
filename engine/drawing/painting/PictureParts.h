#pragma once

#include "engine/drawing/painting/Scenery.h"

#include <functional>
#include <vector>

namespace Engine {

// A part of a picture, in pixels.
struct PixelArea {
    int left = 0, low = 0, right = 0, top = 0;

    bool IsEmpty() const { return left >= right || low >= top; }
    long Size() const { return IsEmpty() ? 0 : static_cast<long>(right - left) * (top - low); }
    bool Touches(const PixelArea& other) const {
        return left < other.right && other.left < right && low < other.top && other.low < top;
    }
    PixelArea With(const PixelArea& other) const;    // both, and what lies between them
    PixelArea Within(const PixelArea& other) const;  // what they share
    bool operator==(const PixelArea&) const = default;
};

// What surrounds a thing in the world.
struct Ball {
    Vector3 centre{0.0f};
    float radius = 0.0f;
};

// Knows what a picture shows, and in which parts another state of the scenery differs from it: where
// something has come, gone, moved or changed its look. Only these have to be painted anew, which spares a
// processor that draws by itself most of its work.
class PictureParts {
public:
    // Where a thing can be noticed beside its own place: its shadow.
    using Trace = std::function<Ball(const Ball& thing)>;

    // From now on the picture shows this, seen through this matrix in this area. Others have changed there as
    // well.
    std::vector<PixelArea> Update(const Scenery& scenery, const Matrix4& view, const PixelArea& area,
                                  const Trace& trace = {}, const std::vector<Ball>& others = {});
    void Forget() { m_area = {}; }  // the picture is lost
    // Those that can be seen in a part of the picture; valid until the next call.
    const std::vector<SurfaceInstance>& Inside(const PixelArea& part,
                                               const std::vector<SurfaceInstance>& instances);

    static PixelArea AreaOf(const Ball& ball, const Matrix4& view, const PixelArea& area);
    static Ball BallAround(const SurfaceInstance& instance);

private:
    void Compare(const std::vector<SurfaceInstance>& before, const std::vector<SurfaceInstance>& now);
    void Mark(const Ball& ball);

    Matrix4 m_view{1.0f};
    PixelArea m_area;  // empty: there is no picture yet
    std::vector<Scenery::Group> m_groups;
    std::vector<SurfaceInstance> m_transparents;
    const Trace* m_trace = nullptr;
    std::vector<PixelArea> m_parts;
    std::vector<SurfaceInstance> m_inside;
};

}  // namespace Engine
