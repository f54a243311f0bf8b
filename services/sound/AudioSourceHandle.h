#pragma once

#include "core/EngineAssetObject.h"
#include "core/assets/AssetCache.h"
#include "core/assets/AssetManager.h"
#include "core/audio/AudioClipProperties.h"
#include "core/operations/IHandle.h"
#include "engine/sound/AudioSource.h"

namespace Corvane {

// One clip on one sound source. It ends with `onComplete`, or with `onCancel` when it was stopped or its
// source is gone; after either it can be played again.
class AudioSourceHandle : public EngineAssetObject, public IHandle {
public:
    // The clip arrives later. One that cannot be loaded is logged, and the handle stays silent.
    static Ref<AudioSourceHandle> Create(AssetManager& assetManager, const AudioClipProperties& properties,
                                         AudioSource& source, float delay = 0.0f, bool playOnLoad = true);
    static Ref<AudioSourceHandle> Create(const IAssetCacheQuerying& assetCache,
                                         const AudioClipProperties& properties, AudioSource& source,
                                         float delay = 0.0f, bool playOnLoad = true);
    static AudioSource& AcquireAudioSource(SceneObject& parent);  // there, or added

    Event<AudioSourceHandle&> onCancel, onComplete;

    void Play(float delay = 0.0f);  // nothing happens before the clip is there
    bool IsPlaying() const { return m_audioSource && m_audioSource->IsPlaying(); }
    bool Cancel() override;
    void Dispose() override;
    UpdateState OnUpdate() override;

private:
    FIELDS(EngineAssetObject)

    static Ref<AudioSourceHandle> Create(const AudioClipProperties& properties);
    void ClipArrived(const Ref<AudioClip>& clip, AudioSource* source, float delay, bool playOnLoad);

    AudioClipProperties m_properties;
    BackRef<AudioSource> m_audioSource;  // null: the clip has not arrived
};

}  // namespace Corvane
