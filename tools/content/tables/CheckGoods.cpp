#include "tools/content/tables/CheckGoods.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/tables/rows/CommanderRows.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "sdk/purchases/ProductTable.hpp"
#include "tools/content/tables/TableRows.hpp"
#include <algorithm>

namespace content {

void CheckGoods(const fs::path& root, std::vector<Problem>& problems) {
    using namespace Proj_vekt;
    const fs::path store = root / "content/streaming/ProductConfigs.xml";
    const std::vector<GameProductConfig> products = TableRows<GameProductConfig>(root);
    if (products.empty() || !fs::exists(store)) return;
    const auto sold = ProductTable::Read(engine::ReadFile(store.string()));
    for (const auto& [key, product] : sold.products)
        if (product.GameName == "Proj_vekt" && !std::ranges::count(products, key, &GameProductConfig::price))
            problems.push_back({store, 0, "no product in GameProductConfig has the price \"" + key + "\""});

    // An order contains only the productID, so no two products may share one.
    const auto isDelivered = [&](const ProductData& product) {
        int sharing = 0;
        for (const auto& [key, other] : sold.products) sharing += other.productID == product.productID;
        const std::string& type = product.productType;
        return sharing == 1 && product.GameName == "Proj_vekt" &&
               (type == IapDefine::Consumable || type == IapDefine::NoConsumable);
    };
    const std::vector<GameItemConfig> items = TableRows<GameItemConfig>(root);
    for (const GameProductConfig& product : products) {
        const auto refuse = [&](const std::string& what) {
            problems.push_back({TableFile(root, "GameProductConfig"), 0,
                                "the product " + std::to_string(product.id) + " has " + what});
        };
        if (const ProductData* stored = sold.products.Find(product.price); !stored)
            refuse("a price that ProductConfigs.xml lacks: \"" + product.price + "\"");
        else if (!isDelivered(*stored))
            refuse("a productID in ProductConfigs.xml that is there twice, or a productType or GameName of nobody");
        for (const ToolControl::Goods& goods : ToolControl::ReadGoods(product.itemConfig))
            if (!std::ranges::count(items, goods.id, &GameItemConfig::id))
                refuse("goods without a row in GameItemConfig: " + std::to_string(goods.id));
    }

    const std::vector<AllSkillConfig> skills = TableRows<AllSkillConfig>(root);
    const std::vector<SkinConfig> skins = TableRows<SkinConfig>(root);
    for (const GameItemConfig& item : items) {
        const GoodsType type = ToolExtension::GetGoodsType(item.id);
        const bool isSkin = type == GoodsType::SoldierSkin || type == GoodsType::SceneSkin;
        if (type == GoodsType::SkillTool && !std::ranges::count(skills, item.id, &AllSkillConfig::gameItem))
            problems.push_back({TableFile(root, "GameItemConfig"), 0,
                                "the tool " + std::to_string(item.id) + " belongs to no row of AllSkillConfig"});
        if (isSkin && !std::ranges::count(skins, item.id, &SkinConfig::id))
            problems.push_back({TableFile(root, "GameItemConfig"), 0,
                                "the skin " + std::to_string(item.id) + " has no row in SkinConfig"});
    }
}

}
