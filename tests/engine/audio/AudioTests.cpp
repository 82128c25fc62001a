#include "engine/app/Frame.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/data/Files.hpp"
#include "engine/scene/SceneObject.hpp"
#include "engine/time/Clock.hpp"
#include <gtest/gtest.h>

namespace engine {
namespace {

struct AudioSourceTest : testing::Test {
    Ref<AudioClip> clip = new AudioClip("Horn", 2);
    Ref<AudioSource> source = NewObject("Source")->Add<AudioSource>();
    void SetUp() override { source->clip = clip; }
    void TearDown() override { Destroy(clip); }
};

TEST_F(AudioSourceTest, FollowsTheFramesWithoutADevice) {
    RunFrame(1);
    EXPECT_FALSE(source->IsPlaying()) << "never starts by itself";
    source->SetPosition(0.5f);
    source->Play();
    Time().SetScale(0);
    RunFrame(1);
    EXPECT_TRUE(source->IsPlaying());
    EXPECT_FLOAT_EQ(source->Position(), 1.5f);
    source->Pause();
    EXPECT_FALSE(source->IsPlaying());
    RunFrame(5);
    source->Resume();
    RunFrame(0.25);
    EXPECT_FLOAT_EQ(source->Position(), 1.75f);
    RunFrame(0.25);
    EXPECT_FALSE(source->IsPlaying());
    EXPECT_FLOAT_EQ(source->Position(), 2);
    source->Play();
    RunFrame(0.25);
    EXPECT_FLOAT_EQ(source->Position(), 0.25f) << "an ended sound begins anew";
    source->SetPitch(2);
    RunFrame(0.25);
    EXPECT_FLOAT_EQ(source->Position(), 0.75f);
    source->Stop();
    EXPECT_FLOAT_EQ(source->Position(), 0);
}

TEST_F(AudioSourceTest, LoopsUntilItIsStopped) {
    source->loop = true;
    source->Play();
    RunFrame(4.5);
    EXPECT_TRUE(source->IsPlaying());
    EXPECT_FLOAT_EQ(source->Position(), 0.5f);
    source->Node().SetActive(false);
    source->Node().SetActive(true);
    EXPECT_FALSE(source->IsPlaying());
}

TEST_F(AudioSourceTest, IsSilentWithoutItsClip) {
    source->Play();
    DestroyNow(clip);
    EXPECT_FALSE(source->IsPlaying());
    source->Play();
    RunFrame(0.1);
    EXPECT_FALSE(source->IsPlaying());
}

TEST(AudioClip, ComesFromOggVorbis) {
    const std::string file = ReadFile("tests/fixtures/Beep.ogg");
    Ref<AudioClip> beep = MakeAudioClip("Beep", file);
    EXPECT_FLOAT_EQ(beep->Length(), 0.5f);
    EXPECT_FALSE(beep->Buffer()) << "nobody would hear it";
    Destroy(beep);
    EXPECT_THROW(MakeAudioClip("Noise", "no sound"), Error);
    EXPECT_THROW(MakeAudioClip("Torn", file.substr(0, 1000)), Error);
}

TEST(AudioDevice, PlaysClipsThatMayGoMeanwhile) {
    setenv("ALSOFT_DRIVERS", "null", 1); // a device that nobody hears
    ASSERT_TRUE(OpenAudioDevice());
    Ref<AudioClip> beep = MakeAudioClip("Beep", ReadFile("tests/fixtures/Beep.ogg"));
    EXPECT_TRUE(beep->Buffer());
    std::vector<Ref<AudioSource>> sources;
    for (int i = 0; i < 400; ++i) { // more than the device can play at once
        sources.push_back(NewObject("Source")->Add<AudioSource>());
        sources[i]->clip = beep;
        sources[i]->loop = true;
        sources[i]->spatialBlend = static_cast<float>(i % 2);
        sources[i]->Play();
    }
    RunFrame(0.1);
    sources[0]->SetPosition(0.4f);
    Destroy(sources[1]);
    RunFrame(0.05);
    EXPECT_FLOAT_EQ(sources[0]->Position(), 0.45f);
    EXPECT_TRUE(sources[399]->IsPlaying());
    DestroyNow(beep);
    RunFrame(0.1);
    EXPECT_FALSE(sources[0]->IsPlaying());
    CloseAudioDevice();
}

}
}
