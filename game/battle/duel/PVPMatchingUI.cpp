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
#include "game/battle/level/LevelControl.hpp"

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

void PVPMatchingUI::EndWith(Action end) {
    if (!sceneObject) return end();
    Get<engine::Text>("text_tip")->SetText(GameModule::Lang().Get("Arena.16"));
    TimeHelper::Delay(1, end);
}

void PVPMatchingUI::MatchEnd() {
    EndWith({this, &PVPMatchingUI::CloseSelf});
    const ArenaRow opponent = PVPController::I().AiPlayer;
    if (!opponent || !sceneObject) return;
    Ref<engine::Text> name = Get<engine::Text>("txt_foe");
    name->SetText(opponent->nm);
    name->Node().transform.SetLocalScale({});
    ScaleTo(&name->Node(), 1, 0.3).SetEase(Ease::OutBack);
}

void PVPMatchingUI::MatchDefeat() {
    EndWith({this, [this] {
                 PVPController::I().Clear();
                 PVPController::I().IsExitFromPvPModel = true;
                 LevelControl::I().SetPlaySate(Constant::PlayStateEnum::Exit, false);
                 CloseSelf();
             }});
}

}
