#pragma once
#include "engine/base/Math.hpp"
#include "framework/ui/BaseItem.hpp"
#include "game/base/Proj_vekt.hpp"
#include "game/battle/commanders/SkillType.hpp"

namespace Proj_vekt {

struct AllSkillConfig;

namespace UI::MainMenu {

// One skill on the skill bar: how many the player has, or what one costs, and how far a running one is.
class SkillItem : public BaseItem {
public:
    void Init(SkillType skillType, const AllSkillConfig& config);
    // Counts the player's tools and diamonds again.
    void Refresh() override;
    int Owned() const;
    // 0 to 1; at 0 the skill is free again.
    void SetProgress(float progress);
    // The icon follows the finger to a place in the world; with `local` it lies in its cell again.
    void SetCoverPosition(bool local, Vec3 position);
    // What a player without the tool gets offered: a video when there aren't enough diamonds, else the purchase.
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
