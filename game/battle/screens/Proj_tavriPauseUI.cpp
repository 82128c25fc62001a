#include "game/battle/screens/Proj_tavriPauseUI.hpp"
#include "engine/animation/AnimationPlayer.hpp"
#include "framework/storage/GlobalData.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/AudioControl.hpp"
#include "game/base/ads/ADHelper.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/battle/level/LevelControl.hpp"

namespace Proj_vekt::UI::MainMenu {

using Constant::PlayStateEnum;

void Proj_tavriPauseUI::InitializeLater() {
    ShowSwitches();
    stateBefore = LevelControl::I().CurPlayState;
    if (stateBefore != PlayStateEnum::Running) {
        SetVisible(false); // not even for a moment
        return CloseSelf();
    }
    LevelControl::I().SetPlaySate(PlayStateEnum::Pause, false);
    ADHelper::Instance().ReportGameRunOrPause(true, GameModule::LocalData()->LevelID());
    AddClick(Get<Button>("RunBtn"), this, &Proj_tavriPauseUI::OnResumeClick);
}

Routine Proj_tavriPauseUI::OpenAnimCustomize() {
    // It runs on while the game stands still.
    Ref<AnimationPlayer> opening = Get<AnimationPlayer>("main");
    co_await Until([opening] { return !opening || !opening->IsPlaying(); });
}

void Proj_tavriPauseUI::OpenLater() {
    AddClick(Get<Button>("btn_sound"), this, &Proj_tavriPauseUI::OnSoundClick);
    AddClick(Get<Button>("btn_music"), this, &Proj_tavriPauseUI::OnMusicClick);
    AddClick(Get<Button>("btn_shock"), this, &Proj_tavriPauseUI::OnShockClick);
    AddClick(Get<Button>("btn_again"), this, &Proj_tavriPauseUI::OnAgainClick);
    AddClick(Get<Button>("btn_home"), this, &Proj_tavriPauseUI::OnHomeClick);
}

// ---- The ways on

void Proj_tavriPauseUI::OnResumeClick() {
    if (LevelControl::I().CurPlayState == PlayStateEnum::Pause) {
        Extension::PlayClick();
        LevelControl::I().SetPlaySate(stateBefore, false);
        ADHelper::Instance().ReportGameRunOrPause(false, GameModule::LocalData()->LevelID());
    }
    CloseSelf();
}

void Proj_tavriPauseUI::OnAgainClick() {
    Extension::PlayClick();
    LevelControl::I().SetPlaySate(PlayStateEnum::Again, false);
    CloseSelf();
}

void Proj_tavriPauseUI::OnHomeClick() {
    Extension::PlayClick(AudioCompositeType::Single);
    LevelControl::I().SetPlaySate(PlayStateEnum::Exit, false);
    ADHelper::Instance().ReportLevelState(ReportLevelEnum::Jump, LevelControl::I().CurLevel());
    ADHelper::Instance().InitInsertAdData2();
    CloseSelf();
}

// ---- The switches

void Proj_tavriPauseUI::ShowSwitches() {
    auto show = [this](const std::string& name, bool on) {
        Get("img_" + name + "_on")->SetActive(on);
        Get("img_" + name + "_off")->SetActive(!on);
    };
    show("sound", AudioControl::I().IsSoundEffect());
    show("music", AudioControl::I().IsMusicEffect());
    show("shock", GlobalData::Vibration == 1);
}

void Proj_tavriPauseUI::OnSoundClick() {
    Extension::PlayClick(AudioCompositeType::Single);
    AudioControl::I().SetSoundEffect(!AudioControl::I().IsSoundEffect());
    ShowSwitches();
}

void Proj_tavriPauseUI::OnMusicClick() {
    Extension::PlayClick(AudioCompositeType::Single);
    AudioControl::I().SetMusicEffect(!AudioControl::I().IsMusicEffect());
    ShowSwitches();
}

void Proj_tavriPauseUI::OnShockClick() {
    Extension::PlayClick(AudioCompositeType::Single);
    GlobalData::Vibration = GlobalData::Vibration == 1 ? 0 : 1;
    ShowSwitches();
}

}
