#pragma once
#include "engine/scene/SceneObject.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu {

// Keeps a health bar from turning with its parent.
class HPAdapt : public Component {
public:
    void OnUpdate() override {
        if (Ref<SceneObject> parent = Node().Parent()) Node().transform.SetLocalEuler(-parent->transform.Euler());
    }
    BOOST_DESCRIBE_CLASS(HPAdapt, (Component), (), (), ())
};

}
