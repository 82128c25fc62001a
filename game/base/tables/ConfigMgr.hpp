#pragma once
#include "engine/base/OrderedMap.hpp"
#include "game/base/tables/Constant.hpp"
#include "game/base/tables/rows/SettingRows.hpp"
#include <array>

namespace engine {
class Material;
}
namespace GameFramework {
class ResourcesInfo;
struct ChannelConfig;
}

namespace Proj_vekt {

// The rows are defined in game/base/tables/rows; include those that you read.
struct ChannelProcedureConfig;
struct ProductChannelConfig;
struct AINameConfig;
struct AIConfig;
struct DispatchConfig;
struct AIReplayFactorConfig;
struct AILevelFactorConfig;
struct AgentGradeConfig;
struct AgentSkillUseConfig;
struct BossConfig;
struct GameItemConfig;
struct GameProductConfig;
struct LimitedProductConfig;
struct MenuTabConfig;
struct GlobalValueConfig;
struct LevelConfig;
struct LevelBConfig;
struct SpecialLevelConfig;
struct UpgradeConfig;
struct CountryConfigConfig;
struct GrandRewardsConfig;
struct SoldierConfig;
struct GuideConfig;
struct EntityModelConfig;
struct OtherResConfig;
struct AllSkillConfig;
struct SkillConfig;
struct CommanderConfig;
struct CommanderUpgradeConfig;
struct RankSubConfig;
struct UIMonitorConfigConfig;
struct LargeNumConfig;
struct EffectConfig;
struct ValentineDayRewardConfig;
struct SummerRewardConfig;
struct DailyChallengeConfig;
struct SkinConfig;
struct SkinSpecailAniConfig;
struct ArenaDailyRewardConfig;
struct ArenaSeasonRewardConfig;
struct ArenaInitAiSocreConfig;
struct ArenaCupRangeConfig;
struct ArenaInheritanceConfig;
struct MoneyConfig;
struct LuckWhellConfig;
struct QuestionnaireConfig;
struct CampConfig;

enum class AIActionEnum;
enum class AITypeEnum;
enum class BossSkillEnum;
enum class SoldierType;

// All tables of the main game, read once, and the data derived from them.
//
//     ConfigMgr& config = ConfigMgr::Instance();
//     if (const LevelConfig* level = config.GetLevelAwardConfig(12)) ...      // rows/LevelRows.hpp
//     for (const auto& [id, product] : config.dicGameProduct) ...             // in the order of the table
//
// Looking up a missing row logs it, and returns null or the value given in the function's comment.
class ConfigMgr {
public:
    static ConfigMgr& Instance();

    // The startup steps, in this order: the bundle with the tables, the tables themselves, and, once all game controls
    // exist, the values from the online service and the derived data.
    void SetConfigABRes(Own<ResourcesInfo> res);
    void Initialize();
    void InitConfig();
    bool IsInitialize = false;

    // The tables by row key. Don't change them.
    OrderedMap<int, ChannelConfig> dicChannel;
    OrderedMap<int, ChannelProcedureConfig> dicChannelProcedure;
    OrderedMap<int, AINameConfig> dicAIName;
    OrderedMap<int, AIConfig> dicAI;
    OrderedMap<int, DispatchConfig> dicDispatch;
    OrderedMap<int, AIReplayFactorConfig> dicAIReplayFactor;
    OrderedMap<int, AILevelFactorConfig> dicAILevelFactor;
    OrderedMap<int, AgentGradeConfig> dicAgentGrade;
    OrderedMap<int, AgentSkillUseConfig> dicAgentSkillUse;
    OrderedMap<int, BossConfig> dicBoss;
    OrderedMap<int, GameItemConfig> dicGameItem;
    OrderedMap<int, GameProductConfig> dicGameProduct;
    OrderedMap<int, LimitedProductConfig> dicLimitedProduct;
    OrderedMap<int, GlobalValueConfig> dicGlobalValue;
    OrderedMap<int, LevelConfig> dicLevel;
    OrderedMap<int, SpecialLevelConfig> dicSpecialLevel;
    OrderedMap<int, UpgradeConfig> dicUpgrade;
    OrderedMap<int, CountryConfigConfig> dicCountryConfig;
    OrderedMap<int, SoldierConfig> dicSoldier;
    OrderedMap<int, GuideConfig> dicGuide;
    OrderedMap<int, EntityModelConfig> dicEntityModel;
    OrderedMap<std::string, OtherResConfig> dicOtherRes;
    OrderedMap<int, AllSkillConfig> dicAllSkill;
    OrderedMap<int, SkillConfig> dicSkill;
    OrderedMap<int, CommanderConfig> dicCommander;
    OrderedMap<int, CommanderUpgradeConfig> dicCommanderUpgrade;
    OrderedMap<int, RankSubConfig> dicRankSub;
    OrderedMap<int, LargeNumConfig> dicLargeNum;
    OrderedMap<int, EffectConfig> dicEffect; // unused: EffectModule reads the table itself
    OrderedMap<int, SummerRewardConfig> dicSummerReward;
    OrderedMap<int, DailyChallengeConfig> dicDailyChallenge;
    OrderedMap<int, SkinConfig> dicSkin;
    OrderedMap<int, SkinSpecailAniConfig> dicSkinSpecailAni;
    OrderedMap<int, ArenaDailyRewardConfig> dicArenaDailyReward;
    OrderedMap<int, ArenaSeasonRewardConfig> dicArenaSeasonReward;
    OrderedMap<int, ArenaInitAiSocreConfig> dicArenaInitAiSocre;
    OrderedMap<int, ArenaCupRangeConfig> dicArenaCupRange;
    OrderedMap<int, ArenaInheritanceConfig> dicArenaInheritance;
    OrderedMap<int, MoneyConfig> dicMoney;
    OrderedMap<int, LuckWhellConfig> dicLuckWhell;
    OrderedMap<int, QuestionnaireConfig> dicQuestionnaire;
    OrderedMap<int, CampConfig> dicCamp;
    // Unused: changing these tables has no effect.
    OrderedMap<int, MenuTabConfig> dicMenuTab;
    OrderedMap<int, LevelBConfig> dicLevelB;
    OrderedMap<int, ProductChannelConfig> dicProductChannel;
    OrderedMap<int, GrandRewardsConfig> dicGrandRewards;
    OrderedMap<int, UIMonitorConfigConfig> dicUIMonitorConfig;
    OrderedMap<int, ValentineDayRewardConfig> dicValentineDayReward;

    // Tables with a single row; all zero if the table is missing.
    FuncSettingConfig funcSettingConfig;
    ArenaConfig arenaConfig;
    SettingConfig settingConfig;
    MineStatisticsEventConfig mineStatisticsEventConfig;
    NewRankSettingConfig newRankSettingConfig;
    QuestionnaireOnlineConfig questionnaireOnlineConfig;

    // Speeds and sizes in battle, from GlobalValueConfig. SetLevelSpeed changes gameTimeScale and
    // LineRendererMoveSpeed.
    static inline float gameTimeScale = 1;
    static inline float shipTimeScale = 1;  // marching soldiers
    static inline float starScale = 1;      // towers
    static inline Vec3 shipScale = Vec3(1); // soldiers and commanders
    static inline float LineRendererWide = 1;
    static inline float LineRendererMoveSpeed = 1;
    static inline float LineRendererTilingScale = 1;
    static inline float LineCollideRadius = 0.5f;
    static inline std::string ShareURL;

    // Levels. After the last level, players play those from 37 on again.
    int GetLevelRealID(int level) const;
    const LevelConfig* GetLevelAwardConfig(int level) const;
    float GetLevelCameraSize(int level) const; // 2.1 by default
    void SetLevelSpeed(int level);
    bool IsGuideLv(int level) const;
    bool IsBossLevel(int level) const;
    const GuideConfig* GetGuideConfig(int id) const;
    // The tutorial stage that this level starts; 0 if none.
    int GetGuideId(int guideLevel) const;

    // Soldiers, models and camps.
    const SoldierConfig* GetSoldierConfig(int id) const;
    SoldierType GetShipType(int id) const;
    std::optional<std::string> GetEntityAssetName(int id) const;
    std::optional<std::string> GetOtherResPath(const std::string& assetName) const;
    Color GetCampColor(int camp) const; // white by default
    const std::array<Color, 3>* GetSoldierColors(int camp) const;
    // Null until it has loaded.
    Ref<Material> GetCampTowerMaterial(int camp) const;
    // The models that a battle may need, with their paths, and the other assets, with their kinds.
    OrderedMap<int, std::string> dic_entityPath;
    OrderedMap<std::string, Constant::PathEnum> dic_otherResType;

    std::string GetMoneySymbol(const std::string& letter) const;
    OrderedMap<int, std::string> GetLargNum() const;

    // How the computer plays. Times are in seconds. If there is no row, it never acts.
    AITypeEnum GetAIAIType(int aiId) const; // AutoAI by default
    float GetAIDelayTime(int aiId) const;
    float GetAIActionTime(int aiId) const;
    int GetAIActionNum(int aiId) const;
    AIActionEnum GetAIAction(int aiId, int troops, int maxTroops) const;
    float GetBossDelayTime(int bossId) const;
    float GetBossActionTime(int bossId) const;
    BossSkillEnum GetBossAction(int bossId, int troops, int maxTroops) const;
    float GetAIReplayFactor(int replays) const;
    float GetAILevelFactor(int level) const;

private:
    ConfigMgr();
    ~ConfigMgr() = delete;

    void ApplyOnlineConfig();
    void InitCamps();
    void InitGlobalValues();
    void InitAssetPaths();
    const AIConfig* GetAIConfig(int id) const;
    const BossConfig* GetBossConfig(int id) const;

    struct Camp {
        Color line;
        std::array<Color, 3> soldiers;
        Ref<Material> towers;
    };
    OrderedMap<int, Camp> camps_;
    OrderedMap<int, int> guideLevels_;
    OrderedMap<std::string, std::string> moneySymbols_;
    float baseGameTimeScale_ = 1, baseLineRendererMoveSpeed_ = 1;
};

}
