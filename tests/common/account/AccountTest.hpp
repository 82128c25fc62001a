#pragma once
#include "common/account/HttpManager.hpp"
#include "common/account/LoginProcedureBase.hpp"
#include "engine/data/Preferences.hpp"
#include "engine/data/Saves.hpp"
#include "engine/time/Clock.hpp"
#include "framework/storage/DataManagerPool.hpp"
#include "framework/storage/GameDataVersionMgr.hpp"
#include "sdk/user/AppUserManager.hpp"
#include "support/SdkTest.hpp"
#include "support/ServiceTime.hpp"

namespace Proj_test {

struct GoldManager : GameFramework::DataManagerBase {
    static constexpr GameFramework::ModelRegister Mark{"TestGame", true};
    static inline bool isNewVersion = false; // of the game, which saves another field
    std::string gold = "0";
    void OnInit() override { UpdataData(false); }
    void OnSave() override {
        engine::Json json = engine::Json::Parse(gold);
        if (!json.IsObject()) json = {};
        json.Set("level", 1);
        SaveLocalData(isNewVersion ? json.Write() : gold);
    }
    void UpdateDataCallBack(const std::string& json) override { gold = json.empty() ? "0" : json; }
};
// A second save, which says what the gold was paid for.
struct TaskManager : GoldManager {};

}

namespace CommonGameModule::Login {

using accounts::AccountService;
using Fault = AccountService::Fault;

struct TestLogin : LoginProcedureBase {
    int successes = 0, failures = 0;
    // A guest's answer when the account has a game, too: which one continues, or neither, to stay a guest.
    enum class Answer { Theirs, Own, Neither } answer = Answer::Theirs;
    TestLogin() { IsDefaultTouristLogin = true; }
    void SuccessToConnectionServer() override { Login(); }
    void ShowBindConfirmTips() override { AnswerBindQuestion(true); }
    bool AllowOldPlayerBindTourist() const override { return true; }
    void ShowOldUserBindConfirmTips() override {
        if (answer == Answer::Neither) return RefuseBindQuestion();
        AnswerBindQuestion(answer == Answer::Own);
    }
    void LoginSuccess() override { ++successes; }
    void LoginFail(LoginFailCode code, const std::string& message) override {
        LoginProcedureBase::LoginFail(code, message);
        ++failures;
    }
};

// A game with one number to save, on devices that the test changes between, and a real service.
struct AccountTest : SdkTest {
    AccountService service{":memory:"};
    std::unique_ptr<TestLogin> login;
    std::string device;
    std::set<std::string> devices;

    AccountTest() {
        static const bool added = (DataManagers::Add<Proj_test::GoldManager, Proj_test::TaskManager>(), true);
        static_cast<void>(added);
        GameDataVersionMgr::LeadingKey = "GoldManager";
        service.Start();
        host.answers["showLogin"] = true;
        host.answers["getNetworkingStateStatic"] = 1;
        UseDevice("phone");
    }
    ~AccountTest() override {
        service.Release();
        End();
        ILoginProcedure::accountType = AccountType::None;
        ILoginProcedure::IsLoginInvalid = false;
        engine::FinishSaves();
        GameDataVersionMgr::LeadingKey.clear();
        for (const std::string& name : devices) std::filesystem::remove_all(engine::Folders().persistent + "-" + name);
    }

    std::string& Gold() { return DataManagerPool::Instance().GetModel<Proj_test::GoldManager>()->gold; }
    std::string Stored(const char* user) { return service.Stored(user, "GoldManager"); }

    void End() {
        if (login) login->Dispose();
        login = nullptr;
        HttpManager::Instance()->Dispose();
        ILoginProcedure::accountType = AccountType::None;
    }
    // Starts the game as if it had been killed: nothing is saved at the end.
    void Restart() {
        End();
        StartProgram();
        GamePath::Instance().ReshReruRizaDataPath();
        ILoginProcedure::IsLoginInvalid = false;
        DataManagerPool::Instance().OnInit();
        login = std::make_unique<TestLogin>();
        login->Init("http://" + service.Address() + "/mini-data", "");
    }
    // A device's files come back when it is used again.
    void UseDevice(const std::string& name) {
        const std::string root = engine::Folders().persistent, aside = root + "-";
        engine::FinishSaves();
        if (!device.empty()) std::filesystem::rename(root, aside + device);
        if (std::filesystem::exists(aside + name))
            std::filesystem::rename(aside + name, root);
        else
            std::filesystem::create_directories(root);
        devices.insert(name);
        device = name;
        engine::ThePreferences().Set("DeviceId", name);
        host.answers["getDeviceId"] = name;
        ReadSettingsAgain();
        GamePath::Instance().FindReruRizaPath();
        Restart();
    }

    void Frame() {
        const float seconds = static_cast<float>(RunFrameWith(service, 0.25));
        GameFrameEntry::GetModule<FsmManager>().Update(seconds, seconds);
    }
    void Frames(int count) {
        while (count-- > 0) Frame();
    }
    void Finish() {
        const int ended = login->successes + login->failures;
        for (int i = 0; i < 20000 && login->successes + login->failures == ended; ++i) Frame();
        ASSERT_NE(login->successes + login->failures, ended) << "The login never ends";
    }
    // Tries until it works, as a patient player would.
    void LogIn() {
        for (int i = 0; i < 200 && !login->CheckServerConnection(); ++i) Frame();
        Finish();
    }
    void ChangeTo(const std::string& account) {
        host.replies["loginComStatic"] = [account](auto&) {
            HostAnswer("loginCallback", R"({"code":1,"userInfo":"{userId=)" + account + R"(, type=1}"})");
        };
        ASSERT_TRUE(login->CutoverLogin());
        Finish();
    }
    void Save(const std::string& gold) {
        Gold() = gold;
        DataManagerPool::Instance().SaveData();
        Frames(8);
        for (int i = 0; i < 2000 && WebRequestManager::Instance()->GetAllWebRequestInfos().size() > service.Held(); ++i)
            Frame();
    }
    // Anna's account has "1". On the tablet a guest has "2".
    void PlayAsGuestBesideAnna() {
        LogIn();
        Save("1");
        ChangeTo("anna");
        UseDevice("tablet");
        LogIn();
        Save("2");
    }
};

}
