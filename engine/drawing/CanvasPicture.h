#pragma once

#include "engine/drawing/Material.h"
#include "engine/drawing/Picture.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace Engine {

class Camera;

struct CanvasVertex {
    Vector3 position;  // in the canvas's local space
    Vector2 uv;        // from the lower left corner of the texture
    Colour8 colour;
};

// The role of a batch in masking by shape.
enum class CanvasMask { None, Begin, End };

// Triangles of one canvas that share texture and material.
struct CanvasBatch {
    std::uint32_t firstIndex = 0, indexCount = 0;
    Ref<Texture> texture;      // null: plain white
    Ref<Material> material;    // null: texture times vertex colour
    std::optional<Rect> clip;  // in the canvas's local space
    // A mask starts with the batch that defines its shape and ends with a second batch of the same triangles.
    // Batches in between are clipped to that shape; masks can be nested. The shape itself is drawn only if
    // `visible`, with this alpha, which does not change what it masks.
    CanvasMask mask = CanvasMask::None;
    bool visible = true;
    float alpha = 1.0f;
};

// Everything that one canvas draws. The canvas owns it and may change it at any time.
struct CanvasPicture {
    std::vector<CanvasVertex> vertices;
    std::vector<std::uint32_t> indices;
    std::vector<CanvasBatch> batches;  // from back to front

    std::uint32_t version = 0;       // changes with the triangles; no other canvas has the same
    Matrix4 place{1.0f};             // from the canvas's local space to screen pixels or to the world
    bool inWorld = false;            // otherwise on the screen, in front of the world
    const Camera* camera = nullptr;  // it is part of this camera's texture instead
    int order = 0;  // higher ones are drawn on top, on the screen or among transparent things in the world
    int layer = 5;  // for cameras, when it is in the world
};

}  // namespace Engine
