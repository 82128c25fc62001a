#pragma once
#include "engine/base/OrderedMap.hpp"
#include "framework/media/AudioCompositeBase.hpp"
#include <map>

namespace GameFramework {

// Knows the table of sounds, makes the sound groups and holds the player's volumes. Games play through UIAudioManager.
class AudioManager {
public:
    static AudioManager& Instance();

    // Reads the table "AudioConfig" and hands the short sounds to the host's player. Once, until Destroy.
    void InitAudioManager();
    void InitAudioManager(const std::vector<AudioData>& rows);
    // Ends every sound; the game is over.
    void Destroy();

    const AudioData* GetAudioData(int id) const { return rows_.Find(id); }
    // Below the common root unless told. None for a type that does not exist.
    Own<AudioCompositeBase> CreateNode(AudioCompositeType type, Ref<SceneObject> parent = nullptr);
    void DestroyNode(int id);
    void ClearNode();
    // Where the player hears from: the camera of the UI, or wherever the listener stands.
    void MoveAudioListen(AudioMode mode);

    // Stores the volume and sends "GlobalVolumeChange".
    void SetMusicGameVolume(VoiceType voiceType, float volume);
    void SetGameVolume(float volume);

    // The path under which the host's player knows a sound; "" for all others.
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
