#pragma once

#include "engine/animation/AnimatorStates.h"

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// An animator's states with every name resolved. Entries that name something unknown are left out and noted.
struct AnimatorChart {
    struct Condition {
        int parameter = -1;
        bool (*holds)(float now, float value) = nullptr;
        float value = 0.0f;
    };
    struct Transition {
        int to = -1;
        std::vector<Condition> when;
        bool atEnd = false;
        float fade = 0.0f, at = 0.0f;
        bool IsImmediate() const { return !atEnd && when.empty(); }  // its state never plays
    };
    struct State {
        const AnimatorStates::State& authored;
        int speedBy = -1, mixBy = -1;         // parameters; -1: none
        std::vector<Transition> transitions;  // those that lead out of it
    };
    struct Layer {
        std::vector<State> states;  // at least one
    };

    explicit AnimatorChart(const AnimatorStates& states);

    std::vector<Layer> layers;
    std::vector<std::string> mistakes;

private:
    int FindParameter(std::string_view name);
    int FindState(const AnimatorStates::Layer& layer, std::string_view name);
    Condition Read(const std::string& text);

    const AnimatorStates& m_states;
};

}  // namespace Engine
