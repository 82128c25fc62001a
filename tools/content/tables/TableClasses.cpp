#include "tools/content/tables/TableClasses.hpp"
#include "common/activities/ActivityRows.hpp"
#include "common/activities/TaskRows.hpp"
#include "common/items/ItemRows.hpp"
#include "framework/media/AudioData.hpp"
#include "framework/media/EffectData.hpp"
#include "framework/ui/GFLanguageConfig.hpp"
#include "framework/ui/LangData.hpp"
#include "game/base/tables/rows/ActivityRows.hpp"
#include "game/base/tables/rows/ArenaRows.hpp"
#include "game/base/tables/rows/BattleRows.hpp"
#include "game/base/tables/rows/ChannelRows.hpp"
#include "game/base/tables/rows/CommanderRows.hpp"
#include "game/base/tables/rows/GeneralRows.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/base/tables/rows/LevelRows.hpp"
#include "game/base/tables/rows/SettingRows.hpp"
#include "modes/config/Rows.hpp"
#include "sdk/ads/VideoBtnManager.hpp"
#include <set>

namespace content {
namespace {

// A table with the name of its row class.
template<class Row>
TableClass Table(std::vector<std::pair<std::string_view, std::string_view>> references = {},
                 std::string_view key = "id", std::vector<std::string_view> notZero = {}) {
    return {engine::ShortTypeName<Row>(), engine::TypeOf<Row>(), key, std::move(references), nullptr, {}, notZero};
}
// For tables that a module shared by the games reads, too.
template<class Row, class SharedRow>
TableClass SharedTable(std::vector<std::pair<std::string_view, std::string_view>> references) {
    return {engine::ShortTypeName<Row>(), engine::TypeOf<Row>(), "id", std::move(references),
            &engine::TypeOf<SharedRow>()};
}

}

const engine::Field* TableClass::FindColumn(std::string_view column) const {
    const engine::Field* field = row.Find(column);
    return field || !alsoRow ? field : alsoRow->Find(column);
}

std::vector<std::string> TableClass::Columns() const {
    std::set<std::string> names;
    for (const engine::Field& each : row.fields) names.emplace(each.name);
    if (alsoRow)
        for (const engine::Field& each : alsoRow->fields) names.emplace(each.name);
    return {names.begin(), names.end()};
}

static std::vector<TableClass> SecondGame() {
    using namespace Proj_morlu;
    std::vector<std::pair<std::string_view, std::string_view>> character{
        {"model", "template"}, {"skillIds", "SkillConfig"}, {"unlockIcon", "sprite"}, {"lockedIcon", "sprite"}};
    std::vector<TableClass> classes{
        Table<ChannelProcedureConfig>(),
        Table<LevelConfig>({{"enemyConfig", "CharacterConfig;"}}),
        Table<LevelBConfig>({{"enemyConfig", "CharacterBConfig;"}}),
        Table<CharacterPurchaseConfig>(),
        Table<CharacterPurchaseBConfig>(),
        Table<CharacterConfig>(character),
        Table<CharacterBConfig>(character),
        Table<MapConfig>({{"model", "template"}, {"img", "sprite"}, {"icon", "sprite"}}),
        Table<SkillConfig>({{"playEID", "EffectConfig"}, {"playAID", "AudioConfig"}}),
        Table<SkinConfig>({{"itemID", "GameItemConfig"}, {"icon", "sprite"}}, "skinID"),
        Table<SettingConfig>({{"Character_Start_Id", "CharacterConfig"}}, "reliveCD", {"LevelPass_Mul"}),
    };
    for (TableClass& each : classes) each.game = "Proj_morlu";
    return classes;
}

const TableClass* FindTableClass(std::string_view name, std::string_view game) {
    using namespace Proj_vekt;
    static const std::vector<TableClass> classes{
        {"LanguageConfig", engine::TypeOf<LangData>()},
        {"GFLanguageConfig", engine::TypeOf<GFLanguageConfig>()},
        {"MLanguageImageConfig", engine::TypeOf<ImageData>()},
        {"AudioConfig", engine::TypeOf<AudioData>(), "id", {{"ResPath", "sound"}}},
        {"VideoBtnConfig", engine::TypeOf<VideoBtnData>(), "id", {{"AudioId", "AudioConfig"}}},
        // The framework reads the same rows.
        {"EffectConfig", engine::TypeOf<EffectData>()},

        Table<ChannelConfig>({{"noAB", "ChannelProcedureConfig"},
                              {"channelA", "ChannelProcedureConfig"},
                              {"channelB", "ChannelProcedureConfig"},
                              {"channelC", "ChannelProcedureConfig"},
                              {"channelD", "ChannelProcedureConfig"},
                              {"channelE", "ChannelProcedureConfig"}}),
        Table<ChannelProcedureConfig>(),
        Table<ProductChannelConfig>({{"productId", "GameProductConfig"}}),

        Table<AIConfig>(),
        Table<AILevelFactorConfig>(),
        Table<AIReplayFactorConfig>(),
        Table<DispatchConfig>(),
        Table<UpgradeConfig>(),
        Table<SoldierConfig>({{"EntityID", "EntityModelConfig"}}),
        Table<CampConfig>({{"BasitionMaterial", "material"},
                           {"bossModelId", "EntityModelConfig"},
                           {"bossSoldierId", "SoldierConfig"}}),
        Table<BossConfig>({}, "id", {"skill1_first", "skill2_first"}),
        Table<AgentGradeConfig>({{"SkillUseId", "AgentSkillUseConfig"}}),
        Table<AgentSkillUseConfig>(),

        Table<CommanderConfig>({{"name", "LanguageConfig"},
                                {"skills", "AllSkillConfig"},
                                {"EntityId", "EntityModelConfig"},
                                {"IconName", "sprite"},
                                {"Headport", "sprite"}}),
        Table<CommanderUpgradeConfig>(),
        Table<AllSkillConfig>({{"id", "LanguageConfig Commander.SkillDetail."}, {"gameItem", "GameItemConfig"}}),
        Table<SkillConfig>({}, "id", {"duration"}),

        Table<LevelConfig>({{"SceneId", "text Level_"}}),
        Table<LevelBConfig>({{"SceneId", "text Level_"}}),
        Table<SpecialLevelConfig>({{"SceneId", "text Level_"}}),
        Table<DailyChallengeConfig>({{"awardId", "GameItemConfig"}, {"challengeLevel", "text Level_"}}),
        Table<GuideConfig>({{"guildLv", "LevelConfig"},
                            {"nextGuildStage", "GuideConfig"},
                            {"title", "LanguageConfig"},
                            {"explain", "LanguageConfig"},
                            {"button", "LanguageConfig"},
                            {"picture", "sprite"}}),

        SharedTable<GameItemConfig, ItemModule::GameItemConfig>(
            {{"itemIcon", "sprite"}, {"itemIcon2", "sprite"}, {"itemIcon3", "sprite"}}),
        SharedTable<GameProductConfig, ItemModule::GameProductConfig>(
            {{"icon", "sprite"}, {"itemId", "GameItemConfig"}}),
        Table<ItemModule::GamePackageConfig>({}, "packageRewardId"),
        Table<ItemModule::GameRewardConfig>({{"itemId", "GameItemConfig"}}, "rewardItemId"),
        Table<LimitedProductConfig>({{"productId", "GameProductConfig"}, {"levelId", "LevelConfig"}}),
        Table<SkinConfig>({{"iconName", "sprite"},
                           {"prefabId", "EntityModelConfig"},
                           {"tag", "LanguageConfig"},
                           {"describe", "LanguageConfig"}}),
        Table<SkinSpecailAniConfig>({{"id", "SkinConfig"}}),
        Table<MoneyConfig>(),
        Table<LargeNumConfig>({}, "mag"),

        Table<ArenaDailyRewardConfig>({{"itemId", "GameItemConfig"}}),
        Table<ArenaSeasonRewardConfig>({{"itemId", "GameItemConfig"}}),
        Table<ArenaInitAiSocreConfig>(),
        Table<ArenaCupRangeConfig>({{"mapId", "SpecialLevelConfig"}}),
        Table<ArenaInheritanceConfig>(),
        Table<RankSubConfig>(),
        Table<AINameConfig>(),
        Table<CountryConfigConfig>({{"countryFlagName", "sprite"}}),

        Table<SummerRewardConfig>({{"itemId", "GameItemConfig"}}),
        Table<ValentineDayRewardConfig>({{"itemId", "GameItemConfig"}}),
        Table<LuckWhellConfig>({{"itemId", "GameItemConfig"}}),
        Table<QuestionnaireConfig>({{"title", "LanguageConfig"}, {"options", "LanguageConfig"}}),
        Table<GrandRewardsConfig>(),
        Table<CommonGameModule::Activity::PubActivityConfig>({{"parentActivityID", "PubActivityConfig"}}),
        Table<CommonGameModule::Activity::PubTaskActivityConfig>({{"id", "PubActivityConfig"}}),
        Table<CommonGameModule::Activity::PubTaskGroupConfig>({{"activityId", "PubTaskActivityConfig"}}, "Id"),
        Table<CommonGameModule::Activity::PubTaskConfig>(),
        Table<CommonGameModule::Activity::PubdailyLivenessConfig>({{"activityID", "PubTaskActivityConfig"}}),
        Table<CommonGameModule::Activity::PubAchievementConfig>(),
        Table<CommonGameModule::Activity::PubAchievementAccConfig>(),
        Table<CommonGameModule::Activity::PubActivitySettingConfig>({}, "slotOrignalNumber"),

        Table<GlobalValueConfig>(),
        Table<EntityModelConfig>({{"AssetName", "template"}}),
        Table<OtherResConfig>({}, "AssetName"),
        Table<MenuTabConfig>(),
        Table<UIMonitorConfigConfig>(),

        Table<FuncSettingConfig>(),
        Table<SettingConfig>(),
        Table<MineStatisticsEventConfig>(),
        Table<NewRankSettingConfig>(),
        Table<QuestionnaireOnlineConfig>(),
        Table<ArenaConfig>({}, "id", {"seasonDurationDay"}),
    };
    static const std::vector<TableClass> secondGame = SecondGame();
    for (const std::vector<TableClass>* list : {&secondGame, &classes})
        for (const TableClass& each : *list)
            if (each.name == name && (each.game.empty() || each.game == game)) return &each;
    return nullptr;
}

}
