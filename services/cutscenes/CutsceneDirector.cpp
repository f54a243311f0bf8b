/*
 * Moves a cutscene's time and tells its clips when they start, run and end. Frame and Evaluate
 * both go through MoveTo, which compares each clip's range with the old and new time. The clips
 * are looked up afresh on each pass, so they may change between calls.
 */
#include "services/cutscenes/CutsceneDirector.h"

#include "engine/objects/SceneObjectLookups.h"
#include "engine/running/Runtime.h"
#include "services/cutscenes/CutsceneClip.h"

#include <algorithm>

namespace Corvane {

void CutsceneDirector::TurnedOn() {
    if (m_playsAtOnce)
        Play();
}

void CutsceneDirector::Play() {
    Stop();
    m_isPlaying = true;
    // Being below 0, it lets a clip with start 0 and duration 0 count as passed in MoveTo.
    m_time = -1.0;  // before the first clip
    MoveTo(0.0, false);
}

void CutsceneDirector::Frame() {
    if (!m_isPlaying)
        return;
    MoveTo(m_time + static_cast<double>(Current().GetClock().DeltaTime()), false);
    double length = 0.0;
    EachClip([&](const CutsceneClip& clip) { length = std::max(length, clip.End()); });
    // Checks the flag again so that a Stop made by a clip during MoveTo is not undone.
    m_isPlaying = m_isPlaying && m_time < length;
}

void CutsceneDirector::Evaluate(double time) {
    MoveTo(time, true);
}

void CutsceneDirector::Stop() {
    m_isPlaying = false;
    EachClip([](CutsceneClip& clip) {
        if (std::exchange(clip.m_isPlaying, false))
            clip.OnClipEnd(false);
    });
}

// A clip may destroy others, or the whole cutscene.
void CutsceneDirector::EachClip(const std::function<void(CutsceneClip& clip)>& action) const {
    std::vector<BackRef<CutsceneClip>> clips;
    for (CutsceneClip* clip : GetSceneObject().AllBelow<CutsceneClip>(true))
        clips.emplace_back(clip);
    for (const BackRef<CutsceneClip>& clip : clips) {
        if (clip)
            action(*clip);
    }
}

void CutsceneDirector::MoveTo(double time, bool jumped) {
    const double before = std::exchange(m_time, time);
    EachClip([&](CutsceneClip& clip) {
        const auto start = static_cast<double>(clip.m_start);
        const bool isInside = time >= start && time < clip.End();
        // A step from 1.0 to 3.0 passes a clip lasting from 1.5 to 2.0: it starts, gets one frame
        // at time 0.5 and ends.
        const bool isPassed = !jumped && before < start && time >= clip.End();
        if ((isInside || isPassed) && !std::exchange(clip.m_isPlaying, true))
            clip.OnClipStart();
        if (!clip.m_isPlaying)
            return;
        // A jump out of a clip brings only OnClipEnd, without a last frame.
        if (isInside || !jumped)
            clip.OnClipFrame(static_cast<float>(std::min(time, clip.End()) - start), clip.m_duration);
        if (isInside)
            return;
        clip.m_isPlaying = false;
        clip.OnClipEnd(jumped);
    });
}

}  // namespace Corvane
