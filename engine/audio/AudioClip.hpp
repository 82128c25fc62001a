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
    // Null for music, and if there was no sound device when the clip was loaded.
    const std::shared_ptr<const SoundBuffer>& Buffer() const { return buffer_; }
    // For music, which is decoded while it plays: its Ogg Vorbis file.
    const std::shared_ptr<const std::string>& File() const { return file_; }

private:
    float length_;
    std::shared_ptr<const SoundBuffer> buffer_;
    std::shared_ptr<const std::string> file_;
};

// Takes the content of an Ogg Vorbis file; throws Error for anything else.
Ref<AudioClip> MakeAudioClip(std::string name, std::string_view oggVorbis);

// The asset kind "sound" is such a file, unchanged.
AssetWriter WriteAudioClip(std::string_view oggVorbis);
MakeAsset ReadAudioClip(const std::string& name, AssetReader& data);

}
