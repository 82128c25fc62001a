#include "common/account/AccountTest.hpp"
#include "framework/core/GameStartEntry.hpp"
#include "sdk/purchases/IapManager.hpp"
#include "sdk/purchases/IapNewProcedureBase.hpp"

namespace CommonGameModule::Login {
namespace {

// What the player has: levels won and diamonds bought.
struct Goods {
    int wins = 0, diamonds = 0;
    std::vector<std::string> orders;
};
BOOST_DESCRIBE_STRUCT(Goods, (), (wins, diamonds, orders))

bool IsFurther(const std::string& save, const std::string& other) {
    const auto mine = FromJson<Goods>(save), theirs = FromJson<Goods>(other);
    return mine && theirs && mine->wins > theirs->wins && mine->orders.size() >= theirs->orders.size();
}

Goods Owned() {
    return FromJson<Goods>(DataManagerPool::Instance().GetModel<Proj_test::GoldManager>()->gold).value_or(Goods());
}
void Own(const Goods& goods) { DataManagerPool::Instance().GetModel<Proj_test::GoldManager>()->gold = ToJson(goods); }

struct DiamondShop : IapNewProcedureBase {
    bool ReceiveConsumableCommodity(CommdityChannel, const std::string&) override {
        Goods goods = Owned();
        ++goods.diamonds;
        Own(goods);
        return true;
    }
    std::vector<std::string> DeliveredOrders() const override { return Owned().orders; }
    void SetDeliveredOrders(const std::vector<std::string>& orders) override {
        Goods goods = Owned();
        goods.orders = orders;
        Own(goods);
    }
    void ReshNonConsumableState(const std::string&) override {}
    void ShowWaitLodingUI() override {}
    void CloseWaitLodingUI() override {}
};

// One player with several devices. Each has a store that lists its orders until they are delivered.
struct TwoPhonesTest : AccountTest {
    struct Order {
        std::string device;
        bool isDone = false, isPaid = true;
    };
    std::vector<Order> orders;
    engine::Own<DiamondShop> shop;

    TwoPhonesTest() {
        GameDataVersionMgr::IsFurther = &IsFurther;
        host.answers["isSupportPayStatic"] = true;
        host.replies["getFailedOrdersByPlatStatic"] = [this](const Values&) {
            Json list(Json::List{});
            for (std::size_t i = 0; i < orders.size(); ++i) {
                if (orders[i].device != device || orders[i].isDone || !orders[i].isPaid) continue;
                Json order;
                order.Set("orderNo", std::to_string(i));
                order.Set("prodId", "store.gems");
                order.Set("platStatus", "1");
                order.Set("clientStatus", "0");
                list.Append(order);
            }
            HostAnswer("getFailedOrdersByPlatCallback", list.Write());
        };
        host.replies["newOrderInfoByGameStatic"] = [this](const Values&) {
            HostAnswer("startNewOrderCallback", R"({"orderId":")" + std::to_string(orders.size()) + "\"}");
            orders.push_back({.device = device, .isPaid = false});
        };
        host.replies["buySuccessCallBackFormUserStatic"] = [this](const Values& args) {
            orders.at(static_cast<std::size_t>(args[0].ToInt())).isDone = true;
        };
    }
    ~TwoPhonesTest() override {
        Proj_test::GoldManager::isNewVersion = false;
        GameDataVersionMgr::IsFurther = {};
        shop = nullptr;
        GameStartEntry::EnterGame = false;
    }

    void Start(const std::string& name) {
        shop = nullptr;
        GameStartEntry::EnterGame = false;
        UseDevice(name);
        WriteFile(
            Folders().streamingAssets + "/ProductConfigs.xml",
            R"(<Products><P GameKey="gems" productID="store.gems" productType="1" GameName="TestGame"/></Products>)");
        shop = Make<DiamondShop>();
        shop->InitIap(false);
        for (int i = 0; i < 5000 && !IapManager::Instance()->IapProcedure; ++i) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            RunFrame(0.001);
        }
    }
    // Plays for a moment without doing anything.
    void Play() {
        GameStartEntry::EnterGame = true;
        Frames(25);
        Save(Gold());
    }
    void Win() {
        Goods goods = Owned();
        ++goods.wins;
        Save(ToJson(goods));
    }
    void Buy() {
        orders.push_back({device});
        Play();
    }
    void Change(const std::string& account) {
        GameStartEntry::EnterGame = false;
        ChangeTo(account);
        Play();
    }
};

TEST_F(TwoPhonesTest, NothingPaidIsLostAndProgressOnlyWhereBothWerePlayed) {
    // The player opens the game on the phone or the tablet: p or t offline, P or T online. Then come levels won (+) and
    // diamonds bought ($). From ! on it is a new version of the game, which saves another field.
    struct {
        const char* story;
        int wins, diamonds; // in the end
    } cases[] = {
        {"p++ T P", 2, 0},  // the tablet was merely opened
        {"p++ !T P", 2, 0}, // after an update
        {"p++ T+ P", 2, 0}, {"p+ t P+ T", 2, 0}, {"p$ T P", 0, 1}, {"p+$ T+$ P T", 1, 2}, {"P$ T$ p$ t P T", 0, 3},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.story);
        Proj_test::GoldManager::isNewVersion = false;
        const std::string number = std::to_string(&each - cases);
        for (const char* name : {"phone", "tablet"}) {
            Start(name + number);
            LogIn();
            Change("anna" + number);
        }
        for (const char* step = each.story; *step; ++step) {
            if (std::isalpha(*step)) {
                Start((std::toupper(*step) == 'P' ? "phone" : "tablet") + number);
                if (std::islower(*step)) service.SetFaults([](const std::string&) { return Fault::Refused; });
                LogIn();
                service.SetFaults({});
                Play();
            }
            if (*step == '!') Proj_test::GoldManager::isNewVersion = true;
            if (*step == '+') Win();
            if (*step == '$') Buy();
        }
        EXPECT_EQ(Owned().wins, each.wins);
        EXPECT_EQ(Owned().diamonds, each.diamonds);
    }
}

TEST_F(TwoPhonesTest, WhatAGuestHasBoughtFollowsHimToHisAccount) {
    Start("tablet");
    LogIn();
    Change("anna");
    Win();

    Start("phone");
    Buy(); // before anybody has logged in
    GameStartEntry::EnterGame = false;
    LogIn();
    Buy();
    EXPECT_EQ(Owned().diamonds, 2);
    Change("anna");
    EXPECT_EQ(Owned().diamonds, 2);
    EXPECT_EQ(Owned().wins, 1);
    Change("bert");
    EXPECT_EQ(Owned().diamonds, 0) << "they are Anna's";
    Change("anna");
    EXPECT_EQ(Owned().diamonds, 2);

    // The game is reinstalled on the phone. A new account starts with nothing all the same.
    Start("tablet");
    std::filesystem::remove_all(Folders().persistent + "-phone");
    Start("phone");
    LogIn();
    Change("anna");
    EXPECT_EQ(Owned().diamonds, 2);
    Change("carl");
    EXPECT_EQ(Owned().diamonds + Owned().wins, 0);
}

// Even if sending it fails at first and another device is used before it works.
TEST_F(TwoPhonesTest, TheGameThatHeHasChosenGoesOnWithAllThatWasBought) {
    for (const std::string name : {"anna", "bert"}) {
        const bool isSent = name == "anna";
        Start(name + "'s phone");
        LogIn();
        Change(name);
        Win();
        Buy();
        Start(name + "'s tablet");
        LogIn();
        Win();
        Win();
        Buy();
        login->answer = TestLogin::Answer::Own;
        service.SetFaults([&](const std::string& path) {
            return isSent || !path.ends_with("/update") ? Fault::None : Fault::Refused;
        });
        Change(name);
        EXPECT_EQ(Stored(name.c_str()) == Gold(), isSent);
        service.SetFaults({});
        for (const char* device : {"'s phone", "'s tablet", "'s phone"}) {
            Start(name + device);
            LogIn();
            Play();
        }
        EXPECT_EQ(Owned().wins, 2);
        EXPECT_EQ(Owned().diamonds, 2);
    }
}

TEST_F(TwoPhonesTest, WhatIsApprovedLateGoesToWhoAskedForIt) {
    Start("phone");
    LogIn();
    Play();
    shop->RequestBuyProduct("gems"); // as a guest
    Play();
    Change("child");
    shop->RequestBuyProduct("gems");
    Play();
    Change("mother");
    for (Order& order : orders) order.isPaid = true;
    host.Answer("platSucceedCallback", R"({"orderId":"1"})");
    Start("phone");
    LogIn();
    Play();
    EXPECT_EQ(Owned().diamonds, 0);
    EXPECT_FALSE(orders[0].isDone || orders[1].isDone) << "the store could forget them";
    Change("child");
    EXPECT_EQ(Owned().diamonds, 2);
    EXPECT_TRUE(orders[0].isDone && orders[1].isDone);
    Change("mother");
    EXPECT_EQ(Owned().diamonds, 0);

    // What a deleted account has asked for goes to whoever plays next.
    shop->RequestBuyProduct("gems");
    Play();
    HttpManager::Instance()->LoginTransmitter()->RequestLoginOut(0, "mother");
    for (int i = 0; i < 2000 && !GlobalData::LoginUserID().empty(); ++i) Frame();
    orders[2].isPaid = true;
    Start("phone");
    Play();
    EXPECT_EQ(Owned().diamonds, 1);
}

TEST_F(TwoPhonesTest, AGuestWhomTheServiceHasLostKeepsHisGame) {
    Start("phone");
    service.SetFaults([](const std::string& path) { return path.ends_with("/uploaded") ? Fault::Cut : Fault::None; });
    LogIn(); // fails at the last step
    service.SetFaults({});
    Play();
    Win();
    Buy();
    shop->RequestBuyProduct("gems"); // approved later
    Play();
    auto other = [] {
        return GamePath::Instance().RootPath() + "OtherGame/" + GlobalData::LoginUserID() + "/Save.txt";
    };
    WriteFile(other(), "1");
    for (int time = 0; time < 2; ++time) {
        service.ForgetUsers();
        Start("phone");
        LogIn();
        orders.back().isPaid = true;
        Play();
        EXPECT_EQ(Owned().wins, 1);
        EXPECT_EQ(Owned().diamonds, 2);
        EXPECT_EQ(Stored("phone"), Gold());
        EXPECT_TRUE(FileExists(other()));
    }
}

TEST_F(TwoPhonesTest, WhoDeletesHisAccountBeginsAnew) {
    Start("phone");
    Win(); // before anybody has logged in
    LogIn();
    Play();
    Buy();
    HttpManager::Instance()->LoginTransmitter()->RequestLoginOut(0, "phone");
    for (int i = 0; i < 2000 && !GlobalData::LoginUserID().empty(); ++i) Frame();
    Play();

    Start("phone");
    Play();
    EXPECT_EQ(Owned().wins + Owned().diamonds, 0);
    Win();
    Win();
    Buy();
    GameStartEntry::EnterGame = false;
    LogIn();
    Play();
    EXPECT_EQ(Owned().wins, 2);
    EXPECT_EQ(Owned().diamonds, 1);
}

TEST_F(TwoPhonesTest, WhatIsBoughtAfterTheAccountWasDeletedElsewhereIsNotLost) {
    for (const char* name : {"tablet", "phone"}) {
        Start(name);
        LogIn();
        Change("anna");
    }
    Buy();
    shop->RequestBuyProduct("gems"); // approved in the end
    Play();
    service.ExpireTokens(); // as when the player comes back to the tablet
    Win();
    EXPECT_TRUE(ILoginProcedure::IsLoginInvalid);
    Buy();
    EXPECT_EQ(Owned().diamonds, 2);
    Start("tablet");
    LogIn();
    HttpManager::Instance()->LoginTransmitter()->RequestLoginOut(0, "anna");
    for (int i = 0; i < 2000 && !GlobalData::LoginUserID().empty(); ++i) Frame();
    Start("phone");
    LogIn();
    for (Order& order : orders) order.isPaid = true;
    Play();
    EXPECT_EQ(Owned().diamonds, 2);
    EXPECT_EQ(Owned().wins, 0);
}

}
}
