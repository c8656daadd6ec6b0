#include "screens/battle/field/FieldView.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "battle/maze/buildings/BaseCityBuildC.h"
#include "battle/maze/units/HeroUnitC.h"
#include "client/core/SoundSystem.h"
#include "engine/anim/ParticleEffect.h"
#include "engine/render/Screen.h"
#include "engine/scene/World.h"
#include "engine/time/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "screens/battle/field/AreaSign.h"
#include "screens/battle/field/AreaView.h"
#include "screens/battle/field/BoxView.h"
#include "screens/battle/field/BuildView.h"
#include "screens/battle/field/FieldCamera.h"
#include "screens/battle/field/FieldSounds.h"
#include "screens/battle/field/FloatingTexts.h"
#include "screens/battle/field/MinerView.h"
#include "screens/battle/field/ObjectView.h"
#include "screens/battle/field/PieceView.h"
#include "screens/battle/field/Scale.h"
#include "screens/battle/field/Sea.h"
#include "screens/battle/hud/BattleMainUI.h"

using namespace engine;
using battle::Happening;
using RQFramework::SoundLayer;
using RQFramework::SoundSystem;

void FieldView::Awake() {
    battle_ = &MazeBattle::Instance().Battle();
    camera_ = SceneObject::Create("camera", &Owner()).Add<FieldCamera>();
    // Under the player's orders.
    Canvas& signs = SceneObject::Create("signs", &Owner()).Add<Canvas>();
    signs.order = -1;
    signs_ = signs.Owner();
    for (const auto& area : battle_->areaCList) {
        AreaView& view = AreaView::Create(*area, Owner());
        AreaSign::Create(*area, signs.Owner(), view.SignPlace());
    }
    const Vec2 first = battle_->areaCList.front()->position, last = battle_->areaCList.back()->position;
    const Vec2 corner{first.x - maze::kAreaWidth / 2, last.y - maze::kAreaHeight / 2};
    const auto areas = static_cast<float>(battle_->mapSize);
    const Rect map{corner.x, corner.y, areas * maze::kAreaWidth, areas * maze::kAreaHeight};
    camera_->SetMap(map);
    camera_->RestoreSize();
    SceneObject::Create("sea", &Owner()).Add<Sea>().Show(battle_->pveMap->Mapmodel, map);

    things_ = SceneObject::Create("things", &Owner());
    texts_ = SceneObject::Create("texts", &Owner()).Add<FloatingTexts>();
    texts_->sortingOrder = field::kNumbers;
    texts_->Owner().layer = field::kSignLayer;
    sounds_ = SceneObject::Create("sounds", &Owner()).Add<FieldSounds>();
    FastMoveCameraTo(battle_->BaseArea->position);
    ShowNewThings();
}

void FieldView::FastMoveCameraTo(Vec2 at) {
    camera_->LookAt(at);
}

void FieldView::Reveal(Vec2 place, Rect part) {
    const Vec2 at = camera_->ScreenAt(place);
    const Vec2 wanted{std::clamp(at.x, part.x, part.Right()), std::clamp(at.y, part.y, part.Top())};
    if (at == wanted) return;
    const Vec2 now = GroundAt(Screen::size * 0.5f);
    tween::Value<Vec2>(
        now, now + GroundAt(at) - GroundAt(wanted), 0.5f, [this](Vec2 middle) { FastMoveCameraTo(middle); }, this)
        .SetUnscaled();
}

Vec2 FieldView::GroundAt(Vec2 screen) const {
    return camera_->GroundAt(screen);
}

Vec2 FieldView::ScreenAt(Vec2 ground) const {
    return camera_->ScreenAt(ground);
}

// ---- What is seen

void FieldView::ShowNewThings() {
    int newest = newest_;
    const auto show = [&](const auto& things, auto&& create) {
        for (auto* thing : things) {
            if (thing->InstanceId() <= newest_) continue;
            create(*thing);
            newest = std::max(newest, thing->InstanceId());
        }
    };
    show(battle_->Builds(), [&](auto& build) { builds_.emplace_back(BuildView::Create(build, *things_)); });
    show(battle_->Slots(), [&](auto& slot) { slots_.emplace_back(SlotView::Create(slot, *things_)); });
    show(battle_->Units(), [&](auto& unit) { pieces_.emplace_back(PieceView::Create(unit, *things_)); });
    show(battle_->Objects(), [&](auto& thing) { ObjectView::Create(thing, *things_); });
    show(battle_->Miners(), [&](auto& miner) { MinerView::Create(miner, *things_); });
    show(battle_->Boxes(), [&](auto& box) { BoxView::Create(box, *things_); });
    newest_ = newest;

    const auto forget = [](auto& views) { std::erase_if(views, [](const auto& view) { return !view; }); };
    forget(pieces_);
    forget(builds_);
    forget(slots_);
    for (const auto& slot : slots_) slot->Owner().SetActive(slotsShown_);
}

// Whether what is written there is about somebody of the player's.
bool FieldView::IsOurs(Vec2 at) const {
    for (const maze::BuildC* build : battle_->Builds()) {
        if (build->position == at) return build->team == maze::BattleTeam::BlueTeam;
    }
    constexpr float overHead = 1.5f;
    const auto anybody = [](const maze::UnitC&) { return true; };
    const maze::UnitC* unit = battle_->grid.Nearest(maze::BattleTeam::None, at - Vec2{0, overHead}, 0.2f, anybody);
    return unit && unit->team == maze::BattleTeam::BlueTeam;
}

void FieldView::Burst(const std::string& effect, Vec2 at) {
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

void FieldView::Celebrate(const battle::Thing& area) {
    SoundSystem::Instance().Play("CAPTURE", SoundLayer::UI);
    for (const char* effect : {"ring", "confetti"}) {
        auto& burst = ParticleEffect::Spawn(effect, things_.Get(), {area.position.x, area.position.y + 3, 0});
        burst.pixelsPerUnit = field::kArt / 2;
        burst.sortingOrder = field::kNumbers;
    }
}

void FieldView::ShowHappenings() {
    for (const Happening& happening : MazeBattle::Instance().Happenings()) {
        switch (happening.kind) {
            case Happening::Kind::Text:
                texts_->Say(happening, IsOurs(happening.at));
                break;
            case Happening::Kind::Effect:
                Burst(happening.text, happening.at);
                break;
            case Happening::Kind::Sound:
                sounds_->Play(happening.text, happening.on ? GroundAt(Screen::size * 0.5f) : happening.at);
                break;
            case Happening::Kind::Flash:
                for (const auto& piece : pieces_) {
                    if (piece->Unit() && piece->Unit().Get() == happening.on.Get()) piece->Struck(happening.at);
                }
                break;
            case Happening::Kind::Capture:
                if (happening.on) Celebrate(*happening.on);
                break;
            default:
                break;
        }
    }
}

// Who builds or opens a chest is heard until he is done.
void FieldView::SoundWork() {
    if (MazeBattle::Instance().Stopped() || battle_->isGameOver) return;
    for (const maze::BuildC* build : battle_->Builds()) {
        if (build->isInUpdate) sounds_->KeepOn(*build, "build");
    }
    for (const maze::EmptyBuildC* slot : battle_->Slots()) {
        if (slot->rising) sounds_->KeepOn(*slot, "build");
    }
    for (const maze::ChallengePosC* box : battle_->Boxes()) {
        if (box->isInOpening) sounds_->KeepOn(*box, "rattle");
    }
}

// A panel is read over a quiet picture.
void FieldView::ShowSigns() {
    const bool shown = !MazeBattle::Instance().PanelOpen();
    signs_->SetActive(shown);
    camera_->ShowSigns(shown);
}

void FieldView::Update() {
    ShowNewThings();
    ShowHappenings();
    ShowSigns();
    SoundWork();
    TakeTouches();
}

// ---- Touches

maze::HeroUnitC* FieldView::HeroAt(Vec2 screen) const {
    constexpr float finger = 60;
    maze::HeroUnitC* nearest = nullptr;
    float least = finger;
    for (const auto& piece : pieces_) {
        maze::UnitC* unit = piece->Unit().Get();
        if (!unit || !unit->RealHero() || unit->Dead() || unit->team != maze::BattleTeam::BlueTeam) continue;
        const float distance = (camera_->ScreenAt(unit->position + Vec2{0, 1}) - screen).Length();
        if (distance > least) continue;
        least = distance;
        nearest = static_cast<maze::HeroUnitC*>(unit);
    }
    return nearest;
}

bool FieldView::Tap(Vec2 screen) {
    const Vec2 at = GroundAt(screen);
    auto& hud = *MazeBattle::Instance().Hud().GetInChildren<BattleMainUI>();
    for (const auto& slot : slots_) {
        constexpr float finger = 66;
        const maze::EmptyBuildC* place = slot->Slot().Get();
        if (slotsShown_ && place && place->Empty() && (camera_->ScreenAt(place->position) - screen).Length() < finger) {
            hud.ShowRing(*slot->Slot());
            return true;
        }
    }
    for (const maze::ChallengePosC* box : battle_->Boxes()) {
        constexpr float finger = 66;
        if (!box->AnimName.empty() && (camera_->ScreenAt(box->position + Vec2{0, 1}) - screen).Length() < finger) {
            hud.ShowChallenge(box->ownedAreaC);
            return true;
        }
    }
    // Who stands nearer hides who is behind him.
    maze::BuildC* nearest = nullptr;
    for (const auto& view : builds_) {
        maze::BuildC* build = view->Build().Get();
        if (!build || !view->Area().Contains(at) || !view->TakesTaps()) continue;
        const bool theirCastle = build == build->ownedAreaC.mainBuildC && build->ownedAreaC.IsUnlock;
        if (build->team != maze::BattleTeam::BlueTeam && !theirCastle) continue;
        if (!nearest || build->position.y < nearest->position.y) nearest = build;
    }
    if (!nearest) return false;
    if (nearest->team == maze::BattleTeam::BlueTeam)
        hud.ShowRing(*nearest);
    else
        hud.ShowChallenge(nearest->ownedAreaC);
    return true;
}

void FieldView::EndTouch(Vec2 at) {
    maze::HeroUnitC* const hero = held_.Get();
    held_ = nullptr;
    // Whoever stands on something does not keep the player from it.
    const bool taken = !moved_ && !EventSystem::Current().OverUI(at) && Tap(at);
    if (!hero) return;
    if (taken)
        hero->DragUpCancel();
    else
        hero->DragUp(GroundAt(at));
}

void FieldView::TakeTouches() {
    const EventSystem& events = EventSystem::Current();
    constexpr float notch = 0.88f;
    if (events.Wheel() != 0 && canDrag_ && !events.OverUI(events.Position()))
        camera_->Zoom(std::pow(notch, events.Wheel()), events.Position());
    // Who falls in his hand leaves him the map.
    if (held_ && held_->Dead()) held_ = nullptr;
    for (const auto& [pointer, touch] : events.Touches()) {
        const auto finger = std::ranges::find(fingers_, pointer, &Finger::pointer);
        if (touch.pressed) {
            if (finger != fingers_.end() || fingers_.size() == 2 || events.OverUI(touch.position)) continue;
            fingers_.push_back({pointer, touch.position});
            moved_ = fingers_.size() > 1;
            // Two fingers mean the map, not him.
            if (moved_ && held_) std::exchange(held_, nullptr)->DragUpCancel();
            if (moved_) continue;
            pressedAt_ = touch.position;
            held_ = HeroAt(touch.position);
            if (held_) held_->DragDown();
        } else if (finger != fingers_.end() && finger->at != touch.position) {
            if ((touch.position - pressedAt_).Length() > EventSystem::kDragDistance) moved_ = true;
            if (canDrag_ && moved_ && !held_) {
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
        if (!touch.released || finger == fingers_.end()) continue;
        fingers_.erase(finger);
        if (fingers_.empty()) EndTouch(touch.position);
    }
}
