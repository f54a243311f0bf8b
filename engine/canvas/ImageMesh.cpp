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
        const float to = std::min(from + cut.tile, cut.high);
        if (to > from)
            call(Strip{from, to, cut.uvLow, glm::mix(cut.uvLow, cut.uvHigh, (to - from) / cut.tile), true});
    }
    if (cut.end > cut.high)
        call(Strip{cut.high, cut.end, cut.uvHigh, cut.uvEnd, false});
}

void AddStrips(MeshBuilder& mesh, const Cut& across, const Cut& upwards, bool fillsCentre, Colour8 colour) {
    EachStrip(across, [&](const Strip& x) {
        EachStrip(upwards, [&](const Strip& y) {
            if (fillsCentre || !x.isCentre || !y.isCentre) {
                mesh.AddRect({x.from, y.from, x.to - x.from, y.to - y.from},
                             {x.uvFrom, y.uvFrom, x.uvTo, y.uvTo}, colour);
            }
        });
    });
}

// The number of tiles that fit into a length; the last one may be partial.
float CountOf(float span, float tile) {
    const float count = std::ceil(span / tile);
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
    std::array<Vector2, 8> m_points;  // four corners, plus one for each of up to two cuts
    std::size_t m_size = 0;
};

// Keeps the part on one side of a line through a point.
Form CutOff(const Form& form, const Vector2& point, const Vector2& inwards) {
    const std::span<const Vector2> points = form.Points();
    Form kept;
    for (std::size_t index = 0; index < points.size(); ++index) {
        const Vector2 here = points[index], next = points[(index + 1) % points.size()];
        const float from = glm::dot(here - point, inwards), to = glm::dot(next - point, inwards);
        if (from >= 0.0f)
            kept.Add(here);
        if ((from < 0.0f) != (to < 0.0f))
            kept.Add(glm::mix(here, next, from / (from - to)));
    }
    return kept;
}

// A sector around a point, clockwise from the top, of at most 180 degrees.
Form Sector(const Form& form, const Vector2& centre, float start, float degrees) {
    const auto along = [](float angle) {
        const float turn = angle / DegreesPerRadian;
        return Vector2(std::sin(turn), std::cos(turn));
    };
    const Vector2 first = along(start), last = along(start + degrees);
    return CutOff(CutOff(form, centre, {first.y, -first.x}), centre, {-last.y, last.x});
}

void Add(MeshBuilder& mesh, const Form& form, const Rect& rect, const UvRect& uv, Colour8 colour) {
    const int first = mesh.VertexCount();
    for (const Vector2& point : form.Points()) {
        mesh.AddVertex({rect.x + point.x * rect.width, rect.y + point.y * rect.height, 0.0f}, colour,
                       {glm::mix(uv.left, uv.right, point.x), glm::mix(uv.bottom, uv.top, point.y)});
    }
    for (int corner = first + 2; corner < mesh.VertexCount(); ++corner)
        mesh.AddTriangle(first, corner - 1, corner);
}

}  // namespace

Rect DrawnRect(Rect rect, const Vector2& pivot, const Sprite& sprite, bool preservesAspect) {
    const Vector2 size = sprite.GetRect().Size();
    if (size.x <= 0.0f || size.y <= 0.0f)
        return rect;
    if (preservesAspect && rect.width > 0.0f && rect.height > 0.0f) {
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

Margins FittingBorders(const Sprite& sprite, float pixelsPerUnit, const Vector2& size) {
    const Margins& pixels = sprite.Border();
    Margins borders{pixels.left / pixelsPerUnit, pixels.bottom / pixelsPerUnit, pixels.right / pixelsPerUnit,
                    pixels.top / pixelsPerUnit};
    const auto fit = [](float& low, float& high, float room) {
        const float shrink = low + high > room ? std::max(room, 0.0f) / (low + high) : 1.0f;
        low *= shrink;
        high *= shrink;
    };
    fit(borders.left, borders.right, size.x);
    fit(borders.bottom, borders.top, size.y);
    return borders;
}

void AddSliced(MeshBuilder& mesh, const Rect& rect, const Sprite& sprite, float pixelsPerUnit,
               bool fillsCentre, Colour8 colour) {
    const Margins borders = FittingBorders(sprite, pixelsPerUnit, rect.Size());
    const Margins& empty = sprite.Padding();
    const UvRect outer = sprite.OuterUv(), inner = sprite.InnerUv();
    AddStrips(mesh,
              {rect.x + empty.left / pixelsPerUnit, rect.x + borders.left, rect.Right() - borders.right,
               rect.Right() - empty.right / pixelsPerUnit, outer.left, inner.left, inner.right, outer.right},
              {rect.y + empty.bottom / pixelsPerUnit, rect.y + borders.bottom, rect.Top() - borders.top,
               rect.Top() - empty.top / pixelsPerUnit, outer.bottom, inner.bottom, inner.top, outer.top},
              fillsCentre, colour);
}

bool AddTiled(MeshBuilder& mesh, const Rect& rect, const Sprite& sprite, float pixelsPerUnit,
              bool fillsCentre, Colour8 colour) {
    const Margins borders = FittingBorders(sprite, pixelsPerUnit, rect.Size());
    const bool hasBorder = !sprite.Border().IsNone();
    if (!hasBorder && !fillsCentre)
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
    const Vector2 tile = (sprite.GetRect().Size() - sprite.MinSize()) / pixelsPerUnit;
    across.tile = tile.x > 0.0f ? tile.x : across.Span();
    upwards.tile = tile.y > 0.0f ? tile.y : upwards.Span();

    // A repeating texture needs no separate tiles.
    if (!hasBorder && !sprite.IsPacked() && sprite.GetTexture() &&
        sprite.GetTexture()->Wrap() == TextureWrap::Repeat) {
        const Vector2 times(across.Span() / across.tile, upwards.Span() / upwards.tile);
        mesh.AddRect(rect, {inner.left, inner.bottom, inner.right * times.x, inner.top * times.y}, colour);
        return true;
    }

    float columns = CountOf(across.Span(), across.tile), rows = CountOf(upwards.Span(), upwards.tile);
    const float more = hasBorder ? 2.0f : 0.0f;
    const float quads = fillsCentre ? (columns + more) * (rows + more) : (columns + rows + 2.0f) * 2.0f;
    const bool isTooMany = quads > MostQuads;
    if (isTooMany) {
        if (fillsCentre) {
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
        across.tile = across.Span() / columns;
        upwards.tile = upwards.Span() / rows;
    }
    across.tiles = static_cast<int>(columns);
    upwards.tiles = static_cast<int>(rows);
    AddStrips(mesh, across, upwards, fillsCentre, colour);
    return !isTooMany;
}

void AddFilled(MeshBuilder& mesh, const Rect& rect, const UvRect& uv, const ImageFill& fill, Colour8 colour) {
    const float amount = std::clamp(fill.amount, 0.0f, 1.0f);
    if (amount < LeastFill)
        return;
    const Form whole{{0.0f, 0.0f}, {0.0f, 1.0f}, {1.0f, 1.0f}, {1.0f, 0.0f}};
    if (amount >= 1.0f)
        return Add(mesh, whole, rect, uv, colour);

    // The centre and range of a radial fill: around a corner, the middle of a side, or the centre.
    const int origin = fill.origin & 3;
    Vector2 centre(0.5f);
    float start = 180.0f - 90.0f * static_cast<float>(origin), all = 360.0f;
    switch (fill.method) {
        case ImageFill::Method::Horizontal: {
            const bool fromRight = origin == 1;
            const Vector2 edge(fromRight ? 1.0f - amount : amount, 0.0f);
            return Add(mesh, CutOff(whole, edge, {fromRight ? 1.0f : -1.0f, 0.0f}), rect, uv, colour);
        }
        case ImageFill::Method::Vertical: {
            const bool fromTop = origin == 1;
            const Vector2 edge(0.0f, fromTop ? 1.0f - amount : amount);
            return Add(mesh, CutOff(whole, edge, {0.0f, fromTop ? 1.0f : -1.0f}), rect, uv, colour);
        }
        case ImageFill::Method::Radial90:
            centre = whole.Points()[static_cast<std::size_t>(origin)];
            start = 90.0f * static_cast<float>(origin);
            all = 90.0f;
            break;
        case ImageFill::Method::Radial180: {
            constexpr Vector2 sides[] = {{0.5f, 0.0f}, {0.0f, 0.5f}, {0.5f, 1.0f}, {1.0f, 0.5f}};
            centre = sides[origin];
            start = 90.0f * static_cast<float>(origin) - 90.0f;
            all = 180.0f;
            break;
        }
        case ImageFill::Method::Radial360:
            break;
    }
    const float degrees = all * amount;
    if (!fill.clockwise)
        start += all - degrees;
    Add(mesh, Sector(whole, centre, start, std::min(degrees, 180.0f)), rect, uv, colour);
    if (degrees > 180.0f)
        Add(mesh, Sector(whole, centre, start + 180.0f, degrees - 180.0f), rect, uv, colour);
}

}  // namespace Engine::ImageMesh
