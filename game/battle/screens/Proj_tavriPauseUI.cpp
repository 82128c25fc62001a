#include "game/battle/screens/Proj_tavriPauseUI.hpp"
#include "engine/animation/AnimationPlayer.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/ads/ADHelper.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/battle/level/LevelControl.hpp"

namespace Proj_vekt::UI::MainMenu {

using Constant::PlayStateEnum;

void Proj_tavriPauseUI::InitializeLater() {
    ShowSwitches();
    stateBefore = LevelControl::I().CurPlayState;
    if (stateBefore != PlayStateEnum::Running) {
        SetVisible(false); // so that it doesn't flash up
        return CloseSelf();
    }
    LevelControl::I().SetPlaySate(PlayStateEnum::Pause, false);
    GameModule::ADHelper().ReportGameRunOrPause(true, GameModule::LocalData()->LevelID());
    AddClick(Get<Button>("RunBtn"), this, &Proj_tavriPauseUI::OnResumeClick);
}

Routine Proj_tavriPauseUI::OpenAnimCustomize() {
    // The animation runs on while the game is paused.
    Ref<AnimationPlayer> opening = Get<AnimationPlayer>("main");
    co_await Until([opening] { return !opening || !opening->IsPlaying(); });
}

void Proj_tavriPauseUI::OpenLater() {
    ListenToSwitches();
    AddClick(Get<Button>("btn_again"), this, &Proj_tavriPauseUI::OnAgainClick);
    AddClick(Get<Button>("btn_home"), this, &Proj_tavriPauseUI::OnHomeClick);
}

void Proj_tavriPauseUI::OnResumeClick() {
    if (LevelControl::I().CurPlayState == PlayStateEnum::Pause) {
        Extension::PlayClick();
        LevelControl::I().SetPlaySate(stateBefore, false);
        GameModule::ADHelper().ReportGameRunOrPause(false, GameModule::LocalData()->LevelID());
    }
    CloseSelf();
}

void Proj_tavriPauseUI::OnAgainClick() {
    LevelControl::I().SetPlaySate(PlayStateEnum::Again, false);
    Extension::PlayClick();
    CloseSelf();
}

void Proj_tavriPauseUI::OnHomeClick() {
    Extension::PlayClick(AudioCompositeType::Single);
    LevelControl::I().SetPlaySate(PlayStateEnum::Exit, false);
    GameModule::ADHelper().ReportLevelState(ReportLevelEnum::Jump, LevelControl::I().CurLevel());
    GameModule::ADHelper().InitInsertAdData2();
    CloseSelf();
}

}
