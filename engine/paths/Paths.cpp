#include "engine/paths/Agent.h"
#include "engine/paths/Obstacle.h"
#include "engine/paths/WalkableSurface.h"

namespace Engine {

struct WalkableSurface::Mesh {};
WalkableSurface::WalkableSurface() = default;
WalkableSurface::~WalkableSurface() = default;
void WalkableSurface::TurnedOn() {}
void WalkableSurface::TurnedOff() {}
void WalkableSurface::Rebuild() {}

void Obstacle::TurnedOn() {}
void Obstacle::TurnedOff() {}
void Obstacle::SetBox(const Vector3& centre, const Vector3& size) {
    m_centre = centre;
    m_size = size;
}

bool Agent::SetDestination(const Vector3&) {
    return false;
}
void Agent::ForgetPath() {}
void Agent::Warp(const Vector3&) {}
void Agent::TurnedOn() {}
void Agent::TurnedOff() {}

}  // namespace Engine
