#include "engine/audio/AudioDevice.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/audio/SoundStream.hpp"
#include "engine/base/Log.hpp"
#include "engine/data/Files.hpp"
#include "engine/scene/SceneObject.hpp"
#include "engine/time/Clock.hpp"
#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <fcntl.h>
#include <unistd.h>

namespace engine {
namespace {

// A source that is playing, and the device's source that follows it. If the device has no more sources, or the clip has
// no samples, there is none: the sound goes on silently.
struct Voice {
    Ref<AudioSource> user;
    int version = -1;
    ALuint source = 0;
    std::shared_ptr<const SoundBuffer> buffer;
    std::shared_ptr<const std::string> file; // for music, instead of the buffer
    std::unique_ptr<SoundStream> stream{};   // decodes the music while it can be heard
    Vec3 position{};
    std::optional<std::int64_t> silentSince{};
};

ALCdevice* device = nullptr;
ALCcontext* context = nullptr;
std::int64_t skipped = 0;

// The libraries below print an error for every driver that is missing. One line from us is enough.
class QuietTerminal {
public:
    QuietTerminal() {
        const int nowhere = open("/dev/null", O_WRONLY);
        dup2(nowhere, STDERR_FILENO);
        close(nowhere);
    }
    ~QuietTerminal() {
        dup2(terminal_, STDERR_FILENO);
        close(terminal_);
    }

private:
    const int terminal_ = dup(STDERR_FILENO);
};

std::vector<Voice>& Voices() {
    static auto& voices = *new std::vector<Voice>;
    return voices;
}

void Release(Voice& voice) {
    voice.stream = nullptr;
    if (voice.source) alDeleteSources(1, &voice.source);
    voice.source = 0;
    voice.buffer = nullptr;
}

// Stopping a sound halfway would click, but the device changes volumes smoothly: so silence it for a moment first.
bool HasFaded(Voice& voice) {
    constexpr std::int64_t Moment = 60'000'000;
    if (!voice.source) return true;
    alSourcef(voice.source, AL_GAIN, 0);
    if (!voice.silentSince) voice.silentSince = SoundNow();
    return SoundNow() - *voice.silentSince > Moment;
}

// The device's z axis points backwards.
void SetVector(ALuint source, ALenum name, Vec3 v) { alSource3f(source, name, v.x, v.y, -v.z); }

void Start(Voice& voice, const AudioSource& user) {
    Release(voice);
    voice.version = user.Version();
    voice.buffer = user.clip->Buffer();
    voice.file = user.clip->File();
    if (!voice.buffer && !voice.file) return;
    alGetError();
    alGenSources(1, &voice.source);
    if (alGetError() != AL_NO_ERROR) {
        voice.source = 0;
        return;
    }
    if (voice.buffer) {
        alSourcei(voice.source, AL_BUFFER, static_cast<ALint>(voice.buffer->Id()));
        alSourcef(voice.source, AL_SEC_OFFSET, user.Position());
    }
    voice.position = user.Node().transform.Position();
}

void Follow(Voice& voice, const AudioSource& user, Vec3 ears) {
    const ALuint source = voice.source;
    const float volume = user.mute ? 0 : std::max(user.volume, 0.0f);
    if (volume > 0) voice.silentSince.reset();
    alSourcef(source, AL_GAIN, volume);
    alSourcef(source, AL_PITCH, user.Pitch());
    alSourcei(source, AL_LOOPING, user.loop && voice.buffer);

    const bool placed = user.spatialBlend > 0;
    alSourcei(source, AL_SOURCE_RELATIVE, !placed);
    alSourcef(source, AL_ROLLOFF_FACTOR, user.spatialBlend);
    alSourcei(source, AL_SOURCE_SPATIALIZE_SOFT, placed || user.pan != 0 ? AL_TRUE : AL_AUTO_SOFT);
    if (placed) {
        const Vec3 now = user.Node().transform.Position(), moved = now - std::exchange(voice.position, now);
        const float seconds = Time().UnscaledDeltaTime();
        SetVector(source, AL_POSITION, Lerp(ears, now, user.spatialBlend));
        SetVector(source, AL_VELOCITY, seconds > 0 ? moved * (user.dopplerLevel / seconds) : Vec3());
    } else {
        const float pan = std::clamp(user.pan, -1.0f, 1.0f);
        SetVector(source, AL_POSITION, {pan, 0, std::sqrt(1 - pan * pan)});
    }

    if (voice.file) {
        // Muted music isn't decoded, either.
        if (volume == 0 && HasFaded(voice))
            voice.stream = nullptr;
        else if (voice.stream)
            voice.stream->loops = user.loop;
        else if (volume > 0)
            voice.stream = std::make_unique<SoundStream>(source, voice.file, user.Position(), user.loop);
        return;
    }
    ALint state = 0;
    alGetSourcei(source, AL_SOURCE_STATE, &state);
    if (state == AL_INITIAL) alSourcePlay(source);
}

Vec3 PlaceListener() {
    Ref<AudioListener> listener = AudioListener::Current();
    const Transform* ears = listener ? &listener->Node().transform : nullptr;
    const Vec3 place = ears ? ears->Position() : Vec3();
    const Vec3 ahead = ears ? ears->Forward() : Vec3(0, 0, 1), up = ears ? ears->Up() : Vec3(0, 1, 0);
    const std::array<float, 6> directions{ahead.x, ahead.y, -ahead.z, up.x, up.y, -up.z};
    alListener3f(AL_POSITION, place.x, place.y, -place.z);
    alListenerfv(AL_ORIENTATION, directions.data());
    return place;
}

}

std::shared_ptr<const SoundBuffer> SoundBuffer::Make(std::span<const std::int16_t> values, int channels, int rate) {
    if (!device || channels < 1 || channels > 2) return nullptr;
    ALuint id = 0;
    alGenBuffers(1, &id);
    alBufferData(id, channels == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, values.data(),
                 static_cast<ALsizei>(values.size_bytes()), rate);
    return std::shared_ptr<const SoundBuffer>(new SoundBuffer(id));
}

SoundBuffer::~SoundBuffer() {
    if (device) alDeleteBuffers(1, &id_);
}

bool OpenAudioDevice() {
    if (device) return true;
    setenv("ALSOFT_CONF", (Folders().streamingAssets + "/alsoft.conf").c_str(), 0);
    {
        const QuietTerminal quiet;
        device = alcOpenDevice(nullptr);
    }
    context = device ? alcCreateContext(device, nullptr) : nullptr;
    if (context && alcMakeContextCurrent(context)) return true;
    CloseAudioDevice();
    LogWarning("There is no sound device: all sounds are silent");
    return false;
}

void CloseAudioDevice() {
    for (Voice& voice : Voices()) Release(voice);
    alcMakeContextCurrent(nullptr);
    if (context) alcDestroyContext(std::exchange(context, nullptr));
    if (device) alcCloseDevice(std::exchange(device, nullptr));
}

bool HasAudioDevice() { return device != nullptr; }

void PauseAudioDevice(bool paused) {
    if (device) paused ? alcDevicePauseSOFT(device) : alcDeviceResumeSOFT(device);
}

void AddVoice(AudioSource& source) {
    for (const Voice& voice : Voices())
        if (voice.user == Ref(&source)) return;
    Voices().push_back({&source});
}

void UpdateAudio() {
    auto& voices = Voices();
    const Vec3 ears = device ? PlaceListener() : Vec3();
    std::erase_if(voices, [&](Voice& voice) {
        if (!voice.user || !voice.user->IsPlaying()) {
            if (!HasFaded(voice)) return false;
            Release(voice);
            return true;
        }
        if (!device) return false;
        if (voice.version != voice.user->Version()) Start(voice, *voice.user);
        if (voice.source) Follow(voice, *voice.user, ears);
        return false;
    });
}

std::int64_t SoundNow() { return Time().UnscaledNow() - skipped; }
void SkipSoundTime(std::int64_t nanoseconds) { skipped += nanoseconds; }

}
