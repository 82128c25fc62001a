#pragma once
#include "engine/audio/AudioSource.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Brings sounds and the objects that play them. A path has its extension: "Audio/UI/Click.ogg".
struct AudioClipLoader {
    // Another one than those in use.
    static int RandomId(int min, int max, const std::vector<int>& used = {});

    static Ref<AudioSource> CreateAudioSource(Ref<SceneObject> parent, const std::string& name);
    static void DestroyAudioSource(Ref<AudioSource> source);

    // None unless it is loaded already.
    static Ref<AudioClip> TakeLoadedClip(const std::string& resPath);
    // None when there is no such clip. Each loaded clip is given back once, after its last use.
    static Result<Ref<AudioClip>> LoadAudioClip(const std::string& resPath);
    static void UnLoadAudioClip(const std::string& resPath);
};

}
