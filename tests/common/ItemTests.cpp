#include "common/items/AssetChange.hpp"
#include "common/items/GameProductBase.hpp"
#include "common/items/GlobalItemManager.hpp"
#include "common/items/ItemConfigMgr.hpp"
#include "framework/core/TimeHelper.hpp"
#include "support/LogRecorder.hpp"
#include "support/SdkTest.hpp"

namespace ItemModule {
namespace {

struct Game : Object, IItemManager {
    std::string heard;
    Action giveRest;
    void Update() override {}
    Own<ItemBase> GetItem(const GameItemConfig& row) override { return Make<ItemBase>(row.id); }
    void AddRewards(const std::vector<RewardData>& rewards) override { heard += "+" + std::to_string(rewards.size()); }
    void MultiAddReward(const ReceiveRewardData&, Action rest) override { giveRest = rest; }
    void ExpendReward(const std::vector<RewardData>& rewards) override {
        heard += "-" + std::to_string(rewards.size());
    }
    Date GetNowDateTime() override { return LocalNow(); }
};

struct ItemTest : SdkTest {
    Game game;
    GlobalItemManager& items = GlobalItemManager::Instance();
    ItemConfigMgr& tables = ItemConfigMgr::Instance();

    ItemTest() {
        SetLocalNow(Date(2030, 3, 31, 23, 30));
        for (int id : {1000, 1001, 7}) tables.dicGameItem.Add(id, {.id = id, .item_game = "Toys"});
    }
    ~ItemTest() override {
        items.OnRelease();
        FollowSystemClock();
    }
    void AddProduct(int id, ProductRestrictType limit, std::vector<int> period, int buys = 3) {
        tables.dicGameProduct.Add(id, {.id = id,
                                       .itemId = 7,
                                       .itemCount = 2,
                                       .getType = 1,
                                       .buyLimit = static_cast<int>(limit),
                                       .refreshPeriod = std::move(period),
                                       .buyLimitParam = buys,
                                       .priceType = static_cast<int>(PriceType::ArithProg),
                                       .priceCalParam = {1000, 10, 5}});
    }
    std::string Next(int id) {
        return TimeHelper::ToDateTime(items.GetUserProductData(id)->nextRefreshTimeStamp).Format("d.M. H:mm");
    }
};

TEST_F(ItemTest, GivesTakesAndReports) {
    items.Init("", &game);
    items.AddRewards({{1000, 50}, {1001, 2}});
    items.ExpendReward({{1000, 60}});
    EXPECT_EQ(game.heard, "+2-1");
    EXPECT_EQ(items.GetItemCount(1000), -10);
    EXPECT_FALSE(items.CheckItemCount(7, 0));
    EXPECT_EQ(host.Count(R"(onNewEvent(item_cost,{"item_id":1000,"item_game":"Toys","item_type1":0,"item_type2":0,)"
                         R"("item_number":60,"item_count":-10,"mode_name":"None","game_name":"TestGame"}))"),
              1u);

    items.MultiAddReward(
        {.singleRewards = {{7, 10}}, .multi = 3, .receiveMode = receiveMode::Item, .cost = {{1001, 1}}});
    EXPECT_EQ(items.GetItemCount(7), 10);
    game.giveRest();
    game.giveRest();
    EXPECT_EQ(items.GetItemCount(7), 30);
    EXPECT_EQ(items.GetItemCount(1001), 1);

    std::string saved = items.OnSave();
    tables.dicGameItem.Remove(7);
    items.Init(saved, &game);
    EXPECT_EQ(items.GetItemCount(1001), 1);
    EXPECT_FALSE(items.CheckItemCount(7, 0)) << "no table knows it any more";
}

TEST_F(ItemTest, SellsWithinTheLimit) {
    AddProduct(1, ProductRestrictType::Forever, {});
    items.Init("", &game);
    auto product = Make<GameProductBase>(tables.dicGameProduct[1]);
    product->Buy(0);
    EXPECT_EQ(items.GetItemCount(7), 0) << "without money";
    items.AddRewardsModel({{1000, 100}});
    for (int i = 0; i < 5; ++i) product->Buy(0);
    EXPECT_EQ(items.GetItemCount(7), 3 * 2);
    EXPECT_EQ(items.GetItemCount(1000), 100 - 10 - 15 - 20);
}

TEST_F(ItemTest, RenewsWhatCanBeBought) {
    LogRecorder log;
    AddProduct(1, ProductRestrictType::DailyMoment, {4, 12, 20});
    AddProduct(2, ProductRestrictType::WeekDays, {1, 3}); // on a Sunday
    AddProduct(3, ProductRestrictType::FixedCycle, {3600});
    AddProduct(4, ProductRestrictType::FixedCycle, {});
    AddProduct(5, ProductRestrictType::Daily, {});
    items.Init("", &game);
    Run(3.5, 0.1);
    EXPECT_EQ(Next(1), "1.4. 4:00");
    EXPECT_EQ(Next(2), "1.4. 0:00");
    EXPECT_EQ(Next(3), "1.4. 0:30");
    EXPECT_EQ(std::ranges::count(log.lines, LogKind::Error, &LogLine::kind), 1) << "once for the fourth";

    // Three and a half hours later; then the clock goes back.
    SetLocalNow(Date(2030, 4, 1, 4));
    Run(1.5, 0.1);
    EXPECT_EQ(Next(3), "1.4. 4:30");
    EXPECT_EQ(Next(2), "3.4. 0:00");
    SetLocalNow(Date(2030, 1, 1, 4));
    Run(1.5, 0.1);
    EXPECT_EQ(Next(1), "1.1. 12:00");
}

TEST_F(ItemTest, ReadsTheAnswerToAChange) {
    auto answer = FromJson<AssetChangeResponse>(
        R"({"code":0,"data":{"ace":{"costs":[{"id":1000,"number":5}],"outputs":[],"finals":[{"id":1000,"number":45}]}}})");
    ASSERT_TRUE(answer);
    EXPECT_EQ(answer->data.ace.finals.at(0).number, 45);
}

TEST_F(ItemTest, ReadsRewardsOfTables) {
    EXPECT_EQ(ItemConst::GetRewardDataByStr("1001;50")->itemCount, 50);
    for (const char* text : {"", "1001", "1001;50;2", "a;5"}) EXPECT_FALSE(ItemConst::GetRewardDataByStr(text)) << text;
    EXPECT_EQ(ItemConst::GetRewardItemID("1001"), 1001);
    EXPECT_EQ(ItemConst::GetRewardItemID("1001;5"), 0);
}

}
}
