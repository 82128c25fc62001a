#include "tools/content/levels/ImportLevel.hpp"
#include "engine/data/Json.hpp"
#include "game/base/tables/Constant.hpp"
#include "game/battle/level/LevelInfoCfg.hpp"
#include "tools/content/tables/ImportTable.hpp"
#include <algorithm>

namespace content {
namespace {

// The line of the n-th record that has this key; all records of a kind have it.
int LineOf(const std::string& text, std::string_view key, std::size_t n) {
    std::size_t at = 0;
    for (std::size_t i = 0; i <= n; ++i) at = text.find(key, i == 0 ? 0 : at + 1);
    if (at == text.npos) return 0;
    return static_cast<int>(1 + std::count(text.begin(), text.begin() + static_cast<std::ptrdiff_t>(at), '\n'));
}

}

void ImportLevel(Import& import) {
    using namespace Proj_vekt;
    static const TableClass levels{"LevelInfoCfg", engine::TypeOf<LevelInfoCfg>()};
    ImportTable(import, levels);
    if (!import.problems.empty()) return;
    const std::string text = import.Read(import.source);
    const auto level = engine::FromJson<LevelInfoCfg>(text);

    auto refer = [&](const char* table, int id, int line) {
        id == 0 ? import.Fail(line, std::string(table) + " has no row \"0\"")
                : import.Refer(table, std::to_string(id), line);
    };
    auto checkCamp = [&](int camp, int line) {
        if (camp < 0 || camp > Constant::Global::CampSumNum)
            import.Fail(line, "there is no camp " + std::to_string(camp));
    };
    bool hasPlayer = false;
    std::size_t camp = 0, place = 0;
    for (const CampInfoCfg& each : level->CampInfoCfgs) {
        int line = LineOf(text, "\"AIGrade\"", camp++);
        checkCamp(each.CampID, line);
        if (each.CampID > Constant::Global::PlayCampID) refer("AIConfig", each.AIGrade, line);
    }
    for (const StarInfoCfg& each : level->StarInfoCfgs) {
        int line = LineOf(text, "\"pos\"", place++);
        checkCamp(each.CampID, line);
        refer("SoldierConfig", each.ShipID, line);
        if (each.isBoss) refer("BossConfig", each.bossSkillId, line);
        if (each.CampID > Constant::Global::PlayCampID &&
            !std::ranges::count(level->CampInfoCfgs, each.CampID, &CampInfoCfg::CampID))
            import.Fail(line, "the camp " + std::to_string(each.CampID) + " has no AIGrade: it would never act");
        hasPlayer |= each.CampID == Constant::Global::PlayCampID;
    }
    for (const ObstacleInfoCfg& each : level->ObstacleInfoCfgs)
        refer("EntityModelConfig", each.EnityID, LineOf(text, "\"pos\"", place++));
    if (!hasPlayer) import.Fail(0, "the player has no tower");
}

}
