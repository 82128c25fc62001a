#include "engine/scene/World.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Toggle.hpp"
#include "framework/core/GameStartEntry.hpp"
#include "framework/core/ServiceSettings.hpp"
#include "framework/storage/EncryptedFileStore.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/dialogs/TipUI.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/GameControl.hpp"
#include "game/home/account/LoadingUI.hpp"
#include "game/home/account/LoginCtrl.hpp"
#include "game/home/account/LoginSelectBindUI.hpp"
#include "game/home/account/MorluLocalDataManager.hpp"
#include "game/home/account/Proj_tavriLoadingUI.hpp"
#include "game/home/account/UserNetControl.hpp"
#include "game/home/settings/Proj_tavriStartSetupUI.hpp"
#include "game/start/Components.hpp"
#include "sdk/user/ILoginProcedure.hpp"
#include "support/BuiltGame.hpp"
#include "support/LogRecorder.hpp"
#include "support/SdkTest.hpp"
#include "support/ServiceTime.hpp"

namespace Proj_vekt {
namespace {

using accounts::AccountService;
using UI::MainMenu::TipUI;

// The real game with a real service.
struct AccountGameTest : SdkTest, BuiltGame {
    AccountService service{":memory:"};

    AccountGameTest() {
        OpenContent({&RegisterGameClasses});
        service.Start();
        GlobalData::SetLoginUserID("");
        GlobalData::IsSynLocalData = 0;
        Services().localAccountService = true;
        host.answers["getNetworkingStateStatic"] = 1;
        host.answers["getDeviceId"] = "phone";
        host.answers["showLogin"] = true;
    }
    ~AccountGameTest() override {
        service.Release();
        LeaveGame();
        GameStartEntry::EnterGame = Services().localAccountService = false;
    }

    void StartGame(const std::string& domain) {
        host.answers["getGameBizDomainStatic"] = domain;
        GameCollection::APPInfo::InitializeApp();
        LoadScene("Launcher");
    }
    void Run(double seconds) {
        while (seconds > 0) seconds -= RunFrameWith(service);
    }
    static bool AtHome() {
        return GameStartEntry::EnterGame && !GameModule::UI().GetUI<UI::MainMenu::Proj_tavriLoadingUI>() &&
               LevelControl::I().CurPlayState == Constant::PlayStateEnum::StartUI;
    }
    static void Tap(const std::string& button) {
        Ref<SceneObject> node = TheWorld().Find(button);
        ASSERT_TRUE(node) << button;
        node->Get<Button>()->clicked();
    }
    static bool Asks() {
        Ref<TipUI> dialog = GameModule::UI().GetUI<TipUI>();
        return dialog && dialog->sceneObject && dialog->sceneObject->ActiveInTree();
    }
};

TEST_F(AccountGameTest, HomeComesAtOnceWithoutAService) {
    StartGame("");
    RunUntil(&AtHome);
    EXPECT_FALSE(Asks());
    EXPECT_EQ(UserNetControl::I().UID(), 0);
    UserNetControl::I().StartLoginRoutine(); // there is no account to switch to
    EXPECT_TRUE(GameStartEntry::EnterGame);
}

// It used to write all files every five seconds.
TEST_F(AccountGameTest, WithoutAServiceTooItWritesOnlyWhatHasChanged) {
    StartGame("");
    RunUntil(&AtHome);
    Run(6);
    LogRecorder log;
    Run(6);
    EXPECT_TRUE(log.Has("数据没有发生变化"));
    EXPECT_FALSE(log.Has("存储本地数据文件"));
}

TEST_F(AccountGameTest, ASilentServiceDoesNotKeepThePlayerOut) {
    service.SetFaults([](const std::string&) { return AccountService::Fault::Held; });
    StartGame(service.Address());
    RunUntil(&Asks);
    EXPECT_FALSE(GameStartEntry::EnterGame);
    Tap("btn_sure");
    RunUntil(&AtHome);
    UserNetControl::I().StartLoginRoutine(); // too soon
    RunUntil(&Asks);
    Tap("btn_sure");
    EXPECT_TRUE(GameStartEntry::EnterGame);

    // Later, the service works again.
    service.SetFaults({});
    service.Release();
    for (int frame = 0; frame < 600; ++frame) engine::RunFrame(0.02);
    UserNetControl::I().StartLoginRoutine();
    EXPECT_FALSE(GameStartEntry::EnterGame);
    RunUntil([] { return AtHome() && !GameModule::UI().GetUI<UI::MainMenu::LoadingUI>(); });
    EXPECT_GT(UserNetControl::I().UID(), 0);
}

TEST_F(AccountGameTest, TheServiceKnowsHowFarAPlayerIsOnceHeLeavesTheGame) {
    StartGame(service.Address());
    RunUntil(&AtHome);
    LocalData& save = GameModule::LocalData()->localData;
    std::tie(save.LevelID, save.diamondsNum, save.goldNum) = std::tuple(12, 300, 4500);
    MsgDispatcher::SendMessage(GlobalEventType::GamePause, {true});
    Run(1);
    LeaveGame();
    StartGame(service.Address());
    RunUntil(&AtHome);
    EXPECT_TRUE(UserNetControl::I().loginCtrl()->useInfo.userExt.starts_with("12;300;4500;"));
}

// The player only looks at the home screen.
TEST_F(AccountGameTest, AFailedUploadIsRepeatedAndAnotherDeviceNoticed) {
    int seconds = 0;
    auto wait = [&] {
        host.answers["getDurationTimeStatic"] = ++seconds;
        Run(12);
    };
    StartGame(service.Address());
    RunUntil(&AtHome);
    service.SetFaults([](const std::string& path) {
        return path.ends_with("/update") ? AccountService::Fault::Refused : AccountService::Fault::None;
    });
    GameModule::LocalData()->LevelID() = 2;
    wait();
    service.SetFaults({});
    wait();
    EXPECT_EQ(Json::Parse(service.Stored("phone", "LocalDataManager"))["LevelID"].ToInt(), 2);
    EXPECT_FALSE(Asks());
    service.ExpireTokens();
    wait();
    EXPECT_TRUE(Asks()) << "to log in again";
}

// The phone keeps a game that started without a network in memory, and the player's account would get no news of it for
// days.
TEST_F(AccountGameTest, WhoStartedWithoutANetworkIsAskedToLogInWhenHeComesBack) {
    auto comeBack = [&](int hours = 9) {
        SetLocalNow(LocalNow().AddHours(hours));
        MsgDispatcher::SendMessage(GlobalEventType::GamePause, {false});
        Run(12);
    };
    auto breakLine = [&] { service.SetFaults([](const std::string&) { return AccountService::Fault::Refused; }); };
    auto secondGame = [] {
        return MorluLocalDataManager::Root() + "/" + GlobalData::LoginUserID() + "/LevelManager.txt";
    };
    EncryptedFileStore::SaveGameData(secondGame(), R"({"levelId":3})");
    breakLine();
    StartGame(service.Address());
    RunUntil(&Asks);
    Tap("btn_sure");
    RunUntil(&AtHome);
    comeBack();
    EXPECT_FALSE(Asks()) << "as long as there is none";
    service.SetFaults({});
    comeBack();
    ASSERT_TRUE(Asks());
    breakLine();
    for (int answer = 0; answer < 2; ++answer) { // the login fails, and the player is told
        Tap("btn_sure");
        Run(12);
    }
    for (auto state : {Constant::PlayStateEnum::Running, Constant::PlayStateEnum::StartUI}) {
        LevelControl::I().CurPlayState = state;
        Run(1);
    }
    EXPECT_FALSE(Asks()) << "after each battle, without a network";
    service.SetFaults({});
    comeBack(0);
    EXPECT_FALSE(Asks()) << "at each call, where the service lets nobody in";
    comeBack();
    ASSERT_TRUE(Asks());
    Tap("btn_sure");
    RunUntil([] { return AtHome() && !GameModule::UI().GetUI<UI::MainMenu::LoadingUI>(); });
    EXPECT_GT(UserNetControl::I().UID(), 0);
    EXPECT_EQ(EncryptedFileStore::ReadGameData(secondGame()), R"({"levelId":3})") << "the second game would begin anew";
    comeBack();
    EXPECT_FALSE(Asks());
    FollowSystemClock();
}

TEST_F(AccountGameTest, HeCanDeleteHisAccountEvenIfTheAnswerIsLost) {
    for (const bool closesGame : {false, true}) {
        StartGame(service.Address());
        RunUntil(&AtHome);
        GameModule::LocalData()->LevelID() = 25;
        GameModule::UI().Show<UI::MainMenu::Proj_tavriStartSetupUI>();
        RunUntil([] { return TheWorld().Find("btn_deleteAccount") != nullptr; });
        Tap("btn_deleteAccount");
        TheWorld().Find("ToggleChoise")->Get<Toggle>()->SetIsOn(true);
        Run(14);
        EXPECT_FALSE(TheWorld().Find("BtnLogout"));
        Run(1.5);
        service.SetFaults([=, wasLost = false](const std::string& path) mutable {
            const bool isLost = path.ends_with("/data/unreg") && !std::exchange(wasLost, true);
            if (!isLost) return AccountService::Fault::None;
            return closesGame ? AccountService::Fault::Held : AccountService::Fault::Cut;
        });
        for (const char* button : {"BtnLogout", "BtnConfirmPanel1True", "BtnConfirmPanel2Logout"}) Tap(button);
        if (closesGame) {
            RunUntil([&] { return service.Held() > 0; });
        } else {
            RunUntil([] { return TheWorld().Find("LogoutSuc") != nullptr; });
            EXPECT_EQ(GlobalData::LoginUserID(), "");
            Run(8); // and the game continues
            EXPECT_FALSE(Asks());
            ILoginProcedure::IsLoginInvalid = true; // another request was rejected first: the back key would log in
            UserNetControl::I().StartLoginRoutine();
            Run(8);
            for (const char* game : {"Proj_vekt", "Proj_morlu"})
                EXPECT_TRUE(FilesBelow(GamePath::Instance().RootPath() + game).empty())
                    << "his saves stay on the phone";
        }
        EXPECT_EQ(service.Stored("phone", "LocalDataManager"), "");

        LeaveGame();
        service.Release();
        StartGame(service.Address());
        RunUntil(&AtHome);
        EXPECT_EQ(GameModule::LocalData()->LevelID(), 0);
        LeaveGame();
    }
}

// Each time, the player logs in to the same account from a new phone, after playing there as a guest.
TEST_F(AccountGameTest, WhoHasComeFurtherThanHisAccountChoosesWhichGameGoesOn) {
    const struct {
        int level;
        std::vector<const char*> taps;
        int goesOn;
        bool isAsked = true;
    } phones[] = {
        {5, {"btn_sure"}, 5, false}, // the account is new
        {3, {}, 5, false},
        {40, {"btn_cloud", "btn_sure"}, 5},
        {41, {"btn_cloud", "btn_cancel", "btnClose", "btn_sure"}, 41}, // the player remains a guest
        {42, {"btn_tourist", "btn_sure"}, 42},
        {42, {}, 42, false},
    };
    for (const auto& phone : phones) {
        SCOPED_TRACE(&phone - phones);
        LeaveGame();
        StartOnNewDevice("TestGame");
        GlobalData::SetLoginUserID("");
        GlobalData::IsSynLocalData = 0;
        host.answers["getDeviceId"] = "phone" + std::to_string(&phone - phones);
        host.replies["loginComStatic"] = [](auto&) {
            HostAnswer("loginCallback", R"({"code":1,"userInfo":"{userId=anna, type=1}"})");
        };
        StartGame(service.Address());
        RunUntil(&AtHome);
        GameModule::LocalData()->LevelID() = phone.level;
        UserNetControl::I().StartLoginRoutine();
        Run(3);
        EXPECT_EQ(GameModule::UI().GetUI<UI::MainMenu::LoginSelectBindUI>() != nullptr, phone.isAsked);
        for (const char* button : phone.taps) {
            RunUntil([=] { return TheWorld().Find(button) != nullptr; });
            Tap(button);
            Run(1);
        }
        RunUntil([] { return AtHome() && !GameModule::UI().GetUI<UI::MainMenu::LoadingUI>(); });
        EXPECT_FALSE(Asks());
        EXPECT_EQ(GameModule::LocalData()->LevelID(), phone.goesOn);
        Run(6); // until the game is saved
    }
}

TEST_F(AccountGameTest, AGuestIsAskedWhetherToLeaveHisData) { // no button leads there
    StartGame(service.Address());
    RunUntil(&AtHome);
    UserNetControl::I().IsClearData();
    RunUntil(&Asks);
}

TEST_F(AccountGameTest, ARefusedChangeOfTheAccountLeavesHimInTheGame) {
    StartGame(service.Address());
    RunUntil(&AtHome);
    host.replies["loginComStatic"] = [](auto&) { HostAnswer("loginCallback", R"({"code":0})"); };
    UserNetControl::I().StartLoginRoutine();
    UserNetControl::I().StartLoginRoutine(); // twice
    RunUntil(&Asks);
    Tap("btn_sure");
    RunUntil(&AtHome);
    EXPECT_EQ(host.Count("loginComStatic(0)"), 1u);
}

// Whatever the player is doing when the login expires: they are asked at home, and then their account stores the save
// again.
TEST_F(AccountGameTest, ALoginThatEndsIsRenewedAtHome) {
    StartGame(service.Address());
    RunUntil(&AtHome);
    int& gold = GameModule::LocalData()->goldNum();
    auto expire = [&] {
        service.ExpireTokens();
        ++gold;
        UserNetControl::I().timelySubmit = true;
        RunUntil([] { return ILoginProcedure::IsLoginInvalid; });
    };
    auto isBack = [] { return AtHome() && !GameModule::UI().GetUI<UI::MainMenu::LoadingUI>(); };
    auto renew = [&] {
        RunUntil(&Asks);
        Tap("btn_sure");
        EXPECT_FALSE(GameStartEntry::EnterGame);
        // Another rejection of the old login comes late: the cover stays until the new login has ended.
        MsgDispatcher::SendMessage(GlobalEventType::HttpServerErrorCode, {HttpErrorCode::TOKEN_INVALID, std::string()});
        EXPECT_TRUE(GameModule::UI().GetUI<UI::MainMenu::LoadingUI>());
        RunUntil(isBack);
        Run(1);
        EXPECT_FALSE(Asks());
        UserNetControl::I().timelySubmit = true;
        const std::string saved = "\"goldNum\":" + std::to_string(gold) + ",";
        RunUntil([&] { return service.Stored("phone", "LocalDataManager").find(saved) != saved.npos; });
    };
    auto playLevel = [&](const std::function<void()>& meanwhile) {
        LevelControl::I().SetPlaySate(Constant::PlayStateEnum::Enter, false);
        RunUntil([] {
            LevelControl::I().IsGuideLv = false; // skips the lessons
            return LevelControl::I().CurPlayState == Constant::PlayStateEnum::Running;
        });
        meanwhile();
        Run(1);
        EXPECT_FALSE(Asks());
        LevelControl::I().SetPlaySate(Constant::PlayStateEnum::Exit, false);
        RunUntil(&AtHome);
    };

    GameModule::LocalData()->SetUsedCommander(2);
    for (const char* time : {"first", "second"}) {
        SCOPED_TRACE(time);
        expire();
        renew();
    }
    EXPECT_EQ(GameControl::I().SceneRoot->startui_root->Find("host/place")->Child(0)->Name(), "Commander2")
        << "that of the save that came";
    playLevel(expire);
    renew();

    // The login expires while the player starts to switch accounts and then cancels.
    host.replies["loginComStatic"] = [&](auto&) {
        ILoginProcedure::IsLoginInvalid = true;
        HostAnswer("loginCallback", R"({"code":0})");
    };
    service.ExpireTokens();
    UserNetControl::I().StartLoginRoutine();
    RunUntil(&Asks);
    Tap("btn_sure"); // closes the message that it failed
    Run(1);
    renew();

    // On a bad connection, the player is asked again after the next level.
    expire();
    RunUntil(&Asks);
    service.SetFaults([](const std::string&) { return AccountService::Fault::Refused; });
    Tap("btn_sure");
    RunUntil(&Asks);
    Tap("btn_sure");
    service.SetFaults({});
    playLevel([] {});
    renew();
}

}
}
