/*
 * Blends an object's own place and rotation with those its node asks for, then reports the result
 * to the node. The base class holds the blending and works through virtual screen position
 * methods, which the canvas and the camera variants implement. Each update first undoes the
 * previous one, so the blend starts from the object's own state and does not add up over frames.
 * Refresh() and, if lateRefresh is set, LateFrame() both take this path.
 */
#include "ui/widgets/places/TransformPopulators.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Canvases.h"
#include "engine/drawing/Camera.h"
#include "engine/running/Runtime.h"
#include "ui/model/places/RectTransformExtensions.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>

namespace Corvane {

float UiBaseTransformPopulator::CurrentRotation() const {
    return ToEuler(GetTransform().Rotation()).z;
}

void UiBaseTransformPopulator::SetCurrentRotation(float degrees) {
    // Only z is replaced; the tilt around x and y is kept.
    const Vector3 turn = ToEuler(GetTransform().Rotation());
    GetTransform().SetRotation(FromEuler({turn.x, turn.y, degrees}));
}

void UiBaseTransformPopulator::RefreshTransform(bool allowChanges) {
    if (allowChanges) {
        const float weight = std::clamp(data->screenPositionWeight, 0.0f, 1.0f);
        if (!ignoreRotation)
            Turn(weight);
        if (!ignoreMovement)
            Move(weight);
    }
    // Reports even when changes are not allowed, so the node still learns where the object is.
    Report(true);
}

void UiBaseTransformPopulator::Turn(float weight) {
    const float* wanted = data->rotation.Find();
    // Going back first keeps the blend stable: from 0 towards 90 with weight 0.5 it gives 45 each
    // time, not 45, then 67.5. While the node asks for nothing, the current rotation is recorded
    // as the object's own.
    if (m_isTurned) {
        GetTransform().SetLocalRotation(m_turn);
    } else {
        m_turn = GetTransform().LocalRotation();
    }
    m_isTurned = wanted != nullptr;
    if (wanted)
        SetCurrentRotation(glm::mix(CurrentRotation(), *wanted, weight));
}

void UiBaseTransformPopulator::Move(float weight) {
    const Vector3* wanted = data->screenPosition.Find();
    Transform& transform = GetTransform();
    // A layout may have given it another place in the meantime.
    if (m_isMoved && transform.PositionFromReference() == m_movedTo)
        transform.SetPositionFromReference(m_place);
    // When a move begins, the layout must be up to date, because the place read below is the one
    // to return to.
    if (!m_isMoved && wanted)
        Current().GetCanvases().LayOutAll();
    m_isMoved = wanted != nullptr;
    if (wanted) {
        m_place = transform.PositionFromReference();
        SetCurrentScreenPosition(glm::mix(CurrentScreenPosition(), *wanted, weight));
        // Read back from the transform rather than computed, so that the next update can compare
        // for equality and notice when something else moved the object.
        m_movedTo = transform.PositionFromReference();
    }
    if (data->ScaleCamera())
        Scale();
}

// Things further away from the camera are smaller.
void UiBaseTransformPopulator::Scale() {
    const Camera& camera = *data->ScaleCamera();
    const Vector3* wanted = data->screenPosition.Find();
    const Vector3 position = wanted ? *wanted : CurrentScreenPosition();
    // The same offset in pixels spans more of the world further away. A distance of 4 gives a
    // nearness of 0.25, and with a multiplier of 2 a scale of 0.5.
    float nearness = 1.0f / glm::distance(camera.ScreenToWorld(position),
                                          camera.ScreenToWorld(position + data->ScaleOffset()));
    if (scaleCurve && !scaleCurve->keys.empty())
        nearness = scaleCurve->At(nearness);
    const float scale = data->ScaleMultiplier() * nearness;
    // Two equal points give an infinite nearness; a scale that is not finite becomes 1.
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
    // The last report marks the instance as disabled. It needs the node, hence the check.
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

Vector3 UiTransformPopulator::CurrentScreenPosition() const {
    return Vector3(RectTransformExtensions::GetScreenPosition(RectOf(*this), ItsCanvas()), 0.0f);
}

void UiTransformPopulator::SetCurrentScreenPosition(const Vector3& position) {
    // The canvas variant works in two dimensions: z is dropped here and read as 0.
    RectTransformExtensions::SetScreenPosition(RectOf(*this), ItsCanvas(), Vector2(position));
}

Rect UiTransformPopulator::CurrentScreenRectangle() const {
    return RectTransformExtensions::GetScreenRectangle(RectOf(*this), ItsCanvas());
}

bool UiTransformPopulator::Setup() {
    // The type is checked first, since the methods below rely on a RectTransform.
    if (!dynamic_cast<RectTransform*>(&GetTransform()) || !UiBaseTransformPopulator::Setup())
        return false;
    // The rectangle bound next serves as the default value, so the layout has to be finished
    // before it is measured.
    Current().GetCanvases().LayOutAll();
    Bind(screenRectangle, data->screenRectangle, CurrentScreenRectangle());
    return true;
}

void UiTransformPopulator::OnAnimate() {
    screenRectangle.UpdateDefault(CurrentScreenRectangle());
}

void UiTransformPopulator::RefreshTransform() {
    if (forceUpdateCanvases && UsesPosition())
        Current().GetCanvases().LayOutAll();
    if (moveRectangle && !IgnoresMovement())
        RectTransformExtensions::SetScreenRectangle(RectOf(*this), ItsCanvas(), screenRectangle.Value());
    // When the rectangle is taken over, the base class must not blend position, rotation or scale
    // as well; it only reports.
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
