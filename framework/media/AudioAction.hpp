#pragma once
#include "engine/audio/AudioSource.hpp"
#include "framework/core/GameFramework.hpp"
#include "framework/media/AudioData.hpp"

namespace GameFramework {

// One sound that is played: it loads its clip, follows the player's volume, fades in and out where its row says so, and
// tells when it starts and ends. The sound groups make and hold them.
class AudioAction : public Counted {
public:
    struct Handlers {
        Callback<void(AudioAction&)> started;
        // Exactly once, however it ends. It was heard, unless it was stopped before, or its end was cut off.
        Callback<void(AudioAction&, bool heardOut)> ended;
    };
    // Played below this object.
    AudioAction(const AudioData& data, Ref<SceneObject> parent, Handlers handlers);

    void Play();
    // Fades out first where the row has fades; a second stop cuts that short. One that is still loading never starts.
    void Stop();
    void Cut() { End(false); }
    // One that is still loading begins when it is resumed.
    void Pause(bool pause);

    int GetAudioGuid() const { return static_cast<int>(Number()); }
    GameFramework::VoiceType VoiceType() const { return data_.VoiceType; }
    Ref<AudioSource> GetAudioSource() const { return source_; }

private:
    enum class State {
        New,
        Loading,
        Playing,
        Turning, // a loop fades out at its end, to begin again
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
    // The part of the full volume, and where the running fade began.
    float fade_ = 1, fadeFrom_ = 1, fadeTime_ = 0;
    bool fadesIn_ = false, paused_ = false;
    int hostSound_ = 0, updateId_ = 0;
};

}
