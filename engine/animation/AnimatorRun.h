#pragma once

#include "engine/animation/AnimatorChart.h"
#include "engine/animation/Pose.h"

#include <vector>

namespace Engine {

class Animator;

// The playback of one animator: its current states, parameters and fades.
class AnimatorRun {
public:
    AnimatorRun(const Animator& animator, const Ref<AnimatorStates>& states);

    void Restart();  // with the parameters too
    void Leave();    // restores the authored pose

    float Get(std::string_view parameter) const;
    void Set(std::string_view parameter, float value);
    void ShowAgain() { m_isShown = false; }

    bool HasLayer(int layer) const { return layer >= 0 && static_cast<std::size_t>(layer) < m_layers.size(); }
    const std::string& StateName(int layer) const;
    double NormalisedTime(int layer) const;
    void Play(std::string_view state, int layer, float normalisedTime);

    void Advance(double seconds);

private:
    // What a state plays: one clip, or a mix of two.
    struct Mix {
        Ref<Clip> clip;
        Ref<Clip> other;
        float share = 0.0f;  // of the second clip
    };
    struct Layer {
        int state = 0;
        Mix mix;                          // of the state, by the current parameters
        bool isSettled = false;           // stays in the state until a parameter changes or the clip ends
        int entered = 0;                  // how many times a state was entered
        double length = 1.0;              // of the state, in seconds
        double time = 0.0;                // within the state; keeps growing past its end
        std::vector<float> earlier;       // the pose it fades from
        float fade = 0.0f, faded = 0.0f;  // seconds
        std::vector<int> fields;          // the ones its clips animate
    };

    int FindParameter(std::string_view name) const;  // -1, with a warning, when there is none
    void Change(std::size_t parameter, float value);
    const AnimatorChart::State& StateOf(std::size_t layer) const;
    Mix MixOf(std::size_t layer) const;
    double SpeedOf(std::size_t layer) const;
    bool HasEnded(std::size_t layer) const;
    bool IsOpen(const AnimatorChart::Transition& transition) const;

    void Measure(std::size_t layer);
    bool PlayLayer(std::size_t layer, double seconds);
    bool LeadsOn(std::size_t layer) const;
    double NextEnd(std::size_t layer) const;
    bool PlayTo(std::size_t layer, double time);
    bool Follow(std::size_t layer, bool isAtEnd);
    void Enter(std::size_t layer, int state, float normalisedTime, float fade);
    void FindFields();
    void Show();

    const Animator& m_animator;
    Ref<AnimatorStates> m_states;
    std::vector<float> m_parameters;
    std::vector<Layer> m_layers;
    Pose m_pose;
    bool m_knowsFields = false;
    bool m_hasLeft = false;
    bool m_isShown = false;  // nothing has changed since the last write
};

}  // namespace Engine
