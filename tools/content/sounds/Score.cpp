#include "tools/content/sounds/Score.hpp"
#include <algorithm>
#include <cmath>
#include <optional>

namespace content {

namespace {

constexpr int Bar = 16; // steps

struct Chord {
    int root = 0;           // 0 is C
    std::vector<int> tones; // above the root: first, third, fifth and perhaps seventh
    int steps = Bar;
};

// How a voice of the score is written: as a melody, as a rhythm on the tones of the chords, or as one on a single drum.
struct WrittenVoice {
    Voice voice;
    std::optional<int> from; // chords lie from this key upwards
    std::optional<int> drum;
    std::string like; // plays what this other voice plays,
    int up = 0;       // this many semitones higher
};

struct Part {
    std::vector<Chord> chords;
    std::map<std::string, Words> lines; // by voice

    int Steps() const {
        int steps = 0;
        for (const Chord& chord : chords) steps += chord.steps;
        return steps;
    }
    const Chord& ChordAt(int step) const {
        auto chord = chords.begin();
        while (step >= chord->steps) step -= chord++->steps;
        return *chord;
    }
};

const std::map<std::string_view, std::vector<int>> chordKinds{
    {"", {0, 4, 7}},     {"m", {0, 3, 7}},    {"7", {0, 4, 7, 10}}, {"m7", {0, 3, 7, 10}}, {"maj7", {0, 4, 7, 11}},
    {"sus4", {0, 5, 7}}, {"sus2", {0, 2, 7}}, {"dim", {0, 3, 6}},   {"6", {0, 4, 7, 9}},   {"5", {0, 7, 12}},
};

int ReadKey(Words& words) {
    std::string name = words.Text("a key");
    if (int key = KeyOf(name); key >= 0) return key;
    words.Fail("\"" + name + "\" is no key: write C4, F#2 or Bb5");
}

// "Am7:8" lasts for eight steps.
Chord ReadChord(Words& words) {
    std::string text = words.Text("a chord");
    Chord chord;
    if (std::size_t colon = text.find(':'); colon != text.npos) {
        chord.steps = std::atoi(text.c_str() + colon + 1);
        text.resize(colon);
    }
    std::size_t rootEnd = text.size() > 1 && (text[1] == '#' || text[1] == 'b') ? 2 : 1;
    int root = KeyOf(text.substr(0, rootEnd) + "4");
    if (root < 0 || chord.steps < 1) words.Fail("\"" + text + "\" is no chord: write F, Dm, C7 or Bb:8");
    auto kind = chordKinds.find(std::string_view(text).substr(rootEnd));
    if (kind == chordKinds.end()) words.FailUnknown("kind of chord", text.substr(rootEnd), chordKinds);
    chord.root = root % 12;
    chord.tones = kind->second;
    return chord;
}

const Options<WrittenVoice> voiceOptions{
    {"loudness", [](WrittenVoice& v, Words& w) { v.voice.loudness = w.Number("a loudness in LUFS"); }},
    {"pan", [](WrittenVoice& v, Words& w) { v.voice.pan = w.Number("the place from -1 to 1"); }},
    {"room", [](WrittenVoice& v, Words& w) { v.voice.room = w.Number("the echo from 0 to 1"); }},
    {"from", [](WrittenVoice& v, Words& w) { v.from = ReadKey(w); }},
    {"like", [](WrittenVoice& v, Words& w) { v.like = w.Text("a voice"); }},
    {"up", [](WrittenVoice& v, Words& w) { v.up = w.Whole("a number of half tones"); }},
    {"drum", [](WrittenVoice& v, Words& w) { v.drum = w.Whole("the key of a drum"); }},
};

class ScoreReader {
public:
    Score Read(std::string_view text) {
        for (Words& words : SplitLines(text)) ReadLine(words);
        if (score_.seconds == 0) throw LineError(0, "The order of the parts is missing: play A A B");
        for (auto& [name, written] : voices_) {
            if (!written.like.empty()) written.voice.notes = voices_[written.like].voice.notes;
            for (Note& note : written.voice.notes) note.key += written.up;
            score_.voices.push_back(written.voice);
        }
        return std::move(score_);
    }

private:
    void ReadLine(Words& words) {
        std::string name = words.Text("a word");
        if (name == "tempo")
            stepSeconds_ = 15 / words.Number("the beats a minute");
        else if (name == "swing")
            swing_ = words.Number("how late every second step is, from 0 to 0.5");
        else if (name == "loudness")
            score_.loudness = words.Number("a loudness in LUFS");
        else if (name == "voice") {
            std::string voice = words.Text("a name");
            WrittenVoice& written = voices_[voice];
            written.voice.instrument = words.Text("an instrument");
            ReadOptions(written, words, voiceOptions);
            if (!written.like.empty() && !voices_.contains(written.like))
                words.FailUnknown("voice above", written.like, voices_);
        } else if (name == "part") {
            std::string part = words.Text("a name");
            parts_[part] = words.Take("like") ? FindPart(words) : Part();
            part_ = &parts_[part];
        } else if (name == "play") {
            while (!words.AtEnd()) Play(FindPart(words));
        } else if (!part_) {
            words.Fail("A part comes first: part A");
        } else if (name == "chords") {
            part_->chords.clear();
            while (!words.AtEnd()) part_->chords.push_back(ReadChord(words));
        } else {
            if (!voices_.contains(name)) words.FailUnknown("voice", name, voices_);
            part_->lines.insert_or_assign(name, words);
        }
    }

    const Part& FindPart(Words& words) {
        std::string name = words.Text("a part");
        auto part = parts_.find(name);
        if (part == parts_.end()) words.FailUnknown("part", name, parts_);
        return part->second;
    }

    void Play(const Part& part) {
        for (const auto& [name, line] : part.lines) {
            Words words = line;
            WrittenVoice& voice = voices_[name];
            voice.from || voice.drum ? PlayRhythm(voice, part, words) : PlayMelody(voice, part, words);
        }
        played_ += part.Steps();
        score_.seconds = played_ * stepSeconds_;
    }

    // "C5:4 D5 -:2 | E5": a note keeps the length of the one before it, "-" is a rest, "|" stands between bars.
    void PlayMelody(WrittenVoice& voice, const Part& part, Words& words) {
        int step = 0, length = 4;
        while (!words.AtEnd()) {
            std::string text = words.Text("a note");
            if (text == "|") {
                if (step % Bar != 0)
                    words.Fail("Bar " + std::to_string(step / Bar + 1) + " has " + std::to_string(step % Bar) +
                               " of 16 steps");
                continue;
            }
            std::size_t colon = text.find(':');
            if (colon != text.npos) length = std::atoi(text.c_str() + colon + 1);
            std::string key = text.substr(0, colon);
            if (length < 1 || (key != "-" && KeyOf(key) < 0))
                words.Fail("\"" + text + "\" is no note: write C5:4 or -:2");
            if (key != "-") AddNote(voice, step, length, KeyOf(key), 0);
            step += length;
        }
        if (step != part.Steps())
            words.Fail("The part has " + std::to_string(part.Steps()) + " steps, this melody " + std::to_string(step));
    }

    // "x..xX.o.": notes, louder and softer ones; "1", "3", "5", "7", "8" single tones of the chord; "-" lets the note
    // sound on. A rhythm that is shorter than the part is repeated.
    void PlayRhythm(WrittenVoice& voice, const Part& part, Words& words) {
        std::string rhythm;
        do rhythm += words.Text("a rhythm");
        while (!words.AtEnd());
        if (std::size_t wrong = rhythm.find_first_not_of(".-xXo13578"); wrong != rhythm.npos)
            words.Fail(std::string("\"") + rhythm[wrong] + "\" is nothing in a rhythm; allowed: . - x X o 1 3 5 7 8");
        for (int step = 0; step < part.Steps(); ++step) {
            std::size_t at = static_cast<std::size_t>(step) % rhythm.size();
            if (rhythm[at] == '.' || rhythm[at] == '-') continue;
            int length = 1;
            while (at + std::size_t(length) < rhythm.size() && rhythm[at + std::size_t(length)] == '-') ++length;
            double accent = rhythm[at] == 'X' ? 0.15 : rhythm[at] == 'o' ? -0.25 : 0;
            for (int key : voice.drum ? std::vector{*voice.drum} : KeysOf(part.ChordAt(step), *voice.from, rhythm[at]))
                AddNote(voice, step, length, key, accent);
        }
    }

    // All tones of a chord within the octave from this key up, or one of them.
    static std::vector<int> KeysOf(const Chord& chord, int from, char which) {
        auto above = [&](int tone) { return from + ((chord.root + tone - from) % 12 + 12) % 12; };
        std::vector<int> keys;
        if (std::size_t tone = std::string_view("1357").find(which); tone != std::string_view::npos) {
            int root = above(0);
            return {root + chord.tones[std::min(tone, chord.tones.size() - 1)]};
        }
        if (which == '8') return {above(0) + 12};
        for (int tone : chord.tones) keys.push_back(above(tone));
        return keys;
    }

    void AddNote(WrittenVoice& voice, int step, int length, int key, double accent) {
        // Notes on the beat are stronger. Small differences, always the same, keep it from sounding mechanical.
        double strength = step % Bar == 0 ? 0.86 : step % 4 == 0 ? 0.78 : step % 2 == 0 ? 0.7 : 0.64;
        random_ = random_ * 1664525 + 1013904223;
        double chance = random_ / 4294967296.0 - 0.5;
        double start = played_ + step + (step % 2 == 1 ? swing_ : 0);
        voice.voice.notes.push_back({std::max(0.0, start * stepSeconds_ + chance * 0.006), length * stepSeconds_ * 0.95,
                                     key, std::clamp(strength + accent + chance * 0.08, 0.05, 1.0)});
    }

    Score score_;
    std::map<std::string, WrittenVoice> voices_;
    std::map<std::string, Part> parts_;
    Part* part_ = nullptr;
    double stepSeconds_ = 0.125, swing_ = 0;
    int played_ = 0;
    std::uint32_t random_ = 1;
};

}

Score ReadScore(std::string_view text) { return ScoreReader().Read(text); }

Sound PlayLoop(const Score& score) {
    // Keeps the second of two rounds, which begins with what the first one left in the room. What follows it is blended
    // into its beginning, so that its last sample leads to its first as if the music went on.
    constexpr double overlap = 0.25;
    std::vector<Voice> voices = score.voices;
    for (Voice& voice : voices) {
        std::vector<Note> round = voice.notes;
        for (int repeat : {1, 2})
            for (Note note : round) {
                note.start += repeat * score.seconds;
                if (note.start < 2 * score.seconds + overlap) voice.notes.push_back(note);
            }
    }
    Sound played = PlayVoices(voices, 2 * score.seconds + overlap);
    std::size_t round = static_cast<std::size_t>(score.seconds * SampleRate) * 2;
    std::size_t fade = static_cast<std::size_t>(overlap * SampleRate) * 2;
    Sound loop{2, {played.samples.begin() + std::ptrdiff_t(round), played.samples.begin() + std::ptrdiff_t(2 * round)}};
    for (std::size_t i = 0; i < fade; ++i) {
        float share = static_cast<float>(i) / static_cast<float>(fade);
        loop.samples[i] = loop.samples[i] * share + played.samples[2 * round + i] * (1 - share);
    }
    ChangeVolume(loop, score.loudness - MeasureLoudness(loop).whole);
    return loop;
}

}
