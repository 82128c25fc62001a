#include "common/statistics/GameStatisticsControl.hpp"
#include "common/statistics/GameStatisticsManager.hpp"
#include "engine/app/Frame.hpp"
#include "engine/data/Preferences.hpp"
#include "engine/data/Saves.hpp"
#include "engine/time/Background.hpp"
#include "framework/core/GameStartEntry.hpp"
#include "framework/storage/GameDataVersionMgr.hpp"
#include "game/base/tables/ConfigMgr.hpp"
#include "game/home/account/MorluControl.hpp"
#include "support/StorageTest.hpp"
#include <filesystem>
#include <future>
#include <thread>

namespace Proj_vekt {
namespace {

constexpr const char* Level = "LevelManager.txt";
constexpr const char* Skins = "SkinManager.txt";
constexpr const char* Fight = "FightManager.txt";

// The bridge next to the files of a second game.
struct MorluTest : StorageTest {
    MorluLocalDataManager* bridge = new MorluLocalDataManager;
    MorluTest() {
        UserDataPrefs::OnInit();
        GlobalData::SetLoginUserID("");
        GameStartEntry::EnterGame = true;
        DataManagerPool::Instance().AddModel(std::unique_ptr<MorluLocalDataManager>(bridge));
        DataManagerPool::Instance().AddModel(std::make_unique<GameStatisticsManager>());
        GameStatisticsControl::I().manager = DataManagerPool::Instance().GetModel<GameStatisticsManager>();
    }
    ~MorluTest() override {
        GameStartEntry::EnterGame = false;
        GlobalData::SetLoginUserID("");
        DeleteFolder(MorluLocalDataManager::Root());
        MorluControl::I().Drop();
    }

    static std::string Path(const std::string& name) { return MorluLocalDataManager::Root() + "/" + name; }
    static std::string OnDevice(const std::string& name) { return EncryptedFileStore::ReadGameData(Path(name)); }
    // The record comes from the account service or from the file. Then the game is entered.
    void Load(const std::string& record, int devicesSaves, bool fromServer = false) {
        ThePreferences().Set(MorluLocalDataManager::VarIdKey, devicesSaves);
        GameDataVersionMgr::Instance().NoteReceived(bridge->DataKey(), "what both had");
        if (fromServer)
            bridge->UpdateFromServer(record);
        else
            bridge->UpdateDataCallBack(record);
        for (int i = 0; i < 4; ++i) RunFrame(0.02);
    }
    MorluLocalData Saved() {
        bridge->OnSave();
        return FromJson<MorluLocalData>(bridge->ReadLocalData()).value_or(MorluLocalData());
    }
};

TEST_F(MorluTest, TheNewerOfBothSavesWins) {
    const char* device = R"({"levelId":4,"adsPlayCount":4,"VarID":5})";
    const char* cloud = R"({"levelId":9,"adsPlayCount":7,"VarID":7})";
    const char* further = R"({"levelId":10,"adsPlayCount":8,"VarID":5})";
    auto record = [&](int varid) {
        MorluLocalData data{{{Level, cloud}, {Skins, "cloud skins"}}, varid, 6, 2};
        return ToJson(data);
    };
    struct {
        const char* name;
        std::string record;
        int devicesSaves;
        const char* level;
        int levelId, adverts;
        bool finishedOne, fromServer = false;
    } cases[] = {
        {"there is no record yet", "", 0, device, 4, 4, false},
        {"played here since", record(3), 5, device, 4, 0, true},
        {"played on both, here more often", record(3), 5, cloud, 9, 1, true, true},
        {"played elsewhere", record(7), 5, cloud, 9, 1, true},
        {"played on both, here further", record(7), 5, further, 10, 2, true, true},
    };
    using Statistics = GameStatisticsExpansion;
    MineStatisticsEventConfig& events = ConfigMgr::Instance().mineStatisticsEventConfig;
    events.MegicFinishOnce = 110010;
    events.MorluLevelID = 110023;
    events.MorluUnlocakSoldier1 = 110024;
    events.MorluUnlocakSoldier2 = 110025;
    for (const auto& each : cases) {
        SCOPED_TRACE(each.name);
        Statistics::ResetEventCount(StatisticsEvent::AddUpADTimes);
        Statistics::ResetEventCount(events.MegicFinishOnce);
        EncryptedFileStore::SaveGameData(Path(Level), each.level == further ? further : device);
        EncryptedFileStore::SaveGameData(Path(Fight), R"({"unlockCharacters":[1001,1004,2002]})");
        Load(each.record, each.devicesSaves, each.fromServer);
        EXPECT_EQ(OnDevice(Level), each.level);
        EXPECT_EQ(MorluControl::I().MorluLevelId(), each.levelId);
        EXPECT_EQ(Statistics::EventCount(events.MorluLevelID), each.levelId - 1);
        EXPECT_EQ(Statistics::EventCount(StatisticsEvent::AddUpADTimes), each.adverts);
        EXPECT_EQ(Statistics::EventCount(events.MegicFinishOnce), each.finishedOne);
        EXPECT_EQ(Statistics::EventCount(events.MorluUnlocakSoldier1), 4);
        EXPECT_EQ(Statistics::EventCount(events.MorluUnlocakSoldier2), 2);
        bridge->SetUploadData();
        EXPECT_EQ(Saved().morluDataModels.Get(Level), each.level);
        EXPECT_EQ(Saved().level, each.levelId);
    }
}

TEST_F(MorluTest, TheGuestsFilesStayUntilTheUsersAreOnDisk) {
    EncryptedFileStore::SaveGameData(Path(Level), R"({"levelId":4})");
    FinishSaves();
    std::promise<void> seen;
    const std::shared_future isSeen = seen.get_future().share();
    for (int i = 0; i < 4; ++i) RunInBackground([isSeen] { isSeen.wait(); }); // no thread is free to write
    bool stays = false;
    std::thread look([&] {
        std::this_thread::sleep_for(std::chrono::milliseconds(100));
        stays = std::filesystem::exists(Path(Level));
        seen.set_value();
    });
    GlobalData::SetLoginUserID("7");
    Load(ToJson(MorluLocalData{{{Level, R"({"levelId":9})"}}, 7}), 5);
    look.join();
    EXPECT_TRUE(stays);
    EXPECT_FALSE(FileExists(Path(Level)));
    EXPECT_EQ(OnDevice("7/LevelManager.txt"), R"({"levelId":9})");
}

TEST_F(MorluTest, NeitherSideIsLostToAFileThatIsMissingOrUnreadable) {
    // The record keeps its text.
    WriteFile(Path(Skins), "not enciphered");
    Load(ToJson(MorluLocalData{{{Skins, "good skins"}}, 1}), 5);
    EXPECT_EQ(Saved().morluDataModels.Get(Skins), "good skins");
    // The device also keeps what the record lacks.
    EncryptedFileStore::SaveGameData(Path(Level), R"({"levelId":3})");
    Load(ToJson(MorluLocalData{{{Skins, "good skins"}}, 9}), 5);
    EXPECT_EQ(OnDevice(Level), R"({"levelId":3})");
    EXPECT_EQ(OnDevice(Skins), "good skins");
}

TEST_F(MorluTest, TheFirstLoginTakesTheSaveAlong) {
    EncryptedFileStore::SaveGameData(Path(Level), R"({"levelId":3})");
    GlobalData::SetLoginUserID("../7");
    Load("", 0);
    EXPECT_FALSE(FileExists(Path(Level)));
    EXPECT_EQ(OnDevice(MorluLocalDataManager::Uid() + "/" + Level), R"({"levelId":3})");
    EXPECT_EQ(MorluLocalDataManager::Uid().find('/'), std::string::npos);
    EXPECT_EQ(bridge->LevelId(), 3);
}

}
}
