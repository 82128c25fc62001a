#include "game/battle/duel/PVPMatchingUI.hpp"
#include "engine/animation/Tween.hpp"
#include "engine/render/Screen.hpp"
#include "engine/ui/Text.hpp"
#include "framework/core/TimeHelper.hpp"
#include "framework/storage/AppSetting.hpp"
#include "game/base/AudioDefine.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/battle/duel/PVPController.hpp"

namespace Proj_vekt::UI::MainMenu {

void PVPMatchingUI::InitializeLater() {
    Extension::PlayerVoice(AudioDefine::PvpVs);
    Get<engine::Text>("text_tip")->SetText(GameModule::Lang().Get("Arena.15"));
    const float width = static_cast<float>(engine::TheScreen().Width());
    const float height = static_cast<float>(engine::TheScreen().Height()) + AppSetting::BangsPixel;
    const float ratio = 1080.f / 1920 / (width / height);
    if (ratio > 1)
        for (const char* half : {"bg1", "bg2"}) Get(half)->transform.SetLocalScale({ratio, ratio, 1});
}

void PVPMatchingUI::MatchEnd() {
    if (!sceneObject) return CloseSelf();
    Get<engine::Text>("text_tip")->SetText(GameModule::Lang().Get("Arena.16"));
    if (const ArenaRow opponent = PVPController::I().AiPlayer) {
        Ref<engine::Text> name = Get<engine::Text>("txt_foe");
        name->SetText(opponent->nm);
        name->Node().transform.SetLocalScale({});
        ScaleTo(&name->Node(), 1, 0.3).SetEase(Ease::OutBack);
    }
    TimeHelper::Delay(1, Action(this, [this] { CloseSelf(); }));
}

}
