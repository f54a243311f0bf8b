#pragma once

#include "core/audio/AudioClipProperties.h"
#include "ui/model/nodes/UiDataStorageNode.h"

namespace Corvane {

// The sound of a button or an animation.
class UiDataStorageNodeAudioClip : public UiDataStorageNode {
public:
    const AudioClipProperties& GetAudioClipProperties() const { return audioClipProperties; }
    void Play(UiManager& manager);
    void PlayFlat(UiManager& manager);  // plays it without a position in the world

private:
    FIELDS(UiDataStorageNode, audioClipProperties)

    AudioClipProperties audioClipProperties;
};

}  // namespace Corvane
