/*
 * Translates the authored states, which refer to each other by name, into indices and function
 * pointers that can be evaluated every frame without searching for names. The constructor goes
 * through the layers, resolves the parameters of each state, and then hangs every valid transition
 * on the states it leads out of. Problems do not stop it: they are collected in mistakes, with a
 * suggestion for unknown names. The chart refers to the authored states instead of copying them,
 * so these must outlive it.
 */
#include "engine/animation/AnimatorChart.h"

#include "engine/base/Nearest.h"

#include <fmt/format.h>

#include <algorithm>
#include <sstream>

namespace Engine {
namespace {

struct Comparison {
    std::string_view sign;
    bool (*holds)(float, float);
};
// Lambdas without captures convert to plain function pointers, so a condition can store one
// directly.
constexpr Comparison comparisons[]{
    {">", [](float now, float value) { return now > value; }},
    {">=", [](float now, float value) { return now >= value; }},
    {"<", [](float now, float value) { return now < value; }},
    {"<=", [](float now, float value) { return now <= value; }},
    {"==", [](float now, float value) { return now == value; }},
    {"!=", [](float now, float value) { return now != value; }},
};

// The index of the item with that name; -1, with a note, when missing.
template <class Named>
int FindNamed(const std::vector<Named>& all, std::string_view what, std::string_view name,
              std::vector<std::string>& mistakes) {
    std::vector<std::string_view> known;
    for (std::size_t index = 0; index < all.size(); ++index) {
        // With duplicate names the first one wins.
        if (all[index].name == name)
            return static_cast<int>(index);
        known.push_back(all[index].name);
    }
    mistakes.push_back(fmt::format("There is no {} \"{}\"{}", what, name, DidYouMean(name, known)));
    return -1;
}

}  // namespace

AnimatorChart::AnimatorChart(const AnimatorStates& states) : m_states(states) {
    // Static because the chart's states hold a reference to their authored state, which has to
    // stay valid after the constructor.
    static const AnimatorStates::State nothing;
    for (const AnimatorStates::Layer& authored : states.Layers()) {
        Layer& layer = layers.emplace_back();
        for (const AnimatorStates::State& state : authored.states) {
            // An unknown parameter also ends up as -1, so the state stays usable and behaves as if
            // none had been named, but the mistake is noted.
            layer.states.push_back({state, state.speedBy.empty() ? -1 : FindParameter(state.speedBy),
                                    state.mixBy.empty() ? -1 : FindParameter(state.mixBy)});
        }
        // Gives an empty layer a state without a clip, so that state 0 exists in every layer.
        if (layer.states.empty())
            layer.states.push_back({nothing});
        for (const AnimatorStates::Transition& way : authored.transitions) {
            const int from = way.from.empty() ? -1 : FindState(authored, way.from);
            Transition transition{FindState(authored, way.to), {}, way.atEnd, way.fade, way.at};
            // An empty "from" stands for any state and is no mistake, whereas an unknown one is.
            bool isKnown = transition.to >= 0 && (way.from.empty() || from >= 0);
            for (const std::string& condition : way.when) {
                transition.when.push_back(Read(condition));
                // One bad condition drops the whole transition; leaving out just the condition
                // would let it open too easily. The loop still reads the rest, so their mistakes
                // are noted too.
                isKnown &= transition.when.back().parameter >= 0;
            }
            for (int state = 0; isKnown && state < static_cast<int>(layer.states.size()); ++state) {
                // A transition from any state is copied to all but its own target: with three
                // states and target 1, states 0 and 2 get it. A state can lead back to itself only
                // if "from" names it.
                if (way.from.empty() ? state != transition.to : state == from)
                    layer.states[static_cast<std::size_t>(state)].transitions.push_back(transition);
            }
        }
    }
}

int AnimatorChart::FindParameter(std::string_view name) {
    return FindNamed(m_states.Parameters(), "parameter", name, mistakes);
}

int AnimatorChart::FindState(const AnimatorStates::Layer& layer, std::string_view name) {
    return FindNamed(layer.states, "state", name, mistakes);
}

AnimatorChart::Condition AnimatorChart::Read(const std::string& text) {
    const auto isNot = [](float now, float) { return now == 0.0f; };
    const auto is = [](float now, float) { return now != 0.0f; };
    std::istringstream words(text);
    std::string name, sign;
    words >> name;
    // A single word is a yes-or-no test: "Open" holds when the parameter is not 0, "!Open" when it
    // is. The "!" must touch the name.
    if (!(words >> sign)) {
        return name.starts_with('!') ? Condition{FindParameter(name.substr(1)), isNot}
                                     : Condition{FindParameter(name), is};
    }
    float value = 0.0f;
    // The parts must be separated by spaces. "Speed>0.1" would be taken as one parameter name
    // above, and "Speed >0.1" fails here for lack of a value.
    words >> value;
    const auto* comparison = std::find_if(std::begin(comparisons), std::end(comparisons),
                                          [&](const Comparison& known) { return known.sign == sign; });
    if (words.fail() || comparison == std::end(comparisons)) {
        mistakes.push_back(fmt::format("\"{}\" is not a condition such as \"Speed > 0.1\"", text));
        // The parameter stays -1, which makes the constructor drop the transition.
        return {};
    }
    return {FindParameter(name), comparison->holds, value};
}

}  // namespace Engine
