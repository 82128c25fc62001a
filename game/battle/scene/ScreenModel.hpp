#pragma once
#include "engine/assets/Mesh.hpp"
#include "engine/scene/SceneObject.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

// The finer mesh of a figure of the field, for screens that show it large.
class NearMesh : public Component {
public:
    Ref<Mesh> mesh;

private:
    BOOST_DESCRIBE_CLASS(NearMesh, (Component), (mesh), (), ())
};

// Makes a model part of the screen that its parent belongs to: on its layer, above its canvas, and fine enough.
void PutOnScreen(SceneObject& model, const SceneObject& parent);
// Only the finer mesh, and the layer.
void BringNear(SceneObject& model, const SceneObject& parent);
// The camera of the screens does not ask for what stands in the scene.
void HideFromScreens(SceneObject& model);

}
