/*
 * Works out which rectangles of a picture need redrawing by comparing the scenery with the one
 * kept from the previous update. Update turns differing instances into bounding balls through
 * Compare, projects them to pixels with AreaOf and gathers the results with Mark into a short list
 * of areas. Inside then picks the instances for one such area, using the view and area that Update
 * stored, so Update has to run first.
 */
#include "engine/drawing/painting/PictureParts.h"

#include <glm/geometric.hpp>
#include <glm/matrix.hpp>

#include <algorithm>
#include <cmath>
#include <cstring>
#include <iterator>

namespace Engine {
namespace {

constexpr std::size_t MostParts = 8;  // each one requires a pass over the scenery
constexpr int EdgeMargin = 2;         // pixels, for edges and rounding

// Compares bytes, including the state that Scenery::Add sums up, so a new texture can count as a
// change even if nothing moved. Equal floats with different bits, such as 0 and -0, merely cause
// an extra redraw.
bool IsSame(const SurfaceInstance& a, const SurfaceInstance& b) {
    return std::memcmp(&a, &b, sizeof(SurfaceInstance)) == 0;
}

}  // namespace

PixelArea PixelArea::With(const PixelArea& other) const {
    return {std::min(left, other.left), std::min(low, other.low), std::max(right, other.right),
            std::max(top, other.top)};
}

PixelArea PixelArea::Within(const PixelArea& other) const {
    return {std::max(left, other.left), std::max(low, other.low), std::min(right, other.right),
            std::min(top, other.top)};
}

Ball PictureParts::BallAround(const SurfaceInstance& instance) {
    // Half the diagonal of the box encloses it at any rotation: half sizes 3, 4 and 0 give a
    // radius of 5.
    return {{instance.rows[0].w, instance.rows[1].w, instance.rows[2].w},
            glm::length(Vector3(instance.halfSizeAndEdge))};
}

PixelArea PictureParts::AreaOf(const Ball& ball, const Matrix4& view, const PixelArea& area) {
    // Transposed so that rows[i] is row i of the view. The length of its first three numbers is
    // the most that clip coordinate i can change per metre.
    const Matrix4 rows = glm::transpose(view);
    const Vector4 cut = view * Vector4(ball.centre, 1.0f);
    const float deepening = glm::length(Vector3(rows[3]));  // 0 for an orthographic view
    const float nearest = cut.w - deepening * ball.radius, farthest = cut.w + deepening * ball.radius;
    if (farthest <= 0.0f)
        return {area.right, area.top, area.left, area.low};  // behind the camera: adds nothing to other areas
    if (nearest <= 0.0f)
        return area;  // it extends behind the camera
    const auto side = [&](int axis, int from, int to, bool isHigh) {
        const float reach = ball.radius * glm::length(Vector3(rows[axis]));
        const float edge = cut[axis] + (isHigh ? reach : -reach);
        // Divides by the depth that pushes the edge further outwards, so the area is rather too
        // large than too small. A high edge of 2 with depths from 4 to 8 gives 2 / 4 = 0.5; in a
        // picture from 0 to 200 that is pixel 150, or 152 with the margin.
        const float share = edge / ((edge > 0.0f) == isHigh ? nearest : farthest);
        const float pixel = static_cast<float>(from) + (share * 0.5f + 0.5f) * static_cast<float>(to - from);
        // Limited before the conversion, because a huge float does not fit into an int. The 9
        // pixels exceed the margin, so a ball beside the picture still becomes empty in Within.
        return static_cast<int>(std::lround(
                   std::clamp(pixel, static_cast<float>(from) - 9.0f, static_cast<float>(to) + 9.0f))) +
               (isHigh ? EdgeMargin : -EdgeMargin);
    };
    return PixelArea{side(0, area.left, area.right, false), side(1, area.low, area.top, false),
                     side(0, area.left, area.right, true), side(1, area.low, area.top, true)}
        .Within(area);
}

std::vector<PixelArea> PictureParts::Update(const Scenery& scenery, const Matrix4& view,
                                            const PixelArea& area, const Trace& trace,
                                            const std::vector<Ball>& others) {
    const bool isWhole = area != m_area || view != m_view;
    m_view = view;
    m_area = area;
    m_changed.clear();

    std::vector<SurfaceInstance> transparents;
    for (const Scenery::Transparent& thing : scenery.Transparents())
        transparents.push_back(thing.instance);
    static const std::vector<SurfaceInstance> nothing;
    for (const Scenery::Group& group : scenery.Groups()) {
        // A style whose last instance has gone is still visited here, because Scenery::Collect
        // empties its groups without removing them.
        const auto before = std::ranges::find(m_groups, group.style, &Scenery::Group::style);
        Compare(before == m_groups.end() ? nothing : before->instances, group.instances);
    }
    Compare(m_transparents, transparents);
    m_groups = scenery.Groups();
    m_transparents = std::move(transparents);

    // By now m_changed is complete, so Changed() is also valid after a whole redraw.
    if (isWhole)
        return {area};
    m_parts.clear();
    for (const Ball& ball : m_changed) {
        const PixelArea part = AreaOf(ball, view, area);
        Mark(trace ? part.With(AreaOf(trace(ball), view, area)) : part);
    }
    for (const Ball& ball : others)
        Mark(AreaOf(ball, view, area));
    return m_parts;
}

const std::vector<SurfaceInstance>& PictureParts::Inside(const PixelArea& part,
                                                         const std::vector<SurfaceInstance>& instances) {
    // The caller's own list is returned uncopied, so the reference lives no longer than that list.
    if (part == m_area)
        return instances;
    m_inside.clear();
    std::ranges::copy_if(instances, std::back_inserter(m_inside), [&](const SurfaceInstance& instance) {
        return AreaOf(BallAround(instance), m_view, m_area).Touches(part);
    });
    return m_inside;
}

// Most instances keep their position in the list; an insertion or removal only shifts those after it.
void PictureParts::Compare(const std::vector<SurfaceInstance>& before,
                           const std::vector<SurfaceInstance>& now) {
    std::size_t first = 0, endBefore = before.size(), endNow = now.size();
    while (first < endBefore && first < endNow && IsSame(before[first], now[first]))
        ++first;
    // With A B C before and A X B C now, one item matches at the start and two at the end, which
    // leaves only X as changed.
    while (first < endBefore && first < endNow && IsSame(before[endBefore - 1], now[endNow - 1]))
        --endBefore, --endNow;
    // If equally many items remain, they are compared place by place; otherwise everything between
    // the two ends counts as changed.
    const bool isAligned = endBefore == endNow;
    for (std::size_t index = first; index < std::max(endBefore, endNow); ++index) {
        if (isAligned && IsSame(before[index], now[index]))
            continue;
        if (index < endBefore)
            m_changed.push_back(BallAround(before[index]));
        if (index < endNow)
            m_changed.push_back(BallAround(now[index]));
    }
}

void PictureParts::Mark(PixelArea part) {
    if (part.IsEmpty())
        return;
    // Merges overlapping areas, and the pair that wastes the least space when there are too many.
    for (std::size_t index = 0; index < m_parts.size();) {
        if (!m_parts[index].Touches(part)) {
            ++index;
            continue;
        }
        part = part.With(m_parts[index]);
        m_parts.erase(m_parts.begin() + static_cast<std::ptrdiff_t>(index));
        // The grown area may touch areas that were passed before, so the search starts again.
        index = 0;
    }
    m_parts.push_back(part);
    if (m_parts.size() <= MostParts)
        return;
    // Pixels in the union that belong to neither area: two 10 by 10 squares with a gap of 10
    // between them waste 300 - 100 - 100 = 100.
    const auto waste = [&](const PixelArea& other) {
        return part.With(other).Size() - part.Size() - other.Size();
    };
    const auto nearest =
        std::min_element(m_parts.begin(), m_parts.end() - 1,
                         [&](const PixelArea& a, const PixelArea& b) { return waste(a) < waste(b); });
    const PixelArea both = part.With(*nearest);
    // The new part is last and nearest lies before it, so the iterator stays valid after pop_back.
    m_parts.pop_back();
    m_parts.erase(nearest);
    m_parts.push_back(both);
}

}  // namespace Engine
