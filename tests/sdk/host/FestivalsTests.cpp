#include "app/host/Festivals.hpp"
#include "engine/time/Date.hpp"
#include "framework/storage/ConfigRead.hpp"
#include "support/TestContent.hpp"

using namespace GameFramework;

namespace {

using FestivalsTest = ContentTest;
TEST_F(FestivalsTest, OneFestivalFollowsTheOther) {
    AddBundle("data/config", {Text("PubActivityConfig", R"({"Datas": [
        {"id": 103002, "noticeParams": ["20260701000000"], "launchParams": ["20260703000000", "5"],
         "overParams": ["20260717000000"]},
        {"id": 7, "overParams": ["20260717000000"]}]})")});
    OpenContent();
    GameFrameEntry::GetModule<ResourcesModule>().LoadAsset(
        "data/config", [](Own<ResourcesInfo> info) { ConfigRead::configRes = info; });
    RunUntil([] { return bool(ConfigRead::configRes); });
    const struct {
        Date now;
        const char *notice, *launch, *over;
    } cases[] = {
        {{2026, 5, 30, 12}, "20260530000000", "20260601000000", "20260615000000"},
        {{2026, 6, 30, 23, 59}, "20260615000000", "20260617000000", "20260701000000"},
        {{2026, 7, 1}, "20260701000000", "20260703000000", "20260717000000"},
        {{2026, 7, 16, 23, 59}, "20260701000000", "20260703000000", "20260717000000"},
        {{2026, 7, 17}, "20260717000000", "20260719000000", "20260802000000"},
        {{2031, 2, 28, 12}, "20310221000000", "20310223000000", "20310309000000"},
    };
    for (const auto& [now, notice, launch, over] : cases) {
        SetLocalNow(now);
        const Json rows = Json::Parse(host::TableOfActivities())["Datas"];
        EXPECT_EQ(rows[0]["noticeParams"][0].ToText(), notice);
        EXPECT_EQ(rows[0]["launchParams"][0].ToText(), launch);
        EXPECT_EQ(rows[0]["launchParams"][1].ToText(), "5");
        EXPECT_EQ(rows[0]["overParams"][0].ToText(), over);
        EXPECT_EQ(rows[1]["overParams"][0].ToText(), "20260717000000");
    }
    FollowSystemClock();
    ConfigRead::configRes = nullptr;
    EXPECT_EQ(host::TableOfActivities(), "");
}

}
