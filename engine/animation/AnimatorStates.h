#pragma once

#include "engine/animation/Clip.h"
#include "engine/objects/AssetObject.h"

#include <memory>
#include <string>
#include <vector>

namespace Engine {

struct AnimatorChart;

// The state machine of an animator, shared by all objects that move alike. In content:
//
//     {"type": "AnimatorStates",
//      "parameters": [{"name": "Speed", "kind": "Float"}, {"name": "Driving", "kind": "Bool"}],
//      "layers": [{"states": [{"name": "Stand", "clip": "animations/stand"},
//                             {"name": "Walk", "clip": "animations/walk", "speedBy": "Speed"}],
//                  "transitions": [{"from": "Stand", "to": "Walk", "when": ["Speed > 0.1"], "fade": 0.2},
//                                  {"from": "Walk", "to": "Stand", "when": ["Speed <= 0.1"], "fade": 0.2}]}]}
//
// Each layer begins in its first state. A field that the current state does not animate has its authored
// value. Later layers override earlier ones.
class AnimatorStates : public AssetObject {
public:
    enum class Kind { Bool, Float, Int, Trigger };
    NESTED_ENUMERATION(Kind, Bool, Float, Int, Trigger)

    struct Parameter {
        std::string name;
        Kind kind = Kind::Bool;
        float value = 0.0f;  // initial value
        RECORD(name, kind, value)
    };

    // A clip that plays alone when the state's parameter has this value, and is blended with its neighbour in
    // between.
    struct Share {
        Ref<Clip> clip;
        float at = 0.0f;
        RECORD(clip, at)
    };

    struct State {
        std::string name;
        Ref<Clip> clip;  // null: everything keeps its authored value
        float speed = 1.0f;
        std::string speedBy;     // a parameter that multiplies the speed
        std::string mixBy;       // a parameter that blends the clips of `mix`, which then replace `clip`
        std::vector<Share> mix;  // sorted by `at`
        RECORD(name, clip, speed, speedBy, mixBy, mix)
    };

    struct Transition {
        std::string from;  // empty: any other state
        std::string to;
        std::vector<std::string> when;  // all must hold: "Locked", "!Locked", "Speed > 0.1" (> >= < <= == !=)
        bool atEnd = false;             // only once the state's clip has ended
        float fade = 0.0f;              // seconds of cross-fade
        float at = 0.0f;                // where the new state starts: 0 is its beginning, 1 its end
        RECORD(from, to, when, atEnd, fade, at)
    };

    struct Layer {
        std::vector<State> states;
        std::vector<Transition> transitions;  // the first one whose conditions hold is taken
        RECORD(states, transitions)
    };

    const std::vector<Parameter>& Parameters() const { return m_parameters; }
    const std::vector<Layer>& Layers() const { return m_layers; }
    const AnimatorChart& Chart() const { return *m_chart; }

    // For states built in code; call these before an animator uses them.
    void Add(Parameter parameter);
    void Add(Layer layer);

protected:
    AnimatorStates();
    ~AnimatorStates() override;
    void AfterLoading() override;

private:
    friend class Classes;
    FIELDS(AssetObject, m_parameters, m_layers)

    std::vector<Parameter> m_parameters;
    std::vector<Layer> m_layers;

    std::unique_ptr<AnimatorChart> m_chart;
};

}  // namespace Engine
