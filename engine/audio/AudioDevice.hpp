#pragma once
#include <cstdint>
#include <memory>
#include <span>

namespace engine {

// Samples in the memory of the sound device; shared by the clip and those who play it. Callable from any thread.
class SoundBuffer {
public:
    // None without a device. The values of all channels of a moment stand together.
    static std::shared_ptr<const SoundBuffer> Make(std::span<const std::int16_t> values, int channels, int rate);
    ~SoundBuffer();
    SoundBuffer(const SoundBuffer&) = delete;
    std::uint32_t Id() const { return id_; }

private:
    explicit SoundBuffer(std::uint32_t id) : id_(id) {}
    std::uint32_t id_;
};

class AudioSource;

// The loudspeakers. Sources keep their positions without them, so everything runs the same when there is no device.
bool OpenAudioDevice();
void CloseAudioDevice();
bool HasAudioDevice();
// Silence while the application is in the background.
void PauseAudioDevice(bool paused);

// For sources: what they say from now on is played.
void AddVoice(AudioSource& source);
// The frame's step: lets the device follow the sources.
void UpdateAudio();

// Nanoseconds of unscaled time, without those spent in the background.
std::int64_t SoundNow();
void SkipSoundTime(std::int64_t nanoseconds);

}
