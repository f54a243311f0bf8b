#pragma once

#include "engine/base/Event.h"
#include "engine/drawing/Texture.h"
#include "engine/objects/Component.h"
#include "engine/video/VideoClip.h"

#include <memory>
#include <string>

namespace Engine {

class VideoStream;

// Plays a video without its sound into a texture, which the RawImage on the same object shows. It follows
// unscaled time, headless too.
class VideoPlayer : public Component {
public:
    VideoPlayer();
    ~VideoPlayer() override;

    // What it plays: a clip or a file on disk. Setting one ends the current video and forgets the other.
    void SetClip(const Ref<VideoClip>& clip);
    const std::string& File() const { return m_file; }
    void SetFile(const std::string& path);
    void SetLooped(bool looped) { m_isLooped = looped; }

    void Play();  // does nothing without a video, while one plays, or while it is turned off
    void Stop();  // the last picture stays
    bool IsPlaying() const { return m_stream != nullptr; }
    const Ref<Texture>& GetTexture() const { return m_texture; }  // null before the first picture

    Event<VideoPlayer&> Prepared;                    // its first picture is there
    Event<VideoPlayer&> EndReached;                  // also at the end of each loop
    Event<VideoPlayer&, const std::string&> Failed;  // with the reason; it has stopped

protected:
    void TurnedOn() override;
    void Frame() override;
    void TurnedOff() override { Stop(); }

private:
    FIELDS(Component, m_clip, m_playOnAwake, m_isLooped)
    const std::string& Source() const;
    void Show(Picture picture);

    Ref<VideoClip> m_clip;
    bool m_playOnAwake = true;  // each time it starts running
    bool m_isLooped = false;
    std::string m_file;

    std::unique_ptr<VideoStream> m_stream;
    double m_time = 0.0;  // since the first picture
    bool m_isPrepared = false;
    Ref<Texture> m_texture;
};

}  // namespace Engine
