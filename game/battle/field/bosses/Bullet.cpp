#include "game/battle/field/bosses/Bullet.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/RandomHelper.hpp"
#include "game/base/tools/GameMathTool.hpp"
#include "game/battle/field/BattleControl.hpp"

namespace Proj_vekt {

void Bullet::Init(Vec3 start, Vec3 end, float arc, float seconds, Action arrived, int spinFactor, bool lookAt,
                  bool disable) {
    constexpr Vec3 up(0, 1, 0);
    from = start;
    to = end;
    height = arc;
    flyTime = seconds;
    onArrive = std::move(arrived);
    onArriveBullet = {};
    spin = spinFactor;
    disableOnArrive = disable;
    elapsed = 0;
    spinAxis = AngleAxis(-90, up) * (to - from);
    control = (from + to) / 2;
    if (height != 0) {
        control += up * height;
        if (lookAt) Node().transform.LookAt(to);
    } else {
        Vec3 way = from - to;
        Vec3 side = Cross(way, {way.x, 0, way.z}).Normalized() * 0.5f;
        control += RandomHelper::Random(1, 100) % 2 ? side : -side;
    }
    Node().transform.SetPosition(from);
    SetEnabled(true);
    StopAllRoutines();
    StartRoutine(Arrive());
}

void Bullet::OnUpdate() {
    float seconds = Time().DeltaTime();
    elapsed += seconds;
    float t = flyTime > 0 ? Clamp01(elapsed / flyTime) : 1;
    Node().transform.SetPosition(GameMathTool::GetBezierPoint(from, control, to, t));
    if (height != 0) Node().transform.Turn(spinAxis * (seconds * static_cast<float>(spin)));
}

Routine Bullet::Arrive() {
    co_await BattleSeconds(flyTime);
    if (disableOnArrive) SetEnabled(false);
    do {
        // The handler may throw the same bullet again.
        auto first = onArrive;
        auto second = onArriveBullet;
        if (first) first();
        if (second) second(*this);
        co_await BattleSeconds(0);
    } while (!disableOnArrive);
}

}
