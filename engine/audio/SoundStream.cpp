#include "engine/audio/SoundStream.hpp"
#include "engine/audio/VorbisReader.hpp"
#include "engine/base/Guarded.hpp"
#include <AL/al.h>
#include <chrono>
#include <condition_variable>
#include <mutex>

namespace engine {
namespace {

// Enough for a phone that is busy for two seconds. Ending a stream waits for one buffer at most.
constexpr std::size_t StreamBuffers = 8;
constexpr double BufferSeconds = 0.25;

int Ask(ALuint source, ALenum what) {
    ALint answer = 0;
    alGetSourcei(source, what, &answer);
    return answer;
}

}

SoundStream::SoundStream(std::uint32_t source, std::shared_ptr<const std::string> file, double from, bool loops)
    : loops(loops), thread_([=, this](const std::stop_token& ended) {
          Guarded("Playing a sound", [&] { Play(ended, source, file, from); });
      }) {}

void SoundStream::Play(const std::stop_token& ended, std::uint32_t source, std::shared_ptr<const std::string> file,
                       double from) {
    VorbisReader reader(std::move(file));
    reader.Seek(from);
    const ALenum format = reader.Channels() == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16;
    const auto moments = static_cast<std::size_t>(BufferSeconds * reader.Rate());
    std::vector<ALuint> all(StreamBuffers);
    alGenBuffers(StreamBuffers, all.data());

    std::mutex mutex;
    std::condition_variable_any end;
    for (std::vector<ALuint> free = all; !ended.stop_requested();) {
        // A source that ran dry starts again with the next samples.
        bool plays = Ask(source, AL_SOURCE_STATE) == AL_PLAYING;
        for (int played = Ask(source, AL_BUFFERS_PROCESSED); played > 0; --played)
            alSourceUnqueueBuffers(source, 1, &free.emplace_back());
        while (!free.empty() && !ended.stop_requested()) {
            const std::vector<std::int16_t> samples = reader.Read(moments, loops);
            if (samples.empty()) break;
            alBufferData(free.back(), format, samples.data(), static_cast<ALsizei>(samples.size() * sizeof samples[0]),
                         reader.Rate());
            alSourceQueueBuffers(source, 1, &free.back());
            free.pop_back();
            if (std::exchange(plays, true)) continue;
            // The device fades in anything that starts after the first sample; otherwise, the middle of a sound would
            // click.
            if (std::exchange(from, 0) > 0) alSourcei(source, AL_SAMPLE_OFFSET, 1);
            alSourcePlay(source);
        }
        std::unique_lock lock(mutex);
        end.wait_for(lock, ended, std::chrono::duration<double>(BufferSeconds * 2), [] { return false; });
    }
    alSourceStop(source);
    alSourcei(source, AL_BUFFER, 0);
    alDeleteBuffers(StreamBuffers, all.data());
}

}
