#include "game/base/tools/Extension.hpp"
#include "framework/core/CLog.hpp"
#include "game/base/AudioControl.hpp"
#include "game/base/GameModule.hpp"

namespace Proj_vekt {

void Extension::PlayerVoice(UIAudioManager& manager, AudioCompositeType kind, int audioId) {
    if (!AudioControl::I().IsSoundEffect()) return;
    if (audioId == AudioDefine::HitShip || audioId == AudioDefine::HitStar) {
        static std::int64_t lastShip = 0, lastStar = 0;
        std::int64_t& last = audioId == AudioDefine::HitShip ? lastShip : lastStar;
        std::int64_t now = GameModule::Time().GetNowTimeLong();
        if (std::exchange(last, now) == now) return;
    }
    manager.Play(kind, {audioId});
}

Ref<UILangText> Extension::LangTextOf(Ref<SceneObject> node) {
    if (!node) return nullptr;
    Ref<UILangText> text = node->Get<UILangText>();
    if (!text) CLog::Log(Format("UILangText 不存在{0}", node->Name()));
    return text;
}

}
