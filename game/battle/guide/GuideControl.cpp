#include "game/battle/guide/GuideControl.hpp"

namespace Proj_vekt {

void GuideControl::EnterNextStage() {}
void GuideControl::ClearState() {}
void GuideControl::SetTowerUpgradeStage() {}
void GuideControl::GuildeCanDraw() {}
void GuideControl::OnLineCutEvent() {}
void GuideControl::OnStarMaxScore(int count) {}
GuideControl::HandPath GuideControl::GetStartAndEndInConnect() { return {}; }
GuideControl::HandPath GuideControl::GetStartAndEndInUpgrade() { return {}; }
std::optional<Vec3> GuideControl::GetEndPosInSkill() const { return {}; }

}
