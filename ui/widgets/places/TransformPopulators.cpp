#include "ui/widgets/places/TransformPopulators.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Canvases.h"
#include "engine/drawing/Camera.h"
#include "engine/running/Runtime.h"
#include "ui/widgets/places/RectTransformExtensions.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>

namespace Corvane {

float UiBaseTransformPopulator::CurrentRotation() const {
    return ToEuler(GetTransform().Rotation()).z;
}

void UiBaseTransformPopulator::SetCurrentRotation(float degrees) {
    const Vector3 turn = ToEuler(GetTransform().Rotation());
    GetTransform().SetRotation(FromEuler({turn.x, turn.y, degrees}));
}

bool UiBaseTransformPopulator::Setup() {
    if (!data)
        return false;
    Bind(screenPosition, data->screenPosition, DefaultScreenPosition());
    Bind(rotation, data->rotation, CurrentRotation());
    return true;
}

void UiBaseTransformPopulator::OnAnimate() {
    screenPosition.UpdateDefault(DefaultScreenPosition());
    rotation.UpdateDefault(CurrentRotation());
}

void UiBaseTransformPopulator::RefreshTransform(bool allowChanges) {
    if (allowChanges)
        Move();
    Report(true);
}

void UiBaseTransformPopulator::Move() {
    const float weight = std::clamp(data->screenPositionWeight, 0.0f, 1.0f);
    if (!ignoreRotation && (std::exchange(m_wasTurned, rotation.DataAssigned()) || m_wasTurned))
        SetCurrentRotation(glm::mix(rotation.Default(), rotation.Value(), weight));
    if (ignoreMovement)
        return;
    if (std::exchange(m_wasMoved, screenPosition.DataAssigned()) || m_wasMoved)
        SetCurrentScreenPosition(glm::mix(screenPosition.Default(), screenPosition.Value(), weight));
    if (data->ScaleCamera())
        Scale();
}

// Things further away from the camera are smaller.
void UiBaseTransformPopulator::Scale() {
    const Camera& camera = *data->ScaleCamera();
    const Vector3& position = screenPosition.Value();
    float nearness = 1.0f / glm::distance(camera.ScreenToWorld(position),
                                          camera.ScreenToWorld(position + data->ScaleOffset()));
    if (scaleCurve && !scaleCurve->keys.empty())
        nearness = scaleCurve->At(nearness);
    const float scale = data->ScaleMultiplier() * nearness;
    GetTransform().SetLocalScale(std::isfinite(scale) ? Vector3(scale, scale, 1.0f) : Vector3(1.0f));
}

void UiBaseTransformPopulator::Report(bool enabled) {
    if (UsesPosition()) {
        data->RegisterInstance(
            id, {enabled, CurrentScreenPosition(), CurrentScreenRectangle(), CurrentRotation()});
    }
}

void UiBaseTransformPopulator::LateFrame() {
    if (WasSetup() && lateRefresh)
        RefreshTransform();
}

void UiBaseTransformPopulator::TurnedOff() {
    if (WasSetup())
        Report(false);
    UiPopulatorOf::TurnedOff();
}

void UiBaseTransformPopulator::Shutdown() {
    data->UnregisterInstance(id);
}

// ---- On a canvas

const Canvas* UiTransformPopulator::ItsCanvas() const {
    return canvas ? canvas.Get() : GetSceneObject().GetAbove<Canvas>();
}

Vector3 UiTransformPopulator::DefaultScreenPosition() const {
    Current().GetCanvases().LayOutAll();
    return CurrentScreenPosition();
}

Vector3 UiTransformPopulator::CurrentScreenPosition() const {
    return Vector3(RectTransformExtensions::GetScreenPosition(RectOf(*this), ItsCanvas()), 0.0f);
}

void UiTransformPopulator::SetCurrentScreenPosition(const Vector3& position) {
    RectTransformExtensions::SetScreenPosition(RectOf(*this), ItsCanvas(), Vector2(position));
}

Rect UiTransformPopulator::CurrentScreenRectangle() const {
    return RectTransformExtensions::GetScreenRectangle(RectOf(*this), ItsCanvas());
}

bool UiTransformPopulator::Setup() {
    if (!dynamic_cast<RectTransform*>(&GetTransform()) || !UiBaseTransformPopulator::Setup())
        return false;
    Bind(screenRectangle, data->screenRectangle, CurrentScreenRectangle());
    return true;
}

void UiTransformPopulator::OnAnimate() {
    UiBaseTransformPopulator::OnAnimate();
    screenRectangle.UpdateDefault(CurrentScreenRectangle());
}

void UiTransformPopulator::RefreshTransform() {
    if (forceUpdateCanvases && UsesPosition())
        Current().GetCanvases().LayOutAll();
    if (moveRectangle && !IgnoresMovement())
        RectTransformExtensions::SetScreenRectangle(RectOf(*this), ItsCanvas(), screenRectangle.Value());
    UiBaseTransformPopulator::RefreshTransform(!moveRectangle);
}

// ---- In the world

Vector3 Ui3dTransformPopulator::CurrentScreenPosition() const {
    return ui3dCamera->WorldToScreen(GetTransform().Position());
}

void Ui3dTransformPopulator::SetCurrentScreenPosition(const Vector3& position) {
    GetTransform().SetPosition(ui3dCamera->ScreenToWorld(position));
}

}  // namespace Corvane
