#include "framework/storage/GameDataVersionMgr.hpp"
#include "framework/storage/UserDataPrefs.hpp"
#include "support/LogRecorder.hpp"
#include "support/StorageTest.hpp"

using namespace GameFramework;

namespace Proj_test {

struct GoldManager : DataManagerBase {
    static constexpr ModelRegister Mark{"TestGame", true};
    std::string json = "fresh";
    void OnInit() override {}
    void OnSave() override { SaveLocalData(json); }
    void UpdateDataCallBack(const std::string& text) override { json = text; }
};
struct LevelManager : GoldManager {
    void OnSave() override {
        if (json == "broken") throw Error("cannot save");
        GoldManager::OnSave();
    }
};
struct OtherGameManager : GoldManager {
    static constexpr ModelRegister Mark{"AnotherGame", true};
};

}

namespace {

using namespace Proj_test;

// Records the calls.
struct RecordingAccount : AccountServices {
    std::string calls;
    void RequestDataVersions(const Keys& keys) override { calls += "versions:" + Join(keys) + " "; }
    void RequestGetData(const Keys& keys) override { calls += "get:" + Join(keys) + " "; }
    void QueueDataUpload(const std::string& key, const std::string& json) override {
        calls += "up:" + key + "=" + json + " ";
    }
    static std::string Join(const Keys& keys) {
        std::string all;
        for (const std::string& key : keys) all += key[0];
        return all;
    }
    std::string Take() { return std::exchange(calls, {}); }
};

struct DataManagerTest : StorageTest {
    RecordingAccount account;
    DataManagerPool& pool = DataManagerPool::Instance();
    GameDataVersionMgr& versions = GameDataVersionMgr::Instance();
    std::string file = GamePath::Instance().ReruRizaDataPath() + "GoldManager.txt";

    DataManagerTest() {
        static const bool added = (DataManagers::Add<GoldManager, LevelManager, OtherGameManager>(), true);
        static_cast<void>(added);
        SetAccount(&account);
        pool.OnInit();
    }
    ~DataManagerTest() override { pool.OnRelease(); }
    GoldManager& Gold() { return *pool.GetModel<GoldManager>(); }
    bool SavesFile() {
        DeleteFile(file);
        Gold().OnSave();
        return FileExists(file);
    }
};

}

TEST_F(DataManagerTest, WritesOnlyWhatHasChanged) {
    EXPECT_FALSE(pool.GetModel<OtherGameManager>());
    EXPECT_TRUE(SavesFile());
    EXPECT_FALSE(SavesFile());
    Gold().json = "more";
    EXPECT_TRUE(SavesFile());

    // Whatever else has touched the file, the next save writes it.
    host.logining = true;
    EXPECT_TRUE(SavesFile());
    EXPECT_TRUE(SavesFile());
    host.logining = false;
    EXPECT_TRUE(SavesFile());
    pool.ApplyServerData("GoldManager", R"("from the server")");
    EXPECT_EQ(Gold().ReadLocalData(), R"("from the server")");
    EXPECT_TRUE(SavesFile());
    pool.ApplyServerData("GoldManager", R"({"damaged)");
    EXPECT_EQ(Gold().json, R"("from the server")");
    // The service has lost what the device still has, so the next save sends it.
    host.server = true;
    Gold().json = R"({"diamonds":500})";
    Gold().OnSave();
    for (const char* nothing : {"", "null", "[]"}) {
        account.Take();
        pool.ApplyServerData("GoldManager", nothing);
        Gold().OnSave();
        EXPECT_EQ(account.Take(), R"(up:GoldManager={"diamonds":500} )") << nothing;
    }
    host.server = false;
    host.type = 1; // only trying out the game
    Gold().json = "trial";
    EXPECT_FALSE(SavesFile());
    host.type = 10;
    EXPECT_TRUE(SavesFile());
}

TEST_F(DataManagerTest, AFailedWriteIsRepeatedButSentOnce) {
    host.server = true;
    host.type = 12;
    MakeFolder(file + "/in the way");
    Gold().OnSave();
    Gold().OnSave();
    EXPECT_EQ(account.Take(), "up:GoldManager=fresh ");
    DeleteFolder(file);
    Gold().OnSave();
    EXPECT_EQ(Gold().ReadLocalData(), "fresh");
    EXPECT_EQ(account.Take(), "");
}

TEST_F(DataManagerTest, WhatWasSavedOfflineIsSentAfterTheLogin) {
    Gold().OnSave();
    EXPECT_EQ(account.Take(), "");
    host.server = true;
    host.type = 12;
    Gold().OnSave();
    Gold().OnSave();
    EXPECT_EQ(account.Take(), "up:GoldManager=fresh ");
}

TEST_F(DataManagerTest, OneThatFailsDoesNotKeepTheOthersFromSaving) {
    LogRecorder log;
    Ref<LevelManager> level = pool.GetModel<LevelManager>();
    level->json = "broken";
    DataManagerPool::SetSaveDisabled(true);
    pool.SaveData();
    EXPECT_FALSE(FileExists(file));
    pool.OnRelease();
    EXPECT_TRUE(FileExists(file));
    EXPECT_TRUE(log.Has("保存数据[LevelManager]时发生异常=cannot save"));
    EXPECT_FALSE(pool.GetModel<GoldManager>());
    EXPECT_TRUE(log.Has("未找到[Proj_test.GoldManager]数据管理器"));
}

// In a separate process, because the settings have to be read for the user's id to stay.
TEST_F(DataManagerTest, ALoginBringsBothSidesToTheNewerData) {
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    auto sync = [&] {
        UserDataPrefs::OnInit();
        host.server = true;
        host.type = 12;
        int done = 0;
        MsgDispatcher::AddEventListener(GlobalEventType::LoginSynDataOver, [&](const Values&) { ++done; });

        // A new player's data is uploaded to the account, once.
        Gold().OnSave();
        account.Take();
        versions.UserLogin(7, false, true);
        EXPECT_EQ(account.Take(), "versions:GL ");
        versions.ReceiveServerVersions({});
        EXPECT_EQ(account.Take(), "up:GoldManager=fresh up:LevelManager=fresh ");
        versions.OnUploadSuccess({{"GoldManager", 3}});
        EXPECT_EQ(done, 0);
        versions.OnUploadSuccess({{"LevelManager", 1}});
        EXPECT_EQ(done, 1);
        EXPECT_EQ(GlobalData::IsSynLocalData, 1);
        EXPECT_EQ(EncryptedFileStore::ReadDataFile("GameDataVer", true),
                  R"([{"dataKey":"GoldManager","versionNumber":3},{"dataKey":"LevelManager","versionNumber":1}])");

        // Without a record of what was sent, as after an update of the game, the versions decide. The server's gold is
        // newer, but so is the device's level.
        auto loginWithoutNotes = [&] {
            DeleteFile(GamePath::Instance().ReruRizaDataPath() + SentTexts::FileName + ".txt");
            versions.UserLogin(7, false, false);
            account.Take();
        };
        Ref<LevelManager> level = pool.GetModel<LevelManager>();
        level->json = "level 2";
        level->OnSave();
        loginWithoutNotes();
        versions.ReceiveServerVersions({{"GoldManager", 4}, {"LevelManager", 1}});
        EXPECT_EQ(account.Take(), "get:G up:LevelManager=level 2 ");
        versions.ReceivePlayerData({{"GoldManager", R"("server gold")", 4}});
        versions.OnUploadSuccess({{"LevelManager", 2}});
        EXPECT_EQ(done, 2);
        EXPECT_EQ(Gold().json, R"("server gold")");

        // Saves that never arrived don't make the device's copy newer than what another device saves later.
        for (const char* save : {"6", "7", "8"}) {
            Gold().json = save;
            Gold().OnSave();
        }
        versions.OnUploadSuccess({{"GoldManager", 5}});
        loginWithoutNotes();
        versions.ReceiveServerVersions({{"GoldManager", 6}, {"LevelManager", 2}});
        EXPECT_EQ(account.Take(), "get:G ");
        versions.ReceivePlayerData({{"GoldManager", "9", 6}});
        EXPECT_EQ(done, 3);

        // Two devices were played on separately: everything comes from the one whose gold is newer.
        GameDataVersionMgr::LeadingKey = "GoldManager";
        struct {
            int gold, level;
            const char* calls;
        } cases[] = {{7, 1, "get:GL "}, {5, 9, "up:GoldManager=9 up:LevelManager=level 2 "}, {6, 3, "get:L "}};
        for (const auto& each : cases) {
            loginWithoutNotes();
            versions.ReceiveServerVersions({{"GoldManager", each.gold}, {"LevelManager", each.level}});
            EXPECT_EQ(account.Take(), each.calls);
            versions.CloseSynData();
        }

        // From now on the texts decide. Everything follows the gold, whose versions say nothing.
        struct {
            const char* name;
            const char *saved, *stored; // the gold on the device and at the service, after both had 3
            int version;                // of the service's gold; its level is older
            const char* calls;
            const char* onDisk = nullptr; // if it isn't what was saved
        } texts[] = {
            {"nobody has played", "3", "3", 9, "get:G up:LevelManager=level 2 "},
            {"only this device, and another one was opened", "4", "3", 9, "up:LevelManager=level 2 up:GoldManager=4 "},
            {"so it is too when the answers were lost", "6", "5", 9, "up:LevelManager=level 2 up:GoldManager=6 "},
            {"only another one", "3", "8", 1, "get:GL "},
            {"both: the service's goes on", "4", "8", 1, "get:GL "},
            {"the service has lost it", R"({"gold":4})", "null", 9,
             "up:GoldManager={\"gold\":4} up:LevelManager=level 2 "},
            {"the device has lost it", "4", "3", 1, "get:GL ", ""},
            {"the device has sent it, and was killed before it was saved", "6", "6", 1, "get:GL ", "5"},
        };
        for (const auto& each : texts) {
            SCOPED_TRACE(each.name);
            pool.ApplyServerData("GoldManager", "3");
            level->json = "level 2";
            for (const char* gold : {"5", each.saved}) {
                Gold().json = gold;
                pool.SaveData();
            }
            if (each.onDisk) EncryptedFileStore::SaveDataFile("GoldManager", each.onDisk, true);
            versions.UserLogin(7, false, false);
            account.Take();
            versions.ReceiveServerVersions({{"GoldManager", each.version}, {"LevelManager", 0}});
            EXPECT_EQ(account.Take(), "get:G ");
            versions.ReceivePlayerData({{"GoldManager", each.stored, each.version}});
            EXPECT_EQ(account.Take(), each.calls);
            versions.CloseSynData();
        }

        // Another user's files are read. Answers that come after closing are ignored.
        versions.UserLogin(8, false, false);
        EXPECT_EQ(Gold().json, "");
        versions.CloseSynData();
        versions.ReceivePlayerData({{"GoldManager", "late", 9}});
        EXPECT_EQ(Gold().json, "");

        // A cancelled login leaves the previous user's data in place.
        versions.UserLogin(7, false, false);
        Gold().json = "gold of 7";
        Gold().OnSave();
        versions.UserLogin(8, false, false);
        EXPECT_EQ(Gold().json, "");
        GlobalData::SetLoginUserID("7");
        GamePath::Instance().ReshReruRizaDataPath();
        versions.CloseSynData();
        EXPECT_EQ(Gold().json, "gold of 7");
        std::_Exit(testing::Test::HasFailure());
    };
    EXPECT_EXIT(sync(), testing::ExitedWithCode(0), "");
}
