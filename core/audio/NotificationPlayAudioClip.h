#pragma once

#include "core/audio/AudioClipProperties.h"
#include "core/notifications/INotification.h"

namespace Engine {
class SceneObject;
}

namespace Corvane {

// Asks for a sound.
struct NotificationPlayAudioClip : BaseNotification {
    explicit NotificationPlayAudioClip(AudioClipProperties clip, SceneObject* at = nullptr,
                                       float seconds = 0.0f)
        : properties(std::move(clip)), parent(at), delay(seconds) {}

    AudioClipProperties properties;
    SceneObject* parent;  // where it sounds; null: nowhere in particular
    float delay;
};

}  // namespace Corvane
