#include "game/battle/screens/FailRewardUI.hpp"

namespace Proj_vekt::UI::MainMenu {

void FailRewardUI::InitializeLater() {}
void FailRewardUI::SetFailReward() {}
void FailRewardUI::SetFialRewardBtn() {}
void FailRewardUI::OnVideoResult(bool watched) {}
void FailRewardUI::CloseAndContinue() {}

}
