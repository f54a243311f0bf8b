#pragma once

#include "core/audio/AudioClipProperties.h"
#include "ui/model/nodes/UiDataStorageNode.h"

namespace Corvane {

// A sound that a button or an animation makes.
class UiDataStorageNodeAudioClip : public UiDataStorageNode {
public:
    const AudioClipProperties& GetAudioClipProperties() const { return audioClipProperties; }
    void Play(UiManager& manager);
    void PlayFlat(UiManager& manager);  // equally loud everywhere, from now on

private:
    FIELDS(UiDataStorageNode, audioClipProperties)

    AudioClipProperties audioClipProperties;
};

}  // namespace Corvane
