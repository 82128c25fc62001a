#include "app/host/SoundEffects.hpp"
#include "engine/base/Log.hpp"
#include "engine/data/Files.hpp"
#include "engine/scene/World.hpp"

namespace host {

using namespace engine;

SoundEffects::~SoundEffects() {
    Destroy(node_);
    for (const auto& [path, clip] : clips_) Destroy(clip);
}

Ref<AudioClip> SoundEffects::Load(const std::string& path) {
    if (auto known = clips_.find(path); known != clips_.end()) return known->second;
    Ref<AudioClip>& clip = clips_[path];
    const std::string file = path.starts_with('/') ? path : Folders().streamingAssets + "/" + path;
    try {
        if (FileExists(file)) clip = MakeAudioClip(path, ReadFile(file));
    } catch (...) {
        LogError("The sound effect \"" + path + "\"", std::current_exception());
    }
    return clip;
}

void SoundEffects::Preload(const std::string& path) { Load(path); }

void SoundEffects::Unload(const std::string& path) {
    if (auto node = clips_.extract(path)) Destroy(node.mapped());
}

int SoundEffects::Play(const std::string& path, bool loop, float pitch, float pan, float gain) {
    const Ref<AudioClip> clip = Load(path);
    if (!clip) return 0;
    if (!node_) {
        node_ = NewObject("SoundEffects");
        TheWorld().Keep(node_);
    }
    // Remove the sounds that have ended.
    std::erase_if(sounds_, [](const Sound& sound) {
        const bool ended = !sound.source || (!sound.source->IsPlaying() && !sound.source->IsPaused());
        if (ended) Destroy(sound.source);
        return ended;
    });
    const Ref<AudioSource> source = node_->Add<AudioSource>();
    source->clip = clip;
    source->loop = loop;
    source->pan = pan;
    source->volume = gain * volume_;
    source->SetPitch(pitch);
    source->Play();
    sounds_.push_back({++lastNumber_, gain, source});
    return lastNumber_;
}

Ref<AudioSource> SoundEffects::Find(int sound) const {
    for (const Sound& each : sounds_)
        if (each.number == sound) return each.source;
    return nullptr;
}

void SoundEffects::Pause(int sound) {
    if (const Ref<AudioSource> source = Find(sound)) source->Pause();
}
void SoundEffects::Resume(int sound) {
    if (const Ref<AudioSource> source = Find(sound)) source->Resume();
}
void SoundEffects::Stop(int sound) {
    if (const Ref<AudioSource> source = Find(sound)) source->Stop();
}
void SoundEffects::PauseAll() {
    for (const Sound& sound : sounds_) Pause(sound.number);
}
void SoundEffects::ResumeAll() {
    for (const Sound& sound : sounds_) Resume(sound.number);
}
void SoundEffects::StopAll() {
    for (const Sound& sound : sounds_) Stop(sound.number);
}

void SoundEffects::SetVolume(float volume) {
    volume_ = volume;
    for (const Sound& sound : sounds_)
        if (sound.source) sound.source->volume = sound.gain * volume_;
}

}
