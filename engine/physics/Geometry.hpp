#pragma once
#include "engine/base/Math.hpp"
#include <array>
#include <optional>

// Exact distances and intersections of the shapes that colliders consist of.
namespace engine {

struct Segment {
    Vec3 from, to;
    Vec3 At(float share) const { return from + (to - from) * share; }
};

// Seen from outside, cross(b - a, c - a) points outwards.
struct Triangle {
    Vec3 a, b, c;
    Vec3 Normal() const { return Cross(b - a, c - a); }
};

// How far along the ray it enters the shape. It can enter a triangle only from outside, and can't enter a sphere in
// which it starts.
std::optional<float> EnterSphere(const Ray& ray, Vec3 center, float radius);
std::optional<float> EnterTriangle(const Ray& ray, const Triangle& triangle);

float Distance(const Segment& segment, Vec3 point);
float Distance(const Segment& a, const Segment& b);
float Distance(const Segment& segment, const Triangle& triangle);

}
