#pragma once

#include "core/Namespaces.h"
#include "engine/base/Maths.h"

namespace Corvane {

class InputRotateData;
class InputZoomData;

// Three interpretations of a movement of two fingers. They begin and end together. From its first update on,
// each can access the other two, so that a listener can find out which gesture the player intends.

// Both fingers move up or down.
class InputTiltData {
public:
    InputTiltData(const Vector2& touch1Position, const Vector2& touch2Position);
    explicit InputTiltData(float tiltValue) : m_deltaTilt(tiltValue) {}
    void UpdateTilt(const Vector2& touch1Position, const Vector2& touch2Position,
                    const InputZoomData* currentZoomData, const InputRotateData* currentRotateData);
    void UpdateTilt(float tiltValue, const InputZoomData* currentZoomData,
                    const InputRotateData* currentRotateData);

    float DeltaTilt() const { return m_deltaTilt; }  // pixels in this frame
    const InputZoomData* ZoomData() const { return m_zoom; }
    const InputRotateData* RotateData() const { return m_rotate; }

private:
    float m_previousTilt = 0.0f;
    float m_deltaTilt = 0.0f;
    const InputZoomData* m_zoom = nullptr;
    const InputRotateData* m_rotate = nullptr;
};

// The fingers move apart or together.
class InputZoomData {
public:
    InputZoomData(const Vector3& touch1Position, const Vector3& touch2Position);
    explicit InputZoomData(float zoomValue) { UpdateZoom(zoomValue, nullptr, nullptr); }
    void UpdateZoom(const Vector3& touch1Position, const Vector3& touch2Position,
                    const InputTiltData* currentTiltData, const InputRotateData* currentRotateData);
    void UpdateZoom(float zoomValue, const InputTiltData* currentTiltData,
                    const InputRotateData* currentRotateData);

    float DeltaZoom() const { return m_deltaZoom; }  // pixels in this frame
    float LifespanDeltaZoom() const { return m_lifespanDeltaZoom; }
    float PreviousZoomValue() const { return m_previousZoom; }
    const Vector3& ZoomCentre() const { return m_centre; }
    const InputTiltData* TiltData() const { return m_tilt; }
    const InputRotateData* RotateData() const { return m_rotate; }

private:
    float m_previousZoom = 0.0f;
    float m_deltaZoom = 0.0f;
    float m_lifespanDeltaZoom = 0.0f;
    Vector3 m_centre{0.0f};
    const InputTiltData* m_tilt = nullptr;
    const InputRotateData* m_rotate = nullptr;
};

// The fingers rotate around each other, or both move sideways, whichever is stronger.
class InputRotateData {
public:
    InputRotateData(const Vector2& touch1Position, const Vector2& touch2Position);
    explicit InputRotateData(float rotateValue) : m_deltaRotate(rotateValue) {}
    void UpdateRotate(const Vector2& touch1Position, const Vector2& touch2Position,
                      const InputTiltData* currentTiltData, const InputZoomData* currentZoomData);
    void UpdateRotate(float rotateValue, const InputTiltData* currentTiltData,
                      const InputZoomData* currentZoomData);

    static float PanRotationScale();  // pixels per degree: half the screen is a quarter turn

    float DeltaRotate() const { return m_deltaRotate; }  // degrees in this frame
    const InputTiltData* TiltData() const { return m_tilt; }
    const InputZoomData* ZoomData() const { return m_zoom; }

private:
    float m_previousTwist = 0.0f;
    float m_previousPan = 0.0f;
    float m_deltaRotate = 0.0f;
    const InputTiltData* m_tilt = nullptr;
    const InputZoomData* m_zoom = nullptr;
};

}  // namespace Corvane
