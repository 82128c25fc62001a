#pragma once
#include "engine/audio/AudioSource.hpp"
#include "framework/core/GameFramework.hpp"
#include "framework/media/AudioData.hpp"

namespace GameFramework {

// One playing sound. It loads its clip, follows the player's volume setting, fades if its row says so, and reports its
// start and end. The sound groups create and hold these.
class AudioAction : public Counted {
public:
    struct Handlers {
        Callback<void(AudioAction&)> started;
        // Called exactly once, however the sound ends. heardOut is false if it never started or was cut off.
        Callback<void(AudioAction&, bool heardOut)> ended;
    };
    // The sound is played under parent.
    AudioAction(const AudioData& data, Ref<SceneObject> parent, Handlers handlers);

    void Play();
    // Fades out first if the row has fades; stopping again ends the fade. A sound that is still loading never starts.
    void Stop();
    void Cut() { End(false); }
    // A sound that is still loading starts once it is resumed.
    void Pause(bool pause);

    int GetAudioGuid() const { return static_cast<int>(Number()); }
    GameFramework::VoiceType VoiceType() const { return data_.VoiceType; }
    Ref<AudioSource> GetAudioSource() const { return source_; }

private:
    enum class State {
        New,
        Loading,
        Playing,
        Turning, // a loop is fading out, to start again
        FadingOut,
        Ended
    };
    bool Fades() const { return data_.Ptype == AudioActionType::Fade || data_.Ptype == AudioActionType::LoopFade; }
    bool Loops() const { return data_.Ptype == AudioActionType::Loop || data_.Ptype == AudioActionType::LoopFade; }
    float RowVolume() const { return data_.Vol > 0 ? data_.Vol : 1; }
    Routine Load();
    void StartSource(Ref<AudioClip> clip);
    int PlayOnHost() const;
    void Update();
    void UpdateFade();
    bool HasPlayedOut() const;
    void StartFade(bool in);
    void OnGlobalVolumeChange(const Values& args);
    void ApplyVolume();
    void End(bool heardOut);

    const AudioData data_;
    Ref<SceneObject> parent_;
    Handlers handlers_;
    Ref<AudioSource> source_;
    State state_ = State::New;
    float setting_ = 1;
    // The share of the full volume, and its value when the current fade began.
    float fade_ = 1, fadeFrom_ = 1, fadeTime_ = 0;
    bool fadesIn_ = false, paused_ = false;
    int hostSound_ = 0, updateId_ = 0;
};

}
