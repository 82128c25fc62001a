#include "modes/start/DebugCommands.hpp"
#include "common/testpanel/DebugCostomControl.hpp"
#include "engine/base/Text.hpp"
#include "modes/config/ConfigMgr.hpp"
#include "modes/fight/FightControl.hpp"
#include "modes/fight/FightManager.hpp"
#include "modes/level/LevelControl.hpp"
#include "modes/level/LevelManager.hpp"
#include "modes/shared/Enums.hpp"

namespace Proj_morlu {
namespace {

using namespace Fight;

// Adds the first creature of that type with this many stars.
void AddCharacter(const std::string& input, CharacterType type, int otherwise) {
    std::optional<int> stars = ParseInt(input);
    if (!stars) return;
    int id = otherwise;
    for (const auto& [key, row] : ConfigMgr::Instance().dicCharacter) {
        if (row.stars != *stars || row.type != static_cast<int>(type)) continue;
        id = row.id;
        break;
    }
    FightManager::Instance()->PurchasePlayerCharacter(id);
}

}

void RegisterDebugCommands() {
    using GameFramework::DebugCostomControl;
    DebugCostomControl::AddFunction("胜利", [](const std::string&) {
        FightControl::I().FightOver();
        LevelControl::I().CountVictory();
        LevelControl::I().Relax_LevelPass();
    });
    DebugCostomControl::AddFunction("失败", [](const std::string&) {
        FightControl::I().FightOver();
        LevelControl::I().Relax_Fail();
    });
    DebugCostomControl::AddFunction("添加指定数值金币", [](const std::string& input) {
        if (std::optional<std::int64_t> gold = ParseInt64(input)) LevelManager::Instance()->ChangeGold(*gold);
    });
    DebugCostomControl::AddFunction(
        "添加指定爬虫", [](const std::string& input) { AddCharacter(input, CharacterType::MovableAttacker, 1001); });
    DebugCostomControl::AddFunction(
        "添加指定飞虫", [](const std::string& input) { AddCharacter(input, CharacterType::UnMovableAttacker, 1001); });
    DebugCostomControl::AddFunction(
        "添加指定刺客", [](const std::string& input) { AddCharacter(input, CharacterType::Assassin, 3001); });
}

}
