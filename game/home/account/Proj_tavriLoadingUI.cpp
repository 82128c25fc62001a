#include "game/home/account/Proj_tavriLoadingUI.hpp"
#include "engine/app/Application.hpp"
#include "engine/base/Numbers.hpp"
#include "engine/ui/Raycaster.hpp"
#include "framework/storage/AppSetting.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/tables/Constant.hpp"
#include "game/battle/level/LevelControl.hpp"

namespace Proj_vekt::UI::MainMenu {
namespace {

// Loading fills nine tenths of the bar.
constexpr float ShareOfLoads = 0.9f;
// The part of the light at the bar's end that stays inside it.
constexpr float LightInset = 9;

}

void Proj_tavriLoadingUI::InitializeComponent() {
    mask_ = Get<Image>("MASK");
    percent_ = Get<engine::Text>("txt_loading");
    light_ = Get("handle_light");
    ShowLogo();
    if (Ref<Image> process = Get<Image>("imgProcess")) process->SetFillAmount(0);
    ShowProgress(0);
    Listen(Constant::Event::ResourceLoading, {this, &Proj_tavriLoadingUI::OnResourceLoading});
    TheApplication().targetFrameRate = AppSetting::GameFrameRate;
    const LevelControl& level = LevelControl::I();
    if (level.isSceneFinish && level.isResLoadFinish) CloseSelf(); // everything loaded before this could be seen
}

void Proj_tavriLoadingUI::CloseBefore() {
    // The player can already see and tap the home screen while the picture fades out.
    if (Ref<engine::Raycaster> taps = sceneObject ? sceneObject->Get<engine::Raycaster>() : nullptr)
        taps->SetEnabled(false);
}

void Proj_tavriLoadingUI::ShowLogo() {
    ELangType language = GameModule::Lang().LangType();
    const char* logo = "icon_en";
    if (language == ELangType::ZH_CN || language == ELangType::ZH_TW) logo = "icon_cn";
    if (language == ELangType::Po) logo = "icon_po";
    if (Ref<SceneObject> shown = Get(logo)) shown->SetActive(true);
}

void Proj_tavriLoadingUI::OnResourceLoading(const Values& args) {
    ShowProgress(Clamp01(args[1].ToFloat() * ShareOfLoads));
}

void Proj_tavriLoadingUI::ShowMaxProgress() {
    if (mask_) ShowProgress(1);
}

void Proj_tavriLoadingUI::ShowProgress(float part) {
    if (mask_) mask_->SetFillAmount(part);
    if (percent_) percent_->SetText(std::to_string(Truncate<int>(part * 100)) + "%");
    if (!light_ || !mask_) return;
    float width = mask_->Node().transform.Rect().Size().x;
    Vec3 place = light_->transform.LocalPosition();
    light_->transform.SetLocalPosition({std::min(width * part, width - LightInset), place.y, place.z});
}

}
