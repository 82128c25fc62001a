#pragma once
#include "framework/ui/BaseItem.hpp"
#include "game/home/arena/ArenaControl.hpp"

namespace Proj_vekt::UI::MainMenu {

// A finished season and its reward, which can be claimed once.
class ArenaAwardItem : public BaseItem {
public:
    void SetData(int season, const SeasonAwardInfo& info);
    void Refresh() override;
    int Season() const { return season_; }

private:
    void InitializeComponent() override;
    void OnClaim();

    int season_ = 0;
};

}
