/*
 * Ties a clip to an audio source and follows its playback to the end. Both public ways of creating
 * a handle meet in ClipArrived, which configures the source and may start it: through a callback
 * when the asset manager loads the clip, directly when the clip comes from the cache. Play then
 * registers for updates, and OnUpdate polls the source until it falls silent and raises one of the
 * two events.
 */
#include "services/sound/AudioSourceHandle.h"

namespace Corvane {

AudioSource& AudioSourceHandle::AcquireAudioSource(SceneObject& parent) {
    AudioSource* source = parent.Get<AudioSource>();
    return source ? *source : parent.Add<AudioSource>();
}

Ref<AudioSourceHandle> AudioSourceHandle::Create(const AudioClipProperties& properties) {
    const auto handle = CreateAsset<AudioSourceHandle>();
    handle->SetObjectName(properties.clipName);
    handle->m_properties = properties;
    return handle;
}

Ref<AudioSourceHandle> AudioSourceHandle::Create(AssetManager& assetManager,
                                                 const AudioClipProperties& properties, AudioSource& source,
                                                 float delay, bool playOnLoad) {
    const Ref<AudioSourceHandle> handle = Create(properties);
    // Holds the source weakly, because it may be destroyed during loading. ClipArrived then
    // receives null and cancels the handle.
    DefaultAsynchronousOperationOf<Ref<AudioClip>> operation(
        [handle, delay, playOnLoad, target = BackRef<AudioSource>(source)](const Ref<AudioClip>& clip) {
            handle->ClipArrived(clip, target.Get(), delay, playOnLoad);
        });
    operation.cancelAction.Add([handle] { handle->Cancel(); });
    assetManager.LoadAsset<AudioClip>(properties.clipName, std::move(operation));
    return handle;
}

Ref<AudioSourceHandle> AudioSourceHandle::Create(const IAssetCacheQuerying& assetCache,
                                                 const AudioClipProperties& properties, AudioSource& source,
                                                 float delay, bool playOnLoad) {
    const Ref<AudioSourceHandle> handle = Create(properties);
    handle->ClipArrived(assetCache.GetAsset<AudioClip>(properties.clipName), &source, delay, playOnLoad);
    return handle;
}

void AudioSourceHandle::ClipArrived(const Ref<AudioClip>& clip, AudioSource* source, float delay,
                                    bool playOnLoad) {
    if (!source) {
        Cancel();
        return;
    }
    source->Stop();  // stops the previous clip
    source->SetClip(clip);
    source->SetPlayOnAwake(m_properties.playOnAwake);
    source->SetLooped(m_properties.looped);
    source->SetSpatialBlend(m_properties.spatialBlend);
    source->SetVolume(m_properties.volume);
    source->SetGroup(m_properties.audioMixerGroup);
    // Set last: until now Play and SetGroup have had no effect.
    m_audioSource = source;
    // A Cancel during loading could only leave this flag behind. Without the test the clip would
    // start although it was cancelled.
    if (playOnLoad && !m_isCancelled)
        Play(delay);
}

void AudioSourceHandle::Play(float delay) {
    if (!m_audioSource)
        return;
    m_audioSource->Play(delay);
    if (!IsRegisteredForUpdate(UpdateType::Update))
        RegisterForUpdate(UpdateType::Update);
}

UpdateState AudioSourceHandle::OnUpdate() {
    // Also false when the source has been destroyed; m_audioSource is then null, which selects
    // onCancel below.
    if (IsPlaying())
        return UpdateState::Updating;
    const Ref<AudioSourceHandle> held = this;  // an event handler may release the last other reference
    (m_audioSource ? onComplete : onCancel)(*this);
    // An event handler may have started it again.
    return IsPlaying() ? UpdateState::Updating : UpdateState::Finished;
}

bool AudioSourceHandle::Cancel() {
    const Ref<AudioSourceHandle> held = this;
    m_isCancelled = true;
    if (m_audioSource) {
        m_audioSource->Stop();
        if (m_properties.releaseClipOnCancel)
            m_audioSource->SetClip(nullptr);
    }
    // Must precede the event: a handler may call Play, and unregistering afterwards would undo its
    // new registration.
    if (IsRegisteredForUpdate(UpdateType::Update))
        UnregisterForUpdate(UpdateType::Update);
    onCancel(*this);
    return true;
}

void AudioSourceHandle::Dispose() {
    Cancel();
    EngineAssetObject::Dispose();
}

}  // namespace Corvane
