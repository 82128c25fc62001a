#include "game/home/commanders/CommanderSkillItem.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/tables/Constant.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/battle/commanders/SkillType.hpp"

namespace Proj_vekt::UI::MainMenu {

void CommanderSkillItem::InitializeComponent() {
    AddClick(sceneObject->GetInTree<Button>(Inactive::Include), this, &CommanderSkillItem::OnClick);
    UnSelected();
}

void CommanderSkillItem::SetData(const CommanderSkillData& skill) {
    skill_ = skill;
    RefreshData();
    const int goods = SkillTypeExtend::ToTool(static_cast<SkillType>(skill.skillId));
    if (const GameItemConfig* row = GameModule::Config().dicGameItem.Find(goods))
        SetSprite(Get<Image>("imgSkillIcon"), row->itemIcon, "PublicIcon");
}

void CommanderSkillItem::RefreshData() {
    const bool unlocked = skill_.Unlock();
    Get("imgLock")->SetActive(!unlocked);
    const Ref<engine::Text> level = Get<engine::Text>("textSkillLv");
    level->Node().Parent()->SetActive(unlocked);
    if (unlocked)
        level->SetText(
            GameModule::Lang().GetFormat(std::string(Constant::CommonLangkey::CommanderLvStr), skill_.skillLevel));
    else
        Get<engine::Text>("textLockLv")
            ->SetText(GameModule::Lang().GetFormat("CommanderUI.UnlockSkillLevel", skill_.UnlockLevel()));
}

void CommanderSkillItem::Selected() {
    Get("imgSelected")->SetActive(true);
    Get("imgUpgradeTip")->SetActive(!skill_.Max());
}

void CommanderSkillItem::UnSelected() {
    Get("imgSelected")->SetActive(false);
    Get("imgUpgradeTip")->SetActive(false);
}

void CommanderSkillItem::OnClick() {
    Selected();
    Extension::PlayClick();
    Clicked();
}

}
