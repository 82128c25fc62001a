#pragma once
#include "engine/scene/SceneObject.hpp"
#include "framework/media/UIAudioManager.hpp"
#include "framework/ui/LangModule.hpp"
#include "framework/ui/lang/UILangText.hpp"
#include "game/base/AudioDefine.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

struct Extension {
    // Plays the sounds of screens and battle, unless the player has switched them off. Hits on towers and hits on
    // soldiers are each heard at most once a second.
    static void PlayerVoice(UIAudioManager& manager, AudioCompositeType kind, int audioId);
    static void PlayerVoice(int audioId, AudioCompositeType kind = AudioCompositeType::Parallel) {
        PlayerVoice(UIAudioManager::Instance(), kind, audioId);
    }
    // A starting level stops all sounds, so play the click after that.
    static void PlayClick(AudioCompositeType kind = AudioCompositeType::Parallel) {
        PlayerVoice(AudioDefine::button01, kind);
    }

    // Fills in the placeholders of a node's localised text.
    template<class... Args>
    static void LangSetValue(LangModule& lang, Ref<SceneObject> node, const Args&... args) {
        if (Ref<UILangText> text = LangTextOf(node)) text->SetValue(lang.GetFormat(text->Key(), args...));
    }

private:
    // Logs a message if the node has none.
    static Ref<UILangText> LangTextOf(Ref<SceneObject> node);
};

}
