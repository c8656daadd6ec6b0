#include "screens/cards/board/UnitView.h"

#include <algorithm>
#include <cmath>

#include "battle/cards/fight/Attacks.h"
#include "battle/cards/fight/Leap.h"
#include "engine/render/DepthGroup.h"
#include "engine/scene/World.h"
#include "screens/battle/common/Paint.h"
#include "screens/cards/board/BoardView.h"

using namespace engine;
using cards::Side;
using Doing = cards::Unit::Fighting::Doing;

namespace {

constexpr float flashes = 0.1f, tips = 0.9f;  // seconds
constexpr float sidePerSecond = 7;            // how fast a piece catches up with where it belongs
// The puppet's bone "rider", in sizes of the boar.
constexpr Vec2 saddle{-0.1f, 0.64f};
constexpr float riderSize = 0.65f;

}  // namespace

UnitView& UnitView::Create(const cards::Unit& unit, BoardView& board, SceneObject& parent,
                           const std::optional<Stand>& waited) {
    SceneObject& piece = SceneObject::CreateAsleep(unit.role->Name, &parent);
    piece.Add<DepthGroup>().sortingOrder = field::kStanding;
    auto& view = piece.Add<UnitView>();
    view.unit_ = &unit;
    view.number_ = unit.InstanceId();
    view.board_ = &board;
    view.side_ =
        field::Picture(unit.side == Side::Player ? "CardField[sideBlue]" : "CardField[sideRed]", piece, {0, 0.12f}, -1);
    auto& puppet = SceneObject::Create("body", &piece).Add<Puppet>();
    puppet.SetPuppet("card");
    puppet.pixelsPerUnit = field::kArt;
    view.puppet_ = puppet;
    view.bar_ = piece.Add<LifeBar>();
    view.bar_->color = unit.side == Side::Player ? Color::Hex(0x6fe25c) : Color::Hex(0xff6a55);
    view.bar_->height = 0.1f;
    if (waited) {
        view.place_ = waited->at;
        view.scale_ = waited->size;
        view.placed_ = true;
    }
    view.Update();
    piece.SetActive(true);
    if (unit.side == Side::Player) puppet.Play("born").Then("idle");
    return view;
}

UnitView::Stand UnitView::OnTile() const {
    const cards::Tile::Squad& squad = *unit_->home->Units();
    const auto place = static_cast<size_t>(std::ranges::find(squad, unit_.Get()) - squad.begin());
    const size_t count = squad.size();
    // Wider than deep, as the tile is; those in front hide the feet of those behind.
    const size_t columns = count <= 4 ? (count + 1) / 2 + (count == 2)
                                      : static_cast<size_t>(std::ceil(std::sqrt(static_cast<float>(count) * 1.7f)));
    const size_t rows = (count + columns - 1) / columns, row = place / columns;
    const size_t inRow = row + 1 < rows ? columns : count - row * columns;
    const float size = count == 1    ? 1.6f
                       : count == 2  ? 1.35f
                       : count <= 4  ? 1.12f
                       : count <= 8  ? 0.92f
                       : count <= 18 ? 0.76f
                                     : 0.62f;
    const float across = std::min(1.02f * size, 2.3f / static_cast<float>(columns));
    const float along = std::min(0.68f * size, 1.3f / static_cast<float>(rows));
    const Vec2 middle = ground::Ground::PlaceOf(unit_->home->cell) + Vec2{0, -0.38f};
    return {middle + Vec2{(static_cast<float>(place % columns) - static_cast<float>(inRow - 1) / 2) * across,
                          (static_cast<float>(rows - 1) / 2 - static_cast<float>(row)) * along},
            size};
}

// Converts have no tile, and beside the board is the sea: they wait on the field, where the bridge ends.
UnitView::Stand UnitView::AtBridge() const {
    std::vector<cards::Unit*> converts = CardRun::Instance().Run().Units(Side::Player).List();
    std::erase_if(converts, [](const cards::Unit* unit) { return !unit->converted; });
    const auto place = static_cast<size_t>(std::ranges::find(converts, unit_.Get()) - converts.begin());
    return {ground::InCamp(place, converts.size())};
}

UnitView::Stand UnitView::Saddle() const {
    const float forward = puppet_->transform().LocalScale().x < 0 ? -1 : 1;
    return {place_ + Vec2{forward * saddle.x, saddle.y} * size_, riderSize * size_};
}

// The pair is one piece: so he hops, turns and tips over with it, and nobody comes between them.
void UnitView::SitOn(UnitView* boar) {
    if (boar_.Get() == boar) return;
    if (boar_) boar_->puppet_->SetBoneSprite("rider", nullptr);
    boar_ = boar;
    if (boar_) boar_->puppet_->SetBoneSprite("rider", look_.picture);
    puppet_->Owner().SetActive(!boar_);
}

void UnitView::Struck() {
    if (boar_) return boar_->Struck();
    if (struck_ <= kBetweenFlashes) struck_ = 1;
}

float UnitView::Room() const {
    if (!unit_ || unit_->dead || unit_->fight.mount) return 0;
    // Squads march to their places in file.
    const bool marches = unit_->side == Side::Player && !unit_->fight.inLine;
    // A rider would hide the boar behind his own.
    return marches ? 0 : (unit_->fight.rider ? 0.72f : 0.36f) * size_;
}

UnitView::Stand UnitView::InFight() {
    const cards::Fight& fight = *CardRun::Instance().Run().fight;
    // Enemies and converts are on the field before the rules lead them there.
    const bool comes = (unit_->side == Side::Enemy || unit_->converted) && !unit_->fight.inLine &&
                       fight.stage == cards::Fight::Stage::Forming;
    const Vec2 place = glide_.At(board_->Map().PlaceOf(comes ? unit_->fight.slot : unit_->position));
    // The rules know no water between board and field: a thief lands in it, and others go for him there. Only who
    // comes from the board or goes for the castle crosses it, and he doesn't stop halfway.
    const bool walks = unit_->fight.doing == Doing::Walks;
    const bool crosses = !unit_->fight.inLine || (walks && (!ashore_ || fight.toTheCastle));
    ashore_ = comes || (!crosses && place.x > ground::Ground::kLastRow);
    const Vec2 at = ground::OnLand(place, aside, ashore_);
    const float riding = unit_->fight.rider ? 1.35f : 1;
    // A few are seen from nearer than a crowd.
    const size_t all = CardRun::Instance().Run().AllUnits().size();
    return {at, riding * (all < 16 ? 1.7f : all < 50 ? 1.45f : all < 120 ? 1.25f : 1.05f)};
}

// His stroke falls with the blow: he draws back for it, but not for a first one, which nobody sees coming.
void UnitView::Act(bool moves) {
    constexpr float pace = 1.7f, drawsBackFor = 0.3f / pace;  // of the clip "attack"
    const cards::GameManager& run = CardRun::Instance().Run();
    const cards::Unit::Fighting& fight = unit_->fight;
    const bool blow = fight.sinceBlow < std::exchange(sinceBlow_, fight.sinceBlow) && fight.doing == Doing::Strikes;
    // Others may push him aside meanwhile. But when his enemy is gone before the blow, he runs after the next, and
    // after the last one he lowers his weapon.
    const bool over = run.fight && run.fight->stage == cards::Fight::Stage::Over;
    const bool inVain = (fight.doing == Doing::Walks || over) && fight.sinceBlow > drawsBackFor;
    const std::string& clip = puppet_->CurrentClip();
    const bool strikes = clip == "attack" || clip == "strike";
    if (clip == "born" && !moves) return;
    if (blow && clip != "attack")
        puppet_->Play("strike", false, pace).Then("idle");
    else if (!strikes && cards::UntilBlow(run, *unit_) <= drawsBackFor)
        puppet_->Play("attack", false, pace).Then("idle");
    else if (strikes ? inVain : moves != (clip == "run"))
        puppet_->Loop(moves ? "run" : "idle", moves ? 1.25f : 1);
}

// Others may have pushed him out of the stone's ring or into it: whom it will hit is told at his feet.
bool UnitView::StoneComes() const {
    return std::ranges::any_of(CardRun::Instance().Run().fight->stones,
                               [&](const cards::Stone& stone) { return stone.Covers(unit_->position); });
}

void UnitView::ShowMarks() {
    const cards::GameManager& run = CardRun::Instance().Run();
    const bool fights = CardRun::Instance().Fight() != nullptr;
    const bool crowd = run.AllUnits().size() > 60 && look_.size < 1.5f;
    // Rider and boar have one life, and the boar shows it. It may be a rounding short of full without a wound.
    const bool wounded = unit_->hp < 0.9999f * unit_->MaxHp();
    bar_->shown = fights && !crowd && !unit_->dead && !unit_->fight.mount && wounded;
    bar_->width = 0.7f * size_;
    bar_->offset = {0, (unit_->fight.rider ? saddle.y + riderSize : 1.1f) * size_};
    bar_->Show(std::max(unit_->hp, 0.0f) / std::max(unit_->MaxHp(), 1.0f));
    side_->Owner().SetActive((fights || unit_->converted) && !unit_->dead && !unit_->fight.mount);
    const bool aimed = fights && unit_->side == Side::Enemy && StoneComes();
    if (std::exchange(aimed_, aimed) != aimed)
        side_->sprite = Assets::Current().Sprite(aimed ? "CardField[sideAimed]" : "CardField[sideRed]");
    const bool vined = unit_->fight.vined && !unit_->dead;
    if (vined && !vines_) vines_ = field::Picture("CardField[vines]", Owner(), {0, 0.25f}, 2);
    if (vines_) vines_->Owner().SetActive(vined);
    puppet_->color = struck_ > 0                          ? Color::Hex(0xff0000)
                     : unit_->fight.poison > 0            ? Color::Hex(0xb4f07a)
                     : unit_->enchantments.armourLeft > 0 ? Color{0.8f, 0.8f, 1, 1}
                                                          : Color{};
    // Rebels would look like his own.
    puppet_->grey = unit_->side == Side::Enemy && run.fight && run.fight->people == run.setup.king ? 1 : 0;
}

void UnitView::Fall() {
    if (!falls_) {
        falls_ = true;
        fallen_ = 0;
        puppet_->Play("dead");
        puppet_->color = {};
        side_->Owner().SetActive(false);
        bar_->shown = false;
        if (vines_) vines_->Owner().SetActive(false);
    }
    fallen_ += World::Current().clock.DeltaTime();
    puppet_->Owner().SetActive(!Gone() && !boar_);
}

bool UnitView::Gone() const {
    return falls_ && fallen_ >= tips;
}

void UnitView::Update() {
    if (!unit_ || unit_->dead) {
        Fall();
        // Who tips over at the end of a fight is seen to its end.
        if (!unit_ && (Gone() || !CardRun::Instance().Run().fight)) Owner().Destroy();
        return;
    }
    if (std::exchange(falls_, false)) {
        puppet_->Owner().SetActive(true);
        puppet_->Play("born").Then("idle");
        placed_ = false;
        struck_ = 0;  // by the blow that felled him
    }
    if (shown_ != unit_->role || shownKind_ != unit_->kind) {
        shown_ = unit_->role;
        shownKind_ = unit_->kind;
        look_ = LookOf(*unit_);
        puppet_->SetBoneSprite("body", look_.picture);
    }
    Move(World::Current().clock.DeltaTime());
    ShowMarks();
    // At its own pace, however fast the battle runs, or it would flicker.
    struck_ = std::max(struck_ - World::Current().clock.UnscaledDeltaTime() / flashes, kBetweenFlashes);
}

// To where he belongs now. Nobody jumps from his tile into the fight or back, onto a boar or over the water, nor aside
// when his squad grows.
void UnitView::Move(float seconds) {
    const bool fights = CardRun::Instance().Fight() != nullptr;
    const bool waits = !fights && unit_->side == Side::Enemy && CardRun::Instance().Run().fight;
    UnitView* const boar = board_->Of(unit_->fight.mount.Get());
    const bool wasAshore = ashore_;
    const Stand stand = boar               ? boar->Saddle()
                        : fights           ? InFight()
                        : waits            ? Stand{place_, scale_}
                        : unit_->home      ? OnTile()
                        : unit_->converted ? AtBridge()
                                           : Stand{board_->Map().PlaceOf(unit_->position)};
    const bool mounts = !std::exchange(rode_, boar != nullptr) && boar;
    const Vec2 before = place_;
    // By the rules the water is too narrow for more than a step.
    const bool crosses = !boar && std::max(before.x, stand.at.x) > ground::Ground::kBoardEnd &&
                         std::min(before.x, stand.at.x) < ground::Ground::kAshore;
    if (placed_ && (fights != fought_ || !fights || mounts || ashore_ != wasAshore || crosses))
        behind_ = before - stand.at;
    const float share = placed_ ? std::exp(-sidePerSecond * seconds) : 0;
    behind_ = behind_ * share;
    scale_ = Lerp(stand.size, scale_, share);
    size_ = look_.size * scale_;
    fought_ = fights;
    place_ = stand.at + behind_;
    if (crosses || (fights && !ashore_ && !boar)) place_ = ground::OverBridge(place_);
    const bool walks = placed_ && (place_ - before).Length() > 0.4f * seconds && seconds > 0;
    placed_ = true;
    transform().SetLocalPosition({place_.x, place_.y, 0});
    constexpr float seated = 0.15f;
    SitOn(behind_.Length() < seated ? boar : nullptr);
    Act(walks);
    Turn();
    // Of a thief who leaps not even the disc is left.
    const float whole = 1 - Vanishing();
    transform().SetLocalScale({whole, whole, 1});
    puppet_->transform().SetLocalScale({left_ != look_.looksLeft ? -size_ : size_, size_, 1});
    side_->transform().SetLocalScale({size_ * 0.58f, size_ * 0.58f, 1});
}

// Towards whom he fights, by where both are seen: others push them aside.
void UnitView::Turn() {
    const cards::Fight* fight = CardRun::Instance().Fight();
    const cards::Unit* target = unit_->fight.target.Get();
    if (const UnitView* enemy = target && !target->dead ? board_->Of(target) : nullptr) {
        // He doesn't turn to and fro for one who stands right behind him.
        constexpr float clear = 0.15f;
        const float away = enemy->place_.x - place_.x;
        if (std::abs(away) > clear) left_ = away < 0;
    } else if (!fight || fight->stage < cards::Fight::Stage::Fighting || fight->toTheCastle) {
        const bool goesHome = !fight && behind_.x > 1;
        left_ = unit_->side == Side::Enemy || goesHome;
    }
}

// How much of a thief isn't there while he leaps, 0 to 1.
float UnitView::Vanishing() const {
    const float leaping = unit_->fight.leaping;
    if (leaping < cards::kVanishSeconds) return leaping / cards::kVanishSeconds;
    return std::max(cards::kLeapSeconds - leaping, 0.0f) / (cards::kLeapSeconds - cards::kVanishSeconds);
}
