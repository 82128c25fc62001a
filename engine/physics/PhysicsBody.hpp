#pragma once
#include "engine/physics/Collider.hpp"

namespace engine {

// For components that want to know when a body and a collider start to touch. Those on the body's node get the
// collider, and those on the collider's node get the body's own.
class TouchHandler {
public:
    virtual ~TouchHandler() = default;
    virtual void OnTouch(Collider& other) = 0;
};

// A thrown object: it flies, falls and spins, and passes through whatever it touches. To touch anything, its node needs
// a SphereCollider. It moves in fixed steps.
class PhysicsBody : public Component {
public:
    float mass = 1;
    bool useGravity = true;
    // Per second. The spin is in radians about each of the world's axes.
    Vec3 velocity, spin;

    // Acts during the next fixed step.
    void AddForce(Vec3 force) { force_ += force; }

    void OnEnabled() override;
    void OnDisabled() override;

private:
    friend void UpdatePhysics();
    void Move(float seconds);
    void FindTouches(SphereCollider& own, Vec3 from);

    Vec3 force_;
    std::vector<Ref<Collider>> touching_;
    BOOST_DESCRIBE_CLASS(PhysicsBody, (Component), (mass, useGravity, velocity, spin), (), ())
};

// The fixed step of all bodies.
void UpdatePhysics();

}
