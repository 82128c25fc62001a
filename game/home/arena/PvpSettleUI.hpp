#pragma once
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"
#include "game/base/save/ArenaData.hpp"

namespace Proj_vekt::UI::MainMenu {

// The result of a duel. Cups, places and spoils are booked as soon as it is there; the rest is only shown.
//
//     GameModule::UI().Show<PvpSettleUI>({isVictory});
class PvpSettleUI : public BaseUI {
private:
    struct Spoil {
        int goodsId, count;
        Ref<SceneObject> icon;
    };

    void InitializeLater() override;
    Routine EndDuel();
    void ShowHeader();
    void ShowPlayer(const ArenaPlayerData& player, int climbed, const std::string& who, const std::string& rank);
    void ShowSpoils(int cups, bool isDoubled);
    void AddSpoil(const std::vector<int>& reward, bool isDoubled);
    void Report(int cups, int climbed) const;
    void OnContinueClick();
    void OnLanded();

    bool isVictory_ = false, isLeaving_ = false;
    std::vector<Spoil> spoils_;
    int flights_ = 0;
};

}
