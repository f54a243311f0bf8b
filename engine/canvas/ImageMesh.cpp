#include "engine/canvas/ImageMesh.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>
#include <vector>

namespace Engine::ImageMesh {
namespace {

// A form inside a rectangle whose sides count from 0 to 1.
using Form = std::vector<Vector2>;

// Keeps what lies on one side of a line through a point.
Form Cut(const Form& form, const Vector2& point, const Vector2& inwards) {
    Form kept;
    for (std::size_t index = 0; index < form.size(); ++index) {
        const Vector2 here = form[index], next = form[(index + 1) % form.size()];
        const float from = glm::dot(here - point, inwards), to = glm::dot(next - point, inwards);
        if (from >= 0.0f)
            kept.push_back(here);
        if ((from < 0.0f) != (to < 0.0f))
            kept.push_back(glm::mix(here, next, from / (from - to)));
    }
    return kept;
}

// A sector around a point: from an angle on, clockwise from the top, so many degrees, at most 180.
Form Sector(const Form& form, const Vector2& centre, float start, float degrees) {
    const auto along = [](float angle) {
        const float turn = angle / DegreesPerRadian;
        return Vector2(std::sin(turn), std::cos(turn));
    };
    const Vector2 first = along(start), last = along(start + degrees);
    return Cut(Cut(form, centre, {first.y, -first.x}), centre, {-last.y, last.x});
}

void Add(MeshBuilder& mesh, const Form& form, const Rect& rect, const UvRect& uv, Colour8 colour) {
    if (form.size() < 3)
        return;
    const int first = mesh.VertexCount();
    for (const Vector2& point : form) {
        mesh.AddVertex({rect.x + point.x * rect.width, rect.y + point.y * rect.height, 0.0f}, colour,
                       {glm::mix(uv.left, uv.right, point.x), glm::mix(uv.bottom, uv.top, point.y)});
    }
    for (int corner = 2; corner < static_cast<int>(form.size()); ++corner)
        mesh.AddTriangle(first, first + corner - 1, first + corner);
}

}  // namespace

void AddSimple(MeshBuilder& mesh, const Rect& rect, const UvRect& uv, Colour8 colour) {
    mesh.AddRect(rect, uv, colour);
}

void AddSliced(MeshBuilder& mesh, const Rect& rect, const Sprite& sprite, Margins borders, bool withCentre,
               Colour8 colour) {
    const float across = borders.left + borders.right, upwards = borders.bottom + borders.top;
    const float shrink = std::min(
        {1.0f, across > 0.0f ? rect.width / across : 1.0f, upwards > 0.0f ? rect.height / upwards : 1.0f});
    const UvRect outer = sprite.OuterUv(), inner = sprite.InnerUv();
    const float x[] = {rect.x, rect.x + borders.left * shrink, rect.Right() - borders.right * shrink,
                       rect.Right()};
    const float y[] = {rect.y, rect.y + borders.bottom * shrink, rect.Top() - borders.top * shrink,
                       rect.Top()};
    const float u[] = {outer.left, inner.left, inner.right, outer.right};
    const float v[] = {outer.bottom, inner.bottom, inner.top, outer.top};
    for (int column = 0; column < 3; ++column) {
        for (int row = 0; row < 3; ++row) {
            if ((column == 1 && row == 1 && !withCentre) || x[column + 1] <= x[column] ||
                y[row + 1] <= y[row])
                continue;
            mesh.AddRect({x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]},
                         {u[column], v[row], u[column + 1], v[row + 1]}, colour);
        }
    }
}

void AddTiled(MeshBuilder& mesh, const Rect& rect, const Sprite& sprite, const Vector2& tile,
              Colour8 colour) {
    if (tile.x <= 0.0f || tile.y <= 0.0f)
        return;
    const UvRect uv = sprite.OuterUv();
    for (float y = 0.0f; y < rect.height; y += tile.y) {
        for (float x = 0.0f; x < rect.width; x += tile.x) {
            const Vector2 size = glm::min(tile, Vector2(rect.width - x, rect.height - y));
            mesh.AddRect({rect.x + x, rect.y + y, size.x, size.y},
                         {uv.left, uv.bottom, glm::mix(uv.left, uv.right, size.x / tile.x),
                          glm::mix(uv.bottom, uv.top, size.y / tile.y)},
                         colour);
        }
    }
}

void AddFilled(MeshBuilder& mesh, const Rect& rect, const UvRect& uv, const ImageFill& fill, Colour8 colour) {
    const float amount = std::clamp(fill.amount, 0.0f, 1.0f);
    if (amount <= 0.0f)
        return;
    const Form whole{{0.0f, 0.0f}, {0.0f, 1.0f}, {1.0f, 1.0f}, {1.0f, 0.0f}};
    if (amount >= 1.0f)
        return Add(mesh, whole, rect, uv, colour);

    // Where a turning edge stands, and how far it goes: around a corner, the middle of a side, or the centre.
    Vector2 centre(0.5f);
    float start = 180.0f + 90.0f * static_cast<float>(fill.origin), all = 360.0f;
    switch (fill.method) {
        case ImageFill::Method::Horizontal: {
            const bool fromRight = fill.origin == 1;
            return Add(
                mesh,
                Cut(whole, {fromRight ? 1.0f - amount : amount, 0.0f}, {fromRight ? 1.0f : -1.0f, 0.0f}),
                rect, uv, colour);
        }
        case ImageFill::Method::Vertical: {
            const bool fromTop = fill.origin == 1;
            return Add(mesh,
                       Cut(whole, {0.0f, fromTop ? 1.0f - amount : amount}, {0.0f, fromTop ? 1.0f : -1.0f}),
                       rect, uv, colour);
        }
        case ImageFill::Method::Radial90:
            centre = whole[static_cast<std::size_t>(fill.origin & 3)];
            start = 90.0f * static_cast<float>(fill.origin);
            all = 90.0f;
            break;
        case ImageFill::Method::Radial180: {
            constexpr Vector2 sides[] = {{0.5f, 0.0f}, {0.0f, 0.5f}, {0.5f, 1.0f}, {1.0f, 0.5f}};
            centre = sides[fill.origin & 3];
            start = 90.0f * static_cast<float>(fill.origin) - 90.0f;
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
