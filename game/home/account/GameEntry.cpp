#include "game/home/account/GameEntry.hpp"
#include "common/messages/CommonMsgDispatcher.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/GameStartEntry.hpp"
#include "framework/resources/StartFailure.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/GameControl.hpp"
#include "game/battle/scene/PlayerControl.hpp"
#include "game/home/UIControl.hpp"
#include "game/home/account/Proj_tavriLoadingUI.hpp"
#include "game/home/account/UserNetControl.hpp"
#include "game/home/activities/challenge/DailyChallengeControl.hpp"
#include "game/home/activities/festival/FestivalActivityControl.hpp"
#include "game/home/arena/ArenaControl.hpp"
#include "game/home/reddots/RedDotControl.hpp"
#include "game/home/shop/IapControl.hpp"
#include "game/home/tasks/ActivityAchievementTaskControl.hpp"

namespace Proj_vekt {

using UI::MainMenu::Proj_tavriLoadingUI;

Routine EnterGame() {
    GameStartEntry::EnterGame = true;
    // The first save writes every file. Do it now, while the game loads, rather than in the player's first battle.
    UserNetControl::I().timelySubmit = true;
    RedDotControl::I().InitRedDot(DetectType::PerSecond);
    Ref<LevelControl> level = &LevelControl::I();
    co_await Until([level] { return !level || level->isSceneFinish; });
    if (!level) co_return; // the player left while the game was loading

    Iap::IapControl::I().LoadProductInfo(); // the shop's table has been read by now
    CLog::LogByColor(CLog::Red, "加载StartUI");
    if (Ref<Proj_tavriLoadingUI> loading = GameModule::UI().GetUI<Proj_tavriLoadingUI>()) {
        loading->ShowMaxProgress();
        for (int frame = 0; frame < 3; ++frame) co_await EndOfFrame(); // lets the player see the full bar
    }
    ActivityAchievementTaskControl::I().OnLateInit();
    FestivalActivityControl::I().OnLateInit();
    DailyChallengeControl::I().OnLateInit();
    LevelControl::I().SetPlaySate(Constant::PlayStateEnum::First, false);
    for (const char* name : {"MenuTabUI", "Proj_tavriStartUI"}) {
        Ref<BaseUI> screen;
        while (!screen || screen->IsDispose()) { // a login may rebuild it meanwhile
            co_await Until([=] { return !level || GameModule::UI().GetUI(name); });
            if (!level) co_return;
            screen = GameModule::UI().GetUI(name);
            co_await screen->Await();
        }
        if (!screen->IsInstance()) co_return FailStart("The home screen can't be read");
    }
    if (level) GameModule::UI().Close<Proj_tavriLoadingUI>();
}

Routine RefreshAfterLogin() {
    Ref<LevelControl> level = &LevelControl::I();
    co_await Until([level] { return !level || level->isSceneFinish; });
    if (!level) co_return;
    ShowChosenSkins();
    if (GameModule::LocalData()->localData.HasNoAds) Iap::IapControl::I().RemoveAds();
    ActivityAchievementTaskControl::I().OnLateInit();
    ArenaControl::I().LateInit();
    FestivalActivityControl::I().OnLateInit();
    DailyChallengeControl::I().OnLateInit();
    CommonMsgDispatcher::SendMessage(CommonMessage::StatisticsRefresh);
}

void ShowChosenSkins() {
    Ref<LocalDataManager> save = GameModule::LocalData();
    GameControl::I().ChangeSceneStyle(save->SceneSkinID(), false);
    GameControl::I().ShowHost();
    PlayerControl::I().ChangeSkinUse(1, save->skinNo_normal());
    PlayerControl::I().ChangeSkinUse(2, save->skinNo_defense());
    PlayerControl::I().ChangeSkinUse(3, save->skinNo_attack());
}

}
