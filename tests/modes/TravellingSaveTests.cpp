#include "engine/data/Preferences.hpp"
#include "engine/data/Saves.hpp"
#include "framework/core/ServiceSettings.hpp"
#include "game/base/GameModule.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/home/account/LoginCtrl.hpp"
#include "game/home/account/UserNetControl.hpp"
#include "modes/SecondGameTest.hpp"
#include "support/BuiltGame.hpp"
#include "support/SdkTest.hpp"
#include "support/ServiceTime.hpp"

namespace {

using namespace GameFramework;
using Proj_vekt::UserNetControl;
using State = Proj_vekt::Constant::PlayStateEnum;

// Both games, on two devices, with a real account service.
struct TravellingSaveTest : SdkTest, BuiltGame {
    static constexpr const char* VarId = "MorluVarID";
    // Settings of a device that a program reads only once.
    struct Settings {
        std::string loginUserId;
        int isSynLocalData = 0, varId = 0;
    };
    accounts::AccountService service{":memory:"};
    std::string device_ = "nobody's";
    std::map<std::string, Settings> settings_;

    TravellingSaveTest() {
        OpenContent({&Proj_vekt::RegisterGameClasses, &Proj_morlu::RegisterModeClasses});
        service.Start();
        Services().localAccountService = true;
        host.answers["getNetworkingStateStatic"] = 1;
        host.answers["showLogin"] = true;
        host.answers["getGameBizDomainStatic"] = service.Address();
        host.replies["loginComStatic"] = [](auto&) {
            HostAnswer("loginCallback", R"({"code":1,"userInfo":"{userId=anna, type=1}"})");
        };
    }
    ~TravellingSaveTest() override {
        LeaveGame();
        GameStartEntry::EnterGame = Services().localAccountService = false;
    }

    void Run(double seconds) {
        while (seconds > 0) seconds -= RunFrameWith(service);
    }
    static bool AtHome() {
        return GameStartEntry::EnterGame && AppSetting::ReruRizaName() == "Proj_vekt" &&
               Proj_vekt::LevelControl::I().CurPlayState == State::StartUI;
    }

    // Leaves the game. Then the player logs in on this device, which finds its files again.
    void StartOn(const std::string& device) {
        StartAsBefore(device);
        if (!IsAnna()) UserNetControl::I().StartLoginRoutine();
        RunUntil([] { return AtHome() && IsAnna(); });
        Run(6);
    }
    void StartAsBefore(const std::string& device) {
        MsgDispatcher::SendMessage(GlobalEventType::ReadyExitGame);
        DataManagerPool::Instance().OnRelease(); // as the next game does
        Run(0.2);
        engine::FinishSaves();
        const std::string files = GamePath::Instance().RootPath(), aside = engine::Folders().persistent + "/";
        std::filesystem::rename(files, aside + device_);
        settings_[device_] = {GlobalData::LoginUserID(), GlobalData::IsSynLocalData,
                              engine::ThePreferences().GetInt(VarId)};
        device_ = device;
        const Settings& settings = settings_[device];
        GlobalData::SetLoginUserID(settings.loginUserId);
        GlobalData::IsSynLocalData = settings.isSynLocalData;
        engine::ThePreferences().Set(VarId, settings.varId);
        engine::ThePreferences().Set("DeviceId", device);
        host.answers["getDeviceId"] = device;
        if (engine::FolderExists(aside + device)) std::filesystem::rename(aside + device, files);
        GamePath::Instance().FindReruRizaPath();

        GameCollection::APPInfo::InitializeApp();
        GlobalData::ReruRizaMainGame = std::string("Proj_vekt");
        engine::LoadScene("Launcher");
        RunUntil(&AtHome);
    }
    static void Press(const char* button) {
        RunUntil([=] { return engine::TheWorld().Find(button) != nullptr; });
        engine::TheWorld().Find(button)->Get<engine::Button>()->clicked();
    }
    static bool IsAnna() { return UserNetControl::I().loginCtrl()->SdkUser()->userId == "anna"; }

    // Wins the second game up to this level, and comes home.
    void PlaySecondGame(int from, int to) {
        GameFrameEntry::StartGame("Proj_morlu", engine::TheWorld().SceneName(engine::TheWorld().ActiveScene()));
        RunUntil([] { return AppSetting::ReruRizaName() == "Proj_morlu" && SecondGameTest::IsReady(); });
        EXPECT_EQ(SecondGameTest::Player().saveData.levelId, from);
        SecondGameTest::Player().SetLevelId(to);
        GameFrameEntry::StartGame("Proj_vekt", engine::TheWorld().SceneName(engine::TheWorld().ActiveScene()));
        RunUntil(&AtHome);
        Run(6);
    }
};

TEST_F(TravellingSaveTest, TheSecondGameGoesOnWhereAnotherDeviceHasLeftIt) {
    StartOn("phone");
    PlaySecondGame(1, 7);
    StartOn("tablet");
    PlaySecondGame(7, 9);
    StartOn("phone");
    PlaySecondGame(9, 12);
    StartOn("tablet");
    PlaySecondGame(12, 13);
}

// On each phone somebody has played as a guest, then Anna logs in.
TEST_F(TravellingSaveTest, ALoginCostsNoLevelsOfTheSecondGameAndBringsNoneThatWasGivenUp) {
    StartOn("tablet");
    PlaySecondGame(1, 5);
    PlaySecondGame(5, 9);
    const struct {
        const char* phone;
        int level, secondLevel;
        std::vector<const char*> taps;
        int goesOn, secondGoesOn;
    } guests[] = {{"phone", 44, 4, {"btn_tourist", "btn_sure"}, 44, 9},
                  {"new phone", 52, 12, {"btn_tourist", "btn_sure"}, 52, 12},
                  {"old phone", 3, 15, {}, 52, 15},
                  {"brother's phone", 60, 20, {"btn_cloud", "btn_sure"}, 52, 15}};
    for (const auto& guest : guests) {
        SCOPED_TRACE(guest.phone);
        StartAsBefore(guest.phone);
        PlaySecondGame(1, guest.secondLevel);
        Proj_vekt::GameModule::LocalData()->LevelID() = guest.level;
        Run(6);
        UserNetControl::I().StartLoginRoutine();
        for (const char* button : guest.taps) Press(button);
        RunUntil([] { return AtHome() && IsAnna(); });
        Run(6);
        StartOn("tablet");
        EXPECT_EQ(Proj_vekt::GameModule::LocalData()->LevelID(), guest.goesOn);
        PlaySecondGame(guest.secondGoesOn, guest.secondGoesOn);
    }
}

}
