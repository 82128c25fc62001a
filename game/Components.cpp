#include "game/Components.hpp"
#include "common/tasks/TaskActivity.hpp"
#include "common/tasks/TaskConfigMgr.hpp"
#include "common/tasks/achievements/AchievementActivity.hpp"
#include "common/tasks/achievements/AchievementConfigMgr.hpp"
#include "framework/ui/UIModule.hpp"
#include "game/account/MorluLocalDataManager.hpp"
#include "game/activities/festival/FestActManager.hpp"
#include "game/activities/race/RaceDataManager.hpp"
#include "game/activities/wheel/LuckyWhellManager.hpp"
#include "game/arena/ArenaManager.hpp"
#include "game/arena/duel/PlayerAI.hpp"
#include "game/battle/field/towers/TowerBase.hpp"
#include "game/battle/scene/GameSceneMono.hpp"
#include "game/battle/scene/LineRendererEntity.hpp"
#include "game/battle/scene/ScreenModel.hpp"
#include "game/commanders/CommanderEffect.hpp"
#include "game/goods/ItemManager.hpp"
#include "game/goods/PiggyBankUI.hpp"
#include "game/home/reddots/GlobalRedDotEvent.hpp"
#include "game/home/reddots/RedDotItemBase.hpp"
#include "game/ranking/RankManager.hpp"
#include "game/save/LocalDataManager.hpp"
#include "game/save/UserInfoManager.hpp"
#include "game/shell/launcher/GameEntries.hpp"
#include "game/shell/launcher/GameFrameworkLoad.hpp"
#include "game/shell/launcher/Main.hpp"
#include "game/shell/loading/Proj_tavriLoadingUI.hpp"
#include "game/shell/start/ReruRizaMain.hpp"
#include "game/shell/tools/RotateAround.hpp"
#include "game/shop/offers/LimitedBagManager.hpp"
#include "game/tasks/DailyManagerDataHandel.hpp"

namespace Proj_vekt {

void RegisterGameClasses() {
    using namespace GameCollection;
    engine::RegisterComponents<Main, GameFrameworkLoad, ZorbReruRizaEntry, OtherReruRizaEntry, BtnGoGame, AutoJumpVekt,
                               ReruRizaMain, RotateAround, CommanderEffect, TowerBase, GameSceneMono,
                               LineRendererEntity, NearMesh, PlayerAI, RedDotItemBase, RedDotData, GlobalRedDotEvent>();
    UIModule::AddClasses<UI::MainMenu::Proj_tavriLoadingUI, UI::MainMenu::PiggyBankUI>();
    DataManagers::Add<LocalDataManager, UserInfoManager, RankManager, Item::ItemManager, RaceDataManager,
                      FestActManager, LuckyWhellManager, LimitedBagManager, MorluLocalDataManager,
                      AreanSeasonDataManager, ArenaManager>();
    DataManagers::Add<Helper::DailyManagerDataHandel>();
    CommonGameModule::Activity::ConfigCustomMgrs::Add<CommonGameModule::Task::TaskConfigMgr,
                                                      CommonGameModule::Achievement::AchievementConfigMgr>();
    CommonGameModule::Activity::CommonModules::Add<CommonGameModule::Task::TaskMgr,
                                                   CommonGameModule::Achievement::AchievementMgr>();
    CommonGameModule::Activity::ActivityClasses::Add<CommonGameModule::Task::TaskActivity,
                                                     CommonGameModule::Achievement::AchievementActivity>();
}

}
