#include "tools/content/sounds/ImportSound.hpp"
#include "engine/audio/AudioClip.hpp"
#include "tools/content/sounds/Effect.hpp"
#include "tools/content/sounds/Score.hpp"

namespace content {

namespace {

template<class Make>
void ImportSound(Import& import, const Make& make) {
    try {
        Sound sound = make(import.Read(import.source));
        import.Add("sound", import.Name(), engine::WriteAudioClip(EncodeVorbis(sound)));
    } catch (const SourceError& error) {
        import.Fail(error.line, error.what());
    }
}

}

void ImportEffect(Import& import) {
    ImportSound(import, [](const std::string& text) { return MakeEffect(ReadEffect(text)); });
}

void ImportMusic(Import& import) {
    ImportSound(import, [](const std::string& text) { return PlayLoop(ReadScore(text)); });
}

}
