/*
 * Plays the clip by triggering a notification through the manager. PlayFlat changes the stored
 * properties, so later calls to Play are flat as well.
 */
#include "ui/model/pictures/UiDataStorageNodeAudioClip.h"

#include "core/audio/NotificationPlayAudioClip.h"
#include "ui/model/panels/UiManager.h"

namespace Corvane {

void UiDataStorageNodeAudioClip::Play(UiManager& manager) {
    manager.Trigger(NotificationPlayAudioClip(audioClipProperties));
}

void UiDataStorageNodeAudioClip::PlayFlat(UiManager& manager) {
    audioClipProperties.spatialBlend = 0.0f;
    Play(manager);
}

}  // namespace Corvane
