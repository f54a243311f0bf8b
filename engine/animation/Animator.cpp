/*
 * Connects a component to the AnimatorRun that does the actual playing. The run is created on
 * first use by Run(), so parameters and states can be reached before the animator has been turned
 * on. While turned on, the animator is listed with the motion system, and Advance turns the clock
 * into elapsed seconds for the run. Replacing the states discards the run, and the next access
 * builds a new one with the parameters' initial values.
 */
#include "engine/animation/Animator.h"

#include "engine/animation/AnimatorChart.h"
#include "engine/animation/AnimatorRun.h"
#include "engine/motion/Motion.h"
#include "engine/objects/SceneObject.h"
#include "engine/running/Members.h"
#include "engine/running/Runtime.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace Engine {

Animator::Animator() = default;
Animator::~Animator() = default;

void Animator::TurnedOn() {
    // The time spent turned off is skipped, as the next Advance counts from here.
    m_now = Current().GetClock().Time();
    Run().ShowAgain();
    Current().GetMotion().Animators().Add(*this);
}

void Animator::TurnedOff() {
    Current().GetMotion().Animators().Remove(*this);
    // Turning off just the component keeps state and parameters. They are reset when the object
    // itself is inactive in the tree, unless m_keepsState is set.
    if (!GetSceneObject().IsActiveInTree() && !m_keepsState)
        Run().Restart();
}

AnimatorRun& Animator::Run() const {
    if (!m_run)
        m_run = std::make_shared<AnimatorRun>(*this, m_states);
    return *m_run;
}

bool Animator::Ends(std::string_view operation) const {
    const auto calls = [&](const Ref<Clip>& clip) {
        // The event must lie within the clip, and the clip must not loop, or it would have no end.
        return clip && !clip->Loops() && std::ranges::any_of(clip->Events(), [&](const Clip::Call& event) {
                   return event.operation == operation && event.time >= 0.0f && event.time <= clip->Length();
               });
    };
    const auto ends = [&](const AnimatorChart::State& state) {
        const std::vector<AnimatorStates::Share>& mix = state.authored.mix;
        // An immediate transition leaves the state before it plays, so its events could not be
        // relied on. In a mix every clip has to make the call, because PlayTo takes events from
        // just one of them, depending on the share.
        return !state.transitions.empty() &&
               std::ranges::none_of(state.transitions, &AnimatorChart::Transition::IsImmediate) &&
               (mix.empty() ? calls(state.authored.clip)
                            : std::ranges::all_of(mix, calls, &AnimatorStates::Share::clip));
    };
    return m_states && std::ranges::any_of(m_states->Chart().layers, [&](const AnimatorChart::Layer& layer) {
               return std::ranges::any_of(layer.states, ends);
           });
}

void Animator::SetStates(const Ref<AnimatorStates>& states) {
    // Leave must come before the reset, while the run still has the old states. It also tells a
    // run that is in the middle of an event to stop.
    Run().Leave();
    m_run.reset();
    m_states = states;
}

void Animator::Advance() {
    const double now = Current().GetClock().Time();
    // Stores the new time and plays the difference: from 10.0 to 10.5 that is half a second.
    PlayOn(now - std::exchange(m_now, now));
}

void Animator::Advance(float seconds) {
    PlayOn(static_cast<double>(seconds));
}

void Animator::PlayOn(double seconds) {
    // Makes sure that m_run exists before it is copied below.
    Run();
    const std::shared_ptr<AnimatorRun> run = m_run;  // keeps it alive if an event switches to other states
    run->Advance(seconds);
}

// ---- Parameters

const std::vector<AnimatorStates::Parameter>& Animator::Parameters() const {
    static const std::vector<AnimatorStates::Parameter> none;
    return m_states ? m_states->Parameters() : none;
}

void Animator::SetBool(std::string_view name, bool value) {
    Run().Set(name, value ? 1.0f : 0.0f);
}

void Animator::SetFloat(std::string_view name, float value) {
    Run().Set(name, value);
}

void Animator::SetInt(std::string_view name, int value) {
    Run().Set(name, static_cast<float>(value));
}

void Animator::SetTrigger(std::string_view name) {
    Run().Set(name, 1.0f);
}

void Animator::ResetTrigger(std::string_view name) {
    Run().Set(name, 0.0f);
}

bool Animator::GetBool(std::string_view name) const {
    return GetFloat(name) != 0.0f;
}

float Animator::GetFloat(std::string_view name) const {
    return Run().Get(name);
}

int Animator::GetInt(std::string_view name) const {
    // Rounds to the nearest number, halves away from zero: 2.5 gives 3 and -2.5 gives -3.
    return static_cast<int>(std::lround(GetFloat(name)));
}

int Animator::IdOf(std::string_view name) {
    // This is the 32-bit FNV-1a hash, which relies on unsigned wrap-around. It depends on nothing
    // but the characters, and the cast to unsigned char keeps it equal on platforms where char is
    // signed.
    std::uint32_t id = 2166136261u;
    for (const char letter : name)
        id = (id ^ static_cast<unsigned char>(letter)) * 16777619u;
    return static_cast<int>(id);
}

std::string_view Animator::NameOf(int id) const {
    // Hashes the names again on each call; if two names had the same id, the first would be
    // returned.
    for (const AnimatorStates::Parameter& parameter : Parameters()) {
        if (IdOf(parameter.name) == id)
            return parameter.name;
    }
    return {};
}

// ---- States

const std::string& Animator::StateName(int layer) const {
    static const std::string none;
    return Run().HasLayer(layer) ? Run().StateName(layer) : none;
}

float Animator::NormalisedTime(int layer) const {
    return Run().HasLayer(layer) ? static_cast<float>(Run().NormalisedTime(layer)) : 0.0f;
}

void Animator::Play(std::string_view state, int layer, float normalisedTime) {
    Run().Play(state, layer, normalisedTime);
}

}  // namespace Engine
