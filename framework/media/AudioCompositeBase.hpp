#pragma once
#include "framework/media/AudioAction.hpp"

namespace GameFramework {

// A group of sounds. AudioManager makes them; the facades UIAudioManager and SceneAudioManager keep one of each kind. It
// tells of its sounds by the messages "AudioPlayStart" and "AudioPlayEnd", with their GUID.
class AudioCompositeBase : public Counted {
public:
    AudioCompositeBase(Ref<SceneObject> parent, int id, const std::string& name);

    int GetNodeId() const { return id_; }
    // In a parallel group, answers the sounds' GUIDs; 0 for an id that has no row.
    virtual std::vector<int> Play(const std::vector<int>& ids) = 0;
    // Below this object, from now on. Only parallel groups do that.
    virtual std::vector<int> Play(Ref<SceneObject> target, const std::vector<int>& ids) { return {}; }
    // Also what is still loading. The voice type counts in parallel groups only.
    virtual void Stop(VoiceType voiceType = VoiceType::All);
    void StopByGUID(int guid);
    void Pause(bool pause);

    // Stops all; the group is gone when the last sound has faded out.
    void Drop();
    // At once, without fades.
    void Cut();

protected:
    // None for an id without a row, or with an unknown way to play.
    Own<AudioAction> NewAudio(int audioId, bool endless = true);
    void Start(Own<AudioAction> action);
    // A sound has left the list.
    virtual void OnLeft() {}

    std::vector<Own<AudioAction>> actions_; // that were started and have not ended
    Ref<SceneObject> root_;

private:
    void OnStarted(AudioAction& action);
    void OnEnded(AudioAction& action, bool heardOut);
    void LeaveWhenSilent();

    Ref<SceneObject> ownObject_;
    int id_;
    bool dropped_ = false;
};

// Plays all at once.
class AudioParallel : public AudioCompositeBase {
public:
    using AudioCompositeBase::AudioCompositeBase;
    std::vector<int> Play(const std::vector<int>& ids) override;
    std::vector<int> Play(Ref<SceneObject> target, const std::vector<int>& ids) override;
};

// One after the other; what would loop plays once.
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

// One at a time: a new sound ends the old one and begins when that has faded out.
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
