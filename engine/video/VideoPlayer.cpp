/*
 * Drives a VideoStream from the frame loop. Play starts the stream, Frame advances the time and
 * takes each moment that is due, and a moment without a picture ends, repeats or fails the video.
 * The time stands still until the first picture is shown, so a slow start skips nothing.
 */
#include "engine/video/VideoPlayer.h"

#include "engine/canvas/RawImage.h"
#include "engine/objects/Objects.h"
#include "engine/objects/SceneObjectLookups.h"
#include "engine/running/Runtime.h"
#include "engine/video/VideoStream.h"

#include <utility>

namespace Engine {

VideoPlayer::VideoPlayer() = default;
VideoPlayer::~VideoPlayer() = default;

void VideoPlayer::SetClip(const Ref<VideoClip>& clip) {
    Stop();
    m_clip = clip;
    m_file.clear();
}

void VideoPlayer::SetFile(const std::string& path) {
    Stop();
    m_clip = nullptr;
    m_file = path;
}

const std::string& VideoPlayer::Source() const {
    return m_clip ? m_clip->Path() : m_file;
}

void VideoPlayer::Play() {
    if (m_stream || Source().empty() || !IsRunning())
        return;
    m_stream = std::make_unique<VideoStream>(Source());
    m_time = 0.0;
    m_isPrepared = false;
}

void VideoPlayer::Stop() {
    m_stream.reset();
}

void VideoPlayer::TurnedOn() {
    if (m_playOnAwake)
        Play();
}

void VideoPlayer::Frame() {
    if (m_isPrepared)
        m_time += static_cast<double>(Current().GetClock().UnscaledDeltaTime());
    // After a long frame several pictures may be due; all are taken and the last one stays.
    while (m_stream) {
        std::optional<VideoMoment> next = m_stream->Next(m_time, Current().IsHeadless());
        if (!next)
            return;
        if (next->picture) {
            Show(std::move(*next->picture));
            continue;
        }
        // Stopping comes before the events, so that a handler may call Play, which does nothing
        // while a stream exists.
        Stop();
        if (!next->error.empty()) {
            Failed(*this, next->error);
            return;
        }
        if (m_isLooped) {
            m_stream = std::make_unique<VideoStream>(Source());
            // Keeps the overshoot: at 10.03 with an end at 10.0, the next loop starts at 0.03.
            m_time -= next->time;
        }
        EndReached(*this);
        return;
    }
}

void VideoPlayer::Show(Picture picture) {
    if (!m_texture)
        m_texture = CreateAsset<Texture>();
    m_texture->SetPicture(std::move(picture));
    if (auto* image = GetSceneObject().Get<RawImage>())
        image->SetTexture(m_texture);
    // Only Play resets the flag, so loops do not raise Prepared again.
    if (!std::exchange(m_isPrepared, true))
        Prepared(*this);
}

}  // namespace Engine
