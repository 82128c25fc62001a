#include "framework/core/CLog.hpp"
#include "framework/core/GameFrameWorkMono.hpp"
#include "support/LogRecorder.hpp"
#include <gmock/gmock.h>
#include <thread>

namespace GameFramework {
namespace {

using testing::MatchesRegex;

struct CLogTest : testing::Test {
    LogRecorder log;
    ~CLogTest() override {
        CLog::SetIsShowLog(true);
        CLog::ActiveLogTag(LogTAG(0xFFFFFF));
    }
    std::string Last() const { return log.lines.back().text; }
};

constexpr const char* time = "\\[[0-9][0-9]:[0-9][0-9]:[0-9][0-9]:[0-9][0-9][0-9]-";

TEST_F(CLogTest, LinesCarryTimeFrameTagAndColor) {
    GameFrameWorkMono::Init();
    std::string onMain = time + std::string("0\\]");
    CLog::Error("no level", 5, nullptr);
    EXPECT_THAT(Last(), MatchesRegex(onMain + "no level, 5, null"));
    CLog::Log(LogTAG::Login, true, 2.5f);
    EXPECT_THAT(Last(), MatchesRegex(onMain + "<color=#F1EB0C>\\[Login:\\] </color>True, 2\\.5"));
    CLog::LogByColor(Color{1, 0.5f, 0, 1}, "x");
    EXPECT_THAT(Last(), MatchesRegex(onMain + "<color=#FF7F00>\\[GameTAG1:\\]x</color>"));
    CLog::NetLog();
    EXPECT_THAT(Last(), MatchesRegex(onMain + "<color=#D95BA5>\\[NetWork:\\]</color>"));
    CLog::Sys("a", "b");
    EXPECT_EQ(Last(), "<color=#FF8000>[SYS:]a, b</color>");
    std::thread([] { CLog::Warning("far"); }).join();
    EXPECT_THAT(Last(), MatchesRegex(time + std::string("\\]far")));
}

TEST_F(CLogTest, CanBeSilenced) {
    auto lines = [&] { return std::exchange(log.lines, {}).size(); };
    CLog::Log(LogTAG::AssetBundlesDetailed, "x");
    EXPECT_EQ(lines(), 0);
    CLog::ActiveLogTag(LogTAG::AssetBundlesDetailed | LogTAG::UI);
    CLog::Log(LogTAG::AssetBundlesDetailed, "x");
    CLog::Log("x");
    CLog::Warning("x");
    CLog::LogProcedure("x");
    EXPECT_EQ(lines(), 3);

    CLog::SetIsShowLog(false);
    CLog::UILog("x");
    CLog::Warning("x");
    CLog::Sys("x");
    EXPECT_EQ(Last(), "关闭日志");
    CLog::Error("x");
    EXPECT_EQ(lines(), 2);
}

}
}
