#pragma once
#include "engine/scene/Component.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu {

// Drifts to its own left, and starts over on the right when it has left the area: clouds.
class SceneMoveMono : public Component {
public:
    float moveArea = 9; // half its width
    void OnUpdate() override;
    BOOST_DESCRIBE_CLASS(SceneMoveMono, (Component), (moveArea), (), ())
};

}
