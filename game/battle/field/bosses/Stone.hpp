#pragma once
#include "engine/physics/PhysicsBody.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

// A stone of the mountain boss. It rolls across the field and damages the first tower it touches that belongs to the
// player or to nobody.
class Stone : public Component, public TouchHandler {
public:
    // The stones of one throw fan out: the first one flies at `angle`, each further `index` adds 30 degrees.
    void Init(Vec3 position, int index, int angle, int hit);

    void OnTouch(Collider& other) override;

private:
    int hit_ = 0;
    BOOST_DESCRIBE_CLASS(Stone, (Component), (), (), ())
};

}
