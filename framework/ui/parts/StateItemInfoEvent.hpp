#pragma once
#include "engine/scene/Component.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// A mark that templates may carry.
class StateItemInfoEvent : public Component {
    BOOST_DESCRIBE_CLASS(StateItemInfoEvent, (Component), (), (), ())
};

}
