/*
 * Draws a prophecy, marks tiles for it and later carries it out. Foretell stores the row and the
 * player's coins in run.prophecy and sets foretold on some free tiles. Fulfil applies the omen to
 * the tiles whose fulfilled flag is set by then, or pays coins for prosperity, which needs no
 * tile. What() reads through the row, so the row must be tested before anything asks for the omen.
 */
#include "battle/cards/run/Prophecy.h"

#include "battle/cards/GameManager.h"
#include "battle/cards/board/Growth.h"
#include "battle/cards/board/Squads.h"
#include "battle/cards/run/Years.h"

namespace cards {

namespace {

// Those that double flat numbers do that and no more; the others are stronger with the holy privilege.
float StrengthOf(const GameManager& run) {
    const bool holy = run.privileges.Has(Perk::ProphecyTwice);
    return SkillValue(run.prophecy.row->Effct) * (holy ? run.privileges.Value(Perk::ProphecyTwice) : 1);
}

bool Bless(GameManager& run, Tile& tile) {
    // The holy one raises them as far as they go.
    constexpr int highest = 20;
    // The loop also ends where the card has no next level, so 20 is just an upper bound. The card
    // is read anew each time because raising the tile changes it.
    const int levels = run.privileges.Has(Perk::ProphecyTwice) ? highest : static_cast<int>(StrengthOf(run));
    for (int level = 0; level < levels && AtLevel(*tile.Card(), tile.Card()->Lv + 1); ++level) RaiseTile(run, tile);
    return true;
}

bool Multiply(GameManager& run, Tile& tile) {
    if (!tile.Units()) return false;
    // Strength times the size of the squad, cut down to a whole number: 3 units at a strength of 2
    // pass 6.
    GrowSquad(run, tile, static_cast<int>(StrengthOf(run) * static_cast<float>(tile.Units()->size())));
    return true;
}

bool Double(Tile& tile, Stat stat) {
    if (Building* building = tile.House()) building->stats.Double(stat);
    for (Unit* unit : tile.Everybody()) {
        unit->stats.Double(stat);
        // After the doubling, so that the healing counts the new value.
        unit->HealFully();
    }
    // True even where nobody was left to double, so a welfare prophecy counts as come true on any
    // fulfilled tile.
    return true;
}

bool ComesTrue(GameManager& run, Tile& tile) {
    // Who lives well may have moved away by now.
    if (run.prophecy.What() == Omen::Welfare) return Double(tile, Stat::Hp);
    if (tile.Empty()) return false;
    switch (run.prophecy.What()) {
        case Omen::Blessing:
            return Bless(run, tile);
        case Omen::BabyBoom:
            return Multiply(run, tile);
        case Omen::Conquest:
            return Double(tile, Stat::Attack);
        default:
            return false;
    }
}

bool Prosper(GameManager& run) {
    // What counts is the number of coins when it was foretold, not what he has now.
    if (run.prophecy.What() != Omen::Prosperity || run.prophecy.coins >= kRichFrom) return false;
    run.ChangeCoins(PromisedCoins(run));
    return true;
}

const char* TextOf(Omen omen) {
    switch (omen) {
        case Omen::Blessing:
            return "预言成功!地块升1级";
        case Omen::Prosperity:
            return "预言成功!金币低于20时，金币翻9倍";
        case Omen::BabyBoom:
            return "预言成功!地块部队数量翻倍";
        case Omen::Welfare:
            return "预言成功!地块生命值上限翻倍";
        default:
            return "预言成功!地块攻击力上限翻倍";
    }
}

}  // namespace

void Foretell(GameManager& run) {
    std::vector<Tile*> empty = run.board.FreeTiles();
    run.dice().Shuffle(empty);
    // Int leaves out its upper bound, so one is added: with two free tiles it rolls 0 or 1 and
    // keeps one or two. With none free there is nothing to roll.
    if (!empty.empty()) empty.resize(static_cast<size_t>(run.dice().Int(0, std::min<int>(3, empty.size()))) + 1);
    for (Tile* tile : empty) tile->foretold = true;
    // Replaces the whole prophecy, which also sets cameTrue back to false.
    run.prophecy = {.row = &run.dice().Pick(Tables().DicPredict.All()), .coins = run.coins};
}

void Fulfil(GameManager& run) {
    bool happened = run.prophecy.row && Prosper(run);
    for (Tile& tile : run.board.Tiles()) {
        // The |= still calls ComesTrue after an earlier success, so every fulfilled tile gets its
        // effect.
        if (run.prophecy.row && tile.fulfilled) happened |= ComesTrue(run, tile);
        // Cleared on all tiles, also when nothing came true, or old marks would count for the next
        // prophecy.
        tile.foretold = tile.fulfilled = false;
    }
    run.Tip(happened ? TextOf(run.prophecy.What()) : "预言失败!");
    run.prophecy.cameTrue = happened;
}

bool Blesses(Omen omen, const config::Card& card) {
    switch (omen) {
        case Omen::BabyBoom:
            return TypeOf(card) == CardType::Unit && !CountedByCoins(KindOf(card));
        case Omen::Welfare:
            return TypeOf(card) == CardType::Unit;
        case Omen::Conquest:
            return TypeOf(card) != CardType::Building;
        default:
            return true;
    }
}

int PromisedCoins(const GameManager& run) {
    // One is taken off because the coins foretold with are not paid again: 5 coins at a strength
    // of 9 bring 40.
    return run.prophecy.coins * (static_cast<int>(StrengthOf(run)) - 1);
}

bool ComesInTime(const GameManager& run) {
    // The last year is left out, since EventOf always makes it the boss's.
    for (int year = 1; year < run.setup.years; ++year) {
        if (EventOf(run, year) == YearEvent::Fulfilment) return true;
    }
    return false;
}

}  // namespace cards
