/*
 * Steers a camera by moving the object that holds it, and answers coordinate queries through the
 * camera itself. Created must run first, because it finds or creates the camera that the other
 * methods use unchecked. The sphere overloads work out a position and rotation and pass them to
 * the plain overload, which sets this object's transform. An animator is optional until an
 * animation method is called, since those go through RequireAnimator.
 */
#include "services/cameras/SphericalCameraControl.h"

#include "core/managers/HierarchyHelper.h"
#include "engine/base/Error.h"

namespace Corvane {

void SphericalCameraControl::Created() {
    EngineBehaviour::Created();
    m_mainCamera = GetSceneObject().GetBelow<Camera>(true);
    if (!m_mainCamera)
        m_mainCamera = HierarchyHelper::CreateGameObject("main_camera", &GetSceneObject()).Add<Camera>();
    // May stay empty, in which case MarkAsAnimatable has to supply the animator.
    m_animator = m_mainCamera->GetSceneObject().Get<Animator>();
}

// ---- Placing the camera

void SphericalCameraControl::UpdateCamera(const Vector3& pivotPosition, const Normal& lookAtDirection,
                                          float sphereRadius) {
    // The position is set back from the pivot against the direction, so looking along that
    // direction faces the pivot.
    UpdateCamera(CalculatePositionOnSphere(pivotPosition, lookAtDirection, sphereRadius),
                 LookAlong(lookAtDirection));
}

void SphericalCameraControl::UpdateCamera(const Vector3& pivotPosition, const Normal& lookAtDirection,
                                          float sphereRadius, Angle fieldOfView) {
    UpdateCamera(pivotPosition, lookAtDirection, sphereRadius);
    m_mainCamera->SetFieldOfView(fieldOfView.ToDegrees());
}

// Writes to this object's transform rather than the camera's, so a camera further below keeps its
// own local offset.
void SphericalCameraControl::UpdateCamera(const Vector3& position, const Quaternion& rotation) {
    GetTransform().SetPosition(position);
    GetTransform().SetRotation(rotation);
}

void SphericalCameraControl::UpdateCamera(const Vector3& position, const Quaternion& rotation,
                                          Angle fieldOfView) {
    UpdateCamera(position, rotation);
    m_mainCamera->SetFieldOfView(fieldOfView.ToDegrees());
}

// Takes over position, rotation and field of view only; other settings of this camera stay as they
// are.
void SphericalCameraControl::CopyFromCamera(const Camera& otherCamera) {
    UpdateCamera(otherCamera.GetTransform().Position(), otherCamera.GetTransform().Rotation(),
                 Angle::FromDegrees(otherCamera.FieldOfView()));
}

// ---- Queries

Vector3 SphericalCameraControl::cameraPosition() const {
    return GetTransform().Position();
}

// Like the position, this is the rotation of this object, so a camera turned relative to it has a
// different one.
Quaternion SphericalCameraControl::cameraRotation() const {
    return GetTransform().Rotation();
}

Angle SphericalCameraControl::cameraFieldOfView() const {
    return Angle::FromDegrees(m_mainCamera->FieldOfView());
}

Vector3 SphericalCameraControl::WorldToViewportPoint(const Vector3& worldSpace) const {
    return m_mainCamera->WorldToViewport(worldSpace);
}

Vector3 SphericalCameraControl::ViewportToWorldPoint(const Vector3& viewportSpace) const {
    return m_mainCamera->ViewportToWorld(viewportSpace);
}

// Uses the camera's transform, so an offset between the camera and this object is included here,
// unlike in cameraPosition.
Vector3 SphericalCameraControl::WorldSpaceToLocalSpace(const Vector3& worldSpace) const {
    return m_mainCamera->GetTransform().ToLocal(worldSpace);
}

Vector3 SphericalCameraControl::LocalSpaceToWorldSpace(const Vector3& localSpace) const {
    return m_mainCamera->GetTransform().ToWorld(localSpace);
}

Vector3 SphericalCameraControl::WorldSpaceToScreenSpace(const Vector3& worldSpace) const {
    return m_mainCamera->WorldToScreen(worldSpace);
}

Vector3 SphericalCameraControl::ScreenSpaceToWorldSpace(const Vector3& screenSpace) const {
    return m_mainCamera->ScreenToWorld(screenSpace);
}

// Converts a direction, not a point, so the camera's position has no influence on the result.
Normal SphericalCameraControl::WorldSpaceToLocalSpace(const Normal& worldSpace) const {
    return Normal::FromNormalisedVector(m_mainCamera->GetTransform().DirectionToLocal(worldSpace));
}

Normal SphericalCameraControl::LocalSpaceToWorldSpace(const Normal& localSpace) const {
    return Normal::FromNormalisedVector(m_mainCamera->GetTransform().DirectionToWorld(localSpace));
}

Ray SphericalCameraControl::ScreenPointToRay(const Vector2& screenSpace) const {
    return m_mainCamera->ScreenPointToRay(screenSpace);
}

// ---- Components

void SphericalCameraControl::MarkAsMain() {
    // The tag goes on the camera's object, which may be a different one from this component's.
    m_mainCamera->GetSceneObject().SetTag("MainCamera");
}

void SphericalCameraControl::MarkAsAnimatable() {
    // From here on the animation methods act on the animator added here.
    m_animator = m_mainCamera->GetSceneObject().Add<Animator>();
}

// Throws instead of returning null, so the animation methods can use the result without a check of
// their own.
Animator& SphericalCameraControl::RequireAnimator() const {
    if (!m_animator)
        throw InvalidOperation("The camera has no animator: call MarkAsAnimatable first");
    return *m_animator;
}

void SphericalCameraControl::SetRuntimeAnimatorController(const Ref<AnimatorStates>& states) {
    RequireAnimator().SetStates(states);
}

// Callers identify parameters by number but the animator's setters take names, so the id is
// translated first. The SetAnimationValue overloads do the same.
void SphericalCameraControl::SetAnimationTrigger(int id) {
    RequireAnimator().SetTrigger(RequireAnimator().NameOf(id));
}

void SphericalCameraControl::SetAnimationValue(int id, bool value) {
    RequireAnimator().SetBool(RequireAnimator().NameOf(id), value);
}

void SphericalCameraControl::SetAnimationValue(int id, float value) {
    RequireAnimator().SetFloat(RequireAnimator().NameOf(id), value);
}

void SphericalCameraControl::SetAnimationValue(int id, int value) {
    RequireAnimator().SetInt(RequireAnimator().NameOf(id), value);
}

}  // namespace Corvane
