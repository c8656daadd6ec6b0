/*
 * Turns world points into screen points and back, and paints what a camera sees. A View works out
 * the axes and scale of a camera once for each use. Paint gathers the visible drawables as
 * entries, sorts them so that later ones cover earlier ones, and draws them through that View.
 * OnEnable and OnDisable keep the list that Main and All read, in the order in which cameras were
 * enabled.
 */
#include "engine/render/Camera.h"

#include <algorithm>
#include <limits>

#include "engine/render/DepthGroup.h"
#include "engine/render/Drawable.h"
#include "engine/render/Painter.h"
#include "engine/render/Screen.h"
#include "engine/scene/SceneObject.h"

namespace engine {
namespace {

std::vector<Camera*> enabledCameras;

// The camera's own axes in the world, and how many screen units one world unit takes.
struct View {
    Vec3 right, up, forward, origin;
    float scale;

    explicit View(const Camera& camera) {
        const Quat turn = camera.transform().Rotation();
        right = turn * Vec3{1, 0, 0};
        up = turn * Vec3{0, 1, 0};
        forward = turn * Vec3{0, 0, 1};
        origin = camera.transform().Position();
        // On a screen 720 units high a size of 5 gives 720 / 10 = 72 units for one world unit.
        scale = Screen::size.y / (2 * camera.size);
    }
    // For axes and distances, where the camera's place does not matter; Point takes it into
    // account and puts it at the middle of the screen.
    Vec2 Direction(Vec3 v) const { return Vec2{Dot(v, right), Dot(v, up)} * scale; }
    Vec2 Point(Vec3 p) const { return Direction(p - origin) + Screen::size * 0.5f; }
};

// Compared from the first field to the last. What stands in no group is a group of its own, before all others.
struct Entry {
    uint64_t groupOrder;
    float depth;
    // Keeps the parts of two groups together when both have the same order and depth.
    int group;
    uint64_t order;
    // The place in the list of seen drawables. It differs for each entry, so equal ones keep that
    // order although std::sort is not stable, and the pointers never decide.
    size_t age;
    Drawable* drawable;
    auto operator<=>(const Entry&) const = default;
};

uint64_t DrawingOrder(const auto& sorted) {
    // Flipping the top bit makes unsigned numbers sort like signed ones: -1 becomes 0x7FFFFFFF and
    // 0 becomes 0x80000000. The layer fills the upper half, so it outweighs any order within a
    // layer.
    const auto raised = [](int value) { return static_cast<uint32_t>(value) ^ 0x80000000u; };
    return uint64_t{raised(sorted.sortingLayer)} << 32 | raised(sorted.sortingOrder);
}

struct Above {
    bool hidden = false;  // a canvas paints it, or it is about to go
    const DepthGroup* group = nullptr;  // the outermost: a rider moves with his horse
};
Above WhatIsAbove(const SceneObject* object) {
    Above above;
    // Goes from the object itself up to the root, and each group found replaces the one below it.
    // It stops early once hidden, when the group no longer matters.
    for (; object && !above.hidden; object = object->Parent()) {
        above.hidden = object->hasCanvas || object->Dying();
        if (object->depthGroup) above.group = object->depthGroup;
    }
    return above;
}

}  // namespace

Vec2 Camera::WorldToScreen(Vec3 world) const {
    return View(*this).Point(world);
}

Vec3 Camera::ScreenToWorld(Vec2 screen, float distance) const {
    const View view(*this);
    // Undoes View::Point: first the middle of the screen, then the scale. At 72 units for a world
    // unit, a point 72 to the right of the middle lies 1 to the right of the camera.
    const Vec2 offset = (screen - Screen::size * 0.5f) * (1 / view.scale);
    return view.origin + view.right * offset.x + view.up * offset.y + view.forward * distance;
}

void Camera::Paint(Painter& painter) const {
    if (background.a > 0) painter.Clear(background);
    const View view(*this);
    std::vector<Entry> seen;
    seen.reserve(Drawable::All().size());
    for (Drawable* drawable : Drawable::All()) {
        const SceneObject& owner = drawable->Owner();
        // An object on layer 3 is seen when bit 3 is set.
        if (!(layers >> owner.layer & 1)) continue;
        const auto [hidden, group] = WhatIsAbove(&owner);
        if (hidden) continue;
        const uint64_t order = DrawingOrder(*drawable);
        if (group) {
            // Taken from the group's own position, so all its parts share it. Groups at heights
            // 100 and 300 on the screen get -100 and -300: the higher one is painted first and the
            // lower one covers it.
            const float depth = -view.Point(group->transform().Position()).y;
            seen.push_back({DrawingOrder(*group), depth, group->InstanceId(), order, seen.size(), drawable});
        } else {
            // Minus infinity puts it before the groups of the same layer and order only; a group
            // with a lower one still comes earlier.
            seen.push_back({order, -std::numeric_limits<float>::infinity(), 0, order, seen.size(), drawable});
        }
    }
    std::sort(seen.begin(), seen.end());
    painter.SetCrowd(true);
    for (const Entry& entry : seen) {
        const Placement& world = entry.drawable->transform().World();
        // The two axes are directions and must not be moved by the camera's position; only the
        // origin is a point.
        entry.drawable->Draw(painter, {view.Direction(world.x), view.Direction(world.y), view.Point(world.origin)}, 1);
    }
    painter.SetCrowd(false);
}

// Null when no enabled camera has the tag, so callers must be ready for that.
Camera* Camera::Main() {
    for (Camera* camera : enabledCameras) {
        if (camera->Owner().tag == "MainCamera") return camera;
    }
    return nullptr;
}

const std::vector<Camera*>& Camera::All() {
    return enabledCameras;
}

void Camera::OnEnable() {
    enabledCameras.push_back(this);
}

void Camera::OnDisable() {
    std::erase(enabledCameras, this);
}

}  // namespace engine
