#include "engine/scene/Transform.hpp"
#include "engine/scene/RectTransform.hpp"
#include "engine/scene/SceneObject.hpp"

namespace engine {

static const Mat4 Unmoved(1);

Transform::Transform(SceneObject& node) : node_(node) {}
Transform::~Transform() = default;

Transform* Transform::Parent() const {
    SceneObject* parent = node_.parent_;
    return parent ? &parent->transform : nullptr;
}

// Everything below a stale transform is stale, too, so marking stops there.
void Transform::Changed() {
    if (!fresh_) return;
    fresh_ = false;
    for (SceneObject* child : node_.children_) child->transform.Changed();
}

void Transform::Refresh() const {
    if (fresh_) return;
    Transform* parent = Parent();
    if (parent) parent->Refresh();
    if (rect_) rect_->Refresh(position_);
    const glm::mat3 turn = glm::mat3_cast(rotation_);
    const Mat4& above = parent ? parent->world_ : Unmoved;
    // The matrix product without the last row, which is always 0, 0, 0, 1: this runs for every moving object in each
    // frame.
    const auto toWorld = [&](const glm::vec3& v) { return above[0] * v.x + above[1] * v.y + above[2] * v.z; };
    world_ = Mat4(toWorld(turn[0]) * scale_.x, toWorld(turn[1]) * scale_.y, toWorld(turn[2]) * scale_.z,
                  toWorld(position_) + above[3]);
    ++version_;
    fresh_ = true;
}

const Mat4& Transform::WorldMatrix() const {
    Refresh();
    return world_;
}
std::uint32_t Transform::Version() const {
    Refresh();
    return version_;
}

Vec3 Transform::LocalPosition() const {
    if (rect_) Refresh();
    return position_;
}

// Setting an equal value changes nothing, so code may do it every frame at no cost.
void Transform::SetLocalPosition(Vec3 position) {
    Vec3 now = LocalPosition();
    if (position.x == now.x && position.y == now.y && position.z == now.z) return;
    if (rect_) rect_->shape_.anchoredPosition += position.XY() - now.XY();
    position_ = position;
    Changed();
}
void Transform::SetLocalRotation(const Quat& rotation) {
    if (rotation_ == rotation) return;
    rotation_ = rotation;
    Changed();
}
void Transform::SetLocalScale(Vec3 scale) {
    if (scale_.x == scale.x && scale_.y == scale.y && scale_.z == scale.z) return;
    scale_ = scale;
    Changed();
}

Vec3 Transform::Position() const {
    Refresh();
    return Vec3(glm::vec3(world_[3]));
}
Quat Transform::Rotation() const {
    Transform* parent = Parent();
    return parent ? glm::normalize(parent->Rotation() * rotation_) : rotation_;
}
Vec3 Transform::WorldScale() const {
    Transform* parent = Parent();
    return parent ? parent->WorldScale() * scale_ : scale_;
}

void Transform::SetPosition(Vec3 position) {
    Transform* parent = Parent();
    SetLocalPosition(parent ? parent->ToLocal(position) : position);
}
void Transform::SetRotation(const Quat& rotation) {
    Transform* parent = Parent();
    SetLocalRotation(parent ? glm::normalize(glm::inverse(parent->Rotation()) * rotation) : rotation);
}

void Transform::SetUp(Vec3 direction) {
    Vec3 to = direction.Normalized();
    if (to == Vec3()) return;
    Vec3 from = Up();
    Vec3 axis = Cross(from, to);
    float cosine = Dot(from, to);
    if (axis == Vec3()) axis = Right();
    float degrees = glm::degrees(std::acos(std::fmin(1.0f, std::fmax(-1.0f, cosine))));
    SetRotation(glm::normalize(AngleAxis(degrees, axis.Normalized()) * Rotation()));
}

void Transform::LookAt(Vec3 point) {
    Vec3 forward = (point - Position()).Normalized();
    if (forward == Vec3()) return;
    Vec3 right = Cross({0, 1, 0}, forward).Normalized();
    if (right == Vec3()) right = Right();
    Vec3 up = Cross(forward, right);
    SetRotation(glm::normalize(glm::quat_cast(glm::mat3(right, up, forward))));
}

void Transform::RotateAround(Vec3 point, Vec3 axis, float degrees) {
    Quat turn = AngleAxis(degrees, axis);
    SetPosition(point + turn * (Position() - point));
    SetRotation(glm::normalize(turn * Rotation()));
}

Vec3 Transform::ToWorld(Vec3 local) const {
    return Vec3(glm::vec3(WorldMatrix() * glm::vec4(local.x, local.y, local.z, 1)));
}

Vec3 Transform::ToLocal(Vec3 world) const {
    // Level by level, since a matrix with a scale of 0 has no inverse.
    if (Transform* parent = Parent()) world = parent->ToLocal(world);
    Vec3 unturned = glm::inverse(rotation_) * (world - LocalPosition());
    auto divide = [](float a, float b) { return b == 0 ? 0 : a / b; };
    return {divide(unturned.x, scale_.x), divide(unturned.y, scale_.y), divide(unturned.z, scale_.z)};
}

RectTransform& Transform::Rect() const {
    if (!rect_) throw Error("\"" + node_.Name() + "\" is no UI node: it has no rectangle");
    return *rect_;
}
RectTransform& Transform::MakeRect() {
    if (!rect_) {
        rect_ = std::make_unique<RectTransform>(*this);
        Changed();
    }
    return *rect_;
}

}
