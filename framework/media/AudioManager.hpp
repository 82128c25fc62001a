#pragma once
#include "engine/base/OrderedMap.hpp"
#include "framework/media/AudioCompositeBase.hpp"
#include <map>

namespace GameFramework {

// Knows the table of sounds, creates the sound groups and sets the player's volumes. Games use UIAudioManager instead.
class AudioManager {
public:
    static AudioManager& Instance();

    // Reads the table "AudioConfig" and hands the short sounds to the host's player. Works once, until Destroy.
    void InitAudioManager();
    void InitAudioManager(const std::vector<AudioData>& rows);
    // Ends every sound when the game ends.
    void Destroy();

    const AudioData* GetAudioData(int id) const { return rows_.Find(id); }
    // Under the common root unless a parent is given. Null for an unknown type.
    Own<AudioCompositeBase> CreateNode(AudioCompositeType type, Ref<SceneObject> parent = nullptr);
    void DestroyNode(int id);
    void ClearNode();
    // Moves the listener to the UI camera for A2D. For A3D it stays where it is.
    void MoveAudioListen(AudioMode mode);

    // Stores the volume and sends "GlobalVolumeChange".
    void SetMusicGameVolume(VoiceType voiceType, float volume);
    void SetGameVolume(float volume);

    // The path by which the host's player knows a sound; "" if it doesn't play it.
    std::string GetAndroidAudioID(int id) const;

private:
    friend class AudioCompositeBase;
    void Forget(int groupId) { groups_.Remove(groupId); }
    void PreloadHostAudio();
    Ref<SceneObject> Root();

    Ref<AudioListener> listener_;
    Ref<SceneObject> root_;
    OrderedMap<int, Own<AudioCompositeBase>> groups_;
    OrderedMap<int, AudioData> rows_;
    std::map<int, std::string> hostPaths_;
    bool ready_ = false;
};

}
