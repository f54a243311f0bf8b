/*
 * Encodes pictures into a video file with FFmpeg's libraries. Recording opens the encoder and the
 * container in its constructor, takes the pictures in the order of showing through Add, and must
 * be finished with End, which fetches the delayed packets and completes the file. Each picture is
 * flipped, converted from RGBA to YUV and encoded.
 */
#include "tests/harness/TestVideo.h"

#include "engine/base/Error.h"

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libswscale/swscale.h>
}

#include <array>
#include <memory>

namespace Harness {
namespace {

void Check(int result) {
    if (result < 0)
        throw Engine::Error("The test's video could not be written");
}

// Lets unique_ptr free each FFmpeg type in its own way. The output file is closed before its
// context is freed, because the context holds the pointer to it.
struct Closer {
    void operator()(AVFormatContext* format) const {
        avio_closep(&format->pb);
        avformat_free_context(format);
    }
    void operator()(AVCodecContext* encoder) const { avcodec_free_context(&encoder); }
    void operator()(AVFrame* frame) const { av_frame_free(&frame); }
    void operator()(AVPacket* packet) const { av_packet_free(&packet); }
    void operator()(SwsContext* scaler) const { sws_freeContext(scaler); }
};
template <class T>
using Held = std::unique_ptr<T, Closer>;

class Recording {
public:
    Recording(const std::string& path, int width, int height) {
        AVFormatContext* format = nullptr;
        Check(avformat_alloc_output_context2(&format, nullptr, nullptr, path.c_str()));
        m_format.reset(format);
        const AVCodec* codec = avcodec_find_encoder(format->oformat->video_codec);
        m_encoder.reset(avcodec_alloc_context3(codec));
        m_encoder->width = width;
        m_encoder->height = height;
        m_encoder->time_base = {1, 10};
        m_encoder->pix_fmt = AV_PIX_FMT_YUV420P;
        m_encoder->thread_count = 1;
        // Some containers keep the codec's headers in their own header. The encoder must know this
        // before it is opened.
        if (format->oformat->flags & AVFMT_GLOBALHEADER)
            m_encoder->flags |= AV_CODEC_FLAG_GLOBAL_HEADER;
        Check(avcodec_open2(m_encoder.get(), codec, nullptr));
        m_stream = avformat_new_stream(format, nullptr);
        // Only a proposal: writing the header may replace it with a time base that suits the
        // container.
        m_stream->time_base = m_encoder->time_base;
        Check(avcodec_parameters_from_context(m_stream->codecpar, m_encoder.get()));
        Check(avio_open(&format->pb, path.c_str(), AVIO_FLAG_WRITE));
        Check(avformat_write_header(format, nullptr));
        m_frame->width = width;
        m_frame->height = height;
        m_frame->format = m_encoder->pix_fmt;
        m_frame->pts = 0;
        // Allocates the planes from the size and format set above, so those must come first.
        Check(av_frame_get_buffer(m_frame.get(), 0));
        m_scaler.reset(sws_getContext(width, height, AV_PIX_FMT_RGBA, width, height, m_encoder->pix_fmt,
                                      SWS_BILINEAR, nullptr, nullptr, nullptr));
    }

    void Add(const Engine::Picture& picture) {
        const Engine::Picture flipped = picture.Flipped();
        const std::array pixels{reinterpret_cast<const std::uint8_t*>(flipped.pixels.data())};
        // Bytes in a row, four for each RGBA pixel: 640 pixels take 2560.
        const std::array steps{picture.width * 4};
        // The encoder may still refer to the last picture's buffer; in that case the frame gets a
        // new one.
        Check(av_frame_make_writable(m_frame.get()));
        sws_scale(m_scaler.get(), pixels.data(), steps.data(), 0, picture.height, m_frame->data,
                  m_frame->linesize);
        Encode(m_frame.get());
        // Counts in tenths of a second, so the fourth picture has 3 and appears after 0.3 seconds.
        ++m_frame->pts;
    }

    void End() {
        // A null frame tells the encoder that no more will come, so it hands out what it has held
        // back.
        Encode(nullptr);
        Check(av_write_trailer(m_format.get()));
    }

private:
    void Encode(const AVFrame* frame) {
        Check(avcodec_send_frame(m_encoder.get(), frame));
        // A frame may yield no packet yet or several, as encoders can look ahead.
        while (avcodec_receive_packet(m_encoder.get(), m_packet.get()) >= 0) {
            m_packet->duration = 1;
            // With a stream time base of 1/1000, for example, time 3 becomes 300 and duration 1
            // becomes 100.
            av_packet_rescale_ts(m_packet.get(), m_encoder->time_base, m_stream->time_base);
            Check(av_interleaved_write_frame(m_format.get(), m_packet.get()));
        }
    }

    Held<AVFormatContext> m_format;
    Held<AVCodecContext> m_encoder;
    Held<AVFrame> m_frame{av_frame_alloc()};
    Held<AVPacket> m_packet{av_packet_alloc()};
    Held<SwsContext> m_scaler;
    AVStream* m_stream = nullptr;
};

}  // namespace

void WriteVideo(const std::string& path, const std::vector<Engine::Picture>& pictures) {
    av_log_set_level(AV_LOG_ERROR);  // encoders describe themselves
    // The first picture sets the size of the video, so there must be at least one.
    Recording recording(path, pictures.front().width, pictures.front().height);
    for (const Engine::Picture& picture : pictures)
        recording.Add(picture);
    recording.End();
}

}  // namespace Harness
