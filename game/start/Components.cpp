#include "game/start/Components.hpp"
#include "common/tasks/TaskActivity.hpp"
#include "common/tasks/TaskConfigMgr.hpp"
#include "common/tasks/achievements/AchievementActivity.hpp"
#include "common/tasks/achievements/AchievementConfigMgr.hpp"
#include "framework/ui/UIModule.hpp"
#include "game/base/GlobalDebug.hpp"
#include "game/base/goods/ItemManager.hpp"
#include "game/base/ranking/RankManager.hpp"
#include "game/base/save/LocalDataManager.hpp"
#include "game/base/save/UserInfoManager.hpp"
#include "game/base/tools/RotateAround.hpp"
#include "game/battle/commanders/CommanderEffect.hpp"
#include "game/battle/duel/PlayerAI.hpp"
#include "game/battle/field/towers/TowerBase.hpp"
#include "game/battle/level/AnimationEvent.hpp"
#include "game/battle/scene/GameSceneMono.hpp"
#include "game/battle/scene/LineRendererEntity.hpp"
#include "game/battle/scene/ScreenModel.hpp"
#include "game/home/MainTabItemUI.hpp"
#include "game/home/UnknownTabUI.hpp"
#include "game/home/account/MorluLocalDataManager.hpp"
#include "game/home/account/Proj_tavriLoadingUI.hpp"
#include "game/home/activities/challenge/DailyChallengeManager.hpp"
#include "game/home/activities/festival/FestActManager.hpp"
#include "game/home/activities/questionnaire/QuestionnaireControl.hpp"
#include "game/home/activities/race/RaceDataManager.hpp"
#include "game/home/activities/wheel/LuckyWhellManager.hpp"
#include "game/home/arena/ArenaManager.hpp"
#include "game/home/arena/PvpSettleUI.hpp"
#include "game/home/commanders/HeroUnlockUI.hpp"
#include "game/home/commanders/HerosDetailUI.hpp"
#include "game/home/reddots/GlobalRedDotEvent.hpp"
#include "game/home/reddots/RedDotItemBase.hpp"
#include "game/home/shop/offers/LimitedBagManager.hpp"
#include "game/home/shop/offers/PiggyBankUI.hpp"
#include "game/home/shop/skins/ShopUICallBack.hpp"
#include "game/home/shop/store/DiamondsBuyPopUI.hpp"
#include "game/home/tasks/DailyManagerDataHandel.hpp"
#include "game/start/ReruRizaMain.hpp"
#include "game/start/launcher/GameEntries.hpp"
#include "game/start/launcher/GameFrameworkLoad.hpp"
#include "game/start/launcher/Main.hpp"

namespace Proj_vekt {

void RegisterGameClasses() {
    using namespace GameCollection;
    engine::RegisterComponents<Main, GameFrameworkLoad, ZorbReruRizaEntry, OtherReruRizaEntry, BtnGoGame, AutoJumpVekt,
                               ReruRizaMain, RotateAround, CommanderEffect, TowerBase, GameSceneMono,
                               LineRendererEntity, NearMesh, PlayerAI, RedDotItemBase, RedDotData, GlobalRedDotEvent,
                               GlobalDebug, ShopUICallBack, AnimationEvent>();
    UIModule::AddClasses<UI::MainMenu::Proj_tavriLoadingUI, UI::MainMenu::PiggyBankUI, UI::MainMenu::PvpSettleUI,
                         UI::MainMenu::DiamondsBuyPopUI, UI::MainMenu::MainTabItemUI, UI::MainMenu::UnknownTabUI,
                         UI::MainMenu::HeroUnlockUI, UI::MainMenu::HerosDetailUI>();
    DataManagers::Add<LocalDataManager, UserInfoManager, RankManager, Item::ItemManager, RaceDataManager,
                      FestActManager, LuckyWhellManager, DailyChallengeManager, QuestionnaireManager, LimitedBagManager,
                      MorluLocalDataManager, AreanSeasonDataManager, ArenaManager>();
    DataManagers::Add<Helper::DailyManagerDataHandel>();
    CommonGameModule::Activity::ConfigCustomMgrs::Add<CommonGameModule::Task::TaskConfigMgr,
                                                      CommonGameModule::Achievement::AchievementConfigMgr>();
    CommonGameModule::Activity::CommonModules::Add<CommonGameModule::Task::TaskMgr,
                                                   CommonGameModule::Achievement::AchievementMgr>();
    CommonGameModule::Activity::ActivityClasses::Add<CommonGameModule::Task::TaskActivity,
                                                     CommonGameModule::Achievement::AchievementActivity>();
}

}
