#pragma once
#include "framework/media/AudioCompositeBase.hpp"

namespace GameFramework {

// Plays all that is heard the same everywhere: music, buttons, battle.
//
//     int guid = UIAudioManager::Instance().Play(AudioCompositeType::Parallel, {1001})[0];
//     UIAudioManager::Instance().StopParallelAudioByGUID(guid);
class UIAudioManager {
public:
    static UIAudioManager& Instance();
    // The next use starts without groups.
    static void Destroy();

    // Parallel plays answer the GUIDs of their sounds.
    std::vector<int> Play(AudioCompositeType type, const std::vector<int>& ids);
    void StopParallelAudioByGUID(int guid);
    void StopAll();
    void PauseAll(bool pause);
    void PauseParallerNode(bool pause);
    // All for VoiceType::All.
    void StopParallelNode(VoiceType voiceType);
    void StopSingleNode(bool stop);

private:
    Own<AudioCompositeBase> groups_[3]; // by type
};

// Plays sounds that stand on an object of the scene.
class SceneAudioManager {
public:
    static SceneAudioManager& Instance();

    // Only parallel plays.
    void Play(AudioCompositeType type, Ref<SceneObject> target, const std::vector<int>& ids);
    void StopAll();
    void PauseAll(bool pause);
    void PauseParallerNode(bool pause) { PauseAll(pause); }
    void Destroy() { StopAll(); }

private:
    Own<AudioCompositeBase> group_;
};

}
