/*
 * Enters lights and skies in the lists of the drawing while they are turned on, so each list keeps
 * the order of turning on.
 */
#include "engine/drawing/Light.h"

#include "engine/drawing/Drawing.h"
#include "engine/drawing/Sky.h"
#include "engine/running/Runtime.h"

namespace Engine {

void Light::TurnedOn() {
    Current().GetDrawing().m_lights.push_back(this);
}

void Light::TurnedOff() {
    std::erase(Current().GetDrawing().m_lights, this);
}

void Sky::TurnedOn() {
    Current().GetDrawing().m_skies.push_back(this);
}

void Sky::TurnedOff() {
    std::erase(Current().GetDrawing().m_skies, this);
}

}  // namespace Engine
