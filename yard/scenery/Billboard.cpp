#include "yard/scenery/Billboard.h"

#include "engine/drawing/Camera.h"
#include "engine/objects/Transform.h"

namespace Game {

void Billboard::Frame() {
    if (!m_Camera)
        m_Camera = Camera::Main();
    if (!m_Camera)
        return;
    const Vector3 way = m_Camera->GetTransform().Position() - GetTransform().Position();
    const Vector3 angles = ToEuler(LookAlong(way)) + m_Offset;
    // Converting back and forth normalises the angles.
    GetTransform().SetEuler(ToEuler(FromEuler(angles)) * m_AxisMask);
}

}  // namespace Game
