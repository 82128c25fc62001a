#include "engine/physics/PhysicsBody.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/scene/Hooks.hpp"
#include "engine/time/Clock.hpp"

namespace engine {
namespace {

std::vector<Ref<PhysicsBody>>& Bodies() {
    static auto& bodies = *new std::vector<Ref<PhysicsBody>>;
    return bodies;
}

void Tell(const SceneObject& node, const Ref<Collider>& other) {
    CallHandlers<TouchHandler>(node, [&](TouchHandler& handler) {
        if (other) handler.OnTouch(*other);
    });
}

}

void PhysicsBody::OnEnabled() { Bodies().push_back(this); }
void PhysicsBody::OnDisabled() {
    std::erase(Bodies(), Ref(this));
    touching_.clear();
}

void PhysicsBody::Move(float seconds) {
    Transform& transform = Node().transform;
    velocity += (force_ / mass + (useGravity ? Physics().gravity : Vec3())) * seconds;
    force_ = {};
    transform.SetPosition(transform.Position() + velocity * seconds);
    if (const float turn = spin.Length() * seconds; turn > 0)
        transform.SetRotation(AngleAxis(glm::degrees(turn), spin.Normalized()) * transform.Rotation());
}

void PhysicsBody::FindTouches(SphereCollider& own, Vec3 from) {
    // Along the whole way, so that fast bodies don't jump over thin colliders.
    const Ball ball = own.Around();
    std::vector<Ref<Collider>> now = OverlapCapsule(from, ball.center, ball.radius);
    std::erase_if(now, [&](const Ref<Collider>& other) {
        return &other->Node() == &Node() || !Physics().LayersMeet(Node().Layer(), other->Node().Layer());
    });
    const std::vector<Ref<Collider>> before = std::exchange(touching_, now);
    for (const Ref<Collider>& other : now) {
        if (!other || std::find(before.begin(), before.end(), other) != before.end()) continue;
        SceneObject& otherNode = other->Node();
        Tell(Node(), other);
        Tell(otherNode, &own);
    }
}

void UpdatePhysics() {
    for (const Ref<PhysicsBody>& body : std::vector(Bodies())) {
        if (!body) continue;
        Ref<SphereCollider> own = body->Get<SphereCollider>();
        const bool touches = own && own->Active();
        const Vec3 from = touches ? own->Around().center : Vec3();
        body->Move(Time().DeltaTime());
        if (touches) body->FindTouches(*own, from);
    }
}

}
