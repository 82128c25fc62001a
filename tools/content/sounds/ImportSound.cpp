#include "tools/content/sounds/ImportSound.hpp"
#include "engine/audio/AudioClip.hpp"
#include "tools/content/sounds/Effect.hpp"
#include "tools/content/sounds/Score.hpp"

namespace content {

namespace {

void AddSound(Import& import, const Sound& sound) {
    import.Add("sound", import.Name(), engine::WriteAudioClip(EncodeVorbis(sound)));
}

}

void ImportEffect(Import& import) { AddSound(import, MakeEffect(ReadEffect(import.Read(import.source)))); }

void ImportMusic(Import& import) { AddSound(import, PlayLoop(ReadScore(import.Read(import.source)))); }

void ImportRecording(Import& import) {
    const bool isMusic = import.source.parent_path().filename() == "Loop";
    const fs::path recipe = fs::path(import.source).replace_extension(isMusic ? ".music" : ".sound");
    Sound sound = ReadRecording(import.source.string());
    if (isMusic) {
        const Score score = import.Exists(recipe) ? ReadScore(import.Read(recipe)) : Score();
        JoinEnds(sound);
        ChangeVolume(sound, score.loudness - MeasureLoudness(sound).whole);
    } else {
        const Effect effect = import.Exists(recipe) ? ReadEffect(import.Read(recipe)) : Effect();
        if (effect.loop) JoinEnds(sound);
        ChangeVolume(sound, effect.loudness - MeasureLoudness(sound).moment);
    }
    AddSound(import, sound);
}

}
