#include "game/home/account/LoadingUI.hpp"
#include "framework/ui/UpdateManager.hpp"
#include "game/base/tools/GameDefine.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/home/MenuTabUI.hpp"
#include "game/home/Proj_tavriStartUI.hpp"
#include "game/home/account/GameEntry.hpp"

namespace Proj_vekt::UI::MainMenu {
namespace {

// A battle belongs to the previous save. It would continue behind the cover, which waits for the home screen.
Routine LeaveBattle(Ref<LevelControl> level) {
    using State = Constant::PlayStateEnum;
    if (level && level->CurPlayState > State::StartUI) level->SetPlaySate(State::Exit, false);
    co_await Until([level] { return !level || level->CurPlayState == State::StartUI; });
}

// Continues whatever happens to the cover; otherwise no screen would be left open.
Routine Rebuild() {
    const Ref<LevelControl> level = &LevelControl::I();
    co_await LeaveBattle(level);
    if (!level) co_return;
    UIControl::I().CloseAllUI();
    co_await EndOfFrame();
    ShowChosenSkins();
    co_await EndOfFrame();
    co_await GameModule::UI().Show<Proj_tavriStartUI>()->Await();
    GameDefine::ShowUI<MenuTabUI>(true);
    co_await EndOfFrame();
    co_await LeaveBattle(level); // including one that began meanwhile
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
