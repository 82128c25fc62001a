#include "game/base/goods/ToolControl.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/core/RandomHelper.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/tables/rows/CommanderRows.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "sdk/device/SDKToolManager.hpp"

namespace Proj_vekt {

bool ToolControl::ToolChange(int goodsId, int amount, bool refreshTop, const std::string& source) {
    GoodsType type = ToolExtension::GetGoodsType(goodsId);
    ToolType tool = static_cast<ToolType>(goodsId);
    bool isMoney = type == GoodsType::Gold || type == GoodsType::Diamond;
    bool booked = true;
    switch (type) {
    case GoodsType::Gold:
    case GoodsType::Diamond:
        booked = GameModule::LocalData()->AddToolNum(tool, amount);
        if (!booked) {
            if (type == GoodsType::Gold) CLog::Warning("添加金币", GetItemCountById(goodsId));
            SDKToolManager::Instance()->ShowToast(
                GameModule::Lang().Get(type == GoodsType::Gold ? "NoGold" : "Tips.NoDiamond"));
        }
        break;
    case GoodsType::SkillTool: GameModule::LocalData()->AddToolNum(tool, amount); break;
    case GoodsType::SoldierSkin: UnlockPlayerSkin(goodsId); break;
    case GoodsType::SceneSkin: UnlockSkinScene(goodsId); break;
    case GoodsType::None: return true;
    }
    MsgDispatcher::SendToAll(GlobalEventType::ToolChange, {tool, refreshTop && isMoney});

    int reportType = isMoney ? 1 : 3, count = GetItemCountById(goodsId);
    if (amount > 0) GameModule::ADHelper().ReportToolGet(goodsId, reportType, amount, count, source);
    if (amount < 0 && booked) GameModule::ADHelper().ReportToolCost(goodsId, reportType, -amount, count);
    return booked;
}

int ToolControl::GetItemCountById(int goodsId) const {
    return GameModule::LocalData()->GetToolNum(static_cast<ToolType>(goodsId));
}

void ToolControl::UnlockPlayerSkin(int skinId) { GameModule::LocalData()->UnlockPlayerSkin(skinId, true); }
void ToolControl::UnlockSkinScene(int sceneId) { GameModule::LocalData()->UnlockSceneSkin(sceneId, true); }

std::vector<ToolControl::Goods> ToolControl::ReadGoods(std::string_view text) {
    std::vector<Goods> all;
    for (const std::string& entry : Split(text, ";")) {
        std::vector<std::string> goods = Split(entry, "_");
        if (goods.size() >= 2) all.push_back({Value(goods[0]).ToInt(), Value(goods[1]).ToInt()});
    }
    return all;
}

void ToolControl::GetMultiReward(std::string_view text, int factor, bool refreshTop) {
    for (const Goods& goods : ReadGoods(text)) ToolChange(goods.id, goods.count * factor, refreshTop, "PurchaseCost");
}

std::vector<ToolControl::Goods> ToolControl::GetRandomReward(GoodsType type, int count) const {
    std::vector<Goods> rewards;
    Goods missing; // replaces what the player already has
    switch (type) {
    case GoodsType::SceneSkin:
        for (const SceneMapData* scene : GameModule::LocalData()->GetLockSceneMap(false, true))
            rewards.push_back({scene->sceneId, 1});
        missing = {static_cast<int>(ToolType::Gold), 1000};
        break;
    case GoodsType::SoldierSkin:
        for (const PlayerSkinData* skin : GameModule::LocalData()->GetLockPlayerSkin(false, true))
            rewards.push_back({skin->skinId, 1});
        missing = {static_cast<int>(ToolType::Gold), 250};
        break;
    case GoodsType::SkillTool:
        for (const AllSkillConfig* skill : GameModule::LocalData()->GetUnlockSkillItem())
            rewards.push_back({ToolExtension::SkillToGoodsId(skill->id), 1});
        break;
    default: break;
    }
    if (type != GoodsType::SceneSkin) rewards = RandomHelper::RandomGetNum(rewards, count, false);
    rewards.resize(static_cast<std::size_t>(std::max(count, 0)), missing);
    return rewards;
}

void ToolControl::SetToolImage(Ref<Image> image, int goodsId, int size) const {
    const GameItemConfig* row = GameModule::Config().dicGameItem.Find(goodsId);
    if (row) SetSprite(image, size == 1 ? row->itemIcon : size == 2 ? row->itemIcon2 : row->itemIcon3, "PublicIcon");
}

}
