#pragma once
#include <atomic>
#include <memory>
#include <string>
#include <thread>

namespace engine {

// Decodes a long sound while a source of the sound device plays it. It has a thread of its own, so the sound goes on while a
// frame takes long.
class SoundStream {
public:
    // From an Ogg Vorbis file, this many seconds after its beginning. The source has no buffer yet and outlives the
    // stream.
    SoundStream(std::uint32_t source, std::shared_ptr<const std::string> file, double from, bool loops);

    std::atomic<bool> loops;

private:
    void Play(const std::stop_token& ended, std::uint32_t source, std::shared_ptr<const std::string> file, double from);

    std::jthread thread_;
};

}
