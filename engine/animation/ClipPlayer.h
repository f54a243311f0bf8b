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
// one. While its object is inactive it rests, and goes on afterwards.
class ClipPlayer : public Component {
public:
    // One clip as this player plays it.
    struct Playing {
        std::string name;
        Ref<Clip> clip;
        float speed = 1.0f;    // 0 freezes it; below 0 it runs backwards
        float weight = 1.0f;   // how much of it is shown over the clips before it
        bool enabled = false;  // it runs, and Sample shows it
        double time = 0.0;     // in seconds; goes on growing while the clip loops
        double now = 0.0;      // the moment of the game at which it is there
        RECORD(name, clip)

        float Length() const { return clip ? clip->Length() : 0.0f; }
        float NormalisedTime() const;  // 1 is the end of the first pass
        void SetNormalisedTime(float time);
        bool HasEnded() const;
    };

    ~ClipPlayer() override;

    void Add(const Ref<Clip>& clip, std::string name);  // replaces the one of that name
    Playing* Find(
        std::string_view name);  // null, with a warning, when there is none; valid until the next Add
    const std::vector<Playing>& Clips() const { return m_clips; }

    // The clip that is played when no name is given. One that is not there yet is added by its own name.
    const Ref<Clip>& GetClip() const { return m_clip; }
    void SetClip(const Ref<Clip>& clip);
    void SetPlaysAtOnce(bool atOnce) { m_playsAtOnce = atOnce; }

    // From the beginning, in place of all others. False when there is no such clip.
    bool Play();
    bool Play(std::string_view name);
    bool IsPlaying() const;
    bool IsPlaying(std::string_view name) const;
    void Stop();    // all; the fields stay as they are
    void Rewind();  // all
    void Sample();  // shows the enabled clips at their times now, without calling their events

protected:
    ClipPlayer();
    void Created() override;
    void TurnedOn() override;
    void TurnedOff() override;

private:
    friend class Classes;
    friend class Motion;
    FIELDS(Component, m_clip, m_playsAtOnce, m_clips)

    void Advance();
    void Advance(std::size_t index);

    Ref<Clip> m_clip;
    bool m_playsAtOnce = true;
    std::vector<Playing> m_clips;

    std::unique_ptr<Pose> m_pose;
};

}  // namespace Engine
