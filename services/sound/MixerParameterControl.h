#pragma once

#include "core/Namespaces.h"
#include "engine/sound/AudioMixer.h"

#include <functional>
#include <map>
#include <string>

namespace Corvane {

// Sets the parameters of a mixer, either immediately or gradually.
class MixerParameterControl {
public:
    using Completion = std::function<void()>;

    explicit MixerParameterControl(const Ref<AudioMixer>& mixer) : m_mixer(mixer) {}

    AudioMixer& GetAudioMixer() const { return *m_mixer; }
    float GetParameterValue(const std::string& parameter) const;
    void SetParameterValue(const std::string& parameter, float value);  // also ends its transition
    // Replaces a running transition, whose completion is then never called. With a speed of 0 the value does
    // not change.
    void TransitionParameterFloat(const std::string& parameter, float value, float transitionDeltaPerSecond,
                                  Completion onComplete = {});
    void StopOverridingAll() { m_transitions.clear(); }  // parameters keep their current values

    void Update();  // once per frame

private:
    struct ParameterTransition {
        float CurrentValue;
        float targetValue;
        float deltaPerSecond;
        Completion onComplete;

        bool Update(float timeStep);  // returns whether the value is reached
    };

    void Write(const std::string& parameter, float value) const;

    Ref<AudioMixer> m_mixer;
    std::map<std::string, ParameterTransition> m_transitions;
};

}  // namespace Corvane
