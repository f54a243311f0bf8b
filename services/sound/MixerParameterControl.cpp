/*
 * Writes values to the mixer and moves them towards their targets frame by frame. m_transitions
 * holds at most one transition per parameter; Update advances each, writes the result and removes
 * those that have arrived. A parameter unknown to the mixer leads to an ArgumentError, both in
 * reading and in writing.
 */
#include "services/sound/MixerParameterControl.h"

#include "engine/base/Error.h"
#include "engine/running/Guard.h"
#include "engine/running/Runtime.h"

#include <fmt/format.h>

#include <algorithm>
#include <iterator>
#include <vector>

namespace Corvane {

bool MixerParameterControl::ParameterTransition::Update(float timeStep) {
    const float step = deltaPerSecond * timeStep;
    // Clamping the target to the reachable range works in both directions and cannot overshoot.
    // From 0 to -10 with a step of 2 it yields -2; from -9 it yields exactly -10, so the
    // comparison below is reliable. The step must not be negative, since std::clamp needs ordered
    // bounds.
    CurrentValue = std::clamp(targetValue, CurrentValue - step, CurrentValue + step);
    return CurrentValue == targetValue;
}

float MixerParameterControl::GetParameterValue(const std::string& parameter) const {
    if (const std::optional<float> value = m_mixer->GetFloat(parameter))
        return *value;
    throw ArgumentError(
        fmt::format("Trying to get float from parameter: '{}' on mixer: '{}' but the parameter "
                    "doesn't exist / isn't exposed",
                    parameter, m_mixer->ObjectName()));
}

void MixerParameterControl::Write(const std::string& parameter, float value) const {
    if (!m_mixer->SetFloat(parameter, value)) {
        throw ArgumentError(
            fmt::format("Trying to set float on parameter: '{}' on mixer: '{}' but the parameter "
                        "doesn't exist / isn't exposed",
                        parameter, m_mixer->ObjectName()));
    }
}

void MixerParameterControl::SetParameterValue(const std::string& parameter, float value) {
    // Otherwise the next Update would overwrite the new value.
    m_transitions.erase(parameter);
    Write(parameter, value);
}

void MixerParameterControl::TransitionParameterFloat(const std::string& parameter, float value,
                                                     float transitionDeltaPerSecond, Completion onComplete) {
    // Starts from the mixer's present value, so replacing a running transition causes no jump.
    m_transitions.insert_or_assign(
        parameter, ParameterTransition{GetParameterValue(parameter), value, transitionDeltaPerSecond,
                                       std::move(onComplete)});
}

// Completions are called last, since they may set the parameter again, start another transition or destroy
// this object.
void MixerParameterControl::Update() {
    std::vector<Completion> completed;
    for (auto next = m_transitions.begin(); next != m_transitions.end();) {
        auto& [parameter, transition] = *next;
        const bool hasArrived = transition.Update(Current().GetClock().DeltaTime());
        Write(parameter, transition.CurrentValue);
        if (hasArrived && transition.onComplete)
            completed.push_back(std::move(transition.onComplete));
        next = hasArrived ? m_transitions.erase(next) : std::next(next);
    }
    // Uses only local variables from here on; the copied Ref keeps the mixer alive if a completion
    // destroys this object.
    for (const Ref<AudioMixer> mixer = m_mixer; const Completion& completion : completed)
        Guard(mixer.Get(), completion);
}

}  // namespace Corvane
