#include "ui/widgets/places/PlacePopulators.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Canvases.h"
#include "engine/running/Runtime.h"
#include "ui/model/panels/UiManager.h"
#include "ui/widgets/places/RectTransformExtensions.h"
#include "ui/widgets/places/ResizableLayoutElement.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>

namespace Corvane {

// ---- Screen position

const Canvas* UiTransformPopulator::ItsCanvas() const {
    return canvas ? canvas.Get() : GetSceneObject().GetAbove<Canvas>();
}

Vector3 UiTransformPopulator::ScreenPosition() const {
    return Vector3(RectTransformExtensions::GetScreenPosition(RectOf(*this), ItsCanvas()), 0.0f);
}

Rect UiTransformPopulator::ScreenRectangle() const {
    return RectTransformExtensions::GetScreenRectangle(RectOf(*this), ItsCanvas());
}

float UiTransformPopulator::Rotation() const {
    return ToEuler(GetTransform().Rotation()).z;
}

bool UiTransformPopulator::Setup() {
    if (!data || !dynamic_cast<RectTransform*>(&GetTransform()))
        return false;
    Current().GetCanvases().LayOutAll();
    m_ownPosition = ScreenPosition();
    m_ownRotation = Rotation();
    Bind(screenPosition, data->screenPosition, m_ownPosition);
    Bind(rotation, data->rotation, m_ownRotation);
    Bind(screenRectangle, data->screenRectangle, ScreenRectangle());
    return true;
}

void UiTransformPopulator::OnAnimate() {
    m_ownPosition = ScreenPosition();
    m_ownRotation = Rotation();
    screenPosition.UpdateDefault(m_ownPosition);
    rotation.UpdateDefault(m_ownRotation);
    screenRectangle.UpdateDefault(ScreenRectangle());
}

void UiTransformPopulator::RefreshTransform() {
    if (!moveRectangle) {
        Move();
    } else if (!ignoreMovement) {
        RectTransformExtensions::SetScreenRectangle(RectOf(*this), ItsCanvas(), screenRectangle.Value());
    }
    Report(true);
}

// If the node has no position, the widget stays where its layout puts it.
void UiTransformPopulator::Move() {
    const float weight = std::clamp(data->screenPositionWeight, 0.0f, 1.0f);
    if (!ignoreRotation && rotation.DataAssigned()) {
        Vector3 turn = ToEuler(GetTransform().Rotation());
        turn.z = glm::mix(m_ownRotation, rotation.Value(), weight);
        GetTransform().SetRotation(FromEuler(turn));
    }
    if (ignoreMovement)
        return;
    const Vector3& position = screenPosition.Value();
    if (screenPosition.DataAssigned()) {
        RectTransformExtensions::SetScreenPosition(RectOf(*this), ItsCanvas(),
                                                   Vector2(glm::mix(m_ownPosition, position, weight)));
    }
    const Camera* camera = data->ScaleCamera().Get();
    if (!camera)
        return;
    float nearness = 1.0f / glm::distance(camera->ScreenToWorld(position),
                                          camera->ScreenToWorld(position + data->ScaleOffset()));
    if (scaleCurve && !scaleCurve->keys.empty())
        nearness = scaleCurve->At(nearness);
    const float scale = data->ScaleMultiplier() * nearness;
    GetTransform().SetLocalScale(std::isfinite(scale) ? Vector3(scale, scale, 1.0f) : Vector3(1.0f));
}

void UiTransformPopulator::Report(bool enabled) {
    if (!id.empty())
        data->RegisterInstance(id, {enabled, ScreenPosition(), ScreenRectangle(), Rotation()});
}

void UiTransformPopulator::LateFrame() {
    if (WasSetup() && lateRefresh)
        RefreshTransform();
}

void UiTransformPopulator::TurnedOff() {
    if (WasSetup())
        Report(false);
    UiPopulatorOf::TurnedOff();
}

void UiTransformPopulator::Shutdown() {
    data->UnregisterInstance(id);
}

// ---- Layout

bool UiResizableLayoutElementPopulator::Setup() {
    if (!data || !FindWidget(layoutElement))
        return false;
    Bind(expanded, data->expanded, layoutElement->Expanded());
    layoutElement->ElementHasResized.Add(this, &UiResizableLayoutElementPopulator::OnResized);
    layoutElement->ElementIsResizing.Add(this, &UiResizableLayoutElementPopulator::OnResizing);
    layoutElement->SetDeltaTimeFunction([node = data] { return node->GetManager()->DeltaTime(); });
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

bool UiScreenPositionPopulator::Setup() {
    if (!data)
        return false;
    const Vector3 start =
        data->screenPosition.Assigned() ? data->screenPosition.Value() : GetTransform().Position();
    data->screenPosition.SetValue(start);
    Bind(screenPosition, data->screenPosition, start);
    return true;
}

void UiScreenPositionPopulator::Refresh() {
    GetTransform().SetPosition(screenPosition.Value());
}

void UiScreenPositionPopulator::RectChanged() {
    if (WasSetup() && screenPosition.Value() != GetTransform().Position())
        data->screenPosition.SetValue(GetTransform().Position());
}

void UiScreenRectanglePopulator::Refresh() {
    data->screenRectangle.SetValue(RectTransformExtensions::GetScreenRectangle(RectOf(*this), canvas.Get()));
}

bool UiLayoutGroupPopulator::Setup() {
    if (!data || !FindWidget(layoutGroup))
        return false;
    Bind(childAlignment, data->childAlignment, layoutGroup->Alignment());
    return true;
}

void UiLayoutGroupPopulator::Refresh() {
    if (layoutGroup->Alignment() != childAlignment.Value())
        layoutGroup->SetAlignment(childAlignment.Value());
}

}  // namespace Corvane
