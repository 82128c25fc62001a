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
#include "support/TemporaryFolder.hpp"

// Saves into a folder of the test program, for the game "TestGame" of the user "u1".
struct StorageTest : FrameworkTest {
    struct LoginHost : GameFramework::HostServices {
        bool hasLogin = true, logining = false, server = false;
        int type = 10;
        std::vector<std::string> toasts;
        bool IsDebugVer() override { return true; }
        bool HasLoginProcedure() override { return hasLogin; }
        bool IsLogining() override { return logining; }
        int AccountType() override { return type; }
        bool IsUseServer() override { return server; }
        void ShowToast(const std::string& text) override { toasts.push_back(text); }
    } host;

    StorageTest() {
        static TemporaryFolder folder;
        engine::Folders().persistent = folder.path;
        GameFramework::SetHost(&host);
        GameFramework::AppSetting::SetReruRizaName("TestGame");
        GameFramework::GamePath::Instance().FindReruRizaPath();
        GameFramework::EncryptedFileStore::DeleteGameFolder();
    }
    ~StorageTest() override {
        GameFramework::DataManagerPool::Instance().OnRelease();
        GameFramework::SetHost(nullptr);
        GameFramework::SetAccount(nullptr);
    }
};
