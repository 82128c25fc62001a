#include "engine/data/Json.hpp"
#include "support/DescribedFields.hpp"
#include <clocale>
#include <gtest/gtest.h>

using namespace engine;

namespace {

enum class Side : std::uint8_t { None, Left = 3 };
BOOST_DESCRIBE_ENUM(Side, None, Left)

struct Base {
    int id = 1;
    BOOST_DESCRIBE_CLASS(Base, (), (id), (), ())
};
struct Cell {
    int x = 0, y = 0;
};
BOOST_DESCRIBE_STRUCT(Cell, (), (x, y))
struct Row : Base {
    std::string name = "none";
    std::int64_t stamp = 0;
    float rate = 0;
    double exact = 0;
    bool open = true;
    Side side = Side::None;
    std::optional<std::string> note;
    std::optional<std::int32_t> limit;
    Vec2 place;
    std::vector<std::vector<int>> costs;
    std::vector<Cell> cells;
    OrderedMap<int, std::string> texts;
};
BOOST_DESCRIBE_STRUCT(Row, (Base), (name, stamp, rate, exact, open, side, note, limit, place, costs, cells, texts))

struct Forgetful {
    int id = 0;
    std::string forgotten;
    std::string name;
};
BOOST_DESCRIBE_STRUCT(Forgetful, (), (id, name))

}

TEST(Json, AFieldMissingInTheDescriptionIsFound) {
    EXPECT_TRUE(AllFieldsDescribed<Row>());
    EXPECT_FALSE(AllFieldsDescribed<Forgetful>());
}

TEST(Json, RecordsReadBackEqualInAnyLocale) {
    for (const char* locale : {"de_DE.UTF-8", "de_DE.utf8", "C"}) std::setlocale(LC_ALL, locale);
    Row row;
    row.name = "say \"hi\"\\\n\x01 兵";
    row.stamp = INT64_MAX;
    row.rate = 0.1f;
    row.exact = 0.1 + 0.2;
    row.side = Side::Left;
    row.note = "";
    row.limit = -3;
    row.place = {1.5f, -2};
    row.costs = {{1, 2}, {}};
    row.cells = {{1, 2}};
    row.texts[7] = "seven";
    std::string text = ToJson(row);
    EXPECT_EQ(text,
              R"({"name":"say \"hi\"\\\n\u0001 兵","stamp":9223372036854775807,"rate":0.1,"exact":0.30000000000000004,)"
              R"("open":true,"side":3,"note":"","limit":-3,"place":{"x":1.5,"y":-2},"costs":[[1,2],[]],)"
              R"("cells":[{"x":1,"y":2}],"texts":{"7":"seven"},"id":1})");
    auto back = FromJson<Row>(text);
    ASSERT_TRUE(back);
    EXPECT_EQ(ToJson(*back), text);
    EXPECT_EQ(back->exact, row.exact);
}

TEST(Json, ReadingForgivesWhatIsMissingOrOfAnotherKind) {
    auto row = FromJson<Row>(R"( {"unknown":{"a":[1,{}]}, "stamp":"12", "id":2.9, "open":0, "side":"Left", "name":null,
                                  "rate":[1], "limit":99999999999, "exact":1e999, "note":null, "texts":{"-1":"a"}} )");
    ASSERT_TRUE(row);
    EXPECT_EQ(row->stamp, 12);
    EXPECT_EQ(row->id, 2);
    EXPECT_FALSE(row->open);
    EXPECT_EQ(row->side, Side::Left);
    EXPECT_EQ(row->name, "");
    EXPECT_EQ(row->limit, INT32_MAX);
    EXPECT_FALSE(row->note);
    EXPECT_EQ(row->texts.Get(-1), "a");
    EXPECT_EQ(FromJson<Row>("{}")->name, "none");
}

TEST(Json, RefusesWhatIsNoJson) {
    for (const char* text : {"", "{", "[1,]", "{\"id\":}", "{\"id\":1}x", "{\"id\" 1}", "{\"name\":\"a", "{\"id\":-}",
                             "{'id':1}", "{\"name\":\"\\x\"}", "{\"id\":nan}"}) {
        EXPECT_FALSE(FromJson<Row>(text)) << text;
        EXPECT_TRUE(Json::Parse(text).IsNull()) << text;
    }
    EXPECT_FALSE(FromJson<Row>(std::string(100'000, '[')));

    Row row;
    row.cells = {{1, 1}, {2, 2}};
    EXPECT_FALSE(FromJson("{\"id\":5,\"cells\":[", row));
    EXPECT_EQ(row.id, 1);
    EXPECT_TRUE(FromJson("{\"cells\":[{\"x\":9}]}", row));
    EXPECT_EQ(row.cells.size(), 1u);
}

TEST(Json, LooseValuesAnswerEveryQuestion) {
    const Json answer = Json::Parse(R"({"code":"7","big":9007199254740993,"rate":0.5,"on":true,"nothing":null,
                                        "data":[{"name":"\ud83d\ude00"},[1]]})");
    EXPECT_EQ(answer["code"].ToInt(), 7);
    EXPECT_EQ(answer["big"].ToInt64(), 9007199254740993);
    EXPECT_EQ(answer["rate"].ToText() + answer["on"].ToText() + answer["nothing"].ToText(), "0.5True");
    EXPECT_EQ(answer["data"][0]["name"].ToText(), "😀");
    EXPECT_EQ(answer["data"][9]["name"]["deeper"].ToInt(), 0);
    EXPECT_EQ(answer["data"][1].Write(), "[1]");

    Json event;
    event.Set("count", 3);
    event.Set("name", "a\"b");
    event.Set("count", 0.25);
    EXPECT_EQ(event.Write(), R"({"count":0.25,"name":"a\"b"})");
}
