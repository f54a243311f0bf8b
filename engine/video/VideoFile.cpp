/*
 * Decodes the video stream of one file with FFmpeg into RGBA pictures with begin and end times in
 * seconds. The constructor opens the file and then its decoder; after that, Next asks the decoder
 * for a frame, feeds it packets until one comes out, and converts it. Size and length are checked
 * on opening and again for each picture, because the header may differ from what the decoder
 * delivers.
 */
#include "engine/video/VideoFile.h"

#include "engine/base/Error.h"

#include <fmt/format.h>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libswscale/swscale.h>
}

#include <algorithm>
#include <array>
#include <cmath>
#include <filesystem>

namespace Engine {
namespace {

constexpr std::uintmax_t LargestFile = std::uintmax_t{256} << 20;
// The limit is on the area, not on each side: 4096 x 1024 has exactly as many pixels and passes.
constexpr std::int64_t MostPixels = std::int64_t{2048} * 2048;
constexpr double Longest = 600.0;                // seconds
// Together with Longest it bounds the work: 600 s hold about 144,000 pictures at most.
constexpr double ShortestPicture = 1.0 / 240.0;  // seconds; without it, a file could hold any number of them
constexpr double UsualPicture = 1.0 / 25.0;
constexpr std::array Codecs{AV_CODEC_ID_H264, AV_CODEC_ID_VP8, AV_CODEC_ID_VP9, AV_CODEC_ID_AV1};

// FFmpeg reports failure as a negative number. Zero and above pass, so a stream index can be
// checked like a status.
void Check(int result, const char* what) {
    if (result >= 0)
        return;
    std::array<char, AV_ERROR_MAX_STRING_SIZE> reason{};
    av_strerror(result, reason.data(), reason.size());
    throw Error(fmt::format("{}: {}", what, reason.data()));
}

// The product is taken in 64 bits, because two large int values would overflow before the
// comparison.
void CheckSize(int width, int height) {
    if (width < 1 || height < 1 || std::int64_t{width} * height > MostPixels)
        throw Error(fmt::format("a video of {} x {} cannot be played", width, height));
}

// FFmpeg has renamed it.
std::int64_t DurationOf(const auto& frame) {
    if constexpr (requires { frame.duration; })
        return frame.duration;
    else
        return frame.pkt_duration;
}

}  // namespace

// FFmpeg's close and free functions want the address of the pointer to set it to null. Here that
// is only the parameter, since the unique_ptr drops its own copy.
void VideoFile::Closer::operator()(AVFormatContext* format) const {
    avformat_close_input(&format);
}
void VideoFile::Closer::operator()(AVCodecContext* decoder) const {
    avcodec_free_context(&decoder);
}
void VideoFile::Closer::operator()(AVFrame* frame) const {
    av_frame_free(&frame);
}
void VideoFile::Closer::operator()(AVPacket* packet) const {
    av_packet_free(&packet);
}
void VideoFile::Closer::operator()(SwsContext* scaler) const {
    sws_freeContext(scaler);
}

// One frame and one packet are allocated here and reused for the whole file.
VideoFile::VideoFile(const std::string& path) : m_frame(av_frame_alloc()), m_packet(av_packet_alloc()) {
    av_log_set_level(AV_LOG_QUIET);  // what matters is thrown
    Open(path);
    OpenDecoder();
}

VideoFile::~VideoFile() = default;

void VideoFile::Open(const std::string& path) {
    std::error_code error;
    const std::uintmax_t size = std::filesystem::file_size(path, error);
    if (error)
        throw Error(fmt::format("the video cannot be read: {}", error.message()));
    if (size > LargestFile)
        throw Error(fmt::format("a video of {} MB is too large", size >> 20));

    AVDictionary* options = nullptr;
    av_dict_set(&options, "protocol_whitelist", "file", 0);
    av_dict_set(&options, "format_whitelist", "mp4,webm", 0);
    AVFormatContext* format = nullptr;
    // The prefix keeps a path with a colon in it from being taken for another protocol. On failure
    // FFmpeg frees the context itself, so m_format takes it over only after the check.
    const int result = avformat_open_input(&format, ("file:" + path).c_str(), nullptr, &options);
    // Entries that were not used stay in the dictionary, so it is freed before Check can throw.
    av_dict_free(&options);
    Check(result, "the video cannot be opened");
    m_format.reset(format);
    // The duration is in microseconds, so 601,000,000 is refused. An unknown one is a large
    // negative number and passes; Convert then stops the video by its pictures' times.
    if (static_cast<double>(format->duration) / AV_TIME_BASE > Longest)
        throw Error("the video is too long");
}

void VideoFile::OpenDecoder() {
    // Gives the index of the stream or a negative error, which the next line turns into an
    // exception.
    m_stream = av_find_best_stream(m_format.get(), AVMEDIA_TYPE_VIDEO, -1, -1, nullptr, 0);
    Check(m_stream, "the file has no video");
    const AVCodecParameters& parameters = *m_format->streams[m_stream]->codecpar;
    const AVCodec* codec = avcodec_find_decoder(parameters.codec_id);
    // The codec must be in the list and FFmpeg must also have been built with a decoder for it.
    if (!codec || std::ranges::find(Codecs, parameters.codec_id) == Codecs.end())
        throw Error(fmt::format("a video in {} cannot be played", avcodec_get_name(parameters.codec_id)));
    m_width = parameters.width;
    m_height = parameters.height;
    CheckSize(m_width, m_height);
    m_decoder.reset(avcodec_alloc_context3(codec));
    Check(avcodec_parameters_to_context(m_decoder.get(), &parameters), "the video cannot be decoded");
    // Makes the decoder itself refuse pictures that turn out larger than the header said.
    m_decoder->max_pixels = MostPixels;
    Check(avcodec_open2(m_decoder.get(), codec, nullptr), "the video cannot be decoded");
}

std::optional<VideoPicture> VideoFile::Next(const std::stop_token& stop) {
    while (!stop.stop_requested()) {
        const int result = avcodec_receive_frame(m_decoder.get(), m_frame.get());
        if (result == AVERROR_EOF)
            return std::nullopt;
        if (result >= 0)
            return Convert();
        Feed();  // it needs more, or the picture was damaged and is left out
    }
    return std::nullopt;
}

void VideoFile::Feed() {
    // A file that breaks off is played as far as it goes.
    if (av_read_frame(m_format.get(), m_packet.get()) < 0) {
        // A null packet tells the decoder that the input is over. It then gives out the pictures
        // it still holds back, and after them AVERROR_EOF, which ends Next.
        avcodec_send_packet(m_decoder.get(), nullptr);
        return;
    }
    if (m_packet->stream_index == m_stream)
        avcodec_send_packet(m_decoder.get(), m_packet.get());
    // The packet's data is released whether or not it was used, because the same packet is filled
    // again by the next read.
    av_packet_unref(m_packet.get());
}

VideoPicture VideoFile::Convert() {
    const double unit = av_q2d(m_format->streams[m_stream]->time_base);
    const std::int64_t stamp = m_frame->best_effort_timestamp;
    // A picture without a time stamp counts as 0, and the next maximum moves it behind the one
    // before.
    const double own = stamp == AV_NOPTS_VALUE ? 0.0 : static_cast<double>(stamp) * unit;
    if (!m_first)
        m_first = own;
    const double before = m_begin;
    // Times start at the first picture and always rise by at least ShortestPicture. As m_begin
    // starts at -1, the first picture gets max(0, -0.996) = 0; a second one with the same stamp
    // gets 1/240.
    m_begin = std::max(own - *m_first, before + ShortestPicture);

    // Not every format tells how long a picture is shown. The last one is shown as long as the one before.
    const double told = static_cast<double>(DurationOf(*m_frame)) * unit;
    // Without a told length, a picture at 0.04 after one at 0.0 lasts 0.04 s. The first has none
    // before it and gets UsualPicture.
    const double length = told > 0.0 ? told : m_begin > 0.0 ? m_begin - before : UsualPicture;
    const double end = m_begin + std::max(length, ShortestPicture);
    // Written as a negation so that a time that is not a number is refused too.
    if (!(end <= Longest))
        throw Error("the video is too long");
    return {m_begin, end, Pixels()};
}

Picture VideoFile::Pixels() {
    // A stream may change its picture size midway. Each frame is checked and then scaled to the
    // size found on opening.
    CheckSize(m_frame->width, m_frame->height);
    // The call returns the old scaler if it still fits, or frees it and makes another. It
    // therefore has to be released first, or it would be freed twice.
    m_scaler.reset(sws_getCachedContext(m_scaler.release(), m_frame->width, m_frame->height,
                                        static_cast<AVPixelFormat>(m_frame->format), m_width, m_height,
                                        AV_PIX_FMT_RGBA, SWS_BILINEAR, nullptr, nullptr, nullptr));
    if (!m_scaler)
        throw Error("the video has unknown colours");
    Picture picture(m_width, m_height);
    // Pictures begin with the lowest row.
    const int row = m_width * static_cast<int>(sizeof(Colour8));
    // Writing starts at the picture's last row and the negative step goes backwards: with three
    // rows, the frame's top row lands in row 2, the next in 1 and the lowest in 0.
    std::array<std::uint8_t*, 4> pixels{reinterpret_cast<std::uint8_t*>(&picture.At(0, m_height - 1))};
    const std::array<int, 4> steps{-row};
    sws_scale(m_scaler.get(), m_frame->data, m_frame->linesize, 0, m_frame->height, pixels.data(),
              steps.data());
    return picture;
}

}  // namespace Engine
