#include "engine/physics/Geometry.hpp"
#include <algorithm>

namespace engine {

std::optional<float> EnterSphere(const Ray& ray, Vec3 center, float radius) {
    const Vec3 from = ray.origin - center;
    const float a = Dot(ray.direction, ray.direction), b = Dot(from, ray.direction),
                c = Dot(from, from) - radius * radius;
    const float root = b * b - a * c;
    if (c <= 0 || b >= 0 || root < 0) return std::nullopt;
    return (-b - std::sqrt(root)) / a;
}

std::optional<float> EnterTriangle(const Ray& ray, const Triangle& triangle) {
    const Vec3 ab = triangle.b - triangle.a, ac = triangle.c - triangle.a;
    const Vec3 across = Cross(ray.direction, ac);
    // Positive if the ray comes from outside.
    const float volume = Dot(ab, across);
    if (volume <= 0) return std::nullopt;
    const Vec3 from = ray.origin - triangle.a;
    const float u = Dot(from, across);
    const Vec3 turned = Cross(from, ab);
    const float v = Dot(ray.direction, turned), distance = Dot(ac, turned);
    if (u < 0 || v < 0 || u + v > volume || distance < 0) return std::nullopt;
    return distance / volume;
}

float Distance(const Segment& segment, Vec3 point) {
    const Vec3 way = segment.to - segment.from;
    const float length = Dot(way, way);
    const float share = length > 0 ? Dot(point - segment.from, way) / length : 0;
    return Distance(segment.At(Clamp01(share)), point);
}

float Distance(const Segment& a, const Segment& b) {
    const Vec3 p = a.to - a.from, q = b.to - b.from, between = a.from - b.from;
    const float pp = Dot(p, p), qq = Dot(q, q), pq = Dot(p, q), square = pp * qq - pq * pq;
    // If the nearest points of both lines lie within the segments, they count. Otherwise, an end of one segment is
    // nearest.
    float best = std::min({Distance(a, b.from), Distance(a, b.to), Distance(b, a.from), Distance(b, a.to)});
    if (square > 1e-12f * pp * qq) {
        const float s = (pq * Dot(q, between) - qq * Dot(p, between)) / square;
        const float t = (pp * Dot(q, between) - pq * Dot(p, between)) / square;
        if (s >= 0 && s <= 1 && t >= 0 && t <= 1) best = std::min(best, Distance(a.At(s), b.At(t)));
    }
    return best;
}

float Distance(const Segment& segment, const Triangle& triangle) {
    const Vec3 normal = triangle.Normal().Normalized();
    // An end above the inside of the triangle is nearest along the normal.
    auto above = [&](Vec3 point) {
        const auto [a, b, c] = triangle;
        return Dot(Cross(b - a, point - a), normal) >= 0 && Dot(Cross(c - b, point - b), normal) >= 0 &&
               Dot(Cross(a - c, point - c), normal) >= 0;
    };
    const float from = Dot(segment.from - triangle.a, normal), to = Dot(segment.to - triangle.a, normal);
    if (from * to < 0 && above(segment.At(from / (from - to)))) return 0;
    float best = std::min({Distance(segment, Segment{triangle.a, triangle.b}),
                           Distance(segment, Segment{triangle.b, triangle.c}),
                           Distance(segment, Segment{triangle.c, triangle.a})});
    if (above(segment.from)) best = std::min(best, std::abs(from));
    if (above(segment.to)) best = std::min(best, std::abs(to));
    return best;
}

}
