#include "game/battle/screens/GiveGiftUI.hpp"
#include "common/ads/UIVideoBtn.hpp"
#include "engine/animation/AnimationPlayer.hpp"
#include "engine/animation/Animator.hpp"
#include "framework/core/Utils.hpp"
#include "framework/storage/GlobalData.hpp"
#include "framework/ui/TransitionAnima.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/tables/rows/BattleRows.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/battle/scene/GameControl.hpp"
#include "game/battle/screens/Proj_tavriOverUI.hpp"

namespace Proj_vekt::UI::MainMenu {
namespace {

// The boxes, by their animators.
constexpr const char* FirstBox = "vekt_lihe_eff01";
constexpr const char* SecondBox = "vekt_lihe_eff02";

}

void GiveGiftUI::InitializeLater() {
    firstSkin = GetArg<int>();
    secondSkin = GameModule::LocalData()->FindGiftSkin(SoldierType::Attack);
    Get("root_model")->SetActive(false);
}

Routine GiveGiftUI::OpenAnimCustomize() {
    Ref<AnimationPlayer> opening = sceneObject->Get<AnimationPlayer>();
    co_await Until([opening] { return !opening || !opening->IsPlaying(); });
}

void GiveGiftUI::OpenLater() {
    AddClick(Get<Button>("btn_open"), {this, [this] { StartRoutine(OpenFirst()); }});
    AddClick(Get<Button>("btn_receive"), {this, [this] { StartRoutine(Receive()); }});
    for (const char* button : {"btn_receive2", "btn_thanks"})
        AddClick(Get<Button>(button), this, &GiveGiftUI::CloseSelf);
    Get<UIVideoBtn>("btn_another")->AddVideoPlayCallBack({this, &GiveGiftUI::OnVideoResult});
}

void GiveGiftUI::CloseBefore() {
    Get<UIVideoBtn>("btn_another")->SetInteractable(false);
    for (const char* part : {"lihe_light", "root_model"})
        if (Ref<SceneObject> node = Get(part)) node->SetActive(false);
}

Routine GiveGiftUI::CloseAnimCustomize() { co_await RealSeconds(TransitionAnima::Duration); }

void GiveGiftUI::CloseSelf() {
    if (Ref<Proj_tavriOverUI> victory = GameModule::UI().GetUI<Proj_tavriOverUI>()) victory->CloseSelf();
    BaseUI::CloseSelf();
}

void GiveGiftUI::ShowModel(int skinId) {
    const SkinConfig* skin = GameModule::Config().dicSkin.Find(skinId);
    if (!skin) return;
    Ref<SceneObject> root = Get("root_model");
    Utils::ClearChild(root);
    GameControl::I().ShowRenderModel(skin->prefabId, {}, Quat(1, 0, 0, 0), 1300, "", root);
}

// ---- The first one

Routine GiveGiftUI::OpenFirst() {
    Extension::PlayClick();
    Get("btn_open")->SetActive(false);
    Get<Animator>(FirstBox)->SetInteger("gift", 1);
    co_await Seconds(1);
    Extension::PlayerVoice(AudioDefine::unlockSkin);
    Get("btn_receive")->SetActive(true);
    ShowModel(firstSkin);
    Get("root_model")->SetActive(true);
    co_await Seconds(0.5);
    Get(FirstBox)->Parent()->SetActive(false);
}

Routine GiveGiftUI::Receive() {
    Extension::PlayClick();
    for (const char* part : {"lihe_light", "btn_receive", "root_model"}) Get(part)->SetActive(false);
    if (secondSkin == 0 || !GlobalData::ActiveVideoBtn()) {
        CloseSelf();
        co_return;
    }
    ShowModel(secondSkin);
    Get(SecondBox)->Parent()->SetActive(true);
    for (const char* part : {"lihe_light", "btn_another"}) Get(part)->SetActive(true);
    co_await Seconds(1);
    if (secondSkin != 0) Get("btn_thanks")->SetActive(true);
}

// ---- The second one

void GiveGiftUI::OnVideoResult(bool watched) {
    if (!watched) return CloseSelf();
    ToolControl::I().ToolChange(std::exchange(secondSkin, 0), 1, true, "CoinCost");
    Get("btn_another")->SetActive(false);
    Get("btn_thanks")->SetActive(false);
    StartRoutine(OpenSecond());
}

Routine GiveGiftUI::OpenSecond() {
    Get<Animator>(SecondBox)->SetInteger("gift", 1);
    co_await Seconds(1);
    Extension::PlayerVoice(AudioDefine::unlockSkin);
    Get("root_model")->SetActive(true);
    Get("btn_receive2")->SetActive(true);
    co_await Seconds(2);
    Get(SecondBox)->Parent()->SetActive(false);
}

}
