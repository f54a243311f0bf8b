#pragma once

#include "core/Namespaces.h"
#include "core/maths/Normal.h"
#include "core/states/IProxy.h"
#include "engine/objects/Ref.h"

namespace Engine {
class AnimatorStates;
class Camera;
}  // namespace Engine

namespace Corvane {

// Access to a camera that is controlled by other code.
class ICameraProxy : public virtual IProxy {
public:
    virtual Camera& cameraComponent() const = 0;
    virtual Vector3 cameraPosition() const = 0;
    virtual Quaternion cameraRotation() const = 0;
    virtual Angle cameraFieldOfView() const = 0;
    virtual void CopyFromCamera(const Camera& otherCamera) = 0;

    // Viewport points are relative to the picture, screen points are in pixels; their z is the distance in
    // metres. Local space is that of the camera.
    virtual Vector3 WorldToViewportPoint(const Vector3& worldSpace) const = 0;
    virtual Vector3 ViewportToWorldPoint(const Vector3& viewportSpace) const = 0;
    virtual Vector3 WorldSpaceToLocalSpace(const Vector3& worldSpace) const = 0;
    virtual Vector3 LocalSpaceToWorldSpace(const Vector3& localSpace) const = 0;
    virtual Vector3 WorldSpaceToScreenSpace(const Vector3& worldSpace) const = 0;
    virtual Vector3 ScreenSpaceToWorldSpace(const Vector3& screenSpace) const = 0;
    virtual Normal WorldSpaceToLocalSpace(const Normal& worldSpace) const = 0;
    virtual Normal LocalSpaceToWorldSpace(const Normal& localSpace) const = 0;
    virtual Ray ScreenPointToRay(const Vector2& screenSpace) const = 0;
};

class ICameraControlProxy : public ICameraProxy {
public:
    virtual void UpdateCamera(const Vector3& position, const Quaternion& rotation) = 0;
    virtual void UpdateCamera(const Vector3& position, const Quaternion& rotation, Angle fieldOfView) = 0;
};

class ISphericalCameraControlProxy : public ICameraControlProxy {
public:
    using ICameraControlProxy::UpdateCamera;
    virtual void UpdateCamera(const Vector3& pivotPosition, const Normal& lookAtDirection,
                              float sphereRadius) = 0;
    virtual void UpdateCamera(const Vector3& pivotPosition, const Normal& lookAtDirection, float sphereRadius,
                              Angle fieldOfView) = 0;
};

// Parameters are identified by number, see Animator::IdOf.
class IAnimatableCameraProxy : public virtual IProxy {
public:
    virtual void SetRuntimeAnimatorController(const Ref<AnimatorStates>& states) = 0;
    virtual void SetAnimationTrigger(int id) = 0;
    virtual void SetAnimationValue(int id, bool value) = 0;
    virtual void SetAnimationValue(int id, float value) = 0;
    virtual void SetAnimationValue(int id, int value) = 0;
};

}  // namespace Corvane
