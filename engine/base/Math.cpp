/*
 * Does the longer sums for colours, turns and placements: parsing, turning angles into quaternions
 * and back, and inverses.
 */
#include "engine/base/Math.h"

#include <charconv>
#include <stdexcept>
#include <string>

namespace engine {

Color ParseColor(std::string_view text) {
    uint32_t value = 0;
    const char* end = text.data() + text.size();
    const bool withAlpha = text.size() == 9;
    if (text.starts_with('#') && (withAlpha || text.size() == 7) &&
        std::from_chars(text.data() + 1, end, value, 16).ptr == end) {
        // "#ffcc0080" splits into ffcc00 and 0x80, an alpha of 128 / 255, about 0.5.
        return withAlpha ? Color::Hex(value >> 8, static_cast<float>(value & 255) / 255) : Color::Hex(value);
    }
    throw std::invalid_argument("there is no colour \"" + std::string(text) + "\"");
}

Quat Quat::AngleAxis(float degrees, Vec3 axis) {
    const float half = Radians(degrees) / 2;
    const Vec3 v = axis.Normalized() * std::sin(half);
    return {v.x, v.y, v.z, std::cos(half)};
}

Quat Quat::Euler(Vec3 degrees) {
    // The rightmost turn acts first: z, then x, then y.
    return AngleAxis(degrees.y, {0, 1, 0}) * AngleAxis(degrees.x, {1, 0, 0}) * AngleAxis(degrees.z, {0, 0, 1});
}

Vec3 Quat::EulerAngles() const {
    const Vec3 right = *this * Vec3{1, 0, 0};
    const Vec3 up = *this * Vec3{0, 1, 0};
    const Vec3 forward = *this * Vec3{0, 0, 1};
    // Rounding can push this just past 1, where asin has no answer.
    const float sinX = std::clamp(-forward.y, -1.0f, 1.0f);
    Vec3 angles{std::asin(sinX), 0, 0};
    if (std::abs(sinX) < 0.99999f) {
        angles.y = std::atan2(forward.x, forward.z);
        angles.z = std::atan2(right.y, up.y);
    } else {
        // Straight up or down: the turn about y and about z are the same one.
        angles.y = std::atan2(-right.z, right.x);
    }
    // -90 becomes 270, but a tiny negative rest becomes 0 rather than nearly 360.
    const auto circle = [](float radians) {
        const float degrees = Degrees(radians);
        return degrees < -0.0001f ? degrees + 360 : std::max(degrees, 0.0f);
    };
    return {circle(angles.x), circle(angles.y), circle(angles.z)};
}

Placement Placement::From(Vec3 position, Quat rotation, Vec3 scale) {
    return {rotation * Vec3{scale.x, 0, 0}, rotation * Vec3{0, scale.y, 0}, rotation * Vec3{0, 0, scale.z}, position};
}

Placement Placement::Inverse() const {
    // Zero when the three axes lie in one plane.
    const float volume = Dot(x, Cross(y, z));
    if (volume == 0) return {{}, {}, {}, {}};
    // Each of these gives 1 with its own axis and 0 with the other two. They are the rows of the
    // inverse, so the result below takes them apart into columns.
    const Vec3 a = Cross(y, z) * (1 / volume), b = Cross(z, x) * (1 / volume), c = Cross(x, y) * (1 / volume);
    return {{a.x, b.x, c.x}, {a.y, b.y, c.y}, {a.z, b.z, c.z}, {-Dot(a, origin), -Dot(b, origin), -Dot(c, origin)}};
}

Affine2 Affine2::Inverse() const {
    const float area = x.x * y.y - x.y * y.x;
    if (area == 0) return {{}, {}, {}};
    const Vec2 a{y.y / area, -x.y / area}, b{-y.x / area, x.x / area};
    // The new origin undoes the old one: scaled by 2 with origin (6, 0), the inverse scales by 0.5
    // and has origin (-3, 0), so (6, 0) goes back to (0, 0).
    return {a, b, {-(a.x * origin.x + b.x * origin.y), -(a.y * origin.x + b.y * origin.y)}};
}

}  // namespace engine
