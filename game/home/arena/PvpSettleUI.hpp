#pragma once
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"
#include "game/home/arena/ArenaControl.hpp"

namespace Proj_vekt::UI::MainMenu {

// Shows the outcome of the last duel. The player already has the rewards.
//
//     GameModule::UI().Show<PvpSettleUI>({isVictory});
class PvpSettleUI : public BaseUI {
private:
    void InitializeLater() override;
    Routine ClearDuel();
    void ShowHeader();
    void ShowPlayer(const ArenaPlayerData& player, int climbed, const std::string& who, const std::string& rank);
    void ShowSpoils();
    void ShowSpoil(const DuelResult::Spoil& spoil);
    static void ShowBonus(Ref<SceneObject> icon, const std::string& text);
    void OnContinueClick();
    void OnLanded();

    bool isVictory_ = false, isLeaving_ = false;
    DuelResult result_;
    std::vector<Ref<SceneObject>> icons_; // of the spoils
    std::size_t flights_ = 0;
};

}
