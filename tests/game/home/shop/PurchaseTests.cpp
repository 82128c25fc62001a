#include "engine/data/Saves.hpp"
#include "framework/core/GameStartEntry.hpp"
#include "framework/storage/DataManagerPool.hpp"
#include "framework/storage/EncryptedFileStore.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/home/shop/IapControl.hpp"
#include "sdk/purchases/IapManager.hpp"
#include "support/SdkTest.hpp"
#include <filesystem>
#include <thread>

namespace Proj_vekt {
namespace {

namespace fs = std::filesystem;
using Iap::IapControl;

constexpr const char* store = R"(<Products ProductKey="">
  <P GameKey="gems" productID="store.gems" productType="1" GameName="Proj_vekt"/>
  <P GameKey="pig" productID="store.pig" productType="1" GameName="Proj_vekt"/>
  <P GameKey="chest" productID="store.chest" productType="1" GameName="Proj_vekt"/>
  <P GameKey="Proj_vekt.ads" productID="store.noads" productType="0" GameName="Proj_vekt"/>
  <P GameKey="nothing" productID="store.nothing" productType="1" GameName="Proj_vekt"/>
</Products>)";

// The main game's purchases, with a store that keeps naming an order until it hears that the goods were delivered.
struct GamePurchaseTest : SdkTest {
    struct Order {
        std::string id, product;
        bool done = false;
    };
    std::vector<Order> orders;

    GamePurchaseTest() {
        AppSetting::SetReruRizaName("Proj_vekt");
        GamePath::Instance().FindReruRizaPath();
        WriteFile(Folders().streamingAssets + "/ProductConfigs.xml", store);
        auto& products = GameModule::Config().dicGameProduct;
        products.Clear();
        products.Add(1, {.id = 1, .storeType = 5, .itemConfig = "1002_100", .price = "gems"});
        products.Add(2, {.id = 2, .storeType = 6, .itemConfig = "1002_4000", .price = "pig"});
        products.Add(3, {.id = 3, .storeType = 4, .NoAds = 1, .itemConfig = "1001_500", .price = "Proj_vekt.ads"});
        products.Add(4, {.id = 4, .storeType = 1, .NoAds = 1, .itemConfig = "1001_12000", .price = "chest"});
        host.answers["isSupportPayStatic"] = true;
        host.replies["newOrderInfoByGameStatic"] = [this](const Values& args) {
            orders.push_back({"o" + std::to_string(orders.size()), args[0].ToText()});
            HostAnswer("startNewOrderCallback", R"({"orderId":")" + orders.back().id + "\"}");
            HostAnswer("platSucceedCallback", R"({"orderId":")" + orders.back().id + "\"}");
        };
        host.replies["buySuccessCallBackFormUserStatic"] = [this](const Values& args) {
            for (Order& order : orders) order.done |= order.id == args[0].ToText();
        };
        host.replies["getFailedOrdersByPlatStatic"] = [this](const Values&) {
            Json list(Json::List{});
            for (const Order& order : orders) {
                if (order.done) continue;
                Json entry;
                entry.Set("orderNo", order.id);
                entry.Set("prodId", order.product);
                entry.Set("platStatus", "1");
                entry.Set("clientStatus", "0");
                list.Append(entry);
            }
            HostAnswer("getFailedOrdersByPlatCallback", list.Write());
        };
        static bool isAdded = false;
        if (!std::exchange(isAdded, true)) DataManagers::Add<LocalDataManager>();
        Start();
    }
    ~GamePurchaseTest() override {
        IapControl::OnDispose();
        GameStartEntry::EnterGame = false;
        DataManagerPool::Instance().OnRelease();
        AppSetting::SetReruRizaName("TestGame");
    }

    // Starts with what is on the disk.
    void Start() {
        IapControl::OnDispose();
        StartProgram();
        DataManagerPool::Instance().OnInit();
        GameStartEntry::EnterGame = true;
        IapControl::I().InitIap(false);
        for (int i = 0; i < 5000 && !IapControl::CheckInit(); ++i) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            RunFrame(0.001);
        }
    }
    static int Diamonds() { return GameModule::LocalData()->diamondsNum(); }
};

// Each time the host is called, the disk is copied as it would be after a kill. The game is then started from each
// copy.
TEST_F(GamePurchaseTest, GivesPaidGoodsOnceAfterAKillAtEachStep) {
    struct Moment {
        fs::path disk;
        std::vector<Order> orders;
    };
    const fs::path disk = GamePath::Instance().RootPath();
    TemporaryFolder copies;
    std::vector<Moment> moments;
    int before = Diamonds(), copied = 0;
    auto keep = [&] {
        Moment moment{copies.path + "/" + std::to_string(copied++), orders};
        for (std::error_code failed; fs::copy(disk, moment.disk, fs::copy_options::recursive, failed), failed;)
            fs::remove_all(moment.disk); // a file was renamed during the copy
        moments.push_back(std::move(moment));
    };
    for (const char* call : {"newOrderInfoByGameStatic", "buySuccessCallBackFormUserStatic"})
        host.replies[call] = [&, reply = host.replies[call]](const Values& args) {
            keep();
            reply(args);
            keep();
        };
    IapControl::I().RequestBuyProduct("gems");
    Run(0.2);
    EXPECT_EQ(Diamonds(), before + 200) << "the first pack gives twice as much";
    keep();
    ASSERT_EQ(moments.size(), 5u);

    for (const Moment& moment : std::exchange(moments, {})) {
        orders = moment.orders;
        FinishSaves();
        fs::remove_all(disk);
        fs::copy(moment.disk, disk, fs::copy_options::recursive);
        Start();
        Run(12, 0.1);
        EXPECT_EQ(Diamonds(), before + (orders.empty() ? 0 : 200));
        EXPECT_TRUE(orders.empty() || orders[0].done);
    }
}

TEST_F(GamePurchaseTest, GivesPaidGoodsAgainWhenALoginBringsAnOlderSave) {
    IapControl::I().RequestBuyProduct("gems");
    Run(0.2);
    const int paid = Diamonds();
    GameModule::LocalData()->UpdateDataCallBack("");
    EXPECT_LT(Diamonds(), paid);
    Run(12, 0.1);
    EXPECT_EQ(Diamonds(), paid);
    EXPECT_EQ(host.Count("buySuccessCallBackFormUserStatic(o0)"), 1u);
}

TEST_F(GamePurchaseTest, GivesWhatEachProductHas) {
    int diamonds = Diamonds(), gold = GameModule::LocalData()->goldNum();
    auto buy = [](const std::string& product) {
        IapControl::I().RequestBuyProduct(product);
        Run(0.2);
        IapControl::I().RequestBuyProduct(product); // a hasty tap, before the first goods are shown
        Run(2);
    };
    for (int i = 0; i < 2; ++i) buy("gems");
    EXPECT_EQ(Diamonds(), diamonds + 300);

    GameModule::LocalData()->bankNum() = 4200;
    buy("pig");
    EXPECT_EQ(Diamonds(), diamonds + 4300);
    EXPECT_EQ(GameModule::LocalData()->bankNum(), 0);

    IapControl::I().RequestBuyProduct("nothing");
    Run(6, 0.1);
    EXPECT_FALSE(orders.back().done) << "nobody knows what was paid";

    buy(IapControl::adsGameKey);
    EXPECT_EQ(GameModule::LocalData()->goldNum(), gold + 500);
    EXPECT_EQ(host.Count("setRemoveAdsStatic"), 1u);
    host.Answer("startRestoreStaticCallback", R"([{"prodId":"store.noads"}])");
    EXPECT_EQ(GameModule::LocalData()->goldNum(), gold + 500) << "restored without its goods";
}

TEST_F(GamePurchaseTest, GivesAChestOnceWhateverFailsAfterItAndSellsNoAdvertsNoMore) {
    const int gold = GameModule::LocalData()->goldNum();
    host.replies["setRemoveAdsStatic"] = [](const Values&) { throw Error("the host's disk is full"); };
    for (const char* message : {GlobalEventType::ToolChange, GlobalEventType::CommodityChange})
        MsgDispatcher::AddEventListener(message, [](const Values&) { throw Error("a screen failed"); });
    IapControl::I().RequestBuyProduct("chest");
    Run(12, 0.1);
    EXPECT_EQ(GameModule::LocalData()->goldNum(), gold + 12000);
    EXPECT_TRUE(orders.at(0).done);
    IapControl::I().RequestBuyProduct(IapControl::adsGameKey);
    EXPECT_EQ(orders.size(), 1u);
}

}
}
