#pragma once
#include "common/items/ItemRows.hpp"

namespace ItemModule {

// An item, and how many of it.
struct RewardData {
    int itemId = 0;
    std::int64_t itemCount = 0;
    int rewardOrder = 0; // its place on the screen
};

// Rewards that the player can multiply by watching a video or by paying.
struct ReceiveRewardData {
    std::vector<RewardData> singleRewards;
    int multi = 1;
    ItemModule::receiveMode receiveMode = ItemModule::receiveMode::Normal;
    std::vector<RewardData> cost; // for receiveMode::Item
};

struct ItemConst {
    // Messages on MsgDispatcher.
    static constexpr std::string_view ItemUI_RefreshStore = "ItemUI_RefreshStore";       // int product
    static constexpr std::string_view ItemUI_RefreshUserItem = "ItemUI_RefreshUserItem"; // int item
    static constexpr std::string_view Item_Change = "Item_ItemChange";                   // int item, int64 change
    static constexpr std::string_view Item_Use = "Item_Use";                             // int item, int64 amount
    static constexpr std::string_view ItemUI_ProductReset = "ItemUI_ProductReset";       // int product
    static constexpr std::string_view ItemUI_ProductReward = "ItemUI_ProductReward"; // int product, amount, argument

    // In the second game. The main game has other numbers, see its ToolType.
    static constexpr int ItemId_Gold = 1000, ItemId_Diamond = 1001;

    // Parses "1001;50", as tables write it. No value, with a line in the log, for any other text.
    static std::optional<RewardData> GetRewardDataByStr(const std::string& text);
    // Parses "1001"; 0 for any other text.
    static int GetRewardItemID(const std::string& text);
};

}
