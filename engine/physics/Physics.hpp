#pragma once
#include "engine/physics/Collider.hpp"
#include <bitset>
#include <limits>

// Queries about colliders, answered for the scene as it is at that moment. A layer mask (see Layers.hpp) selects the
// colliders.
//
//     if (RayHit hit = Raycast(camera->ScreenRay(finger), 1000, LayerMask("GamePlayer1")))
//         Select(hit.collider->Node());
namespace engine {

constexpr int AllLayers = -1;

struct RayHit {
    Ref<Collider> collider;
    Vec3 point;
    float distance = 0;
    explicit operator bool() const { return collider.Exists(); }
};

// The nearest collider that the ray enters. One in which it starts doesn't count.
RayHit Raycast(const Ray& ray, float length = std::numeric_limits<float>::infinity(), int layers = AllLayers);
RayHit Linecast(Vec3 from, Vec3 to, int layers = AllLayers);
// All colliders within this radius of the line between two points.
std::vector<Ref<Collider>> OverlapCapsule(Vec3 from, Vec3 to, float radius, int layers = AllLayers);

struct PhysicsSettings {
    Vec3 gravity{0, -9.81f, 0};
    // For bodies that come to rest. Ours only fly and fall, so it has no effect.
    float sleepThreshold = 0.005f;
    bool LayersMeet(int a, int b) const { return !apart_[Pair(a, b)]; }
    void SetLayersMeet(int a, int b, bool meet) { apart_[Pair(a, b)] = apart_[Pair(b, a)] = !meet; }

private:
    static std::size_t Pair(int a, int b) { return static_cast<std::size_t>((a & 31) * 32 + (b & 31)); }
    std::bitset<32 * 32> apart_;
};
PhysicsSettings& Physics();

}
