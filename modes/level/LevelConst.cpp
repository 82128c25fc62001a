#include "modes/level/LevelConst.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/CLog.hpp"
#include "modes/shared/GameDefine.hpp"

namespace Proj_morlu {

std::vector<Fight::CharacterGridData> LevelConst::GetCharacterGridDatas(const LevelConfig* level) {
    std::vector<Fight::CharacterGridData> enemies;
    if (!level || level->enemyConfig.empty()) {
        CLog::Error("关卡配置错误");
        return enemies;
    }
    int place = 0;
    for (const std::string& id : Split(Replace(level->enemyConfig, "\n", ""), ";")) {
        Cell cell{place / GameDefine::AreaSize.y, place % GameDefine::AreaSize.y};
        if (int characterId = ParseInt(Trim(id)).value_or(0)) enemies.push_back({characterId, cell});
        ++place;
    }
    return enemies;
}

}
