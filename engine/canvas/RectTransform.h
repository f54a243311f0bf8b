#pragma once

#include "engine/objects/Transform.h"

#include <array>

namespace Engine {

enum class Axis { Horizontal, Vertical };
enum class Edge { Left, Right, Top, Bottom };

// The place of an object on a canvas: a rectangle that hangs on its parent's. The anchors are shares of the
// parent's rectangle; where they lie apart, the rectangle grows with it. In content:
//
//     "rect": {"at": "Top", "position": [0, -20], "size": [200, 80]}
//     "rect": {"at": "Fill", "inset": 12}
//
// "at" is "Centre", an edge ("Left"), a corner ("TopLeft"), "Fill", or an edge that is filled ("FillTop");
// "pivot" may stand beside it. Position and size count in canvas units, the former from the anchor to the
// pivot.
class RectTransform : public Transform {
public:
    const Vector2& AnchorMin() const { return m_anchorMin; }
    const Vector2& AnchorMax() const { return m_anchorMax; }
    const Vector2& Pivot() const { return m_pivot; }  // a share of its own size
    Vector2 AnchoredPosition() const { return Vector2(PositionFromReference()); }
    const Vector2& SizeDelta() const { return m_sizeDelta; }  // what it is larger than its anchors
    void SetAnchors(const Vector2& least, const Vector2& most);
    void SetPivot(const Vector2& pivot);
    void SetAnchoredPosition(const Vector2& position);
    void SetSizeDelta(const Vector2& size);

    // The corners, counted from the anchors.
    Vector2 OffsetMin() const { return AnchoredPosition() - m_sizeDelta * m_pivot; }
    Vector2 OffsetMax() const { return AnchoredPosition() + m_sizeDelta * (Vector2(1.0f) - m_pivot); }
    void SetOffsets(const Vector2& least, const Vector2& most);

    Vector2 Size() const;
    Rect GetRect() const;                 // in its own space, around the pivot
    void SetSize(Axis axis, float size);  // whatever the anchors are
    // Anchors it to one edge of the parent, so far inside it.
    void SetInsetAndSize(Edge edge, float inset, float size);
    std::array<Vector3, 4> WorldCorners() const;  // lower left, upper left, upper right, lower right

    const RectTransform* ParentRect() const;

protected:
    Vector3 Reference() const override;
    void FieldsChanged() override;
    void ParentChanged() override;
    void ChildrenChanged() override;

private:
    FIELDS(Transform, m_anchorMin, m_anchorMax, m_pivot, m_sizeDelta)

    template <class Change>
    void Alter(Change change);
    void TellComponents();
    void TellResized();

    Vector2 m_anchorMin{0.5f}, m_anchorMax{0.5f};
    Vector2 m_pivot{0.5f};
    Vector2 m_sizeDelta{100.0f};
    Rect m_told;  // the rectangle that the components know
};

// The rect of an object on a canvas; an InvalidOperation for another one.
RectTransform& RectOf(const Component& component);

}  // namespace Engine
