#include "tools/content/sounds/Instruments.hpp"
#include "engine/base/Object.hpp"
#include <algorithm>
#include <cmath>
#include <fluidsynth.h>
#include <memory>
#include <mutex>

namespace content {

namespace {

constexpr const char* soundFont = "/usr/share/sounds/sf2/FluidR3_GM.sf2";

class Synthesizer {
public:
    Synthesizer() {
        const std::lock_guard lock(shared_);
        fluid_set_log_function(FLUID_WARN, nullptr, nullptr); // newer versions miss a sound card
        settings_.reset(new_fluid_settings());
        fluid_settings_setnum(settings_.get(), "synth.sample-rate", SampleRate);
        fluid_settings_setnum(settings_.get(), "synth.gain", 0.5);
        fluid_settings_setint(settings_.get(), "synth.chorus.active", 0);
        fluid_settings_setint(settings_.get(), "synth.dynamic-sample-loading", 1);
        synth_.reset(new_fluid_synth(settings_.get()));
        font_ = fluid_synth_sfload(synth_.get(), soundFont, 0);
        if (font_ == FLUID_FAILED) throw engine::Error(std::string("The sound font is missing: ") + soundFont);
        fluid_synth_set_reverb_group_roomsize(synth_.get(), -1, 0.55);
        fluid_synth_set_reverb_group_damp(synth_.get(), -1, 0.45);
        fluid_synth_set_reverb_group_level(synth_.get(), -1, 0.7);
    }
    ~Synthesizer() {
        const std::lock_guard lock(shared_);
        synth_.reset();
    }

    void Choose(const Voice& voice) {
        const std::lock_guard lock(shared_);
        fluid_sfont_t* font = fluid_synth_get_sfont_by_id(synth_.get(), font_);
        fluid_sfont_iteration_start(font);
        fluid_preset_t* preset = fluid_sfont_iteration_next(font);
        while (preset && voice.instrument != fluid_preset_get_name(preset)) preset = fluid_sfont_iteration_next(font);
        if (!preset) throw engine::Error("The sound font has no \"" + voice.instrument + "\"");
        fluid_synth_program_select(synth_.get(), 0, font_, fluid_preset_get_banknum(preset),
                                   fluid_preset_get_num(preset));
        auto control = [&](int number, double value) {
            fluid_synth_cc(synth_.get(), 0, number, static_cast<int>(std::clamp(value, 0.0, 1.0) * 127));
        };
        control(10, 0.5 + voice.pan / 2);
        control(91, voice.room);
    }

    void Begin(const Note& note) {
        fluid_synth_noteon(synth_.get(), 0, note.key, std::clamp(static_cast<int>(note.strength * 127), 1, 127));
    }
    void End(const Note& note) { fluid_synth_noteoff(synth_.get(), 0, note.key); }

    void Play(float* samples, std::size_t frames) {
        fluid_synth_write_float(synth_.get(), static_cast<int>(frames), samples, 0, 2, samples, 1, 2);
    }

private:
    // The library doesn't protect what all players share: tables that the first one makes, and instrument samples.
    static inline std::mutex shared_;
    std::unique_ptr<fluid_settings_t, decltype(&delete_fluid_settings)> settings_{nullptr, delete_fluid_settings};
    std::unique_ptr<fluid_synth_t, decltype(&delete_fluid_synth)> synth_{nullptr, delete_fluid_synth};
    int font_ = 0;
};

}

Sound PlayVoice(const Voice& voice, double seconds) {
    std::size_t frames = static_cast<std::size_t>(std::lround(seconds * SampleRate));
    struct Event {
        std::size_t frame;
        bool begins;
        const Note* note;
    };
    std::vector<Event> events;
    for (const Note& note : voice.notes) {
        events.push_back({static_cast<std::size_t>(note.start * SampleRate), true, &note});
        events.push_back({static_cast<std::size_t>((note.start + note.length) * SampleRate), false, &note});
    }
    // At the same moment, notes end before others begin: they may have the same key.
    std::stable_sort(events.begin(), events.end(), [](const Event& a, const Event& b) {
        return std::pair(a.frame, a.begins) < std::pair(b.frame, b.begins);
    });

    Synthesizer synthesizer;
    synthesizer.Choose(voice);
    Sound sound{2, std::vector<float>(frames * 2)};
    std::size_t now = 0;
    for (const Event& event : events) {
        std::size_t until = std::min(event.frame, frames);
        if (until > now) synthesizer.Play(&sound.samples[now * 2], until - now);
        now = std::max(now, until);
        event.begins ? synthesizer.Begin(*event.note) : synthesizer.End(*event.note);
    }
    if (frames > now) synthesizer.Play(&sound.samples[now * 2], frames - now);
    return sound;
}

Sound PlayVoices(const std::vector<Voice>& voices, double seconds) {
    std::size_t frames = static_cast<std::size_t>(std::lround(seconds * SampleRate));
    Sound mix{2, std::vector<float>(frames * 2)};
    for (const Voice& voice : voices) {
        if (voice.notes.empty()) continue;
        Sound sound = PlayVoice(voice, seconds);
        float factor = static_cast<float>(std::pow(10, (voice.loudness - MeasureLoudness(sound).whole) / 20));
        for (std::size_t i = 0; i < mix.samples.size(); ++i) mix.samples[i] += sound.samples[i] * factor;
    }
    return mix;
}

int KeyOf(std::string_view name) {
    static constexpr int steps[] = {9, 11, 0, 2, 4, 5, 7}; // A to G above C
    if (name.empty() || name[0] < 'A' || name[0] > 'G') return -1;
    int key = steps[name[0] - 'A'];
    std::size_t at = 1;
    if (at < name.size() && name[at] == '#')
        ++key, ++at;
    else if (at < name.size() && name[at] == 'b')
        --key, ++at;
    if (at + 1 != name.size() || name[at] < '0' || name[at] > '9') return -1;
    return key + 12 * (name[at] - '0' + 1);
}

}
