#include "game/home/activities/festival/FestActUI.hpp"
#include "common/ads/UIVideoBtn.hpp"
#include "framework/core/TimeHelper.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/ServerTimeModule.hpp"
#include "game/base/tables/rows/ActivityRows.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/GameControl.hpp"
#include "game/home/MenuTabUI.hpp"
#include "game/home/UIControl.hpp"
#include "game/home/activities/festival/FestivalActivityControl.hpp"
#include "game/home/rewards/TaskAwardGetUI.hpp"

namespace Proj_vekt::UI::ActivityMenu {
namespace {

FestivalActivityControl& Festival() { return FestivalActivityControl::I(); }
FestActManager& Progress() { return *Festival().Manager(); }

// The parts of a cell, by child index.
enum DayPart { DayIcon = 1, DayName, DayCount, DayDone, DayCheck };
enum SkinPart { SkinIcon, SkinDone, SkinPlay = 3, SkinCheck, SkinWon };

std::string DayText(std::int64_t time) { return TimeHelper::ToDateTime(time).Format("yyyy.MM.dd"); }

}

void FestActUI::InitializeComponent() {
    const bool isRunning = Festival().Status() > ActivityStatus::Locked;
    Get("go_Notice")->SetActive(!isRunning);
    Get("go_Main")->SetActive(isRunning);
    for (const char* button : {"btn_Read", "btn_NoticeClose"})
        AddClick(Get<Button>(button), this, &FestActUI::CloseSelf);
    AddClick(Get<Button>("CloseBtn"), this, &FestActUI::OnCloseClick);
    AddClick(Get<Button>("Claim"), this, &FestActUI::ClaimToday, 1);
    Get<UIVideoBtn>("ClaimDouble")->AddVideoPlayCallBack({this, &FestActUI::OnClaimDoubleResult});
    AddClick(Get<Button>("MoreSkin"), this, &FestActUI::OnMoreSkinClick);
    // The festival ends at midnight, so its last day is the day before.
    Get<Text>("Time")->SetText(DayText(Festival().startTimeStamp) + "-" + DayText(Festival().endTimeStamp - 1));
    if (!isRunning) return;
    GameModule::ADHelper().Report_activity_enter(Festival().ActivityName, PlayedLevel::CurLevelText());
    RefreshDayList();
    RefreshClaimState();
    Listen(GlobalEventType::Time_NewDay, {this, &FestActUI::OnNewDay});
}

void FestActUI::OnNewDay(const Values&) {
    if (ServerTimeModule::Now() < Festival().endTimeStamp) RefreshClaimState();
}

void FestActUI::OpenLater() {
    for (int i = 0; i < Progress().LimitSkinCount; ++i)
        if (!Progress().IsSkinWon(i))
            AddClick(Get("SkinGifts")->Child(i)->Child(SkinPlay)->Get<Button>(), this, &FestActUI::PlaySpecialLevel, i);
}

void FestActUI::OnDispose() { MsgDispatcher::SendMessage(GlobalEventType::CheckUISortAfterStartUIShow); }

void FestActUI::RefreshDayList() {
    const SummerRewardConfig& days = FestivalActivityControl::Rewards(1);
    const int today = Progress().data.rewardId - 1;
    for (int i = 0; i < Progress().SignRewardCount; ++i) {
        Ref<SceneObject> cell = Get("ItemGifts")->Child(i);
        if (!cell) break;
        if (const GameItemConfig* goods = GameModule::Config().dicGameItem.Find(days.itemId[i]))
            SetSprite(cell->Child(DayIcon)->Get<Image>(), goods->itemIcon, goods->atlasName);
        cell->Child(DayName)->Get<Text>()->SetText(GameModule::Lang().GetFormat("ValentineUI.DayIndex", i + 1));
        cell->Child(DayCount)->Child(0)->Get<Text>()->SetText(std::to_string(days.itemCount.at(i)));
        cell->Get<Image>()->SetEnabled(i == today);
        for (int part : {DayDone, DayCheck}) cell->Child(part)->SetActive(i < today);
    }
    for (int i = 0; GoodsType type : {GoodsType::SoldierSkin, GoodsType::SceneSkin}) {
        auto [sprite, atlas] = Festival().GetAwardImg(type);
        SetSprite(Get("SkinGifts")->Child(i++)->Child(SkinIcon)->Get<Image>(), sprite, atlas);
    }
}

void FestActUI::RefreshClaimState() {
    const bool canClaim = Progress().CanGetTodayReward();
    for (const char* button : {"Claim", "ClaimDouble"}) Get(button)->SetActive(canClaim);
    Get("Claimed")->SetActive(!canClaim && Progress().HasRewardTomorrow());
    for (int i = 0; i < Progress().LimitSkinCount; ++i) {
        if (!Progress().IsSkinWon(i)) continue;
        Ref<SceneObject> cell = Get("SkinGifts")->Child(i);
        for (int part : {SkinDone, SkinCheck, SkinWon}) cell->Child(part)->SetActive(true);
        cell->Child(SkinPlay)->SetActive(false);
    }
}

void FestActUI::ClaimToday(int multiplier) {
    if (!Progress().CanGetTodayReward()) return;
    const SummerRewardConfig& days = FestivalActivityControl::Rewards(1);
    const int day = Progress().data.rewardId - 1;
    const int item = days.itemId.at(day), count = days.itemCount.at(day) * multiplier;
    GameModule::UI().Show<MainMenu::TaskAwardGetUI>()->SetData(item, count);
    Progress().GetTodayReward(item, count);
    RefreshClaimState();
    RefreshDayList();
}

void FestActUI::OnClaimDoubleResult(bool watched) {
    if (watched) ClaimToday(2);
}

void FestActUI::OnCloseClick() {
    Extension::PlayClick();
    CloseSelf();
}

void FestActUI::OnMoreSkinClick() {
    OnCloseClick();
    if (auto tabs = UIControl::I().MenuTabUI()) tabs->OpenSkinUIPage();
}

void FestActUI::PlaySpecialLevel(int index) {
    GameControl::I().MoveCamera(false);
    LevelControl::I().EnterSpecialLevel(LevelControl::FestivalLevel, Festival().SelectSpecialLevel(index),
                                        Festival().GetAwardId(GoodsType::SceneSkin));
    Extension::PlayClick();
    CloseSelf();
}

}
