#include "game/home/MainTabItemUI.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/home/UIControl.hpp"

namespace Proj_vekt::UI::MainMenu {

void MainTabItemUI::InitializeComponent() {
    for (int i = 0; i < static_cast<int>(GameModule::Config().dicAllSkill.Count()); ++i) {
        skills_.push_back(Make<SkillPackItem>());
        skills_.back()->Show(Get("SkillPackItem"), Get("objSkillPackContent"), i);
    }
    rectTransform().SetAnchoredPosition({UIControl::I().UIWidth(), 0});
    Listen(GlobalEventType::ToolChange, {this, [this](const Values&) {
                                             for (const Own<SkillPackItem>& skill : skills_) skill->RefreshItemNum();
                                         }});
}

}
