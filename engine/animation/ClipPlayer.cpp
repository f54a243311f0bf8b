/*
 * Plays named clips on one object: it moves each enabled clip's time by the clock and its speed,
 * calls the events passed on the way, and mixes the clips into one pose. While turned on, the
 * player is registered with the motion system's clip players. Playing sets a clip's enabled flag,
 * time and last clock reading, advancing moves them, and sampling reads them. Events run in the
 * middle of an advance and may change this state, so it is read again after each one.
 */
#include "engine/animation/ClipPlayer.h"

#include "engine/animation/ClipEvents.h"
#include "engine/animation/Pose.h"
#include "engine/base/Nearest.h"
#include "engine/motion/Motion.h"
#include "engine/running/Members.h"
#include "engine/running/Runtime.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

namespace Engine {

ClipPlayer::ClipPlayer() = default;
ClipPlayer::~ClipPlayer() = default;

void ClipPlayer::Playing::SetNormalisedTime(float normalised) {
    time = static_cast<double>(normalised) * static_cast<double>(Length());
}

bool ClipPlayer::Playing::HasEnded() const {
    const double length = Length();
    // Backwards, a clip ends at 0; forwards, at its length. The time must also be above 0, so that
    // a clip of length 0 does not count as ended before it has advanced. A looping clip never
    // ends.
    return clip && !clip->Loops() && (speed < 0.0f ? time <= 0.0 : time > 0.0 && time >= length);
}

void ClipPlayer::Created() {
    if (m_clip)
        SetClip(m_clip);
    if (m_playsAtOnce && m_clip)
        Play();
}

void ClipPlayer::TurnedOn() {
    for (Playing& playing : m_clips)
        playing.now = Current().GetClock().Time();
    Current().GetMotion().ClipPlayers().Add(*this);
}

void ClipPlayer::TurnedOff() {
    Current().GetMotion().ClipPlayers().Remove(*this);
}

// ---- Clips

void ClipPlayer::Add(const Ref<Clip>& clip, std::string name) {
    // Adding under a known name replaces the whole entry, so its speed, weight and time return to
    // their defaults too.
    const auto same = std::find_if(m_clips.begin(), m_clips.end(),
                                   [&](const Playing& known) { return known.name == name; });
    if (same == m_clips.end()) {
        m_clips.push_back({std::move(name), clip});
    } else {
        *same = {std::move(name), clip};
    }
}

ClipPlayer::Playing* ClipPlayer::Find(std::string_view name) {
    std::vector<std::string_view> known;
    for (Playing& playing : m_clips) {
        if (playing.name == name)
            return &playing;
        known.push_back(playing.name);
    }
    Current().Warn(fmt::format("There is no clip \"{}\"{}", name, DidYouMean(name, known)), this);
    return nullptr;
}

void ClipPlayer::SetClip(const Ref<Clip>& clip) {
    m_clip = clip;
    // A clip that is already listed keeps its entry, with its name and settings.
    if (clip && !FindClip())
        Add(clip, clip->ObjectName());
}

ClipPlayer::Playing* ClipPlayer::FindClip() {
    const auto found = std::find_if(m_clips.begin(), m_clips.end(),
                                    [&](const Playing& playing) { return playing.clip == m_clip; });
    return m_clip && found != m_clips.end() ? &*found : nullptr;
}

// ---- Playback

bool ClipPlayer::Play() {
    const Playing* wanted = FindClip();
    return wanted && Play(wanted->name);
}

bool ClipPlayer::Play(std::string_view name) {
    Playing* wanted = Find(name);
    if (!wanted || !wanted->clip)
        return false;
    // Comes after the checks, so an unknown name or a missing clip leaves the current playback
    // alone.
    Stop();
    wanted->enabled = true;
    // Played backwards, a clip starts from its end, as it would otherwise have ended at once.
    wanted->time = wanted->speed < 0.0f ? wanted->Length() : 0.0;
    wanted->now = Current().GetClock().Time();
    return true;
}

bool ClipPlayer::IsPlaying() const {
    return std::any_of(m_clips.begin(), m_clips.end(),
                       [](const Playing& playing) { return playing.enabled; });
}

void ClipPlayer::Stop() {
    for (Playing& playing : m_clips)
        playing.enabled = false;
}

void ClipPlayer::Rewind() {
    for (Playing& playing : m_clips)
        playing.time = 0.0;
}

void ClipPlayer::Sample() {
    if (!m_pose)
        m_pose = std::make_unique<Pose>(*this);
    // Three passes over the clips: all are added before the pose begins, and all are mixed by
    // weight before the first is shown.
    for (const Playing& playing : m_clips) {
        if (playing.enabled && playing.clip)
            m_pose->Add(*playing.clip);
    }
    m_pose->Begin();
    for (const Playing& playing : m_clips) {
        if (playing.enabled && playing.clip)
            m_pose->Mix(*playing.clip, playing.clip->Wrap(playing.time), playing.weight);
    }
    for (const Playing& playing : m_clips) {
        if (playing.enabled && playing.clip)
            m_pose->Show(*playing.clip);
    }
}

void ClipPlayer::Advance() {
    bool wasPlaying = false;
    // Index-based, since events may add, play and stop clips.
    for (std::size_t index = 0; index < m_clips.size(); ++index) {
        // Read before advancing, so that a clip which its own event stops is still sampled below.
        wasPlaying |= m_clips[index].enabled;
        Advance(index);
    }
    if (wasPlaying)
        Sample();
    // Ended clips are switched off only after sampling, so their last pose is still shown.
    for (Playing& playing : m_clips)
        playing.enabled &= !playing.HasEnded();
}

void ClipPlayer::Advance(std::size_t index) {
    const double now = Current().GetClock().Time();
    // The clock reading moves on for disabled clips as well, so a pause is not caught up later.
    const double seconds = now - std::exchange(m_clips[index].now, now);
    // Holds its own reference, because an event may replace the entry's clip while its events are
    // still being walked through.
    const Ref<Clip> clip = m_clips[index].clip;
    if (!m_clips[index].enabled || !clip || seconds <= 0.0)
        return;
    const double from = m_clips[index].time;
    const double to = from + seconds * static_cast<double>(m_clips[index].speed);
    for (const Clip::Passed& passed : clip->EventsBetween(from, to)) {
        // The called operation sees the animation at the time of the event.
        const double time = m_clips[index].time = passed.After();
        Sample();
        CallBeside(*this, clip->Events()[passed.event]);
        const Playing& after = m_clips[index];
        // The exact comparison is intended: the time is still the value stored above unless the
        // event played, rewound or moved the clip. In that case the remaining events and the final
        // time no longer apply.
        if (!IsRunning() || !after.enabled || after.time != time || after.clip != clip)
            return;  // the event has stopped or restarted it
    }
    m_clips[index].time = to;
}

}  // namespace Engine
