#include "game/battle/field/bosses/BossActionEntity.hpp"
#include "game/base/GameModule.hpp"
#include "game/battle/field/camps/AICampController.hpp"

namespace Proj_vekt {

void BossActionEntity::Init(int campId, int id) {
    *this = {};
    IsActive = true;
    actionId = id;
    CampID = campId;
    delay_ = GameModule::Config().GetBossDelayTime(id);
}

void BossActionEntity::Update(float dt) {
    if (delay_ > 0) {
        delay_ -= dt;
        return;
    }
    if ((next_ -= dt) >= 0) return;
    next_ += GameModule::Config().GetBossActionTime(actionId);
    AICampController::I().BossUseSkill(CampID, actionId);
}

}
