#include "modes/rounds/PauseUI.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/ui/UIExtension.hpp"

namespace Proj_morlu::UI::MainMenu {

void PauseUI::InitializeComponent() { AddClick(Get<Button>("btnContinue"), this, &PauseUI::CloseSelf); }
void PauseUI::OpenLater() { GameFrameEntry::PauseGame(true, true); }
void PauseUI::OnDispose() { GameFrameEntry::PauseGame(false, true); }

}
