/*
 * Weighs what a card, a law or coins would do for a battle, without touching the run itself. The
 * constructor copies the board into plain squares of count, hp and blows, and each With or
 * WithCoins returns a changed copy, so several ideas can be tried from one starting sketch. Might
 * then turns a sketch into one number, in which gains in fighters, coins and cards to come add up.
 * The run is held by reference and asked again for placement rules, card levels and hearts, so it
 * must outlive its sketches.
 */
#include "tools/play-cards/Sketch.h"

#include <cmath>

#include "battle/cards/board/PlacementBuffs.h"

namespace cards {

namespace {

// What a card more is worth.
constexpr float aCard = 0.15f;
// Cards cost about 25 in the store, and whoever has plenty can't use it all.
float WorthOf(float coins) {
    // The logarithm makes further coins worth less: 30 coins give 0.15 * ln 2, about 0.10, and 90
    // give about 0.21. Without the floor at zero a debt could ask for the logarithm of a negative
    // number.
    return 0.15f * std::log(1 + std::max(coins, 0.0f) / 30);
}

// What a blow does besides its damage, by who strikes it.
float Reaches(Kind kind) {
    switch (kind) {
        case Kind::Archer:
        case Kind::Elf:
        case Kind::Mage:
            return 1.3f;  // nobody walks to his enemy first
        case Kind::Warlock:
            return 3;
        case Kind::Bomber:
            return 0.4f;  // only once, but many at a time
        case Kind::Shaman:
            return 4;
        case Kind::Castle:
        case Kind::Fortress:
            return 4;
        case Kind::MeatGrinder:
            return 2;
        case Kind::Orchard:
            return 60;  // its vines hold several, and strike five times a second
        default:
            return 1;
    }
}

// Average damage over time, weighted by kind. A crit of 0.2 with crit damage 1.5 multiplies by
// 1.3; crit counts as a chance, so whatever exceeds 1 adds nothing.
float Blows(Kind kind, const Stats& stats) {
    return stats[Stat::Attack] * stats[Stat::Speed] *
           (1 + std::min(stats[Stat::Crit], 1.0f) * stats[Stat::CritDamage]) * Reaches(kind);
}

}  // namespace

Sketch::Sketch(const GameManager& run) : run_(run), coins_(run.coins) {
    for (const Tile& tile : run.board.Tiles()) {
        Square& square = At(tile.cell);
        square.open = tile.open;
        // An empty tile keeps type Spell, level 0 and blows 0. The other methods tell by that type
        // that nothing stands there.
        if (tile.Empty()) continue;
        square.type = TypeOf(*tile.Card());
        square.kind = KindOf(*tile.Card());
        square.level = tile.Card()->Lv;
        // A building leaves count and hp at 0, so Might counts its blows once and gives it no life
        // of its own.
        if (const Building* building = tile.House()) {
            square.blows = Blows(building->kind, building->stats);
            continue;
        }
        // The front unit speaks for the whole squad: its hp and blows are later multiplied by the
        // count, so differences within a squad are lost.
        const Unit& first = *tile.Units()->front();
        square.count = static_cast<float>(tile.Units()->size());
        square.hp = first.stats[Stat::Hp];
        square.blows = Blows(first.kind, first.stats);
    }
}

Sketch::Square Sketch::Placed(const config::Card& card) const {
    Square square{.open = true, .kind = KindOf(card), .type = TypeOf(card), .level = 1};
    const auto collected = run_.setup.cardLevels.find(square.kind);
    const bool own = card.Race == run_.setup.king && collected != run_.setup.cardLevels.end();
    // Cards of the king's own race gain 5 attack for each collected level, up to level 4: level 3
    // gives 15, level 6 still 20. Other cards get 0.
    const float more = own ? 5 * static_cast<float>(std::min(collected->second, 4)) : 0;
    Stats stats;
    if (square.type == CardType::Unit) {
        // A unit is built just to read its starting stats, and is gone at the end of this block.
        const Unit unit(Side::Player, RoleOf(card), &card, {});
        stats = unit.stats;
        square.count = static_cast<float>(CountOf(card) + MoreInSquad(run_, card));
        square.hp = stats[Stat::Hp];
    } else if (square.type == CardType::Tower) {
        Tile tile;
        stats = Building(card, tile).stats;
    } else {
        // What is neither unit nor tower works through its level and kind, which Might looks up
        // among the neighbours; it needs no stats.
        return square;
    }
    // The bonus has to be in the stats before Blows reads them, since attack is multiplied by
    // speed and crit there.
    stats.Add(Layer::CardLevel, Stat::Attack, more);
    square.blows = Blows(square.kind, stats);
    return square;
}

// Does nothing on an empty square or at level 3, so callers needn't check first.
void Sketch::Raise(Square& square, bool withSquad) const {
    if (square.type == CardType::Spell || square.level >= 3) return;
    const auto level = static_cast<float>(square.level);
    // Each level adds 27 % of the first level's strength, not of the current one. From 1 to 2 that
    // is a factor of 1.27, from 2 to 3 it is 1.54 / 1.27, about 1.21.
    const float better = (1 + 0.27f * level) / (1 + 0.27f * (level - 1));
    ++square.level;
    square.hp *= better;
    square.blows *= better;
    if (withSquad && square.type == CardType::Unit) square.count += static_cast<float>(CountOf(CardRow(square.kind)));
}

template <class Do>
void Sketch::EachBeside(int place, const Do& act) const {
    constexpr int size = Board::kSize;
    if (place >= size) act(place - size);
    if (place + size < size * size) act(place + size);
    // The remainder is the column. Without this test the first tile of a row would have the last
    // tile of the row above as its neighbour.
    if (place % size > 0) act(place - 1);
    if (place % size + 1 < size) act(place + 1);
}

// Levels add up: two such buildings of levels 1 and 3 beside the tile count as 4. Diagonal tiles
// don't count.
float Sketch::LevelsBeside(int place, Kind kind) const {
    float levels = 0;
    EachBeside(place, [&](int next) {
        const Square& square = squares_[static_cast<size_t>(next)];
        if (square.kind == kind) levels += static_cast<float>(square.level);
    });
    return levels;
}

std::optional<Sketch> Sketch::With(const config::Card& card, Cell cell) const {
    if (!run_.orders.CanPlace(card, cell)) return {};
    Sketch after = *this;
    Square& square = after.At(cell);
    const int place = cell.row * Board::kSize + cell.column;
    // Cards with an effect of their own return from within the switch. All others leave it and are
    // placed or merged below.
    switch (KindOf(card)) {
        case Kind::Universal:
            after.Raise(square, true);
            return after;
        case Kind::Sacrifice:
            // The neighbours gain a level but no more units, unlike in a merge. Their strength
            // still grows, and full or empty squares stay as they are.
            EachBeside(place, [&](int next) { Raise(after.squares_[static_cast<size_t>(next)], false); });
            square = {.open = true};
            return after;
        case Kind::Mortgage:
            // The level must be read before the square is cleared: a level 2 card brings 60 coins,
            // a cleared one would bring none.
            after.coins_ += 30 * square.level;
            square = {.open = true};
            return after;
        case Kind::Offering:
            after.besides_ += 3 * aCard;
            square = {.open = true};
            return after;
        case Kind::Clone:
            after.besides_ += aCard;
            return after;
        case Kind::Investment: {
            // At most 30 coins are paid, each for half a percent. All 30 give 1.15 times the hp,
            // and 1.15 squared, about 1.32 times, the blows.
            const int paid = std::min(coins_, 30);
            const float better = 1 + 0.005f * static_cast<float>(paid);
            square.hp *= better;
            square.blows *= better * better;
            after.coins_ -= paid;
            return after;
        }
        case Kind::Breeding:
            square.count += 9;
            return after;
        case Kind::SteelArmour:
            square.hp += 20;
            return after;
        case Kind::Vampire:
            square.hp *= 1.25f;
            return after;
        case Kind::Massacre:
            square.hp *= 1.1f;
            return after;
        case Kind::StaticCharge:
            square.blows += 1;
            return after;
        case Kind::Burning:
            square.blows *= 1.3f;
            return after;
        case Kind::PoisonBottle:
            square.blows += 4;
            return after;
        case Kind::Alchemy:
            // Two coins for each unit of the squad, so nine units bring 18. The squad itself stays
            // as it was.
            after.coins_ += 2 * static_cast<int>(square.count);
            return after;
        default:
            break;
    }
    // Type Spell marks an empty square, which takes the new card. On an occupied one CanPlace has
    // already agreed, so the card counts as one more level with its squad.
    if (square.type == CardType::Spell)
        square = Placed(card);
    else
        after.Raise(square, true);
    return after;
}

// The amount may be negative. If the total falls below zero, WorthOf counts it as no coins.
Sketch Sketch::WithCoins(int more) const {
    Sketch after = *this;
    after.coins_ += more;
    return after;
}

Sketch Sketch::With(const config::Decree& row) const {
    Sketch after = *this;
    float best = 0;
    // The strongest blows are taken from the untouched board, before the loop below changes a
    // square.
    for (const Square& square : squares_) best = std::max(best, square.type == CardType::Unit ? square.blows : 0);
    for (Square& square : after.squares_) {
        const bool fights = square.type == CardType::Unit;
        switch (static_cast<Law>(row.Id)) {
            case Law::SharpBlades:
                square.blows *= 1.3f;
                break;
            case Law::Feast:
                square.hp *= 2;
                break;
            case Law::Cover:
                // Whatever isn't a unit gains here. Empty squares are among them, but their blows
                // are 0 and stay so.
                if (!fights) square.blows *= 1.5f;
                break;
            case Law::Glasses:
                square.blows *= 1.1f;
                break;
            case Law::IronFist:
                square.blows *= 1.04f;
                break;
            case Law::Purification:
                // Weak units are lifted to 70 % of the strongest, and nobody is lowered: with a
                // best of 10, blows of 4 become 7 and blows of 8 stay.
                if (fights) square.blows = std::max(square.blows, best * 0.7f);
                break;
            default:
                break;
        }
    }
    // What a law gives once stands outside the loop over the squares, or it would be added for
    // each tile. A law in neither switch leaves the sketch as it was, and so counts for nothing.
    switch (static_cast<Law>(row.Id)) {
        case Law::Armament:
            after.besides_ += 9 * aCard;
            break;
        case Law::Plenty:
            after.besides_ += 3 * aCard;
            break;
        case Law::Loan:
            after.coins_ += 99;
            break;
        case Law::Rebirth:
            // Worth 0.3 for each heart missing from three: 0.6 with one heart left, nothing with
            // all three.
            after.besides_ += 0.3f * static_cast<float>(3 - run_.hearts);
            break;
        case Law::Conversion:
        case Law::GlassStaff:
            after.besides_ -= 1;
            break;
        case Law::Frogs:
        case Law::Embalming:
        case Law::Wilderness:
        case Law::Filling:
        case Law::WishingWell:
        case Law::Foresight:
            after.besides_ += aCard;
            break;
        default:
            break;
    }
    return after;
}

float Sketch::Might(int years) const {
    const auto acted = static_cast<float>(years);
    // These starting values keep both logarithms finite on an empty board, and keep the first card
    // from looking endlessly good.
    float hp = 50, blows = 5, coins = static_cast<float>(coins_);
    for (const Square& square : squares_) {
        // A level 2 vault makes 30 coins in three years. All vaults must be added up before the
        // next loop, because the mercenaries' number depends on the coins.
        if (square.kind == Kind::Vault) coins += 5 * static_cast<float>(square.level) * acted;
    }
    for (int place = 0; place < Board::kSize * Board::kSize; ++place) {
        const Square& square = squares_[static_cast<size_t>(place)];
        // A factor that grows with the years and the neighbours' levels. It is exactly 1 with no
        // such building beside the tile, or after no years.
        const auto helped = [&](Kind kind) { return 1 + acted * LevelsBeside(place, kind) * EffectOf(kind); };
        const float strength = square.blows * helped(Kind::Smithy) * helped(Kind::Beacon);
        const auto level = static_cast<float>(square.level);
        if (square.type == CardType::Unit) {
            float count = square.count + acted * LevelsBeside(place, Kind::Farm);
            // Mercenaries are counted by coins instead, one for every 15 begun and at least one:
            // 40 coins make 3. This replaces the count with the farms' help.
            if (square.kind == Kind::Mercenary) count = std::max(1.0f, std::ceil(coins / 15));
            hp += count * square.hp * helped(Kind::Forest);
            blows += count * strength;
            // A flat 20 hp for each unit, however many graveyards stand beside it and whatever
            // their levels.
            if (LevelsBeside(place, Kind::Graveyard) > 0) hp += count * 20;
        } else {
            blows += strength;
        }
        if (square.kind == Kind::DemonAltar) {
            hp += 170 * level;
            blows += 18 * level;
        }
    }
    // Since these are logarithms, doubling all hp adds about 0.69 whether the army is small or
    // large. That is the scale on which cards and coins are weighed.
    return std::log(hp) + std::log(blows) + besides_ + WorthOf(coins);
}

}  // namespace cards
