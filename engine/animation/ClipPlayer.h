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

// Plays clips by name on its object, in scaled time. A clip starts to move in the frame after Play. It pauses
// while its object is inactive.
class ClipPlayer : public Component {
public:
    // The state of one clip in this player.
    struct Playing {
        std::string name;
        Ref<Clip> clip;
        float speed = 1.0f;    // 0 freezes it, negative values play backwards
        float weight = 1.0f;   // how strongly it is blended over the clips before it
        bool enabled = false;  // it advances, and Sample applies it
        double time = 0.0;     // in seconds; keeps growing while the clip loops
        double now = 0.0;      // the game time that `time` corresponds to
        RECORD(name, clip)

        float Length() const { return clip ? clip->Length() : 0.0f; }
        void SetNormalisedTime(float time);  // 1 is the end of the first pass
        bool HasEnded() const;
    };

    ~ClipPlayer() override;

    void Add(const Ref<Clip>& clip, std::string name);  // replaces a clip of the same name
    Playing* Find(std::string_view name);  // null, with a warning, when missing; valid until the next Add

    // The clip that plays when no name is given. SetClip adds it under its own name if necessary.
    const Ref<Clip>& GetClip() const { return m_clip; }
    void SetClip(const Ref<Clip>& clip);
    Playing* FindClip();  // its state, under whatever name it was added; null when there is none
    void SetPlaysAtOnce(bool atOnce) { m_playsAtOnce = atOnce; }

    // Starts from the beginning and stops all others. False when there is no such clip.
    bool Play();
    bool Play(std::string_view name);
    bool IsPlaying() const;
    void Stop();    // stops all clips; the fields keep their current values
    void Rewind();  // rewinds all clips
    void Sample();  // applies the enabled clips at their current times, without calling their events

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
