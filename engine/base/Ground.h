// Directions and distances on the ground, which is level: heights don't count.
#pragma once

#include <optional>

#include "engine/base/Math.h"

namespace engine {

constexpr Vec3 OnLevel(Vec3 v) {
    return {v.x, 0, v.z};
}
// The longest side of a right-angled triangle.
float Pythagoras(float a, float b);
float GroundDistance(Vec3 a, Vec3 b);

// How far to turn about the upright axis to look there: 0 is along z, 90 along x. Always 0 to 360.
float AngleOf(Vec3 direction);
Vec3 DirectionOf(float angle);
constexpr Vec3 upright{0, 1, 0};
inline Quat TurnTo(float angle) {
    return Quat::AngleAxis(angle, upright);
}
// From one direction to another, clockwise seen from above: 0 to 360.
float AngleBetween(Vec3 from, Vec3 to);
bool IsLeftOf(Vec3 forward, Vec3 direction);

// Of a point to the nearest point between two others; in space, with heights.
float DistanceToSegment(Vec3 point, Vec3 from, Vec3 to);

// Where a look from there meets the level ground of this height, and whether it meets a ball. What lies behind the eye
// is not met.
std::optional<Vec3> MeetsGround(Vec3 eye, Vec3 direction, float height = 0);
bool MeetsBall(Vec3 eye, Vec3 direction, Vec3 center, float radius);

}  // namespace engine
