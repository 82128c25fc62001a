#pragma once
#include "engine/assets/Asset.hpp"
#include "engine/assets/AssetData.hpp"
#include "engine/audio/AudioDevice.hpp"

namespace engine {

// A sound, ready to be played.
class AudioClip : public Asset {
public:
    AudioClip(std::string name, float seconds, std::shared_ptr<const SoundBuffer> buffer = nullptr,
              std::shared_ptr<const std::string> file = nullptr)
        : Asset(std::move(name)), length_(seconds), buffer_(std::move(buffer)), file_(std::move(file)) {}

    // In seconds.
    float Length() const { return length_; }
    // None when there was no sound device, and for music.
    const std::shared_ptr<const SoundBuffer>& Buffer() const { return buffer_; }
    // Of music, which is decoded while it plays: its Ogg Vorbis file.
    const std::shared_ptr<const std::string>& File() const { return file_; }

private:
    float length_;
    std::shared_ptr<const SoundBuffer> buffer_;
    std::shared_ptr<const std::string> file_;
};

// From the content of an Ogg Vorbis file; raises Error for anything else.
Ref<AudioClip> MakeAudioClip(std::string name, std::string_view oggVorbis);

// The asset kind "sound" is such a file as it is.
AssetWriter WriteAudioClip(std::string_view oggVorbis);
MakeAsset ReadAudioClip(const std::string& name, AssetReader& data);

}
