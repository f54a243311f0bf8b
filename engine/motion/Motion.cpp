#include "engine/motion/Motion.h"

#include "engine/animation/Animator.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/classes/Classes.h"
#include "engine/motion/CameraBrain.h"
#include "engine/motion/FollowOffset.h"
#include "engine/motion/FollowZoom.h"
#include "engine/motion/Tween.h"
#include "engine/motion/VirtualCamera.h"
#include "engine/paths/Agent.h"
#include "engine/paths/Obstacle.h"
#include "engine/paths/Paths.h"
#include "engine/paths/WalkableSurface.h"
#include "engine/physics/Physics.h"
#include "engine/running/Runtime.h"

namespace Engine {

Motion::Motion(Runtime& runtime) : m_runtime(runtime), m_paths(std::make_unique<Paths>(runtime)) {}
Motion::~Motion() = default;

void Motion::Advance() {
    m_paths->Advance(m_runtime.GetClock().DeltaTime());
    m_runtime.GetPhysics().ShowHanging();
}

VirtualCamera* CameraBrain::Live() const {
    return nullptr;
}
void CameraBrain::TurnedOn() {}
void CameraBrain::TurnedOff() {}

void RegisterMotionClasses(Classes& classes) {
    classes.Add<WalkableSurface>("Engine.WalkableSurface").ComesFirst();
    classes.Add<Obstacle>("Engine.Obstacle").ComesFirst();
    classes.Add<Agent>("Engine.Agent").ComesFirst();
    classes.Add<Clip>("Engine.Clip");
    classes.Add<ClipPlayer>("Engine.ClipPlayer");
    classes.Add<AnimatorStates>("Engine.AnimatorStates");
    classes.Add<Animator>("Engine.Animator");
    classes.Add<VirtualCamera>("Engine.VirtualCamera");
    classes.Add<FollowOffset>("Engine.FollowOffset");
    classes.Add<FollowZoom>("Engine.FollowZoom");
    classes.Add<CameraBrain>("Engine.CameraBrain");
}

}  // namespace Engine
