#pragma once
#include "engine/scene/Component.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

// Anything that flies in an arc from one point to another in a fixed time, and reports its arrival. The thrower decides
// what it hits, and removes it.
class Bullet : public Component {
public:
    // With height 0 it flies in a flat curve to one side; with flyTime 0 it arrives in the next step of the battle. It
    // turns in flight: the greater `spin`, the faster. Without disableOnArrive it calls onArrive again in every step,
    // until it is hidden.
    void Init(Vec3 from, Vec3 to, float height, float flyTime, Action onArrive, int spin, bool lookAt,
              bool disableOnArrive);
    // A second callback, which gets the bullet.
    void SetParamAction(Callback<void(Bullet&)> onArrive) { onArriveBullet = std::move(onArrive); }

    void OnUpdate() override;

private:
    Routine Arrive();

    float elapsed = 0, flyTime = 0, height = 0;
    Vec3 from, control, to, spinAxis;
    Action onArrive;
    Callback<void(Bullet&)> onArriveBullet;
    int spin = 0;
    bool disableOnArrive = false;

    BOOST_DESCRIBE_CLASS(Bullet, (Component), (), (), ())
};

}
