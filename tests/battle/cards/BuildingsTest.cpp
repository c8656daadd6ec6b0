// What castles, towers and effect buildings do, measured where it arrives.
#include "battle/cards/board/Squads.h"
#include "battle/cards/buildings/EffectBuildings.h"
#include "battle/cards/buildings/Towers.h"
#include "tests/battle/cards/CardsTest.h"

namespace cards {

// Puts castles and buildings into a seeded run, lets them work and compares the change with
// numbers worked out by hand. Yearly effects are measured on the board by calling ActBuildings or
// FeedMeatGrinders directly, effects in battle on an emptied field after Pass has ticked the
// fight. Begin and BeginOnEmptyField replace the whole run, so units, tiles and buildings fetched
// earlier are gone and must be fetched again. Losses are mostly compared as shares of an attack,
// which keeps them valid when the tables change.
class BuildingsTest : public CardsTest {
protected:
    Tile& At(Cell cell) { return *run->board.At(cell); }
    // The tile is fixed: it borders the castle's {2, 2} and the {1, 1} where the tests put their
    // squads, so effects on neighbours reach both. A second call in one run uses the same tile
    // again.
    Building& Build(Kind kind, int level = 1) { return run->Build(*AtLevel(CardRow(kind), level), At({1, 2})); }
    // Distances count from the building's own tile, not from the origin of the field, so a range
    // can be written as Near(1.3f).
    Vec2 Near(float x, float y = 0) { return At({1, 2}).position + Vec2{x, y}; }
    // No luck by the collection's levels.
    void Begin(int king) {
        RunSetup setup = PlainSetup(king, 1, 1);
        setup.cardLevels.clear();
        CardsTest::Begin(setup);
        // ASSERT_TRUE returns from the function it stands in, which is why this helper has to be
        // void.
        ASSERT_TRUE(run->orders.PlayCard(0, {2, 2}));
    }
};

// The same run acts twice: a plain year brings once, and the year of overdrive twice as much, so
// both together make 3 * once. A vault of level 3 brings 15 coins and then 30, which is 45.
TEST_F(BuildingsTest, EffectBuildingsActOncePerLevelEachYearOnTheirNeighbours) {
    struct Case {
        Kind kind;
        std::function<float()> measure;
        float first, third;  // what one year brings at these levels
    };
    // Looked up at each call, because Begin destroys the soldier of the case before; a reference
    // kept from outside the loop would dangle.
    const auto unit = [&]() -> Unit& { return *At({1, 1}).Units()->front(); };
    // Reads the Buildings layer alone, so that bonuses from other layers cannot blur the result.
    // The stat is captured by value since the parameter is gone when the inner lambda runs.
    const auto in = [&](Stat stat) { return [&unit, stat] { return unit().stats.In(Layer::Buildings, stat); }; };
    // A demon is known by the altar he belongs to, not by his kind.
    const auto demons = [&] {
        return static_cast<float>(
            std::ranges::count_if(run->AllUnits(), [](const auto& unit) { return static_cast<bool>(unit->altar); }));
    };
    const Case cases[] = {
        {Kind::Farm,
         [&] {
             return static_cast<float>(At({1, 1}).Units()->size());
         },
         1, 3},
        {Kind::Smithy, in(Stat::Attack), 0.02f, 0.06f},
        {Kind::Smithy, [&] { return run->board.Castle()->stats.In(Layer::Buildings, Stat::Attack); }, 0.02f, 0.06f},
        {Kind::Beacon, in(Stat::Speed), 0.02f, 0.06f},
        {Kind::Forest, in(Stat::Hp), 0.03f, 0.09f},
        {Kind::Vault, [&] { return static_cast<float>(run->coins); }, 5, 15},
        {Kind::DemonAltar, demons, 1, 3}};
    for (const Case& test : cases) {
        for (const int level : {1, 3}) {
            Begin(1);
            SpawnSquad(*run, CardRow(Kind::Soldier), At({1, 1}));
            Build(test.kind, level);
            // The start is seldom zero: the squad already has soldiers and the run may have coins,
            // so the difference is what counts.
            const float before = test.measure();
            ActBuildings(*run);
            const float once = test.measure() - before;
            EXPECT_NEAR(once, level == 1 ? test.first : test.third, 0.0001f) << static_cast<int>(test.kind);
            // Noted after the plain year has been measured; any earlier, and once would already be
            // doubled.
            run->laws.Note(Law::Overdrive);
            ActBuildings(*run);
            EXPECT_NEAR(test.measure() - before, 3 * once, 0.0001f) << "twice in a year of overdrive";
        }
    }
}

// Vampire goes from 2 to 3 in the first year and must stay there for five more. Steel armour
// arrives after that first year and still gets its one layer, so the library remembers each
// enchantment apart and not the unit as a whole.
TEST_F(BuildingsTest, ALibraryStrengthensEachEnchantmentOfAUnitOnce) {
    Begin(1);
    run->privileges.Put(Perk::LibraryChance, 20);  // it surely opens
    SpawnSquad(*run, CardRow(Kind::Soldier), At({1, 1}));
    Build(Kind::Library, 3);
    Enchantments& has = At({1, 1}).Units()->front()->enchantments;
    has.vampire = 2;
    ActBuildings(*run);
    has.steelArmour = 1;
    for (int year = 0; year < 5; ++year) ActBuildings(*run);
    EXPECT_EQ(has.vampire, 3);
    EXPECT_EQ(has.steelArmour, 2) << "what he was given later";
    // The test never sets armourLeft, so the library must also fill up the armour that it
    // strengthens.
    EXPECT_EQ(has.armourLeft, 2);
    EXPECT_EQ(has.massacre, 0) << "nobody learns what he never knew";
}

// Three levels on the board give 0.875 = 1 - 0.5 * 0.5 * 0.5, as if each level tried once with
// even chances. Levels in the collection add far less: the first lifts 0.5 to 0.525.
TEST_F(BuildingsTest, LibrariesOpenMoreOftenWithEachLevelOnTheBoardAndInTheCollection) {
    struct Case {
        int onBoard, inCollection;
        float share;
    };
    for (const Case& test : {Case{1, 0, 0.5f}, {3, 0, 0.875f}, {1, 1, 0.525f}, {1, 10, 0.675f}}) {
        RunSetup setup = PlainSetup(1, 1, 1);
        setup.cardLevels = {{Kind::Library, test.inCollection}};
        CardsTest::Begin(setup);
        ASSERT_TRUE(run->orders.PlayCard(0, {2, 2}));
        SpawnSquad(*run, CardRow(Kind::Soldier), At({1, 1}));
        Build(Kind::Library, test.onBoard);
        Enchantments& has = At({1, 1}).Units()->front()->enchantments;
        constexpr int years = 10000;
        int opened = 0;
        for (int year = 0; year < years; ++year) {
            // Wiping the whole struct makes the soldier new to the library each year. Otherwise
            // his vampirism would grow once and the other years would count nothing.
            has = {};
            has.vampire = 1;
            ActBuildings(*run);
            opened += has.vampire > 1;
        }
        // With 10000 years the spread of a share near 0.5 is about 0.005, so 0.02 leaves room for
        // chance and is still narrower than the step from 0.5 to 0.525.
        EXPECT_NEAR(static_cast<float>(opened) / years, test.share, 0.02f) << test.onBoard << "/" << test.inCollection;
    }
}

TEST_F(BuildingsTest, EachCastleStrikesInItsOwnWay) {
    struct Case {
        int king;
        float seconds;
        // Of enemies at the aim, 0.9 and 1.8 beside it, in shares of the castle's attack.
        std::array<float, 3> lost;
    };
    // The first castle reaches 0.9 but not 1.8; the third and fifth hit just the one at the aim;
    // the fourth passes on to the next in full and to the last with half. Castles with a full
    // second need that time for their effect to arrive.
    const Case cases[] = {{1, 1, {1, 1, 0}}, {3, 0.1f, {1, 0, 0}}, {4, 0.1f, {1, 1, 0.5f}}, {5, 1, {1, 0, 0}}};
    for (const Case& test : cases) {
        BeginOnEmptyField(test.king);
        Building& castle = *run->board.Castle();
        // A critical hit would break the exact shares, so its chance is multiplied by zero.
        castle.stats.Set(Layer::Factor, Stat::Crit, 0);
        const Unit* enemies[] = {&Dummy(Side::Enemy, {0, 0}), &Dummy(Side::Enemy, {0.9f, 0}),
                                 &Dummy(Side::Enemy, {1.8f, 0})};
        // Slightly beside the first enemy, so the aim does not have to match a position exactly.
        ASSERT_TRUE(run->orders.AimCastle({0.01f, 0}));
        EXPECT_FALSE(run->orders.AimCastle({0, 0})) << "it loads";
        Pass(test.seconds);
        for (size_t i = 0; i < 3; ++i)
            EXPECT_NEAR(Lost(*enemies[i]) / castle.stats[Stat::Attack], test.lost[i], 0.01f) << test.king << " " << i;
    }
}

TEST_F(BuildingsTest, WhatAimsByItselfMeetsWhoeverMarches) {
    // Uses Put and not Dummy, because the enemy has to walk: the question is whether a shot still
    // finds him on the move.
    const auto meets = [&](const config::Card& marching) {
        Unit& enemy = Put(Side::Enemy, KindOf(marching), {3, 0});
        enemy.stats.Set(Layer::Factor, Stat::Hp, 1000);
        // Has to follow the change of the factor. Lost is MaxHp minus hp, so a gap left between
        // the two would pass for a hit.
        enemy.HealFully();
        Pass(0.8f);
        return Lost(enemy) > 0;
    };
    for (const config::Card& card : Tables().DicCards) {
        // Higher levels are skipped, so that a kind is tried with its first level.
        if (TypeOf(card) != CardType::Unit || card.Lv > 1) continue;
        for (int king : {1, 3, 4}) {
            BeginOnEmptyField(king);
            run->orders.AutoCastle(true);
            EXPECT_TRUE(meets(card)) << card.Name << " and the castle of " << king;
        }
        // A new run without AutoCastle, so whatever the enemy loses now comes from the grinder.
        BeginOnEmptyField();
        Build(Kind::MeatGrinder);
        EXPECT_TRUE(meets(card)) << card.Name << " and the grinder";
    }
}

TEST_F(BuildingsTest, APalaceSparesBossesAndAFortressGoesOnWhereItStruckLast) {
    BeginOnEmptyField(3);
    Unit& boss = Dummy(Side::Enemy, {0, 0});
    // Changed after he was put there: he keeps the role and health of a dummy, and the palace can
    // spare him for his kind alone.
    boss.kind = Kind::Boss;
    ASSERT_TRUE(run->orders.AimCastle({0, 0}));
    EXPECT_EQ(Lost(boss), 0);

    BeginOnEmptyField(4);
    const Unit& struck = Dummy(Side::Enemy, {0, 0});
    const Unit& beside = Dummy(Side::Enemy, {1, 0});
    // Nobody stands at the second aim. If the fortress started there, it would hit nobody near;
    // instead it goes on at the one it struck last. So the one beside takes 1 + 1 attacks, and the
    // first at most 1 + 0.5.
    for (const Vec2 aim : {Vec2{0, 0}, Vec2{5, 5}}) {
        // The first shot leaves the castle loading, and the second order would be refused.
        run->fight->castleCooldown = 0;
        ASSERT_TRUE(run->orders.AimCastle(aim));
    }
    const float attack = run->board.Castle()->stats[Stat::Attack];
    EXPECT_LE(Lost(struck), attack * 1.5f);
    EXPECT_NEAR(Lost(beside), 2 * attack, 0.01f);
}

TEST_F(BuildingsTest, APagodaSendsNineImpsABattleOneEachSecond) {
    BeginOnEmptyField(2);
    run->laws.Note(Law::WarHorn);
    run->privileges.Put(Perk::Summons);
    // Far out of reach, he keeps the battle from being won while the imps are counted.
    Dummy(Side::Enemy, {30, 0});
    run->orders.AutoCastle(true);
    Pass(0.1f);
    const Unit& imp = *run->Units(Side::Player).begin();
    // The horn and the summons perk together make the 1.6; the castle's own attack is the base.
    EXPECT_FLOAT_EQ(imp.stats[Stat::Attack], run->board.Castle()->stats[Stat::Attack] * 1.6f);
    // After 3.1 seconds imps have come at about 0, 1, 2 and 3 seconds, which makes four. Ten
    // seconds later there would be fourteen without the limit of nine.
    Pass(3);
    EXPECT_EQ(run->Units(Side::Player).List().size(), 4u);
    Pass(10);
    EXPECT_EQ(run->Units(Side::Player).List().size(), 9u);
}

TEST_F(BuildingsTest, GrassFeedsFriendsAndHurtsEnemiesUntilTheBattleEnds) {
    for (const int revivals : {0, 1}) {
        BeginOnEmptyField(5);
        if (revivals) run->laws.Note(Law::Revival);
        Unit& friendly = Dummy(Side::Player, {0, 0});
        const Unit& enemy = Dummy(Side::Enemy, {0.1f, 0});
        const float before = friendly.stats.In(Layer::BattleBonus, Stat::Hp);
        ASSERT_TRUE(run->orders.AimCastle({0, 0}));
        Pass(3);
        const float attack = run->board.Castle()->stats[Stat::Attack];
        EXPECT_NEAR(Lost(enemy), 3 * attack, 0.01f);
        // Three seconds bring three times the attack as health, and six times under Revival. The
        // enemy's loss above stays at three either way, so the law touches the friendly half
        // alone.
        EXPECT_NEAR(friendly.stats.In(Layer::BattleBonus, Stat::Hp) - before, 3 * attack * (1 + revivals), 0.01f);
    }
}

TEST_F(BuildingsTest, TowersHitWithAllThatTheyWereGiven) {
    struct Case {
        Kind kind;
        int level;
        float seconds;
        // Of enemies 1, 1.3 and 20 away.
        std::array<float, 3> lost;
    };
    const Case cases[] = {{Kind::ArrowTower, 1, 1, {1, 0, 0}},  {Kind::ArrowTower, 2, 1, {1, 1, 0}},
                          {Kind::MeatGrinder, 1, 1, {1, 1, 0}}, {Kind::DistributionTower, 1, 1, {1, 0, 0}},
                          {Kind::Mycelium, 1, 2, {1, 0, 0}},    {Kind::Orchard, 1, 1.1f, {1, 1, 1}}};
    for (const Case& test : cases) {
        BeginOnEmptyField();
        const Unit* enemies[] = {&Dummy(Side::Enemy, Near(1)), &Dummy(Side::Enemy, Near(1.3f)),
                                 &Dummy(Side::Enemy, Near(20))};
        Building& tower = Build(test.kind, test.level);
        tower.stats.Set(Layer::Factor, Stat::Crit, 0);
        // Half as much again on the Buildings layer, hence the 1.5 below. Dividing by the card's
        // Act and not by the tower's stats shows that the bonus really reaches the hit.
        tower.stats.Set(Layer::Buildings, Stat::Attack, 0.5f);
        Pass(test.seconds);
        for (size_t i = 0; i < 3; ++i)
            EXPECT_NEAR(Lost(*enemies[i]) / (tower.card->Act * 1.5f), test.lost[i], 0.01f)
                << static_cast<int>(test.kind) << " " << i;
        // Checked in every case, so that no other tower leaves vines behind.
        EXPECT_EQ(enemies[0]->fight.vined, test.kind == Kind::Orchard);
    }
}

TEST_F(BuildingsTest, WhateverSpeedsAnOrchardUpMakesItsVinesHurtMore) {
    float lost[2];
    for (const int faster : {0, 1}) {
        BeginOnEmptyField();
        const Unit& enemy = Dummy(Side::Enemy, Near(1));
        // A Speed of 1 on this layer adds the whole base once more and so doubles the pace; 0
        // leaves it as it was.
        Build(Kind::Orchard).stats.Set(Layer::Laws, Stat::Speed, static_cast<float>(faster));
        Pass(1.1f);
        // The first hit falls into the 1.1 seconds before and is left out, so that the ratio
        // compares the vines alone.
        const float before = Lost(enemy);
        Pass(6);
        lost[faster] = Lost(enemy) - before;
    }
    EXPECT_NEAR(lost[1] / lost[0], 2, 0.1f);
}

TEST_F(BuildingsTest, ASpiresBeamHealsWhoStandsNextToTheWeakest) {
    for (const bool laws : {false, true}) {
        BeginOnEmptyField();
        if (laws) run->laws.Note(Law::Revival);
        if (laws) run->laws.Note(Law::SpireCraze);
        Dummy(Side::Enemy, {30, 0});
        std::vector<Unit*> units;
        for (const float x : {0.0f, 1.0f, 2.0f, 3.0f}) units.push_back(&Dummy(Side::Player, {x, 0}));
        for (Unit* unit : units) unit->hp -= 1000;
        // One point less makes him the weakest beyond doubt. The beams start from him and heal
        // those beside him, so his own loss stays at 1001.
        units[0]->hp -= 1;
        const Building& spire = Build(Kind::Spire);  // two beams
        Pass(0.9f);
        EXPECT_EQ(Lost(*units[1]), 1000) << "the first takes a second";
        Pass(0.2f);
        const float healed = spire.stats[Stat::Attack] * (laws ? 2 : 1);
        // Two beams heal the second and third unit. With both laws a third beam reaches the last
        // one, and each heals twice as much.
        const float lost[] = {1001, 1000 - healed, 1000 - healed, laws ? 1000 - healed : 1000};
        for (size_t i = 0; i < 4; ++i) EXPECT_NEAR(Lost(*units[i]), lost[i], 0.1f) << i;
    }
}

TEST_F(BuildingsTest, GrindersEatTheirNeighboursAndDistributionTowersCountCoins) {
    Begin(1);
    SpawnSquad(*run, CardRow(Kind::Soldier), At({1, 1}));
    const Building& grinder = Build(Kind::MeatGrinder, 2);
    FeedMeatGrinders(*run);
    EXPECT_EQ(At({1, 1}).Units()->size(), 1u);
    // A grinder of level 2 eats two soldiers at a feeding and gains 2 attack for each. The next
    // feeding finds a single one and takes him too, which leaves the tile empty.
    EXPECT_FLOAT_EQ(grinder.stats[Stat::Attack], grinder.card->Act + 4);
    FeedMeatGrinders(*run);
    EXPECT_TRUE(At({1, 1}).Empty());

    const Building& tower = Build(Kind::DistributionTower);
    run->ChangeCoins(30);
    // The coins end where they began, yet the speed rises by 0.01 for each of 30. So one direction
    // counts, and the other neither adds nor takes back.
    run->ChangeCoins(-30);
    EXPECT_FLOAT_EQ(tower.stats[Stat::Speed], tower.card->ActSpeed * 1.3f);
}

TEST_F(BuildingsTest, FromGravesComeImpsAndDemonsGrowByEachWhoFalls) {
    BeginOnEmptyField();
    run->laws.Note(Law::WarHorn);
    run->laws.Note(Law::Overdrive);
    run->privileges.Put(Perk::Summons);
    Dummy(Side::Enemy, {30, 0});
    SpawnSquad(*run, CardRow(Kind::Soldier), At({1, 1}));
    Unit& soldier = *At({1, 1}).Units()->front();
    Build(Kind::Graveyard, 2);
    ActBuildings(*run);
    run->luck.graveyard = 0;
    // Far more than a soldier's health, so he falls at once; the imp needs the ticks that follow
    // to rise.
    Damage(*run, soldier, {1000});
    Pass(0.2f);
    const std::vector<Unit*> risen = run->Units(Side::Player).List();
    ASSERT_EQ(risen.size(), 3u) << "two soldiers and an imp, also in a year of overdrive";
    EXPECT_EQ(risen.back()->kind, Kind::Imp);
    EXPECT_EQ(risen.back()->Level(), 2);
    EXPECT_EQ(risen.back()->stats[Stat::Attack], risen.back()->role->Act) << "neither horn nor circle calls him";

    Build(Kind::DemonAltar);
    ActBuildings(*run);
    const Unit& demon = *run->Units(Side::Player).List().back();
    ASSERT_EQ(demon.kind, Kind::Demon);
    const float attack = demon.stats[Stat::Attack];
    Damage(*run, *risen[0], {1000});
    // The gain is 0.5 percent of the role's own Act, not of the attack he has grown to, so the
    // deaths add up evenly and do not compound.
    EXPECT_FLOAT_EQ(demon.stats[Stat::Attack], attack + demon.role->Act * 0.005f);
}

}  // namespace cards
