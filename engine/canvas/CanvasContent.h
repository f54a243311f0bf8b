#pragma once

#include "engine/canvas/MeshBuilder.h"
#include "engine/objects/Ref.h"

#include <cstddef>
#include <cstdint>
#include <optional>
#include <vector>

namespace Engine {

class Canvas;
class CanvasGroup;
class Graphic;
class RectMask;
class SceneObject;

// The graphics of one canvas in drawing order, and the picture built from them. Only what has changed is
// rebuilt: a graphic that moves or a group that fades needs no new list.
class CanvasContent {
public:
    explicit CanvasContent(Canvas& canvas);

    struct Item {
        BackRef<Graphic> graphic;
        const RectMask* clip;     // the nearest mask above; null: not clipped
        std::size_t group;        // the nearest group at or above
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
        std::size_t group = 0;
    };
    struct Group {
        const CanvasGroup* group;  // null: no group
        std::size_t above;
        float alpha;  // the product of all groups above, as the picture was built with
    };
    void Collect(SceneObject& object, Above above);
    void CollectAbove(const SceneObject* object, Above& above);
    void AddGroup(const SceneObject& object, Above& above);
    bool HasFaded();
    bool IsUpToDate() const;
    void Put(Item& item, const Matrix4& toCanvas);
    const RectMask* ClipAbove(const RectMask& clip) const;
    std::optional<Rect> ClipOf(const RectMask* clip, const Matrix4& toCanvas) const;

    Canvas& m_canvas;
    std::vector<Item> m_items;
    std::vector<Group> m_groups;  // those above come first
    bool m_isCollected = false;
    bool m_isDrawn = false;
    CanvasPicture m_picture;
};

}  // namespace Engine
