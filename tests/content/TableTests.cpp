#include "framework/ui/Lang.hpp"
#include "tools/content/tables/ImportTable.hpp"
#include <fstream>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace {

struct Price {
    int amount = 0;
};
BOOST_DESCRIBE_STRUCT(Price, (), (amount))
struct GoodsConfig {
    int id = 0;
    std::string icon;
    float weight = 0;
    std::vector<Price> prices;
    std::vector<int> needs;
    GameFramework::Lang title;
};
BOOST_DESCRIBE_STRUCT(GoodsConfig, (), (id, icon, weight, prices, needs, title))

// The problems of a table, or what it becomes.
std::vector<std::string> Import(const std::string& text) {
    content::fs::path file = content::fs::temp_directory_path() / ("GoodsConfig." + std::to_string(getpid()) + ".json");
    std::ofstream(file) << text;
    content::TableClass goods{
        "GoodsConfig", engine::TypeOf<GoodsConfig>(), "id", {{"icon", "sprite"}, {"needs", "GoodsConfig"}}};
    goods.notZero = {"weight"};
    content::Import import("", file);
    content::ImportTable(import, goods);
    content::fs::remove(file);
    std::vector<std::string> told;
    for (const content::Problem& problem : import.problems)
        told.push_back(std::to_string(problem.line) + ": " + problem.text);
    for (const auto& asset : import.assets) {
        told.push_back(asset.name + " " + asset.data.bytes.substr(4));
        for (const std::string& key : asset.inside) told.push_back("key " + key);
    }
    for (const content::Reference& reference : import.references)
        told.push_back(reference.kind + " " + reference.name + " in " + std::to_string(reference.line));
    return told;
}

TEST(TableTest, RowsAreCheckedAgainstTheirClass) {
    using testing::ElementsAre;
    EXPECT_THAT(Import("{\"Datas\": [\n{\"id\": 3, \"icon\": \"gem\", \"prices\": [{\"amount\": 2}]},\n"
                       "{\"id\": 4, \"icon\": \"\", \"weight\": 0.5, \"needs\": [3, 0]}]}"),
                ElementsAre("GoodsConfig {\"Datas\":[{\"id\":3,\"icon\":\"gem\",\"prices\":[{\"amount\":2}]},"
                            "{\"id\":4,\"icon\":\"\",\"weight\":0.5,\"needs\":[3,0]}]}",
                            "key 3", "key 4", "sprite gem in 2", "GoodsConfig 3 in 3"));
    EXPECT_THAT(Import("[{\"id\": 3, \"icon\": \"gem.{0}\",\n\"title\": {\"key\": \"Gem\"}}]").back(),
                "LanguageConfig Gem in 2");
    EXPECT_THAT(Import("{\"weight\": 2}"), ElementsAre("GoodsConfig {\"weight\":2}"));

    EXPECT_THAT(Import("[{\"id\": 3},\n{\"id\": 3}]"), ElementsAre("2: there is a row \"3\" already"));
    EXPECT_THAT(Import("[{\"icon\": \"a\"}]").front(), "1: the row has no \"id\"");
    EXPECT_THAT(Import("[{\"id\": 1,\n\"icn\": 2}]"),
                ElementsAre("2: GoodsConfig has no \"icn\"; allowed: icon, id, prices, title, needs, weight"));
    EXPECT_THAT(Import("[{\"id\": 1.5, \"weight\": \"x\",\n\"prices\": [{\"amount\": []}], \"icon\": 4}]"),
                ElementsAre("1: this should be a whole number", "1: this should be a number",
                            "2: this should be a number", "2: this should be a text in quotes"));
    EXPECT_THAT(Import("[{\"id\": 1, \"weight\": 0}]"),
                ElementsAre("1: \"weight\" must be above 0: other numbers are divided by it"));
    EXPECT_THAT(Import("[{\"id\": 1},\n{\"id\" 2}]"), ElementsAre("2: this is no JSON"));
}

TEST(TableTest, MissingTranslationsAreEnglish) {
    content::fs::path file = content::fs::temp_directory_path() / "LanguageConfig.json";
    std::ofstream(file) << "{\"Datas\": [{\"id\": \"Price\", \"en\": \"$1\", \"ja\": \"1\"}]}";
    content::Import import("", file);
    content::ImportTable(import);
    content::fs::remove(file);
    ASSERT_EQ(import.assets.size(), 1u);
    EXPECT_THAT(import.assets[0].data.bytes, testing::HasSubstr("\"en\":\"$1\",\"ja\":\"1\",\"zh_cn\":\"$1\""));
}

}
