#include "modes/services/SceneMoveMono.hpp"
#include "engine/scene/SceneObject.hpp"
#include "engine/time/Clock.hpp"

namespace Proj_morlu {

void SceneMoveMono::OnUpdate() {
    constexpr float speed = 0.3f;
    Transform& transform = Node().transform;
    transform.Move({-speed * engine::Time().DeltaTime(), 0, 0});
    Vec3 position = transform.Position();
    if (position.x < -moveArea) transform.SetPosition({moveArea, position.y, position.z});
}

}
