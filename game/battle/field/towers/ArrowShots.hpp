#pragma once
#include "game/base/Proj_vekt.hpp"
#include "game/battle/field/lines/Soldier.hpp"

namespace Proj_vekt {

class Tower;

// The arrows of one tower. Each hits its target after a fixed time: a soldier falls if it is still on the same march, a
// tower loses one of its troops.
class ArrowShots {
public:
    static constexpr float FlightSeconds = 0.2f;

    // The model that arrows copy: hidden, with a child for each camp.
    void SetTemplate(Ref<SceneObject> arrow) { template_ = arrow; }
    void Shoot(int camp, Vec3 from, Soldier& target);
    void Shoot(int camp, Vec3 from, Tower& target);
    void Update(float dt);
    void Clear();

private:
    void Fly(int camp, Vec3 from, Vec3 to);

    struct Shot {
        float left;
        int camp;
        Own<Soldier> soldier;
        unsigned march;
        Ref<Tower> tower;
    };
    std::vector<Shot> shots_;
    std::vector<Ref<SceneObject>> arrows_; // reused once they are hidden
    Ref<SceneObject> template_;
};

}
