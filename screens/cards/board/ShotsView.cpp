/*
 * Draws what flies through a fight: arrows, stones, and the bolts of lightning or healing. Arrows
 * are read from the fight at each Draw and moved on by the time since the last tick, so that they
 * glide between the steps of the rules. Stones are copied by Follow during Update, which compares
 * them with the last picture and puts those that came down into fallen_. Bolts enter through
 * Flash, live by their own age and follow the views at their ends.
 */
#include "screens/cards/board/ShotsView.h"

#include <cmath>

#include "engine/assets/Assets.h"
#include "engine/render/Painter.h"
#include "engine/scene/World.h"
#include "screens/battle/common/Scale.h"
#include "screens/cards/CardRun.h"
#include "screens/cards/board/BoardView.h"
#include "screens/cards/board/UnitView.h"

using namespace engine;
using cards::Kind;

namespace {

SpritePtr Art(const char* name) {
    return Assets::Current().Sprite(std::string("CardField[") + name + "]");
}

// Turned to where it flies.
void DrawFlying(Painter& painter, const Affine2& place, const Sprite& sprite, Vec2 at, Vec2 way, float size,
                float alpha) {
    // The lower bound avoids dividing by zero. The picture's own x axis is laid along the flight,
    // so the art has to point that way.
    const float length = std::max(way.Length(), 0.001f), scale = size / field::kArt;
    const Vec2 along = way * (scale / length);
    painter.Draw(place * Affine2{along, {-along.y, along.x}, at}, sprite.Area(), sprite, {{1, 1, 1, alpha}});
}

const char* ArrowOf(const cards::Arrow& arrow) {
    switch (arrow.from) {
        case Kind::Mage:
            return "magic";
        case Kind::Shaman:
            return "inkdrop";
        default:
            return "arrow";
    }
}

const char* StoneOf(const cards::Stone& stone) {
    if (!stone.hit.byBuilding) return "stone";
    switch (stone.hit.byBuilding->kind) {
        case Kind::Mycelium:
            return "bullet";
        case Kind::DistributionTower:
            return "coin";
        default:
            return "stone";
    }
}

}  // namespace

// The end moves with the unit while its view exists; otherwise the fixed place is used.
Vec2 ShotsView::End::Seen() const {
    return piece ? piece->Middle() : place;
}

bool ShotsView::End::Fell() const {
    // An end without a view counts as fallen too. A healing bolt therefore needs a living unit at
    // both ends, or the next Update removes it.
    return !piece || !piece->Unit() || piece->Unit()->dead;
}

// `seconds` must be above zero, because Draw divides the age by it.
void ShotsView::Flash(End from, End to, bool heals, float seconds) {
    bolts_.push_back({std::move(from), std::move(to), heals, seconds});
}

void ShotsView::Update() {
    const float seconds = World::Current().clock.DeltaTime();
    for (Bolt& bolt : bolts_) bolt.age += seconds;
    const cards::Fight* fight = CardRun::Instance().Run().fight.get();
    std::erase_if(bolts_, [&](const Bolt& bolt) {
        // A lightning is also seen on whom it fells.
        return !fight || bolt.age >= bolt.seconds || (bolt.heals && (bolt.from.Fell() || bolt.to.Fell()));
    });
    Follow(fight);
}

// The rules forget a stone that has landed, and at high speed they take several steps from one picture to the next. So
// each that flew in the last picture is asked whether it has come down since.
void ShotsView::Follow(const cards::Fight* fight) {
    const auto landed = [](const cards::Stone& stone) {
        // Half a tick of slack lets a stone count as landed even if its summed seconds stay a
        // little short of the full flight.
        return stone.seconds > cards::Stone::kFlight - cards::GameManager::kTick / 2;
    };
    const double now = fight ? fight->seconds : 0;
    // Once the fight is gone `now` is 0 and this is zero or negative, so the stones left over from
    // it do not count as landed.
    const auto passed = static_cast<float>(now - std::exchange(seen_, now));
    // This has to run before flying_ is replaced, as the new list may lack the stones in question.
    // One that had 0.1 seconds to go comes down here if 0.25 have passed.
    for (cards::Stone& stone : flying_) {
        stone.seconds += passed;
        const bool bullet = stone.hit.byBuilding && stone.hit.byBuilding->kind == Kind::Mycelium;
        if (landed(stone) && !bullet) fallen_.push_back(stone);
    }
    flying_ = fight ? fight->stones : std::vector<cards::Stone>();
    // The copies are moved on by the time since the end of the fight. Those that land only through
    // this are erased without entering fallen_.
    for (cards::Stone& stone : flying_) stone.seconds += fight->SinceOver();
    std::erase_if(flying_, landed);
}

void ShotsView::Draw(Painter& painter, const Affine2& place, float alpha) {
    const CardRun& show = CardRun::Instance();
    const cards::Fight* fight = show.Run().fight.get();
    if (fight) {
        // When the fight is over the rules move nothing any more: what is in the air flies on here, and fades.
        const float sinceTick = show.SinceTick() * cards::GameManager::kTick, since = fight->SinceOver() + sinceTick;
        const float fade = alpha * fight->Lingers();
        for (const cards::Arrow& arrow : fight->arrows) {
            const Vec2 way = arrow.aim - arrow.position;
            const float left = way.Length();
            // After the end no rule takes an arrow away, so it vanishes here once it has had time
            // to fly the rest of its way.
            if (cards::Arrow::kSpeed * fight->SinceOver() > left) continue;
            // The smaller of the two keeps it from flying past its aim between two ticks; with
            // nothing left to fly there is nothing to divide by.
            const Vec2 at = left > 0 ? arrow.position + way * (std::min(cards::Arrow::kSpeed * since, left) / left)
                                     : arrow.position;
            // It ends where its target is seen, whom others may have pushed aside.
            const UnitView* target = BoardView::Instance().Of(arrow.whom);
            const Vec2 aim = map_->PlaceOf(arrow.aim), end = target ? target->Place() : aim;
            const float whole = std::max(cards::Arrow::kSpeed * arrow.seconds + left, 0.001f);
            // The target's shift is blended in along the way, so the arrow does not jump. With 6
            // flown and 4 left, 1 - 4 / 10 = 0.6 of the shift applies; at the aim it is all of it.
            const Vec2 here = map_->PlaceOf(at) + (end - aim) * (1 - (arrow.aim - at).Length() / whole);
            const std::string picture = ArrowOf(arrow);
            DrawFlying(painter, place, *Art(picture.c_str()), here + Vec2{0, 0.45f}, end - here,
                       picture == "arrow" ? 0.8f : 0.5f, fade);
        }
        for (const cards::Stone& stone : flying_) {
            const float share = std::min((stone.seconds + sinceTick) / cards::Stone::kFlight, 1.0f);
            const Vec2 from = map_->PlaceOf(stone.from) + Vec2{0, 1}, to = map_->PlaceOf(stone.to);
            // It flies in a bow, over its own shadow.
            const Vec2 ground = Lerp(from, to, share);
            // The bow is highest halfway, at 0.16 of the distance, so 1.6 over a distance of 10,
            // and it is zero at both ends.
            const float high = std::sin(share * kPi) * 0.16f * (to - from).Length();
            const bool castle = stone.hit.byBuilding && stone.hit.byBuilding->Type() == cards::CardType::Castle;
            // Seven radians make a little more than one full turn during the flight.
            const float turn = share * 7;
            DrawFlying(painter, place, *Art(StoneOf(stone)), ground + Vec2{0, high}, {std::cos(turn), -std::sin(turn)},
                       castle ? 1.15f : 0.6f, fade);
        }
    }
    for (const Bolt& bolt : bolts_) {
        const Vec2 from = bolt.from.Seen(), to = bolt.to.Seen();
        const Vec2 way = to - from;
        const Vec2 aside = Vec2{-way.y, way.x} * (1 / std::max(way.Length(), 0.001f));
        const float fade = alpha * (1 - bolt.age / bolt.seconds);
        Vec2 last = from;
        constexpr int bends = 6;
        for (int i = 1; i <= bends; ++i) {
            const float share = static_cast<float>(i) / bends;
            // The age makes the bolt flicker from picture to picture. The last bend is not moved
            // aside, so that it ends exactly at its target; healing swings 0.4 times as far.
            const float off = i == bends ? 0 : std::sin(static_cast<float>(i) * 2.4f + bolt.age * 60) * 0.28f;
            const Vec2 next = Lerp(from, to, share) + aside * (bolt.heals ? off * 0.4f : off);
            const Vec2 piece = next - last;
            const float length = std::max(piece.Length(), 0.001f);
            const Vec2 along = piece * (1 / length);
            const Affine2 line = place * Affine2{along, {-along.y, along.x}, last};
            const Color color = bolt.heals ? Color::Hex(0x8dff9a) : Color::Hex(0x9ad4ff);
            // The broad, coloured glow goes first, for the thin white core to lie on top of it.
            painter.Quad(line, {0, -0.09f, length, 0.18f}, painter.White(), {0, 0, 1, 1},
                         {color.WithAlpha(fade * 0.6f)});
            painter.Quad(line, {0, -0.035f, length, 0.07f}, painter.White(), {0, 0, 1, 1}, {Color{1, 1, 1, fade}});
            last = next;
        }
    }
}
