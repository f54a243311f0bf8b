#include "engine/motion/Motion.h"

#include "engine/animation/Animator.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/classes/Classes.h"
#include "engine/motion/CameraBrain.h"
#include "engine/motion/FollowOffset.h"
#include "engine/motion/FollowZoom.h"
#include "engine/motion/Members.h"
#include "engine/motion/Tweens.h"
#include "engine/motion/VirtualCamera.h"
#include "engine/paths/Agent.h"
#include "engine/paths/Obstacle.h"
#include "engine/paths/Paths.h"
#include "engine/paths/WalkableSurface.h"
#include "engine/physics/Physics.h"
#include "engine/running/Runtime.h"

namespace Engine {

Motion::Motion(Runtime& runtime)
    : m_runtime(runtime),
      m_paths(std::make_unique<Paths>(runtime)),
      m_animators(std::make_unique<Members<Animator>>()),
      m_clipPlayers(std::make_unique<Members<ClipPlayer>>()),
      m_tweens(std::make_unique<Tweens>(runtime)),
      m_cameraBrains(std::make_unique<Members<CameraBrain>>()) {}

Motion::~Motion() = default;

void Motion::Advance() {
    const Clock& clock = m_runtime.GetClock();
    m_paths->Advance(clock.DeltaTime());
    m_animators->Each(m_runtime, [](Animator& animator) { animator.Advance(); });
    m_clipPlayers->Each(m_runtime, [](ClipPlayer& player) { player.Advance(); });
    m_tweens->Advance();
    m_runtime.GetPhysics().ShowHanging();
    m_cameraBrains->Each(m_runtime, [&](CameraBrain& brain) { brain.Film(clock.UnscaledDeltaTime()); });
}

void RegisterMotionClasses(Classes& classes) {
    classes.Add<WalkableSurface>("Engine.WalkableSurface").ComesFirst();
    classes.Add<Obstacle>("Engine.Obstacle").ComesFirst();
    classes.Add<Agent>("Engine.Agent").ComesFirst();
    classes.Add<Clip>("Engine.Clip");
    classes.Add<ClipPlayer>("Engine.ClipPlayer");
    classes.Add<AnimatorStates>("Engine.AnimatorStates");
    classes.Add<Animator>("Engine.Animator");
    classes.Add<VirtualCamera>("Engine.VirtualCamera").ComesFirst();
    classes.Add<FollowOffset>("Engine.FollowOffset");
    classes.Add<FollowZoom>("Engine.FollowZoom");
    classes.Add<CameraBrain>("Engine.CameraBrain");
}

}  // namespace Engine
