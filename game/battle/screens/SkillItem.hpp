#pragma once
#include "engine/base/Math.hpp"
#include "framework/ui/BaseItem.hpp"
#include "game/base/Proj_vekt.hpp"
#include "game/battle/commanders/SkillType.hpp"

namespace Proj_vekt {

struct AllSkillConfig;

namespace UI::MainMenu {

// One skill on the skill bar: how many the player has, or what one costs, and the progress of a running one.
class SkillItem : public BaseItem {
public:
    void Init(SkillType skillType, const AllSkillConfig& config);
    // Counts the player's tools and diamonds again.
    void Refresh() override;
    int Owned() const;
    // From 0 to 1; at 0 the skill can be used again.
    void SetProgress(float progress);
    // Moves the icon to a place in the world. With `local` it returns to its cell.
    void SetCoverPosition(bool local, Vec3 position);
    // Offers the skill to a player without its tool: for diamonds or, if there aren't enough, for a video.
    void VideoClickOrGoldBuy();

private:
    void OnUseClick();
    void OnDiamondBuyClick();
    void OnVideoResult(bool watched);

    SkillType skillType = SkillType::None;
    int diamondPrice = 0;
    bool unlocked = false;
};

}
}
