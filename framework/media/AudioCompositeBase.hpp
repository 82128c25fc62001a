#pragma once
#include "framework/media/AudioAction.hpp"

namespace GameFramework {

// A group of sounds, created by AudioManager and kept by UIAudioManager and SceneAudioManager. It announces its sounds
// with the messages "AudioPlayStart" and "AudioPlayEnd", which carry the sound's GUID.
class AudioCompositeBase : public Counted {
public:
    AudioCompositeBase(Ref<SceneObject> parent, int id, const std::string& name);

    int GetNodeId() const { return id_; }
    // Parallel groups return the sounds' GUIDs, with 0 for ids without a row.
    virtual std::vector<int> Play(const std::vector<int>& ids) = 0;
    // Plays under this object, as do later calls. Only parallel groups support this.
    virtual std::vector<int> Play(Ref<SceneObject> target, const std::vector<int>& ids) { return {}; }
    // Also stops sounds that are still loading. Only parallel groups look at the voice type.
    virtual void Stop(VoiceType voiceType = VoiceType::All);
    void StopByGUID(int guid);
    void Pause(bool pause);

    // Stops all sounds. The group is gone once the last one has faded out.
    void Drop();
    // The same, but at once, without fades.
    void Cut();

protected:
    // Null if the id has no row, or the row has an unknown way to play.
    Own<AudioAction> NewAudio(int audioId, bool endless = true);
    void Start(Own<AudioAction> action);
    // Called when a sound has left the list.
    virtual void OnLeft() {}

    std::vector<Own<AudioAction>> actions_; // started and not ended yet
    Ref<SceneObject> root_;

private:
    void OnStarted(AudioAction& action);
    void OnEnded(AudioAction& action, bool heardOut);
    void LeaveWhenSilent();

    Ref<SceneObject> ownObject_;
    int id_;
    bool dropped_ = false;
};

// Plays all sounds at once.
class AudioParallel : public AudioCompositeBase {
public:
    using AudioCompositeBase::AudioCompositeBase;
    std::vector<int> Play(const std::vector<int>& ids) override;
    std::vector<int> Play(Ref<SceneObject> target, const std::vector<int>& ids) override;
};

// Plays one sound after another; endless ones play once.
class AudioSequence : public AudioCompositeBase {
public:
    using AudioCompositeBase::AudioCompositeBase;
    std::vector<int> Play(const std::vector<int>& ids) override;
    void Stop(VoiceType voiceType) override;

protected:
    void OnLeft() override { PlayNext(); }

private:
    void PlayNext();
    std::vector<Own<AudioAction>> queue_;
};

// Plays one sound at a time: a new one ends the old one, and starts when that has faded out.
class AudioSingle : public AudioCompositeBase {
public:
    using AudioCompositeBase::AudioCompositeBase;
    std::vector<int> Play(const std::vector<int>& ids) override;
    void Stop(VoiceType voiceType) override;

protected:
    void OnLeft() override { PlayNext(); }

private:
    void PlayNext();
    Own<AudioAction> next_;
};

}
