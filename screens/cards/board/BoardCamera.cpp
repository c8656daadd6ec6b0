/*
 * Moves the camera between a fixed look at the board and one that follows the fight. ShowBoard and
 * ShowFight choose the goal, SlideTo starts the passage, and Update blends the two, adds the shake
 * and places the camera. ShowFight has to be called again and again during a fight, as each call
 * brings the goal only a little closer.
 */
#include "screens/cards/board/BoardCamera.h"

#include <algorithm>
#include <cmath>

#include "engine/render/Screen.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"
#include "screens/battle/common/Scale.h"
#include "screens/cards/board/Ground.h"

using namespace engine;

namespace {

constexpr float height = 100;
constexpr float slides = 1;  // seconds
// Counters lie over the upper edge of the screen, bars over the lower: so much of its height.
constexpr float above = 0.12f, below = 0.12f;
constexpr float nearest = 6.2f;

float Wide() {
    return Screen::size.x / Screen::size.y;
}

}  // namespace

void BoardCamera::OnAttached() {
    Owner().tag = "MainCamera";
    camera_ = Owner().Add<Camera>();
    now_ = fight_ = LookAtBoard();
    Update();
}

BoardCamera::Look BoardCamera::LookAtBoard() {
    // One unit of art is one of the screen. The board stands at the left, over the hand.
    const float size = Screen::size.y / 2 / field::kArt;
    // This is the left edge of the view. Where half its width exceeds 19.2, the edge moves out by
    // 0.4 of the excess: 21.7 gives 1 more.
    const float left = -2.5f * ground::kTile.x - 1.4f - std::max(size * Wide() - 19.2f, 0.0f) * 0.4f;
    return {{left + size * Wide(), -2.1f}, size};
}

void BoardCamera::SlideTo(bool fight) {
    if (std::exchange(fights_, fight) == fight) return;
    slide_.Kill();
    // Starting from where the camera is now lets a slide turn back halfway.
    from_ = now_;
    slide_ = tween::Value<float>(
                 0, 1, slides, [this](float share) { share_ = share; }, this)
                 .SetEase(Ease::InOutSine)
                 .SetUnscaled();
}

void BoardCamera::ShowBoard() {
    SlideTo(false);
}

void BoardCamera::ShowFight(Rect around) {
    const float free = 1 - above - below;
    // The largest need wins: at 16:9 an area of 20 by 10 asks for 5.63 and 6.58, so 6.58 is taken.
    const float size = std::max({around.width / 2 / Wide(), around.height / 2 / free, nearest});
    // No more sea above and below the land than must be.
    constexpr float half = ground::Ground::kFieldHalf, shore = 2.4f;
    const float room = std::max(half + shore - size, 0.0f);
    const Look wanted{{around.Center().x, std::clamp(around.Center().y, -room, room)}, size};
    // It follows without haste.
    const float share = fights_ ? 1 - std::exp(-1.6f * World::Current().clock.UnscaledDeltaTime()) : 1;
    fight_ = {Lerp(fight_.at, wanted.at, share), Lerp(fight_.size, wanted.size, share)};
    SlideTo(true);
}

void BoardCamera::Shake(float strength) {
    // A weaker shake neither adds to a stronger one nor cuts it short.
    shakes_ = std::max(shakes_, strength);
}

void BoardCamera::Update() {
    const Look to = fights_ ? fight_ : LookAtBoard();
    now_ = slide_.Running() ? Look{Lerp(from_.at, to.at, share_), Lerp(from_.size, to.size, share_)} : to;
    shakes_ = std::max(shakes_ - World::Current().clock.UnscaledDeltaTime() * 1.2f, 0.0f);
    const auto time = static_cast<float>(World::Current().clock.UnscaledTime());
    const Vec2 shaken = Vec2{std::sin(time * 71), std::sin(time * 93 + 1)} * (shakes_ * 0.5f);
    camera_->size = now_.size;
    transform().SetLocalPosition({now_.at.x + shaken.x, now_.at.y + shaken.y, -height});
}

Vec2 BoardCamera::PlaceAt(Vec2 screen) const {
    // The camera stands this far before the board, so the point lands on z 0.
    return camera_->ScreenToWorld(screen, height).XY();
}

Vec2 BoardCamera::ScreenAt(Vec2 place) const {
    return camera_->WorldToScreen({place.x, place.y, 0});
}
