#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>

// Simple types for positions, rotations and colours. All parts of the host and of the game use them.
namespace host {

inline constexpr float kPi = 3.14159265358979f;
inline constexpr float kDegToRad = kPi / 180.0f;
inline constexpr float kRadToDeg = 180.0f / kPi;

struct Vec2 {
    float x = 0, y = 0;

    constexpr Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
    constexpr Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
    constexpr Vec2 operator*(Vec2 o) const { return {x * o.x, y * o.y}; }
    constexpr Vec2 operator*(float s) const { return {x * s, y * s}; }
    constexpr Vec2 operator/(float s) const { return {x / s, y / s}; }
    constexpr Vec2 operator-() const { return {-x, -y}; }
    constexpr Vec2& operator+=(Vec2 o) { return *this = *this + o; }
    constexpr Vec2& operator-=(Vec2 o) { return *this = *this - o; }
    constexpr Vec2& operator*=(float s) { return *this = *this * s; }
    constexpr bool operator==(const Vec2&) const = default;

    float Length() const { return std::sqrt(x * x + y * y); }
    constexpr float LengthSquared() const { return x * x + y * y; }
    // Returns a vector of the length 1 in the same direction. For the zero vector returns zero.
    Vec2 Normalized() const {
        float length = Length();
        return length > 1e-5f ? *this / length : Vec2{};
    }
};
constexpr Vec2 operator*(float s, Vec2 v) {
    return v * s;
}

struct Vec3 {
    float x = 0, y = 0, z = 0;

    constexpr Vec3() = default;
    constexpr Vec3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
    constexpr Vec3(Vec2 v, float z = 0) : x(v.x), y(v.y), z(z) {}

    constexpr Vec2 XY() const { return {x, y}; }
    constexpr Vec3 operator+(Vec3 o) const { return {x + o.x, y + o.y, z + o.z}; }
    constexpr Vec3 operator-(Vec3 o) const { return {x - o.x, y - o.y, z - o.z}; }
    constexpr Vec3 operator*(Vec3 o) const { return {x * o.x, y * o.y, z * o.z}; }
    constexpr Vec3 operator*(float s) const { return {x * s, y * s, z * s}; }
    constexpr Vec3 operator/(float s) const { return {x / s, y / s, z / s}; }
    constexpr Vec3 operator-() const { return {-x, -y, -z}; }
    constexpr Vec3& operator+=(Vec3 o) { return *this = *this + o; }
    constexpr Vec3& operator-=(Vec3 o) { return *this = *this - o; }
    constexpr Vec3& operator*=(float s) { return *this = *this * s; }
    constexpr bool operator==(const Vec3&) const = default;

    float Length() const { return std::sqrt(x * x + y * y + z * z); }
    constexpr float LengthSquared() const { return x * x + y * y + z * z; }
    Vec3 Normalized() const {
        float length = Length();
        return length > 1e-5f ? *this / length : Vec3{};
    }
};
constexpr Vec3 operator*(float s, Vec3 v) {
    return v * s;
}

constexpr float Dot(Vec2 a, Vec2 b) {
    return a.x * b.x + a.y * b.y;
}
constexpr float Dot(Vec3 a, Vec3 b) {
    return a.x * b.x + a.y * b.y + a.z * b.z;
}
constexpr float Cross(Vec2 a, Vec2 b) {
    return a.x * b.y - a.y * b.x;
}
constexpr Vec3 Cross(Vec3 a, Vec3 b) {
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}
inline float Distance(Vec2 a, Vec2 b) {
    return (a - b).Length();
}
inline float Distance(Vec3 a, Vec3 b) {
    return (a - b).Length();
}
inline bool IsFinite(Vec2 v) {
    return std::isfinite(v.x) && std::isfinite(v.y);
}
inline bool IsFinite(Vec3 v) {
    return std::isfinite(v.x) && std::isfinite(v.y) && std::isfinite(v.z);
}

constexpr float Clamp01(float t) {
    return t < 0 ? 0 : t > 1 ? 1 : t;
}
// If `t` is below 0 or above 1, it counts as 0 or 1.
constexpr float Lerp(float a, float b, float t) {
    return a + (b - a) * Clamp01(t);
}
constexpr Vec2 Lerp(Vec2 a, Vec2 b, float t) {
    return a + (b - a) * Clamp01(t);
}
constexpr Vec3 Lerp(Vec3 a, Vec3 b, float t) {
    return a + (b - a) * Clamp01(t);
}

// A rotation in 3D. Figures rotate around z. A rotation by 180 degrees around y mirrors them.
struct Quat {
    float x = 0, y = 0, z = 0, w = 1;

    constexpr bool operator==(const Quat&) const = default;
    constexpr Quat operator*(Quat o) const {
        return {w * o.x + x * o.w + y * o.z - z * o.y, w * o.y + y * o.w + z * o.x - x * o.z,
                w * o.z + z * o.w + x * o.y - y * o.x, w * o.w - x * o.x - y * o.y - z * o.z};
    }
    constexpr Quat Inverse() const { return {-x, -y, -z, w}; }
    constexpr Vec3 operator*(Vec3 v) const {
        Vec3 q{x, y, z};
        Vec3 t = Cross(q, v) * 2.0f;
        return v + t * w + Cross(q, t);
    }

    // In degrees. The rotations are applied in the order z, x, y. Euler returns angles from 0 to 360.
    static Quat FromEuler(Vec3 degrees);
    Vec3 Euler() const;
    static Quat AroundZ(float degrees) {
        float half = degrees * kDegToRad * 0.5f;
        return {0, 0, std::sin(half), std::cos(half)};
    }
};
Quat Slerp(Quat a, Quat b, float t);

// An affine transform: three columns, and a translation.
struct Mat {
    Vec3 right{1, 0, 0}, up{0, 1, 0}, forward{0, 0, 1}, place;

    static Mat From(Vec3 place, Quat turn, Vec3 scale) {
        return {turn * Vec3{scale.x, 0, 0}, turn * Vec3{0, scale.y, 0}, turn * Vec3{0, 0, scale.z}, place};
    }
    constexpr Vec3 Direction(Vec3 v) const { return right * v.x + up * v.y + forward * v.z; }
    constexpr Vec3 Point(Vec3 v) const { return Direction(v) + place; }
    constexpr Mat operator*(const Mat& o) const {
        return {Direction(o.right), Direction(o.up), Direction(o.forward), Point(o.place)};
    }
    // If the scale in a direction is 0, there is no inverse. Then the result is 0 in this direction.
    Mat Inverse() const;
};

struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    constexpr bool operator==(const Color&) const = default;
    constexpr Color operator*(Color o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    // `rgb` is 0xRRGGBB.
    static constexpr Color Hex(uint32_t rgb, float a = 1) {
        return {((rgb >> 16) & 255) / 255.0f, ((rgb >> 8) & 255) / 255.0f, (rgb & 255) / 255.0f, a};
    }
};
constexpr Color Lerp(Color a, Color b, float t) {
    t = Clamp01(t);
    return {a.r + (b.r - a.r) * t, a.g + (b.g - a.g) * t, a.b + (b.b - a.b) * t, a.a + (b.a - a.a) * t};
}

// A rectangle whose sides are parallel to the axes. `min` is its lower left corner.
struct Area {
    Vec2 min, max;

    constexpr bool operator==(const Area&) const = default;
    constexpr Vec2 Size() const { return max - min; }
    constexpr Vec2 Center() const { return (min + max) * 0.5f; }
    constexpr bool Contains(Vec2 p) const {
        return p.x >= min.x && p.x <= max.x && p.y >= min.y && p.y <= max.y;
    }
    constexpr bool Overlaps(const Area& o) const {
        return min.x <= o.max.x && max.x >= o.min.x && min.y <= o.max.y && max.y >= o.min.y;
    }
    // Returns the point of the area that is nearest to `p`. If `p` is inside, returns `p`.
    constexpr Vec2 Nearest(Vec2 p) const {
        return {std::max(min.x, std::min(p.x, max.x)), std::max(min.y, std::min(p.y, max.y))};
    }
    static constexpr Area Around(Vec2 center, Vec2 size) {
        return {center - size * 0.5f, center + size * 0.5f};
    }
};

}  // namespace host
