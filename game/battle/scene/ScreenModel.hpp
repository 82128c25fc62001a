#pragma once
#include "engine/assets/Mesh.hpp"
#include "engine/scene/SceneObject.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

// The finer mesh of a figure on the field, for screens that show it large.
class NearMesh : public Component {
public:
    Ref<Mesh> mesh;

private:
    BOOST_DESCRIBE_CLASS(NearMesh, (Component), (mesh), (), ())
};

// Makes a model part of the screen that its parent belongs to: on its layer, above its canvas, with the finer mesh.
void PutOnScreen(SceneObject& model, const SceneObject& parent);
// Sets only the finer mesh and the layer.
void BringNear(SceneObject& model, const SceneObject& parent);
// Hides a model of the scene from the screens' camera.
void HideFromScreens(SceneObject& model);

}
