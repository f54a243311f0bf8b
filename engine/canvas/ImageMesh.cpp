/*
 * Computes the rectangles and polygons that show a sprite sliced, tiled or partly filled, and adds
 * them to a mesh. Sliced and tiled images describe each axis as a Cut; AddStrips crosses the
 * strips of the two axes, and each crossing becomes one rectangle. Filled images are polygons in
 * coordinates from 0 to 1, clipped there and mapped to position and texture together at the end.
 * Borders are passed in as canvas units, while the sprite's own sizes are in pixels and are
 * divided by pixelsPerUnit.
 */
#include "engine/canvas/ImageMesh.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include <algorithm>
#include <array>
#include <cmath>
#include <span>

namespace Engine::ImageMesh {
namespace {

constexpr float MostQuads = 65000.0f / 4.0f;
constexpr float LeastFill = 0.001f;

// One axis of a sprite that is drawn in strips: the borders, and the centre between them, once or repeated.
struct Cut {
    float start, low, high, end;  // positions of the cuts
    float uvStart, uvLow, uvHigh, uvEnd;
    // Left as they are, these two make one tile that spans the centre, as AddSliced needs;
    // AddTiled sets both before it adds strips.
    int tiles = 1;
    float tile = high - low;  // its length; the last one may be clipped

    float Span() const { return high - low; }
};

struct Strip {
    float from, to, uvFrom, uvTo;
    bool isCentre;
};

template <class Call>
void EachStrip(const Cut& cut, Call call) {
    if (cut.low > cut.start)
        call(Strip{cut.start, cut.low, cut.uvStart, cut.uvLow, false});
    for (int index = 0; index < cut.tiles; ++index) {
        const float from = cut.low + cut.tile * static_cast<float>(index);
        // A centre from 0 to 25 with tiles of 10 gives strips ending at 10, 20 and 25. The last is
        // 5 long, so it shows only the first half of the centre's texture instead of squeezing it.
        const float to = std::min(from + cut.tile, cut.high);
        if (to > from)
            call(Strip{from, to, cut.uvLow, glm::mix(cut.uvLow, cut.uvHigh, (to - from) / cut.tile), true});
    }
    if (cut.end > cut.high)
        call(Strip{cut.high, cut.end, cut.uvHigh, cut.uvEnd, false});
}

void AddStrips(MeshBuilder& mesh, const Cut& across, const Cut& upwards, bool fillCenter, Colour8 colour) {
    EachStrip(across, [&](const Strip& x) {
        EachStrip(upwards, [&](const Strip& y) {
            if (fillCenter || !x.isCentre || !y.isCentre) {
                mesh.AddRect({x.from, y.from, x.to - x.from, y.to - y.from},
                             {x.uvFrom, y.uvFrom, x.uvTo, y.uvTo}, colour);
            }
        });
    });
}

// The number of tiles that fit into a length; the last one may be partial.
float CountOf(float span, float tile) {
    const float count = std::ceil(span / tile);
    // An empty tile divides to infinity or NaN, an inverted span to a negative count; each becomes
    // 0, which can be converted to int.
    return std::isfinite(count) ? std::max(count, 0.0f) : 0.0f;
}

// ---- Filled images

// A polygon inside a rectangle, in coordinates from 0 to 1.
class Form {
public:
    Form() = default;
    Form(std::initializer_list<Vector2> points) {
        for (const Vector2& point : points)
            Add(point);
    }
    void Add(const Vector2& point) { m_points[m_size++] = point; }
    std::span<const Vector2> Points() const { return std::span(m_points).first(m_size); }

private:
    std::array<Vector2, 6> m_points;  // four corners, and both ends of a cut
    std::size_t m_size = 0;
};

// Clockwise from the lower left, in the order of ImageFill::Origin90. RadialCut uses the index as
// a number of quarter turns, so the order must not change.
const Form Square{{0.0f, 0.0f}, {0.0f, 1.0f}, {1.0f, 1.0f}, {1.0f, 0.0f}};

// Keeps the part on one side of a line through a point.
Form CutOff(const Form& form, const Vector2& point, const Vector2& inwards) {
    const std::span<const Vector2> points = form.Points();
    Form kept;
    for (std::size_t index = 0; index < points.size(); ++index) {
        const Vector2 here = points[index], next = points[(index + 1) % points.size()];
        // Signed distances from the line, positive inside. With 1 here and -1 next, the edge is
        // crossed at 1 / (1 + 1) = 0.5; the signs differ there, so the divisor is not zero. A
        // corner on the line is kept and may come up twice, which only yields an empty triangle.
        const float from = glm::dot(here - point, inwards), to = glm::dot(next - point, inwards);
        if (from >= 0.0f)
            kept.Add(here);
        if ((from < 0.0f) != (to < 0.0f))
            kept.Add(glm::mix(here, next, from / (from - to)));
    }
    return kept;
}

// The share of a square that a line uncovers as it turns around one of its corners.
Form RadialCut(int corner, bool clockwise, float share) {
    // Parts that the turning line has already passed arrive with shares above 1, which would turn
    // it beyond the corner's quarter.
    if (share >= 1.0f)
        return Square;
    const auto along = [&](float turned) {
        // Corner 0 starts pointing up at (0, 1) and ends pointing right at (1, 0); each further
        // corner adds a quarter turn clockwise. Counterclockwise filling starts from the far end,
        // hence 1 - share, and keeps the other side of the line.
        const float turn = (static_cast<float>(corner) + turned) * Pi / 2.0f;
        return Vector2(std::sin(turn), std::cos(turn));
    };
    const Vector2& centre = Square.Points()[static_cast<std::size_t>(corner)];
    const Vector2 edge = along(clockwise ? share : 1.0f - share);
    return CutOff(Square, centre, clockwise ? Vector2(-edge.y, edge.x) : Vector2(edge.y, -edge.x));
}

// Adds a form that lies in this part of the sprite.
void Add(MeshBuilder& mesh, const Form& form, const Rect& part, const Rect& rect, const UvRect& uv,
         Colour8 colour) {
    const int first = mesh.VertexCount();
    for (const Vector2& own : form.Points()) {
        const Vector2 point = Vector2(part.x, part.y) + own * part.Size();
        mesh.AddVertex({rect.x + point.x * rect.width, rect.y + point.y * rect.height, 0.0f}, colour,
                       {glm::mix(uv.left, uv.right, point.x), glm::mix(uv.bottom, uv.top, point.y)});
    }
    // A fan around the first vertex, which works because the forms are convex.
    for (int corner = first + 2; corner < mesh.VertexCount(); ++corner)
        mesh.AddTriangle(first, corner - 1, corner);
}

}  // namespace

Rect DrawnRect(Rect rect, const Vector2& pivot, const Sprite& sprite, bool preservesAspect) {
    const Vector2 size = sprite.GetRect().Size();
    if (size.x <= 0.0f || size.y <= 0.0f)
        return rect;
    if (preservesAspect && rect.width > 0.0f && rect.height > 0.0f) {
        // A 50 by 50 sprite in a 200 by 100 rectangle fits at min(4, 2) = 2, so it is 100 wide; a
        // pivot of 0.5 takes half of the spare 100 and moves it right by 50.
        const Vector2 fitting = size * std::min(rect.width / size.x, rect.height / size.y);
        rect.x += (rect.width - fitting.x) * pivot.x;
        rect.y += (rect.height - fitting.y) * pivot.y;
        rect.width = fitting.x;
        rect.height = fitting.y;
    }
    const Margins& empty = sprite.Padding();
    const Vector2 perPixel = rect.Size() / size;
    return {rect.x + empty.left * perPixel.x, rect.y + empty.bottom * perPixel.y,
            rect.width - (empty.left + empty.right) * perPixel.x,
            rect.height - (empty.bottom + empty.top) * perPixel.y};
}

Margins AdjustedBorders(const Sprite& sprite, float pixelsPerUnit, const Vector2& size,
                        const Vector2& adjustedSize) {
    const auto adjust = [&](float& low, float& high, int axis) {
        const float room = adjustedSize[axis];
        // Borders of 30 and 10 pixels at one pixel per unit want 40 units; in a room of 20 they
        // are halved to 15 and 5, so they keep their ratio and do not overlap. The quotient of the
        // sizes carries the pixel alignment over to the borders.
        const float grown = (low + high) / pixelsPerUnit * (size[axis] != 0.0f ? room / size[axis] : 1.0f);
        const float scale = grown != 0.0f ? std::min(grown, std::max(room, 0.0f)) / (low + high) : 0.0f;
        low *= scale;
        high *= scale;
    };
    Margins borders = sprite.Border();
    adjust(borders.left, borders.right, 0);
    adjust(borders.bottom, borders.top, 1);
    return borders;
}

void AddSliced(MeshBuilder& mesh, const Rect& rect, const Sprite& sprite, const Margins& borders,
               float pixelsPerUnit, bool fillCenter, Colour8 colour) {
    const Margins& empty = sprite.Padding();
    const UvRect outer = sprite.OuterUv(), inner = sprite.InnerUv();
    // The padding moves only the outer cuts; borders are measured from the rectangle's edge. With
    // padding 2 and border 10, the strip runs from 2 to 10.
    AddStrips(mesh,
              {rect.x + empty.left / pixelsPerUnit, rect.x + borders.left, rect.Right() - borders.right,
               rect.Right() - empty.right / pixelsPerUnit, outer.left, inner.left, inner.right, outer.right},
              {rect.y + empty.bottom / pixelsPerUnit, rect.y + borders.bottom, rect.Top() - borders.top,
               rect.Top() - empty.top / pixelsPerUnit, outer.bottom, inner.bottom, inner.top, outer.top},
              fillCenter, colour);
}

bool AddTiled(MeshBuilder& mesh, const Rect& rect, const Sprite& sprite, const Margins& borders,
              float pixelsPerUnit, bool fillCenter, Colour8 colour) {
    const bool hasBorder = !sprite.Border().IsNone();
    if (!hasBorder && !fillCenter)
        return true;
    const UvRect outer = sprite.OuterUv(), inner = sprite.InnerUv();
    Cut across{rect.x,
               rect.x + borders.left,
               rect.Right() - borders.right,
               rect.Right(),
               outer.left,
               inner.left,
               inner.right,
               outer.right};
    Cut upwards{rect.y,
                rect.y + borders.bottom,
                rect.Top() - borders.top,
                rect.Top(),
                outer.bottom,
                inner.bottom,
                inner.top,
                outer.top};
    // Taking away the minimum size leaves the centre: 64 pixels less 16, at 2 pixels per unit,
    // make tiles of 24 units. Without a centre, one tile covers the span.
    const Vector2 tile = (sprite.GetRect().Size() - sprite.MinSize()) / pixelsPerUnit;
    across.tile = tile.x > 0.0f ? tile.x : across.Span();
    upwards.tile = tile.y > 0.0f ? tile.y : upwards.Span();

    // A repeating texture needs no separate tiles.
    if (!hasBorder && !sprite.IsPacked() && sprite.GetTexture() &&
        sprite.GetTexture()->Wrap() == TextureWrap::Repeat) {
        // One rectangle is enough, with texture coordinates running past the edge: a span of 250
        // over tiles of 100 repeats 2.5 times.
        const Vector2 times(across.Span() / across.tile, upwards.Span() / upwards.tile);
        mesh.AddRect(
            rect, {inner.left * times.x, inner.bottom * times.y, inner.right * times.x, inner.top * times.y},
            colour);
        return true;
    }

    float columns = CountOf(across.Span(), across.tile), rows = CountOf(upwards.Span(), upwards.tile);
    const float more = hasBorder ? 2.0f : 0.0f;
    // For 3 columns and 2 rows with borders this is 5 * 4 = 20, or 14 when the 6 in the middle are
    // left out.
    const float quads = fillCenter ? (columns + more) * (rows + more) : (columns + rows + 2.0f) * 2.0f;
    const bool isTooMany = quads > MostQuads;
    if (isTooMany) {
        if (fillCenter) {
            // Keeps the ratio while the product becomes MostQuads: at 4 to 1 without borders,
            // 254.95 and 63.7 are then rounded down to 254 and 63.
            const float ratio = (columns + more) / (rows + more);
            columns = std::sqrt(MostQuads * ratio) - more;
            rows = std::sqrt(MostQuads / ratio) - more;
        } else {
            const float share = (MostQuads / 2.0f - 2.0f) / (columns + rows);
            columns *= share;
            rows *= share;
        }
        columns = std::max(std::floor(columns), 1.0f);
        rows = std::max(std::floor(rows), 1.0f);
        // Stretches the tiles so that whole ones fill the span; the counts are divisors here,
        // which is why they are at least 1.
        across.tile = across.Span() / columns;
        upwards.tile = upwards.Span() / rows;
    }
    across.tiles = static_cast<int>(columns);
    upwards.tiles = static_cast<int>(rows);
    AddStrips(mesh, across, upwards, fillCenter, colour);
    return !isTooMany;
}

void AddFilled(MeshBuilder& mesh, const Rect& rect, const UvRect& uv, const ImageFill& fill, Colour8 colour) {
    const float amount = fill.amount;
    if (amount < LeastFill)
        return;
    const Rect all{0.0f, 0.0f, 1.0f, 1.0f};
    if (amount >= 1.0f)
        return Add(mesh, Square, all, rect, uv, colour);
    const int origin = fill.origin;
    // Fills a part around one of its corners. The parts follow each other clockwise.
    const auto addPart = [&](const Rect& part, int corner, int place, int parts) {
        // An amount of 0.6 over four parts is 2.4, so in filling order the shares are 2.4, 1.4,
        // 0.4 and -0.6: two full parts, a partial one, and one left out.
        const int before = fill.clockwise ? place : parts - 1 - place;
        const float share = amount * static_cast<float>(parts) - static_cast<float>(before);
        if (share >= LeastFill)
            Add(mesh, RadialCut(corner, fill.clockwise, share), part, rect, uv, colour);
    };
    switch (fill.method) {
        case ImageFill::Method::Horizontal:
            return Add(mesh, Square, {origin == 1 ? 1.0f - amount : 0.0f, 0.0f, amount, 1.0f}, rect, uv,
                       colour);
        case ImageFill::Method::Vertical:
            return Add(mesh, Square, {0.0f, origin == 1 ? 1.0f - amount : 0.0f, 1.0f, amount}, rect, uv,
                       colour);
        case ImageFill::Method::Radial90:
            return addPart(all, origin, 0, 1);
        case ImageFill::Method::Radial180:
            for (const int side : {0, 1}) {
                // Each half turns around the middle of the origin's side. For Bottom, the left
                // half has place 0 and turns around its lower right corner, the right half around
                // its lower left.
                const float start = (side == 1) == (origin > 1) ? 0.0f : 0.5f;
                const Rect half =
                    origin % 2 == 0 ? Rect{start, 0.0f, 0.5f, 1.0f} : Rect{0.0f, 0.5f - start, 1.0f, 0.5f};
                addPart(half, (side + origin + 3) % 4, side, 2);
            }
            return;
        case ImageFill::Method::Radial360:
            for (int quarter = 0; quarter < 4; ++quarter) {
                // Quarters run clockwise from the lower left; (quarter + 2) % 4 is the corner
                // opposite, which is the image's centre. With origin 1, the lower right quarter
                // gets place 0 and is filled first when going clockwise.
                const Rect part{quarter < 2 ? 0.0f : 0.5f, quarter % 3 == 0 ? 0.0f : 0.5f, 0.5f, 0.5f};
                addPart(part, (quarter + 2) % 4, (quarter + origin) % 4, 4);
            }
            return;
    }
}

}  // namespace Engine::ImageMesh
