#include "game/battle/commanders/CommanderEffect.hpp"
#include "engine/time/Clock.hpp"

namespace Proj_vekt {

void CommanderEffect::OnEnabled() {
    orbitSpeed = std::min(orbitSpeed, 30.0f); // the routine that would slow it down again has stopped
    if (!isOrbiting) StartRoutine(Start());
}

Routine CommanderEffect::Start() {
    co_await RealSeconds(delayTime);
    if (!target) co_return;
    offset = Node().transform.Position() - target->transform.Position();
    radius = offset.Length();
    isOrbiting = true;
}

void CommanderEffect::UseOneSkill() { StartRoutine(HurryUp()); }

Routine CommanderEffect::HurryUp() {
    orbitSpeed = 50;
    co_await Seconds(3);
    orbitSpeed = 30;
}

void CommanderEffect::OnUpdate() {
    if (!isOrbiting || !target) return;
    Transform& own = Node().transform;
    const Vec3 center = target->transform.Position();
    own.SetPosition(center + offset.Normalized() * radius);
    own.RotateAround(center, Vec3(0, 1, 0), orbitSpeed * Time().DeltaTime());
    // A screen may hide the commander by scaling the figure to zero. The offset can't be computed then, so the last one
    // stays.
    if (const Vec3 moved = own.Position() - center; moved.Length() > 0) offset = moved;
    own.Turn({0, -spinStep, 0});
}

}
