#pragma once

#include "core/EngineBehaviour.h"

namespace Corvane {

// An action in a cutscene with a start time and a duration. The clips are components on and below the
// CutsceneDirector's object, and run in that order. Clips with missing references do nothing.
class CutsceneClip : public EngineBehaviour {
protected:
    virtual void OnClipStart() {}
    virtual void OnClipFrame(float time, float duration) { (void)time, (void)duration; }
    // `jumped` is true when the cutscene did not play up to this point.
    virtual void OnClipEnd(bool jumped) { (void)jumped; }

private:
    friend class CutsceneDirector;
    FIELDS(EngineBehaviour, m_start, m_duration)

    double End() const { return static_cast<double>(m_start + m_duration); }

    float m_start = 0.0f;
    float m_duration = 1.0f;
    bool m_isPlaying = false;
};

}  // namespace Corvane
