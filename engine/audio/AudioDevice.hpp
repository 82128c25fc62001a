#pragma once
#include <cstdint>
#include <memory>
#include <span>

namespace engine {

// Samples in the sound device's memory, shared by the clip and whatever plays it. Usable from any thread.
class SoundBuffer {
public:
    // Null without a device. The channels are interleaved.
    static std::shared_ptr<const SoundBuffer> Make(std::span<const std::int16_t> values, int channels, int rate);
    ~SoundBuffer();
    SoundBuffer(const SoundBuffer&) = delete;
    std::uint32_t Id() const { return id_; }

private:
    explicit SoundBuffer(std::uint32_t id) : id_(id) {}
    std::uint32_t id_;
};

class AudioSource;

// The loudspeakers. Sources keep track of their position without them, so everything runs the same if there is no
// device.
bool OpenAudioDevice();
void CloseAudioDevice();
bool HasAudioDevice();
// Silences the device while the application is in the background.
void PauseAudioDevice(bool paused);

// For sources: from now on, the device plays this one.
void AddVoice(AudioSource& source);
// The frame's step: makes the device follow the sources.
void UpdateAudio();

// Nanoseconds of unscaled time, excluding those spent in the background.
std::int64_t SoundNow();
void SkipSoundTime(std::int64_t nanoseconds);

}
