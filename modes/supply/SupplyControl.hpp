#pragma once
#include "engine/scene/Component.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu {

// Brings gold to a player who can't buy anything: it runs across the field until he taps it.
class SupplyControl : public Component {
public:
    // Sends one if the player needs it.
    static void InitSupply();

private:
    BOOST_DESCRIBE_CLASS(SupplyControl, (Component), (), (), ())
};

}
