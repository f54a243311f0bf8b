/*
 * Registers the box with Paths while the component runs, and anew when SetBox changes it.
 */
#include "engine/paths/Obstacle.h"

#include "engine/motion/Motion.h"
#include "engine/paths/Paths.h"
#include "engine/running/Runtime.h"

namespace Engine {

void Obstacle::SetBox(const Vector3& centre, const Vector3& size) {
    m_centre = centre;
    m_size = size;
    if (!IsRunning())
        return;
    // Paths rechecks only boxes whose transform changed, so this one must start over.
    TurnedOff();
    TurnedOn();
}

void Obstacle::TurnedOn() {
    Current().GetMotion().GetPaths().Add(*this);
}

void Obstacle::TurnedOff() {
    Current().GetMotion().GetPaths().Remove(*this);
}

}  // namespace Engine
