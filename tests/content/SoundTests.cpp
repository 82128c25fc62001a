#include "tools/content/sounds/Effect.hpp"
#include "tools/content/sounds/Score.hpp"
#include <cmath>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace content;

namespace {

Sound MakeSine(double hertz, double volume, double seconds, int channels = 2) {
    Sound sound{channels, {}};
    for (int i = 0; i < seconds * SampleRate; ++i)
        for (int channel = 0; channel < channels; ++channel)
            sound.samples.push_back(static_cast<float>(volume * std::sin(2 * M_PI * hertz * i / SampleRate)));
    return sound;
}

float PeakOf(const Sound& sound) {
    float peak = 0;
    for (float sample : sound.samples) peak = std::max(peak, std::abs(sample));
    return peak;
}

}

// The standard's own test: a tone of 997 Hz at -20 dB on both sides is heard at -20 LUFS.
TEST(SoundTest, MeasuresWhatPeopleHear) {
    EXPECT_NEAR(MeasureLoudness(MakeSine(997, 0.1, 3)).whole, -20, 0.1);
    EXPECT_NEAR(MeasureLoudness(MakeSine(997, 0.1, 3, 1)).moment, -20, 0.1);
    EXPECT_LT(MeasureLoudness(MakeSine(30, 0.1, 3)).whole, -24); // deep tones are hardly heard
    Sound loud = MakeSine(997, 0.1, 1);
    ChangeVolume(loud, 40);
    EXPECT_NEAR(PeakOf(loud), 0.891, 0.001);
}

TEST(SoundTest, EffectsAreAsLoudAsTheyShallBe) {
    Sound sound =
        MakeEffect(ReadEffect("loudness -21\nroom 0.2\nsine 0.3 pitch C5 C6\n"
                              "play Glockenspiel at 0.1 volume 0.4 C6+E6:0.2\nnoise 0.1 band 2000 repeat 3 0.1"));
    EXPECT_NEAR(MeasureLoudness(sound).moment, -21, 0.01);
    EXPECT_LT(std::abs(sound.samples.front()), 0.01);
    EXPECT_LT(std::abs(sound.samples.back()), 0.001);
    EXPECT_EQ(EncodeVorbis(sound).substr(0, 4), "OggS");
}

TEST(SoundTest, MusicGoesRoundWithoutAClick) {
    Sound loop = PlayLoop(ReadScore(
        "tempo 240\nvoice strings \"Slow Strings\" from C3\npart A\nchords C G\nstrings x---------------\nplay A"));
    EXPECT_DOUBLE_EQ(loop.Seconds(), 2);
    float largest = 0;
    for (std::size_t i = 2; i < loop.samples.size(); ++i)
        largest = std::max(largest, std::abs(loop.samples[i] - loop.samples[i - 2]));
    EXPECT_LE(std::abs(loop.samples[0] - loop.samples[loop.samples.size() - 2]), largest);
    EXPECT_GT(std::abs(loop.samples[0]) + std::abs(loop.samples[1000]), 0); // the last chord still sounds
}

TEST(SoundTest, RhythmsFollowTheChords) {
    Score score =
        ReadScore("tempo 60\nvoice bass \"Acoustic Bass\" from E1\nvoice kick Standard drum 36\nvoice lead Flute\n"
                  "part A\nchords F Am:8 C:8\nbass 1-------5-------\nkick x.......\nlead C5:8 -:8 | D5:16\nplay A A");
    auto keys = [&](const std::string& instrument) {
        std::vector<int> keys;
        for (const Voice& voice : score.voices)
            if (voice.instrument == instrument)
                for (const Note& note : voice.notes) keys.push_back(note.key);
        return keys;
    };
    EXPECT_EQ(score.seconds, 16);
    EXPECT_THAT(keys("Acoustic Bass"), testing::ElementsAre(29, 36, 33, 43, 29, 36, 33, 43)); // F C A G
    EXPECT_THAT(keys("Standard"), testing::SizeIs(8));
    EXPECT_THAT(keys("Flute"), testing::ElementsAre(72, 74, 72, 74));
}

TEST(SoundTest, TellsWhatIsWrong) {
    std::string voices = "voice lead Flute\nvoice bass Tuba from C2\npart A\nchords C\n";
    for (auto [text, line, fault] : std::vector<std::tuple<std::string, int, std::string>>{
             {voices + "lead C5:4 D5 | E5:8", 5, "Bar 1 has 8 of 16 steps"},
             {voices + "lead C5:4", 5, "The part has 16 steps, this melody 4"},
             {voices + "bass 1.2.", 5, "\"2\" is nothing in a rhythm"},
             {voices + "bass", 5, "a rhythm is missing"},
             {voices + "chords Cis", 5, "\"is\" is no kind of chord"},
             {voices + "horn x", 5, "\"horn\" is no voice; allowed: bass lead"},
             {voices, 0, "The order of the parts is missing"},
         }) {
        try {
            ReadScore(text + (line > 0 ? "\nplay A" : ""));
            ADD_FAILURE() << text;
        } catch (const LineError& error) {
            EXPECT_EQ(error.line, line) << text;
            EXPECT_THAT(error.what(), testing::HasSubstr(fault));
        }
    }
    EXPECT_THROW(MakeEffect(ReadEffect("play Kazoo C5:0.1")), engine::Error);
}
