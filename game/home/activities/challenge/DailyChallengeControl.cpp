#include "game/home/activities/challenge/DailyChallengeControl.hpp"
#include "common/statistics/TimeToRefreshControl.hpp"
#include "framework/core/TimeHelper.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/tables/rows/LevelRows.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/screens/Proj_tavriOverUI.hpp"
#include "game/home/TopInfoUI.hpp"
#include "game/home/UIControl.hpp"
#include "game/home/activities/challenge/DailyChallengeUI.hpp"

namespace Proj_vekt {
namespace {

using Rows = DailyChallengeConfig;
const Rows& RowOf(int id) {
    static const Rows none;
    const Rows* row = GameModule::Config().dicDailyChallenge.Find(id);
    return row ? *row : none;
}
ToolType FirstGoods(int id) { return static_cast<ToolType>(RowOf(id).awardId.empty() ? 0 : RowOf(id).awardId[0]); }

bool IsFarEnough() {
    return LevelControl::I().RealCurLevel() >= GameModule::Config().settingConfig.dailyChallengeLevel;
}

}

void DailyChallengeControl::OnInit() {
    Listen(GlobalEventType::WarWin, {this, &DailyChallengeControl::OnWarWin});
    Listen(Constant::Event::GamePlayState, {this, &DailyChallengeControl::OnGamePlayState});
}

void DailyChallengeControl::OnLateInit() {
    Close(); // the player may have changed
    if (IsFarEnough()) Open();
}

void DailyChallengeControl::Close() {
    ActiveUpdate = false;
    newDay_.reset();
    TimeToRefreshControl::I()->RemoveRefreshHandle(TimeToRefreshControl::Midnight,
                                                   {this, &DailyChallengeControl::OnNewDay});
}

void DailyChallengeControl::Open() {
    if (std::exchange(ActiveUpdate, true)) return;
    TimeToRefreshControl::I()->AddRefreshHandle(TimeToRefreshControl::Midnight, Manager()->Data.lastTime,
                                                {this, &DailyChallengeControl::OnNewDay},
                                                {this, &DailyChallengeControl::OnCountDown});
}

// A victory after midnight still gives the reward that the player was playing for.
void DailyChallengeControl::OnNewDay(std::int64_t timestamp) {
    if (IsDailyChallenge()) {
        newDay_ = timestamp;
        return;
    }
    Manager()->ResetForNewDay(timestamp);
    // The open list still shows the day before.
    if (!GameModule::UI().GetUI<UI::ActivityMenu::DailyChallengeUI>()) return;
    GameModule::UI().Close<UI::ActivityMenu::DailyChallengeUI>();
    OpenChallengeScreen();
}

void DailyChallengeControl::OnGamePlayState(const Values& args) {
    const auto state = ValueAt<Constant::PlayStateEnum>(args, 0);
    if (state == Constant::PlayStateEnum::Victory && IsDailyChallenge()) Win();
    if (state != Constant::PlayStateEnum::StartUI) return;
    if (newDay_) Manager()->ResetForNewDay(*std::exchange(newDay_, std::nullopt));
}

void DailyChallengeControl::OnCountDown(std::int64_t milliseconds) {
    CountDown = TimeHelper::ToHHMMSS(static_cast<int>(milliseconds / 1000));
    if (countdownText_ && LevelControl::I().CurPlayState == Constant::PlayStateEnum::StartUI)
        countdownText_->SetText(CountDown);
}

void DailyChallengeControl::OpenChallengeScreen() const { GameModule::UI().Show<UI::ActivityMenu::DailyChallengeUI>(); }

void DailyChallengeControl::StartChallenge(int id) {
    UI::MainMenu::Proj_tavriOverUI::SpecialLvAwardHandle = this;
    if (gm_unlcokAll)
        Manager()->Data.lastPassIndex = id;
    else
        id = CurChallengeId();
    played_ = id;
    const int level = Manager()->GetChallengeLevel(id);
    GameModule::ADHelper().Report_activity_start(Name, PlayedLevel::CurLevelText(), std::to_string(id),
                                                 std::to_string(level));
    LevelControl::I().EnterSpecialLevel(LevelControl::ChallengeLevel, level);
}

void DailyChallengeControl::OnWarWin(const Values&) {
    if (IsDailyChallenge())
        ShowAward(played_);
    else if (IsFarEnough())
        Open();
}

// Runs before an advert and the victory screen, because the game may end there.
void DailyChallengeControl::Win() {
    const int id = CurChallengeId();
    GameModule::ADHelper().Report_activity_complete(Name, PlayedLevel::CurLevelText(), std::to_string(id),
                                                    std::to_string(Manager()->GetChallengeLevel(id)) + ", Victory");
    GetAward(id);
    ++Manager()->Data.lastPassIndex;
}

void DailyChallengeControl::GetAward(int id) {
    if (id == -1) id = CurChallengeId() - 1;
    if (id <= 0 || !(gm_unlcokAll || GetAwardState(id))) return;
    const Rows& row = RowOf(id);
    for (std::size_t i = 0; i < std::min(row.awardId.size(), row.awardCount.size()); ++i)
        ToolControl::I().ToolChange(row.awardId[i], row.awardCount[i], false, "DailyChallenge");
    Manager()->Data.awardState |= 1 << id;
}

void DailyChallengeControl::ShowAward(int id) {
    Ref<UI::MainMenu::Proj_tavriOverUI> victory = GameModule::UI().GetUI<UI::MainMenu::Proj_tavriOverUI>();
    if (!victory) return;
    // Shows the diamonds instead of the gold: both counters together would hide the victor's hat.
    using UI::MainMenu::TopInfoUI;
    if (Ref<TopInfoUI> top = UIControl::I().TopInfoUI(); top && FirstGoods(id) == ToolType::Diamond)
        top->RendererPart(TopInfoUI::DIAMOND);
    const Rows& row = RowOf(id);
    for (std::size_t i = 0; i < std::min(row.awardId.size(), row.awardCount.size()); ++i)
        victory->FlySpecialAward(row.awardId[i], row.awardCount[i]);
}

ISpecialLevelAwardHandle::AwardImg DailyChallengeControl::GetAwardImg(int id, bool large) const {
    const ToolType goods = FirstGoods(id);
    std::string sprite = goods == ToolType::Diamond ? "Mrtz_icon_diamonds"
                         : goods == ToolType::Gold  ? "Mrtz_icon_coins"
                                                    : "";
    if (!sprite.empty() && !large) sprite += "02";
    return {sprite, "DailyChallengeUI"};
}

std::optional<int> DailyChallengeControl::GetAwardCount(int id) const {
    const std::vector<int>& counts = RowOf(id).awardCount;
    return counts.empty() || counts[0] == 0 ? std::nullopt : std::optional(counts[0]);
}

GoodsType DailyChallengeControl::GetCurSkinType() {
    return ToolExtension::GetGoodsType(static_cast<int>(FirstGoods(PlayedId())));
}

void DailyChallengeControl::GM_UnlockAll(const std::string&) {
    gm_unlcokAll = !gm_unlcokAll;
    if (gm_unlcokAll || !Manager()) return;
    int& current = Manager()->Data.lastPassIndex;
    for (current = 1; Manager()->Data.awardState >> current & 1;) ++current;
}

}
