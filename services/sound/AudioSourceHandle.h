#pragma once

#include "core/EngineAssetObject.h"
#include "core/assets/AssetCache.h"
#include "core/assets/AssetManager.h"
#include "core/audio/AudioClipProperties.h"
#include "core/operations/IHandle.h"
#include "engine/sound/AudioSource.h"

namespace Corvane {

// Plays one clip on one audio source. It raises `onComplete` at the end, or `onCancel` when it was stopped or
// its source was destroyed. Afterwards it can be played again.
class AudioSourceHandle : public EngineAssetObject, public IHandle {
public:
    // The clip is loaded in the background. If that fails, the error is logged and the handle stays silent.
    static Ref<AudioSourceHandle> Create(AssetManager& assetManager, const AudioClipProperties& properties,
                                         AudioSource& source, float delay = 0.0f, bool playOnLoad = true);
    static Ref<AudioSourceHandle> Create(const IAssetCacheQuerying& assetCache,
                                         const AudioClipProperties& properties, AudioSource& source,
                                         float delay = 0.0f, bool playOnLoad = true);
    static AudioSource& AcquireAudioSource(SceneObject& parent);  // adds one if necessary

    Event<AudioSourceHandle&> onCancel, onComplete;

    const AudioClipProperties& Properties() const { return m_properties; }
    void SetGroup(const Ref<AudioMixerGroup>& group) {
        if (m_audioSource)
            m_audioSource->SetGroup(group);
    }

    void Play(float delay = 0.0f);  // does nothing until the clip is loaded
    bool IsPlaying() const { return m_audioSource && m_audioSource->IsPlaying(); }
    bool Cancel() override;
    void Dispose() override;
    UpdateState OnUpdate() override;

private:
    FIELDS(EngineAssetObject)

    static Ref<AudioSourceHandle> Create(const AudioClipProperties& properties);
    void ClipArrived(const Ref<AudioClip>& clip, AudioSource* source, float delay, bool playOnLoad);

    AudioClipProperties m_properties;
    BackRef<AudioSource> m_audioSource;  // null until the clip is loaded
    bool m_isCancelled = false;          // possibly before that
};

}  // namespace Corvane
