#pragma once

#include "engine/animation/Clip.h"
#include "engine/objects/Component.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class Motion;
class Pose;

// Plays clips by name on its object, in scaled time. What is started in a frame begins to move with the next
// one. It rests while its object is inactive, and goes on afterwards.
class ClipPlayer : public Component {
public:
    // One clip as this player plays it.
    struct Playing {
        std::string name;
        Ref<Clip> clip;
        float speed = 1.0f;    // 0 freezes it; below 0 it runs backwards
        float weight = 1.0f;   // how much of it is shown over the clips before it
        bool enabled = false;  // is shown by Sample, and runs
        double time = 0.0;     // in seconds; goes on growing when the clip loops
        RECORD(name, clip)

        float Length() const { return clip ? clip->Length() : 0.0f; }
        float NormalisedTime() const;  // 1 is the end of the first pass
        void SetNormalisedTime(float time);
    };

    ~ClipPlayer() override;

    void Add(const Ref<Clip>& clip, std::string name);  // replaces a clip of that name
    Playing* Find(std::string_view name);               // none when there is none; valid until the next Add
    const std::vector<Playing>& Clips() const { return m_clips; }

    // The clip that is played when no name is given. Setting one that is not there yet adds it by its own
    // name.
    const Ref<Clip>& GetClip() const { return m_clip; }
    void SetClip(const Ref<Clip>& clip);
    bool PlaysAtOnce() const { return m_playsAtOnce; }
    void SetPlaysAtOnce(bool atOnce) { m_playsAtOnce = atOnce; }

    // From its beginning, in place of all others. False, with a warning, when there is no such clip.
    bool Play();
    bool Play(std::string_view name);
    bool IsPlaying() const;
    bool IsPlaying(std::string_view name) const;
    void Stop();    // all; the pose stays
    void Rewind();  // all
    void Sample();  // shows the enabled clips at their times now, without calling their events

protected:
    ClipPlayer();
    void TurnedOn() override;
    void TurnedOff() override;

private:
    friend class Classes;
    friend class Motion;
    void Advance(double now);

    Ref<Clip> m_clip;
    bool m_playsAtOnce = true;
    std::vector<Playing> m_clips;
    FIELDS(Component, m_clip, m_playsAtOnce, m_clips)

    std::unique_ptr<Pose> m_pose;
    double m_since = 0.0;  // the clips' times are those of this moment
};

}  // namespace Engine
