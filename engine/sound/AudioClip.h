#pragma once

#include "engine/objects/AssetObject.h"

#include <cstdint>
#include <vector>

namespace Engine {

class Resources;

// A recorded sound, loaded from a WAV file below `content/`.
class AudioClip : public AssetObject {
public:
    int Rate() const { return m_rate; }          // samples per second
    int Channels() const { return m_channels; }  // 1 or 2, interleaved; only mono clips can be positional
    const std::vector<std::int16_t>& Samples() const { return m_samples; }
    void SetSamples(std::vector<std::int16_t> samples, int rate, int channels = 1);

    static void AddReader(Resources& resources);

private:
    FIELDS(AssetObject)

    std::vector<std::int16_t> m_samples;
    int m_rate = 44100;
    int m_channels = 1;
};

}  // namespace Engine
