#include "screens/battle/common/BattleField.h"

#include <algorithm>
#include <cmath>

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

void BattleField::EndTouch(Vec2 at) {
    if (moved_) return Drop(at);
    // A tap is for the place, not for who stands there.
    if (!EventSystem::Current().OverUI(at)) Tap(at);
    LetGo();
}

void BattleField::TakeTouches() {
    const EventSystem& events = EventSystem::Current();
    constexpr float notch = 0.88f, longestTap = 1;
    lies_ += World::Current().clock.UnscaledDeltaTime();
    // A thumb on the edge of the screen means nothing when it goes, and has no part in what the other hand does.
    const auto rests = [this] { return !moved_ && lies_ > longestTap; };
    if (events.Wheel() != 0 && canDrag_ && !events.OverUI(events.Mouse()))
        camera_->Zoom(std::pow(notch, events.Wheel()), events.Mouse());
    for (const auto& [pointer, touch] : events.Touches()) {
        const auto finger = std::ranges::find(fingers_, pointer, &Finger::pointer);
        if (touch.pressed) {
            if (finger != fingers_.end() || fingers_.size() == 2 || events.OverUI(touch.position)) continue;
            if (!fingers_.empty() && rests()) {
                fingers_.clear();
                LetGo();
            }
            lies_ = 0;
            fingers_.push_back({pointer, touch.position});
            moved_ = fingers_.size() > 1;
            // Two fingers mean the map, not what he held.
            if (moved_) {
                LetGo();
            } else {
                pressedAt_ = touch.position;
                Hold(pointer, touch.position);
            }
        } else if (finger != fingers_.end() && finger->at != touch.position) {
            if ((touch.position - pressedAt_).Length() > EventSystem::kDragDistance) moved_ = true;
            if (canDrag_ && moved_ && !Holds()) {
                if (fingers_.size() == 1) {
                    camera_->Drag(finger->at, touch.position);
                } else {
                    const Vec2 other = fingers_[finger == fingers_.begin() ? 1 : 0].at;
                    const float before = (finger->at - other).Length(), now = (touch.position - other).Length();
                    const Vec2 middle = (finger->at + other) * 0.5f;
                    if (before > 1 && now > 1) camera_->Zoom(before / now, middle);
                    camera_->Drag(middle, (touch.position + other) * 0.5f);
                }
            }
            if (moved_) finger->at = touch.position;
        }
        // It may have come down in this very frame.
        if (!touch.released || std::erase_if(fingers_, [&](const Finger& one) { return one.pointer == pointer; }) == 0)
            continue;
        if (fingers_.empty()) touch.cancelled || rests() ? LetGo() : EndTouch(touch.position);
    }
}
