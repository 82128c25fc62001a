#include "tools/content/sounds/Effect.hpp"
#include <algorithm>
#include <cmath>

namespace content {

namespace {

constexpr double RoomTail = 0.5, InstrumentTail = 1.2; // seconds

// Hertz, or a key such as C5.
double ReadPitch(Words& words) {
    if (words.NumberComesNext()) return words.Number("a pitch");
    std::string name = words.Text("a pitch");
    int key = KeyOf(name);
    if (key < 0) words.Fail("\"" + name + "\" is no pitch: write C5 or Hertz");
    return 440 * std::pow(2, (key - 69) / 12.0);
}

// One value that stays, or two to go from one to the other.
Glide ReadGlide(Words& words) {
    double from = ReadPitch(words);
    return {from, words.NumberComesNext() || KeyOf(words.Peek()) >= 0 ? ReadPitch(words) : from};
}

const Options<Tone> toneOptions{
    {"at", [](Tone& t, Words& w) { t.start = w.Number("a moment"); }},
    {"volume", [](Tone& t, Words& w) { t.volume = w.Number("the volume"); }},
    {"pitch", [](Tone& t, Words& w) { t.pitch = ReadGlide(w); }},
    {"bend", [](Tone& t, Words& w) { t.bend = w.Number("the bend"); }},
    {"attack", [](Tone& t, Words& w) { t.attack = w.Number("the seconds until it is loud"); }},
    {"hold", [](Tone& t, Words& w) { t.hold = w.Number("the seconds until it fades"); }},
    {"low", [](Tone& t, Words& w) { t.low = ReadGlide(w); }},
    {"high", [](Tone& t, Words& w) { t.high = ReadGlide(w); }},
    {"band", [](Tone& t, Words& w) { t.band = ReadGlide(w); }},
    {"narrow", [](Tone& t, Words& w) { t.narrow = w.Number("how narrow the band is"); }},
    {"vibrato",
     [](Tone& t, Words& w) { t.vibrato = w.Number("times a second"), t.vibratoDepth = w.Number("half tones"); }},
    {"metal", [](Tone& t, Words& w) { t.ratio = w.Number("the second tone"), t.shine = w.Number("how much of it"); }},
    {"repeat", [](Tone& t, Words& w) { t.repeat = w.Whole("how often"), t.every = w.Number("the seconds between"); }},
    {"step", [](Tone& t, Words& w) { t.step = w.Number("half tones"); }},
    {"slower", [](Tone& t, Words& w) { t.slower = w.Number("a factor"); }},
    {"softer", [](Tone& t, Words& w) { t.softer = w.Number("a factor"); }},
};

const std::map<std::string_view, Wave> waves{{"sine", Wave::Sine},
                                             {"triangle", Wave::Triangle},
                                             {"saw", Wave::Saw},
                                             {"bell", Wave::Bell},
                                             {"noise", Wave::Noise}};

// The keys of "C5" or of a chord, "C5+E5"; none for the rest "-".
std::vector<int> ReadKeys(const std::string& text, const Words& words) {
    std::vector<int> keys;
    if (text == "-") return keys;
    for (const std::string& name : engine::Split(text, "+")) {
        keys.push_back(KeyOf(name));
        if (keys.back() < 0) words.Fail("\"" + name + "\" is no note: write C5:0.2, C5+E5 or -:0.1");
    }
    return keys;
}

// play "Music Box" at 0.1 volume 0.5  C5+E5:0.1 G5:0.4
Effect::Play ReadPlay(Words& words) {
    Effect::Play play;
    play.voice.instrument = words.Text("an instrument");
    play.voice.room = 0; // the effect has a room of its own
    double at = 0, length = 0.1, strength = 0.8;
    for (bool option = true; option;) {
        if (words.Take("at"))
            at = words.Number("a moment");
        else if (words.Take("volume"))
            play.volume = words.Number("the volume");
        else if (words.Take("strength"))
            strength = words.Number("how hard it is played");
        else
            option = false;
    }
    while (!words.AtEnd()) {
        std::string text = words.Text("a note");
        if (std::size_t colon = text.find(':'); colon != text.npos) {
            length = std::atof(text.c_str() + colon + 1);
            text.resize(colon);
        }
        if (length <= 0) words.Fail("A note needs a length in seconds: C5:0.2");
        for (int key : ReadKeys(text, words)) play.voice.notes.push_back({at, length, key, strength});
        at += length;
    }
    return play;
}

void AddPlay(Sound& sound, const Effect::Play& play) {
    Sound played = PlayVoice(play.voice, sound.Seconds());
    float peak = 1e-6f;
    for (float sample : played.samples) peak = std::max(peak, std::abs(sample));
    for (std::size_t i = 0; i < sound.samples.size(); ++i)
        sound.samples[i] += (played.samples[2 * i] + played.samples[2 * i + 1]) / 2 * float(play.volume) / peak;
}

// Cuts off the end that is too soft to be heard.
void CutSilence(Sound& sound) {
    float peak = 0;
    for (float sample : sound.samples) peak = std::max(peak, std::abs(sample));
    while (!sound.samples.empty() && std::abs(sound.samples.back()) < peak * 0.005f) sound.samples.pop_back();
    std::size_t fade = std::min<std::size_t>(sound.samples.size(), SampleRate / 25);
    for (std::size_t i = 0; i < fade; ++i) sound.samples[sound.samples.size() - 1 - i] *= float(i) / float(fade);
}

// Blends the last part into the beginning.
void CloseLoop(Sound& sound) {
    std::size_t overlap = sound.samples.size() / 4, length = sound.samples.size() - overlap;
    for (std::size_t i = 0; i < overlap; ++i) {
        double share = double(i) / double(overlap);
        sound.samples[i] =
            float(sound.samples[i] * std::sqrt(share) + sound.samples[length + i] * std::sqrt(1 - share));
    }
    sound.samples.resize(length);
}

}

Effect ReadEffect(std::string_view text) {
    Effect effect;
    for (Words& words : SplitLines(text)) {
        std::string name = words.Text("a word");
        if (name == "loudness")
            effect.loudness = words.Number("a loudness in LUFS");
        else if (name == "room")
            effect.room = words.Number("how much it echoes");
        else if (name == "loop")
            effect.loop = true;
        else if (name == "play")
            effect.plays.push_back(ReadPlay(words));
        else {
            auto wave = waves.find(name);
            if (wave == waves.end()) words.FailUnknown("wave, play, room, loop or loudness", name, waves);
            Tone tone;
            tone.wave = wave->second;
            tone.length = words.Number("the length in seconds");
            ReadOptions(tone, words, toneOptions);
            effect.tones.push_back(tone);
        }
        words.End();
    }
    return effect;
}

Sound MakeEffect(const Effect& effect) {
    double end = 0;
    for (const Tone& tone : effect.tones) end = std::max(end, EndOf(tone));
    for (const Effect::Play& play : effect.plays)
        for (const Note& note : play.voice.notes) end = std::max(end, note.start + note.length + InstrumentTail);
    if (effect.room > 0 && !effect.loop) end += RoomTail;

    Sound sound{1, std::vector<float>(std::size_t(end * SampleRate))};
    std::uint32_t seed = 1;
    for (const Tone& tone : effect.tones) AddTone(sound, tone, seed++);
    for (const Effect::Play& play : effect.plays) AddPlay(sound, play);
    if (effect.room > 0) AddRoom(sound, effect.room);
    effect.loop ? CloseLoop(sound) : CutSilence(sound);
    ChangeVolume(sound, effect.loudness - MeasureLoudness(sound).moment);
    return sound;
}

}
