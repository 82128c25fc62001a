#include "game/home/arena/ArenaUI.hpp"
#include "common/ads/UIVideoBtn.hpp"
#include "common/messages/CommonMsgDispatcher.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "engine/ui/RecyclingList.hpp"
#include "framework/core/TimeHelper.hpp"
#include "framework/storage/GlobalData.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/ServerTimeModule.hpp"
#include "game/base/tables/rows/ArenaRows.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/home/MenuTabUI.hpp"
#include "game/home/TopInfoUI.hpp"
#include "game/home/UIControl.hpp"
#include "game/home/arena/ArenaAwards.hpp"
#include "sdk/device/SDKToolManager.hpp"

namespace Proj_vekt::UI::MainMenu {
namespace {

constexpr const char *DailyPopup = "goDailyRewardPopup", *SeasonPopup = "goArenaRewardPopup",
                     *TablePopup = "goNotice1RankPopup", *VideoPopup = "goMotiveAdPop";

constexpr float CoveredByPlayer = 70; // how much of the ladder the player's row covers at the bottom

ArenaControl& Arena() { return ArenaControl::I(); }

bool IsConnected() {
    if (ServerTimeModule::I().ConnectedNext()) return true;
    SDKToolManager::Instance()->ShowToast(GameModule::Lang().Get("ValentineUI.UnConnectedTips"));
    return false;
}

}

void ArenaUI::InitializeComponent() {
    Get<RecyclingList>("svRank")->Init({this, &ArenaUI::ShowRow});
    AddChange(Get<ScrollView>("svRank"), {this, [this](Vec2) { CheckPin(); }});
    mine_ = Make<ArenaRankItem>();
    mine_->InstantiateNoNewItem(Get("goMyRank"));
    for (const char* hidden :
         {"ArenaRankItem", "ArenaAwardItem", DailyPopup, SeasonPopup, TablePopup, VideoPopup, "SeasonEndTipItem"})
        Get(hidden)->SetActive(false);

    AddClick(Get<Button>("btnCombat"), this, &ArenaUI::StartCombat);
    AddClick(Get<Button>("btnDailyReward"), this, &ArenaUI::OpenRewards, DailyPopup);
    AddClick(Get<Button>("btnBeforeReward"), this, &ArenaUI::OpenRewards, SeasonPopup);
    AddClick(Get<Button>("btnDailyPopupClose"), this, &ArenaUI::ClosePopup, DailyPopup);
    AddClick(Get("btnPopupClose"), this, &ArenaUI::ClosePopup, SeasonPopup);
    AddClick(Get<Button>("btnDailyClaim"), this, &ArenaUI::ClaimDaily);
    AddClick(Get<Button>("btnNotice1Rank"), this, &ArenaUI::ShowRewardTable);
    AddClick(Get<Button>("btnCloseNotice1Rank"), this, &ArenaUI::ClosePopup, TablePopup);
    AddClick(Get<Button>("btnShowADPop"), this, &ArenaUI::ShowVideo);
    AddClick(Get<Button>("btnMovtiveClose"), this, &ArenaUI::ClosePopup, VideoPopup);
    Get<UIVideoBtn>("btnAd")->AddVideoPlayCallBack({this, &ArenaUI::OnVideo});
}

// A pop-up of the home screen may still be loading, and would open over the duel.
void ArenaUI::StartCombat() {
    if (UIControl::I().MenuTabUI()->IsCovered() || !IsConnected()) return;
    Arena().StartDuel();
    Extension::PlayClick();
}

void ArenaUI::InitializeLater() { rectTransform().SetAnchoredPosition({UIControl::I().UIWidth(), 0}); }

void ArenaUI::OpenLater() {
    Listen<CommonMsgDispatcher>(GameStatisticsExpansion::MessageKey(StatisticsEvent::Date), {this, &ArenaUI::OnSecond});
    RendererNoticeRankReward();
}

void ArenaUI::VisibleBefore(bool visible) {
    if (visible) Refresh();
}

void ArenaUI::Refresh() {
    RefreshMineItem();
    Get<Text>("txtArenaTitle")->SetText(GameModule::Lang().GetFormat("Arena.4", Arena().Seasons()));
    Ref<RecyclingList> ladder = Get<RecyclingList>("svRank");
    ladder->ShowList(ArenaManager::SAVE_PLAY_COUNT);
    // Lets the last row scroll out from behind the player's.
    RectTransform& rows = ladder->View()->content->transform.Rect();
    rows.SetHeight(rows.Size().y + CoveredByPlayer);
    CheckPin();
    ResetDailyAward();
    RendererSeasonReward();
    RefreshVideo();
    UpdateEndTime();
}

void ArenaUI::RefreshSeasonState() {
    Refresh();
    Arena().TakeRunningTimeNextDay();
    if (!Arena().TakeShowTip()) return;
    if (!tip_) {
        tip_ = Make<SeasonEndTipItem>();
        tip_->InstantiateNoNewItem(Get("SeasonEndTipItem"));
    }
    tip_->Play(*this);
}

void ArenaUI::OnSecond(const Values&) {
    if (UIControl::I().CurUIType != MenuItemType::UpGradeUI) return;
    if (Arena().ArenaMgr()->IsRunningTimeNextDay)
        RefreshSeasonState();
    else
        UpdateEndTime();
}

void ArenaUI::UpdateEndTime() {
    auto [days, hours, minutes, seconds] = TimeHelper::ToDDHHMMSSByArray(Arena().SeasonEndTime);
    LangModule& lang = GameModule::Lang();
    Get<Text>("txtArenaEndTime")
        ->SetText(lang.GetFormat("Arena.31", Arena().ArenaMgr()->arenaData.zone) + " " + lang.Get("Arena.5") +
                  ServerTimeModule::LeftText(days, hours, minutes, seconds));
}

// The ladder

void ArenaUI::ShowRow(Ref<SceneObject> cell, int position) {
    auto found = std::ranges::find(rankCells_, cell, [](const auto& item) { return item->sceneObject; });
    if (found == rankCells_.end()) {
        found = rankCells_.insert(found, Make<ArenaRankItem>());
        (*found)->InstantiateNoNewItem(cell);
    }
    (*found)->SetData(Arena().GetRankPlayer(position));
}

void ArenaUI::RefreshMineItem() { mine_->SetData(Arena().PlayerData()); }

// Pins the player's row to the edge where it has scrolled out of view.
void ArenaUI::CheckPin() {
    Ref<RecyclingList> list = Get<RecyclingList>("svRank");
    const int rank = Arena().PlayerData()->rank;
    const float height = Get("ArenaRankItem")->transform.Rect().Size().y;
    const float top = list->margin + static_cast<float>(rank - 1) * (height + list->spacing.y);
    const float scrolled = list->View()->content->transform.Rect().AnchoredPosition().y;
    const bool isAbove = rank >= 1 && top < scrolled;
    const bool isBelow = top + height > scrolled + list->View()->viewport->transform.Rect().Size().y;
    Ref<SceneObject> bar = Get("goMyRank");
    bar->SetActive(isAbove || isBelow || rank < 1);
    RectTransform& rect = bar->transform.Rect();
    rect.SetAnchors({0.5f, isAbove ? 1.f : 0.f}, {0.5f, isAbove ? 1.f : 0.f});
    rect.SetPivot({0.5f, isAbove ? 1 : 0.5f});
    rect.SetAnchoredPosition({0, isAbove ? 2.f : 0.f});
}

// Rewards

void ArenaUI::CheckRedDot() {
    Get("btnBeforeReward")->Child(0)->Get<Image>()->SetEnabled(Arena().SeasonRewardRedDot());
    Get("btnDailyReward")->Child(0)->Get<Image>()->SetEnabled(Arena().DailyRewardRedDot());
}

void ArenaUI::ResetDailyAward() {
    CheckRedDot();
    RendererDailyReward();
}

void ArenaUI::RendererDailyReward() {
    const int rank = Arena().YesterdayRank();
    const ArenaDailyRewardConfig* row = rank == 0 ? nullptr : Arena().GetDailyRewardConfig();
    Get("btnDailyClaim")->Parent()->Child(2)->SetActive(row);
    Get("goDailyNoReward")->SetActive(!row);
    Get("btnDailyClaim")->SetActive(row && rank > 0);
    Get<Text>("txtYesterdayRank")->SetText(row ? std::to_string(std::abs(rank)) : "");
    ArenaAwards::Show(Get("trfDailyReward")->Parent(), row);
}

void ArenaUI::RendererSeasonReward() {
    const std::vector<int> seasons = Arena().GetSeasonIds();
    // Another account has its own seasons.
    std::erase_if(awardCells_, [&](const Own<ArenaAwardItem>& item) {
        const bool isGone = std::ranges::find(seasons, item->Season()) == seasons.end();
        if (isGone) Destroy(item->sceneObject);
        return isGone;
    });
    for (int season : seasons) AddSeasonRewardItem(season);
    Get("goNoTip")->SetActive(seasons.empty());
}

// The newest season comes first.
void ArenaUI::AddSeasonRewardItem(int season) {
    auto item = std::ranges::find(awardCells_, season, [](const auto& each) { return each->Season(); });
    if (item == awardCells_.end()) {
        item = awardCells_.insert(item, Make<ArenaAwardItem>());
        (*item)->Instantiate(Get("ArenaAwardItem"), Get("trfArenaRewardContent"));
        (*item)->sceneObject->SetActive(true);
        (*item)->sceneObject->SetSiblingIndex(0);
    }
    (*item)->SetData(season, Arena().GetSeasonAwardInfo(season));
}

void ArenaUI::RefreshSeasonAwardItem(int season) {
    for (const Own<ArenaAwardItem>& item : awardCells_)
        if (item->Season() == season) item->Refresh();
}

void ArenaUI::RendererNoticeRankReward() {
    Ref<SceneObject> lines = Get("trfRankContentNotice"), model = lines->Child(0), line;
    for (const auto& [id, row] : GameModule::Config().dicArenaSeasonReward) {
        line = Instantiate(model, lines);
        line->SetActive(true);
        line->Child(1)->Get<Text>()->SetText(Format("{0}~{1}", row.rankRange[0], row.rankRange[1]));
        ArenaAwards::Show(line->Child(2), &row, "x{0}");
    }
    model->SetActive(false);
    if (line) line->FindBelow("line")->SetActive(false);
}

void ArenaUI::ShowRewardTable() {
    OpenPopup(TablePopup);
    const int rank = Arena().PlayerData()->rank;
    Get<Text>("txtCurRankNotice")->SetText(std::to_string(rank));
    ArenaAwards::Show(Get("trfRankCurRewad"), Arena().GetSeasonRewardConfig(rank), "x{0}");
}

void ArenaUI::ClaimDaily() {
    const ArenaDailyRewardConfig* row = Arena().GetDailyRewardConfig();
    if (!row || !Arena().DailyRewardRedDot()) return;
    Extension::PlayClick();
    Arena().GetDailyReward();
    Get("btnDailyClaim")->SetActive(false);
    ArenaAwards::Fly(Get("trfDailyReward")->Parent(), row->itemId, row->itemCount);
}

// Pop-ups

void ArenaUI::ShowTopBar() {
    UIControl::I().AdjustTopInfoBar("UITip", "UITip");
    if (Ref<TopInfoUI> top = UIControl::I().TopInfoUI()) top->UnrendererPart(TopInfoUI::USER);
}

void ArenaUI::CloseTopBar() {
    UIControl::I().AdjustTopInfoBar("", "");
    if (Ref<TopInfoUI> top = UIControl::I().TopInfoUI()) top->UnrendererPart(TopInfoUI::ALL);
}

void ArenaUI::OpenRewards(const std::string& popup) {
    if (!IsConnected()) return;
    ShowTopBar();
    OpenPopup(popup);
}

void ArenaUI::OpenPopup(const std::string& popup) {
    Extension::PlayClick();
    SysBackKeyHandleControl::I().AddPopupOpen(this, this);
    Get(popup)->SetActive(true);
}

void ArenaUI::ClosePopup(const std::string& popup) {
    Extension::PlayClick();
    SysBackKeyHandleControl::I().CloseEnter(this);
    Get(popup)->SetActive(false);
    CheckRedDot();
    CloseTopBar();
}

void ArenaUI::OnSysBackkeyClick() {
    for (const char* popup : {DailyPopup, SeasonPopup, TablePopup, VideoPopup})
        if (Get(popup)->ActiveSelf()) ClosePopup(popup);
    if (tip_) tip_->End();
}

// The video that makes the next victory worth more

void ArenaUI::RefreshVideo() {
    const bool waits = Arena().ShowMotivationalVideo(), offers = Arena().ShowMotivatable() && !waits;
    const int perDay = ArenaSettings().daymotivatCount;
    Get("btnShowADPop")->SetActive(GlobalData::ActiveVideoBtn());
    Get<Button>("btnShowADPop")->SetInteractable(!waits);
    Get("btnShowADPop")->Child(0)->Child(0)->SetActive(offers);
    Get<UIVideoBtn>("btnAd")->SetInteractable(offers);
    Get<UIVideoBtn>("btnAd")->SetButtonState(offers ? BtnState::Active : BtnState::ActiveNotClick);
    Get<Text>("txtShowAdCount")->SetText(Format("{0}/{1}", perDay - Arena().MotivationalVideoCount(), perDay));
}

void ArenaUI::ShowVideo() {
    OpenPopup(VideoPopup);
    RefreshVideo();
}

void ArenaUI::OnVideo(bool watched) {
    if (!watched) return;
    Arena().SetShowMotivationalVideo(true);
    RefreshVideo();
}

}
