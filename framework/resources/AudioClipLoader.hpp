#pragma once
#include "engine/audio/AudioSource.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Loads sounds and creates the objects that play them. Paths include the extension: "Audio/UI/Click.ogg".
struct AudioClipLoader {
    // An id that isn't in use.
    static int RandomId(int min, int max, const std::vector<int>& used = {});

    static Ref<AudioSource> CreateAudioSource(Ref<SceneObject> parent, const std::string& name);
    static void DestroyAudioSource(Ref<AudioSource> source);

    // Null unless it is already loaded; then this counts as a load.
    static Ref<AudioClip> TakeLoadedClip(const std::string& resPath);
    // Null if there is no such clip. Otherwise each load needs its own UnLoadAudioClip.
    static Result<Ref<AudioClip>> LoadAudioClip(const std::string& resPath);
    static void UnLoadAudioClip(const std::string& resPath);
};

}
