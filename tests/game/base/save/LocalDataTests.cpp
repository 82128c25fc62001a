#include "engine/data/Json.hpp"
#include "framework/core/GameStartEntry.hpp"
#include "framework/core/TimeExtend.hpp"
#include "framework/core/TimeHelper.hpp"
#include "framework/storage/GameDataVersionMgr.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/ServerTimeModule.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/save/DataManagerSave.hpp"
#include "game/base/save/LocalDataControl.hpp"
#include "game/base/save/UserInfoManager.hpp"
#include "game/base/tables/rows/BattleRows.hpp"
#include "game/base/tables/rows/CommanderRows.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "support/LogRecorder.hpp"
#include "support/StorageTest.hpp"
#include <algorithm>

namespace Proj_vekt {
namespace {

template<class Row>
OrderedMap<int, Row> Table(std::vector<Row> rows) {
    OrderedMap<int, Row> table;
    for (Row& row : rows) table.Add(row.UniqueID(), std::move(row));
    return table;
}

// A save with small tables of its own.
struct LocalDataTest : StorageTest {
    ConfigMgr& config = ConfigMgr::Instance();
    LocalDataManager* save = new LocalDataManager;

    LocalDataTest() {
        config.dicSkin = Table<SkinConfig>({{.id = 101, .skinType = 1, .lockState = 2, .sortNo = 2},
                                            {.id = 102, .skinType = 1, .lockState = 1, .sortNo = 1, .special = 2},
                                            {.id = 103, .skinType = 1, .lockState = 1, .sortNo = 2},
                                            {.id = 1, .skinType = 4, .lockState = 2, .sortNo = 1},
                                            {.id = 2, .skinType = 4, .lockState = 1, .sortNo = 3, .special = 2},
                                            {.id = 3, .skinType = 4, .lockState = 1, .sortNo = 2, .special = 1}});
        config.dicCommander = Table<CommanderConfig>({{.id = 1, .maxLevel = 28, .unlockLevel = 6, .skills = {1, 2}},
                                                      {.id = 2, .maxLevel = 28, .unlockPrice = 300, .skills = {3}}});
        config.dicCommanderUpgrade = Table<CommanderUpgradeConfig>({{2, 100}, {3, 200}, {10, 900}});
        config.dicAllSkill = Table<AllSkillConfig>({{.id = 1, .gameItem = 2001}, {.id = 19, .gameItem = 2019}});
        config.dicGameProduct = Table<GameProductConfig>({{.id = 7, .isActive = 1}, {.id = 8, .isActive = 0}});
        DataManagerPool::Instance().AddModel(std::unique_ptr<LocalDataManager>(save));
    }
    ~LocalDataTest() override {
        config.dicSkin.Clear();
        config.dicCommander.Clear();
        config.dicCommanderUpgrade.Clear();
        config.dicAllSkill.Clear();
        config.dicGameProduct.Clear();
    }

    void Load(const std::string& json) { save->UpdateDataCallBack(json); }
    std::string Saved() {
        save->OnSave();
        return save->ReadLocalData();
    }
    static std::string Ids(const auto& records, auto id) {
        std::string text;
        for (const auto* record : records) text += std::to_string(record->*id) + " ";
        return text;
    }
};

TEST_F(LocalDataTest, EverySaveGivesACompleteGame) {
    struct {
        const char* json;
        int gold, ice, newTool, commander, scene, skin;
    } cases[] = {
        {"", 0, 2, 2, 1, 1, 0},
        {R"({"gold)", 0, 2, 2, 1, 1, 0},
        // Saves from before there was a list of tools.
        {R"({"goldNum":7,"iceNum":5})", 7, 5, 2, 1, 1, 0},
        {R"({"toolCounts":[{"id":2001,"count":1}],"iceNum":5})", 0, 1, 2, 1, 1, 0},
        {R"({"UsedCommanderId":2,"sceneMapSkinId":3,"skinNo_normal":2})", 0, 2, 2, 2, 3, 2},
        // Ids that are no longer in any table.
        {R"({"UsedCommanderId":9,"sceneMapSkinId":9,"skinNo_normal":9,"commanderDatas":[{"Id":9}],
             "list_playerskin":[{"skinId":199,"isUnlock":true}],"sceneMapDatas":[{"sceneId":99}],
             "toolCounts":[{"id":7,"count":3}]})",
         0, 2, 2, 1, 1, 0},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.json);
        Load(each.json);
        EXPECT_EQ(save->goldNum(), each.gold);
        EXPECT_EQ(save->GetToolNum(ToolType::Ice), each.ice);
        EXPECT_EQ(save->GetToolNum(ToolType(2019)), each.newTool);
        EXPECT_EQ(save->GetCommanderData().Id, each.commander);
        EXPECT_EQ(save->SceneSkinID(), each.scene);
        EXPECT_EQ(save->GetSkinUse(SoldierType::Normal), each.skin);
        EXPECT_EQ(save->dic_playerskin.Keys(), std::vector({102, 101, 103}));
        EXPECT_EQ(save->dic_sceneMapSkinData.Keys(), std::vector({1, 3, 2}));
        EXPECT_EQ(save->dic_commanderData.Keys(), std::vector({1, 2}));
        EXPECT_EQ(save->GetCommanderData(1)->skillsData.size(), 2u);
    }
    EXPECT_NE(Saved().find(R"("skinId":199)"), std::string::npos); // a table may have it again one day
}

TEST_F(LocalDataTest, KeepsWhatANewerVersionHasSaved) {
    EncryptedFileStore::SaveDataFile("LocalDataManager", R"({"goldNum":5,"rubies":{"red":7}})", true);
    save->UpdataData(false);
    save->goldNum() = 6;
    EXPECT_EQ(Json::Parse(Saved())["rubies"]["red"].ToInt(), 7);
    EXPECT_EQ(Json::Parse(Saved())["goldNum"].ToInt(), 6);
    DeleteFile(GamePath::Instance().ReruRizaDataPath() + "LocalDataManager.txt"); // somebody else starts playing
    save->UpdataData(false);
    EXPECT_FALSE(Json::Parse(Saved()).Has("rubies"));
}

// Compares with the player's other device: nothing that was paid for there may be lost.
TEST_F(LocalDataTest, AFurtherGameLacksNothingThatWasPaidFor) {
    const LocalData other{.LevelID = 5, .DeliveredOrders = {"7"}};
    const std::pair<LocalData, bool> games[] = {
        {{.LevelID = 6, .DeliveredOrders = {"8", "7"}}, true},
        {{.LevelID = 5, .goldNum = 900, .DeliveredOrders = {"7"}}, false},
        {{.LevelID = 6, .DeliveredOrders = {"8"}}, false},
    };
    for (const auto& [game, isFurther] : games)
        EXPECT_EQ(GameDataVersionMgr::IsFurther(ToJson(game), ToJson(other)), isFurther) << ToJson(game);
    EXPECT_FALSE(GameDataVersionMgr::IsFurther(ToJson(LocalData{.LevelID = 6}), ToJson(LocalData{.HasNoAds = true})));
}

TEST_F(LocalDataTest, ChangesAreSavedWithTheirMarks) {
    Load("");
    save->UnlockPlayerSkin(103, true);
    save->UnlockSceneSkin(2, true);
    save->UnlockSceneSkin(77, true);
    save->SetPurchasedJewelKey("gems");
    save->SetPurchasedJewelKey("gems");
    save->SetPurchasedJewelKey("");
    Load(Saved());
    EXPECT_TRUE(save->dic_playerskin.Get(103)->isUnlock && save->dic_playerskin.Get(103)->isNew);
    EXPECT_TRUE(save->dic_sceneMapSkinData.Get(2)->isNew);
    EXPECT_EQ(save->localData.PurchasedJewelKey, std::vector<std::string>({"gems"}));

    EXPECT_EQ(Ids(save->GetLockPlayerSkin(true, false), &PlayerSkinData::skinId), "101 103 ");
    EXPECT_EQ(Ids(save->GetLockPlayerSkin(false, true), &PlayerSkinData::skinId), "");
    EXPECT_EQ(Ids(save->GetLockSceneMap(true, true), &SceneMapData::sceneId), "1 2 ");
    EXPECT_EQ(Ids(save->GetLockSceneMap(false, true), &SceneMapData::sceneId), "");
}

TEST_F(LocalDataTest, AnOfferRunsOnAfterARestartWhateverTheTimeZone) {
    for (int hours : {0, -8, 8}) {
        host.serverTime = TimeHelper::ToTimestampLong(LocalNow()) + hours * TimeExtend::Hour;
        ServerTimeModule::I().OnDispose();
        Load("");
        const std::int64_t now = ServerTimeModule::Now();
        save->dic_limitedBagConfig.Add(1, {true, 1, 7, now + 60'000});
        save->dic_limitedBagConfig.Add(2, {true, 2, 7, now - 1});
        save->dic_limitedBagConfig.Add(3, {true, 3, 8, now + 60'000});
        save->dic_limitedBagConfig.Add(4, {true, 4, 7, 0});
        Load(Saved());
        EXPECT_EQ(save->dic_limitedBagConfig.Keys(), std::vector({1})) << hours;
    }
    ServerTimeModule::I().OnDispose();
}

TEST_F(LocalDataTest, ManagersLearnWhetherTheirTextHasChanged) {
    LogRecorder log;
    DataManagerSave::RegisterSaveData(*save, "1");
    EXPECT_TRUE(DataManagerSave::CheckSaveable(*save, "1", true)); // the game hasn't been entered yet
    GameStartEntry::EnterGame = true;
    EXPECT_FALSE(DataManagerSave::CheckSaveable(*save, "1", true));
    EXPECT_TRUE(DataManagerSave::CheckSaveable(*save, "2", false));
    EXPECT_TRUE(DataManagerSaveExtend::CheckSaveable(*save, "2"));
    EXPECT_FALSE(DataManagerSaveExtend::CheckSaveable(*save, "2"));
    EXPECT_TRUE(log.Has("LocalDataManager的值被改变"));
    EXPECT_FALSE(log.Has("没有注册"));
    UserInfoManager unknown;
    EXPECT_TRUE(DataManagerSaveExtend::CheckSaveable(unknown, "1"));
    EXPECT_TRUE(log.Has("UserInfoManager没有注册"));
    GameStartEntry::EnterGame = false;
}

TEST_F(LocalDataTest, NothingFallsBelowZeroOrAboveTheLargestNumber) {
    Load(R"({"goldNum":300,"diamondsNum":2147483000})");
    struct {
        ToolType tool;
        int delta;
        bool accepted;
        int count;
    } cases[] = {{ToolType::Gold, -301, false, 300},
                 {ToolType::Gold, -300, true, 0},
                 {ToolType::Ice, -3, false, 2},
                 {ToolType::Ice, 4, true, 6},
                 {ToolType::Drug, 1, false, 0},
                 {ToolType::Diamond, 1000, true, 2147483647},
                 {ToolType::Diamond, -7, true, 2147483640}};
    for (const auto& each : cases) {
        EXPECT_EQ(save->AddToolNum(each.tool, each.delta), each.accepted);
        EXPECT_EQ(save->GetToolNum(each.tool), each.count);
    }
}

TEST_F(LocalDataTest, CommandersAreBoughtAndBettered) {
    Load(R"({"goldNum":450,"LevelID":6})");
    EXPECT_TRUE(save->ShowCommanderGuild());
    int changes = 0;
    MsgDispatcher::AddEventListener(GlobalEventType::ToolChange,
                                    [&](const Values& args) { changes += args[0].As<ToolType>() == ToolType::Gold; });
    EXPECT_TRUE(save->UpgradeCommander(2, 0)); // 300
    EXPECT_FALSE(save->ShowCommanderGuild());
    EXPECT_TRUE(save->UpgradeCommander(2, 0));  // 100
    EXPECT_FALSE(save->UpgradeCommander(2, 0)); // 200
    EXPECT_FALSE(save->UpgradeCommander(9, 0));
    EXPECT_EQ(save->goldNum(), 50);
    EXPECT_EQ(save->GetCommanderData(2)->curLevel, 2);
    EXPECT_EQ(save->GetCommanderData(2)->skillsData[0].skillLevel, 2);
    EXPECT_EQ(changes, 2);
}

TEST_F(LocalDataTest, GoodsChangeInOnePlace) {
    Load(R"({"goldNum":300})");
    ToolControl& tools = ToolControl::I();
    std::string heard;
    MsgDispatcher::AddEventListener(GlobalEventType::ToolChange, [&](const Values& args) {
        heard += std::to_string(static_cast<int>(args[0].As<ToolType>())) + " ";
    });
    EXPECT_FALSE(tools.ToolChange(1001, -500, true, "Test"));
    EXPECT_TRUE(tools.ToolChange(5000, 1, true, "Test"));
    EXPECT_TRUE(tools.ToolChange(103, 1, true, "Test"));
    EXPECT_TRUE(save->dic_playerskin.Get(103)->isUnlock);
    MsgDispatcher::AddEventListener(GlobalEventType::ToolChange, [](const Values&) { throw Error("a screen failed"); });
    tools.GetMultiReward("1002_30;2001_1;", 2, true);
    EXPECT_EQ(heard, "1001 103 1002 2001 ");
    EXPECT_EQ(save->diamondsNum(), 60);
    EXPECT_EQ(save->GetToolNum(ToolType::Ice), 4);

    auto text = [&](GoodsType type, int count) {
        std::string all;
        for (ToolControl::Goods each : tools.GetRandomReward(type, count))
            all += Format("{0}x{1} ", each.id, each.count);
        return all;
    };
    EXPECT_EQ(text(GoodsType::SceneSkin, 3), "2x1 1001x1000 1001x1000 ");
    EXPECT_EQ(text(GoodsType::SoldierSkin, 1), "1001x250 ");
    EXPECT_EQ(text(GoodsType::Gold, 2), "0x0 0x0 ");
    EXPECT_EQ(text(GoodsType::Gold, -1), "");
    tools.Drop();
}

TEST_F(LocalDataTest, TheProfileKnowsWhatCanBeChosen) {
    UserInfoManager profile;
    struct {
        const char* json;
        std::vector<int> heads, frames;
    } cases[] = {{"", {1, 2}, {1}}, {R"({"hasHeadport":-2147483647,"hasHdBox":5})", {1, 32}, {1, 3}}};
    for (const auto& each : cases) {
        profile.UpdateDataCallBack(each.json);
        EXPECT_EQ(profile.Name(), GameModule::Lang().Get("User.Play"));
        EXPECT_EQ(profile.HeadprotUnlock(), each.heads);
        EXPECT_EQ(profile.FrameUnlock(), each.frames);
    }
}

}
}
