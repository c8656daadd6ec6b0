// Points, rectangles, colours and placements. x points right, y up, z away from the viewer.
#pragma once

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdint>
#include <string_view>

namespace engine {

constexpr float kPi = 3.14159265358979f;
constexpr float Radians(float degrees) {
    return degrees * (kPi / 180.0f);
}
constexpr float Degrees(float radians) {
    return radians * (180.0f / kPi);
}
constexpr float Lerp(float from, float to, float share) {
    return from + (to - from) * share;
}

struct Vec2 {
    float x = 0, y = 0;

    constexpr bool operator==(const Vec2&) const = default;
    constexpr Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
    constexpr Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
    constexpr Vec2 operator*(float f) const { return {x * f, y * f}; }
    constexpr Vec2 operator*(Vec2 o) const { return {x * o.x, y * o.y}; }
    constexpr Vec2& operator+=(Vec2 o) { return *this = *this + o; }
    constexpr Vec2& operator-=(Vec2 o) { return *this = *this - o; }
    float Length() const { return std::hypot(x, y); }
};

struct Vec3 {
    float x = 0, y = 0, z = 0;

    constexpr bool operator==(const Vec3&) const = default;
    constexpr Vec3 operator+(Vec3 o) const { return {x + o.x, y + o.y, z + o.z}; }
    constexpr Vec3 operator-(Vec3 o) const { return {x - o.x, y - o.y, z - o.z}; }
    constexpr Vec3 operator-() const { return {-x, -y, -z}; }
    constexpr Vec3 operator*(float f) const { return {x * f, y * f, z * f}; }
    constexpr Vec3 operator*(Vec3 o) const { return {x * o.x, y * o.y, z * o.z}; }
    constexpr Vec3& operator+=(Vec3 o) { return *this = *this + o; }
    constexpr Vec3& operator-=(Vec3 o) { return *this = *this - o; }
    constexpr Vec2 XY() const { return {x, y}; }
    float Length() const { return std::sqrt(x * x + y * y + z * z); }
    // Zero for what is too short to have a direction.
    Vec3 Normalized() const {
        const float length = Length();
        return length > 0.00001f ? *this * (1 / length) : Vec3{};
    }
};

constexpr float Dot(Vec3 a, Vec3 b) {
    return a.x * b.x + a.y * b.y + a.z * b.z;
}
constexpr Vec3 Cross(Vec3 a, Vec3 b) {
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}
constexpr Vec3 Lerp(Vec3 from, Vec3 to, float share) {
    return from + (to - from) * share;
}
constexpr Vec2 Lerp(Vec2 from, Vec2 to, float share) {
    return from + (to - from) * share;
}

// x and y are the lower left corner.
struct Rect {
    float x = 0, y = 0, width = 0, height = 0;

    constexpr bool operator==(const Rect&) const = default;
    constexpr float Right() const { return x + width; }
    constexpr float Top() const { return y + height; }
    constexpr Vec2 Center() const { return {x + width / 2, y + height / 2}; }
    // All edges included.
    constexpr bool Contains(Vec2 p) const { return p.x >= x && p.x <= Right() && p.y >= y && p.y <= Top(); }
    // The smallest one around these points.
    static constexpr Rect Around(const std::array<Vec2, 4>& corners) {
        Vec2 low = corners[0], high = corners[0];
        for (const Vec2 corner : corners) {
            low = {std::min(low.x, corner.x), std::min(low.y, corner.y)};
            high = {std::max(high.x, corner.x), std::max(high.y, corner.y)};
        }
        return {low.x, low.y, high.x - low.x, high.y - low.y};
    }
};

struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    constexpr bool operator==(const Color&) const = default;
    constexpr Color operator*(Color o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    // 0xRRGGBB
    static constexpr Color Hex(uint32_t rgb, float alpha = 1) {
        return {static_cast<float>(rgb >> 16 & 255) / 255, static_cast<float>(rgb >> 8 & 255) / 255,
                static_cast<float>(rgb & 255) / 255, alpha};
    }
};

// "#ffcc00", or "#ffcc0080" with alpha; anything else throws std::invalid_argument that names the text.
Color ParseColor(std::string_view text);

constexpr Color Lerp(Color from, Color to, float share) {
    return {Lerp(from.r, to.r, share), Lerp(from.g, to.g, share), Lerp(from.b, to.b, share), Lerp(from.a, to.a, share)};
}

// A turn in space.
struct Quat {
    float x = 0, y = 0, z = 0, w = 1;

    constexpr bool operator==(const Quat&) const = default;
    constexpr Quat operator*(Quat o) const {
        return {w * o.x + x * o.w + y * o.z - z * o.y, w * o.y - x * o.z + y * o.w + z * o.x,
                w * o.z + x * o.y - y * o.x + z * o.w, w * o.w - x * o.x - y * o.y - z * o.z};
    }
    constexpr Vec3 operator*(Vec3 v) const {
        const Vec3 u{x, y, z};
        const Vec3 t = Cross(u, v) * 2;
        return v + t * w + Cross(u, t);
    }
    constexpr Quat Inverse() const { return {-x, -y, -z, w}; }

    // Degrees about each axis, applied z first, then x, then y.
    static Quat Euler(Vec3 degrees);
    Vec3 EulerAngles() const;
    static Quat AngleAxis(float degrees, Vec3 axis);
};

// Where something stands in space: three axes and an origin.
struct Placement {
    Vec3 x{1, 0, 0}, y{0, 1, 0}, z{0, 0, 1}, origin;

    constexpr Vec3 Direction(Vec3 v) const { return x * v.x + y * v.y + z * v.z; }
    constexpr Vec3 Point(Vec3 p) const { return Direction(p) + origin; }
    constexpr Placement operator*(const Placement& inner) const {
        return {Direction(inner.x), Direction(inner.y), Direction(inner.z), Point(inner.origin)};
    }
    // All zero when it is flat and has none.
    Placement Inverse() const;
    static Placement From(Vec3 position, Quat rotation, Vec3 scale);
};

// The same on a flat picture: how a thing's own plane lies on the screen.
struct Affine2 {
    Vec2 x{1, 0}, y{0, 1}, origin;

    constexpr Vec2 Point(Vec2 p) const { return x * p.x + y * p.y + origin; }
    constexpr Affine2 operator*(const Affine2& inner) const {
        return {x * inner.x.x + y * inner.x.y, x * inner.y.x + y * inner.y.y, Point(inner.origin)};
    }
    // Seen from the side or scaled down to nothing, it covers no points and has no inverse.
    constexpr bool IsFlat() const { return x.x * y.y == x.y * y.x; }
    Affine2 Inverse() const;
};

}  // namespace engine
