/*
 * Lists the virtual cameras that are on; appending keeps the order that decides between equal
 * priorities.
 */
#include "engine/motion/VirtualCamera.h"

#include "engine/motion/Motion.h"
#include "engine/running/Runtime.h"

namespace Engine {

void VirtualCamera::TurnedOn() {
    Current().GetMotion().VirtualCameras().push_back(this);
}

void VirtualCamera::TurnedOff() {
    std::erase(Current().GetMotion().VirtualCameras(), this);
}

}  // namespace Engine
