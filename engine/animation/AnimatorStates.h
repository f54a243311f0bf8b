#pragma once

#include "engine/animation/Clip.h"
#include "engine/objects/AssetObject.h"

#include <memory>
#include <string>
#include <vector>

namespace Engine {

struct AnimatorChart;

// The states that an animator goes through, drawn up once for all objects that move alike. In content:
//
//     {"type": "AnimatorStates",
//      "parameters": [{"name": "Speed", "kind": "Float"}, {"name": "Driving", "kind": "Bool"}],
//      "layers": [{"states": [{"name": "Stand", "clip": "animations/stand"},
//                             {"name": "Walk", "clip": "animations/walk", "speedBy": "Speed"}],
//                  "transitions": [{"from": "Stand", "to": "Walk", "when": ["Speed > 0.1"], "fade": 0.2},
//                                  {"from": "Walk", "to": "Stand", "when": ["Speed <= 0.1"], "fade": 0.2}]}]}
//
// Each layer begins in its first state. A field that the present state does not move stands as it was
// authored; a later layer moves its fields over those before it.
class AnimatorStates : public AssetObject {
public:
    enum class Kind { Bool, Float, Int, Trigger };
    NESTED_ENUMERATION(Kind, Bool, Float, Int, Trigger)

    struct Parameter {
        std::string name;
        Kind kind = Kind::Bool;
        float value = 0.0f;  // at the beginning
        RECORD(name, kind, value)
    };

    // A clip that is fully shown where the state's parameter has this value, and mixed with its neighbour
    // between them.
    struct Share {
        Ref<Clip> clip;
        float at = 0.0f;
        RECORD(clip, at)
    };

    struct State {
        std::string name;
        Ref<Clip> clip;  // null: everything stands as authored
        float speed = 1.0f;
        std::string speedBy;     // a parameter that multiplies the speed
        std::string mixBy;       // a parameter that mixes clips, in place of the one
        std::vector<Share> mix;  // in the order of `at`
        RECORD(name, clip, speed, speedBy, mixBy, mix)
    };

    struct Transition {
        std::string from;  // empty: every other state
        std::string to;
        std::vector<std::string> when;  // all of them: "Locked", "!Locked", "Speed > 0.1" (> >= < <= == !=)
        bool atEnd = false;             // not before the state's clip has come to its end
        float fade = 0.0f;              // seconds from the old pose to the new one
        float at = 0.0f;                // where the new state begins: 1 is its end
        RECORD(from, to, when, atEnd, fade, at)
    };

    struct Layer {
        std::vector<State> states;
        std::vector<Transition> transitions;  // the first that is open is taken
        RECORD(states, transitions)
    };

    const std::vector<Parameter>& Parameters() const { return m_parameters; }
    const std::vector<Layer>& Layers() const { return m_layers; }
    const AnimatorChart& Chart() const { return *m_chart; }

    // For states that code makes, before an animator uses them.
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
