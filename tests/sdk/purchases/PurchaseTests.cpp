#include "engine/data/Json.hpp"
#include "framework/core/GameStartEntry.hpp"
#include "framework/storage/DataManagerPool.hpp"
#include "sdk/Util.hpp"
#include "sdk/purchases/IapManager.hpp"
#include "sdk/purchases/IapNewProcedureBase.hpp"
#include "sdk/purchases/PaidOrders.hpp"
#include "support/LogRecorder.hpp"
#include "support/SdkTest.hpp"
#include <thread>

namespace GameFramework {
namespace {

constexpr const char* products = R"(<?xml version="1.0"?>
<Products ProductKey="subs">
  <P GameKey="gems" productID="store.gems" productType="1" GameName="TestGame"/>
  <P GameKey="coins" productID="store.coins" productType="1" GameName="TestGame"/>
  <P GameKey="unknown" productID="store.unknown" productType="1" GameName="TestGame"/>
  <P GameKey="noads" productID="store.noads" productType="0" GameName="TestGame"/>
  <P GameKey="vip" productID="store.vip" productType="2" GameName="TestGame"/>
  <P GameKey="odd" productID="store.odd" productType="7" GameName="OtherGame"/>
  <P GameKey="other" productID="store.other" productType="0" GameName="OtherGame"/>
  <P GameKey="gems" productID="store.twice" productType="1" GameName="TestGame"/>
</Products>)";

struct Killed {};

// What a game saves: its goods, and in the same file the orders that brought them.
struct Goods {
    std::map<std::string, int> counts;
    std::vector<std::string> orders;
};

struct Game {
    Goods memory, disk;
    std::vector<std::string> refreshed;
    std::vector<bool> ended;
    int waiting = 0;
    bool dead = false, savesFail = false;
    std::string fails; // delivering it throws
    // The program is killed after this many more steps.
    int steps = -1;
    void Step() {
        if (dead || steps-- == 0) {
            dead = true;
            throw Killed();
        }
    }
} game;

struct GoodsManager : DataManagerBase {
    void OnInit() override {}
    void OnSave() override {
        game.Step();
        if (game.savesFail) throw Error("the disk is full");
        game.disk = game.memory;
        game.Step();
    }
};

struct GameIap : IapNewProcedureBase {
    bool ReceiveConsumableCommodity(CommdityChannel, const std::string& key) override {
        game.Step();
        if (key == "unknown") return false;
        if (key == game.fails) throw Error("a screen failed");
        ++game.memory.counts[key];
        game.Step();
        return true;
    }
    void ReshNonConsumableState(const std::string&) override {}
    void ReshNonConsumableState(const std::string& key, int state) override {
        game.refreshed.push_back(key + std::to_string(state));
    }
    void ShowWaitLodingUI() override { ++game.waiting; }
    void CloseWaitLodingUI() override { game.waiting = 0; }
    void ProductBuyOver(bool success) override { game.ended.push_back(success); }
    std::vector<std::string> DeliveredOrders() const override { return game.memory.orders; }
    void SetDeliveredOrders(const std::vector<std::string>& orders) override { game.memory.orders = orders; }
};

// The store behind the host: it lists an order until it hears that the goods were delivered.
struct PurchaseTest : SdkTest {
    struct Order {
        std::string id, product;
        bool paid = false, done = false;
    };
    std::vector<Order> orders;
    bool answersOrders = true, answersPayment = true;
    Own<GameIap> iap;

    PurchaseTest() {
        game = {};
        WriteFile(Folders().streamingAssets + "/ProductConfigs.xml", products);
        DataManagerPool::Instance().AddModel(std::make_unique<GoodsManager>());
        host.answers["isSupportPayStatic"] = true;
        host.replies["newOrderInfoByGameStatic"] = [this](const Values& args) {
            game.Step();
            orders.push_back({"o" + std::to_string(orders.size()), args[0].As<std::string>()});
            if (answersOrders) HostAnswer("startNewOrderCallback", R"({"orderId":")" + orders.back().id + "\"}");
            if (answersPayment) Pay(orders.back());
            game.Step();
        };
        host.replies["buySuccessCallBackFormUserStatic"] = [this](const Values& args) {
            game.Step();
            for (Order& order : orders) order.done |= order.id == args[0].As<std::string>();
            game.Step();
        };
        host.replies["getFailedOrdersByPlatStatic"] = [this](const Values&) { HostAnswer(FailedOrders, OrderList()); };
        Start();
    }
    ~PurchaseTest() override {
        iap = nullptr;
        game = {};
        GameStartEntry::EnterGame = false;
        DataManagerPool::Instance().OnRelease();
    }
    static constexpr const char* FailedOrders = "getFailedOrdersByPlatCallback";

    void Start() {
        game = {.memory = game.disk, .disk = game.disk};
        GameStartEntry::EnterGame = true;
        iap = Make<GameIap>();
        iap->InitIap(false);
        // The file is read in the background.
        for (int i = 0; i < 5000 && !IapManager::Instance()->IapProcedure; ++i) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            RunFrame(0.001);
        }
    }
    void Pay(Order& order) {
        order.paid = true;
        HostAnswer("platSucceedCallback", R"({"orderId":")" + order.id + R"(","json":"{}"})");
    }
    std::string OrderList() const {
        Json list(Json::List{});
        for (const Order& order : orders) {
            if (!order.paid || order.done) continue;
            Json entry;
            entry.Set("orderNo", order.id);
            entry.Set("prodId", order.product);
            entry.Set("platStatus", "1");
            entry.Set("clientStatus", "0");
            entry.Set("orderSign", "s3cret");
            list.Append(entry);
        }
        return list.Write();
    }
    int Has(const char* key) const { return game.memory.counts[key]; }
};

TEST_F(PurchaseTest, SurvivesAKillAtEveryStep) {
    int steps = 0;
    for (bool finished = false; !finished; ++steps) {
        SCOPED_TRACE(steps);
        orders.clear();
        game.disk = {};
        UserDataPrefs::DeleteAll(); // the orders of the last round
        UserDataPrefs::OnSave();
        Start();
        game.steps = steps;
        try {
            iap->RequestBuyProduct("gems");
        } catch (const Killed&) {}
        Run(1);
        finished = !game.dead;

        StartProgram();
        Start();
        Run(12);
        bool paid = !orders.empty() && orders[0].paid;
        EXPECT_EQ(Has("gems"), paid);
        EXPECT_EQ(game.disk.counts["gems"], paid);
        EXPECT_TRUE(orders.empty() || orders[0].done);
    }
    EXPECT_GT(steps, 6);
}

TEST_F(PurchaseTest, DeliversOnceWhateverTheHostAnswers) {
    LogRecorder log;
    iap->RequestBuyProduct("gems");
    EXPECT_EQ(game.waiting, 1);
    Run(0.1);
    EXPECT_EQ(Has("gems"), 1);
    EXPECT_EQ(game.waiting, 0);
    EXPECT_EQ(game.ended, std::vector{true});

    // The answer comes twice, late, for another order, and once more in a list.
    Pay(orders[0]);
    host.Answer("platSucceedCallback", R"({"orderId":"o77"})");
    host.Answer("platSucceedCallback", "nonsense");
    orders[0].done = false;
    // The disk was full, so neither the goods nor the list were saved there; but the account has the goods.
    UserDataPrefs::DeleteKey("GF_PaidOrders");
    std::string list = OrderList();
    host.Answer(FailedOrders, list);
    host.Answer(FailedOrders, list);
    host.Answer("startRestoreStaticCallback", list);
    host.Answer("getFixOrdersByPlatCallback", list);
    host.Answer(FailedOrders, "{}");
    EXPECT_EQ(Has("gems"), 1);
    EXPECT_TRUE(orders[0].done);
    EXPECT_EQ(PaidOrders::All().size(), 1u);
    EXPECT_TRUE(log.Has("orderNo"));
    EXPECT_FALSE(log.Has("s3cret"));
}

TEST_F(PurchaseTest, DeliversWhatWasPaidWithoutAnAnswer) {
    answersPayment = false;
    iap->RequestBuyProduct("gems");
    Run(31, 0.1);
    EXPECT_EQ(game.waiting, 1);
    orders[0].paid = true;
    Run(6, 0.1);
    EXPECT_EQ(Has("gems"), 1);
    EXPECT_TRUE(orders[0].done);
}

TEST_F(PurchaseTest, WaitsNoLongerThanForTheGoods) {
    answersPayment = false;
    for (bool answers : {true, false}) { // the request; the payment is only in the list
        answersOrders = answers;
        iap->RequestBuyProduct("gems");
        Run(0.1);
        orders.back().paid = true;
        Run(6, 0.1);
        EXPECT_EQ(game.waiting, 0) << answers;
    }
    EXPECT_EQ(Has("gems"), 2);
}

// The host does not say which request an order belongs to, but its list names the product.
TEST_F(PurchaseTest, KeepsTwoRequestsApart) {
    answersOrders = answersPayment = false;
    iap->RequestBuyProduct("gems");
    iap->RequestBuyProduct("coins");
    host.Answer("startNewOrderCallback", R"({"orderId":"o0"})");
    Pay(orders[0]);
    Run(0.1);
    EXPECT_EQ(Has("gems"), 1);
    EXPECT_EQ(Has("coins"), 0);

    // An older order of the same product doesn't answer the request.
    Run(6, 0.1);
    Start();
    host.Answer("startNewOrderCallback", R"({"orderId":""})");
    iap->RequestBuyProduct("gems");
    host.Answer(FailedOrders, R"([{"orderNo":"old","prodId":"store.gems","platStatus":"1","clientStatus":"0"}])");
    iap->RequestBuyProduct("coins");
    host.Answer("startNewOrderCallback", R"({"orderId":"o2"})");
    Pay(orders[2]);
    Run(0.1);
    EXPECT_EQ(Has("gems"), 3);
    EXPECT_EQ(Has("coins"), 0);
}

TEST_F(PurchaseTest, GivesNothingBeforeThePlayerHasEntered) {
    GameStartEntry::EnterGame = false;
    iap->RequestBuyProduct("gems");
    Run(6, 0.1);
    EXPECT_EQ(Has("gems"), 0);
    EXPECT_FALSE(orders[0].done);
    GameStartEntry::EnterGame = true;
    Run(6, 0.1);
    EXPECT_EQ(Has("gems"), 1);
    EXPECT_TRUE(orders[0].done);
}

// The second order is paid in the same list; delivering the first one always fails.
TEST_F(PurchaseTest, AFailureHarmsNoOtherOrder) {
    game.fails = "coins";
    const char* list = R"([{"orderNo":"a","prodId":"store.coins","platStatus":"1","clientStatus":"0"},)"
                       R"({"orderNo":"b","prodId":"store.gems","platStatus":"1","clientStatus":"0"}])";
    game.savesFail = true;
    host.Answer(FailedOrders, list);
    EXPECT_EQ(host.Count("buySuccessCallBackFormUserStatic(b)"), 0u) << "not on the disk";
    game.savesFail = false;
    host.Answer(FailedOrders, list);
    EXPECT_EQ(Has("gems"), 1);
    EXPECT_EQ(host.Count("buySuccessCallBackFormUserStatic(b)"), 1u);
    EXPECT_EQ(host.Count("buySuccessCallBackFormUserStatic(a)"), 0u);
}

TEST_F(PurchaseTest, EndsFailedAndCancelledPurchasesQuietly) {
    answersOrders = answersPayment = false;
    iap->RequestBuyProduct("gems");
    host.Answer("startNewOrderCallback", R"({"orderId":""})");
    EXPECT_EQ(game.waiting, 0);
    iap->RequestBuyProduct("gems");
    host.Answer("startNewOrderCallback", R"({"orderId":"o1"})");
    host.Answer("payFailedCallback", "nonsense");
    EXPECT_EQ(game.waiting, 1);
    host.Answer("payFailedCallback", R"({"orderId":"o1","errorMsg":"no money"})");
    EXPECT_EQ(game.waiting, 0);
    EXPECT_EQ(game.ended, std::vector{false});
    EXPECT_EQ(host.Count("showToast"), 0u);
    EXPECT_EQ(Has("gems"), 0);
}

TEST_F(PurchaseTest, LeavesOrdersOpenThatItCannotDeliver) {
    auto list = [](const char* product) {
        return R"([{"orderNo":"a","prodId":")" + std::string(product) + R"(","platStatus":"1","clientStatus":"0"}])";
    };
    for (const char* product : {"store.unknown", "store.odd", "store.nowhere", ""})
        host.Answer(FailedOrders, list(product));
    EXPECT_EQ(host.Count("buySuccessCallBackFormUserStatic(a)"), 0u);
    // A fixed order is delivered whatever its state; a failed one that was delivered before is only confirmed.
    host.Answer("getFixOrdersByPlatCallback", R"([{"orderNo":"f","prodId":"store.gems"}, 3])");
    EXPECT_EQ(host.Count("fixOrderResultByPlatStatic(f,1,)"), 1u);
    host.Answer(FailedOrders, R"([{"orderNo":"x","prodId":"store.gems","platStatus":"1","clientStatus":"0"},)"
                              R"({"orderNo":"y","prodId":"store.gems","platStatus":"1","clientStatus":"1"}])");
    EXPECT_EQ(Has("gems"), 2);
    EXPECT_EQ(host.Count("buySuccessCallBackFormUserStatic(x)"), 1u);
    EXPECT_EQ(host.Count("buySuccessCallBackFormUserStatic(y)"), 1u);
}

TEST_F(PurchaseTest, SellsWhatIsOwnedOnlyOnce) {
    iap->RequestBuyProduct("noads");
    Run(0.1);
    EXPECT_EQ(game.refreshed, std::vector<std::string>{"noads1"});
    StartProgram();
    Start();
    EXPECT_TRUE(iap->HaveCommodity("noads"));
    iap->RequestBuyProduct("noads");
    EXPECT_EQ(orders.size(), 1u);

    // Other games have their own, and the file is encrypted.
    EXPECT_EQ(Util::ReadCommodityInfo().size(), 1u);
    EXPECT_EQ(ReadFile(UserData() + "TestGameIapCommodity.txt").find("noads"), std::string::npos);
    AppSetting::SetReruRizaName("OtherGame");
    EXPECT_TRUE(Util::ReadCommodityInfo().empty());
    AppSetting::SetReruRizaName("TestGame");
}

TEST_F(PurchaseTest, RestoresWhatIsMissing) {
    AppSetting::IsGameColletion = true;
    iap->RequestRestoreBuy();
    EXPECT_EQ(host.Count("startRestoreStatic"), 1u);
    host.Answer("startRestoreStaticCallback", R"([{"prodId":"store.noads"},{"prodId":"store.vip"}])");
    EXPECT_TRUE(iap->HaveCommodity("noads"));
    host.Answer("getSubscriptionResultCallBack", R"({"pProductID":"store.vip","iStatue":"1","expiresDate":"2030"})");
    EXPECT_EQ(iap->TryGetCommodity("vip")->dataTime, "2030");
    iap->RequestRestoreBuy(); // what is missing belongs to another game
    EXPECT_EQ(host.Count("startRestoreStatic"), 1u);
    host.Answer("getSubscriptionResultCallBack", R"({"pProductID":"store.vip","iStatue":"0"})");
    EXPECT_TRUE(iap->HaveCommodity("vip"));
    host.Answer("getSubscriptionResultCallBack", R"({"pProductID":"store.vip","iStatue":"2"})");
    EXPECT_FALSE(iap->HaveCommodity("vip"));
}

TEST_F(PurchaseTest, KnowsPricesAndTellsWhatIsShown) {
    iap->LoadProductInfo({"gems", "nothing", "vip"});
    EXPECT_EQ(host.Count("loadProductInfoStatic(store.gems::store.vip)"), 1u);
    host.answers["getProductInfoStatic"] = R"({"sku":"s","title":"t","price":"4","priceCountryApiCode":"EUR"})";
    ProductInfo info = IapManager::Instance()->GetProductInfo_Override("gems");
    EXPECT_EQ(info.sku + info.title + info.description + info.price + info.country, "st4EUR");
    iap->ReportPayShow({"gems", "nothing"});
    EXPECT_EQ(host.Count(R"(onNewEvent(pay_show,{"sku":"store.gems","game_name":"TestGame"}))"), 1u);
    IapManager::Instance()->CloseIapProcedure();
    EXPECT_EQ(IapManager::Instance()->GetProductInfo_Override("gems").sku, "");
}

}
}
