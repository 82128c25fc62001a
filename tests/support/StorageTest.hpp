#pragma once
#include "engine/data/Files.hpp"
#include "framework/core/HostServices.hpp"
#include "framework/storage/AccountServices.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/storage/DataManagerPool.hpp"
#include "framework/storage/EncryptedFileStore.hpp"
#include "framework/storage/GamePath.hpp"
#include "framework/storage/GlobalData.hpp"
#include "support/FrameworkTest.hpp"
#include "support/NewDevice.hpp"

// The game "TestGame" on a new device, before anybody has logged in.
struct StorageTest : FrameworkTest {
    struct LoginHost : GameFramework::HostServices {
        bool logining = false, server = false, videos = false;
        int type = 10;
        std::int64_t serverTime = 0;
        std::vector<std::string> toasts;
        int exitDialogs = 0;
        bool IsDebugVer() override { return true; }
        bool IsLogining() override { return logining; }
        int AccountType() override { return type; }
        bool IsUseServer() override { return server; }
        std::int64_t GetServerTimeByServerTimeZone() override { return serverTime; }
        bool GetSDKOpenFunctionState(GameFramework::SDKOpenFunction function, bool) override {
            return function == GameFramework::SDKOpenFunction::AdsVideo && videos;
        }
        void ShowToast(const std::string& text) override { toasts.push_back(text); }
        void ShowExitDialog() override { ++exitDialogs; }
    } host;

    StorageTest() {
        GameFramework::SetHost(&host);
        StartOnNewDevice("TestGame");
    }
    ~StorageTest() override {
        GameFramework::DataManagerPool::Instance().OnRelease();
        GameFramework::SetHost(nullptr);
        GameFramework::SetAccount(nullptr);
    }
};
