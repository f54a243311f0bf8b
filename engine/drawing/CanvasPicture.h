#pragma once

#include "engine/drawing/Material.h"
#include "engine/drawing/Picture.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace Engine {

struct CanvasVertex {
    Vector3 position;  // in the canvas's own space
    Vector2 uv;        // from the lower left corner of the texture
    Colour8 colour;
};

// How a batch takes part in masks that are no rectangles.
enum class CanvasMask { None, Begin, End };

// Triangles of one canvas that are drawn with the same texture and material.
struct CanvasBatch {
    std::uint32_t firstIndex = 0, indexCount = 0;
    Ref<Texture> texture;      // null: white
    Ref<Material> material;    // null: the texture times the vertex's colour
    std::optional<Rect> clip;  // in the canvas's own space
    // A mask begins with the batch that gives it its form, and ends with the same triangles. In between only
    // what lies inside that form is seen; masks may lie in masks. The form itself is drawn too, if `visible`.
    CanvasMask mask = CanvasMask::None;
    bool visible = true;
    float alpha = 1.0f;  // of the whole batch
};

// All that one canvas shows. The canvas keeps it, and changes it whenever it likes.
struct CanvasPicture {
    std::vector<CanvasVertex> vertices;
    std::vector<std::uint32_t> indices;
    std::vector<CanvasBatch> batches;  // in this order, each over the ones before

    std::uint32_t version = 0;  // grows with each change of the triangles
    Matrix4 place{1.0f};        // from the canvas's own space to the screen's pixels, or to the world
    bool inWorld = false;       // else on the screen, above the world
    int order = 0;              // higher ones lie over lower ones, on the screen or among what is transparent
    int layer = 5;              // for the cameras, when it stands in the world
};

}  // namespace Engine
