#include "game/battle/screens/SkillItem.hpp"

namespace Proj_vekt::UI::MainMenu {

void SkillItem::Init(SkillType skillType, const AllSkillConfig& config) {}
void SkillItem::Refresh() {}
void SkillItem::SetProgress(float progress) {}
void SkillItem::SetCoverPosition(bool local, Vec3 position) {}
void SkillItem::VideoClickOrGoldBuy() {}

}
