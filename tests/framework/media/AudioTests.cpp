#include "engine/audio/AudioClip.hpp"
#include "engine/scene/World.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/HostServices.hpp"
#include "framework/media/AudioManager.hpp"
#include "framework/media/UIAudioManager.hpp"
#include "framework/storage/UserDataPrefs.hpp"
#include "support/TestContent.hpp"

using namespace GameFramework;

namespace {

constexpr auto Parallel = AudioCompositeType::Parallel, Sequence = AudioCompositeType::Sequence,
               Single = AudioCompositeType::Single;
using Type = AudioActionType;

// The table: 1 is music, 2 to 4 are sounds, 6 is missing; 5 and 7 fade and last three seconds, 7 loops.
struct AudioTest : ContentTest {
    AudioManager& manager = AudioManager::Instance();
    UIAudioManager& audio = UIAudioManager::Instance();
    std::string heard; // "+" and "-" for starts and ends

    AudioTest() {
        UserDataPrefs::OnInit();
        std::string beep = ReadFile("tests/fixtures/Beep.ogg");
        AddBundle("audio/beep.ogg", {{"sound", "Beep", WriteAudioClip(beep)}});
        AddBundle("audio/once/beep.ogg", {{"sound", "Beep", WriteAudioClip(beep)}});
        AddBundle("audio/hum.ogg", {{"sound", "Hum", WriteAudioClip(ReadFile("tests/fixtures/Hum.ogg"))}});
        OpenContent();
        auto row = [](int id, VoiceType voice, Type type, int end = 0) {
            return AudioData{id,
                             voice,
                             AudioMode::A2D,
                             type,
                             0,
                             end,
                             0,
                             id == 6              ? "Audio/None.ogg"
                             : id == 5 || id == 7 ? "Audio/Hum.ogg"
                                                  : "Audio/Beep.ogg"};
        };
        manager.InitAudioManager({row(1, VoiceType::Music, Type::Loop), row(2, VoiceType::Sound, Type::Once),
                                  row(3, VoiceType::Sound, Type::Once), row(4, VoiceType::Sound, Type::Loop),
                                  row(5, VoiceType::Sound, Type::Fade), row(6, VoiceType::Sound, Type::Once),
                                  row(7, VoiceType::Music, Type::LoopFade)});
        MsgDispatcher::AddEventListener(GlobalEventType::AudioPlayStart, [this](const Values&) { heard += '+'; });
        MsgDispatcher::AddEventListener(GlobalEventType::AudioPlayEnd, [this](const Values&) { heard += '-'; });
    }
    ~AudioTest() override {
        manager.Destroy();
        manager.SetGameVolume(1);
    }

    void Hear(const std::string& expected) {
        RunUntil([&] { return heard == expected; });
    }
    static std::vector<Ref<AudioSource>> Sources() {
        Ref<SceneObject> root = TheWorld().Find("AudioRoot");
        return root ? root->GetAllInTree<AudioSource>() : std::vector<Ref<AudioSource>>();
    }
    static float Volume() { return Sources().at(0)->volume; }
    static void Pass(double seconds) {
        for (double t = 0; t < seconds; t += 0.02) Frame(0.02);
    }
};

}

TEST_F(AudioTest, SoundsPlayTogetherUntilTheyEndOrAreStopped) {
    std::vector<int> guids = audio.Play(Parallel, {1, 2, 99});
    EXPECT_NE(guids[0], 0);
    EXPECT_EQ(guids[2], 0);
    Hear("++-");
    audio.Play(Parallel, {4});
    Hear("++-+");
    audio.StopParallelNode(VoiceType::Music);
    EXPECT_EQ(heard, "++-+-");
    audio.StopAll();
    EXPECT_EQ(heard, "++-+--");
    Frame();
    EXPECT_TRUE(Sources().empty());
    EXPECT_TRUE(audio.Play(AudioCompositeType(7), {1}).empty());
}

TEST_F(AudioTest, EqualSoundsThatBeginTogetherAreHeardAsOne) {
    auto volumes = [] {
        std::vector<float> all;
        for (const Ref<AudioSource>& source : Sources()) all.push_back(source->volume);
        return all;
    };
    audio.Play(Parallel, {2, 2, 3});
    Hear("+++");
    EXPECT_EQ(volumes(), (std::vector<float>{1, 0, 1}));
    Frame();
    audio.Play(Parallel, {2});
    EXPECT_EQ(volumes().back(), 1);
    for (int i = 0; i < 2; ++i) audio.Play(Single, {3}); // the second one replaces the first
    EXPECT_EQ(volumes().back(), 1);
}

TEST_F(AudioTest, AStopReachesWhatIsStillLoading) {
    audio.Play(Parallel, {1, 4});
    audio.StopAll();
    audio.Play(Parallel, {2});
    Hear("+-");
    EXPECT_TRUE(Sources().empty());
}

TEST_F(AudioTest, WhatIsLoadedSoundsAtOnceAndAPauseReachesWhatIsNot) {
    audio.Play(Parallel, {4});
    audio.PauseAll(true);
    Hear("+");
    EXPECT_FALSE(Sources()[0]->IsPlaying());
    audio.PauseAll(false);
    EXPECT_TRUE(Sources()[0]->IsPlaying());
    audio.Play(Parallel, {2});
    EXPECT_EQ(heard, "++");
    // A single group that gets a new sound in each frame.
    for (int i = 0; i < 3; ++i) audio.Play(Single, {3});
    EXPECT_EQ(heard, "+++-+-+");
}

TEST_F(AudioTest, TheHostPlaysShortSoundsAtTheirOwnVolume) {
    struct Player : HostServices {
        float volume = 1, gain = 0;
        int PlayEffect(const std::string&, bool, float, float, float newGain) override { return gain = newGain, 1; }
        void SetEffectsVolume(float newVolume) override { volume = newVolume; }
    } player;
    SetHost(&player);
    manager.Destroy();
    manager.InitAudioManager(
        {{.id = 1, .ResPath = "Audio/Once/Beep.ogg"}, {.id = 2, .Ptype = Type(9), .ResPath = "Audio/Once/Beep.ogg"}});
    EXPECT_EQ(audio.Play(Parallel, {2})[0], 0);
    audio.Play(Parallel, {1});
    Hear("+");
    EXPECT_EQ(Volume(), 0);
    manager.SetMusicGameVolume(VoiceType::Music, 0);
    EXPECT_EQ(player.volume, 0);
    Frame();
    audio.Play(Parallel, {1});
    RunUntil([&] { return heard.starts_with("++") || heard.starts_with("+-+"); });
    EXPECT_EQ(player.volume, 1) << "music that is switched off must not silence all later sounds";
    EXPECT_EQ(player.gain, 1);
    manager.Destroy();
    SetHost(nullptr);
}

TEST_F(AudioTest, ASequencePlaysOneAfterTheOtherAndSkipsWhatIsMissing) {
    audio.Play(Sequence, {2, 6, 99, 4, 7, 3});
    Hear("+-+-+-+-");
    EXPECT_TRUE(Sources().empty());
}

TEST_F(AudioTest, ASingleSoundWaitsForTheFadeOfTheLast) {
    audio.Play(Single, {5});
    Hear("+");
    audio.Play(Single, {4});
    Pass(0.5);
    EXPECT_EQ(heard, "+");
    audio.Play(Single, {2}); // a second stop ends the fade
    Hear("++");
    EXPECT_EQ(Sources().size(), 1u);
    audio.Play(Single, {3});
    Hear("++-+");
}

TEST_F(AudioTest, VolumesFollowTheSettingsAndTheFades) {
    manager.SetMusicGameVolume(VoiceType::Music, 0.5f);
    audio.Play(Parallel, {7});
    Hear("+");
    Pass(0.5);
    EXPECT_NEAR(Volume(), 0.25f, 0.06f);
    manager.SetMusicGameVolume(VoiceType::Sound, 0);
    manager.SetMusicGameVolume(VoiceType::Music, 1);
    EXPECT_NEAR(Volume(), 0.5f, 0.1f);
    Time().SetScale(0);
    audio.StopParallelNode(VoiceType::All);
    Pass(0.3);
    EXPECT_LT(Volume(), 0.5f);
    EXPECT_GT(Volume(), 0.1f);
    Hear("+-");
}
