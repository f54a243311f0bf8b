#pragma once

#include "engine/objects/Transform.h"

#include <array>

namespace Engine {

enum class Axis { Horizontal, Vertical };
enum class Edge { Left, Right, Top, Bottom };

// The transform of an object on a canvas: a rectangle anchored to its parent's. Anchors are fractions of the
// parent's rectangle; where the two differ, the rectangle stretches with the parent. In content:
//
//     "rect": {"at": "Top", "position": [0, -20], "size": [200, 80]}
//     "rect": {"at": "Fill", "inset": 12}
//
// "at" is "Centre", an edge ("Left"), a corner ("TopLeft"), "Fill", or an edge at full length ("FillTop");
// "pivot" may be given too. Position and size are in canvas units; the position leads from the anchor to the
// pivot.
class RectTransform : public Transform {
public:
    const Vector2& AnchorMin() const { return m_anchorMin; }
    const Vector2& AnchorMax() const { return m_anchorMax; }
    const Vector2& Pivot() const { return m_pivot; }  // a fraction of its own size
    Vector2 AnchoredPosition() const { return Vector2(PositionFromReference()); }
    const Vector2& SizeDelta() const {
        return m_sizeDelta;
    }  // the size minus the distance between the anchors
    void SetAnchors(const Vector2& least, const Vector2& most);
    void SetPivot(const Vector2& pivot);
    void SetAnchoredPosition(const Vector2& position);
    void SetSizeDelta(const Vector2& size);

    // The corners relative to the anchors.
    Vector2 OffsetMin() const { return AnchoredPosition() - m_sizeDelta * m_pivot; }
    Vector2 OffsetMax() const { return AnchoredPosition() + m_sizeDelta * (Vector2(1.0f) - m_pivot); }
    void SetOffsets(const Vector2& least, const Vector2& most);

    Vector2 Size() const;
    Rect GetRect() const;                 // in local space, relative to the pivot
    void SetSize(Axis axis, float size);  // whatever the anchors are
    // Anchors it to one edge of the parent, at this distance inside it.
    void SetInsetAndSize(Edge edge, float inset, float size);
    std::array<Vector3, 4> WorldCorners() const;  // lower left, upper left, upper right, lower right

    const RectTransform* ParentRect() const;

protected:
    Vector3 Reference() const override;
    // A group above makes room for it or closes the gap.
    void TurnedOn() override;
    void TurnedOff() override;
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
    Rect m_told;  // the rectangle that the components were last told
};

// The RectTransform of a component's object; an InvalidOperation when it is not on a canvas.
RectTransform& RectOf(const Component& component);

}  // namespace Engine
