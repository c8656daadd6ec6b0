/*
 * Sets up the layers of the battle's picture and turns touches into taps, pulls on what is held,
 * and moves of the map. Each frame Update passes every touch through BeginTouch, MoveTouch and
 * EndTouch as needed. fingers_ remembers what each finger on the map is doing, and holder_ names
 * the one that took hold of something. A finger that pulls moves either the held one or the
 * camera; one that rests does neither until it slides far enough.
 */
#include "screens/battle/common/BattleField.h"

#include <algorithm>
#include <cmath>
#include <ranges>
#include <utility>

#include "engine/anim/ParticleEffect.h"
#include "engine/render/Screen.h"
#include "engine/scene/World.h"
#include "engine/time/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "screens/battle/common/BattleScene.h"
#include "screens/battle/common/Scale.h"

using namespace engine;

namespace {

// So many seconds a finger lies still until it is a thumb that only rests, at the edge and elsewhere.
constexpr double toRest = 0.5, toRestAnywhere = 3;

double Lies(int pointer) {
    // at() throws for a pointer that is no longer touching, so TakeTouches first drops the fingers
    // that are gone.
    return EventSystem::Current().Touches().at(pointer).lies;
}

// Thumbs that hold the device lie there.
bool AtEdge(Vec2 at) {
    constexpr float edge = 250;
    // Only left and right count: on a screen 1920 wide, x = 1700 is 220 from the side and lies at
    // the edge, whatever its y.
    return std::min(at.x, Screen::size.x - at.x) < edge;
}

bool LiesLikeAThumb(int pointer, Vec2 at) {
    // After one second a finger at the edge counts as a resting thumb, one in the middle not yet.
    return Lies(pointer) > (AtEdge(at) ? toRest : toRestAnywhere);
}

}  // namespace

void BattleField::Awake() {
    camera_ = SceneObject::Create("camera", &Owner()).Add<FieldCamera>();
    // Under the player's orders.
    Canvas& signs = SceneObject::Create("signs", &Owner()).Add<Canvas>();
    signs.order = -1;
    signs_ = signs.Owner();
    things_ = SceneObject::Create("things", &Owner());
    texts_ = SceneObject::Create("texts", &Owner()).Add<FloatingTexts>();
    texts_->sortingOrder = field::kNumbers;
    texts_->Owner().layer = field::kSignLayer;
    sounds_ = SceneObject::Create("sounds", &Owner()).Add<FieldSounds>();
}

void BattleField::Reveal(Vec2 place, Rect part) {
    const Vec2 at = ScreenAt(place);
    // The nearest point inside the part: with a right border of 1600, a place at x = 1900 is
    // wanted at 1600. The camera then moves by the distance on the ground between the two.
    const Vec2 wanted{std::clamp(at.x, part.x, part.Right()), std::clamp(at.y, part.y, part.Top())};
    if (at == wanted) return;
    const Vec2 now = GroundAt(Screen::size * 0.5f);
    tween::Value<Vec2>(
        now, now + GroundAt(at) - GroundAt(wanted), 0.5f, [this](Vec2 middle) { FastMoveCameraTo(middle); }, this)
        .SetUnscaled();
}

void BattleField::Burst(const std::string& effect, Vec2 at) {
    constexpr float moment = 0.3f, place = 1.3f;
    const double now = World::Current().clock.Time();
    // Old entries go first, so the search below meets only bursts of the last 0.3 seconds.
    std::erase_if(recent_, [&](const Recent& one) { return now - one.time > moment; });
    for (const Recent& one : recent_) {
        // Two equal effects 1 apart show once. The one left out isn't noted, so it doesn't prolong
        // the wait for the next.
        if (one.effect == effect && (one.at - at).Length() < place) return;
    }
    recent_.push_back({effect, at, now});
    auto& burst = ParticleEffect::Spawn(effect, things_.Get(), {at.x, at.y + 1, 0});
    // An ordinary blow is a small thing.
    burst.pixelsPerUnit = effect == "hit" ? 2.2f * field::kArt : field::kArt;
    burst.sortingOrder = field::kInFlight;
}

void BattleField::Update() {
    // A panel is read over a quiet picture.
    const bool signsShown = !BattleScene::Instance().PanelOpen();
    signs_->SetActive(signsShown);
    camera_->ShowSigns(signsShown);
    TakeTouches();
}

void BattleField::TakeTouches() {
    const EventSystem& events = EventSystem::Current();
    constexpr float notch = 0.88f;
    if (events.Wheel() != 0 && canDrag_ && !events.OverUI(events.Mouse()))
        camera_->Zoom(std::pow(notch, events.Wheel()), events.Mouse());
    pullsFor_ += World::Current().clock.UnscaledDeltaTime();
    std::erase_if(fingers_, [&](const auto& one) { return !events.Touches().contains(one.first); });
    for (const auto& [pointer, touch] : events.Touches()) {
        // The steps keep this order because a short tap can be pressed and released in the same
        // frame and needs both BeginTouch and EndTouch.
        if (touch.pressed) BeginTouch(pointer, touch.position);
        // A touch that began over the UI was not noted, so it stays without effect on the map even
        // if it slides there.
        if (!fingers_.contains(pointer)) continue;
        if (fingers_[pointer].at != touch.position) MoveTouch(pointer, touch.position);
        if (pointer == holder_ && !fingers_[pointer].pulls && LiesLikeAThumb(pointer, touch.position)) LetBe();
        if (touch.released) EndTouch(pointer, touch);
    }
}

void BattleField::BeginTouch(int pointer, Vec2 at) {
    // It may have been lifted within the same frame.
    if (fingers_.erase(pointer) > 0 && pointer == holder_) LetGo();
    const bool onMap = !EventSystem::Current().OverUI(at);
    // Whom he pulls stays in his hand, whatever else touches the screen.
    if (PullsHim()) {
        // A finger that comes down while someone is pulled only rests, so it can neither tap nor
        // take hold.
        if (onMap) fingers_[pointer] = {.at = at, .rests = true};
        return;
    }
    Finger finger{.at = at};
    // Runs for a touch on the UI as well: the other fingers may have to rest or get less time for
    // a tap.
    for (auto& [other, its] : fingers_) {
        constexpr float oneHand = 350;
        if (LiesLikeAThumb(other, its.at)) {
            // Rest overwrites an entry that exists already, so the loop over fingers_ stays valid.
            Rest(other);
        } else if (onMap && (at - its.at).Length() < oneHand) {
            // Two fingers less than 350 apart are taken for a pinch, so both pull at once without
            // having to slide first, and whoever was held is let go.
            finger.pulls = its.pulls = true;
            LetGo();
        } else {
            // One of them taps, or both take hold of the device.
            for (Finger* one : {&finger, &its}) {
                if (AtEdge(one->at)) one->tapsWithin = toRest;
            }
        }
    }
    if (!onMap) return;
    fingers_[pointer] = finger;
    // A finger that finds nothing to hold stays noted, as it may still tap or drag the map.
    if (finger.pulls || !Hold(at)) return;
    holder_ = pointer;
    Pull(pointer);
}

void BattleField::MoveTouch(int pointer, Vec2 to) {
    Finger& finger = fingers_[pointer];
    if (!finger.pulls) {
        const Vec2 way = to - finger.at;
        // A resting finger has to slide twice as far: 20 where 10 would do for another.
        const float slip = EventSystem::Current().DragDistance() * (finger.rests ? 2.0f : 1.0f);
        if (way.Length() <= slip) return;
        // Two that set off together mean the map. Later, whom one of them pulls stays there.
        constexpr float together = 0.3f;
        if (PullsHim() && pullsFor_ > together) {
            // The position follows without a pull, so the finger doesn't set off later by the sum
            // of small moves.
            finger.at = to;
            return;
        }
        for (auto& [other, its] : fingers_) {
            // Once one finger sets off, none that is down can end as a tap.
            its.tapsWithin = 0;
            its.pulls |= !its.rests && !AtEdge(its.at);
        }
        finger.pulls = true;
        // The whole "or" is the condition: a finger that isn't the holder, or has a partner, moves
        // the map and lets go. Only a holder on its own pulls what it holds.
        pointer != holder_ || Partner(pointer) ? LetGo() : Pull(pointer);
        pullsFor_ = 0;
        // Of a way of 30 with a slip of 10, the position jumps by 10 and 20 are dragged now; the
        // 10 go to finger.slip, from which CatchUp feeds later moves. The return above keeps the
        // length from being zero.
        const Vec2 slipped = way * (slip / way.Length());
        finger.slip.Begin(slipped);
        finger.at += slipped;
    }
    // Updated even when the map may not move, so that it doesn't jump once it may.
    Vec2 from = std::exchange(finger.at, to);
    if (PullsHim() || !canDrag_) return;
    from -= finger.slip.CatchUp((to - from).Length());
    const Finger* const other = Partner(pointer);
    other ? camera_->Pinch(other->at, from, to) : camera_->Drag(from, to);
}

void BattleField::EndTouch(int pointer, const EventSystem::Touch& touch) {
    // A copy, because the entry is erased before its state is last needed.
    const Finger gone = fingers_[pointer];
    // A tap must not have pulled or rested, must be short enough for this finger and must not be
    // cancelled by the system.
    const bool taps = !gone.pulls && !gone.rests && touch.lies < gone.tapsWithin && !touch.cancelled;
    if (taps && !EventSystem::Current().OverUI(gone.at)) Tap(gone.at, touch.lies);
    if (pointer == holder_) {
        // Only a pull that wasn't cancelled drops at its place; LetGo follows in either case.
        if (gone.pulls && !touch.cancelled) Drop(touch.position);
        LetGo();
    }
    fingers_.erase(pointer);
    if (!taps && !gone.pulls) return;
    for (auto& [other, its] : fingers_) {
        // When one finger of a pinch lifts, the other rests instead of dragging the map on. A
        // finger that doesn't pull rests if it has lain longer than the one that left.
        if (its.pulls ? gone.pulls : Lies(other) > touch.lies) Rest(other);
    }
}

void BattleField::Rest(int pointer) {
    // Replaces the whole entry, so pull and slip are forgotten and the next slide is measured from
    // here.
    fingers_[pointer] = {.at = EventSystem::Current().Touches().at(pointer).position, .rests = true};
    if (pointer == holder_) LetGo();
}

bool BattleField::PullsHim() const {
    // find rather than [], since holder_ may name a finger that is gone and no entry may be added
    // here.
    const auto finger = fingers_.find(holder_);
    return finger != fingers_.end() && finger->second.pulls && Holds();
}

const BattleField::Finger* BattleField::Partner(int pointer) const {
    const auto other =
        std::ranges::find_if(fingers_, [=](const auto& one) { return one.first != pointer && one.second.pulls; });
    // Points into fingers_, so it is good only until that entry is erased. Null means the finger
    // pulls alone.
    return other == fingers_.end() ? nullptr : &other->second;
}
