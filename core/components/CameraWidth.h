#pragma once

#include "core/EngineBehaviour.h"

namespace Engine {
class Camera;
}

namespace Corvane {

// Adjusts the camera of its object so that the visible width is the same at any aspect ratio.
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

// Keeps a horizontal field of view, in degrees.
class HorizontalFov : public CameraWidth {
protected:
    void Fit(Camera& camera, float heightByWidth) override;

private:
    FIELDS(CameraWidth, fieldOfView)

    float fieldOfView = 45.0f;
};

// For orthographic cameras: keeps half the visible width, in metres.
class HorizontalSize : public CameraWidth {
protected:
    void Fit(Camera& camera, float heightByWidth) override;

private:
    FIELDS(CameraWidth, size)

    float size = 5.0f;
};

}  // namespace Corvane
