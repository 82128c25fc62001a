#pragma once
#include "engine/assets/Mesh.hpp"
#include "engine/physics/Geometry.hpp"
#include "engine/scene/Component.hpp"

namespace engine {

struct Ball {
    Vec3 center;
    float radius = 0;
};

// A scene object's shape for queries (Physics.hpp), presses and bodies. It moves, turns and scales with its node. It
// doesn't count while it is switched off or while its node has scale 0.
class Collider : public Component {
public:
    // In world space: a ball around the shape, or the shape itself if it has no faces.
    virtual Ball Around() const = 0;
    virtual std::vector<Triangle> Faces() const { return {}; }
    // Whether a point inside the faces touches the shape.
    virtual bool Solid() const { return true; }

    void OnEnabled() override;
    void OnDisabled() override;

protected:
    float LargestScale() const;
    BOOST_DESCRIBE_CLASS(Collider, (Component), (), (), ())
};

class SphereCollider : public Collider {
public:
    Vec3 center;
    float radius = 0.5f;

    Ball Around() const override;
    BOOST_DESCRIBE_CLASS(SphereCollider, (Collider), (center, radius), (), ())
};

// Without depth, on a UI node, it catches presses like a sheet of glass.
class BoxCollider : public Collider {
public:
    Vec3 center, size{1};

    Ball Around() const override;
    std::vector<Triangle> Faces() const override;
    BOOST_DESCRIBE_CLASS(BoxCollider, (Collider), (center, size), (), ())
};

// The surface of a mesh. Rays only hit it from outside.
class MeshCollider : public Collider {
public:
    Ref<Mesh> mesh;

    Ball Around() const override;
    std::vector<Triangle> Faces() const override;
    bool Solid() const override { return false; }
    BOOST_DESCRIBE_CLASS(MeshCollider, (Collider), (mesh), (), ())
};

// A flat outline, for areas on UI nodes that aren't rectangles. Rays and bodies ignore it.
class PolygonCollider : public Component {
public:
    // In the node's own space.
    std::vector<Vec2> points;

    // Whether this point is inside the outline as it lies in the world.
    bool Contains(Vec2 world) const;
    BOOST_DESCRIBE_CLASS(PolygonCollider, (Component), (points), (), ())
};

// All colliders that are switched on, in the order in which that happened.
std::span<Collider* const> ActiveColliders();

}
