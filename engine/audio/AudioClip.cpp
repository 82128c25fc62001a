#include "engine/audio/AudioClip.hpp"
#include "engine/audio/VorbisReader.hpp"
#include <cmath>

namespace engine {
namespace {

// Longer sounds count as music and are streamed. Shorter ones take less memory than a stream, and start at once.
constexpr double LongSound = 10;

struct Sound {
    float seconds = 0;
    std::shared_ptr<const SoundBuffer> buffer;
    std::shared_ptr<const std::string> file;
};

Sound ReadSound(std::string oggVorbis) {
    auto file = std::make_shared<const std::string>(std::move(oggVorbis));
    VorbisReader reader(file);
    Sound sound{static_cast<float>(reader.Seconds())};
    if (reader.Seconds() > LongSound) {
        sound.file = file;
    } else if (HasAudioDevice()) {
        const auto moments = static_cast<std::size_t>(std::ceil(reader.Seconds() * reader.Rate()));
        sound.buffer = SoundBuffer::Make(reader.Read(moments), reader.Channels(), reader.Rate());
    }
    return sound;
}

}

Ref<AudioClip> MakeAudioClip(std::string name, std::string_view oggVorbis) {
    const Sound sound = ReadSound(std::string(oggVorbis));
    return new AudioClip(std::move(name), sound.seconds, sound.buffer, sound.file);
}

AssetWriter WriteAudioClip(std::string_view oggVorbis) {
    AssetWriter out;
    out.PutText(oggVorbis);
    return out;
}

MakeAsset ReadAudioClip(const std::string& name, AssetReader& data) {
    const Sound sound = ReadSound(data.GetText());
    return [=](const UsedAssets&) { return new AudioClip(name, sound.seconds, sound.buffer, sound.file); };
}

}
