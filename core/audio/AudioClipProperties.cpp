/*
 * Resolves the mixer's identity to its object and returns that object's name.
 */
#include "core/audio/AudioClipProperties.h"

#include "engine/objects/Object.h"

namespace Corvane {

std::string AudioClipProperties::AudioMixerKey() const {
    return BackRef<Object>::To(audioMixer.GetIdentity())->ObjectName();
}

}  // namespace Corvane
