#pragma once
#include "engine/data/Files.hpp"
#include "framework/storage/GamePath.hpp"
#include "framework/storage/GlobalData.hpp"
#include "sdk/CashDataUtility.hpp"
#include "sdk/KZQSDKManager.hpp"
#include "sdk/SdkServices.hpp"
#include "support/FrameworkTest.hpp"
#include "support/NewDevice.hpp"
#include "support/ScriptedHost.hpp"

// The bridge, started for the game "TestGame" on a new device, with a host that does what the test says.
struct SdkTest : FrameworkTest {
    ScriptedHost host;

    SdkTest() {
        StartOnNewDevice("TestGame");
        engine::Folders().streamingAssets = engine::Folders().persistent;
        GameFramework::SdkServices::Connect();
        host.answers["isDebugVersion"] = true;
        StartProgram();
    }
    ~SdkTest() override {
        GameFramework::SetHost(nullptr);
        GameFramework::AppSetting::IsVersionPackage = GameFramework::AppSetting::IsGameColletion = false;
        GameFramework::AppSetting::reruRizaModelName = "None";
        GameFramework::GlobalData::IsLookVideo = false;
        GameFramework::CashDataUtility::SDKCashData() = {};
    }

    static std::string UserData() { return GameFramework::GamePath::Instance().UserDataPath(); }

    // Starts the program again, as after a kill: only the files are left.
    void StartProgram() {
        engine::ResetEngine();
        GameFramework::MsgDispatcher::ClearEvent();
        GameFramework::UserDataPrefs::OnInit();
        ReadSettingsAgain();
        GameFramework::CashDataUtility::SDKCashData() = {};
        GameFramework::CashDataUtility::SDKGlobalCashData() = {};
        GameFramework::CashDataUtility::LoadCashData();
        GameFramework::KZQSDKManager::InitSDK();
        Run(0.04);
        host.calls.clear();
    }
    static void Run(double seconds, double step = 0.02) {
        for (; seconds > 0; seconds -= step) engine::RunFrame(step);
    }
};
