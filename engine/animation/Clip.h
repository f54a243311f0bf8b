#pragma once

#include "engine/classes/Value.h"
#include "engine/objects/AssetObject.h"

#include <string>
#include <vector>

namespace Engine {

// Moves fields of an object and of its named children over time, and calls operations on the way. It knows no
// object of its own: a ClipPlayer or an Animator plays it on theirs. In content:
//
//     {"type": "Clip", "length": 4,
//      "tracks": [{"object": "Press", "field": "position.y", "keys": [[0.4, 3.4], [1.5, 0.9], [2.4, 3.4]]},
//                 {"object": "Model", "field": "scale", "keys": [[0.4, 1, 1, 1], [1.5, 0.55, 0.3, 0.25]]},
//                 {"object": "Lamp", "field": "Light.colour", "keys": [[0, "#FFFFFF"], [1, "#D64541"]]},
//                 {"object": "Door", "field": "active", "keys": [[0, false], [0.5, true]]}],
//      "events": [{"time": 1.6, "operation": "SwapCube"}]}
//
// Each key is a time in seconds and the field's numbers; a vector with one number has it in all directions,
// and a rotation is written in Euler degrees. A field without a class in front belongs to the object itself,
// to its place, or to the first component that has it.
class Clip : public AssetObject {
public:
    // How a field goes from one key to the next.
    enum class Between {
        Smooth,    // easing out of one and into the other
        Straight,  // at a steady pace
        Step,      // at once, when the next one is reached; switches always do
    };
    NESTED_ENUMERATION(Between, Smooth, Straight, Step)

    struct Track {
        std::string object;  // its path below the player's object; empty: that object
        std::string field;
        std::vector<Value::List> keys;  // in the order of their times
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

    float Length() const { return m_end; }  // in seconds; the authored one, else up to the last key or event
    bool Loops() const { return m_loops; }
    const std::vector<Track>& Tracks() const { return m_tracks; }
    const std::vector<Call>& Events() const { return m_events; }  // in the order of their times

    // For clips that code makes, before they are played.
    void Add(Track track);
    void Add(Call event);
    void SetLength(float seconds);
    void SetLoops(bool loops) { m_loops = loops; }

    // The numbers of a track at a moment of the clip; no more than four.
    struct Numbers {
        float values[4];
        int count;
    };
    Numbers Sample(std::size_t track, float time) const;
    float Wrap(double time) const;  // the moment of the clip at which it is after so long

    // The events that are passed between two moments, in order. The first moment counts as passed and the
    // second does not, so that nothing is called twice or left out where one stretch follows another. Beyond
    // the end of a clip that loops, moments go on growing.
    struct Passed {
        double time;
        std::size_t event;
        bool isBackwards;
        double After() const;  // the first moment from which on it is not passed again
    };
    std::vector<Passed> EventsBetween(double from, double to) const;

protected:
    void AfterLoading() override;

private:
    FIELDS(AssetObject, m_length, m_loops, m_tracks, m_events)

    // A track as it is played.
    struct Line {
        std::vector<float> times;
        std::vector<float> numbers;  // so many of each key
        int count = 0;
        Between between = Between::Smooth;
    };
    static Line Read(const Track& track);
    void Measure();

    float m_length = 0.0f;
    bool m_loops = false;
    std::vector<Track> m_tracks;
    std::vector<Call> m_events;

    float m_end = 0.0f;
    std::vector<Line> m_lines;
};

}  // namespace Engine
