/*
 * Derives tilt, zoom and rotation from the positions of two fingers. Each class keeps the measure
 * of the previous frame, and its position overload passes the difference to the overload that
 * takes a plain value, which stores it with pointers to the other two gestures. The plain
 * overloads can also be called directly and leave the previous measure alone.
 */
#include "services/touch/InputGestures.h"

#include "data/device/ScreenSizeHelper.h"
#include "engine/input/Input.h"
#include "engine/running/Runtime.h"

#include <glm/geometric.hpp>

#include <cmath>
#include <utility>

namespace Corvane {
namespace {

float TiltOf(const Vector2& first, const Vector2& second) {
    // The height of the midpoint, so opposite vertical movements cancel each other out.
    return (first.y + second.y) / 2.0f;
}

float TwistOf(const Vector2& first, const Vector2& second) {
    // The angle of the line from the first finger to the second. Swapping the fingers changes it
    // by 180 degrees, so their order must stay the same between frames.
    return std::atan2(second.y - first.y, second.x - first.x) * DegreesPerRadian;
}

float PanOf(const Vector2& first, const Vector2& second) {
    return (first.x + second.x) / 2.0f / InputRotateData::PanRotationScale();
}

// The shortest rotation, greater than -180 and at most 180 degrees.
float TurnBetween(float from, float to) {
    // From 170 to -170 the difference is -340; adding 360 gives a turn of 20 degrees instead of
    // almost a full circle.
    const float rest = std::fmod(to - from, 360.0f);
    const float turn = rest < 0.0f ? rest + 360.0f : rest;
    return turn > 180.0f ? turn - 360.0f : turn;
}

}  // namespace

// ---- Tilt

InputTiltData::InputTiltData(const Vector2& touch1Position, const Vector2& touch2Position)
    : m_previousTilt(TiltOf(touch1Position, touch2Position)) {}

void InputTiltData::UpdateTilt(const Vector2& touch1Position, const Vector2& touch2Position,
                               const InputZoomData* currentZoomData,
                               const InputRotateData* currentRotateData) {
    const float tilt = TiltOf(touch1Position, touch2Position);
    UpdateTilt(tilt - std::exchange(m_previousTilt, tilt), currentZoomData, currentRotateData);
}

void InputTiltData::UpdateTilt(float tiltValue, const InputZoomData* currentZoomData,
                               const InputRotateData* currentRotateData) {
    m_deltaTilt = tiltValue;
    // Not owned: the other gestures must live as long as these pointers are used.
    m_zoom = currentZoomData;
    m_rotate = currentRotateData;
}

// ---- Zoom

InputZoomData::InputZoomData(const Vector3& touch1Position, const Vector3& touch2Position)
    : m_previousZoom(glm::distance(touch1Position, touch2Position)) {
    // The distance has just been stored, so the change is 0; the call serves to set the centre.
    UpdateZoom(touch1Position, touch2Position, nullptr, nullptr);
}

void InputZoomData::UpdateZoom(const Vector3& touch1Position, const Vector3& touch2Position,
                               const InputTiltData* currentTiltData,
                               const InputRotateData* currentRotateData) {
    const float zoom = glm::distance(touch1Position, touch2Position);
    UpdateZoom(zoom - std::exchange(m_previousZoom, zoom), currentTiltData, currentRotateData);
    // Must follow the call above, which sets the centre to the pointer position.
    m_centre = (touch1Position + touch2Position) * 0.5f;
}

void InputZoomData::UpdateZoom(float zoomValue, const InputTiltData* currentTiltData,
                               const InputRotateData* currentRotateData) {
    m_deltaZoom = zoomValue;
    // Signed sum: spreading the fingers by 50 pixels and closing them again by 50 gives 0.
    m_lifespanDeltaZoom += zoomValue;
    m_centre = Vector3(Current().GetInput().PointerPosition(), 0.0f);
    m_tilt = currentTiltData;
    m_rotate = currentRotateData;
}

// ---- Rotation

InputRotateData::InputRotateData(const Vector2& touch1Position, const Vector2& touch2Position)
    : m_previousTwist(TwistOf(touch1Position, touch2Position)),
      m_previousPan(PanOf(touch1Position, touch2Position)) {}

void InputRotateData::UpdateRotate(const Vector2& touch1Position, const Vector2& touch2Position,
                                   const InputTiltData* currentTiltData,
                                   const InputZoomData* currentZoomData) {
    const float newTwist = TwistOf(touch1Position, touch2Position);
    const float newPan = PanOf(touch1Position, touch2Position);
    const float twist = TurnBetween(std::exchange(m_previousTwist, newTwist), newTwist);
    const float pan = TurnBetween(std::exchange(m_previousPan, newPan), newPan);
    // The larger magnitude wins and keeps its sign: a twist of -6 and a pan of 4 give -6. Adding
    // them would count one movement twice.
    UpdateRotate(std::fabs(twist) > std::fabs(pan) ? twist : pan, currentTiltData, currentZoomData);
}

void InputRotateData::UpdateRotate(float rotateValue, const InputTiltData* currentTiltData,
                                   const InputZoomData* currentZoomData) {
    m_deltaRotate = rotateValue;
    m_tilt = currentTiltData;
    m_zoom = currentZoomData;
}

float InputRotateData::PanRotationScale() {
    // On a screen 1800 pixels wide this is 10 pixels per degree.
    return ScreenSizeHelper::ScreenResolution().x * 0.5f / 90.0f;
}

}  // namespace Corvane
