#include "game/home/commanders/CommanderItem.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/tables/Constant.hpp"
#include "game/base/tables/rows/CommanderRows.hpp"
#include "game/base/tools/Extension.hpp"

namespace Proj_vekt::UI::MainMenu {

void CommanderItem::InitializeComponent() {
    selected_ = Get("imgSelected");
    redDot_ = Get("imgRedDot");
    AddClick(sceneObject->Get<Button>(), this, &CommanderItem::OnClick);
}

void CommanderItem::SetCommander(int commanderId) {
    commanderId_ = commanderId;
    if (const CommanderConfig* row = GameModule::Config().dicCommander.Find(commanderId))
        SetSprite(Get<Image>("imgIcon"), row->IconName, "PublicIcon");
    RefreshCommander();
    RefreshRedDot();
}

const CommanderData& CommanderItem::CommanderData() const {
    const Proj_vekt::CommanderData* saved = GameModule::LocalData()->GetCommanderData(commanderId_);
    if (!saved) throw Error(Format("The save has no commander {0}", commanderId_));
    return *saved;
}

void CommanderItem::RefreshCommander() {
    const Proj_vekt::CommanderData& commander = CommanderData();
    Get("objLock")->SetActive(!commander.isUnlock);
    Get("objUnlock")->SetActive(commander.isUnlock);
    Get<engine::Text>("textLv")->SetText(
        GameModule::Lang().GetFormat(std::string(Constant::CommonLangkey::CommanderLvStr), commander.curLevel));
}

void CommanderItem::RefreshRedDot() { redDot_->SetActive(!selected_->ActiveSelf() && CommanderData().CanGrow()); }

void CommanderItem::SetUsedItemStatus(int usedId) { Get("imgUsed")->SetActive(usedId == commanderId_); }

void CommanderItem::Select() {
    selected_->SetActive(true);
    redDot_->SetActive(false);
}

void CommanderItem::Unselect() {
    selected_->SetActive(false);
    RefreshRedDot();
}

void CommanderItem::OnClick() {
    Extension::PlayClick();
    Clicked();
}

}
