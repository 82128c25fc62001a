#pragma once
#include "engine/physics/Collider.hpp"

namespace engine {

// For components that want to know when a body and a collider begin to touch. Those beside the body hear of the
// collider, those beside the collider hear of the body's own.
class TouchHandler {
public:
    virtual ~TouchHandler() = default;
    virtual void OnTouch(Collider& other) = 0;
};

// A thrown thing: it flies, falls and spins, and passes through what it touches. Its node needs a SphereCollider to touch
// anything. It moves with the fixed steps.
class PhysicsBody : public Component {
public:
    float mass = 1;
    bool useGravity = true;
    // Per second; the spin in radians about each axis of the world.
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
