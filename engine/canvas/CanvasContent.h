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

// The graphics of one canvas in the order in which they are drawn, and the picture that they make. It is put
// together anew when one of them has changed, and only what has changed is built anew.
class CanvasContent {
public:
    explicit CanvasContent(Canvas& canvas) : m_canvas(canvas) {}

    struct Item {
        BackRef<Graphic> graphic;
        const RectMask* clip;     // the nearest one above; null: it is seen whole
        float alpha;              // of all groups above
        CanvasMask mask;          // the form of a mask is drawn before and after what lies in it
        std::uint32_t place = 0;  // the version that the picture shows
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
