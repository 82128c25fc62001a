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
    std::string GameKey, productID; // the game's name for it, and the store's
    std::string productType;        // see IapDefine
    std::string GameName;           // the game that sells it
};

// What can be bought, from the file "ProductConfigs.xml" that comes with the application.
struct ProductTable {
    std::string ProductKey; // for subscription queries
    engine::OrderedMap<std::string, ProductData> products;

    // Throws Error if the text isn't XML.
    static ProductTable Read(const std::string& xml);

    const ProductData* FindByKey(const std::string& gameKey) const { return products.Find(gameKey); }
    // In a collection of games, finds only the running game's products.
    const ProductData* FindByProductId(const std::string& productID) const;
    static bool IsOfThisGame(const ProductData& product);
};

}
