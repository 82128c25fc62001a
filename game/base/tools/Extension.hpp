#pragma once
#include "engine/scene/SceneObject.hpp"
#include "framework/media/UIAudioManager.hpp"
#include "framework/ui/LangModule.hpp"
#include "framework/ui/lang/UILangText.hpp"
#include "game/base/AudioDefine.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

struct Extension {
    // The way to play the sounds of screens and battle: silent when the player has switched them off. Hits of towers and
    // of soldiers are heard once a second each, however many there are.
    static void PlayerVoice(UIAudioManager& manager, AudioCompositeType kind, int audioId);
    // The same for what is heard the same everywhere, such as a pressed button.
    static void PlayerVoice(int audioId, AudioCompositeType kind = AudioCompositeType::Parallel) {
        PlayerVoice(UIAudioManager::Instance(), kind, audioId);
    }
    // A level that begins ends what sounds already: play it after that.
    static void PlayClick(AudioCompositeType kind = AudioCompositeType::Parallel) {
        PlayerVoice(AudioDefine::button01, kind);
    }

    // Fills the places in a node's localised text.
    template<class... Args>
    static void LangSetValue(LangModule& lang, Ref<SceneObject> node, const Args&... args) {
        if (Ref<UILangText> text = LangTextOf(node)) text->SetValue(lang.GetFormat(text->Key(), args...));
    }

private:
    // Logged when the node has none.
    static Ref<UILangText> LangTextOf(Ref<SceneObject> node);
};

}
