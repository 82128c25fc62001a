#include "game/battle/screens/Proj_tavriPauseUI.hpp"

namespace Proj_vekt::UI::MainMenu {

void Proj_tavriPauseUI::InitializeLater() {}
void Proj_tavriPauseUI::OpenLater() {}
void Proj_tavriPauseUI::OnResumeClick() {}
void Proj_tavriPauseUI::OnAgainClick() {}
void Proj_tavriPauseUI::OnHomeClick() {}
void Proj_tavriPauseUI::OnSoundClick() {}
void Proj_tavriPauseUI::OnMusicClick() {}
void Proj_tavriPauseUI::OnShockClick() {}
void Proj_tavriPauseUI::ShowSwitch(const std::string& name, bool on) {}
Routine Proj_tavriPauseUI::OpenAnimCustomize() { return {}; }

}
