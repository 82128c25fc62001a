#include "common/activities/ActivityRows.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Files.hpp"
#include "engine/data/Json.hpp"
#include "engine/time/Date.hpp"
#include "game/base/ads/VideoRows.hpp"
#include "game/base/goods/GoodsType.hpp"
#include "game/base/tables/Constant.hpp"
#include "game/base/tables/rows/ActivityRows.hpp"
#include "game/base/tables/rows/ArenaRows.hpp"
#include "game/base/tables/rows/BattleRows.hpp"
#include "game/base/tables/rows/ChannelRows.hpp"
#include "game/base/tables/rows/CommanderRows.hpp"
#include "game/base/tables/rows/GeneralRows.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/base/tables/rows/LevelRows.hpp"
#include "game/base/tables/rows/SettingRows.hpp"
#include "sdk/ads/VideoBtnManager.hpp"
#include <gtest/gtest.h>

// What the code takes for granted about the tables, beyond the types and references that the content builder checks.
namespace Proj_vekt {
namespace {

std::string TableText(std::string_view name) {
    return ReadFile("content/towers/tables/" + std::string(name) + ".json");
}

template<class Row>
OrderedMap<int, Row> Rows(std::string_view table = ShortTypeName<Row>()) {
    std::string text = TableText(table);
    std::size_t start = text.find('[');
    auto list = FromJson<std::vector<Row>>(text.substr(start, text.rfind(']') + 1 - start));
    OrderedMap<int, Row> rows;
    for (const Row& row : list.value()) rows.Add(row.UniqueID(), row);
    return rows;
}
template<class Row>
Row Single() {
    return FromJson<Row>(TableText(ShortTypeName<Row>())).value();
}
// Keys from 1 on without gaps.
template<class Row>
void ExpectCounted(const OrderedMap<int, Row>& rows) {
    for (int id = 1; id <= static_cast<int>(rows.Count()); ++id)
        EXPECT_TRUE(rows.Has(id)) << ShortTypeName<Row>() << " " << id;
}

TEST(GameTablesTest, Start) {
    auto values = Rows<GlobalValueConfig>();
    for (int id : {101, 102, 110, 111}) EXPECT_GT(ParseFloat(values.Get(id).Content1).value_or(0), 0) << id;
    EXPECT_EQ(Split(values.Get(113).Content1, ";").size(), 3u);
    auto camps = Rows<CampConfig>();
    for (int camp = 0; camp <= Constant::Global::CampSumNum; ++camp)
        for (const std::string& color : {camps.Get(camp).LineColor, camps.Get(camp).soldierColor0,
                                         camps.Get(camp).soldierColor1, camps.Get(camp).soldierColor2})
            EXPECT_TRUE(ParseColor(color)) << camp;
    EXPECT_TRUE(Rows<ChannelProcedureConfig>().Has(1));
    EXPECT_GE(Single<FuncSettingConfig>().ShowInsertADPerXLevel, 1);
    for (const auto& [id, model] : Rows<EntityModelConfig>())
        EXPECT_TRUE(Constant::Path::GetPath(model.AssetName, static_cast<Constant::PathEnum>(model.PathEnum))) << id;
}

// "{1} of {0}" has "01".
std::string PlacesIn(const std::string& text) {
    std::string places;
    for (std::size_t at = text.find('{'); at != text.npos; at = text.find('{', at + 1)) places += text[at + 1];
    std::ranges::sort(places);
    return places;
}

TEST(GameTablesTest, TranslationsTellAsMuchAsTheEnglishText) {
    const Json table = Json::Parse(ReadFile("content/tables/LanguageConfig.json"));
    for (const Json& row : table["Datas"].Items())
        for (const std::string& name : row.Keys())
            if (name != "id")
                EXPECT_EQ(PlacesIn(row[name].ToText()), PlacesIn(row["en"].ToText()))
                    << row["id"].ToText() << " " << name;
}

TEST(GameTablesTest, Battle) {
    auto levels = Rows<LevelConfig>();
    EXPECT_GE(levels.Count(), 38u);
    for (int id = 0; id < static_cast<int>(levels.Count()); ++id) EXPECT_GT(levels.Get(id).LevelSpeed, 0) << id;
    for (const auto& [id, ai] : Rows<AIConfig>())
        for (const auto* action : {&ai.Protect, &ai.Defend, &ai.Reinforce, &ai.Occupy})
            EXPECT_EQ(action->size(), 2u) << id;
    for (const auto& [id, boss] : Rows<BossConfig>())
        EXPECT_TRUE(boss.Skill1.size() == 2 && boss.Skill2.size() == 2 && !boss.ActionTime.empty()) << id;

    auto grades = Rows<DispatchConfig>();
    EXPECT_EQ(grades.Count(), 3u);
    EXPECT_TRUE(grades.Get(1).scoreLimit < grades.Get(2).scoreLimit &&
                grades.Get(2).scoreLimit < grades.Get(3).scoreLimit);
    ExpectCounted(Rows<AILevelFactorConfig>());
    ExpectCounted(Rows<AIReplayFactorConfig>());

    auto upgrades = Rows<UpgradeConfig>();
    for (int line : {100, 200, 300})
        for (int level = 1; level <= static_cast<int>(upgrades.Count()) / 3; ++level)
            EXPECT_GT(upgrades.Get(line + level).riseRate, 0) << line + level;
}

TEST(GameTablesTest, Commanders) {
    auto skills = Rows<AllSkillConfig>();
    auto values = Rows<SkillConfig>();
    auto videos = Rows<VideoBtnData>("VideoBtnConfig");
    for (const auto& [id, skill] : skills) {
        for (int level = 1; level <= 10; ++level)
            EXPECT_GT(values.Get(id * 100 + level).duration, 0) << "SkillConfig " << id * 100 + level;
        EXPECT_GT(skill.diamondPrice, 0) << id;
        for (int video : {SkillVideo, ConsolationVideo})
            EXPECT_TRUE(videos.Has(video + id)) << "VideoBtnConfig " << video + id;
    }
    // Lessons and the help after a defeat use these ids.
    for (const auto& [id, commander] : Rows<CommanderConfig>())
        EXPECT_EQ(commander.skills, (std::vector{3 * id - 2, 3 * id - 1, 3 * id})) << id;
    EXPECT_EQ(Rows<CommanderUpgradeConfig>().Count(), 10u);
}

TEST(GameTablesTest, Goods) {
    auto goods = Rows<GameItemConfig>();
    auto products = Rows<GameProductConfig>();
    for (const auto& [id, product] : products)
        for (const std::string& entry : Split(product.itemConfig, ";")) {
            std::vector<std::string> parts = Split(entry, "_");
            ASSERT_EQ(parts.size(), 2u) << id;
            EXPECT_TRUE(goods.Has(ParseInt(parts[0]).value_or(0))) << entry;
            EXPECT_GT(ParseInt(parts[1]).value_or(0), 0) << entry;
        }
    std::string store = ReadFile("content/streaming/ProductConfigs.xml");
    for (const auto& [id, product] : products)
        EXPECT_NE(store.find("\"" + product.price + "\""), store.npos) << product.price;
    constexpr int everybodys = 2, notForSale = 3;
    for (const auto& [id, skin] : Rows<SkinConfig>()) {
        EXPECT_TRUE(goods.Has(id)) << id;
        EXPECT_TRUE(skin.DiamondPrice > 0 || skin.lockState == everybodys || skin.special == notForSale) << id;
    }
    for (int present : {115, 10})
        EXPECT_EQ(Rows<SkinConfig>().Get(present).special, notForSale) << "the first purchase would bring nothing new";
    EXPECT_EQ(Rows<LuckWhellConfig>().Count(), 8u);
    // The game shows one offer, and ends it when a product of this type is bought.
    for (const auto& [id, offer] : Rows<LimitedProductConfig>()) {
        EXPECT_EQ(id, 1) << "LimitedProductConfig";
        EXPECT_EQ(products.Get(offer.productId).storeType, GameProductConfig::LimitedItemBag) << offer.productId;
    }
}

TEST(GameTablesTest, Festival) {
    const auto festival = Rows<CommonGameModule::Activity::PubActivityConfig>().Get(Constant::ActivityID::FestAct);
    std::vector<std::optional<Date>> dates;
    for (const auto* params : {&festival.noticeParams, &festival.launchParams, &festival.overParams})
        dates.push_back(Date::Parse(params->at(0), "yyyyMMddHHmmss"));
    EXPECT_TRUE(dates[0] && dates[0] <= dates[1] && dates[1] < dates[2]) << "announced, opened, closed";
    EXPECT_GT(ParseInt(festival.launchParams.at(1)).value_or(0), 0) << "the level that the player must be beyond";

    const SummerRewardConfig days = Rows<SummerRewardConfig>().Get(1), prizes = Rows<SummerRewardConfig>().Get(2);
    EXPECT_EQ(days.itemId.size(), 7u); // as many as the screen has places for
    EXPECT_EQ(days.itemCount.size(), days.itemId.size());
    ASSERT_EQ(prizes.itemId.size(), 2u);
    EXPECT_EQ(ToolExtension::GetGoodsType(prizes.itemId[0]), GoodsType::SoldierSkin);
    EXPECT_EQ(ToolExtension::GetGoodsType(prizes.itemId[1]), GoodsType::SceneSkin);
    constexpr int leadsToFestival = 2; // the shop leads there while there is a festival
    for (const auto& [id, skin] : Rows<SkinConfig>())
        EXPECT_EQ(skin.special == leadsToFestival, std::ranges::count(prizes.itemId, id) > 0) << id;
}

TEST(GameTablesTest, RaceAndChallenges) {
    const auto settings = Single<SettingConfig>();
    auto numbers = [](const std::string& text) {
        std::vector<int> all;
        for (const std::string& number : Split(text, ",")) all.push_back(ParseInt(number).value_or(0));
        return all;
    };
    EXPECT_EQ(numbers(settings.raceActReward).size(), 3u) << "gold of the first three, with no comma for thousands";
    const std::vector<int> speeds = numbers(settings.raceActAiSpeed), levels = numbers(settings.raceActTargetLVRange);
    EXPECT_TRUE(speeds.size() >= 4 && std::ranges::min(speeds) > 0) << "minutes for a level, of each opponent";
    EXPECT_TRUE(levels.size() == 2 && 0 < levels[0] && levels[0] < levels[1])
        << "levels to win: least, and one above most";
    for (const auto& [id, challenge] : Rows<DailyChallengeConfig>())
        EXPECT_TRUE(challenge.awardCount.size() == challenge.awardId.size() && !challenge.challengeLevel.empty()) << id;
}

// The ranges of ranks leave nobody out.
template<class Row>
void ExpectAllRanks() {
    int next = 1;
    for (const auto& [id, band] : Rows<Row>()) {
        EXPECT_EQ(band.rankRange.at(0), next) << ShortTypeName<Row>() << " " << id;
        next = band.rankRange.at(1) + 1;
        if constexpr (requires { band.itemId; })
            EXPECT_EQ(band.itemCount.size(), band.itemId.size()) << ShortTypeName<Row>() << " " << id;
    }
    EXPECT_GT(next, Single<ArenaConfig>().aiBaseNum) << ShortTypeName<Row>();
}

TEST(GameTablesTest, Arena) {
    ExpectAllRanks<ArenaCupRangeConfig>();
    ExpectAllRanks<ArenaDailyRewardConfig>();
    ExpectAllRanks<ArenaSeasonRewardConfig>();
    for (const auto& [id, band] : Rows<ArenaCupRangeConfig>())
        EXPECT_TRUE(Rows<AgentGradeConfig>().Has(id)) << "the opponent of " << id;
    auto names = Rows<AINameConfig>();
    ExpectCounted(names);
    EXPECT_GE(Rows<CountryConfigConfig>().Count() * (names.Count() - 1),
              static_cast<std::size_t>(Single<ArenaConfig>().aiBaseNum))
        << "enough names for all";
}

}
}
