#pragma once

#include "core/assets/AssetManager.h"
#include "core/audio/AudioClipProperties.h"
#include "core/components/ILocator.h"
#include "core/managers/Manager.h"
#include "services/sound/AudioMuting.h"
#include "services/sound/AudioSourceHandle.h"
#include "services/sound/MixerParameterControl.h"

#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace Corvane {

struct NotificationPlayAudioClip;

// Plays sounds, and music that can fade. Each sound belongs to a group of a mixer; the master mixer's volumes
// are used to mute whole categories. The mixers are loaded with the scene's assets, and nothing can play
// before that.
class AudioManager : public Manager {
public:
    static constexpr std::string_view logCategory = "AudioManager";
    static constexpr const char* MasterMixerName = "MasterMixer";
    static constexpr float MixerMutedVolume = AudioMixerGroup::Silence;
    static constexpr float MixerRegularVolume = 0.0f;

    using Handle = Ref<AudioSourceHandle>;
    using Names = std::vector<std::string>;

    Event<AudioMixer&> OnMixerLoaded;

    // ---- Muting, which also works without a manager. "All" is a separate category: it does not change the
    // other two.
    static bool IsCategoryMuted(AudioCategory category);
    static bool IsCategoryMuted(AudioCategory category, const std::string& reason);
    static bool SetCategoryMuted(AudioCategory category, const std::string& reason, bool muted);

    // ---- The player's settings, which are stored
    bool AllMuted() const { return IsMutedByPlayer(AudioCategory::All); }
    bool SfxMuted() const { return IsMutedByPlayer(AudioCategory::Sfx); }
    bool MusicMuted() const { return IsMutedByPlayer(AudioCategory::Music); }
    void SetAllMuted(bool muted) { SetPreferencesCategoryMuted(AudioCategory::All, muted); }
    void SetSfxMuted(bool muted) { SetPreferencesCategoryMuted(AudioCategory::Sfx, muted); }
    void SetMusicMuted(bool muted) { SetPreferencesCategoryMuted(AudioCategory::Music, muted); }

    // ---- Sounds. Without a parent, a sound gets its own object, which is destroyed with its scene.
    Handle PlayAudioClip(const AudioClipProperties& properties, float delay = 0.0f);
    Handle PlayAudioClip(const AudioClipProperties& properties, SceneObject& parent, float delay = 0.0f);
    Handle PlayAudioClip(const AudioClipProperties& properties, IComponentLocator& parent,
                         float delay = 0.0f);
    // The same for clips that are already loaded.
    Handle PlayAudioClip(const IAssetCacheQuerying& assetCache, const AudioClipProperties& properties,
                         float delay = 0.0f);
    Handle PlayAudioClip(const IAssetCacheQuerying& assetCache, const AudioClipProperties& properties,
                         SceneObject& parent, float delay = 0.0f);
    Handle PlayAudioClip(const IAssetCacheQuerying& assetCache, const AudioClipProperties& properties,
                         IComponentLocator& parent, float delay = 0.0f);
    int PlayingCount() const { return static_cast<int>(m_handles.size()); }

    // ---- Sources that keep their clip, for frequent sounds. Clips can be cached before the mixers are
    // loaded.
    void CacheClip(const AudioClipProperties& properties, int numberOfInstances);
    Handle PlayCachedClip(const std::string& clipName, float delay = 0.0f);  // null: all of them are playing
    void WipeCache();

    // ---- Mixers
    AudioMixer& GetMixer(const std::string& mixerName) const;
    static AudioMixerGroup& GetMixerGroup(const AudioMixer& mixer, const std::string& mixerGroupName);
    void SetMixerParameterFloat(const std::string& mixerKey, const std::string& parameter, float value);
    void SetMixerParameterFloat(const std::string& mixerKey, const std::string& parameter, float value,
                                float transitionDeltaPerSecond,
                                MixerParameterControl::Completion onComplete = {});
    void SetAllMixersParameterFloat(const std::string& parameter, float value, float transitionDeltaPerSecond,
                                    const MixerParameterControl::Completion& onComplete = {});

    // ---- Music. Tracks are identified by the names of their clips.
    void InitialiseMusic(const std::vector<MusicAudioClipProperties>& allMusicAudioClipProperties);
    bool IsMusicPlaying(const std::string& musicName) const;
    void PlayMusic(const std::string& musicName, bool loop = true);
    // Fades to its regular volume, from the current or the given one. Speeds are in decibels per second.
    void PlayMusic(const std::string& musicName, float fadeDeltaPerSecond, bool loop = true);
    void PlayMusic(const std::string& musicName, float fromVolume, float fadeDeltaPerSecond,
                   bool loop = true);
    void StopMusic(const std::string& musicName);
    void StopAllMusic(const Names& excludeList = {});
    void StopAllMusic(float fadeDeltaPerSecond, const Names& excludeList = {});

    void OnInitialise() override;
    void OnShutdown() override;
    void OnLoadSceneAssets(const std::shared_ptr<IAssetHandle>& parentHandle) override;
    UpdateState OnUpdate() override;

protected:
    virtual void OnNotificationPlayAudioClip(const NotificationPlayAudioClip& notification);
    virtual Names AudioMixerAssetNames() const { return {MasterMixerName}; }
    SceneObject* MusicParentObject() const { return m_musicParent.Get(); }  // null while there is no music

private:
    FIELDS(Manager)

    struct MusicSourceInfo {
        BackRef<SceneObject> sourceGameObject;
        MusicAudioClipProperties clipProperties;
        Handle audioHandle;  // null: not played yet
    };

    AssetManager& GetAssetManager() const;
    MixerParameterControl& ControlOf(const std::string& mixerName) const;
    static bool IsMutedByPlayer(AudioCategory category);
    static void SetPreferencesCategoryMuted(AudioCategory category, bool muted);
    AudioClipProperties WithGroup(AudioClipProperties properties) const;
    template <class TClips>  // an asset manager or a cache
    Handle Play(TClips& clips, const AudioClipProperties& properties, AudioSource& source, float delay);
    void MixerArrived(const std::string& name, const Ref<AudioMixer>& mixer);
    void ApplyMute(AudioCategory category);
    MusicSourceInfo& MusicOf(const std::string& musicName);
    void RequireMusic(const std::string& whatFor) const;

    std::vector<Handle> m_handles;  // those that have neither ended nor been cancelled
    std::map<std::string, std::vector<Handle>> m_cachedHandles;
    BackRef<SceneObject> m_cachedParent;
    std::map<std::string, std::shared_ptr<MixerParameterControl>> m_mixers;
    bool m_loadsMixers = false;
    BackRef<SceneObject> m_musicParent;
    std::map<std::string, MusicSourceInfo> m_music;
};

}  // namespace Corvane
