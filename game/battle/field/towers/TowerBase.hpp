#pragma once
#include "engine/animation/Animator.hpp"
#include "engine/scene/SceneObject.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

// The parts of a tower's model.
class TowerBase : public Component {
public:
    Ref<SceneObject> tran_main;
    std::vector<Ref<SceneObject>> towerObjs; // the body, by grade
    Ref<SceneObject> go_groud;
    // What skills show on it.
    Ref<SceneObject> go_skill_tree, go_skill_ice, go_boss1_6, go_rain;
    Ref<Animator> ani_skill_tree;

    BOOST_DESCRIBE_CLASS(TowerBase, (Component),
                         (tran_main, towerObjs, go_groud, go_skill_tree, ani_skill_tree, go_skill_ice, go_boss1_6,
                          go_rain),
                         (), ())
};

}
