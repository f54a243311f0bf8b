/*
 * Collects what the renderers show in a view into lists ready for drawing. Collect calls Show on
 * each renderer in the view's layers; the renderers call back into AddShape, AddMesh and
 * AddSprite, which drop what is out of sight, choose a surface and build an instance. Add then
 * files it by style into a group, or with its distance into the transparents, which are sorted at
 * the end. CollectShades runs the same path with m_smallestShade set, which leaves out small, thin
 * and transparent things.
 */
#include "engine/drawing/painting/Scenery.h"

#include "engine/objects/SceneObject.h"

#include <glm/ext/matrix_transform.hpp>
#include <glm/geometric.hpp>

#include <algorithm>
#include <cstdint>

namespace Engine {
namespace {

constexpr float ThinnestShadow = 0.045f;  // markings on the ground cast none
constexpr float SmallestGround = 25.0f;   // metres from its centre

constexpr Vector4 WholeTexture{0.0f, 0.0f, 1.0f, 1.0f};

// A transform split into position, rotation and scale.
struct SplitTransform {
    Vector3 axes[3];
    Vector3 scale;
    Vector3 centre;

    // Lengths are not negative, so a mirrored transform keeps its mirroring in the axes. An axis
    // of length zero becomes a zero vector, since dividing would give NaN.
    explicit SplitTransform(const Matrix4& world) : centre(world[3]) {
        for (int axis = 0; axis < 3; ++axis) {
            scale[axis] = glm::length(Vector3(world[axis]));
            axes[axis] = scale[axis] > 0.0f ? Vector3(world[axis]) / scale[axis] : Vector3(0.0f);
        }
    }
};

SurfaceInstance Place(const SplitTransform& pose, const Vector3& halfSize, float edge, const Look& look) {
    SurfaceInstance instance;
    // Writes the transform by rows with the centre in w, as SurfaceText and BallAround expect. The
    // scale is left out because it is already in the half size.
    for (int row = 0; row < 3; ++row)
        instance.rows[row] = {pose.axes[0][row], pose.axes[1][row], pose.axes[2][row], pose.centre[row]};
    instance.halfSizeAndEdge = {halfSize, edge};
    instance.uv = WholeTexture;
    instance.colour = look.colour;
    instance.paint = look.paint;
    return instance;
}

// Chooses a level of detail by size on screen, so that corners stay within half a pixel of the round form.
int DetailOf(Shape shape, const Vector3& half, float edge) {
    // Half sizes and edge are in pixels here. Only the edge of a box is round, so its size does
    // not count; for shapes other than spheres the height is ignored. A sphere of half size 0.5
    // metres at 30 pixels per metre has radius 15 and gets level 2.
    if (shape == Shape::Box)
        return edge < 0.4f ? 0 : edge < 2.5f ? 1 : edge < 12.0f ? 2 : 3;
    const float radius = std::max({half.x, shape == Shape::Sphere ? half.y : 0.0f, half.z});
    return radius < 5.0f ? 0 : radius < 12.0f ? 1 : radius < 40.0f ? 2 : 3;
}

Scenery::Style StyleOf(const LoadedSurface& surface, const Look& look, bool ownNormals, bool bothSides) {
    return {&surface, look.material ? look.material->GetTexture().Get() : nullptr,
            look.material ? look.material->GetShading() : Shading::Lit, ownNormals, bothSides};
}

}  // namespace

void Scenery::CollectShades(const View& view, std::span<Renderer* const> renderers, float smallest) {
    // A positive value also serves as the sign that shadows are being collected, so it has to
    // return to 0 before the next ordinary Collect.
    m_smallestShade = smallest;
    Collect(view, renderers);
    m_smallestShade = 0.0f;
}

void Scenery::Collect(const View& view, std::span<Renderer* const> renderers) {
    // Set before the renderers are called, because the Add methods test visibility and measure
    // distance with it.
    m_view = view;
    // The emptied groups stay, which keeps their memory and lets PictureParts notice that a style
    // has lost its last instance.
    for (Group& group : m_groups)
        group.instances.clear();
    m_transparents.clear();
    for (const Renderer* renderer : renderers) {
        if (view.layers.Has(renderer->GetSceneObject().Layer()))
            renderer->Show(*this);
    }
    std::stable_sort(m_transparents.begin(), m_transparents.end(), [](const auto& a, const auto& b) {
        return a.order != b.order ? a.order < b.order : a.distance > b.distance;
    });
}

void Scenery::AddShape(Shape shape, const Matrix4& world, const Vector3& size, float edge, const Look& look) {
    const SplitTransform pose(world);
    const Vector3 half = size * pose.scale / 2.0f;
    const float radius = glm::length(half);
    const float smallest = std::min({half.x, half.y, half.z});
    if (!IsShown(pose.centre, radius) || (m_smallestShade > 0.0f && smallest < ThinnestShadow))
        return;
    const bool hasEdge = shape != Shape::Sphere && shape != Shape::Quad;
    const float scale = std::min({pose.scale.x, pose.scale.y, pose.scale.z});
    // Limited to the smallest half size, as the shader subtracts the edge from it: a box of 4 by 1
    // by 2 with edge 0.7 gets 0.5.
    float seenEdge = hasEdge ? std::min(edge * scale, smallest) : 0.0f;
    // Zero pixels lead to the lowest level of detail for shadows.
    const float pixels = m_smallestShade > 0.0f ? 0.0f : m_view.PixelsPerMetre(pose.centre);
    const int detail = DetailOf(shape, half * pixels, seenEdge * pixels);
    if (shape == Shape::Box && detail == 0)
        seenEdge = 0.0f;  // a simple box has no rounded edges
    Style style = StyleOf(m_surfaces.Find(shape, detail), look, shape != Shape::Box, shape == Shape::Quad);
    // A slab of 40 by 1 by 40 metres has radius 28.3 and counts as ground.
    style.isGround = radius > SmallestGround;
    SurfaceInstance instance = Place(pose, half, seenEdge, look);
    instance.state = static_cast<std::uint32_t>(shape);
    Add(style, instance, 0, look.colour.a < 1.0f);
}

void Scenery::AddMesh(const Mesh& mesh, int part, const Matrix4& world, const Look& look) {
    // Moves the origin to the middle of the mesh, so that the half size reaches equally far on
    // both sides. The shift is scaled too: a centre at height 2 with scale 3 lies 6 metres up.
    const SplitTransform pose(glm::translate(world, mesh.GetBounds().centre));
    const Vector3 half = SurfaceStore::HalfSizeOf(mesh) * pose.scale;
    if (!IsShown(pose.centre, glm::length(half)))
        return;
    SurfaceInstance instance = Place(pose, half, 0.0f, look);
    instance.state = StateOf(&mesh);
    Add(StyleOf(m_surfaces.Find(mesh, part), look, true, false), instance, 0, look.colour.a < 1.0f);
}

void Scenery::AddSprite(const Sprite& sprite, const Matrix4& world, const Vector2& size, int order,
                        const Look& look) {
    const SplitTransform pose(world);
    const Vector3 half = Vector3(size, 0.0f) * pose.scale / 2.0f;
    if (!IsShown(pose.centre, glm::length(half)))
        return;
    SurfaceInstance instance = Place(pose, half, 0.0f, look);
    const UvRect uv = sprite.OuterUv();
    // From two corners to a corner and a size, as the shader multiplies by the latter: left 0.25
    // and right 0.75 give 0.25 and 0.5.
    instance.uv = {uv.left, uv.bottom, uv.right - uv.left, uv.top - uv.bottom};
    Style style = StyleOf(m_surfaces.Find(Shape::Quad, 0), look, false, true);
    style.texture = sprite.GetTexture().Get();
    if (!look.material)
        style.shading = Shading::Unlit;
    // Always transparent, so sprites are left out when shadows are collected.
    Add(style, instance, order, true);
}

bool Scenery::IsShown(const Vector3& centre, float radius) const {
    // The strict comparison also drops things of radius 0 in an ordinary Collect.
    return radius > m_smallestShade && m_view.Sees(centre, radius);
}

void Scenery::Add(const Style& style, SurfaceInstance instance, int order, bool transparent) {
    // Part of the bytes that PictureParts compares, so an instance can count as changed without
    // having moved.
    instance.state += StateOf(style.texture) + static_cast<std::uint32_t>(style.shading);
    if (transparent) {
        if (m_smallestShade > 0.0f)
            return;
        const Vector3 centre{instance.rows[0].w, instance.rows[1].w, instance.rows[2].w};
        m_transparents.push_back({order, m_view.Distance(centre), style, instance});
        return;
    }
    auto group =
        std::find_if(m_groups.begin(), m_groups.end(), [&](const Group& g) { return g.style == style; });
    if (group == m_groups.end()) {
        const auto ground =
            std::find_if(m_groups.begin(), m_groups.end(), [](const Group& g) { return g.style.isGround; });
        // Other styles go before the first ground group and ground goes to the end. Painted in
        // this order, things in front let the depth test discard the ground that they cover.
        group = m_groups.insert(style.isGround ? m_groups.end() : ground, Group{style, {}});
    }
    group->instances.push_back(instance);
}

}  // namespace Engine
