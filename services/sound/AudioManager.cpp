/*
 * Plays sounds and music through mixer groups, and applies muting as volumes on the master mixer.
 * OnInitialise must come first, then OnLoadSceneAssets, whose mixers arrive through callbacks;
 * looking up a mixer before that throws. The PlayAudioClip overloads differ in where the clip and
 * the audio source come from and meet in Play, which tracks the handle until the sound ends. Music
 * is played through the same path, from one object per track, and fades by moving a mixer
 * parameter. Muting state lives outside the manager, so it can change while no manager is running.
 */
#include "services/sound/AudioManager.h"

#include "core/audio/NotificationPlayAudioClip.h"
#include "core/logging/DebugLogging.h"
#include "core/managers/HierarchyHelper.h"
#include "core/scenes/SceneInitialiser.h"
#include "engine/running/Runtime.h"

#include <fmt/format.h>

#include <algorithm>

namespace Corvane {
namespace {

// The manager that applies the muting, if there is one.
struct RunningAudio {
    // Set by OnInitialise and cleared by OnShutdown. While it is null, SetCategoryMuted only
    // records the change.
    BackRef<AudioManager> manager;
};

AudioSource& SourceOfItsOwn(const AudioClipProperties& properties) {
    return AudioSourceHandle::AcquireAudioSource(HierarchyHelper::CreateGameObject(properties.clipName));
}

}  // namespace

// ---- Lifecycle

void AudioManager::OnInitialise() {
    Manager::OnInitialise();
    Current().Keep<RunningAudio>().manager = this;
    // Nothing is cached yet; the call is needed because it creates the parent object under which
    // CacheClip puts its sources.
    WipeCache();
    Listen<NotificationPlayAudioClip>(this, [this](const NotificationPlayAudioClip& notification) {
        OnNotificationPlayAudioClip(notification);
    });
    RegisterForUpdate(UpdateType::Update);
}

void AudioManager::OnShutdown() {
    // Cleared before the base class shuts down, so that static mute calls no longer reach this
    // manager.
    Current().Keep<RunningAudio>().manager = nullptr;
    Manager::OnShutdown();
}

UpdateState AudioManager::OnUpdate() {
    // Each loaded mixer control gets its update here, which is what fades depend on.
    for (const auto& [name, control] : m_mixers)
        control->Update();
    return UpdateState::Updating;
}

AssetManager& AudioManager::GetAssetManager() const {
    return *GetInitialiserAs<SceneInitialiser>()->GetAssetManager();
}

// ---- Mixers

void AudioManager::OnLoadSceneAssets(const std::shared_ptr<IAssetHandle>& parentHandle) {
    // exchange returns the old value: false on the first call, which goes on, and true on later
    // ones, which return. The mixers are thus requested once, however many times scene assets are
    // loaded.
    if (std::exchange(m_loadsMixers, true))
        return;
    for (const std::string& name : AudioMixerAssetNames()) {
        // The name is captured by copy, because the list it comes from is a temporary that ends
        // with the loop.
        GetAssetManager().LoadAsset<AudioMixer>(
            name, {[this, name](const Ref<AudioMixer>& mixer) { MixerArrived(name, mixer); }}, parentHandle);
    }
}

void AudioManager::MixerArrived(const std::string& name, const Ref<AudioMixer>& mixer) {
    m_mixers[name] = std::make_shared<MixerParameterControl>(mixer);
    // Muting waits until the last mixer is there: with two names, the first arrival gives 1 of 2
    // and does nothing, the second applies it. An override of AudioMixerAssetNames must therefore
    // return distinct names, as duplicates would share one map entry and the sizes would never
    // match. Categories that aren't muted keep the volume set in the mixer.
    if (m_mixers.size() == AudioMixerAssetNames().size()) {
        for (const AudioCategory category : {AudioCategory::Sfx, AudioCategory::Music, AudioCategory::All}) {
            if (IsCategoryMuted(category))
                ApplyMute(category);
        }
    }
    // Raised for each mixer, after its control is stored, so listeners can already use it through
    // this manager.
    OnMixerLoaded(*mixer);
}

// Every access by name comes through here, so using a mixer that hasn't arrived ends in
// KeyNotFound.
MixerParameterControl& AudioManager::ControlOf(const std::string& mixerName) const {
    const auto found = m_mixers.find(mixerName);
    if (found == m_mixers.end())
        throw KeyNotFound(fmt::format("The mixer \"{}\" is not loaded", mixerName));
    return *found->second;
}

AudioMixer& AudioManager::GetMixer(const std::string& mixerName) const {
    return ControlOf(mixerName).GetAudioMixer();
}

AudioMixerGroup& AudioManager::GetMixerGroup(const AudioMixer& mixer, const std::string& mixerGroupName) {
    if (AudioMixerGroup* group = mixer.FindGroup(mixerGroupName))
        return *group;
    throw OutOfRange(fmt::format("Cannot find mixer-group {}", mixerGroupName));
}

void AudioManager::SetMixerParameterFloat(const std::string& mixerKey, const std::string& parameter,
                                          float value) {
    ControlOf(mixerKey).SetParameterValue(parameter, value);
}

void AudioManager::SetMixerParameterFloat(const std::string& mixerKey, const std::string& parameter,
                                          float value, float transitionDeltaPerSecond,
                                          MixerParameterControl::Completion onComplete) {
    // The speed is a magnitude: StopAllMusic passes a positive one to fade down as well. A
    // negative speed is rejected before the mixer is touched.
    if (transitionDeltaPerSecond < 0.0f) {
        throw InvalidOperation(
            fmt::format("Cannot transition audio mixer parameter with a delta speed of less "
                        "than '0'. The value will not change. Mixer: {}. Parameter: {}",
                        mixerKey, parameter));
    }
    ControlOf(mixerKey).TransitionParameterFloat(parameter, value, transitionDeltaPerSecond,
                                                 std::move(onComplete));
}

void AudioManager::SetAllMixersParameterFloat(const std::string& parameter, float value,
                                              float transitionDeltaPerSecond,
                                              const MixerParameterControl::Completion& onComplete) {
    // Each mixer receives its own copy of onComplete, so with two mixers it is handed over twice.
    // With no mixers loaded it is never called.
    for (const auto& [name, control] : m_mixers)
        SetMixerParameterFloat(name, parameter, value, transitionDeltaPerSecond, onComplete);
}

// ---- Muting

bool AudioManager::IsCategoryMuted(AudioCategory category) {
    return Current().Keep<AudioMuting>().IsMuted(category);
}

bool AudioManager::IsCategoryMuted(AudioCategory category, const std::string& reason) {
    return Current().Keep<AudioMuting>().IsMuted(category, reason);
}

bool AudioManager::SetCategoryMuted(AudioCategory category, const std::string& reason, bool muted) {
    // False means that the reason was already in the requested state, so there is nothing to apply
    // or announce.
    if (!Current().Keep<AudioMuting>().Set(category, reason, muted))
        return false;
    if (AudioManager* manager = Current().Keep<RunningAudio>().manager.Get()) {
        manager->ApplyMute(category);
        // Sends the overall state rather than the muted argument, since the two can differ. If a
        // category is muted for two reasons and one is removed, muted is false, yet the category
        // is still muted and ApplyMute sets the muted volume again.
        manager->Trigger(NotificationUpdateAudioMuteStatus(category, IsCategoryMuted(category)));
    }
    return true;
}

void AudioManager::ApplyMute(AudioCategory category) {
    // Without this test ControlOf would throw when muting changes before the master mixer is
    // loaded. Nothing is lost, as MixerArrived applies the recorded state later.
    if (m_mixers.contains(MasterMixerName)) {
        SetMixerParameterFloat(MasterMixerName, GetMasterMixerVolumeParameterKey(category),
                               IsCategoryMuted(category) ? MixerMutedVolume : MixerRegularVolume);
    }
}

bool AudioManager::IsMutedByPlayer(AudioCategory category) {
    // Asks for the player's reason alone, so the settings don't show a category as muted when
    // something else has muted it.
    return IsCategoryMuted(category, AudioMuting::PlayerPreferences);
}

void AudioManager::SetPreferencesCategoryMuted(AudioCategory category, bool muted) {
    // Both calls are needed: the store keeps the choice for the next time AudioMuting is
    // constructed, while the second call changes the live state.
    AudioMuting::Store(category, muted);
    SetCategoryMuted(category, AudioMuting::PlayerPreferences, muted);
}

// ---- Sounds

AudioClipProperties AudioManager::WithGroup(AudioClipProperties properties) const {
    // A group that is already set wins. Otherwise the sound-effects group is looked up in the
    // clip's own mixer, or in the master mixer if it has none. A mixer given without a group must
    // therefore contain a group with that name, or GetMixerGroup throws. Only the by-value copy
    // changes, not the caller's properties.
    if (!properties.audioMixerGroup) {
        const AudioMixer& mixer = properties.audioMixer ? *properties.audioMixer : GetMixer(MasterMixerName);
        properties.audioMixerGroup = GetMixerGroup(mixer, GetMasterMixerGroupName(AudioCategory::Sfx));
    }
    return properties;
}

template <class TClips>
AudioManager::Handle AudioManager::Play(TClips& clips, const AudioClipProperties& properties,
                                        AudioSource& source, float delay) {
    DebugLogging::Log<AudioManager>(
        fmt::format("PlayAudioClip(): properties={}, parent={}", properties.ToString(), source.ObjectName()));
    const Handle handle = AudioSourceHandle::Create(clips, WithGroup(properties), source, delay);
    // Builds the callback for either way a sound can end. The event text is kept as a bare
    // pointer, which is fine for string literals but not for a temporary string.
    const auto forget = [this](const char* event) {
        return [this, event](AudioSourceHandle& ended) {
            DebugLogging::Log<AudioManager>(event + ended.ToString());
            // The callback receives the sound itself and not a handle, so the entry is found by
            // its instance ID.
            std::erase_if(m_handles, [&](const Handle& one) { return one.Id() == ended.InstanceId(); });
        };
    };
    handle->onCancel.Add(*this, forget("OnHandleCancelled(): handle="));
    handle->onComplete.Add(*this, forget("OnHandleCompleted(): handle="));
    // Added at once, even with a delay, so PlayingCount includes sounds that are still waiting to
    // start. Cached clips bypass this method and aren't counted.
    m_handles.push_back(handle);
    return handle;
}

AudioManager::Handle AudioManager::PlayAudioClip(const AudioClipProperties& properties, float delay) {
    return Play(GetAssetManager(), properties, SourceOfItsOwn(properties), delay);
}

// Plays on an audio source acquired from the parent, so no separate object is created for the
// sound.
AudioManager::Handle AudioManager::PlayAudioClip(const AudioClipProperties& properties, SceneObject& parent,
                                                 float delay) {
    return Play(GetAssetManager(), properties, AudioSourceHandle::AcquireAudioSource(parent), delay);
}

AudioManager::Handle AudioManager::PlayAudioClip(const AudioClipProperties& properties,
                                                 IComponentLocator& parent, float delay) {
    return Play(GetAssetManager(), properties, parent.AcquireComponent<AudioSource>(), delay);
}

// The cache replaces the asset manager as the source of the clip; grouping and tracking stay the
// same.
AudioManager::Handle AudioManager::PlayAudioClip(const IAssetCacheQuerying& assetCache,
                                                 const AudioClipProperties& properties, float delay) {
    return Play(assetCache, properties, SourceOfItsOwn(properties), delay);
}

AudioManager::Handle AudioManager::PlayAudioClip(const IAssetCacheQuerying& assetCache,
                                                 const AudioClipProperties& properties, SceneObject& parent,
                                                 float delay) {
    return Play(assetCache, properties, AudioSourceHandle::AcquireAudioSource(parent), delay);
}

AudioManager::Handle AudioManager::PlayAudioClip(const IAssetCacheQuerying& assetCache,
                                                 const AudioClipProperties& properties,
                                                 IComponentLocator& parent, float delay) {
    return Play(assetCache, properties, parent.AcquireComponent<AudioSource>(), delay);
}

// The returned handles are dropped here. The sound stays referenced through m_handles until it
// ends.
void AudioManager::OnNotificationPlayAudioClip(const NotificationPlayAudioClip& notification) {
    if (notification.parent)
        PlayAudioClip(notification.properties, *notification.parent, notification.delay);
    else
        PlayAudioClip(notification.properties, notification.delay);
}

// ---- Cached sources

void AudioManager::WipeCache() {
    // The handles go first, because their sources sit on children of the parent destroyed next. A
    // new parent follows at once, so that CacheClip can be used straight after a wipe.
    m_cachedHandles.clear();
    Destroy(m_cachedParent.Get());
    m_cachedParent = CreateObject("CachedAudio", &GetSceneObject());
}

void AudioManager::CacheClip(const AudioClipProperties& properties, int numberOfInstances) {
    // Repeated calls add to the same list: 3 instances and then 2 give 5. With a count of 0 the
    // clip still gets an empty entry, so PlayCachedClip returns null for it instead of throwing.
    std::vector<Handle>& handles = m_cachedHandles[properties.clipName];
    for (int index = 0; index < numberOfInstances; ++index) {
        SceneObject& object =
            CreateObject(fmt::format("CachedAudio_{}_{}", properties.clipName, index), m_cachedParent.Get());
        // Calls Create directly and without WithGroup, which would throw if the master mixer were
        // not loaded yet. PlayCachedClip fills in the group later.
        handles.push_back(
            AudioSourceHandle::Create(GetAssetManager(), properties, object.Add<AudioSource>(), 0.0f, false));
    }
}

AudioManager::Handle AudioManager::PlayCachedClip(const std::string& clipName, float delay) {
    const auto cached = m_cachedHandles.find(clipName);
    if (cached == m_cachedHandles.end())
        throw KeyNotFound(fmt::format("The clip \"{}\" is not cached", clipName));
    // Takes the first idle instance in the order of caching: if the first of three is playing, the
    // second is used. A playing instance is never restarted.
    const auto free =
        std::ranges::find_if(cached->second, [](const Handle& one) { return !one->IsPlaying(); });
    if (free == cached->second.end())
        return nullptr;
    // The mixers may have been loaded after the clip was cached.
    (*free)->SetGroup(WithGroup((*free)->Properties()).audioMixerGroup);
    (*free)->Play(delay);
    return *free;
}

// ---- Music

void AudioManager::InitialiseMusic(const std::vector<MusicAudioClipProperties>& allMusicAudioClipProperties) {
    Destroy(m_musicParent.Get());  // nothing could stop sounds that are still playing there
    m_musicParent = CreateObject("Music", &GetSceneObject());
    m_music.clear();
    for (const MusicAudioClipProperties& music : allMusicAudioClipProperties) {
        // try_emplace doesn't overwrite an existing entry, so a repeated clip name shows up as
        // false and is reported instead of being dropped silently.
        if (!m_music.try_emplace(music.clipName, CreateObject(music.clipName, m_musicParent.Get()), music)
                 .second)
            throw ArgumentError(fmt::format("There are two pieces of music named \"{}\"", music.clipName));
    }
}

// The reference points into the map and stays valid until InitialiseMusic clears it.
AudioManager::MusicSourceInfo& AudioManager::MusicOf(const std::string& musicName) {
    const auto found = m_music.find(musicName);
    if (found == m_music.end())
        throw KeyNotFound(fmt::format("There is no music named \"{}\"", musicName));
    return found->second;
}

void AudioManager::RequireMusic(const std::string& whatFor) const {
    // The parent exists once InitialiseMusic has run, even with an empty list, so it tells a
    // missing call from an unknown track. The text in whatFor completes the message, as in "Trying
    // to stop all music but".
    if (!m_musicParent) {
        throw InvalidOperation(
            fmt::format("Trying to {} but AudioManager.InitialiseMusic() has not been called yet", whatFor));
    }
}

bool AudioManager::IsMusicPlaying(const std::string& musicName) const {
    // The cast is needed because MusicOf isn't const; the entry is only read. A track that was
    // never played has a null handle and counts as not playing.
    const Handle& handle = const_cast<AudioManager*>(this)->MusicOf(musicName).audioHandle;
    return handle && handle->IsPlaying();
}

void AudioManager::PlayMusic(const std::string& musicName, bool loop) {
    MusicSourceInfo& music = MusicOf(musicName);
    // The loop flag is stored in the track's own properties, so it must be set before they are
    // passed on. The new handle is kept for StopMusic and IsMusicPlaying.
    music.clipProperties.looped = loop;
    music.audioHandle = PlayAudioClip(music.clipProperties, *music.sourceGameObject);
}

void AudioManager::PlayMusic(const std::string& musicName, float fadeDeltaPerSecond, bool loop) {
    const MusicAudioClipProperties& music = MusicOf(musicName).clipProperties;
    // Starts the fade before the sound. If the mixer is missing or the speed is negative, this
    // throws and the music doesn't start.
    SetMixerParameterFloat(music.AudioMixerKey(), music.exposedVolumeParameter, music.regularVolumeValue,
                           fadeDeltaPerSecond);
    PlayMusic(musicName, loop);
}

void AudioManager::PlayMusic(const std::string& musicName, float fromVolume, float fadeDeltaPerSecond,
                             bool loop) {
    const MusicAudioClipProperties& music = MusicOf(musicName).clipProperties;
    // Jumps to the starting volume, then lets the other overload fade from there. From -40 to a
    // regular volume of 0 at 20 decibels per second, the fade takes about two seconds.
    SetMixerParameterFloat(music.AudioMixerKey(), music.exposedVolumeParameter, fromVolume);
    PlayMusic(musicName, fadeDeltaPerSecond, loop);
}

void AudioManager::StopMusic(const std::string& musicName) {
    RequireMusic(fmt::format("stop music: {}", musicName));
    // The handle is null for a track that was never played, which makes stopping it a no-op. The
    // entry keeps its handle after the cancel.
    if (const Handle handle = MusicOf(musicName).audioHandle)
        handle->Cancel();
}

void AudioManager::StopAllMusic(const Names& excludeList) {
    RequireMusic("stop all music");
    for (const auto& [name, music] : m_music) {
        // Stopping a track leaves its entry in m_music, so the loop's iterators stay valid.
        if (IsMusicPlaying(name) && std::ranges::find(excludeList, name) == excludeList.end())
            StopMusic(name);
    }
}

void AudioManager::StopAllMusic(float fadeDeltaPerSecond, const Names& excludeList) {
    RequireMusic("fade and stop all music");
    for (const auto& [name, music] : m_music) {
        if (std::ranges::find(excludeList, name) != excludeList.end())
            continue;
        // The track stops only when its fade completes, and is then looked up again by name, so it
        // must still be in m_music. The parameter stays at the muted volume afterwards: the fading
        // PlayMusic overloads raise it again, while the plain one doesn't touch it.
        SetMixerParameterFloat(music.clipProperties.AudioMixerKey(),
                               music.clipProperties.exposedVolumeParameter, MixerMutedVolume,
                               fadeDeltaPerSecond, [this, musicName = name] { StopMusic(musicName); });
    }
}

}  // namespace Corvane
