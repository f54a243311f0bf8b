/*
 * Plays generated tones through the audio manager in a running game and judges the result mostly
 * by the loudest sample that is mixed. SetUp writes the clips, mixers and scene first, because
 * Begin starts the game from those files. Tests then alternate between calls to the manager and
 * steps of the game, since sounds, fades and mutes take effect as frames pass. They cover delays,
 * cancelling, clean-up, mute reasons, cached sources and music fades.
 */
#include "core/audio/NotificationPlayAudioClip.h"
#include "core/notifications/NotificationManager.h"
#include "engine/content/Resources.h"
#include "engine/sound/AudioListener.h"
#include "engine/system/Store.h"
#include "services/sound/AudioManager.h"
#include "services/sound/MixerParameterControl.h"
#include "tests/core/FrameworkGame.h"
#include "tests/harness/Places.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <numbers>

using namespace Corvane;

namespace {

class MusicalAudioManager : public AudioManager {
public:
    void OnInitialise() override {
        AudioManager::OnInitialise();
        // The count of two is what CachedSourcesPlayOneSoundEach relies on: two bells may sound at
        // once and a third is refused.
        CacheClip(AudioClipProperties("bell", 0.0f), 2);  // before there is a mixer
    }

protected:
    // The override replaces the inherited list, so the master mixer has to be named again beside
    // the music mixer.
    Names AudioMixerAssetNames() const override { return {MasterMixerName, "MusicMixer"}; }

private:
    FIELDS(AudioManager)
};

class AudioInitialiser : public SceneInitialiser {
public:
    void OnInitialise() override {
        SceneInitialiser::OnInitialise();
        AcquireManager<MusicalAudioManager>();
    }
    SaveGameManager* GetSaveGameManager() const override { return nullptr; }

private:
    FIELDS(SceneInitialiser)
};

// A WAV file with a tone.
std::string Wave(double seconds, int pitch) {
    constexpr int Rate = 24000;
    std::string samples;
    for (int at = 0; at < static_cast<int>(seconds * Rate); ++at) {
        // The peak of 16000 is a little under half of the 16-bit range, far above the 0.1 that the
        // tests take as audible. Every tone has the same peak, so loudness can be compared between
        // clips.
        const auto sample =
            static_cast<std::int16_t>(16000.0 * std::sin(2.0 * std::numbers::pi * pitch * at / Rate));
        samples.append(reinterpret_cast<const char*>(&sample), sizeof(sample));
    }
    // Copies the bytes as they lie in memory, so the argument's type sets the width of the header
    // field. That is why the calls below spell out their types; the format wants little-endian
    // numbers, so this relies on a little-endian machine.
    const auto number = [](auto value) {
        return std::string(reinterpret_cast<const char*>(&value), sizeof(value));
    };
    const auto size = static_cast<std::uint32_t>(samples.size());
    // The RIFF size leaves out the first 8 bytes of the 44-byte header, which gives the 36. The
    // byte rate is twice the sample rate because each sample takes two bytes.
    return "RIFF" + number(size + 36) + "WAVEfmt " + number(std::uint32_t{16}) + number(std::uint16_t{1}) +
           number(std::uint16_t{1}) + number(std::uint32_t{Rate}) + number(std::uint32_t{Rate * 2}) +
           number(std::uint16_t{2}) + number(std::uint16_t{16}) + "data" + number(size) + samples;
}

class AudioTest : public FrameworkGame {
protected:
    void SetUp() override {
        Write("bell.wav", Wave(0.1, 1000));
        Write("song.wav", Wave(2.0, 400));
        Write("march.wav", Wave(2.0, 500));
        std::filesystem::copy_file(Harness::SourceFolder() / "content/mastermixer.json",
                                   folder.Path() / "content/mastermixer.json");
        // Each tune has a group and a volume parameter of its own, so one can fade out while the
        // other fades in. March starts at -80, the level that a muted master also has.
        Write("musicmixer.json", R"({"assets": {
            "MusicMixer": {"type": "AudioMixer", "groups": ["#Song", "#March"]},
            "Song": {"type": "AudioMixerGroup", "volumeParameter": "SongVolume"},
            "March": {"type": "AudioMixerGroup", "volumeParameter": "MarchVolume", "volume": -80}}})");
        WriteScene("Start", R"({"name": "Start", "components": [{"type": "AudioInitialiser"}]})");
        Begin();
    }
    // Separate from SetUp so that a test can quit and start again with the same files and stored
    // settings. It also renews the audio pointer, which belongs to the running game.
    void Begin() {
        Start("Start", [](Engine::Classes& classes) {
            classes.Add<AudioManager>();
            classes.Add<MusicalAudioManager>("Test.MusicalAudioManager");
            classes.Add<AudioSourceHandle>();
            classes.Add<AudioInitialiser>("Test.AudioInitialiser");
        });
        Step(10);
        audio = Engine::FindComponent<AudioManager>();
        ASSERT_TRUE(audio);
    }
    // The loudest sample of the next frames.
    float Listen(int frames = 5) {
        float loudest = 0.0f;
        for (int frame = 0; frame < frames; ++frame) {
            Step();
            for (const float sample : game->Keep<Engine::Sounds>().LastFrame())
                loudest = std::max(loudest, std::fabs(sample));
        }
        return loudest;
    }
    static AudioClipProperties Flat(const std::string& clip, bool looped = false) {
        return AudioClipProperties(clip, 0.0f, looped);
    }

    AudioManager* audio = nullptr;
};

}  // namespace

TEST_F(AudioTest, ASoundIsHeardAndEnds) {
    SceneObject& door = CreateObject("Door");
    std::vector<std::string> told;
    const AudioManager::Handle bell = audio->PlayAudioClip(Flat("bell"), door, 0.2f);
    bell->onComplete.Add([&](AudioSourceHandle& ended) { told.push_back(ended.ObjectName()); });
    // Five frames of 0.02 seconds end at 0.1, before the delay of 0.2 is over. The sound is silent
    // but already counts as playing; the next ten frames reach 0.3 and contain the bell.
    EXPECT_EQ(Listen(5), 0.0f);
    EXPECT_TRUE(bell->IsPlaying());
    EXPECT_GT(Listen(10), 0.1f);
    Step(10);
    EXPECT_EQ(Listen(), 0.0f);
    EXPECT_EQ(told, std::vector<std::string>{"bell"});

    // A handle stays usable after its sound has ended. This time it is heard within five frames,
    // so the delay does not apply again.
    bell->Play();
    EXPECT_GT(Listen(), 0.1f);
    EXPECT_TRUE(bell->Cancel());
    Step(2);
    EXPECT_EQ(Listen(), 0.0f);

    audio->PlayAudioClip(Flat("song", true), door)->Cancel();  // before its clip is loaded
    EXPECT_EQ(Listen(10), 0.0f);

    const AudioManager::Handle lost = audio->PlayAudioClip(Flat("song", true), door);
    Step(5);
    EXPECT_EQ(audio->PlayingCount(), 1);
    // The song is looped and would not end by itself; it stops because the object that it plays on
    // is gone, even though a handle is still held.
    DestroyNow(&door);
    Step(2);
    EXPECT_EQ(audio->PlayingCount(), 0);
    EXPECT_EQ(Listen(), 0.0f);
}

TEST_F(AudioTest, AThousandSoundsLeaveNothingBehind) {
    SceneObject& hammer = CreateObject("Hammer");
    for (int blow = 0; blow < 1000; ++blow) {
        audio->Trigger(NotificationPlayAudioClip(Flat("bell"), &hammer));
        // Ten blows share each frame, so many sounds begin together before any of them can end.
        if (blow % 10 == 0)
            Step();
    }
    Step(20);
    // A thousand sounds leave two components in all on the hammer, so sources do not pile up on
    // the object that plays them.
    EXPECT_EQ(hammer.Components().size(), 2u);
    EXPECT_EQ(audio->PlayingCount(), 0);
    EXPECT_EQ(game->Keep<Engine::Sounds>().VoiceCount(), 0);
}

TEST_F(AudioTest, IsMutedForAsLongAsThereIsAReason) {
    audio->Listen<NotificationUpdateAudioMuteStatus>(audio, [](const auto& status) {
        Tell(Engine::NameOf(status.audioCategory) + (status.mute ? " off" : " on"));
    });
    audio->PlayAudioClip(Flat("song", true));
    EXPECT_GT(Listen(), 0.1f);
    audio->SetSfxMuted(true);
    // Muting twice for the same reason counts once: the single SetSfxMuted(false) further down is
    // enough to bring the sound back.
    audio->SetSfxMuted(true);
    EXPECT_EQ(game->GetStore().GetInt("muteSfxKey"), 1);
    EXPECT_TRUE(audio->SfxMuted());
    AudioManager::SetCategoryMuted(AudioCategory::Sfx, "advert", true);
    // Withdrawing the "advert" reason leaves the category muted, because the player's own setting
    // is still a reason.
    AudioManager::SetCategoryMuted(AudioCategory::Sfx, "advert", false);
    Step(3);
    EXPECT_LT(Listen(), 0.001f);
    EXPECT_FALSE(AudioManager::IsCategoryMuted(AudioCategory::All));
    EXPECT_THROW(GetKeyForCategory(static_cast<AudioCategory>(3)), Engine::ArgumentError);
    audio->SetSfxMuted(false);
    EXPECT_EQ(Told(), (Heard{"Sfx off", "Sfx off", "Sfx off", "Sfx on"}));
    Step(3);
    EXPECT_GT(Listen(), 0.1f);
    // The listener's volume silences the output by itself, with no category muted.
    Engine::AudioListener::Instance().volume = 0.0f;
    Step(3);
    EXPECT_LT(Listen(), 0.001f);

    // The setting is kept for the next start.
    audio->SetAllMuted(true);
    game->Quit();
    Begin();
    // The restored mute acts on the master volume alone. The effects volume is back at 0 because
    // that category was unmuted before the restart.
    EXPECT_EQ(audio->GetMixer("MasterMixer").GetFloat("MasterVolume"), -80.0f);
    EXPECT_EQ(audio->GetMixer("MasterMixer").GetFloat("MasterSfxVolume"), 0.0f);
}

TEST_F(AudioTest, CachedSourcesPlayOneSoundEach) {
    EXPECT_TRUE(audio->PlayCachedClip("bell"));
    EXPECT_TRUE(audio->PlayCachedClip("bell"));
    EXPECT_FALSE(audio->PlayCachedClip("bell"));
    // Ten frames last 0.2 seconds, longer than the 0.1 of the bell, so both sources are free
    // again.
    Step(10);
    EXPECT_TRUE(audio->PlayCachedClip("bell"));
    EXPECT_GT(Listen(), 0.1f);
    audio->SetSfxMuted(true);
    Step(10);
    // Muting does not refuse a cached clip: the call succeeds and the sound merely stays silent.
    EXPECT_TRUE(audio->PlayCachedClip("bell"));
    EXPECT_LT(Listen(), 0.001f);
    // A clip that was never cached is an error, unlike a cached clip whose sources are all busy,
    // which gives false.
    EXPECT_THROW(audio->PlayCachedClip("gong"), Engine::KeyNotFound);
}

TEST_F(AudioTest, FadesThatEndTogetherAreAllTold) {
    for (const char* volume : {"MarchVolume", "SongVolume"}) {
        // A speed of 10,000 per second covers 200 in one frame of 0.02 seconds, more than any
        // distance here, so both fades end in the same update.
        audio->SetMixerParameterFloat("MusicMixer", volume, -40.0f, 10'000.0f, [volume] {
            Tell(volume);
            // An exception from one callback must not keep the other from being called.
            throw Engine::InvalidOperation("The other one is told all the same");
        });
    }
    Step();
    EXPECT_EQ(Told(), (Heard{"MarchVolume", "SongVolume"}));

    auto control =
        std::make_unique<MixerParameterControl>(game->GetResources().Load<AudioMixer>("MusicMixer"));
    for (const char* volume : {"MarchVolume", "SongVolume"}) {
        control->TransitionParameterFloat(volume, 0.0f, 10'000.0f, [&, volume] {
            Tell(volume);
            // The first callback destroys the control while its Update is still running, and the
            // second must be told all the same. Update therefore cannot rely on the control's own
            // fields once it has begun to call back.
            control.reset();
        });
    }
    control->Update();
    EXPECT_EQ(Told(), (Heard{"MarchVolume", "SongVolume"}));
}

TEST_F(AudioTest, MusicFadesIntoOtherMusicWithoutAJump) {
    const auto music = [&](const std::string& clip, const std::string& group) {
        MusicAudioClipProperties properties(clip);
        properties.spatialBlend = 0.0f;
        properties.audioMixer = game->GetResources().Load<Engine::AudioMixer>("musicmixer");
        properties.audioMixerGroup =
            game->GetResources().Load<Engine::AudioMixerGroup>("musicmixer#" + group);
        properties.exposedVolumeParameter = group + "Volume";
        return properties;
    };
    // Music has to be initialised before it can be stopped; until then the call throws.
    EXPECT_THROW(audio->StopAllMusic(), Engine::InvalidOperation);
    audio->InitialiseMusic({music("song", "Song"), music("march", "March")});
    audio->PlayMusic("song");
    Step(5);
    const float before = Listen();
    EXPECT_GT(before, 0.1f);

    // March is named as an exception so that only the song fades out. At 80 per second, the way
    // from -80 to 0 takes one second, or 50 frames, which the 60 frames below cover.
    audio->StopAllMusic(80.0f, {"march"});
    audio->PlayMusic("march", 80.0f);
    float last = Listen(1);
    for (int frame = 0; frame < 60; ++frame) {
        const float now = Listen(1);
        // Each frame may differ from the one before by less than a fifth of the song's loudness,
        // so a hard cut or a sudden start would fail here.
        EXPECT_LT(std::fabs(now - last), before * 0.2f) << "frame " << frame;
        last = now;
    }
    // Both tunes have the same peak, so march at full volume must be as loud as the song was.
    EXPECT_NEAR(last, before, before * 0.05f);
    EXPECT_FALSE(audio->IsMusicPlaying("song"));
    EXPECT_TRUE(audio->IsMusicPlaying("march"));
}
