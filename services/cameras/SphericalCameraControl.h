/*
 * Declares a component through which other code steers a camera, either by an exact position and
 * rotation or by a pivot, a direction and a radius. It serves two interfaces, one for movement and
 * queries and one for animation; both derive virtually from IProxy and so share a single base.
 * Overloads that take a field of view also change it on the camera, while the others leave it
 * alone. Created sets up the camera, so it has to come before any of these calls.
 */
#pragma once

#include "core/EngineBehaviour.h"
#include "engine/animation/Animator.h"
#include "engine/drawing/Camera.h"
#include "services/cameras/CameraProxies.h"

namespace Corvane {

// Keeps a camera on a sphere around its target. It uses the first camera on or below this object, or creates
// one.
class SphericalCameraControl : public EngineBehaviour,
                               public ISphericalCameraControlProxy,
                               public IAnimatableCameraProxy {
public:
    void UpdateCamera(const Vector3& pivotPosition, const Normal& lookAtDirection,
                      float sphereRadius) override;
    void UpdateCamera(const Vector3& pivotPosition, const Normal& lookAtDirection, float sphereRadius,
                      Angle fieldOfView) override;
    void UpdateCamera(const Vector3& position, const Quaternion& rotation) override;
    void UpdateCamera(const Vector3& position, const Quaternion& rotation, Angle fieldOfView) override;
    // Steps back from the pivot against the viewing direction. With pivot (0, 1, 0), direction (0,
    // 0, 1) and radius 5 the result is (0, 1, -5). A radius of 0 gives the pivot itself.
    static Vector3 CalculatePositionOnSphere(const Vector3& pivotPosition, const Normal& lookAtDirection,
                                             float sphereRadius) {
        return pivotPosition - lookAtDirection * sphereRadius;
    }
    void CopyFromCamera(const Camera& otherCamera) override;

    // Needs Created to have run and the camera to still exist, as the reference is not checked.
    Camera& cameraComponent() const override { return *m_mainCamera; }
    Vector3 cameraPosition() const override;  // the position of this object, not of the camera
    Quaternion cameraRotation() const override;
    Angle cameraFieldOfView() const override;

    Vector3 WorldToViewportPoint(const Vector3& worldSpace) const override;
    Vector3 ViewportToWorldPoint(const Vector3& viewportSpace) const override;
    Vector3 WorldSpaceToLocalSpace(const Vector3& worldSpace) const override;
    Vector3 LocalSpaceToWorldSpace(const Vector3& localSpace) const override;
    Vector3 WorldSpaceToScreenSpace(const Vector3& worldSpace) const override;
    Vector3 ScreenSpaceToWorldSpace(const Vector3& screenSpace) const override;
    Normal WorldSpaceToLocalSpace(const Normal& worldSpace) const override;
    Normal LocalSpaceToWorldSpace(const Normal& localSpace) const override;
    Ray ScreenPointToRay(const Vector2& screenSpace) const override;

    void MarkAsMain();
    void MarkAsAnimatable();  // needed if the camera does not already have an animator
    void SetRuntimeAnimatorController(const Ref<AnimatorStates>& states) override;
    void SetAnimationTrigger(int id) override;
    void SetAnimationValue(int id, bool value) override;
    void SetAnimationValue(int id, float value) override;
    void SetAnimationValue(int id, int value) override;

protected:
    void Created() override;

private:
    FIELDS(EngineBehaviour)

    Animator& RequireAnimator() const;

    // Neither reference is listed in FIELDS; Created looks both up.
    BackRef<Camera> m_mainCamera;
    BackRef<Animator> m_animator;
};

}  // namespace Corvane
