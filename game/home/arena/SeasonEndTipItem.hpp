#pragma once
#include "engine/animation/AnimationPlayer.hpp"
#include "engine/animation/Tween.hpp"
#include "engine/ui/Text.hpp"
#include "framework/ui/BaseItem.hpp"
#include "game/home/arena/ArenaControl.hpp"

namespace Proj_vekt::UI::MainMenu {

class ArenaUI;

// Shown once after each season: the result, the reward, and the cups the player starts the next season with.
class SeasonEndTipItem : public BaseItem {
public:
    SeasonEndTipItem() { ownsObject_ = false; }
    void Play(ArenaUI& arena);
    // Ends at any point. An unclaimed reward stays in the list of seasons.
    void End();

private:
    void InitializeComponent() override;
    void OnDispose() override;
    Routine ShowEnd();
    void ShowAward();
    void Claim();
    void ShowStart();
    Routine CountCups();
    void Close();
    // Finishes when the clip ends.
    Routine PlayClip(std::string player, std::string clip);
    Tween Count(int from, int to);

    Ref<ArenaUI> arena_;
    int season_ = 0;
    SeasonAwardInfo info_;
    Tween award_ = Sequence();
    Ref<RunningRoutine> running_;
};

}
