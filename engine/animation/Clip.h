#pragma once

#include "engine/classes/Value.h"
#include "engine/objects/AssetObject.h"

#include <string>
#include <vector>

namespace Engine {

// Animates fields of an object and of its named children, and calls operations at given times. A clip is not
// tied to an object: a ClipPlayer or an Animator plays it on its own one. In content:
//
//     {"type": "Clip", "length": 4,
//      "tracks": [{"object": "Press", "field": "position.y", "keys": [[0.4, 3.4], [1.5, 0.9], [2.4, 3.4]]},
//                 {"object": "Model", "field": "scale", "keys": [[0.4, 1, 1, 1], [1.5, 0.55, 0.3, 0.25]]},
//                 {"object": "Lamp", "field": "Light.colour", "keys": [[0, "#FFFFFF"], [1, "#D64541"]]},
//                 {"object": "Door", "field": "active", "keys": [[0, false], [0.5, true]]}],
//      "events": [{"time": 1.6, "operation": "SwapCube"}]}
//
// Each key is a time in seconds and the field's numbers; one number for a vector sets all its components, and
// a rotation is written in Euler degrees. A field without a class name belongs to the object, its transform,
// or the first component that has such a field.
class Clip : public AssetObject {
public:
    // How values are interpolated between two keys.
    enum class Between {
        Smooth,    // eased at both ends
        Straight,  // linear
        Step,      // jumps at the next key; switches always do
    };
    NESTED_ENUMERATION(Between, Smooth, Straight, Step)

    struct Track {
        std::string object;  // path below the player's object; empty: that object itself
        std::string field;
        std::vector<Value::List> keys;  // sorted by time
        Between between = Between::Smooth;
        RECORD(object, field, keys, between)
    };

    // Calls an operation (see CALLS) of a component on the player's object.
    struct Call {
        float time = 0.0f;
        std::string operation;
        Value argument;
        RECORD(time, operation, argument)
    };

    // In seconds; as authored, or else the time of the last key or event.
    float Length() const { return m_end; }
    bool Loops() const { return m_loops; }
    const std::vector<Track>& Tracks() const { return m_tracks; }
    const std::vector<Call>& Events() const { return m_events; }  // sorted by time

    // For clips built in code; call these before the clip is played.
    void Add(Track track);
    void Add(Call event);
    void SetLength(float seconds);
    void SetLoops(bool loops) { m_loops = loops; }

    // The values of a track at one time; at most four.
    struct Numbers {
        float values[4];
        int count;
    };
    Numbers Sample(std::size_t track, float time) const;
    float Wrap(double time) const;  // maps a time beyond the end back into the clip

    // Lists the events between two times, in order. The start is included and the end is not, so consecutive
    // ranges never skip or repeat an event. For a looping clip, times keep growing past its end.
    struct Passed {
        double time;
        std::size_t event;
        bool isBackwards;
        double After() const;  // the first time at which this event no longer counts as passed
    };
    std::vector<Passed> EventsBetween(double from, double to) const;

protected:
    void AfterLoading() override;

private:
    FIELDS(AssetObject, m_length, m_loops, m_tracks, m_events)

    // A track in the form in which it is sampled.
    struct Line {
        std::vector<float> times;
        std::vector<float> numbers;  // all keys one after the other, the same number of values for each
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
