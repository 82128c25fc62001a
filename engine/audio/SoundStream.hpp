#pragma once
#include <atomic>
#include <memory>
#include <string>
#include <thread>

namespace engine {

// Decodes a long sound while one of the device's sources plays it. It has its own thread, so the sound goes on even if
// a frame takes long.
class SoundStream {
public:
    // Plays an Ogg Vorbis file from this many seconds after its start. The source must not have a buffer yet, and must
    // outlive the stream.
    SoundStream(std::uint32_t source, std::shared_ptr<const std::string> file, double from, bool loops);

    std::atomic<bool> loops;

private:
    void Play(const std::stop_token& ended, std::uint32_t source, std::shared_ptr<const std::string> file, double from);

    std::jthread thread_;
};

}
