#pragma once
#include "framework/core/GameFramework.hpp"
#include "framework/storage/GamePath.hpp"

// Activities open and close by date, and by what the player has done: task lists, achievements, seasons.
namespace CommonGameModule::Activity {
using namespace GameFramework;

// The activities that all games know. Other ids come from the tables.
struct ActivityID {
    static constexpr int Box = 1101001;
    static constexpr int SignDate = 1201001, SignActiveOnly = 1201002, SignActiveLogin = 1201003;
    static constexpr int Task = 1300001, NoviceTask = 1301001;
    static constexpr int MatchcSeason = 1401001, RankingCompetition = 1401002, TrafficPermit = 1401003;
    static constexpr int Friend = 1510001, Rank = 1510002, Society = 1510003;
    static constexpr int Achievement = 1601001;
    static constexpr int WorldBoss = 1611001, ClimbingTower = 1611002;
    static constexpr int HomeLand = 1700001, Dungeon = 1800001, PlayingMethod = 1901001;
    static constexpr int Mail = 2000001, Notice = 3000001;
    static constexpr int ResidentStore = 2500001, CDStore = 2600001, RandomStore = 2700001, Store = 2800001;
    static constexpr int FirstCharge = 33333, AccCharge = 55555;
};

// Messages on CommonMsgDispatcher.
struct ActivityEventType {
    static constexpr std::string_view CommonActivity_Launch = "CommonActivity_Launch"; // the id: int
    static constexpr std::string_view CommonActivity_GamePause = "CommonActivity_GamePause";
    static constexpr std::string_view CommonActivity_ConfigUpdate = "CommonActivity_ConfigUpdate";
};

struct ActivityConst {
    static std::string activityDataPath() { return GamePath::Instance().ReruRizaDataPath() + "CommonActivity.txt"; }
};

// Saved as a number.
enum class ActivityState { None, Close, Notice, Launch, Over };
BOOST_DESCRIBE_ENUM(ActivityState, None, Close, Notice, Launch, Over)

}
