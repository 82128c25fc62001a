#include "game/home/arena/ArenaAwardItem.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/tables/rows/ArenaRows.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/home/arena/ArenaAwards.hpp"

namespace Proj_vekt::UI::MainMenu {

void ArenaAwardItem::InitializeComponent() { AddClick(Get<Button>("btnClaim"), this, &ArenaAwardItem::OnClaim); }

void ArenaAwardItem::SetData(int season, const SeasonAwardInfo& info) {
    season_ = season;
    Get<Text>("txtArenaTh")->SetText(GameModule::Lang().GetFormat("Arena.11", season));
    Get<Text>("txtRank")->SetText(std::to_string(info.rank));
    Get<Text>("txtSocre")->SetText(std::to_string(info.cup));
    Get<Text>("txtSince")->SetText(info.time);
    ArenaAwards::Show(Get("goReward")->Parent(), info.config, "{0:D2}");
    Refresh();
}

void ArenaAwardItem::Refresh() { Get("btnClaim")->SetActive(ArenaControl::I().GetSeasonAwardInfo(season_).claim); }

void ArenaAwardItem::OnClaim() {
    ArenaControl& arena = ArenaControl::I();
    SeasonAwardInfo info = arena.GetSeasonAwardInfo(season_);
    if (!info.claim) return;
    Extension::PlayClick();
    arena.GetSeasonReward(season_, info.config);
    Refresh();
    if (info.config) ArenaAwards::Fly(Get("goReward")->Parent(), info.config->itemId, info.config->itemCount);
}

}
