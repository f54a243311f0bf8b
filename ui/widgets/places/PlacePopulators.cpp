/*
 * Connects nodes to the resizing, inset, aspect ratio, screen position and alignment of widgets.
 * Setup binds each value with the widget's present state as fallback, and Refresh writes it to the
 * widget. The screen position also travels back to the node when the widget is moved by something
 * else, and the screen rectangle is only reported. Where Setup subscribes to events, Shutdown
 * removes the subscriptions.
 */
#include "ui/widgets/places/PlacePopulators.h"

#include "engine/base/Change.h"
#include "engine/canvas/Canvas.h"
#include "ui/model/places/RectTransformExtensions.h"
#include "ui/widgets/places/ResizableLayoutElement.h"

namespace Corvane {

// ---- Layout

bool UiResizableLayoutElementPopulator::Setup() {
    if (!data || !FindWidget(layoutElement))
        return false;
    Bind(expanded, data->expanded, layoutElement->Expanded());
    layoutElement->ElementHasResized.Add(this, &UiResizableLayoutElementPopulator::OnResized);
    layoutElement->ElementIsResizing.Add(this, &UiResizableLayoutElementPopulator::OnResizing);
    // Captures the node instead of this populator; Shutdown puts an empty function in its place.
    layoutElement->SetDeltaTimeFunction([node = data] { return node->DeltaTime(); });
    // Applied without a comparison, so the widget is told its state even if Expanded() already
    // agrees, which Refresh would skip.
    Apply();
    return true;
}

void UiResizableLayoutElementPopulator::Apply() {
    if (expanded.Value()) {
        layoutElement->Expand();
    } else {
        layoutElement->Contract();
    }
}

void UiResizableLayoutElementPopulator::Refresh() {
    if (layoutElement->Expanded() != expanded.Value())
        Apply();
}

void UiResizableLayoutElementPopulator::Shutdown() {
    if (!layoutElement)
        return;
    layoutElement->SetDeltaTimeFunction({});
    layoutElement->ElementHasResized.Remove(this, &UiResizableLayoutElementPopulator::OnResized);
    layoutElement->ElementIsResizing.Remove(this, &UiResizableLayoutElementPopulator::OnResizing);
}

bool UiTransformInsetPopulator::Setup() {
    if (!data)
        return false;
    Bind(inset, data->inset, RectTransformInset(RectOf(*this)));
    return true;
}

void UiTransformInsetPopulator::Refresh() {
    RectTransform& rect = RectOf(*this);
    // With the anchors in the parent's corners, the offsets below are distances from its edges,
    // which is what an inset means. They depend on the anchors, so these are set first.
    rect.SetAnchors(Vector2(0.0f), Vector2(1.0f));
    rect.SetPivot(Vector2(0.5f));
    rect.SetOffsets(inset.Value().OffsetMinimum(), inset.Value().OffsetMaximum());
}

bool UiAspectRatioFitterPopulator::Setup() {
    if (!data || !FindWidget(aspectRatioFitter))
        return false;
    Bind(aspectMode, data->aspectMode, aspectRatioFitter->GetMode());
    Bind(aspectRatio, data->aspectRatio, aspectRatioFitter->Ratio());
    return true;
}

void UiAspectRatioFitterPopulator::Refresh() {
    if (aspectRatioFitter->GetMode() != aspectMode.Value() ||
        aspectRatioFitter->Ratio() != aspectRatio.Value())
        aspectRatioFitter->Set(aspectMode.Value(), aspectRatio.Value());
}

// ---- Screen position

template <class TNode>
bool UiScreenPositionPopulatorOf<TNode>::Setup() {
    if (!this->data)
        return false;
    DataValue<Vector3>& slot = this->data->screenPosition;
    const Vector3 start = slot.Assigned() ? slot.Value() : this->GetTransform().Position();
    // Gives the node a position even if none was assigned. It precedes the subscription, so this
    // write does not reach OnAssigned.
    slot.SetValue(start);
    slot.onAssigned.Add(this, &UiScreenPositionPopulatorOf::OnAssigned);
    this->Bind(screenPosition, slot, start);
    return true;
}

template <class TNode>
void UiScreenPositionPopulatorOf<TNode>::Shutdown() {
    this->data->screenPosition.onAssigned.Remove(this, &UiScreenPositionPopulatorOf::OnAssigned);
}

// The same place asked for again, while the widget has moved with its parent.
template <class TNode>
void UiScreenPositionPopulatorOf<TNode>::OnAssigned(const Vector3&, const Vector3&) {
    // Forgetting the last request makes the next Refresh apply the value although it is equal. For
    // example, 10 was applied, the parent moved the widget to 15, and 10 is assigned again:
    // without the reset, Refresh would see only the move and write 15 to the node.
    if (m_position != this->GetTransform().Position())
        m_asked.reset();
}

template <class TNode>
void UiScreenPositionPopulatorOf<TNode>::Refresh() {
    Transform& transform = this->GetTransform();
    // A request from the node is tested first, so it wins when the widget has moved as well.
    if (Change(m_asked, screenPosition.Value())) {
        transform.SetPosition(*m_asked);
        // Read back instead of copied, since the transform may return a slightly different
        // position, which the next Refresh would take for a move.
        m_position = transform.Position();
    } else if (Change(m_position, transform.Position())) {
        // Both members are up to date before the node is written, so OnAssigned finds no
        // difference and the next Refresh does not take the value for a new request.
        m_asked = m_position;
        this->data->screenPosition.SetValue(m_position);
    }
}

// The template's members are defined in this source file, so the node types in use must be
// instantiated here for other files to link.
template class UiScreenPositionPopulatorOf<UiDataStorageNodeScreenPosition>;
template class UiScreenPositionPopulatorOf<UiDataStorageNodeScreenPositionAndRotation>;

bool UiScreenPositionAndRotationPopulator::Setup() {
    if (!UiScreenPositionPopulatorOf::Setup())
        return false;
    const float start =
        data->rotation.Assigned() ? data->rotation.Value() : ToEuler(GetTransform().Rotation()).z;
    // As with the position, the node receives the widget's own angle if it had none.
    data->rotation.SetValue(start);
    Bind(rotation, data->rotation, start);
    return true;
}

void UiScreenPositionAndRotationPopulator::Refresh() {
    UiScreenPositionPopulatorOf::Refresh();
    // Replaces the whole rotation: turns about x and y become 0. Unlike the position, a rotation
    // made elsewhere is not carried to the node but overwritten.
    GetTransform().SetRotation(FromEuler({0.0f, 0.0f, rotation.Value()}));
}

void UiScreenRectanglePopulator::Refresh() {
    data->screenRectangle.SetValue(RectTransformExtensions::GetScreenRectangle(RectOf(*this), canvas.Get()));
}

bool UiLayoutGroupPopulator::Setup() {
    if (!data || !FindWidget(layoutGroup))
        return false;
    // The group's alignment at Setup serves as the fallback.
    Bind(childAlignment, data->childAlignment, layoutGroup->Alignment());
    return true;
}

void UiLayoutGroupPopulator::Refresh() {
    if (layoutGroup->Alignment() != childAlignment.Value())
        layoutGroup->SetAlignment(childAlignment.Value());
}

}  // namespace Corvane
