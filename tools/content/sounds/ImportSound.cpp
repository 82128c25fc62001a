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

}
