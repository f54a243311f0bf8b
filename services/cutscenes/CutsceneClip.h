#pragma once

#include "core/EngineBehaviour.h"

namespace Corvane {

// Something that happens in a cutscene, from one of its seconds on and for some time. The clips stand on and
// below the object of their CutsceneDirector, in the order in which they are called. What an author leaves
// out makes a clip do nothing.
class CutsceneClip : public EngineBehaviour {
protected:
    virtual void OnClipStart() {}
    virtual void OnClipFrame(float time, float duration) { (void)time, (void)duration; }
    virtual void OnClipEnd(bool jumped) { (void)jumped; }  // the cutscene did not get here by playing

private:
    friend class CutsceneDirector;
    FIELDS(EngineBehaviour, m_start, m_duration)

    double End() const { return static_cast<double>(m_start + m_duration); }

    float m_start = 0.0f;
    float m_duration = 1.0f;
    bool m_isPlaying = false;
};

}  // namespace Corvane
