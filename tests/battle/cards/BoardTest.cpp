// What stands on a tile after a card was played there.
#include "battle/cards/board/Growth.h"
#include "battle/cards/board/Placement.h"
#include "battle/cards/board/Squads.h"
#include "battle/cards/fight/Leap.h"
#include "tests/battle/cards/CardsTest.h"

namespace cards {

// Puts cards straight on tiles, so that a test needs neither a hand nor luck to draw them.
class BoardTest : public CardsTest {
protected:
    Tile& At(Cell cell) { return *run->board.At(cell); }
    // By the rules, as if the card had been in the hand.
    void Play(Kind kind, Cell cell) {
        // A failed check leaves just this function, and the test goes on with the card not placed.
        ASSERT_TRUE(CanPlace(*run, CardRow(kind), At(cell))) << static_cast<int>(kind);
        Place(*run, CardRow(kind), At(cell));
    }
    // Selling the first card again and again empties the hand and so ends the card phase; then the
    // battle ticks until the fighting itself begins.
    void FightBegins() {
        while (run->Phase() == GamePhase::CardUsage) run->orders.SellCard(0);
        while (run->fight->stage != Fight::Stage::Fighting) run->Tick();
    }
};

TEST_F(BoardTest, TheSameCardBringsAnotherSquadAndALevelUpToTheThird) {
    BeginWithCastle();
    // Three soldiers come with each card, and the whole squad rises, not the newcomers alone: 9
    // soldiers after the third card, each at level 3.
    for (const size_t count : {3, 6, 9}) {
        Play(Kind::Soldier, {1, 1});
        EXPECT_EQ(At({1, 1}).Units()->size(), count);
        for (const Unit* unit : *At({1, 1}).Units()) EXPECT_EQ(unit->Level(), static_cast<int>(count) / 3);
    }
    EXPECT_FALSE(CanPlace(*run, CardRow(Kind::Soldier), At({1, 1})));
    EXPECT_FALSE(CanPlace(*run, CardRow(Kind::Archer), At({1, 1})));
    EXPECT_EQ(HighlightOf(*run, CardRow(Kind::Archer), At({1, 1})), Highlight::None);
    EXPECT_EQ(HighlightOf(*run, CardRow(Kind::Archer), At({1, 2})), Highlight::Free);
    EXPECT_EQ(HighlightOf(*run, CardRow(Kind::Pagoda), At({2, 2})), Highlight::Raised);
}

TEST_F(BoardTest, PrivilegesAndCardLevelsComeWithTheCard) {
    // The value expected is (row + added) * share. A soldier with card level 10 and 10 attack in
    // his row would have (10 + 20) * 1.2 = 36. Level 0 stands for no card level given.
    struct Case {
        std::optional<Perk> perk;
        int level;
        Kind kind;
        Stat stat;
        float added, share;
    };
    // King 1; his own soldiers and arrow tower, the others' cards are guests.
    const Case cases[] = {{Perk::SoldierStats, 0, Kind::Soldier, Stat::Move, 0, 1.1f},
                          {Perk::AllDamage, 0, Kind::Archer, Stat::Attack, 0, 1.05f},
                          {Perk::AllDamage, 0, Kind::Mage, Stat::Attack, 0, 1},
                          {Perk::ArrowTowerArrow, 0, Kind::ArrowTower, Stat::Targets, 1, 1},
                          {Perk::SpireBeam, 0, Kind::Spire, Stat::Targets, 2, 1},
                          {Perk::TowerDamage, 0, Kind::ArrowTower, Stat::Attack, 0, 1.1f},
                          {{}, 3, Kind::Soldier, Stat::Attack, 15, 1},
                          {{}, 10, Kind::Soldier, Stat::Attack, 20, 1.2f},
                          {{}, 10, Kind::Soldier, Stat::Hp, 20, 1},
                          {{}, 3, Kind::Mycelium, Stat::Attack, 15, 1},
                          {{}, 10, Kind::Mycelium, Stat::Attack, 0, 1}};
    for (const Case& test : cases) {
        RunSetup setup = PlainSetup(1, 1, 1);
        // Emptied first, so that the one level of the case is the only one at work.
        setup.cardLevels.clear();
        if (test.level) setup.cardLevels[test.kind] = test.level;
        if (test.perk) setup.privileges.Put(*test.perk);
        Begin(setup);
        Play(test.kind, {1, 1});
        const Tile& tile = At({1, 1});
        // A card brings either a house or a squad, and the stats are read from whichever stands
        // there.
        const Stats& stats = tile.House() ? tile.House()->stats : tile.Units()->front()->stats;
        EXPECT_NEAR(stats[test.stat], (stats.In(Layer::Row, test.stat) + test.added) * test.share, 0.001f)
            << static_cast<int>(test.kind) << " " << test.level;
    }
}

TEST_F(BoardTest, AFreeLevelIsSeenAndHeard) {
    for (const auto& [king, kind] : {std::pair(1, Kind::Castle), {2, Kind::DemonAltar}, {5, Kind::Mycelium}}) {
        RunSetup setup = PlainSetup(king, 1, 1);
        setup.cardLevels[kind] = 10;
        Begin(setup);
        // Set before the card is played, since the happenings of that play are what is counted.
        run->watched = true;
        Play(kind, {1, 1});
        EXPECT_EQ(At({1, 1}).House()->Level(), 2);
        const auto happened = run->TakeHappenings();
        // Exactly one each: the free level must be neither silent nor announced twice.
        EXPECT_EQ(std::ranges::count(happened, Happening::Kind::Levelled, &Happening::kind), 1);
        EXPECT_EQ(std::ranges::count(happened, CardRow(kind).Audio2, &Happening::text), 1);
    }
}

TEST_F(BoardTest, MoreComeByLawPrivilegeAndTheHighestCardLevel) {
    RunSetup setup = PlainSetup(1, 1, 1);
    setup.privileges.Put(Perk::HeavyWarriors);
    setup.privileges.Put(Perk::NatureTroops);
    setup.cardLevels[Kind::Imp] = setup.cardLevels[Kind::Soldier] = 10;
    Begin(setup);
    // Noted twice, the law gives two more to each squad, the first number in the sums below. The
    // second comes from the card level for Soldier and Imp, and from a privilege for HeavyWarrior
    // and Boar.
    run->laws.Note(Law::Filling);
    run->laws.Note(Law::Filling);
    const std::tuple<Kind, Cell, int> cases[] = {{Kind::Soldier, {1, 1}, 2 + 1},
                                                 {Kind::HeavyWarrior, {1, 2}, 2 + 3},
                                                 {Kind::Boar, {1, 3}, 2 + 3},
                                                 {Kind::Imp, {2, 1}, 2 + 2}};
    for (const auto& [kind, cell, more] : cases) {
        Play(kind, cell);
        EXPECT_EQ(static_cast<int>(At(cell).Units()->size()), CountOf(CardRow(kind)) + more);
    }
}

TEST_F(BoardTest, MercenariesAreAsManyAsTheCoinsKeep) {
    RunSetup setup = PlainSetup(3, 1, 1);
    setup.privileges.Put(Perk::CheaperMercenaries);
    Begin(setup);
    run->coins = 44;
    Play(Kind::Mercenary, {1, 1});
    const auto& squad = *At({1, 1}).Units();
    EXPECT_EQ(squad.size(), 4u) << "14 coins each";
    // One for every 15 coins begun, and one even without coins: 45 keep three, 46 a fourth. At the
    // cheaper 14 each, 45 would keep four already, so the row tells the two prices apart.
    for (const auto& [coins, count] : std::map<int, size_t>{{0, 1}, {45, 3}, {46, 4}}) {
        CountMercenaries(*run);  // the first call is the cheap one
        run->coins = coins;
        CountMercenaries(*run);
        EXPECT_EQ(squad.size(), count) << coins;
    }
    // Whom their highest level brings isn't sent away.
    setup.cardLevels[Kind::Mercenary] = 10;
    Begin(setup);
    run->coins = 30;
    Play(Kind::Mercenary, {1, 1});
    // The second call counts at the usual price: 30 coins keep two, and the third is the one that
    // the card level brings.
    for (int call = 0; call < 2; ++call) CountMercenaries(*run);
    // The tile is asked again, because squad refers to the battle before Begin.
    EXPECT_EQ(At({1, 1}).Units()->size(), 3u);
}

TEST_F(BoardTest, ATileHasFourNeighboursAndEightWithItsCorners) {
    BeginWithCastle();
    // The inner tile has its full number, the one at the edge loses some and the one in the corner
    // most: neighbours beyond the board are left out, not given as null.
    const std::tuple<Cell, size_t, size_t> cases[] = {{{2, 2}, 4, 8}, {{0, 2}, 3, 5}, {{4, 0}, 2, 3}};
    for (const auto& [cell, beside, around] : cases) {
        EXPECT_EQ(run->board.Neighbours(At(cell)).size(), beside);
        EXPECT_EQ(run->board.Neighbours(At(cell), 2).size(), around);
    }
}

TEST_F(BoardTest, ACardOfWhichNothingWouldComeIsShownAsWasted) {
    BeginWithCastle(2);
    run->coins = 30;
    const std::map<Kind, Cell> stand{
        {Kind::Mercenary, {1, 1}}, {Kind::Imp, {1, 2}}, {Kind::Vault, {1, 3}}, {Kind::DemonAltar, {2, 1}}};
    for (const auto& [kind, cell] : stand) Play(kind, cell);
    // Each card is tried where it brings nothing and where it helps. Breeding is wasted on
    // mercenaries, whose number CountMercenaries sets anew by the coins.
    const std::tuple<Kind, Kind, Kind> cases[] = {{Kind::Breeding, Kind::Mercenary, Kind::Imp},
                                                  {Kind::Massacre, Kind::Mercenary, Kind::Imp},
                                                  {Kind::Investment, Kind::Vault, Kind::DemonAltar}};
    for (const auto& [card, wasted, useful] : cases) {
        EXPECT_EQ(HighlightOf(*run, CardRow(card), At(stand.at(wasted))), Highlight::Wasted) << CardRow(card).Name;
        EXPECT_EQ(HighlightOf(*run, CardRow(card), At(stand.at(useful))), Highlight::Raised) << CardRow(card).Name;
    }
    Play(Kind::Mage, {2, 3});
    // The decree must be in force before the tile is asked, as it is what makes the card worthless
    // there.
    Enact(*run, Tables().DicDecree.At(static_cast<int>(Law::GlassStaff)));
    EXPECT_EQ(HighlightOf(*run, CardRow(Kind::Vampire), At({2, 3})), Highlight::Wasted) << "glass doesn't heal";
}

// The same short fight for everybody, with one who falls in it, so that nothing but the enchantment makes a difference.
class EnchantmentTest : public BoardTest {
protected:
    // What a squad achieved in one fight: harm done to the strong enemies, life its first unit
    // lost to two equal blows, and coins earned.
    struct Deeds {
        float harm = 0, lost = 0;
        int coins = 0;
        // One gain is enough, even if something else got worse, because the board only promises
        // that the card does something.
        bool Better(const Deeds& than) const { return harm > than.harm || lost < than.lost || coins > than.coins; }
    };
    const Cell here{1, 1};

    void Stand(Kind kind, bool besideBoars) {
        BeginWithCastle(2);
        // Mercenaries are counted by the coins, so there must be some before the card is played.
        run->coins = 60;
        Play(kind, here);
        if (besideBoars) Play(Kind::Boar, {1, 2});
    }
    // Replaces the enemies by dummies at fixed places, brings both sides together and lets one of
    // the squad fall, so that enchantments which need a kill, a wound or a death all get their
    // chance.
    Deeds Fight() {
        FightBegins();
        // Emptied after the fight has begun, so that the coins at the end are those earned in it.
        run->coins = 0;
        run->luck.alchemy = 200;  // a purse on every enemy
        for (Unit& enemy : run->Units(Side::Enemy)) run->Remove(enemy);
        const Vec2 middle{3, 0};
        for (Unit& unit : run->Units(Side::Player)) {
            unit.position = middle;
            unit.fight.sinceBlow = 10;
            // Critical blows come by chance and would make two fights differ without any
            // enchantment.
            unit.stats.Set(Layer::Factor, Stat::Crit, 0);
        }
        std::vector<Unit*> enemies;
        for (const Vec2 at : {Vec2{0.3f, 0}, {0.3f, 0.3f}, {0.3f, -0.3f}}) {
            enemies.push_back(&Dummy(Side::Enemy, middle + at));
            // Three with a single hit point stand a little nearer than each strong one. They fall
            // quickly and give what depends on a kill its occasion, while harm is counted on the
            // strong alone.
            for (int weak = 0; weak < 3; ++weak) Dummy(Side::Enemy, middle + at * 0.9f).hp = 1;
        }
        Deeds deeds;
        Unit& first = *At(here).Units()->front();
        for (int blow = 0; blow < 2; ++blow) Damage(*run, first, {10});
        // Read before the fatal blow, after which the loss would no longer show what armour saved.
        deeds.lost = Lost(first);
        Damage(*run, first, {100000});
        Pass(15);
        for (const Unit* enemy : enemies) deeds.harm += Lost(*enemy);
        deeds.coins = run->coins;
        return deeds;
    }
};

TEST_F(EnchantmentTest, TheBoardSaysYesToWhomAnEnchantmentHelpsAndNoToAllOthers) {
    constexpr Kind squads[] = {Kind::Soldier, Kind::HeavyWarrior, Kind::Archer, Kind::Bomber,
                               Kind::Imp,     Kind::Mercenary,    Kind::Thief,  Kind::Mage,
                               Kind::Warlock, Kind::Shaman,       Kind::Elf,    Kind::Boar};
    constexpr Kind cards[] = {Kind::SteelArmour,  Kind::Massacre, Kind::Vampire,      Kind::Alchemy,
                              Kind::StaticCharge, Kind::Burning,  Kind::PoisonBottle, Kind::Breeding};
    // 2 * 12 * 8 = 192 fights with a card, each held against the fight of the same squad without
    // it. Boars make a case of their own since a rider shares his life and blows with his mount.
    for (const bool besideBoars : {false, true}) {
        for (const Kind squad : squads) {
            Stand(squad, besideBoars);
            const Deeds usual = Fight();
            for (const Kind card : cards) {
                Stand(squad, besideBoars);
                // Asked before the card is played, as the question is what it would bring.
                const Highlight says = HighlightOf(*run, CardRow(card), At(here));
                Play(card, here);
                const Deeds now = Fight();
                // Wrong in either direction fails: praise for a card that changes nothing, and
                // silence about one that helps.
                EXPECT_EQ(says, now.Better(usual) ? Highlight::Raised : Highlight::Wasted)
                    << CardRow(card).Name << " for " << CardRow(squad).Name << (besideBoars ? " beside boars" : "")
                    << ": harm " << usual.harm << " -> " << now.harm << ", lost " << usual.lost << " -> " << now.lost
                    << ", coins " << usual.coins << " -> " << now.coins;
            }
        }
    }
}

TEST_F(BoardTest, AMarkedTileSharpensTheNextTowerOrSquadOnly) {
    BeginWithCastle();
    run->laws.Note(Law::Glasses);
    for (const Kind kind : {Kind::Soldier, Kind::ArrowTower}) {
        // The tile must be empty again, as a tower can't stand where the squad of the first round
        // is.
        run->Clear(At({1, 1}));
        At({1, 1}).critical = true;
        Play(kind, {1, 1});
        const Tile& tile = At({1, 1});
        const Stats& stats = tile.House() ? tile.House()->stats : tile.Units()->back()->stats;
        EXPECT_FLOAT_EQ(stats.In(Layer::Laws, Stat::Crit), 0.2f);
        // The mark is used up by the card that profits from it, so a second card gets nothing.
        EXPECT_FALSE(tile.critical);
    }
}

TEST_F(BoardTest, ABoarAndItsRiderAreOneUntilTheBattleEnds) {
    BeginWithCastle();
    Play(Kind::Boar, {1, 1});
    Play(Kind::Thief, {1, 2});
    FightBegins();
    Unit& boar = *At({1, 1}).Units()->front();
    ASSERT_TRUE(boar.fight.rider);
    Unit& rider = *boar.fight.rider;
    const float hp = boar.stats.In(Layer::Row, Stat::Hp) + rider.stats.In(Layer::Row, Stat::Hp);
    EXPECT_FLOAT_EQ(boar.MaxHp(), hp);
    EXPECT_FLOAT_EQ(rider.MaxHp(), hp);
    // The boar takes its rider's speed, raised by as much as their joint life exceeds his: with 40
    // of his own, 100 together and a speed of 1 it is 2.5.
    EXPECT_FLOAT_EQ(boar.stats[Stat::Speed],
                    rider.stats.In(Layer::Row, Stat::Speed) * hp / rider.stats.In(Layer::Row, Stat::Hp));
    for (const Unit* thief : *At({1, 2}).Units()) EXPECT_GE(thief->fight.leaping, kLeapSeconds);

    Damage(*run, rider, {10});
    run->Tick();
    // At most, not exactly: during the tick the enemies may have wounded them further.
    EXPECT_LE(boar.hp, hp - 10);
    const float wounded = boar.hp;
    Heal(*run, boar, 4);
    // Healing one shows on the other at once, whereas the harm above was given a tick to pass
    // over.
    EXPECT_FLOAT_EQ(rider.hp, wounded + 4);
    EXPECT_EQ(boar.position.x, rider.position.x);
    Damage(*run, boar, {1000});
    run->Tick();
    EXPECT_TRUE(rider.dead);
    // The end of the battle parts them: the rider lives again with the life of his own row, not
    // the joint one.
    FightOut();
    EXPECT_FALSE(rider.dead);
    EXPECT_EQ(rider.hp, rider.stats.In(Layer::Row, Stat::Hp));
}

TEST_F(BoardTest, AMageOnABoarSendsHisMagicAlsoWhenHeFalls) {
    BeginWithCastle();
    Play(Kind::Boar, {1, 1});
    Play(Kind::Mage, {1, 2});
    FightBegins();
    Unit& boar = *At({1, 1}).Units()->front();
    ASSERT_TRUE(boar.fight.rider);
    // An arrow of the boar is already under way, so the newest one after its fall has to be a
    // further one or bear the rider's kind.
    Shoot(*run, boar.position, *run->Units(Side::Enemy).begin(), {1, Hit::Kind::Arrow, boar});
    Damage(*run, boar, {1000});
    EXPECT_EQ(run->fight->arrows.back().from, Kind::Mage);
}

TEST_F(BoardTest, AMassacreTakesAsMuchAsTheFallenHad) {
    BeginWithCastle();
    Play(Kind::Soldier, {1, 1});
    FightBegins();
    Unit& soldier = *At({1, 1}).Units()->front();
    // Each degree takes a tenth of the life: 3 give the 0.3 below.
    soldier.enchantments.massacre = 3;
    Unit& enemy = *run->Units(Side::Enemy).begin();
    enemy.position = soldier.position;
    // hp is read before the bonus of 500. A soldier with 50 takes 15 from the enemy, though he
    // gained more during the fight.
    const float before = enemy.hp = 1000, hp = soldier.hp;
    soldier.Change(Layer::BattleBonus, Stat::Hp, 500);  // what he gains in the fight makes it no worse
    Damage(*run, soldier, {1000});
    EXPECT_FLOAT_EQ(enemy.hp, before - 0.3f * hp);
}

TEST_F(BoardTest, CastlesRiseToTheThirdLevelAndFiveHigherByPrivilege) {
    for (const bool higher : {false, true}) {
        RunSetup setup = PlainSetup(1, 1, 1);
        if (higher) setup.privileges.Put(Perk::CastleLevels);
        Begin(setup);
        ASSERT_TRUE(run->orders.PlayCard(0, {2, 2}));
        Tile& home = *run->board.At({2, 2});
        while (CanPlace(*run, CardRow(Kind::Castle), home)) Place(*run, CardRow(Kind::Castle), home);
        EXPECT_EQ(home.House()->Level(), higher ? 5 : 3) << "by its own cards";
        // Other means than cards lead higher: from 5 up to 8 with the privilege, while without it
        // 3 stays the limit. Twelve calls are more than needed, so the limit itself is met.
        for (int time = 0; time < 12; ++time) RaiseTile(*run, home);
        EXPECT_EQ(home.House()->Level(), higher ? 8 : 3);
    }
}

}  // namespace cards
