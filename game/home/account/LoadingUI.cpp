#include "game/home/account/LoadingUI.hpp"
#include "framework/ui/UpdateManager.hpp"
#include "game/base/tools/GameDefine.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/home/MenuTabUI.hpp"
#include "game/home/Proj_tavriStartUI.hpp"
#include "game/home/account/GameEntry.hpp"

namespace Proj_vekt::UI::MainMenu {
namespace {

// Goes on whatever becomes of the cover: without it nothing would be open any more.
Routine Rebuild() {
    UIControl::I().CloseAllUI();
    co_await EndOfFrame();
    ShowChosenSkins();
    co_await EndOfFrame();
    co_await GameModule::UI().Show<Proj_tavriStartUI>()->Await();
    GameDefine::ShowUI<MenuTabUI>(true);
    co_await EndOfFrame();
    co_await Until([] { return LevelControl::I().CurPlayState == Constant::PlayStateEnum::StartUI; });
    GameModule::UI().Close<LoadingUI>();
}

}

void LoadingUI::RefreshAfterLoad() {
    StopRoutine(refreshing_);
    refreshing_ = UpdateManager::Instance()->StartRoutine(Rebuild());
}

void LoadingUI::End() {
    if (!refreshing_) GameModule::UI().Close<LoadingUI>();
}

}
