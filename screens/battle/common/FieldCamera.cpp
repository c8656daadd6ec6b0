/*
 * Moves a camera over flat ground and changes how much it sees. Dragging, pinching and zooming all
 * compare ground points under the screen before and after, then go through LookAt, where Keep
 * pulls the view back to the map. The map must be set before sizes are restored, since the
 * farthest zoom depends on it.
 */
#include "screens/battle/common/FieldCamera.h"

#include <algorithm>

#include "engine/render/Screen.h"
#include "engine/scene/SceneObject.h"
#include "engine/store/Preferences.h"
#include "screens/battle/common/Scale.h"

using namespace engine;

namespace {

// Like Camera's size, these are half the height of what is seen.
constexpr float nearest = 9, oneArea = 20;
constexpr float height = 100;
constexpr const char* savedSize = "PVE_CameraSize";

// Counters and orders lie over the edges of the screen, so the map may be drawn from under them: by these shares of
// what is seen.
constexpr float besides = 2, above = 0.2f, below = 0.22f;

}  // namespace

void FieldCamera::OnAttached() {
    Owner().tag = "MainCamera";
    camera_ = Owner().Add<Camera>();
    camera_->size = MainCameraSize;
    transform().SetLocalPosition({0, 0, -height});
}

void FieldCamera::KeepSize() const {
    Preferences::Current().SetFloat(savedSize, camera_->size);
}

void FieldCamera::RestoreSize() {
    camera_->size = Preferences::Current().GetFloat(savedSize, MainCameraSize);
    // Changes nothing by itself, but brings a size kept from a larger map within the limits of
    // this one.
    Zoom(1, Screen::size * 0.5f);
}

void FieldCamera::SetMap(Rect map) {
    map_ = map;
    Keep();
}

void FieldCamera::LookAt(Vec2 at) {
    transform().SetLocalPosition({at.x, at.y, -height});
    Keep();
}

void FieldCamera::ComeTo(Vec2 at) {
    // Only ever comes nearer: 40 becomes 20, while 12 stays.
    camera_->size = std::min(camera_->size, oneArea);
    LookAt(at);
}

void FieldCamera::Drag(Vec2 fromScreen, Vec2 toScreen) {
    // The camera goes against the finger: from ground x 10 to 12 moves it by -2.
    LookAt(transform().LocalPosition().XY() + GroundAt(fromScreen) - GroundAt(toScreen));
}

void FieldCamera::Pinch(Vec2 still, Vec2 fromScreen, Vec2 toScreen) {
    const float before = (fromScreen - still).Length(), now = (toScreen - still).Length();
    const Vec2 middle = (fromScreen + still) * 0.5f;
    // Fingers drawn from 100 to 200 apart give 0.5, half the size. Nearly touching ones would give
    // a wild factor, so then the map is only dragged.
    if (before > 1 && now > 1) Zoom(before / now, middle);
    Drag(middle, (toScreen + still) * 0.5f);
}

void FieldCamera::Zoom(float factor, Vec2 screen) {
    const Vec2 before = GroundAt(screen);
    // The whole map and no more.
    const float farthest = std::max(map_.height / 2 / (1 - above - below), MainCameraSize);
    // The edges may cover 0.42 of the view, so the map must fit in the other 0.58: one 58 high
    // allows a size of 50.
    camera_->size = std::clamp(camera_->size * factor, nearest, farthest);
    LookAt(transform().LocalPosition().XY() + before - GroundAt(screen));
}

void FieldCamera::ShowSigns(bool shown) {
    camera_->layers = shown ? ~0u : ~(1u << field::kSignLayer);
}

void FieldCamera::Keep() {
    const float seenHigh = camera_->size, seenWide = seenHigh * Screen::size.x / Screen::size.y;
    const auto keep = [](float at, float low, float high, float seen) {
        // Where the map is smaller than the view it is centred; clamp would get its limits
        // crossed.
        return high - low <= 2 * seen ? (low + high) / 2 : std::clamp(at, low + seen, high - seen);
    };
    const Vec2 at = transform().LocalPosition().XY();
    const float x = keep(at.x, map_.x - besides, map_.Right() + besides, seenWide);
    const float y = keep(at.y, map_.y - below * 2 * seenHigh, map_.Top() + above * 2 * seenHigh, seenHigh);
    transform().SetLocalPosition({x, y, -height});
}

Vec2 FieldCamera::GroundAt(Vec2 screen) const {
    // The camera hangs at z = -height, so this distance reaches the ground at z = 0.
    return camera_->ScreenToWorld(screen, height).XY();
}

Vec2 FieldCamera::ScreenAt(Vec2 ground) const {
    return camera_->WorldToScreen({ground.x, ground.y, 0});
}

float FieldCamera::Size() const {
    return camera_->size;
}
