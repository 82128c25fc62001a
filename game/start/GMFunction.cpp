#include "game/start/GMFunction.hpp"
#include "common/activities/ActivityConfigMgr.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/TimeExtend.hpp"
#include "game/base/ProcessControl.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/ranking/RankControl.hpp"
#include "game/base/save/SceneMapData.hpp"
#include "game/battle/duel/PVPController.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/GameControl.hpp"
#include "game/battle/scene/LoadPrefabControl.hpp"
#include "game/home/activities/challenge/DailyChallengeControl.hpp"
#include "game/home/activities/festival/FestivalActivityControl.hpp"
#include "game/home/activities/race/RaceActivityControl.hpp"
#include "game/home/activities/wheel/LuckyWhellControl.hpp"
#include "game/home/arena/ArenaControl.hpp"
#include "game/home/shop/skins/ShopUI.hpp"
#include "sdk/device/SDKToolManager.hpp"

namespace Proj_vekt {
namespace {

using Constant::PlayStateEnum;

constexpr int Goods = 10000, BankDiamonds = 1000;

void EndLevel(PlayStateEnum state) {
    if (LevelControl::I().CurPlayState == PlayStateEnum::Running) LevelControl::I().SetPlaySate(state, false);
}

void JumpToLevel(const std::string& input) {
    if (std::optional<int> level = ParseInt(input))
        LevelControl::I().SetCurLevel(std::max(*level, 0));
    else
        CLog::Warning("No level: " + input);
}

// 0: no test, 1 to 5: the groups A to E.
void ChooseTestGroup(const std::string& input) {
    const ChannelProcedureConfig* config = nullptr;
    if (std::optional<int> group = ParseInt(input); group && *group >= 0 && *group <= 5)
        config = ABProcessConst::GetChannelProcedureConfig(static_cast<ABChannelType>(*group - 1),
                                                           GameCollection::APPInfo::releasePlatform);
    if (!config) return CLog::Warning("No test group: " + input);
    ProcessControl::I().procedureConfig = *config;
    SDKToolManager::Instance()->ShowToast(
        Format("GM_{0}包测试", std::string(1, static_cast<char>('A' - 1 + config->id))));
}

// 0: a map from the player's range.
void ChooseArenaMap(const std::string& input) {
    if (std::optional<int> map = ParseInt(input)) PVPController::I().GM_specialLevel = *map;
}

void RefreshSkins() {
    if (Ref<UI::MainMenu::ShopUI> shop = GameModule::UI().GetUI<UI::MainMenu::ShopUI>()) shop->RefreshSkinStatus();
}
void UnlockSoldierSkins(const std::string&) {
    for (const auto& [id, skin] : GameModule::LocalData()->dic_playerskin) skin->isUnlock = true;
    RefreshSkins();
}
void UnlockSceneSkins(const std::string&) {
    for (const auto& [id, scene] : GameModule::LocalData()->dic_sceneMapSkinData) scene->isUnlock = true;
    RefreshSkins();
}

// Sets each counter to what the last achievement of its type requires.
void CompleteAchievements(const std::string&) {
    using namespace CommonGameModule::Activity;
    OrderedMap<int, const PubAchievementConfig*> last;
    for (const auto& [id, row] : ActivityConfigMgr::I().dicAchievement)
        if (const PubAchievementConfig*& best = last[row.type]; !best || row.priority > best->priority) best = &row;
    for (const auto& [type, row] : last) GameStatisticsExpansion::SetEventCount(row->contentType, row->number);
}

void AnimateSoldiersAlone(const std::string&) {
    GameControl::I().UseAnimationIns = false;
    LoadPrefabControl::I().InitSoldierPrefabAni();
}

void SetHoursToFreeSpin(const std::string& input) {
    if (std::optional<double> hours = ParseDouble(input))
        LuckyWhellControl::I().SetFreeSpinTimeOffset(
            static_cast<std::int64_t>(std::clamp(*hours, 0., 12.) * TimeExtend::Hour));
}

void SetCups(const std::string& input) {
    if (std::optional<int> cups = ParseInt(input)) ArenaControl::I().GMSetPlayerCups(*cups);
}
void MoveSeasonEnd(const std::string& input) {
    if (std::optional<double> days = ParseDouble(input)) ArenaControl::I().GMAddSeasonDays(*days);
}

}

const std::vector<GMFunction::Command>& GMFunction::Commands() {
    static const std::vector<Command> commands{
        {"跳到对应关卡", &JumpToLevel},
        {"增加10000金币", [](const std::string&) { ToolControl::I().ToolChange(ToolType::Gold, Goods, true, ""); }},
        {"增加10000钻石", [](const std::string&) { ToolControl::I().ToolChange(ToolType::Diamond, Goods, true, ""); }},
        {"一键胜利(游戏中使用)", [](const std::string&) { EndLevel(PlayStateEnum::Victory); }},
        {"一键失败(游戏中使用)", [](const std::string&) { EndLevel(PlayStateEnum::Defeat); }},
        {"解锁小兵全皮肤", &UnlockSoldierSkins},
        {"解锁场景全皮肤", &UnlockSceneSkins},
        {"打开排行榜", [](const std::string&) { RankControl::I().IsTest = true; }},
        {"调整AB测试", &ChooseTestGroup},
        {"完成所有：成就任务", &CompleteAchievements},
        {"增加1000存钱罐钻石", [](const std::string&) { GameModule::LocalData()->bankNum() += BankDiamonds; }},
        {"开启关卡竞技", [](const std::string&) { RaceActivityControl::I().GM_Open(); }},
        {"【LuckyWholl】调整cd时间(h)", &SetHoursToFreeSpin},
        {"【Arena】调整玩家奖杯", &SetCups},
        {"【Arena】赛季结束+天", &MoveSeasonEnd},
        {"【Arena】直接进入对战关卡 （1-10)", &ChooseArenaMap},
        {"每日挑战：解锁All挑战", [](const std::string& text) { DailyChallengeControl::I().GM_UnlockAll(text); }},
        {"不使用AniInstance", &AnimateSoldiersAlone},
        {"节日活动：调整时间",
         [](const std::string& times) { FestivalActivityControl::I().GM_SetActivityTimes(times); }},
        {"节日活动：重置数据", [](const std::string& text) { FestivalActivityControl::I().GM_ResetData(text); }},
        {"节日活动：签到", [](const std::string& text) { FestivalActivityControl::I().GM_DailySign(text); }},
    };
    return commands;
}

}
