#pragma once
#include "engine/physics/PhysicsBody.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

// A stone of the mountain boss: it rolls over the field and hits the first tower of the player or nobody that it touches.
class Stone : public Component, public TouchHandler {
public:
    // The stones of one throw fan out, 30 degrees from one `index` to the next, from a first angle on.
    void Init(Vec3 position, int index, int angle, int hit);

    void OnTouch(Collider& other) override;

private:
    int hit_ = 0;
    BOOST_DESCRIBE_CLASS(Stone, (Component), (), (), ())
};

}
