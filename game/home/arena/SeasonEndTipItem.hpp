#pragma once
#include "engine/animation/AnimationPlayer.hpp"
#include "engine/animation/Tween.hpp"
#include "engine/ui/Text.hpp"
#include "framework/ui/BaseItem.hpp"
#include "game/home/arena/ArenaControl.hpp"

namespace Proj_vekt::UI::MainMenu {

class ArenaUI;

// Shown once after a season: how it ended, its reward, and the cups with which the next one begins.
class SeasonEndTipItem : public BaseItem {
public:
    SeasonEndTipItem() { ownsObject_ = false; }
    void Play(ArenaUI& arena);
    // Wherever it stands: the reward waits among those of the other seasons.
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
    // Ends with the clip.
    Routine PlayClip(std::string player, std::string clip);
    Tween Count(int from, int to);

    Ref<ArenaUI> arena_;
    int season_ = 0;
    SeasonAwardInfo info_;
    Tween award_ = Sequence();
    Ref<RunningRoutine> running_;
};

}
