#pragma once

#include "engine/classes/Value.h"
#include "engine/objects/AssetObject.h"

#include <string>
#include <vector>

namespace Engine {

// Moves fields of an object and of its named children over time, and calls operations on the way. It knows no
// object of its own: a ClipPlayer or an Animator plays it on theirs. In content:
//
//     {"class": "Clip", "length": 4,
//      "tracks": [{"object": "Press", "field": "position.y", "keys": [[0.4, 3.4], [1.5, 0.9], [2.4, 3.4]]},
//                 {"object": "Lamp", "field": "Light.colour", "keys": [[0, "#FFFFFF"], [1, "#D64541"]]},
//                 {"object": "Door", "field": "active", "keys": [[0, false], [0.5, true]]}],
//      "events": [{"time": 1.6, "operation": "SwapCube"}]}
//
// Each key is a time in seconds and a value; rotations are Euler degrees. A field without the name of a class
// in front belongs to the object itself, to its place, or to the first component that has it.
class Clip : public AssetObject {
public:
    // How a value goes from one key to the next.
    enum class Between {
        Smooth,    // easing out of one and into the other
        Straight,  // at a steady pace
        Step,      // at once, when the next one is reached; switches and texts always do
    };
    NESTED_ENUMERATION(Between, Smooth, Straight, Step)

    struct Track {
        std::string object;  // its path below the player's object; empty: that object
        std::string field;
        std::vector<Value::List> keys;
        Between between = Between::Smooth;
        RECORD(object, field, keys, between)
    };

    // An operation (see CALLS) of a component beside the player.
    struct Call {
        float time = 0.0f;
        std::string operation;
        Value argument;
        RECORD(time, operation, argument)
    };

    float Length() const {
        return m_end;
    }  // in seconds; the authored one, else that of the last key or event
    bool Loops() const { return m_loops; }
    const std::vector<Track>& Tracks() const { return m_tracks; }
    const std::vector<Call>& Events() const { return m_events; }  // in the order of their times

    // For clips made by code, before they are played.
    void Add(Track track);
    void Add(Call event);
    void SetLength(float seconds);
    void SetLoops(bool loops) { m_loops = loops; }

protected:
    void AfterLoading() override;

private:
    float m_length = 0.0f;
    bool m_loops = false;
    std::vector<Track> m_tracks;
    std::vector<Call> m_events;
    FIELDS(AssetObject, m_length, m_loops, m_tracks, m_events)

    float m_end = 0.0f;
};

}  // namespace Engine
