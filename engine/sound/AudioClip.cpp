/*
 * Reads WAV files into clips of 16-bit samples. AddReader registers ReadSound for the file
 * extension; ReadSound has SDL load and convert the file, then hands the result to SetSamples,
 * which checks it.
 */
#include "engine/sound/AudioClip.h"

#include "engine/base/Error.h"
#include "engine/content/AssetFile.h"
#include "engine/content/Resources.h"

#include <SDL_audio.h>
#include <fmt/format.h>

#include <cstring>
#include <memory>

namespace Engine {

void AudioClip::SetSamples(std::vector<std::int16_t> samples, int rate, int channels) {
    // Checked before anything changes, so a clip keeps its former sound when this throws.
    if (rate < 1 || channels < 1 || channels > 2)
        throw OutOfRange(fmt::format("A sound cannot have {} channels of {} samples", channels, rate));
    m_samples = std::move(samples);
    m_rate = rate;
    m_channels = channels;
}

namespace {

void ReadSound(AssetFile& file) {
    SDL_AudioSpec spec;
    Uint8* read = nullptr;
    Uint32 size = 0;
    if (!SDL_LoadWAV(file.Source().c_str(), &spec, &read, &size))
        throw ContentError(SDL_GetError());
    // Frees SDL's buffer on each way out, including the exceptions below.
    const std::unique_ptr<Uint8, decltype(&SDL_FreeWAV)> recorded(read, SDL_FreeWAV);

    // More than two channels are mixed down to stereo. The rate stays that of the file.
    const int channels = spec.channels > 1 ? 2 : 1;
    SDL_AudioCVT conversion;
    if (SDL_BuildAudioCVT(&conversion, spec.format, spec.channels, spec.freq, AUDIO_S16SYS,
                          static_cast<Uint8>(channels), spec.freq) < 0)
        throw ContentError(SDL_GetError());
    // SDL converts in place, so the buffer needs room for the largest intermediate result,
    // len_mult times the input.
    std::vector<Uint8> bytes(static_cast<std::size_t>(size) * static_cast<std::size_t>(conversion.len_mult));
    std::memcpy(bytes.data(), read, size);
    conversion.buf = bytes.data();
    // Without a conversion len_cvt keeps this value; otherwise SDL replaces it. For 1000 bytes of
    // 8-bit mono it becomes 2000, which gives 1000 samples.
    conversion.len = conversion.len_cvt = static_cast<int>(size);
    if (conversion.needed && SDL_ConvertAudio(&conversion) < 0)
        throw ContentError(SDL_GetError());
    std::vector<std::int16_t> samples(static_cast<std::size_t>(conversion.len_cvt) / sizeof(std::int16_t));
    std::memcpy(samples.data(), bytes.data(), samples.size() * sizeof(std::int16_t));
    file.Add<AudioClip>().SetSamples(std::move(samples), spec.freq, channels);
}

}  // namespace

void AudioClip::AddReader(Resources& resources) {
    resources.AddReader(".wav", ReadSound);
}

}  // namespace Engine
