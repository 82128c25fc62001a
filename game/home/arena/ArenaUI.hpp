#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "game/home/arena/ArenaAwardItem.hpp"
#include "game/home/arena/ArenaRankItem.hpp"
#include "game/home/arena/SeasonEndTipItem.hpp"

namespace Proj_vekt::UI::MainMenu {

// The arena, the fifth page of the home screen: the top of the ladder, the player's own row, which always stays in
// view, the rewards, and the button that starts a duel.
class ArenaUI : public BaseUI, public ISysBackKeyHandle {
public:
    // Call this when the page is selected.
    void RefreshSeasonState();
    void UpdateEndTime();
    void Refresh() override;
    void RefreshMineItem();
    void ResetDailyAward();
    void CheckRedDot();
    // Lifts the gold and diamond counters above the pop-ups.
    void ShowTopBar();
    void CloseTopBar();
    void AddSeasonRewardItem(int season);
    void RefreshSeasonAwardItem(int season);
    void OnSysBackkeyClick() override;

private:
    void InitializeComponent() override;
    void InitializeLater() override;
    void VisibleBefore(bool visible) override;
    void OpenLater() override;
    void OnSecond(const Values&);

    void ShowRow(Ref<SceneObject> cell, int position);
    void CheckPin();
    void RendererDailyReward();
    void RendererSeasonReward();
    void RendererNoticeRankReward();
    void RefreshVideo();

    void OpenRewards(const std::string& popup);
    void OpenPopup(const std::string& popup);
    void ClosePopup(const std::string& popup);
    void StartCombat();
    void ClaimDaily();
    void ShowRewardTable();
    void ShowVideo();
    void OnVideo(bool watched);

    std::vector<Own<ArenaRankItem>> rankCells_;
    std::vector<Own<ArenaAwardItem>> awardCells_;
    Own<ArenaRankItem> mine_;
    Own<SeasonEndTipItem> tip_;
};

}
