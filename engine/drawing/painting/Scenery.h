#pragma once

#include "engine/drawing/Material.h"
#include "engine/drawing/Picture.h"
#include "engine/drawing/ShapeRenderer.h"
#include "engine/drawing/Sprite.h"
#include "engine/drawing/painting/SurfaceStore.h"
#include "engine/drawing/painting/View.h"

#include <cstdint>
#include <span>
#include <vector>

namespace Engine {

class Mesh;

// The per-instance data of a surface, in the GPU's layout.
struct SurfaceInstance {
    Vector4 rows[3];  // the matrix to the world, with normalised axes
    Vector4 halfSizeAndEdge;
    Vector4 uv;  // lower left corner and size in its texture
    Colour8 colour;
    Colour8 paint;            // "_RedColor"
    std::uint32_t state = 0;  // changes with its mesh, its texture and the way it is drawn; not for the GPU
};

// Identifies a texture, mesh or material in its current state.
template <class Asset>
std::uint32_t StateOf(const Asset* asset) {
    return asset ? asset->InstanceId() * 2654435761u + asset->Version() : 0;
}

// The material of one renderer, with its overrides.
struct Look {
    const Material* material = nullptr;
    Colour colour, paint;
};

// Collects everything that one view shows, grouped so that things that look alike are drawn in one call.
class Scenery {
public:
    explicit Scenery(SurfaceStore& surfaces) : m_surfaces(surfaces) {}

    void Collect(const View& view, std::span<Renderer* const> renderers);
    // Collects what casts shadows: opaque things that are not too small, in reduced detail.
    void CollectShades(const View& view, std::span<Renderer* const> renderers, float smallest);

    const View& GetView() const { return m_view; }
    void AddShape(Shape shape, const Matrix4& world, const Vector3& size, float edge, const Look& look);
    void AddMesh(const Mesh& mesh, int part, const Matrix4& world, const Look& look);
    // A part of a texture on a flat rectangle around the origin.
    void AddSprite(const Sprite& sprite, const Matrix4& world, const Vector2& size, int order,
                   const Look& look);

    // Everything drawn in one call.
    struct Style {
        const LoadedSurface* surface = nullptr;
        const Texture* texture = nullptr;
        Shading shading = Shading::Lit;
        bool ownNormals = false;  // normals that depend on the shape's proportions
        bool bothSides = false;
        bool isGround = false;  // very large, so it is drawn last, where nothing covers it
        bool operator==(const Style&) const = default;
    };
    struct Group {
        Style style;
        std::vector<SurfaceInstance> instances;  // may be empty
    };
    struct Transparent {
        int order;
        float distance;
        Style style;
        SurfaceInstance instance;
    };
    const std::vector<Group>& Groups() const { return m_groups; }
    // In drawing order: by order, then from back to front.
    const std::vector<Transparent>& Transparents() const { return m_transparents; }

private:
    bool IsShown(const Vector3& centre, float radius) const;
    void Add(const Style& style, SurfaceInstance instance, int order, bool transparent);

    SurfaceStore& m_surfaces;
    View m_view;
    float m_smallestShade = 0.0f;  // 0: no reduction
    std::vector<Group> m_groups;
    std::vector<Transparent> m_transparents;
};

}  // namespace Engine
