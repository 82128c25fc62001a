#include "framework/storage/UserDataPrefs.hpp"
#include "support/LogRecorder.hpp"
#include "support/StorageTest.hpp"

using namespace GameFramework;

namespace {

std::string FilePath() { return GamePath::Instance().UserDataPath() + "UserData.txt"; }

// A program reads the settings only once, so this runs in its own process.
void ReadAndWrite() {
    WriteFile(FilePath(),
              R"({"UserDataList":[{"Key":"","IntVar":1},{"Key":"Day","StrVar":null,"IntVar":4,"FloatVar":0}]})");
    EXPECT_EQ(GlobalData::Day, 0);
    UserDataPrefs::OnInit();
    EXPECT_EQ(GlobalData::Day, 4);
    EXPECT_EQ(GlobalData::MusicGameVolume, 1);
    EXPECT_EQ(GlobalData::LastShowEvaluateUIDay, -1);

    GlobalData::SetLoginUserID("u\"1");
    GlobalData::IsSynLocalData = 1;
    UserDataPrefs::SetFloat("Day", 1.5f);
    UserDataPrefs::OnSave();
    std::string text = R"({"UserDataList":[{"Key":"Day","StrVar":null,"IntVar":4,"FloatVar":1.5},)"
                       R"({"Key":"GF_LoginUserID","StrVar":"u\u00221","IntVar":1,"FloatVar":0}]})";
    EXPECT_EQ(ReadFile(FilePath()), text);

    // Unchanged settings aren't written again, unless the last write failed.
    DeleteFile(FilePath());
    UserDataPrefs::OnSave();
    EXPECT_FALSE(FileExists(FilePath()));
    MakeFolder(FilePath() + "/in the way");
    GlobalData::Day = 5;
    UserDataPrefs::OnSave();
    DeleteFolder(FilePath());
    DataManagerPool::SetSaveDisabled(true);
    UserDataPrefs::OnSave();
    EXPECT_FALSE(FileExists(FilePath()));
    DataManagerPool::SetSaveDisabled(false);
    UserDataPrefs::OnSave();
    EXPECT_TRUE(FileExists(FilePath()));
    std::_Exit(testing::Test::HasFailure());
}

}

using StoredSettings = StorageTest;

TEST_F(StoredSettings, AreReadOnceAndWrittenWhenChanged) {
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    EXPECT_EXIT(ReadAndWrite(), testing::ExitedWithCode(0), "");
}
