#pragma once

#include "core/audio/AudioClipProperties.h"
#include "core/notifications/INotification.h"

namespace Engine {
class SceneObject;
}

namespace Corvane {

// Requests a sound.
struct NotificationPlayAudioClip : BaseNotification {
    explicit NotificationPlayAudioClip(AudioClipProperties clip, SceneObject* at = nullptr,
                                       float seconds = 0.0f)
        : properties(std::move(clip)), parent(at), delay(seconds) {}

    AudioClipProperties properties;
    SceneObject* parent;  // where it plays; null: no position
    float delay;
};

}  // namespace Corvane
