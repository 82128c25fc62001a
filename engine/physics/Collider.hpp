#pragma once
#include "engine/assets/Mesh.hpp"
#include "engine/physics/Geometry.hpp"
#include "engine/scene/Component.hpp"

namespace engine {

struct Ball {
    Vec3 center;
    float radius = 0;
};

// The shape of a scene object for queries (Physics.hpp), presses and bodies. It moves, turns and grows with its node; on
// a node of scale 0 it is not there, and neither while it is switched off.
class Collider : public Component {
public:
    // In the world: what surrounds the shape, and is the shape where it has no faces.
    virtual Ball Around() const = 0;
    virtual std::vector<Triangle> Faces() const { return {}; }
    // A point within solid faces touches the shape.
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

// One without depth, on a UI node, catches presses like a sheet of glass.
class BoxCollider : public Collider {
public:
    Vec3 center, size{1};

    Ball Around() const override;
    std::vector<Triangle> Faces() const override;
    BOOST_DESCRIBE_CLASS(BoxCollider, (Collider), (center, size), (), ())
};

// The surface of a mesh, seen from outside.
class MeshCollider : public Collider {
public:
    Ref<Mesh> mesh;

    Ball Around() const override;
    std::vector<Triangle> Faces() const override;
    bool Solid() const override { return false; }
    BOOST_DESCRIBE_CLASS(MeshCollider, (Collider), (mesh), (), ())
};

// A flat outline, for areas on UI nodes that are no rectangles. Rays and bodies don't meet it.
class PolygonCollider : public Component {
public:
    // In the node's own space.
    std::vector<Vec2> points;

    // Whether the outline, as it stands in the world, has this point inside.
    bool Contains(Vec2 world) const;
    BOOST_DESCRIBE_CLASS(PolygonCollider, (Component), (points), (), ())
};

// Those that are switched on, in the order in which they were.
std::span<Collider* const> ActiveColliders();

}
