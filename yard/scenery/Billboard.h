#pragma once

#include "core/EngineBehaviour.h"

#include <cstdint>
#include <utility>

namespace Engine {
class Camera;
}

namespace Game {

// Keeps its object turned towards the camera, for example a sign or an icon above a worker.
class Billboard : public EngineBehaviour {
protected:
    void Frame() override;

private:
    FIELDS(EngineBehaviour, m_Offset, m_AxisMask, m_Camera)

    Vector3 m_Offset{0.0f};    // in degrees; (0, 180, 0) faces away
    Vector3 m_AxisMask{1.0f};  // 0 fixes an angle at zero
    Ref<Camera> m_Camera;      // null: the main camera, as soon as there is one

    // The versions of the camera's transform and its own when it was turned.
    std::pair<std::uint32_t, std::uint32_t> m_turned;
};

}  // namespace Game
