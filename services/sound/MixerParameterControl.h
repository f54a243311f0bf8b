#pragma once

#include "core/Namespaces.h"
#include "engine/sound/AudioMixer.h"

#include <functional>
#include <map>
#include <string>

namespace Corvane {

// Sets the parameters of one mixer, at once or little by little.
class MixerParameterControl {
public:
    using Completion = std::function<void()>;

    explicit MixerParameterControl(const Ref<AudioMixer>& mixer) : m_mixer(mixer) {}

    AudioMixer& GetAudioMixer() const { return *m_mixer; }
    float GetParameterValue(const std::string& parameter) const;
    void SetParameterValue(const std::string& parameter, float value);  // ends its transition
    // Takes the place of a running one, whose completion is dropped. A speed of 0 gets nowhere.
    void TransitionParameterFloat(const std::string& parameter, float value, float transitionDeltaPerSecond,
                                  Completion onComplete = {});
    void StopOverridingAll() { m_transitions.clear(); }  // where they are

    void Update();  // once a frame

private:
    struct ParameterTransition {
        float CurrentValue;
        float targetValue;
        float deltaPerSecond;
        Completion onComplete;

        bool Update(float timeStep);  // true: it has arrived
    };

    void Write(const std::string& parameter, float value) const;

    Ref<AudioMixer> m_mixer;
    std::map<std::string, ParameterTransition> m_transitions;
};

}  // namespace Corvane
