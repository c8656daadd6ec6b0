/*
 * Works out angles and distances on the level ground, and what a look from an eye meets. Angles
 * are in degrees and go through Positive, which brings them round to the positive side.
 */
#include "engine/base/Ground.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace engine {
namespace {

constexpr float degrees = 180 / std::numbers::pi_v<float>;

float Positive(float angle) {
    // fmod keeps the sign: -450 leaves -90, which becomes 270.
    const float rest = std::fmod(angle, 360.0f);
    return rest < 0 ? rest + 360 : rest;
}

}  // namespace

float Pythagoras(float a, float b) {
    return std::hypot(a, b);
}

float GroundDistance(Vec3 a, Vec3 b) {
    return Pythagoras(a.x - b.x, a.z - b.z);
}

float AngleOf(Vec3 direction) {
    // x comes before z, so that 0 lies along z and 90 along x.
    return Positive(std::atan2(direction.x, direction.z) * degrees);
}

Vec3 DirectionOf(float angle) {
    return {std::sin(angle / degrees), 0, std::cos(angle / degrees)};
}

float AngleBetween(Vec3 from, Vec3 to) {
    // From 350 to 10 is -340, which becomes 20.
    return Positive(AngleOf(to) - AngleOf(from));
}

bool IsLeftOf(Vec3 forward, Vec3 direction) {
    return Cross(forward, direction).y < 0;
}

float DistanceToSegment(Vec3 point, Vec3 from, Vec3 to) {
    const Vec3 way = to - from;
    // This is the length squared, so the division below gives the share of the way directly; it is
    // 0 when both ends coincide.
    const float length = Dot(way, way);
    const float share = length > 0 ? std::clamp(Dot(point - from, way) / length, 0.0f, 1.0f) : 0;
    return (point - Lerp(from, to, share)).Length();
}

std::optional<Vec3> MeetsGround(Vec3 eye, Vec3 direction, float height) {
    const float share = (height - eye.y) / direction.y;
    // A level look divides by zero, and the result is not finite.
    if (!std::isfinite(share) || share < 0) return std::nullopt;
    return eye + direction * share;
}

bool MeetsBall(Vec3 eye, Vec3 direction, Vec3 center, float radius) {
    const Vec3 way = center - eye;
    const float length = Dot(direction, direction);
    const float share = length > 0 ? std::max(Dot(way, direction) / length, 0.0f) : 0;
    return (way - direction * share).Length() <= radius;
}

}  // namespace engine
