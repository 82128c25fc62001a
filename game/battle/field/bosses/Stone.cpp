#include "game/battle/field/bosses/Stone.hpp"
#include "engine/base/Random.hpp"
#include "game/battle/field/BattleShow.hpp"
#include "game/battle/field/towers/Tower.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/EffectID.hpp"

namespace Proj_vekt {

constexpr double LifeSeconds = 3;

void Stone::Init(Vec3 position, int index, int angle, int hit) {
    constexpr Vec3 lift(0, 0.1f, 0);
    hit_ = hit;
    Vec3 out = AngleAxis(static_cast<float>(angle + index * 30), {0, 1, 0}) * Vec3(0, 0, 0.3f);
    Node().transform.SetPosition(position + out + lift);
    if (Ref<PhysicsBody> body = Get<PhysicsBody>()) {
        auto turn = [] { return TheRandom().Range(-3.f, 3.f); };
        body->spin = {turn(), turn(), turn()};
        body->AddForce(out * 300);
    }
    Destroy(&Node(), LifeSeconds);
}

void Stone::OnTouch(Collider& other) {
    bool isTower = other.Node().Tag() == Constant::Tags::Tag1;
    if (!isTower && other.Node().Tag() != Constant::Tags::Tag3) return;
    if (isTower) {
        Tower* tower = LevelControl::I().GetTowerByGameObj(&other.Node());
        if (!tower || (tower->CampID() != LevelControl::I().PlayerCampID && tower->CampID() != 0)) return;
        tower->ChangeScore(5, -hit_, true);
    }
    PlaySound(AudioDefine::boss_2_1_2);
    ShowEffect(EffectID::boss3_2, other.Node().transform.Position());
    Node().SetActive(false); // it hits once
    Destroy(&Node());
}

}
