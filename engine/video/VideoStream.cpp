/*
 * Passes pictures from a decoding thread to the player through a queue of at most four, with one
 * mutex and one condition for both directions. Decode closes the queue with a moment without a
 * picture, which carries the error if there was one.
 */
#include "engine/video/VideoStream.h"

#include "engine/video/VideoFile.h"

#include <utility>

namespace Engine {
namespace {

constexpr std::size_t MostAhead = 4;

}  // namespace

VideoStream::VideoStream(std::string path)
    : m_path(std::move(path)), m_thread([this](const std::stop_token& stop) { Decode(stop); }) {}

std::optional<VideoMoment> VideoStream::Next(double now, bool waits) {
    std::unique_lock lock(m_mutex);
    if (waits)
        m_hasChanged.wait(lock, [this] { return !m_moments.empty(); });
    if (m_moments.empty() || m_moments.front().time > now)
        return std::nullopt;
    VideoMoment next = std::move(m_moments.front());
    m_moments.pop_front();
    m_hasChanged.notify_all();
    return next;
}

void VideoStream::Decode(const std::stop_token& stop) {
    VideoMoment end;
    try {
        VideoFile file(m_path);
        while (std::optional<VideoPicture> next = file.Next(stop)) {
            Add({next->begin, std::move(next->picture)}, stop);
            // The end is due when the last picture has been shown for its full length.
            end.time = next->end;
        }
        if (end.time == 0.0)
            end.error = "the video has no pictures";
    } catch (const std::exception& error) {
        end.error = error.what();
    }
    Add(std::move(end), stop);
}

void VideoStream::Add(VideoMoment moment, const std::stop_token& stop) {
    std::unique_lock lock(m_mutex);
    // If a stop comes while the queue is full, the wait gives false and the moment is dropped, so
    // the thread can end.
    if (m_hasChanged.wait(lock, stop, [this] { return m_moments.size() < MostAhead; }))
        m_moments.push_back(std::move(moment));
    m_hasChanged.notify_all();
}

}  // namespace Engine
