#include "yard/scenery/Billboard.h"

#include "engine/drawing/Camera.h"
#include "engine/objects/Transform.h"

namespace Game {

void Billboard::Frame() {
    if (!m_Camera)
        m_Camera = Camera::Main();
    if (!m_Camera || GetTransform().LocalScale() == Vector3(0.0f))
        return;  // a sign that has not popped up yet turns nowhere
    const Transform& eye = m_Camera->GetTransform();
    if (m_turned == std::pair(eye.Version(), GetTransform().Version()))
        return;  // neither has moved
    const Vector3 way = eye.Position() - GetTransform().Position();
    const Vector3 angles = ToEuler(LookAlong(way)) + m_Offset;
    // Converting back and forth normalises the angles.
    GetTransform().SetEuler(ToEuler(FromEuler(angles)) * m_AxisMask);
    GetTransform().WorldMatrix();  // movements count from the last reading
    m_turned = {eye.Version(), GetTransform().Version()};
}

}  // namespace Game
