#include "game/battle/field/BattleControl.hpp"
#include "engine/time/Nanoseconds.hpp"
#include "framework/core/TimeExtend.hpp"
#include "game/battle/commanders/SkillControl.hpp"
#include "game/battle/duel/PVPController.hpp"
#include "game/battle/field/camps/AICampController.hpp"
#include "game/battle/field/lines/WayLineControl.hpp"
#include "game/battle/field/towers/Tower.hpp"
#include "game/battle/level/LevelControl.hpp"

namespace Proj_vekt {
namespace {

const DispatchConfig& RowOf(int grade) {
    static const DispatchConfig none;
    const DispatchConfig* row = GameModule::Config().dicDispatch.Find(grade == 0 ? 1 : grade == 1 ? 2 : 3);
    return row ? *row : none;
}

}

float BattleControl::GetSpawnTime(int grade, int lineCount) {
    const DispatchConfig& row = RowOf(grade);
    return TimeExtend::ToSeconds(lineCount == 1   ? row.swanpSpaceOne
                                 : lineCount == 2 ? row.swanpSpaceTwo
                                                  : row.swanpSpaceThree);
}
int BattleControl::GetDispatchLineNum(int grade) { return RowOf(grade).maxLine; }
int BattleControl::GetDispatchScoreNum(int grade) { return RowOf(grade).scoreLimit; }
float BattleControl::GetDispatchAddScoreTime(int grade) { return TimeExtend::ToSeconds(RowOf(grade).addSpace); }

TimedWaits::Moment BattleSeconds(double seconds) {
    BattleControl& battle = BattleControl::I();
    return battle.waits_.Until(battle.now_ + Nanoseconds(seconds));
}

void BattleControl::Updata(float elapseSeconds, float) {
    using State = Constant::PlayStateEnum;
    const LevelControl& level = LevelControl::I();
    for (rest_ += elapseSeconds; rest_ >= StepSeconds && level.CurPlayState != State::Pause; rest_ -= StepSeconds)
        Step();
    if (level.CurPlayState == State::Running) WayLineControl::I().ShowSoldiers(rest_);
}

void BattleControl::Step() {
    // Anything still flying when the level ends arrives all the same.
    now_ += Nanoseconds(StepSeconds);
    waits_.Wake(now_);

    // Each turn can end the level, and listeners may begin the next one.
    LevelControl& level = LevelControl::I();
    auto running = [&] { return level.CurPlayState == Constant::PlayStateEnum::Running; };
    const float dt = StepSeconds * ConfigMgr::gameTimeScale;
    if (running()) SkillControl::I().Step(StepSeconds);
    if (running()) PVPController::I().Step(dt);
    if (running()) WayLineControl::I().Step(dt);
    for (std::size_t i = 0; i < level.list_tower.size() && running(); ++i)
        if (level.list_tower[i]->IsActive()) Own<Tower>(level.list_tower[i])->Update(dt);
    if (running()) AICampController::I().Step(dt);
    if (running()) level.Step(StepSeconds);
}

}
