/*
 * Computes a rectangle from its anchors, pivot and size delta, and passes changes on. Sizes are
 * not stored but derived upwards through the parents, while news of a resize travels downwards to
 * components and stretching children. Setters that can change the size go through Alter; fields
 * written directly are caught by comparing with m_told.
 */
#include "engine/canvas/RectTransform.h"

#include "engine/base/Error.h"
#include "engine/canvas/Canvases.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"

#include <fmt/format.h>
#include <glm/common.hpp>

#include <vector>

namespace Engine {

template <class Change>
void RectTransform::Alter(Change change) {
    // Must be read before the change, as the size is always computed from the current fields. If
    // it stays the same, only the movement is reported.
    const Vector2 before = Size();
    change();
    MarkMoved();
    if (Size() != before)
        TellResized();
}

// Works on copies, since the hooks may change this rect or the list of components.
void RectTransform::TellComponents() {
    m_told = GetRect();
    for (Component* component : std::vector(GetSceneObject().Components()))
        component->RectChanged();
}

void RectTransform::TellResized() {
    TellComponents();
    for (SceneObject* child : std::vector(GetSceneObject().Children())) {
        auto* rect = dynamic_cast<RectTransform*>(&child->GetTransform());
        // With equal anchors a child's size does not depend on its parent, so its whole branch can
        // be skipped.
        if (rect && rect->m_anchorMin != rect->m_anchorMax)
            rect->TellResized();
    }
}

const RectTransform* RectTransform::ParentRect() const {
    return dynamic_cast<const RectTransform*>(Parent());
}

Vector2 RectTransform::Size() const {
    if (m_anchorMin == m_anchorMax)
        return m_sizeDelta;
    const RectTransform* parent = ParentRect();
    // A parent 800 wide, anchors at 0 and 1 and a delta of -24 give 776. Without a parent rect the
    // delta alone is the size.
    return parent ? parent->Size() * (m_anchorMax - m_anchorMin) + m_sizeDelta : m_sizeDelta;
}

Rect RectTransform::GetRect() const {
    const Vector2 size = Size();
    return {-m_pivot.x * size.x, -m_pivot.y * size.y, size.x, size.y};
}

Vector3 RectTransform::Reference() const {
    const RectTransform* parent = ParentRect();
    if (!parent)
        return Vector3(0.0f);
    // The pivot picks the point between the anchors. Anchored to the top of a parent 600 high with
    // its pivot in the middle, this gives (1 - 0.5) * 600 = 300 upwards.
    const Vector2 share = glm::mix(m_anchorMin, m_anchorMax, m_pivot);
    return Vector3((share - parent->m_pivot) * parent->Size(), 0.0f);
}

void RectTransform::SetAnchors(const Vector2& least, const Vector2& most) {
    if (least == m_anchorMin && most == m_anchorMax)
        return;
    Alter([&] {
        m_anchorMin = least;
        m_anchorMax = most;
    });
}

// Moves everything in local space.
void RectTransform::SetPivot(const Vector2& pivot) {
    if (pivot == m_pivot)
        return;
    m_pivot = pivot;
    MarkMoved();
    // The pivot shifts the local rectangle but not its size, so children need not be told.
    TellComponents();
}

void RectTransform::SetAnchoredPosition(const Vector2& position) {
    SetPositionFromReference(Vector3(position, PositionFromReference().z));
}

void RectTransform::SetSizeDelta(const Vector2& size) {
    if (size != m_sizeDelta)
        Alter([&] { m_sizeDelta = size; });
}

void RectTransform::SetOffsets(const Vector2& least, const Vector2& most) {
    SetSizeDelta(most - least);
    // Offsets of 10 and 50 with a central pivot give a delta of 40 and a position of 30, which
    // OffsetMin turns back into 10.
    SetAnchoredPosition(glm::mix(least, most, m_pivot));
}

void RectTransform::SetSize(Axis axis, float size) {
    const int i = static_cast<int>(axis);
    const RectTransform* parent = ParentRect();
    Vector2 delta = m_sizeDelta;
    // Subtracts what the anchors already span: 300 wide in a parent of 800 with anchors at 0 and
    // 0.5 needs a delta of -100.
    delta[i] = size - (parent ? parent->Size()[i] * (m_anchorMax[i] - m_anchorMin[i]) : 0.0f);
    SetSizeDelta(delta);
}

void RectTransform::SetInsetAndSize(Edge edge, float inset, float size) {
    const int i = edge == Edge::Left || edge == Edge::Right ? 0 : 1;
    const bool isFarEdge = edge == Edge::Right || edge == Edge::Top;
    Vector2 least = m_anchorMin, most = m_anchorMax, delta = m_sizeDelta, position = AnchoredPosition();
    least[i] = most[i] = isFarEdge ? 1.0f : 0.0f;
    delta[i] = size;
    // The position leads to the pivot, not to the edge: 20 inside the right edge, 100 wide and
    // with a central pivot, it is -20 - 50 = -70. The other axis keeps its values.
    position[i] = isFarEdge ? -inset - size * (1.0f - m_pivot[i]) : inset + size * m_pivot[i];
    SetAnchors(least, most);
    SetSizeDelta(delta);
    SetAnchoredPosition(position);
}

std::array<Vector3, 4> RectTransform::WorldCorners() const {
    const Rect rect = GetRect();
    return {ToWorld({rect.x, rect.y, 0.0f}), ToWorld({rect.x, rect.Top(), 0.0f}),
            ToWorld({rect.Right(), rect.Top(), 0.0f}), ToWorld({rect.Right(), rect.y, 0.0f})};
}

void RectTransform::TurnedOn() {
    Current().GetCanvases().MarkLayout(*this);
}

void RectTransform::TurnedOff() {
    Current().GetCanvases().MarkLayout(*this);
}

// Called when an animation or the loading of content has written fields directly. A pure movement does not
// affect the layout.
void RectTransform::FieldsChanged() {
    MarkMoved();
    // The old size is gone by now, so the rectangle last told to the components stands in for it.
    if (GetRect() != m_told)
        TellResized();
}

void RectTransform::ParentChanged() {
    MarkMoved();
    // Only a stretching rectangle takes its size from the new parent.
    if (m_anchorMin != m_anchorMax)
        TellResized();
}

void RectTransform::ChildrenChanged() {
    if (IsRunning())
        Current().GetCanvases().TreeChanged();
}

RectTransform& RectOf(const Component& component) {
    if (auto* rect = dynamic_cast<RectTransform*>(&component.GetTransform()))
        return *rect;
    throw InvalidOperation(
        fmt::format("\"{}\" is not on a canvas, so it has no rect", component.ObjectName()));
}

}  // namespace Engine
