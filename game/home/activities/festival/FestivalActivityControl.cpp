#include "game/home/activities/festival/FestivalActivityControl.hpp"
#include "common/activities/ActivityConfigMgr.hpp"
#include "common/messages/CommonMsgDispatcher.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "engine/base/Log.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/TimeExtend.hpp"
#include "framework/core/TimeHelper.hpp"
#include "game/base/AudioDefine.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/ServerTimeModule.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/tables/ConfigHelper.hpp"
#include "game/base/tables/rows/ActivityRows.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/screens/Proj_tavriOverUI.hpp"
#include "game/home/Proj_tavriStartUI.hpp"
#include "game/home/UIControl.hpp"
#include "game/home/activities/festival/FestActUI.hpp"

namespace Proj_vekt {
namespace {

using Status = ActivityStatus;
constexpr int SpecialLevels[] = {99998, 99999}, OtherLevel = 36;

bool IsSwitchedOn() { return GameModule::Config().funcSettingConfig.SummerSetting != 0; }

}

void FestivalActivityControl::OnInit() {
    UIControl::I().AddPopup(HomePopup::Festival, {this, &FestivalActivityControl::CheckShowStartPanel});
    Listen(Constant::Event::GamePlayState, {this, &FestivalActivityControl::OnGamePlayState});
    Listen(GlobalEventType::WarWin, {this, &FestivalActivityControl::OnWarWin});
}

Ref<FestActManager> FestivalActivityControl::Manager() const {
    return DataManagerPool::Instance().GetModel<FestActManager>();
}

const SummerRewardConfig& FestivalActivityControl::Rewards(int row) {
    static const SummerRewardConfig none;
    const SummerRewardConfig* found = GameModule::Config().dicSummerReward.Find(row);
    return found ? *found : none;
}

void FestivalActivityControl::OnLateInit() {
    if (!IsSwitchedOn()) return;
    auto times = ConfigHelper::ReadActivityConfig(Constant::ActivityID::FestAct);
    isOff_ = !times;
    if (isOff_) return;
    ActivityName = CommonGameModule::Activity::ActivityConfigMgr::I()
                       .GetActivityConfig(Constant::ActivityID::FestAct)
                       ->activityName.key;
    startTimeStamp = times->start;
    UnlockLevel = times->unlockLevel;
    endTimeStamp = times->end;
    noticeTime = times->notice;
    RefreshStatus();
    CLog::Warning("The festival's status", static_cast<int>(Status()));
    ActiveUpdate = true;
    ListenDate(true);
}

ActivityStatus FestivalActivityControl::Status() const {
    return !IsSwitchedOn() || isOff_ ? Status::OffActivity : Manager()->data.status;
}

void FestivalActivityControl::ListenDate(bool on) {
    const std::string& key = GameStatisticsExpansion::MessageKey(StatisticsEvent::Date);
    if (on)
        Listen<CommonMsgDispatcher>(key, {this, &FestivalActivityControl::OnDateTick});
    else
        CommonMsgDispatcher::RemoveEventListener(key, {this, &FestivalActivityControl::OnDateTick});
}

void FestivalActivityControl::OnDateTick(const Values&) {
    const ActivityStatus status = Status();
    if (auto home = UIControl::I().StartUI(); home && status <= Status::OffActivity) home->RefreshFestivalEntry();
    if (status == Status::OffActivity) ListenDate(false);
    RefreshStatus();
}

void FestivalActivityControl::RefreshStatus() {
    // Only checked from the announcement to the end. Before that, the game may stay open until the festival begins.
    // After it, the record may belong to the next festival, known only to the online table or to a newer version
    // elsewhere.
    const std::int64_t now = ServerTimeModule::Now();
    if (noticeTime <= now && now < endTimeStamp) Manager()->CheckActivityPeriod(noticeTime, endTimeStamp);
    Manager()->data.status = StatusNow();
    Manager()->LimitWait(now);
}

// The status only moves forward, so each step is reported once.
ActivityStatus FestivalActivityControl::StatusNow() {
    const ActivityStatus last = Manager()->data.status;
    const bool isFarEnough = LevelControl::I().CurLevel() > UnlockLevel;
    ADHelper& reports = GameModule::ADHelper();
    if (!ServerTimeModule::I().ConnectedNext())
        return last == Status::Locked || last == Status::OnActivity ? Status::UnConnected : last;
    if (ServerTimeModule::Now() < noticeTime) return Status::PreActivity;
    if (ServerTimeModule::Now() >= endTimeStamp) {
        reports.Report_activity_complete(ActivityName, PlayedLevel::CurLevelText());
        return Status::OffActivity;
    }
    if (ServerTimeModule::Now() < startTimeStamp) {
        if (last <= Status::PreActivity) reports.Report_activity_warmup(ActivityName, PlayedLevel::CurLevelText());
        return isFarEnough ? Status::Locked : Status::Notice;
    }
    if (!isFarEnough) return last;
    if (last <= Status::Locked) reports.Report_activity_unlock(ActivityName, PlayedLevel::CurLevelText());
    return Status::OnActivity;
}

void FestivalActivityControl::RefreshRemainingTime() {
    std::int64_t until = Status() == Status::Locked       ? startTimeStamp
                         : Status() == Status::OnActivity ? endTimeStamp
                                                          : ServerTimeModule::Now();
    int seconds = static_cast<int>((until - ServerTimeModule::Now()) / 1000);
    DayTime = seconds / 86400;
    HourTime = seconds / 3600 - DayTime * 24;
    MinTime = seconds % 3600 / 60;
    SecTime = seconds % 60;
}

bool FestivalActivityControl::CheckShowStartPanel() {
    const bool isTime = Status() == Status::Locked || Status() == Status::OnActivity;
    if (!isTime || !ActiveUpdate || !std::exchange(Manager()->data.isShowPanel, false)) return false;
    GameModule::UI().Show<UI::ActivityMenu::FestActUI>();
    return true;
}

int FestivalActivityControl::GetAwardId(GoodsType type) const {
    const std::vector<int>& skins = Rewards(2).itemId;
    const std::size_t index = type == GoodsType::SoldierSkin ? 0 : type == GoodsType::SceneSkin ? 1 : skins.size();
    return index < skins.size() ? skins[index] : -1;
}

ISpecialLevelAwardHandle::AwardImg FestivalActivityControl::GetAwardImg(GoodsType type) const {
    const SkinConfig* skin = GameModule::Config().dicSkin.Find(GetAwardId(type));
    if (!skin) return {};
    return {skin->iconName, type == GoodsType::SoldierSkin ? "SkinAndToolIcon" : "SceneSkin"};
}

ISpecialLevelAwardHandle::AwardImg FestivalActivityControl::GetAwardImg() {
    AwardImg small = GetAwardImg(GetCurSkinType());
    return {small.sprite + "big", small.atlas};
}

GoodsType FestivalActivityControl::GetCurSkinType() { return ToolExtension::GetGoodsType(AwardItemId); }

int FestivalActivityControl::SelectSpecialLevel(int index) {
    UI::MainMenu::Proj_tavriOverUI::SpecialLvAwardHandle = this;
    AwardItemId = Rewards(2).itemId.at(static_cast<std::size_t>(index));
    return index < 2 ? SpecialLevels[index] : OtherLevel;
}

void FestivalActivityControl::OnWarWin(const Values&) {
    if (PlayedLevel::specialLevelState == PlayedLevel::FestivalLevel) Extension::PlayerVoice(AudioDefine::unlockSkin);
}

// The skin is given before an advert and the victory screen, because the game may end there.
void FestivalActivityControl::OnGamePlayState(const Values& args) {
    if (ValueAt<Constant::PlayStateEnum>(args, 0) != Constant::PlayStateEnum::Victory) return;
    if (PlayedLevel::specialLevelState != PlayedLevel::FestivalLevel) return;
    if (GetCurSkinType() == GoodsType::SoldierSkin)
        Manager()->SetCompleteSpecialLevel1();
    else if (GetCurSkinType() == GoodsType::SceneSkin)
        Manager()->SetCompleteSpecialLevel2();
    else
        return;
    ToolControl::I().ToolChange(AwardItemId, 1, true, "");
}

void FestivalActivityControl::GM_DailySign(const std::string&) {
    Manager()->data.nextGetAwardTime = TimeExtend::ToDateStampLong(ServerTimeModule::Now());
}

void FestivalActivityControl::GM_SetActivityTimes(const std::string& text) {
    const std::vector<std::string> times = Split(text, ";");
    std::int64_t* const targets[] = {&noticeTime, &startTimeStamp, &endTimeStamp};
    for (std::size_t i = 0; i < std::min(times.size(), std::size(targets)); ++i) {
        Date date;
        if (ConfigHelper::TryParseStringToDateInt(LocalNow().Format("yyyyMMdd") + times[i], date))
            *targets[i] = TimeHelper::ToTimestampLong(date);
        else
            LogWarning("No time: " + times[i]);
    }
    Manager()->CheckActivityPeriod(noticeTime, endTimeStamp);
    RefreshStatus();
}

void FestivalActivityControl::GM_ResetData(const std::string&) { Manager()->CheckActivityPeriod(0, 0); }

}
