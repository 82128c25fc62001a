#pragma once
#include "engine/audio/AudioSource.hpp"
#include <map>

namespace host {

// Plays short sounds from Ogg Vorbis files, like the phone's own player. Paths are relative to the content that comes
// with the application, unless they begin with "/".
//
//     int click = effects.Play("Android/game/audio/once/Click", false);
//     effects.Stop(click);
class SoundEffects {
public:
    ~SoundEffects();

    // Otherwise a sound is loaded when it is first played.
    void Preload(const std::string& path);
    void Unload(const std::string& path);

    // Returns the number for the calls below, or 0 if there is no such sound. Pan goes from -1 (left) to 1 (right).
    int Play(const std::string& path, bool loop, float pitch = 1, float pan = 0, float gain = 1);
    void Pause(int sound);
    void Resume(int sound);
    void Stop(int sound);
    void PauseAll();
    void ResumeAll();
    void StopAll();

    // The volume of all effects, on top of each one's gain.
    float Volume() const { return volume_; }
    void SetVolume(float volume);

private:
    struct Sound {
        int number = 0;
        float gain = 1;
        engine::Ref<engine::AudioSource> source;
    };
    engine::Ref<engine::AudioClip> Load(const std::string& path);
    engine::Ref<engine::AudioSource> Find(int sound) const;

    std::map<std::string, engine::Ref<engine::AudioClip>> clips_;
    std::vector<Sound> sounds_;
    engine::Ref<engine::SceneObject> node_;
    int lastNumber_ = 0;
    float volume_ = 1;
};

}
