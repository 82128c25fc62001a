#pragma once
#include "framework/media/AudioCompositeBase.hpp"

namespace GameFramework {

// Plays everything that sounds the same everywhere: music, buttons, battle.
//
//     int guid = UIAudioManager::Instance().Play(AudioCompositeType::Parallel, {1001})[0];
//     UIAudioManager::Instance().StopParallelAudioByGUID(guid);
class UIAudioManager {
public:
    static UIAudioManager& Instance();
    // Forgets all groups; the next use creates new ones.
    static void Destroy();

    // Parallel play returns the sounds' GUIDs.
    std::vector<int> Play(AudioCompositeType type, const std::vector<int>& ids);
    void StopParallelAudioByGUID(int guid);
    void StopAll();
    void PauseAll(bool pause);
    void PauseParallerNode(bool pause);
    // VoiceType::All stops them all.
    void StopParallelNode(VoiceType voiceType);
    void StopSingleNode(bool stop);

private:
    Own<AudioCompositeBase> groups_[3]; // by type
};

// Plays sounds that come from an object in the scene.
class SceneAudioManager {
public:
    static SceneAudioManager& Instance();

    // Supports only parallel play.
    void Play(AudioCompositeType type, Ref<SceneObject> target, const std::vector<int>& ids);
    void StopAll();
    void PauseAll(bool pause);
    void PauseParallerNode(bool pause) { PauseAll(pause); }
    void Destroy() { StopAll(); }

private:
    Own<AudioCompositeBase> group_;
};

}
