#include "sdk/purchases/ProductTable.hpp"
#include "framework/core/CLog.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/storage/PrivateTexts.hpp"
#include <pugixml.hpp>

namespace GameFramework {

ProductTable ProductTable::Read(const std::string& xml) {
    pugi::xml_document document; // doesn't load external entities
    if (auto result = document.load_buffer(xml.data(), xml.size()); !result)
        throw Error("The table of products is no XML: " + std::string(result.description()));
    pugi::xml_node root = document.child("Products");
    ProductTable table{.ProductKey = root.attribute("ProductKey").value()};
    if (!root.attribute("ProductKey")) CLog::Warning("未找到订阅商品的查询ProductKey");
    CLog::IAPLog("ProductKey=" + PersonalText(table.ProductKey));
    for (pugi::xml_node row : root.children()) {
        if (row.type() != pugi::node_element) continue;
        auto text = [&](const char* name) { return std::string(row.attribute(name).value()); };
        ProductData product{text("GameKey"), text("productID"), text("productType"), text("GameName")};
        if (!table.products.Add(product.GameKey, product))
            CLog::Error("初始化商品列表错误，存在相同的商品ID[" + product.GameKey + "]");
    }
    return table;
}

bool ProductTable::IsOfThisGame(const ProductData& product) {
    return !AppSetting::IsGameColletion || product.GameName == AppSetting::ReruRizaName();
}

const ProductData* ProductTable::FindByProductId(const std::string& productID) const {
    for (const auto& [key, product] : products)
        if (product.productID == productID && IsOfThisGame(product)) return &product;
    return nullptr;
}

}
