#pragma once

#include "engine/drawing/Picture.h"

#include <memory>
#include <optional>
#include <stop_token>
#include <string>

struct AVCodecContext;
struct AVFormatContext;
struct AVFrame;
struct AVPacket;
struct SwsContext;

namespace Engine {

// A picture of a video and when it is shown, in seconds from the start.
struct VideoPicture {
    double begin = 0.0, end = 0.0;
    Picture picture = {};
};

// A video file, read picture by picture and without its sound. Videos may come from a server, so only the
// usual formats are read, up to a sensible size and length, and a file cannot refer to others.
class VideoFile {
public:
    explicit VideoFile(const std::string& path);  // throws an Error with the reason when it cannot be played
    ~VideoFile();

    std::optional<VideoPicture> Next(const std::stop_token& stop = {});  // empty at the end or when stopped

private:
    void Open(const std::string& path);
    void OpenDecoder();
    void Feed();  // hands the next part of the file to the decoder
    VideoPicture Convert();
    Picture Pixels();

    struct Closer {
        void operator()(AVFormatContext* format) const;
        void operator()(AVCodecContext* decoder) const;
        void operator()(AVFrame* frame) const;
        void operator()(AVPacket* packet) const;
        void operator()(SwsContext* scaler) const;
    };
    std::unique_ptr<AVFormatContext, Closer> m_format;
    std::unique_ptr<AVCodecContext, Closer> m_decoder;
    std::unique_ptr<AVFrame, Closer> m_frame;
    std::unique_ptr<AVPacket, Closer> m_packet;
    std::unique_ptr<SwsContext, Closer> m_scaler;
    int m_stream = -1;
    int m_width = 0, m_height = 0;
    std::optional<double> m_first;  // the file's own time of the first picture
    double m_begin = -1.0;          // of the last picture
};

}  // namespace Engine
