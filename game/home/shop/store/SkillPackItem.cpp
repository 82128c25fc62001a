#include "game/home/shop/store/SkillPackItem.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/AudioDefine.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/tables/rows/CommanderRows.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/base/tools/Extension.hpp"
#include "sdk/device/SDKToolManager.hpp"

namespace Proj_vekt::UI::MainMenu {

void SkillPackItem::Show(Ref<SceneObject> source, Ref<SceneObject> shelf, int n) {
    Instantiate(source, shelf);
    sceneObject->SetActive(true);
    SetData(ToolExtension::SkillToGoodsId(1) + n);
}

void SkillPackItem::SetData(int id) {
    toolId = id;
    const GameItemConfig* item = GameModule::Config().dicGameItem.Find(id);
    const AllSkillConfig* skill = GameModule::Config().dicAllSkill.Find(id - ToolExtension::SkillToGoodsId(0));
    if (!item || !skill) throw Error("No skill is sold as " + std::to_string(id));
    price = skill->diamondPrice;
    unlockLevel = skill->unLockLevel;
    SetSprite(Get<Image>("imgCoinIcon"), item->itemIcon, item->atlasName);
    Get<Text>("textSkillName")->SetText(item->name.Value());
    Get<Text>("txt_diamondPrice")->SetText(std::to_string(price));
    Get("imgGold")->SetActive(false);
    Get("imgDiamond")->SetActive(true);
    RefreshItemNum();
    AddClick(Get<Button>("btnBgClick"), this, &SkillPackItem::Buy);
}

void SkillPackItem::RefreshItemNum() {
    if (!sceneObject) return;
    Get<Text>("textSkillNum")->SetText(std::to_string(ToolControl::I().GetItemCountById(toolId)));
    Get("imgLater")->SetActive(!IsSold());
}

// Before this level it couldn't be used.
bool SkillPackItem::IsSold() const { return GameModule::LocalData()->LevelID() >= unlockLevel; }

void SkillPackItem::Buy() {
    if (!IsSold())
        return SDKToolManager::Instance()->ShowToast(
            GameModule::Lang().GetFormat("HeroDetailUI.NotOpened", unlockLevel - 1));
    if (!ToolControl::I().ToolChange(ToolType::Diamond, -price, true, "")) return;
    ToolControl::I().ToolChange(toolId, 1, true, "DiamondCost");
    Extension::PlayerVoice(AudioDefine::unlockSkin);
}

}
