#include "engine/base/Text.hpp"
#include "engine/render/Material.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/RandomHelper.hpp"
#include "framework/core/TimeExtend.hpp"
#include "game/base/PlayedLevel.hpp"
#include "game/base/tables/ConfigMgr.hpp"
#include "game/base/tables/rows/BattleRows.hpp"
#include "game/base/tables/rows/GeneralRows.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/base/tables/rows/LevelRows.hpp"

namespace Proj_vekt {
namespace {

constexpr float Never = std::numeric_limits<float>::max();

// A missing row is logged with this name for its table.
template<class Row>
const Row* FindRow(const OrderedMap<int, Row>& rows, int id, std::string_view table) {
    const Row* row = rows.Find(id);
    if (!row) CLog::Log(Format("{0} 不存在 Id={1} 的数据", table, id));
    return row;
}

float OneOf(const std::vector<int>& milliseconds) {
    return milliseconds.empty() ? Never : TimeExtend::ToSeconds(RandomHelper::Random(milliseconds));
}

// Each action comes with its table cell: [percent of the maximum that the tower must hold, weight]. The weights are
// added up, and the first sum above the draw wins. The draw includes the total, so now and then there is no action.
template<class Action>
Action DrawByWeight(std::initializer_list<std::pair<Action, const std::vector<int>*>> actions, int troops,
                    int maxTroops, std::string_view malformed) {
    std::vector<std::pair<int, Action>> weights;
    int sum = 0;
    for (const auto& [action, cell] : actions) {
        if (cell->size() < 2)
            CLog::Log(Format(malformed, action));
        else if (cell->at(0) * maxTroops <= troops * 100)
            weights.emplace_back(sum += cell->at(1), action);
    }
    if (weights.empty()) return Action::None;
    int drawn = RandomHelper::Random(0, sum);
    auto chosen = std::ranges::find_if(weights, [drawn](const auto& each) { return each.first > drawn; });
    return chosen == weights.end() ? Action::None : chosen->second;
}

// Rows 1, 2, 3... each apply up to a number; the last one also applies to all higher numbers.
template<class Row>
float FactorOf(const OrderedMap<int, Row>& steps, int number, int Row::*upTo, float Row::*factor) {
    float found = 1;
    for (int step = 1; step <= static_cast<int>(steps.Count()); ++step) {
        const Row* row = steps.Find(step);
        if (!row) continue;
        found = row->*factor;
        if (row->*upTo >= number) break;
    }
    return found;
}

}

int ConfigMgr::GetLevelRealID(int level) const {
    int last = static_cast<int>(dicLevel.Count()) - 1;
    if (level <= last) return level;
    int cycle = last - 36; // levels 37 to the last: first the odd ones, then the even ones
    if (cycle < 1) return last;
    int place = (level - last - 1) % cycle + 1;
    int odd = (last - 35) / 2;
    return place <= odd ? 35 + 2 * place : 36 + 2 * (place - odd);
}

const LevelConfig* ConfigMgr::GetLevelAwardConfig(int level) const {
    return FindRow(dicLevel, GetLevelRealID(level), "LevelConfig");
}

float ConfigMgr::GetLevelCameraSize(int level) const {
    const LevelConfig* row = GetLevelAwardConfig(level);
    return row ? static_cast<float>(row->CameraSize) : 2.1f;
}

void ConfigMgr::SetLevelSpeed(int level) {
    const LevelConfig* row = GetLevelAwardConfig(level);
    float factor = row ? static_cast<float>(row->LevelSpeed) / 100 : 1;
    gameTimeScale = factor * baseGameTimeScale_;
    LineRendererMoveSpeed = factor * baseLineRendererMoveSpeed_;
}

bool ConfigMgr::IsGuideLv(int level) const {
    const LevelConfig* row = dicLevel.Find(level);
    return row && row->LevelType == 1;
}
bool ConfigMgr::IsBossLevel(int level) const {
    const LevelConfig* row = dicLevel.Find(level);
    return row ? row->LevelType == 2 : PlayedLevel::specialLevelState != 0;
}

const GuideConfig* ConfigMgr::GetGuideConfig(int id) const { return FindRow(dicGuide, id, "GetGuideConfig"); }
int ConfigMgr::GetGuideId(int guideLevel) const { return guideLevels_.Get(guideLevel); }

const SoldierConfig* ConfigMgr::GetSoldierConfig(int id) const { return FindRow(dicSoldier, id, "dicAirShip"); }
SoldierType ConfigMgr::GetShipType(int id) const {
    const SoldierConfig* row = GetSoldierConfig(id);
    return row ? static_cast<SoldierType>(row->shipType) : SoldierType::None;
}

std::optional<std::string> ConfigMgr::GetEntityAssetName(int id) const {
    const EntityModelConfig* row = dicEntityModel.Find(id);
    if (row && dic_entityPath.Has(id)) return row->AssetName;
    CLog::Log(Format("EntityModelConfig 不存在 Id={0} 的数据", id));
    return std::nullopt;
}
std::optional<std::string> ConfigMgr::GetOtherResPath(const std::string& assetName) const {
    const Constant::PathEnum* kind = dic_otherResType.Find(assetName);
    return kind ? Constant::Path::GetPath(assetName, *kind) : std::nullopt;
}

Color ConfigMgr::GetCampColor(int camp) const {
    const Camp* found = camps_.Find(camp);
    return found ? found->line : Color();
}
const std::array<Color, 3>* ConfigMgr::GetSoldierColors(int camp) const {
    const Camp* found = camps_.Find(camp);
    return found ? &found->soldiers : nullptr;
}
Ref<Material> ConfigMgr::GetCampTowerMaterial(int camp) const {
    const Camp* found = camps_.Find(camp);
    return found ? found->towers : nullptr;
}

std::string ConfigMgr::GetMoneySymbol(const std::string& letter) const { return moneySymbols_.Get(letter); }
OrderedMap<int, std::string> ConfigMgr::GetLargNum() const {
    OrderedMap<int, std::string> signs;
    for (const auto& [mag, row] : dicLargeNum) signs.Add(mag, row.magName);
    return signs;
}

const AIConfig* ConfigMgr::GetAIConfig(int id) const { return FindRow(dicAI, id, "TampAIConfig"); }
AITypeEnum ConfigMgr::GetAIAIType(int aiId) const {
    const AIConfig* row = GetAIConfig(aiId);
    return row ? static_cast<AITypeEnum>(row->AIType) : AITypeEnum::AutoAI;
}
float ConfigMgr::GetAIDelayTime(int aiId) const {
    const AIConfig* row = GetAIConfig(aiId);
    return row ? TimeExtend::ToSeconds(row->DelayTime) : Never;
}
float ConfigMgr::GetAIActionTime(int aiId) const {
    const AIConfig* row = GetAIConfig(aiId);
    return row ? OneOf(row->ActionTime) : Never;
}
int ConfigMgr::GetAIActionNum(int aiId) const {
    const AIConfig* row = GetAIConfig(aiId);
    return row ? RandomHelper::Random(1, row->ActionNum) : 0;
}
AIActionEnum ConfigMgr::GetAIAction(int aiId, int troops, int maxTroops) const {
    const AIConfig* row = GetAIConfig(aiId);
    if (!row) return AIActionEnum::None;
    return DrawByWeight<AIActionEnum>({{AIActionEnum::Protect, &row->Protect},
                                       {AIActionEnum::Defend, &row->Defend},
                                       {AIActionEnum::Reinforce, &row->Reinforce},
                                       {AIActionEnum::Occupy, &row->Occupy}},
                                      troops, maxTroops, "AIConfig  行为 AIActionEnum={0} 的数据配置格式不正确");
}

const BossConfig* ConfigMgr::GetBossConfig(int id) const { return FindRow(dicBoss, id, "TampBossConfig"); }
float ConfigMgr::GetBossDelayTime(int bossId) const {
    const BossConfig* row = GetBossConfig(bossId);
    return row ? TimeExtend::ToSeconds(row->DelayTime) : Never;
}
float ConfigMgr::GetBossActionTime(int bossId) const {
    const BossConfig* row = GetBossConfig(bossId);
    return row ? OneOf(row->ActionTime) : Never;
}
BossSkillEnum ConfigMgr::GetBossAction(int bossId, int troops, int maxTroops) const {
    const BossConfig* row = GetBossConfig(bossId);
    if (!row) return BossSkillEnum::None;
    return DrawByWeight<BossSkillEnum>({{BossSkillEnum::Skill1, &row->Skill1}, {BossSkillEnum::Skill2, &row->Skill2}},
                                       troops, maxTroops, "BossConfig  行为 bossActionEnum={0} 的数据配置格式不正确");
}

float ConfigMgr::GetAIReplayFactor(int replays) const {
    return FactorOf(dicAIReplayFactor, replays, &AIReplayFactorConfig::ReplayNum, &AIReplayFactorConfig::ReplayFactor);
}
float ConfigMgr::GetAILevelFactor(int level) const {
    return FactorOf(dicAILevelFactor, level, &AILevelFactorConfig::MaxLevel, &AILevelFactorConfig::LevelFactor);
}

}
