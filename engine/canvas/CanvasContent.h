#pragma once

#include "engine/canvas/MeshBuilder.h"
#include "engine/objects/Ref.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace Engine {

class Canvas;
class Graphic;
class RectMask;
class SceneObject;

// The graphics of one canvas in drawing order, and the picture built from them. Only what has changed is
// rebuilt.
class CanvasContent {
public:
    explicit CanvasContent(Canvas& canvas) : m_canvas(canvas) {}

    struct Item {
        BackRef<Graphic> graphic;
        const RectMask* clip;     // the nearest mask above; null: not clipped
        float alpha;              // the product of all groups above
        CanvasMask mask;          // a mask's shape is drawn before and after its contents
        std::uint32_t place = 0;  // the transform version that the picture was built with
    };
    const std::vector<Item>& Items();

    const CanvasPicture& Draw();
    void TreeChanged() { m_isCollected = false; }
    void BuildAnew();

private:
    struct Above {
        const RectMask* clip = nullptr;
        float alpha = 1.0f;
    };
    void Collect(SceneObject& object, Above above);
    bool IsUpToDate() const;
    void Put(Item& item, const Matrix4& toCanvas);
    const RectMask* ClipAbove(const RectMask& clip) const;
    std::optional<Rect> ClipOf(const RectMask* clip, const Matrix4& toCanvas) const;

    Canvas& m_canvas;
    std::vector<Item> m_items;
    bool m_isCollected = false;
    bool m_isDrawn = false;
    CanvasPicture m_picture;
};

}  // namespace Engine
