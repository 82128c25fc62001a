#include "engine/app/Frame.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/audio/SoundStream.hpp"
#include "engine/audio/VorbisReader.hpp"
#include "engine/data/Files.hpp"
#include "engine/scene/SceneObject.hpp"
#include "engine/time/Clock.hpp"
#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <gtest/gtest.h>
#include <thread>

namespace engine {
namespace {

// A device that nobody hears. The variable is read when the first device is opened.
[[maybe_unused]] const int quiet = setenv("ALSOFT_DRIVERS", "null", 1);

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

TEST(VorbisReader, LoopsWithoutAGapAndSeeksToTheSample) {
    VorbisReader reader(std::make_shared<std::string>(ReadFile("tests/fixtures/Beep.ogg")));
    const std::vector<std::int16_t> whole = reader.Read(1'000'000);
    EXPECT_EQ(whole.size(), static_cast<std::size_t>(reader.Seconds() * reader.Rate()) * reader.Channels());
    EXPECT_TRUE(reader.Read(10).empty());
    std::vector<std::int16_t> looped = reader.Read(3000, true);
    for (int part = 0; part < 20; ++part) std::ranges::copy(reader.Read(3000, true), std::back_inserter(looped));
    for (std::size_t i = 0; i < looped.size(); ++i) ASSERT_EQ(looped[i], whole[i % whole.size()]) << i;
    reader.Seek(0.25);
    const std::vector<std::int16_t> half = reader.Read(1'000'000);
    EXPECT_TRUE(std::ranges::equal(half, std::span(whole).last(whole.size() / 2)));
}

// A device with one source, whose output the test can read.
struct Ears {
    explicit Ears(int rate) : rate(rate) {
        const ALCint format[] = {ALC_FREQUENCY,  rate, ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT, ALC_FORMAT_TYPE_SOFT,
                                 ALC_SHORT_SOFT, 0};
        context = alcCreateContext(device, format);
        alcMakeContextCurrent(context);
        alGenSources(1, &source);
    }
    ~Ears() {
        alDeleteSources(1, &source);
        alcMakeContextCurrent(nullptr);
        alcDestroyContext(context);
        alcCloseDevice(device);
    }
    std::vector<std::int16_t> Hear(double seconds) const {
        std::vector<std::int16_t> heard(static_cast<std::size_t>(seconds * rate) * 2);
        alcRenderSamplesSOFT(device, heard.data(), static_cast<ALCsizei>(heard.size() / 2));
        return heard;
    }
    ALint Ask(ALenum what) const {
        ALint answer = 0;
        alGetSourcei(source, what, &answer);
        return answer;
    }
    int rate;
    ALCdevice* device = alcLoopbackOpenDeviceSOFT(nullptr);
    ALCcontext* context = nullptr;
    ALuint source = 0;
};

TEST(SoundStream, SoundsLikeTheWholeSound) {
    const auto file = std::make_shared<std::string>(ReadFile("tests/fixtures/Beep.ogg"));
    VorbisReader reader(file);
    std::vector<std::int16_t> wanted;
    {
        const Ears ears(reader.Rate());
        const std::vector<std::int16_t> whole = reader.Read(1'000'000);
        ALuint buffer = 0;
        alGenBuffers(1, &buffer);
        alBufferData(buffer, reader.Channels() == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, whole.data(),
                     static_cast<ALsizei>(whole.size() * 2), reader.Rate());
        alSourcei(ears.source, AL_BUFFER, static_cast<ALint>(buffer));
        alSourcei(ears.source, AL_LOOPING, true);
        alSourcei(ears.source, AL_SAMPLE_OFFSET, reader.Rate() / 4 + 1);
        alSourcePlay(ears.source);
        wanted = ears.Hear(1.5);
    }
    EXPECT_GT(std::ranges::max(wanted), 1000);

    const Ears ears(reader.Rate());
    SoundStream stream(ears.source, file, 0.25, true);
    while (ears.Ask(AL_BUFFERS_QUEUED) < 8) std::this_thread::yield();
    EXPECT_EQ(ears.Hear(1.5), wanted);

    ears.Hear(3); // runs dry, as there was no time to decode that much
    while (ears.Ask(AL_SOURCE_STATE) != AL_PLAYING) std::this_thread::yield();
    EXPECT_GT(std::ranges::max(ears.Hear(0.2)), 1000);
}

TEST(AudioDevice, PlaysClipsThatMayGoMeanwhile) {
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
