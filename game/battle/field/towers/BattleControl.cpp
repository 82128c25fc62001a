#include "game/battle/field/towers/BattleControl.hpp"
#include "game/battle/field/bosses/Boss.hpp"
#include "game/battle/field/camps/AICampController.hpp"
#include "game/battle/field/lines/WayLineControl.hpp"
#include "game/battle/field/towers/Tower.hpp"
#include "game/battle/level/LevelControl.hpp"

namespace Proj_vekt {
namespace {

const DispatchConfig& RowOf(int grade) {
    static const DispatchConfig none;
    const DispatchConfig* row = ConfigMgr::Instance().dicDispatch.Find(grade == 0 ? 1 : grade == 1 ? 2 : 3);
    return row ? *row : none;
}
float Seconds(int milliseconds) { return static_cast<float>(milliseconds) / 1000; }

}

float BattleControl::GetSpawnTime(int grade, int lineCount) {
    const DispatchConfig& row = RowOf(grade);
    return Seconds(lineCount == 1 ? row.swanpSpaceOne : lineCount == 2 ? row.swanpSpaceTwo : row.swanpSpaceThree);
}
int BattleControl::GetDispatchLineNum(int grade) { return RowOf(grade).maxLine; }
int BattleControl::GetDispatchScoreNum(int grade) { return RowOf(grade).scoreLimit; }
float BattleControl::GetDispatchAddScoreTime(int grade) { return Seconds(RowOf(grade).addSpace); }

void BattleControl::Updata(float elapseSeconds, float) {
    using State = Constant::PlayStateEnum;
    LevelControl& level = LevelControl::I();
    if (level.CurPlayState != State::Running) {
        if (level.CurPlayState != State::Pause) rest_ = 0;
        return;
    }
    rest_ += elapseSeconds;
    while (rest_ >= StepSeconds && level.CurPlayState == State::Running) {
        rest_ -= StepSeconds;
        Step();
    }
    WayLineControl::I().ShowSoldiers(rest_);
    if (level.curBoss) level.curBoss->MoveDeadSoldiers();
}

void BattleControl::Step() {
    float dt = StepSeconds * ConfigMgr::gameTimeScale;
    WayLineControl::I().Step(dt, StepSeconds);
    // A captured tower can end the level, and listeners may begin the next one.
    auto& towers = LevelControl::I().list_tower;
    for (std::size_t i = 0; i < towers.size(); ++i)
        if (towers[i]->IsActive()) Own<Tower>(towers[i])->Update(dt, StepSeconds);
    if (LevelControl::I().CurPlayState == Constant::PlayStateEnum::Running) AICampController::I().Step(dt, StepSeconds);
}

}
