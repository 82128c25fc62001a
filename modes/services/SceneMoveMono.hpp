#pragma once
#include "engine/scene/Component.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu {

// For clouds: drifts to its own left, and starts again on the right when it leaves the area.
class SceneMoveMono : public Component {
public:
    float moveArea = 9; // half its width
    void OnUpdate() override;
    BOOST_DESCRIBE_CLASS(SceneMoveMono, (Component), (moveArea), (), ())
};

}
