#include "tools/content/tables/TableClasses.hpp"
#include "framework/media/AudioData.hpp"
#include "framework/media/EffectData.hpp"
#include "framework/ui/GFLanguageConfig.hpp"
#include "framework/ui/LangData.hpp"
#include "game/shell/config/rows/ActivityRows.hpp"
#include "game/shell/config/rows/ArenaRows.hpp"
#include "game/shell/config/rows/BattleRows.hpp"
#include "game/shell/config/rows/ChannelRows.hpp"
#include "game/shell/config/rows/CommanderRows.hpp"
#include "game/shell/config/rows/GeneralRows.hpp"
#include "game/shell/config/rows/GoodsRows.hpp"
#include "game/shell/config/rows/LevelRows.hpp"
#include "game/shell/config/rows/SettingRows.hpp"
#include "sdk/ads/VideoBtnManager.hpp"
#include <algorithm>

namespace content {
namespace {

// A table with the name of its row class.
template<class Row>
TableClass Table(std::vector<std::pair<std::string_view, std::string_view>> references = {},
                 std::string_view key = "id") {
    return {engine::ShortTypeName<Row>(), engine::TypeOf<Row>(), key, std::move(references)};
}

}

const TableClass* FindTableClass(std::string_view name) {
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
        Table<BossConfig>(),
        Table<AgentGradeConfig>({{"SkillUseId", "AgentSkillUseConfig"}}),
        Table<AgentSkillUseConfig>(),

        Table<CommanderConfig>({{"name", "LanguageConfig"},
                                {"skills", "AllSkillConfig"},
                                {"EntityId", "EntityModelConfig"},
                                {"IconName", "sprite"},
                                {"Headport", "sprite"}}),
        Table<CommanderUpgradeConfig>(),
        Table<AllSkillConfig>({{"gameItem", "GameItemConfig"}}),
        Table<SkillConfig>(),

        Table<LevelConfig>(),
        Table<LevelBConfig>(),
        Table<SpecialLevelConfig>(),
        Table<DailyChallengeConfig>({{"awardId", "GameItemConfig"}, {"challengeLevel", "LevelConfig"}}),
        Table<GuideConfig>({{"guildLv", "LevelConfig"},
                            {"nextGuildStage", "GuideConfig"},
                            {"title", "LanguageConfig"},
                            {"explain", "LanguageConfig"},
                            {"button", "LanguageConfig"},
                            {"picture", "sprite"}}),

        Table<GameItemConfig>({{"itemIcon", "sprite"}, {"itemIcon2", "sprite"}, {"itemIcon3", "sprite"}}),
        Table<GameProductConfig>({{"icon", "sprite"}}),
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

        Table<GlobalValueConfig>(),
        Table<EntityModelConfig>(),
        Table<OtherResConfig>({}, "AssetName"),
        Table<MenuTabConfig>(),
        Table<UIMonitorConfigConfig>(),

        Table<FuncSettingConfig>(),
        Table<SettingConfig>(),
        Table<MineStatisticsEventConfig>(),
        Table<NewRankSettingConfig>(),
        Table<QuestionnaireOnlineConfig>(),
        Table<ArenaConfig>(),
    };
    auto found = std::ranges::find(classes, name, &TableClass::name);
    return found == classes.end() ? nullptr : &*found;
}

}
