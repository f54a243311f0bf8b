#pragma once

#include "engine/drawing/Picture.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <optional>
#include <stop_token>
#include <string>
#include <thread>

namespace Engine {

// A picture of a video or its end, and when it is due, in seconds since the first picture.
struct VideoMoment {
    double time = 0.0;
    std::optional<Picture> picture = {};  // empty: the end
    std::string error = {};               // why it ended too early
};

// Decodes a video on a thread of its own, a few pictures ahead of the player.
class VideoStream {
public:
    explicit VideoStream(std::string path);

    // What comes next, if it is due. With `waits`, a slow decoder delays the game instead of the video.
    std::optional<VideoMoment> Next(double now, bool waits);

private:
    void Decode(const std::stop_token& stop);
    void Add(VideoMoment moment, const std::stop_token& stop);

    const std::string m_path;
    std::mutex m_mutex;
    std::condition_variable_any m_hasChanged;
    std::deque<VideoMoment> m_moments;
    std::jthread m_thread;  // destroyed first, which ends it
};

}  // namespace Engine
