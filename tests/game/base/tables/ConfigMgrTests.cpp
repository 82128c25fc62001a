#include "engine/render/Material.hpp"
#include "framework/core/RandomHelper.hpp"
#include "framework/resources/ResLoadHelper.hpp"
#include "framework/storage/ConfigRead.hpp"
#include "game/base/tables/ConfigMgr.hpp"
#include "game/base/tables/rows/BattleRows.hpp"
#include "game/base/tables/rows/GeneralRows.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/base/tables/rows/LevelRows.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "support/LogRecorder.hpp"
#include "support/TestContent.hpp"
#include <gmock/gmock.h>

namespace Proj_vekt {
namespace {

struct OnlineHost : StorageTest::LoginHost {
    OrderedMap<std::string, std::string> values;
    std::string GetOnlineConfigParams(const std::string& key) override { return values.Get(key); }
};

struct ConfigMgrTest : ContentTest {
    ConfigMgr& config = ConfigMgr::Instance();
    OnlineHost online;

    ConfigMgrTest() {
        SetHost(&online);
        config.IsInitialize = false;
    }
    ~ConfigMgrTest() override {
        config.IsInitialize = false;
        ConfigRead::configRes = nullptr;
    }

    void Load(const Assets& tables) {
        AddBundle("data/config", tables);
        MaterialData material{.shader = "Model"};
        AddBundle("materials/blue.mat", {{"material", "Blue", WriteMaterial(material)}});
        OpenContent();
        bool loaded = false;
        ResLoadHelper::LoadAsset("Data/Config", [&](Own<ResourcesInfo> info) {
            config.SetConfigABRes(info);
            loaded = true;
        });
        RunUntil([&] { return loaded; });
        config.Initialize();
        config.InitConfig();
    }
    void SetLevels(int last) {
        config.dicLevel.Clear();
        for (int id = 0; id <= last; ++id) config.dicLevel.Add(id, {.id = id, .LevelSpeed = 100});
    }
};

TEST_F(ConfigMgrTest, DerivesFromTheTables) {
    online.values["ShowInsertADPerXLevel"] = "15";
    Load({Text("GlobalValueConfig", R"({"Datas":[{"id":101,"Content1":"2"},{"id":102,"Content1":"0.25"},
              {"id":111,"Content1":"0.9"},{"id":113,"Content1":"0.2;3;7.5"},{"id":200,"Content1":"link"}]})"),
          Text("CampConfig", R"({"Datas":[{"id":1,"LineColor":"FF0000","soldierColor1":"00FF00",
              "BasitionMaterial":"Blue"}]})"),
          Text("EntityModelConfig", R"({"Datas":[{"id":5,"AssetName":"Tower","PathEnum":2},{"id":6,"PathEnum":99},
              {"id":5,"AssetName":"Second"}]})"),
          Text("OtherResConfig", R"({"Datas":[{"AssetName":"run","PathEnum":7}]})"),
          Text("GuideConfig", R"({"Datas":[{"id":1,"guildLv":3},{"id":2,"guildLv":-1},{"id":3,"guildLv":3}]})"),
          Text("MoneyConfig",
               R"({"Datas":[{"id":1,"letter":"EUR","symbol":"E"},{"id":2,"letter":"EUR","symbol":"€"}]})"),
          Text("LevelConfig", R"({"Datas":[{"id":0,"LevelType":1},{"id":1,"LevelType":2,"LevelSpeed":150}]})"),
          Text("FuncSettingConfig", R"({"BossLevel":4,"ShowInsertADPerXLevel":2})")});

    EXPECT_EQ(config.gameTimeScale, 2);
    EXPECT_EQ(config.shipTimeScale, 0.25f);
    EXPECT_EQ(config.starScale, 1) << "missing in the table";
    EXPECT_EQ(config.shipScale, Vec3(0.9f));
    EXPECT_EQ(config.LineCollideRadius, 0.1f);
    EXPECT_EQ(config.LineRendererMoveSpeed, 6);
    EXPECT_EQ(config.LineRendererTilingScale, 7.5f);
    EXPECT_EQ(config.ShareURL, "link");
    config.SetLevelSpeed(1);
    EXPECT_EQ(config.gameTimeScale, 3);
    EXPECT_EQ(config.LineRendererMoveSpeed, 9);
    config.SetLevelSpeed(1);
    EXPECT_EQ(config.gameTimeScale, 3) << "always from the base speed";

    EXPECT_EQ(config.GetCampColor(1), Color(1, 0, 0));
    EXPECT_EQ(config.GetSoldierColors(1)->at(1), Color(0, 1, 0));
    EXPECT_EQ(config.GetCampColor(7), Color());
    EXPECT_EQ(config.GetSoldierColors(7), nullptr);
    RunUntil([&] { return static_cast<bool>(config.GetCampTowerMaterial(1)); });

    EXPECT_EQ(config.dic_entityPath.Get(5), "Model/Entity/Tower");
    EXPECT_EQ(config.GetEntityAssetName(5), "Tower");
    EXPECT_EQ(config.GetEntityAssetName(6), std::nullopt);
    EXPECT_EQ(config.GetOtherResPath("run"), "Animation/Soldier/run.controller");
    EXPECT_EQ(config.GetOtherResPath("walk"), std::nullopt);
    EXPECT_EQ(config.GetGuideId(3), 3);
    EXPECT_EQ(config.GetGuideId(-1), 0);
    EXPECT_EQ(config.GetMoneySymbol("EUR"), "€");
    EXPECT_TRUE(config.IsGuideLv(0));
    EXPECT_TRUE(config.IsBossLevel(1));
    EXPECT_FALSE(config.IsBossLevel(99));
    LevelControl::I().specialLevelState = 1;
    EXPECT_TRUE(config.IsBossLevel(99)) << "special levels have no row";
    LevelControl::I().specialLevelState = 0;
    EXPECT_EQ(config.funcSettingConfig.BossLevel, 4);
    EXPECT_EQ(config.funcSettingConfig.ShowInsertADPerXLevel, 15);
}

TEST_F(ConfigMgrTest, BadOnlineValuesChangeNothing) {
    online.values["Proj_vekt_HeroSetting"] = "True";
    online.values["Proj_vekt_BossLevel"] = "12a";
    online.values["ShowInsertADPerXLevel"] = "none";
    online.values["PassLevel"] = "99999999999";
    online.values["RewardNum"] = "70";
    online.values["QuestionOpenHour"] = "2030-01-01";
    Load({Text("FuncSettingConfig", R"({"BossLevel":4,"ShowInsertADPerXLevel":3})"),
          Text("QuestionnaireOnlineConfig", R"({"PassLevel":8,"RewardNum":50})")});

    EXPECT_TRUE(config.funcSettingConfig.HeroSetting);
    EXPECT_EQ(config.funcSettingConfig.BossLevel, 4);
    EXPECT_EQ(config.funcSettingConfig.ShowInsertADPerXLevel, 3);
    EXPECT_EQ(config.questionnaireOnlineConfig.PassLevel, 8);
    EXPECT_EQ(config.questionnaireOnlineConfig.RewardNum, 70);
    EXPECT_EQ(config.questionnaireOnlineConfig.QuestionOpenHour, "2030-01-01");
}

TEST_F(ConfigMgrTest, LevelsAboveTheLastReplayOldOnes) {
    SetLevels(100);
    constexpr std::pair<int, int> cases[] = {{0, 0},    {100, 100}, {101, 37}, {132, 99},
                                             {133, 38}, {164, 100}, {165, 37}, {229, 37}};
    for (auto [level, played] : cases) EXPECT_EQ(config.GetLevelRealID(level), played) << level;
    SetLevels(37);
    EXPECT_EQ(config.GetLevelRealID(50), 37);
    SetLevels(20);
    EXPECT_EQ(config.GetLevelRealID(21), 20);
}

TEST_F(ConfigMgrTest, ComputersDrawTheirActionsByWeight) {
    config.dicAI.Clear();
    config.dicAI.Add(1, {.id = 1, .ActionNum = 3, .Protect = {0, 3}, .Defend = {1}, .Occupy = {50, 1}});
    auto draw = [&](int troops) {
        std::set<AIActionEnum> drawn;
        for (int i = 0; i < 500; ++i) drawn.insert(config.GetAIAction(1, troops, 60));
        return drawn;
    };
    using enum AIActionEnum;
    EXPECT_THAT(draw(29), testing::ElementsAre(None, Protect));
    EXPECT_THAT(draw(30), testing::ElementsAre(None, Protect, Occupy));
    LogRecorder log;
    config.GetAIAction(1, 5, 60);
    EXPECT_TRUE(log.Has("AIConfig  行为 AIActionEnum=Defend 的数据配置格式不正确"));
    EXPECT_EQ(config.GetAIAction(2, 60, 60), None);
    EXPECT_TRUE(log.Has("TampAIConfig 不存在 Id=2 的数据"));
    EXPECT_EQ(config.GetAIActionNum(2), 0);
    EXPECT_GT(config.GetAIActionTime(1), 1e30f) << "without times it never acts";
}

TEST_F(ConfigMgrTest, FactorsRiseInSteps) {
    config.dicAILevelFactor.Clear();
    EXPECT_EQ(config.GetAILevelFactor(5), 1);
    config.dicAILevelFactor.Add(1, {1, 10, 0.5f});
    config.dicAILevelFactor.Add(3, {3, 20, 0.75f});
    config.dicAILevelFactor.Add(4, {4, 30, 2});
    constexpr std::pair<int, float> cases[] = {{0, 0.5f}, {10, 0.5f}, {11, 0.75f}, {21, 0.75f}};
    for (auto [level, factor] : cases) EXPECT_EQ(config.GetAILevelFactor(level), factor) << level;
}

TEST(ConstantTest, PathsAndLayers) {
    using namespace Constant;
    EXPECT_EQ(Path::GetPath("Level_3", PathEnum::LevelCfg), "Data/LevelCfg/Level_3.Json");
    EXPECT_EQ(Path::GetPath("Snow", PathEnum::MaterialsStar), "Materials/materials/Snow.mat");
    EXPECT_EQ(Path::GetPath("Snow", PathEnum(12)), std::nullopt);
    EXPECT_EQ(Layers::GetLayerID(Layers::Default), 1);
}

}
}
