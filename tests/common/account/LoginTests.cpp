#include "common/account/AccountTest.hpp"

namespace CommonGameModule::Login {
namespace {

TEST_F(AccountTest, SavesFollowThePlayer) {
    Save("1"); // before the player was ever online
    LogIn();
    EXPECT_EQ(Stored("phone"), "1");
    EXPECT_EQ(ILoginProcedure::accountType, AccountType::Tourist);

    // A new account takes over the guest's progress, and shows it on another device, too.
    Save("2");
    ChangeTo("anna");
    EXPECT_EQ(Gold(), "2");
    Save("3");
    UseDevice("tablet");
    LogIn();
    Save("50");
    ChangeTo("anna");
    EXPECT_EQ(Gold(), "3");
    Save("4");

    // This has ended the login of the first device.
    device = "tablet";
    UseDevice("phone");
    EXPECT_EQ(Gold(), "3");
    LogIn();
    EXPECT_EQ(Gold(), "4");

    // The player switches between accounts. Each keeps its own gold.
    ChangeTo("bert");
    EXPECT_EQ(Gold(), "0");
    Save("77");
    ChangeTo("anna");
    EXPECT_EQ(Gold(), "4");
    EXPECT_EQ(Stored("bert"), "77");
    EXPECT_EQ(Stored("tablet"), "50");
}

// The game is played without reaching the service, and then killed. Which save counts when the device comes back?
TEST_F(AccountTest, AnOldSaveNeverBeatsANewerOne) {
    struct Case {
        const char* name;
        Fault fault;
        int savesElsewhere;
        const char* gold;
    };
    const Case cases[] = {
        {"nobody played elsewhere", Fault::Refused, 0, "30"},
        {"nobody did, and the service got all but the last, but never answered", Fault::Cut, 0, "30"},
        {"another device played a little", Fault::Refused, 2, "102"},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.name);
        const std::string account = "account" + std::to_string(&each - cases);
        UseDevice("phone of " + account);
        LogIn();
        ChangeTo(account);
        Save("10");
        std::atomic<int> uploads = 0;
        service.SetFaults([&](const std::string& path) {
            if (!path.ends_with("/update")) return Fault::None;
            return ++uploads < 20 ? each.fault : Fault::Refused;
        });
        for (int gold = 11; gold <= 30; ++gold) Save(std::to_string(gold));
        service.SetFaults({});

        if (each.savesElsewhere > 0) {
            UseDevice("tablet of " + account);
            LogIn();
            ChangeTo(account);
            EXPECT_EQ(Gold(), "10");
            for (int i = 1; i <= each.savesElsewhere; ++i) Save(std::to_string(100 + i));
        }
        UseDevice("phone of " + account);
        LogIn();
        EXPECT_EQ(Gold(), each.gold);
        Save(Gold());
        EXPECT_EQ(Stored(account.c_str()), each.gold);
    }
}

// Only a guest is asked.
TEST_F(AccountTest, ARenewedLoginDoesNotAskWhoseGameGoesOn) {
    PlayAsGuestBesideAnna();
    ChangeTo("anna");
    service.ExpireTokens();
    Save("3");
    login->answer = TestLogin::Answer::Neither;
    LogIn();
    Save("3");
    EXPECT_EQ(Stored("anna"), "3");
    EXPECT_EQ(Stored("tablet"), "2");
}

// The guest wanted to take the game along, but the login failed.
TEST_F(AccountTest, TheGuestsGameDoesNotComeWithALaterLogin) {
    PlayAsGuestBesideAnna();
    login->answer = TestLogin::Answer::Own;
    service.SetFaults(
        [](const std::string& path) { return path.ends_with("/version") ? Fault::Refused : Fault::None; });
    ChangeTo("anna");
    EXPECT_EQ(Gold(), "2");
    service.SetFaults({});
    login->answer = TestLogin::Answer::Theirs;
    ChangeTo("anna");
    EXPECT_EQ(Gold(), "1");
}

TEST_F(AccountTest, AnEndedLoginIsNoticedAndRenewed) {
    LogIn();
    Save("1");
    service.ExpireTokens();
    Save("2");
    EXPECT_TRUE(ILoginProcedure::IsLoginInvalid);
    EXPECT_TRUE(login->IsIdle());
    EXPECT_FALSE(login->CutoverLogin());
    Save("3"); // stays on the device
    EXPECT_EQ(Stored("phone"), "1");
    LogIn();
    Save("3");
    EXPECT_EQ(Stored("phone"), "3");
}

// The game is opened on two phones at once: the second login ends the first, which is still comparing saves.
TEST_F(AccountTest, OneThatEndsWhileSavesAreComparedIsNotWaitedFor) {
    service.SetFaults([](const std::string& path) { return path.ends_with("/login") ? Fault::Held : Fault::None; });
    EXPECT_TRUE(login->CheckServerConnection());
    for (int i = 0; i < 2000 && service.Held() == 0; ++i) Frame();
    service.ExpireTokens();
    service.SetFaults({});
    service.Release();
    const double before = engine::Time().UnscaledTime();
    Finish();
    EXPECT_EQ(login->failures, 1);
    EXPECT_LT(engine::Time().UnscaledTime() - before, 2);
    LogIn();
    EXPECT_EQ(login->successes, 1);
}

TEST_F(AccountTest, AServiceThatHasFailedIsNotWaitedFor) {
    Save("1");
    for (const char* step :
         {"/sys/nowTime", "/auth/login", "/data/private/version", "/data/private/update", "/data/user/uploaded"}) {
        service.SetFaults([=](const std::string& path) { return path.ends_with(step) ? Fault::Refused : Fault::None; });
        while (!login->CheckServerConnection()) Frame();
        const double before = engine::Time().UnscaledTime();
        Finish();
        EXPECT_LT(engine::Time().UnscaledTime() - before, 2) << step;
    }
    EXPECT_EQ(login->failures, 5);
}

TEST_F(AccountTest, AFailedChangeOfTheAccountLeavesTheOldOne) {
    LogIn();
    Save("1");
    host.replies["loginComStatic"] = [](auto&) { HostAnswer("loginCallback", R"({"code":0})"); };
    ILoginProcedure::accountType = AccountType::None; // as the game does while it saves
    ASSERT_TRUE(login->CutoverLogin());
    Finish();
    EXPECT_EQ(login->failures, 1);
    EXPECT_EQ(ILoginProcedure::accountType, AccountType::Tourist);
    Save("2");
    EXPECT_EQ(Stored("phone"), "2");

    // The host never answers: the game continues after a while.
    host.replies.clear();
    ASSERT_TRUE(login->CutoverLogin());
    EXPECT_EQ(engine::Time().Scale(), 0);
    Finish();
    EXPECT_EQ(engine::Time().Scale(), 1);
    Save("3");
    EXPECT_EQ(Stored("phone"), "3");

    // The player takes a while in the host's dialog, which has the focus, and then closes it without an answer.
    ASSERT_TRUE(login->CutoverLogin());
    MsgDispatcher::SendMessage(GlobalEventType::GameFocus, {false});
    Frames(4 * 120);
    MsgDispatcher::SendMessage(GlobalEventType::GameFocus, {true});
    GameFrameEntry::GetModule<FsmManager>().Update(0, 200); // the game had been paused
    Frames(4 * 15);
    EXPECT_EQ(login->failures, 2);
    Frames(4 * 5);
    EXPECT_EQ(login->failures, 3);
}

TEST_F(AccountTest, AGuestWhoHasAnAccountWithoutKnowingKeepsHisSave) {
    LogIn();
    Save("1");
    for (const char* step : {"/bind", "/version"}) {
        service.SetFaults([=](const std::string& path) { return path.ends_with(step) ? Fault::Cut : Fault::None; });
        ChangeTo("anna");
    }
    service.SetFaults({});
    EXPECT_EQ(login->failures, 2);
    Save("2");
    EXPECT_EQ(Stored("anna"), "2");
    Restart();
    LogIn();
    EXPECT_EQ(Gold(), "2");
}

TEST_F(AccountTest, AnAccountThatGotAGuestWithoutHisKnowingIsNotSharedWithTheNext) {
    LogIn();
    Save("1");
    service.SetFaults([](const std::string& path) { return path.ends_with("/bind") ? Fault::Cut : Fault::None; });
    ChangeTo("anna");
    EXPECT_EQ(login->failures, 1);
    service.SetFaults({});
    ChangeTo("bert");
    Save("2");
    ChangeTo("anna");
    EXPECT_EQ(Gold(), "0");
    Save("3");
    EXPECT_EQ(Stored("bert"), "2");
}

TEST_F(AccountTest, AGameThatIsLeftWhileTheAccountChangesIsStillTheGuests) {
    LogIn();
    Save("1");
    service.SetFaults([](const std::string& path) { return path.ends_with("/bind") ? Fault::Held : Fault::None; });
    host.replies["loginComStatic"] = [](auto&) {
        HostAnswer("loginCallback", R"({"code":1,"userInfo":"{userId=anna, type=1}"})");
    };
    ASSERT_TRUE(login->CutoverLogin());
    for (int i = 0; i < 2000 && service.Held() == 0; ++i) Frame();
    MsgDispatcher::SendMessage(GlobalEventType::ReadyExitGame);
    Gold() = "2";
    DataManagerPool::Instance().OnRelease();
    Frames(8);
    service.SetFaults({});
    service.Release();
    Frames(8);

    Restart();
    LogIn();
    EXPECT_EQ(Gold(), "2");
    EXPECT_EQ(Stored("phone"), "2");
}

// Each step of each flow fails in each way, once. Then the player tries again.
TEST_F(AccountTest, NothingThatGoesWrongLosesOrMixesASave) {
    struct Flow {
        const char* name;
        std::function<void()> act;
        const char* gold; // what the player has in the end
    };
    const Flow flows[] = {
        {"first login", [&] { LogIn(); }, "10"},
        {"bind a new account", [&] { ChangeTo("new" + device); }, "20"},
        {"change to an old account", [&] { ChangeTo("old"); }, "99"},
        {"log in again", [&] { LogIn(); }, "20"},
    };
    const char* steps[] = {"/sys/nowTime",      "/auth/login",          "/data/private/version",
                           "/data/private/get", "/data/private/update", "/data/user/uploaded",
                           "/data/bind"};
    const std::pair<Fault, const char*> faults[] = {{Fault::Refused, "refused"}, {Fault::Cut, "cut"},
                                                    {Fault::Twice, "twice"},     {Fault::Nonsense, "nonsense"},
                                                    {Fault::Empty, "empty"},     {Fault::Held, "late"}};
    UseDevice("elsewhere");
    LogIn();
    ChangeTo("old");
    Save("99");

    int number = 0;
    for (const Flow& flow : flows)
        for (const char* step : steps)
            for (const auto& [fault, faultName] : faults) {
                SCOPED_TRACE(std::string(flow.name) + ", " + step + ", " + faultName);
                const std::string guest = "device" + std::to_string(++number);
                UseDevice(guest);
                Save("10");
                if (&flow != &flows[0]) {
                    LogIn();
                    Save("20");
                    if (&flow == &flows[3]) Restart();
                }

                std::atomic<int> hits = 0;
                service.SetFaults([&, step, fault](const std::string& path) {
                    return path.ends_with(step) && hits++ == 0 ? fault : Fault::None;
                });
                flow.act();
                EXPECT_FALSE(DataManagerPool::IsSaveDisabled());
                service.SetFaults({});
                service.Release();
                Frames(4);
                // Whoever is logged in now, what is played now counts for that user, and for nobody else.
                std::string gold = flow.gold, guestsGold = "20";
                if (login->failures > 0) {
                    guestsGold = Gold() + "1";
                    if (&flow != &flows[2]) gold = guestsGold;
                    Save(guestsGold);
                    if (&flow == &flows[0]) Restart();
                    flow.act();
                }
                EXPECT_EQ(Gold(), gold);
                Save(Gold());
                EXPECT_EQ(Stored("old"), "99");
                if (&flow == &flows[2]) EXPECT_EQ(Stored(guest.c_str()), guestsGold);
                if (HasFailure()) return;
            }
}

TEST(AccountService, TakesNoPortOfAnother) {
    AccountService first(":memory:"), second(":memory:");
    first.Start();
    const std::string address = first.Address();
    EXPECT_THROW(second.Start(std::stoi(address.substr(address.find(':') + 1))), engine::Error);
}

}
}
