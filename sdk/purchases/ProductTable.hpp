#pragma once
#include "engine/base/OrderedMap.hpp"
#include <string>

namespace GameFramework {

struct IapDefine {
    static constexpr const char* Consumable = "1";
    static constexpr const char* NoConsumable = "0"; // bought once, owned for good
    static constexpr const char* subscription = "2";
};

struct ProductData {
    std::string GameKey, productID; // as the games and as the store call it
    std::string productType;        // see IapDefine
    std::string GameName;           // the game that sells it
};

// What can be bought, from the file "ProductConfigs.xml" that comes with the application.
struct ProductTable {
    std::string ProductKey; // for questions about subscriptions
    engine::OrderedMap<std::string, ProductData> products;

    // Raises Error for a text that is no XML.
    static ProductTable Read(const std::string& xml);

    const ProductData* FindByKey(const std::string& gameKey) const { return products.Find(gameKey); }
    // Of the running game's products, where there are several games.
    const ProductData* FindByProductId(const std::string& productID) const;
    static bool IsOfThisGame(const ProductData& product);
};

}
