#pragma once
#include <cmath>
#include <cstdint>
#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

// The engine's vectors. Space is left-handed: x right, y up, z forward. Points closer than 0.00001 are equal, and
// normalising a zero vector gives zero.
namespace engine {

constexpr float SamePointDistance = 0.00001f;

struct Vec2 {
    float x = 0, y = 0;

    constexpr Vec2() = default;
    constexpr Vec2(float x, float y) : x(x), y(y) {}
    constexpr explicit Vec2(float both) : x(both), y(both) {}

    constexpr Vec2& operator+=(Vec2 o) { return *this = {x + o.x, y + o.y}; }
    constexpr Vec2& operator-=(Vec2 o) { return *this = {x - o.x, y - o.y}; }
    friend constexpr Vec2 operator+(Vec2 a, Vec2 b) { return {a.x + b.x, a.y + b.y}; }
    friend constexpr Vec2 operator-(Vec2 a, Vec2 b) { return {a.x - b.x, a.y - b.y}; }
    friend constexpr Vec2 operator-(Vec2 a) { return {-a.x, -a.y}; }
    friend constexpr Vec2 operator*(Vec2 a, Vec2 b) { return {a.x * b.x, a.y * b.y}; }
    friend constexpr Vec2 operator*(Vec2 a, float f) { return {a.x * f, a.y * f}; }
    friend constexpr Vec2 operator*(float f, Vec2 a) { return a * f; }
    friend constexpr Vec2 operator/(Vec2 a, float f) { return {a.x / f, a.y / f}; }

    float Length() const { return std::sqrt(x * x + y * y); }
    Vec2 Normalized() const {
        float length = Length();
        return length > SamePointDistance ? *this / length : Vec2();
    }
    friend bool operator==(Vec2 a, Vec2 b) {
        Vec2 d = a - b;
        return d.x * d.x + d.y * d.y < SamePointDistance * SamePointDistance;
    }
};

struct Vec3 {
    float x = 0, y = 0, z = 0;

    constexpr Vec3() = default;
    constexpr Vec3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
    constexpr explicit Vec3(float all) : x(all), y(all), z(all) {}
    constexpr Vec3(Vec2 v, float z = 0) : x(v.x), y(v.y), z(z) {}
    Vec3(glm::vec3 v) : x(v.x), y(v.y), z(v.z) {}
    operator glm::vec3() const { return {x, y, z}; }
    constexpr Vec2 XY() const { return {x, y}; }

    constexpr Vec3& operator+=(Vec3 o) { return *this = {x + o.x, y + o.y, z + o.z}; }
    constexpr Vec3& operator-=(Vec3 o) { return *this = {x - o.x, y - o.y, z - o.z}; }
    friend constexpr Vec3 operator+(Vec3 a, Vec3 b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
    friend constexpr Vec3 operator-(Vec3 a, Vec3 b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
    friend constexpr Vec3 operator-(Vec3 a) { return {-a.x, -a.y, -a.z}; }
    friend constexpr Vec3 operator*(Vec3 a, Vec3 b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }
    friend constexpr Vec3 operator*(Vec3 a, float f) { return {a.x * f, a.y * f, a.z * f}; }
    friend constexpr Vec3 operator*(float f, Vec3 a) { return a * f; }
    friend constexpr Vec3 operator/(Vec3 a, float f) { return {a.x / f, a.y / f, a.z / f}; }

    float Length() const { return std::sqrt(x * x + y * y + z * z); }
    Vec3 Normalized() const {
        float length = Length();
        return length > SamePointDistance ? *this / length : Vec3();
    }
    friend bool operator==(Vec3 a, Vec3 b) {
        Vec3 d = a - b;
        return d.x * d.x + d.y * d.y + d.z * d.z < SamePointDistance * SamePointDistance;
    }
};

constexpr float Dot(Vec2 a, Vec2 b) { return a.x * b.x + a.y * b.y; }
constexpr float Dot(Vec3 a, Vec3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
constexpr Vec3 Cross(Vec3 a, Vec3 b) { return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x}; }
inline float Distance(Vec2 a, Vec2 b) { return (a - b).Length(); }
inline float Distance(Vec3 a, Vec3 b) { return (a - b).Length(); }
// NaN gives 0.
constexpr float Clamp01(float t) { return t > 0 ? (t < 1 ? t : 1) : 0; }
// t is clamped to 0..1.
constexpr float Lerp(float a, float b, float t) { return a + (b - a) * Clamp01(t); }
constexpr Vec2 Lerp(Vec2 a, Vec2 b, float t) { return a + (b - a) * Clamp01(t); }
constexpr Vec3 Lerp(Vec3 a, Vec3 b, float t) { return a + (b - a) * Clamp01(t); }

struct Vec3Int {
    std::int32_t x = 0, y = 0, z = 0;
    friend bool operator==(const Vec3Int&, const Vec3Int&) = default;
};

struct Color {
    float r = 1, g = 1, b = 1, a = 1;
    friend constexpr Color operator*(Color a, Color b) { return {a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a}; }
    friend bool operator==(const Color&, const Color&) = default;
};

// A colour with 8 bits per channel, as textures and vertices store it.
struct Pixel {
    std::uint8_t r = 0, g = 0, b = 0, a = 0;
    friend bool operator==(const Pixel&, const Pixel&) = default;
};
// Rounds to the nearest value; channels outside 0..1 are clamped.
constexpr Pixel ToPixel(Color color) {
    auto channel = [](float value) { return static_cast<std::uint8_t>(Clamp01(value) * 255 + 0.5f); };
    return {channel(color.r), channel(color.g), channel(color.b), channel(color.a)};
}

// A rectangle by its lower left corner and size.
struct Rect {
    float x = 0, y = 0, width = 0, height = 0;

    constexpr Vec2 Min() const { return {x, y}; }
    constexpr Vec2 Max() const { return {x + width, y + height}; }
    constexpr Vec2 Size() const { return {width, height}; }
    constexpr Vec2 Center() const { return {x + width / 2, y + height / 2}; }
    constexpr bool Contains(Vec2 p) const { return p.x >= x && p.x < x + width && p.y >= y && p.y < y + height; }
    friend bool operator==(const Rect&, const Rect&) = default;
};

// From a point in a direction of length 1.
struct Ray {
    Vec3 origin, direction;
    constexpr Vec3 At(float distance) const { return origin + direction * distance; }
};

using Quat = glm::quat;
using Mat4 = glm::mat4;

// Rotations in degrees: about z first, then x, then y. ToEuler returns angles from 0 to 360.
Quat FromEuler(Vec3 degrees);
Vec3 ToEuler(const Quat& rotation);
// +90 degrees about the up axis turns forward to right.
Quat AngleAxis(float degrees, Vec3 axis);
inline Vec3 operator*(const Quat& rotation, Vec3 v) { return Vec3(rotation * glm::vec3(v)); }

}
