#include "screens/battle/field/FieldView.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "battle/maze/buildings/BaseCityBuildC.h"
#include "battle/maze/orders/Orders.h"
#include "battle/maze/units/HeroUnitC.h"
#include "client/core/SoundSystem.h"
#include "engine/anim/ParticleEffect.h"
#include "engine/render/Screen.h"
#include "engine/ui/EventSystem.h"
#include "screens/battle/MazeBattle.h"
#include "screens/battle/common/Elbowroom.h"
#include "screens/battle/common/Scale.h"
#include "screens/battle/common/Sea.h"
#include "screens/battle/field/AreaSign.h"
#include "screens/battle/field/AreaView.h"
#include "screens/battle/field/BoxView.h"
#include "screens/battle/field/BuildView.h"
#include "screens/battle/field/MinerView.h"
#include "screens/battle/field/ObjectView.h"
#include "screens/battle/field/PieceView.h"
#include "screens/battle/hud/AttackPointers.h"
#include "screens/battle/hud/BattleMainUI.h"
#include "screens/battle/hud/BuildHUDUI.h"

using namespace engine;
using battle::Happening;
using RQFramework::SoundLayer;
using RQFramework::SoundSystem;

namespace {

// The rules' plain colours are too dark to read on a meadow.
Color Readable(Color color, bool ours) {
    if (color == battle::colors::red) return Color::Hex(ours ? 0xff8f7d : 0xffffff);
    if (color == battle::colors::magic) return Color::Hex(ours ? 0xff8fc8 : 0xdcc4ff);
    if (color == battle::colors::green) return Color::Hex(0x9dff7a);
    if (color == battle::colors::grey) return Color::Hex(0xdde3ee);
    return color;
}

bool IsOurs(const battle::Thing* thing) {
    return thing && static_cast<const maze::FieldThing*>(thing)->team == maze::BattleTeam::BlueTeam;
}

// A bridge bears the whole of a piece, not just its middle. Who walks `there` is on one, or about to be, and is seen at
// `at`. From ashore the way narrows like a funnel, so that nobody has to leap around the corner.
Vec2 OnBridge(const maze::MiGongManager& battle, Vec2 there, Vec2 at, float room) {
    constexpr float half = maze::kRoadWidth / 2, rim = 0.1f, shore = 1, funnel = 4;
    // Areas lie in rows and columns.
    const Vec2 away = there - battle.BaseArea->position;
    const Vec2 in{std::remainder(away.x, maze::kAreaWidth), std::remainder(away.y, maze::kAreaHeight)};
    const Vec2 toWater{maze::kLand.Right() + shore - std::abs(in.x), maze::kLand.Top() + shore - std::abs(in.y)};
    const auto keep = [room](float& at, float middle, float width, float toWater) {
        const float most = std::max(half - width * room, 0.0f) + std::max(toWater, 0.0f);
        at = std::clamp(at, middle - most, middle + most);
    };
    // He is broader than deep.
    if (std::abs(in.x) < half + rim && toWater.y < funnel)
        keep(at.x, there.x - in.x, 0.8f, toWater.y);
    else if (std::abs(in.y) < half + rim && toWater.x < funnel)
        keep(at.y, there.y - in.y, 0.35f, toWater.x);
    return at;
}

}  // namespace

void FieldView::Awake() {
    BattleField::Awake();
    battle_ = &MazeBattle::Instance().Battle();
    for (const auto& area : battle_->areaCList) {
        AreaView& view = AreaView::Create(*area, Owner());
        areaSigns_.emplace_back(AreaSign::Create(*area, Signs(), view.SignPlace()));
    }
    const Vec2 first = battle_->areaCList.front()->position, last = battle_->areaCList.back()->position;
    const Vec2 corner{first.x - maze::kAreaWidth / 2, last.y - maze::kAreaHeight / 2};
    const auto areas = static_cast<float>(battle_->mapSize);
    const Rect map{corner.x, corner.y, areas * maze::kAreaWidth, areas * maze::kAreaHeight};
    Camera().SetMap(map);
    Camera().RestoreSize();
    SceneObject::Create("sea", &Owner()).Add<Sea>().Show(battle_->pveMap->Mapmodel, map);

    FastMoveCameraTo(battle_->BaseArea->position);
    ShowNewThings();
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
    show(battle_->Builds(), [&](auto& build) { builds_.emplace_back(BuildView::Create(build, Things())); });
    show(battle_->Slots(), [&](auto& slot) { slots_.emplace_back(SlotView::Create(slot, Things())); });
    show(battle_->Units(), [&](auto& unit) { pieces_.emplace_back(PieceView::Create(unit, Things())); });
    show(battle_->Objects(), [&](auto& thing) { ObjectView::Create(thing, Things(), PieceOf(thing.carrier.Get())); });
    show(battle_->Miners(), [&](auto& miner) { MinerView::Create(miner, Things()); });
    show(battle_->Boxes(), [&](auto& box) { BoxView::Create(box, Things()); });
    newest_ = newest;

    const auto forget = [](auto& views) { std::erase_if(views, [](const auto& view) { return !view; }); };
    forget(pieces_);
    forget(builds_);
    forget(slots_);
    for (const auto& slot : slots_) slot->Owner().SetActive(slotsShown_);
}

PieceView* FieldView::PieceOf(const battle::Thing* thing) const {
    if (!thing) return nullptr;
    const auto piece =
        std::ranges::find_if(pieces_, [&](const auto& one) { return one && one->Unit().Get() == thing; });
    return piece == pieces_.end() ? nullptr : piece->Get();
}

Rect FieldView::SignOf(const maze::AreaC& area) const {
    const auto& sign = areaSigns_.at(static_cast<size_t>(area.AreaId - 1));
    return sign ? sign->Covers() : Rect{};
}

void FieldView::Celebrate(const battle::Thing& area) {
    taken_ = &area;
    takenAt_ = World::Current().clock.UnscaledTime();
    SoundSystem::Instance().Play("CAPTURE", SoundLayer::UI);
    for (const char* effect : {"ring", "confetti"}) {
        auto& burst = ParticleEffect::Spawn(effect, &Things(), {area.position.x, area.position.y + 3, 0});
        burst.pixelsPerUnit = field::kArt / 2;
        burst.sortingOrder = field::kNumbers;
    }
}

// Nobody has seen yet what goes on there.
bool FieldView::UnderClouds(Vec2 at) const {
    return std::ranges::any_of(battle_->areaCList, [&](const auto& area) {
        return !area->IsUnlock && maze::kLand.Contains(at - area->position);
    });
}

void FieldView::ShowHappenings() {
    for (const Happening& happening : MazeBattle::Instance().Happenings()) {
        const bool isSeen = happening.kind == Happening::Kind::Text || happening.kind == Happening::Kind::Effect;
        if (isSeen && UnderClouds(happening.on ? happening.on->position : happening.at)) continue;
        PieceView* const piece = PieceOf(happening.on.Get());
        const Vec2 seenAt = piece ? happening.at + piece->aside : happening.at;
        switch (happening.kind) {
            case Happening::Kind::Text:
                Texts().Say(happening.text, seenAt, Readable(happening.color, IsOurs(happening.on.Get())),
                            happening.size, happening.icon);
                break;
            case Happening::Kind::Effect:
                Burst(happening.text, seenAt);
                break;
            case Happening::Kind::Sound:
                Sounds().Play(happening.text, happening.on ? GroundAt(Screen::size * 0.5f) : happening.at);
                break;
            case Happening::Kind::Flash:
                if (piece) piece->Struck(happening.at);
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
        if (build->isInUpdate) Sounds().KeepOn(build->InstanceId(), build->position, "build");
    }
    for (const maze::EmptyBuildC* slot : battle_->Slots()) {
        if (slot->rising) Sounds().KeepOn(slot->InstanceId(), slot->position, "build");
    }
    for (const maze::TreasureBox* box : battle_->Boxes()) {
        if (box->isInOpening) Sounds().KeepOn(box->InstanceId(), box->position, "rattle");
    }
}

// Whoever hammers at a castle stands before it, not in it; and who passes behind it stays behind.
void FieldView::SpreadPieces() {
    std::vector<field::Standing> standing;
    for (const auto& piece : pieces_) {
        const maze::UnitC* unit = piece->Unit().Get();
        standing.push_back({piece->Home(), piece->aside, unit && !unit->Dead() ? piece->Room() : 0});
    }
    for (const maze::BuildC* build : battle_->Builds()) {
        if (build != build->ownedAreaC.mainBuildC) continue;
        // It is broader than deep, as two who stand side by side.
        constexpr float half = 1.7f, apart = 0.9f, walls = 0.6f;
        for (const float side : {-apart, apart})
            standing.push_back({build->position + Vec2{side, walls}, {}, half, true});
    }
    field::MakeRoom(standing, World::Current().clock.DeltaTime());
    // Nobody steps aside into the sea. Where a bridge begins, his place on the ground changes faster than he does.
    // Who stands only edges away, or he would skate.
    struct Gait {
        float pace, haste;
    };
    constexpr Gait running{14, 1}, standingStill{0.8f, 0.1f};
    const float seconds = World::Current().clock.DeltaTime();
    for (size_t i = 0; i < pieces_.size(); ++i) {
        const Vec2 at = standing[i].at, before = pieces_[i]->aside;
        // Where his way leads over a bridge he goes there too, rather than stop at the shore beside it.
        const float room = pieces_[i]->Room();
        const Vec2 wanted = OnBridge(*battle_, at, at + standing[i].aside, room);
        const Vec2 seen = battle_->walk.Nearest(wanted, 4).value_or(at);
        const Vec2 step = OnBridge(*battle_, seen, seen, room) - at - before;
        const auto [pace, haste] = pieces_[i]->Runs() ? running : standingStill;
        pieces_[i]->aside = before + step * std::min(pace * seconds / std::max(step.Length(), 0.01f), haste);
    }
}

void FieldView::Update() {
    ShowNewThings();
    SpreadPieces();
    ShowHappenings();
    SoundWork();
    BattleField::Update();
}

// ---- Touches

maze::HeroUnitC* FieldView::HeroAt(Vec2 screen) const {
    constexpr float finger = 60;
    maze::HeroUnitC* nearest = nullptr;
    float least = finger;
    for (const auto& piece : pieces_) {
        maze::UnitC* unit = piece->Unit().Get();
        if (!unit || !unit->RealHero() || unit->Dead() || unit->team != maze::BattleTeam::BlueTeam) continue;
        const float distance = (ScreenAt(piece->Place() + Vec2{0, 1}) - screen).Length();
        if (distance > least) continue;
        least = distance;
        nearest = static_cast<maze::HeroUnitC*>(unit);
    }
    return nearest;
}

const maze::AreaC* FieldView::ToldOfAt(Vec2 screen) const {
    const auto& marks = *MazeBattle::Instance().Orders().Owner().Get<AttackPointers>();
    if (const maze::AreaC* marked = marks.CastleAt(screen)) return marked;
    for (size_t i = 0; i < areaSigns_.size(); ++i) {
        if (areaSigns_[i] && areaSigns_[i]->IsAt(screen)) return battle_->areaCList[i].get();
    }
    return nullptr;
}

// A mark or sign leads to its castle, wherever it stands. From near by his own signs only hide a place at home.
Vec2 FieldView::GoalAt(Vec2 screen) const {
    const Vec2 at = GroundAt(screen);
    const maze::AreaC* area = ToldOfAt(screen);
    if (!area || (area->team == maze::BattleTeam::BlueTeam && CameraSize() < field::kFarAbove)) return at;
    return area->mainBuildC->SpawnPoint();
}

void FieldView::Tap(Vec2 screen, double seconds) {
    // The second click of a double click is for him who has just been sent.
    if (std::exchange(sent_, false) && EventSystem::Current().TapsAgain()) return;
    // Beside his heroes' pictures nothing lies between the ring and the map.
    if (auto* ring = MazeBattle::Instance().Orders().Ring()) {
        if (!EventSystem::Current().TapsAgain()) ring->PutAway();
        return;
    }
    if (ToldOfAt(screen) && SendChosen(GoalAt(screen))) return;
    if (std::ranges::any_of(areaSigns_, [&](const auto& sign) { return sign && sign->Tap(screen); })) return;

    const Vec2 at = GroundAt(screen);
    BattleMainUI& hud = MazeBattle::Instance().Orders();
    const maze::HeroUnitC* chosen = Chosen();
    // Of chests and slots that lie side by side he means the nearer.
    float finger = 66;
    const auto meant = [&](Vec2 place) {
        const float distance = (ScreenAt(place) - screen).Length();
        if (distance >= finger) return false;
        finger = distance;
        return true;
    };
    // Who is chosen shall get there, unless the player hits the very place to build; from far above he can't, and where
    // his land is attacked he sends help. A castle that falls under his finger was still theirs when he aimed.
    constexpr double moment = 1;
    const auto isOn = [&](const battle::Thing* land) { return maze::kLand.Contains(at - land->position); };
    const bool helps = std::ranges::any_of(battle_->orders->beAttackList, isOn) ||
                       (taken_ && isOn(taken_) && World::Current().clock.UnscaledTime() < takenAt_ + moment + seconds);
    const auto builds = [&](Vec2 place) {
        constexpr float itself = 1.8f;
        return !chosen || (!helps && CameraSize() < field::kFarAbove && (place - at).Length() < itself);
    };
    maze::EmptyBuildC* slot = nullptr;
    for (const auto& view : slots_) {
        maze::EmptyBuildC* place = view->Slot().Get();
        if (slotsShown_ && place && place->Empty() && builds(place->position) && meant(place->position)) slot = place;
    }
    const maze::TreasureBox* chest = nullptr;
    for (const maze::TreasureBox* box : battle_->Boxes()) {
        if (!box->AnimName.empty() && meant(box->position + Vec2{0, 1})) chest = box;
    }
    // From far above the castle beside them lies under the finger too.
    const bool toCastle = std::ranges::any_of(builds_, [&](const auto& view) {
        const maze::BuildC* build = view->Build().Get();
        return build && build == build->ownedAreaC.mainBuildC && view->Area().Contains(at) &&
               meant(build->position + Vec2{0, 1});
    });
    if (toCastle) {
        slot = nullptr;
        chest = nullptr;
    }
    if (chest) {
        if (!SendChosen(chest->position)) hud.ShowChallenge(chest->ownedAreaC);
        return;
    }
    if (slot) return hud.ShowRing(*slot);
    // Who stands nearer hides who is behind him.
    maze::BuildC* nearest = nullptr;
    for (const auto& view : builds_) {
        maze::BuildC* build = view->Build().Get();
        if (!build || !view->Area().Contains(at) || !view->TakesTaps()) continue;
        const bool theirCastle = build == build->ownedAreaC.mainBuildC && build->ownedAreaC.IsUnlock;
        if (build->team == maze::BattleTeam::BlueTeam ? !builds(at) : !theirCastle) continue;
        if (!nearest || build->position.y < nearest->position.y) nearest = build;
    }
    if (!nearest) {
        // A tap on the chosen one himself doesn't stop him.
        constexpr float himself = 1.5f;
        if (chosen && (chosen->position + Vec2{0, 1} - at).Length() > himself) SendChosen(at);
    } else if (nearest->team == maze::BattleTeam::BlueTeam) {
        hud.ShowRing(*nearest);
    } else if (!SendChosen(nearest->ownedAreaC.mainBuildC->SpawnPoint())) {
        hud.ShowChallenge(nearest->ownedAreaC);
    }
}

maze::HeroUnitC* FieldView::Chosen() const {
    const maze::HeroOptUIItem* slot = battle_->orders->FindOptUIItem(battle_->data.selectHeroHeadHeroId);
    return slot ? slot->heroUnitC.Get() : nullptr;
}

bool FieldView::SendChosen(Vec2 at) {
    maze::HeroUnitC* hero = Chosen();
    if (hero && !PullsPictureOf(*hero)) hero->OnClickUp(at);
    sent_ = hero;
    return hero;
}

void FieldView::Pull(maze::HeroUnitC& hero, int finger) {
    // He leaves the hand that lies on him.
    if (held_ == &hero) held_ = nullptr;
    Take(hero, finger);
}

bool FieldView::PullsPictureOf(const maze::HeroUnitC& hero) const {
    return hero.isDragging && held_ != &hero;
}

void FieldView::Take(maze::HeroUnitC& hero, int finger) {
    hero.DragDown();
    if (PieceView* piece = PieceOf(&hero)) piece->pulledBy = finger;
}

bool FieldView::Hold(Vec2 screen) {
    // Nobody means whom a sign hides.
    maze::HeroUnitC* const hero = ToldOfAt(screen) ? nullptr : HeroAt(screen);
    if (!hero || PullsPictureOf(*hero)) return false;
    LetGo();
    held_ = hero;
    return true;
}

void FieldView::Pull(int finger) {
    if (Holds() && !held_->isDragging) Take(*held_, finger);
}

void FieldView::LetBe() {
    if (Holds()) held_->LetGo();
}

// Who falls in his hand leaves him the map.
bool FieldView::Holds() const {
    return held_ && !held_->Dead();
}

void FieldView::Drop(Vec2 screen) {
    if (Holds()) held_->DragUp(GoalAt(screen));
    held_ = nullptr;
}

void FieldView::LetGo() {
    LetBe();
    held_ = nullptr;
}
