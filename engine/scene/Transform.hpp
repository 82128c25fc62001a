#pragma once
#include "engine/base/Math.hpp"
#include <memory>

namespace engine {

class SceneObject;
class RectTransform;

// Where a scene object is: its pose relative to its parent, and the resulting pose in the world.
//
//     node->transform.SetPosition({0, 1, 0});
//     node->transform.Rect().SetSize({300, 120});        // UI nodes have a rectangle too
class Transform {
public:
    explicit Transform(SceneObject& node);
    ~Transform();
    Transform(const Transform&) = delete;

    Vec3 LocalPosition() const;
    Quat LocalRotation() const { return rotation_; }
    Vec3 LocalEuler() const { return ToEuler(rotation_); }
    Vec3 LocalScale() const { return scale_; }
    void SetLocalPosition(Vec3 position);
    void SetLocalRotation(const Quat& rotation);
    void SetLocalEuler(Vec3 degrees) { SetLocalRotation(FromEuler(degrees)); }
    void SetLocalScale(Vec3 scale);

    Vec3 Position() const;
    Quat Rotation() const;
    Vec3 Euler() const { return ToEuler(Rotation()); }
    // The product of all scales from the root down to this node.
    Vec3 WorldScale() const;
    void SetPosition(Vec3 position);
    void SetRotation(const Quat& rotation);
    void SetEuler(Vec3 degrees) { SetRotation(FromEuler(degrees)); }

    Vec3 Right() const { return Rotation() * Vec3(1, 0, 0); }
    Vec3 Up() const { return Rotation() * Vec3(0, 1, 0); }
    Vec3 Forward() const { return Rotation() * Vec3(0, 0, 1); }
    // Turns the object so that its up axis points this way; a zero direction changes nothing.
    void SetUp(Vec3 direction);
    void LookAt(Vec3 point);
    // Along and about the object's own axes.
    void Move(Vec3 by) { SetPosition(Position() + Rotation() * by); }
    void Turn(Vec3 degrees) { SetLocalRotation(rotation_ * FromEuler(degrees)); }
    void RotateAround(Vec3 point, Vec3 axis, float degrees);

    // Convert points between the object's own space and the world. If an axis has scale 0, ToLocal gives 0 for it.
    Vec3 ToWorld(Vec3 local) const;
    Vec3 ToLocal(Vec3 world) const;
    const Mat4& WorldMatrix() const;

    bool HasRect() const { return rect_ != nullptr; }
    // Throws Error if the node has no rectangle.
    RectTransform& Rect() const;
    // Gives the node a rectangle if it has none.
    RectTransform& MakeRect();

    // Goes up whenever the world pose or the rectangle changes, for code that caches something computed from them.
    std::uint32_t Version() const;

private:
    friend class SceneObject;
    friend class RectTransform;
    friend class World;
    Transform* Parent() const;
    void Refresh() const;
    void Changed();

    SceneObject& node_;
    mutable Vec3 position_;
    Quat rotation_{1, 0, 0, 0};
    Vec3 scale_{1};
    mutable Mat4 world_{1};
    mutable std::uint32_t version_ = 0;
    mutable bool fresh_ = false;
    std::unique_ptr<RectTransform> rect_;
};

}
