#include "yard/scenery/Billboard.h"

#include "engine/drawing/Camera.h"
#include "engine/objects/Transform.h"

namespace Game {

void Billboard::Frame() {
    if (!m_Camera)
        m_Camera = Engine::Camera::Main();
    if (!m_Camera)
        return;
    const Engine::Vector3 way = m_Camera->Place().Position() - Place().Position();
    const Engine::Vector3 angles = Engine::ToEuler(Engine::LookAlong(way)) + m_Offset;
    // There and back brings every angle into its usual range.
    Place().SetEuler(Engine::ToEuler(Engine::FromEuler(angles)) * m_AxisMask);
}

}  // namespace Game
