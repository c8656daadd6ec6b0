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
    std::erase_if(recent_, [&](const Recent& one) { return now - one.time > moment; });
    for (const Recent& one : recent_) {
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
    FindThumbs();
    for (const auto& [pointer, touch] : events.Touches()) {
        if (touch.pressed && !events.OverUI(touch.position)) BeginTouch(pointer, touch.position);
        const auto finger = fingers_.find(pointer);
        if (finger == fingers_.end()) continue;
        if (finger->second.at != touch.position) MoveTouch(finger->second, touch.position);
        if (!touch.released) continue;
        const bool rested = fingers_.extract(finger).mapped().rests;
        if (!rested) touch.cancelled ? LetGo() : EndTouch(touch.position);
    }
}

void BattleField::FindThumbs() {
    const EventSystem& events = EventSystem::Current();
    constexpr double toRest = 0.5, toRestAnywhere = 3;
    constexpr float edge = 250;
    for (const auto& [pointer, touch] : events.Touches()) {
        const auto finger = fingers_.find(pointer);
        if (finger == fingers_.end()) continue;
        bool& rests = finger->second.rests;
        const bool atEdge = std::min(touch.position.x, Screen::size.x - touch.position.x) < edge;
        const bool lies = touch.lies > (rests || atEdge ? toRest : toRestAnywhere);
        // It was half of a pinch after all.
        if (rests && !lies) {
            taps_ = false;
            LetGo();
        }
        // Who holds somebody takes aim.
        rests = lies && (rests || (events.NewTouch() && !Holds()));
    }
}

void BattleField::BeginTouch(int pointer, Vec2 at) {
    // It may have been lifted within the same frame.
    if (fingers_.erase(pointer) > 0) LetGo();
    const auto others = std::ranges::count(fingers_ | std::views::values, false, &Finger::rests);
    // Whom he pulls already stays in his hand.
    if (others == 2 || (Holds() && !taps_)) return;
    fingers_[pointer] = {at};
    slip_ = {};
    // Two fingers mean the map, not what he held.
    taps_ = others == 0;
    taps_ ? Hold(pointer, at) : LetGo();
}

void BattleField::MoveTouch(Finger& finger, Vec2 to) {
    const bool tapped = taps_ && !finger.rests;
    const Vec2 way = to - finger.at;
    const float slip = EventSystem::Current().DragDistance();
    if (tapped && way.Length() <= slip) return;
    Vec2 from = std::exchange(finger.at, to);
    if (finger.rests) return;
    taps_ = false;
    if (Holds() || !canDrag_) return;
    if (tapped) {
        const Vec2 slipped = way * (slip / way.Length());
        slip_.Begin(slipped);
        from += slipped;
    }
    const auto other =
        std::ranges::find_if(fingers_, [&](const auto& one) { return &one.second != &finger && !one.second.rests; });
    other == fingers_.end() ? camera_->Drag(from - slip_.CatchUp((to - from).Length()), to)
                            : camera_->Pinch(other->second.at, from, to);
}

void BattleField::EndTouch(Vec2 at) {
    if (!taps_) return Drop(at);
    // A tap is for the place, not for who stands there.
    if (!EventSystem::Current().OverUI(at)) Tap(at);
    LetGo();
}
