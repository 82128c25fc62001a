#include "game/base/PlayedLevel.hpp"
#include "game/base/GameModule.hpp"

namespace Proj_vekt {

int PlayedLevel::CurLevel() {
    if (specialLevelState > 0) return SpecialLevel;
    return IsStageSelect() ? SelectLevel : RealCurLevel();
}

int PlayedLevel::RealCurLevel() {
    Ref<LocalDataManager> save = GameModule::LocalData();
    return save ? save->LevelID() : 0;
}

}
