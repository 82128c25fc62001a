#include "framework/core/GameFramework.hpp"
#include "framework/storage/Json.hpp"
#include <gtest/gtest.h>

namespace GameFramework::Tools {
namespace {

struct Inner {
    int n = 7;
};
BOOST_DESCRIBE_STRUCT(Inner, (), (n))

struct Record {
    int a = 0;
    float b = 0.5f;
    std::optional<std::string> c;
    std::int64_t d = 1700000;
    double e = 0.1;
    bool f = false;
    std::vector<int> g;
    OrderedMap<int, std::string> h;
    Inner i;
};
BOOST_DESCRIBE_STRUCT(Record, (), (a, b, c, d, e, f, g, h, i))

// Reads a text and writes it again; "-" if it can't be read.
std::string Reread(const std::string& json) {
    JsonData::Node node = Json::ToObject(json);
    return node ? Json::ToJson(*node) : "-";
}

}

TEST(StoredJson, HasOneExactForm) {
    Record record;
    record.g = {1, 2};
    record.h = {{1, "x"}, {2, "y"}};
    EXPECT_EQ(Json::ToJson(record), R"({"a":0,"b":0.5,"c":null,"d":1700000,"e":0.1,"f":false,"g":[1,2],)"
                                    R"("h":{1:"x",2:"y"},"i":{"n":7}})");
    OrderedMap<std::string, std::optional<std::string>> gaps{{"x", std::nullopt}, {"a", "1"}, {"b", std::nullopt}};
    EXPECT_EQ(Json::ToJson(gaps), R"({"a":"1"})");
}

TEST(StoredJson, EveryTextSurvivesButForItsLineBreaks) {
    for (std::string text : {R"(C:\new)", R"(a"b\c)", R"({"json":[1,":"]})", "塔 }],:{", R"(\u005c\)", "", "\\\""}) {
        Record record;
        record.c = text;
        record.a = 5;
        auto back = Json::ToObject<Record>(Json::ToJson(record));
        ASSERT_TRUE(back) << text;
        EXPECT_EQ(back->c, text);
        EXPECT_EQ(back->a, 5);
    }
    EXPECT_EQ(Json::ToObject<Record>("{\"c\":\"a\n b\r\nc\"}")->c, "abc");
}

TEST(StoredJson, NumbersBeyondAllBoundsCanBeReadAgain) {
    auto record = Json::ToObject<Record>(R"({"b":1e60,"e":-2})");
    ASSERT_TRUE(record);
    record->e = -HUGE_VAL;
    auto back = Json::ToObject<Record>(Json::ToJson(*record));
    ASSERT_TRUE(back);
    EXPECT_GT(back->b, 1e38f);
    EXPECT_LT(back->e, -1e300);
}

TEST(StoredJson, ReadsLeniently) {
    struct Case {
        const char *text, *expected;
    };
    for (const Case& each : {
             Case{R"({ "a" : 1 , "b" : [ 1 , 2 ] } and more)", R"({"a":1,"b":[1,2]})"},
             {"5", "-"},
             {R"("x")", "-"},
             {"", "-"},
             {"   {}", "{}"},
             {R"({"a":null})", R"({"a":null})"},
             {"[1,null,2]", "[1,2]"},
             {R"({"a":1)", R"({"a":1})"},
             {R"({"a":1, )", "-"},
             {R"({"a":True,"b":txt,"c":fALSE})", R"({"a":true,"b":false,"c":false})"},
             {R"({"a":1x})", "-"},
             {R"({"a":[1,[2}, "b":3})", R"({"a":[1,[2]]})"},
             {"[1}", "[1]"},
             {R"({"a":-1.50e2,"b":1E+20})", R"({"a":-150,"b":1E+20})"},
             {R"({"a":9007199254740993})", R"({"a":9007199254740993})"},
             {R"({"a":{"b":{}},"c":[[],[{}]]})", R"({"a":{"b":{}},"c":[[],[{}]]})"},
         })
        EXPECT_EQ(Reread(each.text), each.expected) << each.text;
    EXPECT_EQ(Reread(std::string(100'000, '[')), "-");
}

TEST(StoredJson, FillsRecordsByName) {
    auto record = Json::ToObject<Record>(R"({"a":"5","A":9,"b":2,"c":3,"h":{2:"b",1:"a"},"i":{},"g":null,"other":1})");
    ASSERT_TRUE(record);
    EXPECT_EQ(record->a, 5);
    EXPECT_EQ(record->b, 2);
    EXPECT_EQ(record->c, "3");
    EXPECT_EQ(record->h.Keys(), (std::vector<int>{2, 1}));
    EXPECT_EQ(record->i.n, 7);
    EXPECT_THROW(Json::ToObject<Record>(R"({"a":2.5})"), engine::Error);
}

}
