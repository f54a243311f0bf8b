#pragma once

#include "core/EngineBehaviour.h"

namespace Engine {
class Camera;
}

namespace Corvane {

// Fits the camera of its object to the width of the screen, whatever the height.
class CameraWidth : public EngineBehaviour {
protected:
    void Created() override;
    void TurnedOn() override { FitToScreen(); }
    void Frame() override { FitToScreen(); }
    virtual void Fit(Camera& camera, float heightByWidth) = 0;

private:
    FIELDS(EngineBehaviour)
    void FitToScreen();
    Ref<Camera> m_camera;
};

// So many degrees from left to right.
class HorizontalFov : public CameraWidth {
protected:
    void Fit(Camera& camera, float heightByWidth) override;

private:
    FIELDS(CameraWidth, fieldOfView)

    float fieldOfView = 45.0f;
};

// So many metres from the middle to either side, for a camera without perspective.
class HorizontalSize : public CameraWidth {
protected:
    void Fit(Camera& camera, float heightByWidth) override;

private:
    FIELDS(CameraWidth, size)

    float size = 5.0f;
};

}  // namespace Corvane
