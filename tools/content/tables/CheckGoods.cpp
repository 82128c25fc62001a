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

    const std::vector<GameItemConfig> items = TableRows<GameItemConfig>(root);
    for (const GameProductConfig& product : products) {
        const auto refuse = [&](const std::string& what) {
            problems.push_back({TableFile(root, "GameProductConfig"), 0,
                                "the product " + std::to_string(product.id) + " has " + what});
        };
        if (!sold.products.Has(product.price))
            refuse("a price that ProductConfigs.xml lacks: \"" + product.price + "\"");
        for (const ToolControl::Goods& goods : ToolControl::ReadGoods(product.itemConfig))
            if (!std::ranges::count(items, goods.id, &GameItemConfig::id))
                refuse("goods without a row in GameItemConfig: " + std::to_string(goods.id));
    }

    const std::vector<AllSkillConfig> skills = TableRows<AllSkillConfig>(root);
    for (const GameItemConfig& item : items)
        if (ToolExtension::GetGoodsType(item.id) == GoodsType::SkillTool &&
            !std::ranges::count(skills, item.id, &AllSkillConfig::gameItem))
            problems.push_back({TableFile(root, "GameItemConfig"), 0,
                                "the tool " + std::to_string(item.id) + " belongs to no row of AllSkillConfig"});
}

}
