#pragma once

#include "engine/drawing/Material.h"
#include "engine/drawing/Picture.h"
#include "engine/drawing/ShapeRenderer.h"
#include "engine/drawing/Sprite.h"
#include "engine/drawing/painting/SurfaceStore.h"
#include "engine/drawing/painting/View.h"

#include <span>
#include <vector>

namespace Engine {

class Mesh;

// One surface at its place, as the graphics chip reads it.
struct SurfaceInstance {
    Vector4 rows[3];  // of the matrix to the world, its axes of length 1
    Vector4 halfSizeAndEdge;
    Vector4 uv;  // of its texture: the lower left corner, and the size
    Colour8 colour;
    Colour8 paint;  // "_RedColor"
};

// How one renderer wears a material.
struct Look {
    const Material* material = nullptr;
    Colour colour, paint;
};

// Collects what one view shows, so that whatever looks alike is drawn at once.
class Scenery {
public:
    explicit Scenery(SurfaceStore& surfaces) : m_surfaces(surfaces) {}

    void Collect(const View& view, std::span<Renderer* const> renderers);
    // What is not transparent, and not too small: without its details.
    void CollectShades(const View& view, std::span<Renderer* const> renderers, float smallest);

    const View& GetView() const { return m_view; }
    void AddShape(Shape shape, const Matrix4& world, const Vector3& size, float edge, const Look& look);
    void AddMesh(const Mesh& mesh, int part, const Matrix4& world, const Look& look);
    // A piece of a texture across a flat rectangle around the origin of the place.
    void AddSprite(const Sprite& sprite, const Matrix4& world, const Vector2& size, int order,
                   const Look& look);

    // What is drawn in one go.
    struct Style {
        const LoadedSurface* surface = nullptr;
        const Texture* texture = nullptr;
        Shading shading = Shading::Lit;
        bool ownNormals = false;  // which follow the shape's proportions
        bool bothSides = false;
        bool isGround = false;  // so large that it is drawn last, where nothing else is
        bool operator==(const Style&) const = default;
    };
    struct Group {
        Style style;
        std::vector<SurfaceInstance> instances;  // maybe none
    };
    struct Transparent {
        int order;
        float distance;
        Style style;
        SurfaceInstance instance;
    };
    const std::vector<Group>& Groups() const { return m_groups; }
    // In the order in which they are drawn: the lowest order first, then what is farthest away.
    const std::vector<Transparent>& Transparents() const { return m_transparents; }

private:
    bool IsShown(const Vector3& centre, float radius) const;
    void Add(const Style& style, const SurfaceInstance& instance, int order, bool transparent);

    SurfaceStore& m_surfaces;
    View m_view;
    float m_smallestShade = 0.0f;  // 0: everything is shown as it is
    std::vector<Group> m_groups;
    std::vector<Transparent> m_transparents;
};

}  // namespace Engine
