#include "game/base/tables/ConfigMgr.hpp"
#include "engine/base/Text.hpp"
#include "engine/render/Material.hpp"
#include "framework/resources/ResLoadHelper.hpp"
#include "framework/storage/ConfigRead.hpp"
#include "game/base/tables/rows/ActivityRows.hpp"
#include "game/base/tables/rows/ArenaRows.hpp"
#include "game/base/tables/rows/BattleRows.hpp"
#include "game/base/tables/rows/ChannelRows.hpp"
#include "game/base/tables/rows/CommanderRows.hpp"
#include "game/base/tables/rows/GeneralRows.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/base/tables/rows/LevelRows.hpp"

namespace Proj_vekt {

ConfigMgr::ConfigMgr() = default;

ConfigMgr& ConfigMgr::Instance() {
    static ConfigMgr& instance = *new ConfigMgr;
    return instance;
}

void ConfigMgr::SetConfigABRes(Own<ResourcesInfo> res) { ConfigRead::configRes = std::move(res); }

void ConfigMgr::Initialize() {
    if (std::exchange(IsInitialize, true)) return;
    auto read = [](auto&... tables) { (ConfigRead::ReloadConfig(tables), ...); };
    read(dicChannel, dicChannelProcedure, dicAIName, dicAI, dicDispatch, dicAIReplayFactor, dicAILevelFactor,
         dicAgentGrade, dicAgentSkillUse, dicBoss, dicGameItem, dicGameProduct, dicLimitedProduct, dicMenuTab,
         dicGlobalValue, dicLevel, dicLevelB, dicSpecialLevel, dicProductChannel, dicUpgrade, dicCountryConfig,
         dicGrandRewards, dicSoldier, dicGuide, dicEntityModel, dicOtherRes, dicAllSkill, dicSkill, dicCommander,
         dicCommanderUpgrade, dicRankSub, dicUIMonitorConfig, dicLargeNum, dicEffect, dicValentineDayReward,
         dicSummerReward, dicDailyChallenge, dicSkin, dicSkinSpecailAni, dicArenaDailyReward, dicArenaSeasonReward,
         dicArenaInitAiSocre, dicArenaCupRange, dicArenaInheritance, dicMoney, dicLuckWhell, dicQuestionnaire, dicCamp);

    auto readRow = []<class Row>(Row& row) { row = ConfigRead::readConfigV<Row>().value_or(Row()); };
    readRow(funcSettingConfig);
    readRow(arenaConfig);
    readRow(settingConfig);
    readRow(mineStatisticsEventConfig);
    readRow(newRankSettingConfig);
    readRow(questionnaireOnlineConfig);
}

void ConfigMgr::InitConfig() {
    ApplyOnlineConfig();
    InitCamps();
    InitGlobalValues();
    InitAssetPaths();
    guideLevels_.Clear();
    for (const auto& [id, guide] : dicGuide)
        if (guide.guildLv != -1) guideLevels_[guide.guildLv] = id;
    for (const auto& [id, money] : dicMoney) moneySymbols_[money.letter] = money.symbol;
}

void ConfigMgr::InitCamps() {
    auto color = [](const std::string& text) {
        std::optional<Color> color = ParseColor(text);
        if (!color) CLog::Warning("CampConfig: no colour", text);
        return color.value_or(Color());
    };
    camps_.Clear();
    for (int id = 0; id <= Constant::Global::CampSumNum; ++id) {
        const CampConfig* row = dicCamp.Find(id);
        if (!row) {
            CLog::Warning("CampConfig: no camp", id);
            continue;
        }
        camps_[id] = {.line = color(row->LineColor),
                      .soldiers = {color(row->soldierColor0), color(row->soldierColor1), color(row->soldierColor2)}};
        ResLoadHelper::LoadMaterial(row->BasitionMaterial, [this, id](Own<ResourcesInfo> info) {
            camps_[id].towers = info->mainObject().As<Material>();
        });
    }
}

void ConfigMgr::InitGlobalValues() {
    auto text = [this](int id) {
        const GlobalValueConfig* row = dicGlobalValue.Find(id);
        if (!row) CLog::Warning("GlobalValueConfig: no value", id);
        return row ? row->Content1 : std::string();
    };
    auto number = [&](int id, const std::string& text) {
        std::optional<float> number = ParseFloat(text);
        if (!number) CLog::Warning("GlobalValueConfig: no number", id, text);
        return number.value_or(1.f);
    };
    baseGameTimeScale_ = gameTimeScale = number(101, text(101));
    shipTimeScale = number(102, text(102));
    starScale = number(110, text(110));
    shipScale = Vec3(number(111, text(111)));

    std::vector<std::string> line = Split(text(113), ";");
    line.resize(3);
    LineRendererWide = number(113, line[0]);
    LineCollideRadius = LineRendererWide * 0.5f;
    baseLineRendererMoveSpeed_ = LineRendererMoveSpeed = number(113, line[1]) * gameTimeScale;
    LineRendererTilingScale = number(113, line[2]);
    ShareURL = text(Constant::Global::ShareURL);
}

void ConfigMgr::InitAssetPaths() {
    using Constant::PathEnum;
    dic_entityPath.Clear();
    for (const auto& [id, model] : dicEntityModel) {
        if (auto path = Constant::Path::GetPath(model.AssetName, static_cast<PathEnum>(model.PathEnum)))
            dic_entityPath.Add(id, *path);
        else
            CLog::Log(Format("EntityModelConfig 不存在 pathEnum={0} 的数据", model.PathEnum));
    }
    dic_otherResType.Clear();
    for (const auto& [name, asset] : dicOtherRes) dic_otherResType.Add(name, static_cast<PathEnum>(asset.PathEnum));
}

}
