/*
 * Runs one step of all motion, in a fixed order. The camera brains come last, so that they film
 * their targets where the earlier stages have left them in this frame.
 */
#include "engine/motion/Motion.h"

#include "engine/animation/Animator.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/motion/CameraBrain.h"
#include "engine/motion/Tweens.h"
#include "engine/paths/Paths.h"
#include "engine/physics/Physics.h"
#include "engine/running/Runtime.h"

namespace Engine {

Motion::Motion(Runtime& runtime)
    : m_runtime(runtime),
      m_paths(std::make_unique<Paths>(runtime)),
      m_tweens(std::make_unique<Tweens>(runtime)) {}

// Defined here because destroying the unique_ptr members needs the complete types Paths and
// Tweens.
Motion::~Motion() = default;

void Motion::Advance() {
    const Clock& clock = m_runtime.GetClock();
    m_paths->Advance(clock.DeltaTime());
    m_animators.Each([](Animator& animator) { animator.Advance(); });
    m_clipPlayers.Each([](ClipPlayer& player) { player.Advance(); });
    m_tweens->Advance();
    m_runtime.GetPhysics().ShowHanging();
    m_cameraBrains.Each([&](CameraBrain& brain) { brain.Film(clock.UnscaledDeltaTime()); });
}

}  // namespace Engine
