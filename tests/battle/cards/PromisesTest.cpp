// Texts are promises: every card and every law is used once, and what it changes is measured.
#include <cmath>

#include "battle/cards/board/Growth.h"
#include "battle/cards/board/Placement.h"
#include "battle/cards/board/PlacementBuffs.h"
#include "battle/cards/board/Squads.h"
#include "battle/cards/buildings/EffectBuildings.h"
#include "battle/cards/buildings/Summons.h"
#include "battle/cards/magic/Enchanting.h"
#include "battle/cards/run/Interludes.h"
#include "battle/cards/run/Years.h"
#include "engine/base/Text.h"
#include "tests/battle/cards/CardsTest.h"

namespace cards {

// Every helper here reads the run that the last Begin started, so a test has to call Begin,
// CardsTest::Begin or BeginOnEmptyField first. Tests then play cards, read a number, do the deed
// and read the number again.
class PromisesTest : public CardsTest {
protected:
    // The tile on which cards land unless a test names another. The castle's tile is {2, 2}, so
    // this one stays free for whatever is measured.
    static constexpr Cell kHere{1, 1};
    Tile& At(Cell cell) { return *run->board.At(cell); }
    // Needs a squad with at least one unit on the tile: neither the pointer from Units() nor the
    // list is checked.
    Unit& First(Cell cell = kHere) { return *At(cell).Units()->front(); }
    // Plays a card by the rules but without a hand: CanPlace is asked first, then Place does the
    // work. A failed ASSERT leaves only this helper, not the test that called it, so the lines
    // after a refused card still run and may add failures of their own.
    void Play(Kind kind, Cell cell = kHere) {
        ASSERT_TRUE(CanPlace(*run, CardRow(kind), At(cell))) << static_cast<int>(kind);
        Place(*run, CardRow(kind), At(cell));
    }
    // No luck by the collection's levels.
    void Begin(int king = 1, std::optional<Perk> perk = {}, int times = 1) {
        // Start from the plain setup and drop the collection's levels, so that a card does just
        // what its row says. Tests that are about those levels call CardsTest::Begin with their
        // own setup, because this would clear them.
        RunSetup setup = PlainSetup(king, 1, 1);
        setup.cardLevels.clear();
        // With no perk given, times has no effect; otherwise it is how many of that privilege the
        // run starts with.
        if (perk) setup.privileges.Put(*perk, times);
        CardsTest::Begin(setup);
        // The first card of the hand goes to the castle's tile, which leaves the run with a castle
        // of level 1 on which the tests can rely.
        ASSERT_TRUE(run->orders.PlayCard(0, {2, 2}));
        // The size is kept before the hand is cleared. Privileges that deal a card at the start
        // can be seen only here, while all later counts of the hand begin at zero.
        dealt_ = run->hand.size();
        run->hand.clear();
    }
    size_t dealt_ = 0;  // in the first hand
    // A Law's number is the Id of its row in DicDecree. The member hides the free function of the
    // same name, hence the qualified call.
    void Enact(Law law) { cards::Enact(*run, Tables().DicDecree.At(static_cast<int>(law))); }
    // Reads the building's stats if the tile has one, otherwise those of the squad's first unit,
    // so the tile must not be empty.
    float Value(Cell cell, Stat stat) {
        const Tile& tile = At(cell);
        return tile.House() ? tile.House()->stats[stat] : First(cell).stats[stat];
    }
};

// Each case gets a run of its own: set the board, measure, play the card, measure again, and
// compare the difference with what the card names. Mortgage on a squad, for example, starts at 60
// coins and has to end at 90, a change of 30.
TEST_F(PromisesTest, EveryCardDoesWhatItSays) {
    using Measure = std::function<float()>;
    // Asks for Empty first, so that it can be read on a tile which holds nothing.
    const auto people = [&] { return static_cast<float>(At(kHere).Empty() ? 0 : At(kHere).Units()->size()); };
    const auto hand = [&] { return static_cast<float>(run->hand.size()); };
    const auto coins = [&] { return static_cast<float>(run->coins); };
    const auto standing = [&] { return static_cast<float>(At(kHere).House() != nullptr); };
    // Sacrifice uses up the tile it is played on and raises a neighbour, so its effect is read
    // from the squad at {1, 2}.
    const auto levelBeside = [&] { return static_cast<float>(At({1, 2}).Card()->Lv); };
    const auto armour = [&] { return static_cast<float>(First().enchantments.armourLeft); };
    // Makes a measure out of a pointer to one field of Enchantments. The inner lambda copies the
    // pointer, since the parameter is gone by the time the measure is called.
    const auto layers = [&](int Enchantments::*has) -> Measure {
        return [this, has] { return static_cast<float>(First().enchantments.*has); };
    };
    struct Case {
        Kind kind;
        Measure measure;
        // The measure after the play less the measure before it; negative where the card costs
        // something, as Investment does with its 30 coins.
        float change;
        // On which it is played; none for an empty tile.
        Kind onto = Kind::Soldier;
    };
    // A kind may have several rows, one for each thing it changes or each sort of tile it can go
    // on. Investment has three: the price, the life of a squad and the attack of a tower.
    const Case cases[] = {
        // Squads come in the number that they name.
        {Kind::Soldier, people, 3, Kind::None},
        {Kind::HeavyWarrior, people, 3, Kind::None},
        {Kind::Archer, people, 4, Kind::None},
        {Kind::Bomber, people, 5, Kind::None},
        {Kind::Imp, people, 13, Kind::None},
        {Kind::Mercenary, people, 4, Kind::None},  // for 60 coins
        {Kind::Thief, people, 6, Kind::None},
        {Kind::Mage, people, 3, Kind::None},
        {Kind::Warlock, people, 3, Kind::None},
        {Kind::Shaman, people, 4, Kind::None},
        {Kind::Elf, people, 5, Kind::None},
        {Kind::Boar, people, 3, Kind::None},
        // How buildings act is measured in BuildingsTest.
        {Kind::ArrowTower, standing, 1, Kind::None},
        {Kind::MeatGrinder, standing, 1, Kind::None},
        {Kind::DistributionTower, standing, 1, Kind::None},
        {Kind::Spire, standing, 1, Kind::None},
        {Kind::Mycelium, standing, 1, Kind::None},
        {Kind::Orchard, standing, 1, Kind::None},
        {Kind::Farm, standing, 1, Kind::None},
        {Kind::Smithy, standing, 1, Kind::None},
        {Kind::Graveyard, standing, 1, Kind::None},
        {Kind::DemonAltar, standing, 1, Kind::None},
        {Kind::Beacon, standing, 1, Kind::None},
        {Kind::Vault, standing, 1, Kind::None},
        {Kind::Library, standing, 1, Kind::None},
        {Kind::Forest, standing, 1, Kind::None},
        {Kind::Universal, [&] { return static_cast<float>(At(kHere).Card()->Lv); }, 1},
        {Kind::Sacrifice, levelBeside, 1},
        {Kind::Mortgage, coins, 30},
        {Kind::Mortgage, coins, 30, Kind::ArrowTower},
        {Kind::Investment, coins, -30},
        {Kind::Investment, [&] { return Value(kHere, Stat::Hp); }, RoleOf(CardRow(Kind::Soldier)).Hp * 0.15f},
        {Kind::Investment, [&] { return Value(kHere, Stat::Attack); }, CardRow(Kind::ArrowTower).Act * 0.15f,
         Kind::ArrowTower},
        {Kind::Offering, hand, 3},
        {Kind::Clone, hand, 1},
        {Kind::Clone, hand, 1, Kind::Farm},
        {Kind::Breeding, people, 9},
        {Kind::SteelArmour, armour, 1},
        {Kind::Massacre, layers(&Enchantments::massacre), 1},
        {Kind::Vampire, layers(&Enchantments::vampire), 1},
        {Kind::Alchemy, layers(&Enchantments::alchemy), 1},
        {Kind::StaticCharge, layers(&Enchantments::staticCharge), 1},
        {Kind::Burning, layers(&Enchantments::burning), 1},
        {Kind::PoisonBottle, layers(&Enchantments::poisonBottle), 1},
    };
    // Gathers the kinds that had a case, to be held against the whole card table at the end.
    std::set<int> used;
    for (const Case& test : cases) {
        Begin();
        // Set after Begin, so that cards which depend on coins find the same sum in each case.
        run->coins = 60;
        // The neighbour for Sacrifice. It stands there in each case, which does no harm, as the
        // other measures look at kHere, the coins or the hand.
        Play(Kind::Soldier, {1, 2});
        if (test.onto != Kind::None) Play(test.onto);
        // An empty tile counts as 0 without calling the measure, because some measures need a card
        // to be there.
        const float before = test.onto == Kind::None ? 0 : test.measure();
        Play(test.kind);
        EXPECT_NEAR(test.measure() - before, test.change, 0.01f) << CardRow(test.kind).Name;
        used.insert(static_cast<int>(test.kind));
    }
    // A card added to the table without a case above fails here. Castle cards are left out because
    // the loop below tests them.
    for (const config::Card& card : Tables().DicCards) {
        if (TypeOf(card) != CardType::Castle) EXPECT_TRUE(used.contains(card.BuildId)) << card.Name;
    }
    // Begin has already put down a castle of level 1 for the king, so a single further castle card
    // must bring it to level 2.
    for (int king = 1; king <= 5; ++king) {
        Begin(king);
        Play(Kind::Castle, {2, 2});
        EXPECT_EQ(run->board.Castle()->Level(), 2) << "any castle card raises the king's own";
    }
}

TEST_F(PromisesTest, ATroopsCardNamesItsLifeAndAttack) {
    for (const config::Card& card : Tables().DicCards) {
        if (TypeOf(card) != CardType::Unit) continue;
        const config::Role& role = RoleOf(card);
        // The text must hold both numbers side by side in exactly this form. Attack is rounded to
        // a whole number before it is written and life is not, so a row with an attack of 12.4 has
        // to be sold as 12.
        const std::string body = "生命" + engine::ShortNumber(role.Hp) + "、攻击" + engine::ShortNumber(std::round(role.Act));
        EXPECT_NE(card.Text.find(body), std::string::npos) << card.Text << " / " << body;
    }
}

// Each privilege is measured in three fresh runs: without it, with one and with two. Only
// differences between those runs are compared, so a measure may contain any constant part, such as
// the base price of a mortgage.
TEST_F(PromisesTest, EveryPrivilegeDoesWhatItSays) {
    using Measure = std::function<float()>;
    const Cell castle{2, 2};
    // Plays the card itself, since privileges work on what is placed during the run. Kind and stat
    // are captured by value: they are parameters of the outer lambda and end with its call.
    const auto on = [&](Kind kind, Stat stat) -> Measure {
        return [=, this] {
            Play(kind);
            return Value(kHere, stat);
        };
    };
    // In shares of its row.
    const auto more = [&](Kind kind, Stat stat) -> Measure {
        // Gives the stat as a multiple of its Layer::Row value, so 0.1 in the table means a tenth
        // more: 1.0 without the privilege, 1.1 with one and 1.2 with two. The row's value must not
        // be zero.
        return [=, this] {
            Play(kind);
            const Stats& stats = At(kHere).House() ? At(kHere).House()->stats : First().stats;
            return stats[stat] / stats.In(Layer::Row, stat);
        };
    };
    // Plays nothing, because Begin has already built the castle.
    const auto ofCastle = [&](Stat stat) -> Measure {
        return [=, this] { return Value(castle, stat) / run->board.Castle()->stats.In(Layer::Row, stat); };
    };
    const auto people = [&](Kind kind) -> Measure {
        return [=, this] {
            Play(kind);
            return static_cast<float>(At(kHere).Units()->size());
        };
    };
    // Also plays nothing: whatever stands here was put up by the privilege alone.
    const auto standing = [&](Kind kind) -> Measure {
        return [=, this] { return static_cast<float>(run->board.Buildings(kind).size()); };
    };
    // Runs the deed and returns what it earned. Capturing by [=] copies the function behind the
    // reference, which matters because the one passed in is a temporary that dies before the
    // measure is used.
    const auto coinsBy = [&](const std::function<void()>& deed) -> Measure {
        return [=, this] {
            const int before = run->coins;
            deed();
            return static_cast<float>(run->coins - before);
        };
    };
    // The hand itself is empty after Begin, so the size noted there stands in for it.
    const auto hand = [&] { return static_cast<float>(dealt_); };
    const auto refreshes = [&] { return static_cast<float>(run->prices.freeRefreshes); };
    // A soldier goes into the year's battle.
    const auto soldier = [&]() -> Unit& {
        // Places the squad first and then closes the phase of cards: with two cards counted as
        // played, Settle moves the run on to battle. The unit returned can then be hit, killed and
        // enchanted as in a fight.
        Play(Kind::Soldier);
        run->cardsPlayed = 2;
        run->Settle();
        return First();
    };
    struct Case {
        Perk perk;
        Measure measure;
        float change;
    };
    const Case cases[] = {
        {Perk::SoldierStats, more(Kind::Soldier, Stat::Hp), 0.1f},
        {Perk::RaceOneSpeed, more(Kind::Archer, Stat::Speed), 0.1f},
        {Perk::RaceOneSpeed, more(Kind::ArrowTower, Stat::Speed), 0.1f},
        {Perk::RaceOneSpeed, ofCastle(Stat::Speed), 0.1f},
        {Perk::HeavyWarriors, people(Kind::HeavyWarrior), 3},
        {Perk::FarmAtStart, hand, 1},
        {Perk::BoulderRange, ofCastle(Stat::Area), 0.1f},
        {Perk::ArrowTowerArrow, on(Kind::ArrowTower, Stat::Targets), 1},
        {Perk::ArmourAtStart,
         [&] {
             Play(Kind::Soldier);
             return static_cast<float>(First().enchantments.armourLeft);
         },
         1},
        {Perk::Rerolls, refreshes, 3},
        {Perk::MassacreRange,
         [&] {
             // Reach is read from the soldier after his death, so the bonus has to be written to
             // the stats of the one who falls.
             Unit& fallen = soldier();
             fallen.race = run->setup.king;
             fallen.enchantments.massacre = 1;
             Damage(*run, fallen, {1000});
             return fallen.stats[Stat::Reach] / fallen.stats.In(Layer::Row, Stat::Reach);
         },
         0.1f},
        {Perk::Summons,
         [&] {
             // Dividing by the attack in the role's row turns the demon's attack into a share, to
             // be compared like the other shares.
             const Unit& demon = Summon(*run, RoleOf(CardRow(Kind::DemonAltar)), {});
             return demon.stats[Stat::Attack] / demon.role->Act;
         },
         0.1f},
        {Perk::AltarOnce, standing(Kind::DemonAltar), 1},
        {Perk::ImpAtStart, hand, 1},
        {Perk::GrinderRange, more(Kind::MeatGrinder, Stat::Area), 0.2f},
        {Perk::GraveyardHp,
         [&] {
             // The order matters: the soldier must know his graveyard before he dies, and the
             // graves are opened only afterwards. The imp is then the unit that joined last, at
             // the back of AllUnits.
             Unit& fallen = soldier();
             fallen.enchantments.graveyard = run->Build(CardRow(Kind::Graveyard), At({1, 2}));
             Damage(*run, fallen, {1000});
             OpenGraves(*run);
             const Unit& imp = *run->AllUnits().back();
             return imp.stats[Stat::Hp] / imp.role->Hp;
         },
         0.2f},
        {Perk::BomberDamage, more(Kind::Bomber, Stat::Attack), 0.2f},
        {Perk::VampireMore,
         [&] {
             // 110 hit points are enough to outlive a hit of 100, which leaves 10 and whatever the
             // vampire heals. The healing without the privilege cancels out in the difference, and
             // 5 more for each privilege remains.
             Unit& unit = soldier();
             unit.enchantments.vampire = 1;
             unit.hp = 110;
             Damage(*run, unit, {100});
             return unit.hp;
         },
         5},
        {Perk::PagodaImps, [&] { return Value(castle, Stat::Number); }, 1},
        {Perk::CheaperMercenaries,
         [&] {
             // The coins are the same in all three runs, so only the privilege can change how many
             // mercenaries are kept.
             run->coins = 150;
             return static_cast<float>(MercenariesKept(*run));
         },
         1},
        {Perk::ThiefCritDamage, more(Kind::Thief, Stat::CritDamage), 0.2f},
        {Perk::GoldForHeart, coinsBy([&] { LoseHeart(*run); }), 50},
        {Perk::DistributionDamage, more(Kind::DistributionTower, Stat::Attack), 0.1f},
        {Perk::InvestmentMore,
         [&] {
             // Exactly the price of one full investment, which gives a share of 0.15 by itself.
             // With the privilege held once and twice the share should read 0.17 and 0.19.
             run->coins = 30;
             Play(Kind::Soldier);
             Play(Kind::Investment);
             return First().stats.In(Layer::Magic, Stat::Attack);
         },
         0.02f},
        {Perk::MortgageMore, coinsBy([&] {
             Play(Kind::Soldier);
             Play(Kind::Mortgage);
         }),
         10},
        {Perk::VaultAtStart, hand, 1},
        {Perk::ShopRefresh, refreshes, 1},
        // In place of the usual twelve.
        {Perk::RichStart, [&] { return run->coins == 12 ? 0 : static_cast<float>(run->coins); }, 30},
        {Perk::StaticDamage,
         [&] {
             // The blow strikes one enemy and the loss of the other, half a step away, is
             // returned. The damage of the blow itself therefore stays out of the measure.
             Unit& unit = soldier();
             unit.enchantments.staticCharge = 1;
             Unit &struck = Dummy(Side::Enemy, {30, 0}), &beside = Dummy(Side::Enemy, {30.5f, 0});
             Damage(*run, struck, {1, Hit::Kind::Blow, unit});
             return Lost(beside);
         },
         1},
        {Perk::MagicAtStart, hand, 1},
        {Perk::EnchantmentAtStart, hand, 1},
        {Perk::SpireBeam, on(Kind::Spire, Stat::Targets), 2},
        {Perk::SpireBeam,
         [&] {
             // Playing the same card again on its own tile raises the building, so three plays
             // make a spire of level 3. There one privilege is worth 4 beams, against 2 at level
             // 1.
             for (int level = 1; level <= 3; ++level) Play(Kind::Spire);
             return Value(kHere, Stat::Targets);
         },
         4},
        {Perk::ShamanDamage, more(Kind::Shaman, Stat::Attack), 0.1f},
        {Perk::WarlockRange, more(Kind::Warlock, Stat::Area), 0.2f},
        {Perk::MageSpeed, more(Kind::Mage, Stat::Speed), 0.1f},
        {Perk::LibraryChance, [&] { return static_cast<float>(LibraryChance(*run, 1)); }, 5},
        {Perk::MyceliumOnce, standing(Kind::Mycelium), 1},
        {Perk::NatureTroops, people(Kind::Elf), 3},
        {Perk::BoarHp, more(Kind::Boar, Stat::Hp), 0.1f},
        {Perk::TreantAttack, ofCastle(Stat::Attack), 0.1f},
        {Perk::ElfDamage, more(Kind::Elf, Stat::Attack), 0.1f},
        {Perk::ForestAtStart, hand, 1},
        {Perk::TowerAtStart, hand, 1},
        {Perk::CastleLevels, [&] { return static_cast<float>(HighestLevel(*run, CardType::Castle)); }, 5},
        {Perk::MoreRerolls, refreshes, 3},
        {Perk::MoreLaws,
         [&] {
             OfferLaws(*run);
             return static_cast<float>(run->offer.laws.size());
         },
         1},
        {Perk::AllDamage, more(Kind::Soldier, Stat::Attack), 0.05f},
        {Perk::AllSpeed, more(Kind::Soldier, Stat::Speed), 0.05f},
        {Perk::CastleStats, ofCastle(Stat::Attack), 0.1f},
        {Perk::TowerDamage, more(Kind::ArrowTower, Stat::Attack), 0.1f},
        {Perk::AllHp, more(Kind::Soldier, Stat::Hp), 0.1f},
    };
    std::set<Perk> used;
    for (const Case& test : cases) {
        // The privilege's own row tells whose it is: the first row with this effect gives the
        // race, and the king is chosen to match, so that a privilege for one people is tried with
        // that people.
        const int race = config::FirstRow(Tables().DicPrivilege,
                                          config::Is(&config::Privilege::SkillEffect, static_cast<int>(test.perk)))
                             ->Race;
        // A race above kPeoples belongs to no single king, so the first king will do.
        const int king = race <= kPeoples ? race : 1;
        float measured[3];
        // times is also the index into measured. At 0 no perk is passed at all, which gives the
        // bare value for the same king.
        for (const int times : {0, 1, 2}) {
            Begin(king, times ? std::optional(test.perk) : std::nullopt, times);
            measured[times] = test.measure();
        }
        EXPECT_NEAR(measured[1] - measured[0], test.change, 0.01f) << static_cast<int>(test.perk);
        // Where it says ×2. These two build one, and never say so.
        const int twice = test.perk == Perk::AltarOnce || test.perk == Perk::MyceliumOnce ? 1 : 2;
        // For SoldierStats the three values are 1.0, 1.1 and 1.2, so 0.2 is expected here. For
        // AltarOnce they are 0, 1 and 1, since a second one builds no second altar.
        EXPECT_NEAR(measured[2] - measured[0], twice * test.change, 0.02f) << static_cast<int>(test.perk);
        used.insert(test.perk);
    }
    // Measured in YearsTest; and those that help other privileges, at home.
    for (const int other : {40101, 40109, 40112, 40113, 40114, 40115}) used.insert(static_cast<Perk>(other));
    // Holds the whole table against the cases, so a new privilege needs either a case above or a
    // place in the list of those measured elsewhere.
    for (const config::Privilege& row : Tables().DicPrivilege)
        EXPECT_TRUE(used.contains(static_cast<Perk>(row.SkillEffect))) << row.Name;
}

TEST_F(PromisesTest, ConsumedTilesAreEmptyAndTheCastleStays) {
    // After each of these cards the tile must be empty, and the same card must then be refused
    // both there and on the castle.
    for (const Kind kind : {Kind::Sacrifice, Kind::Mortgage, Kind::Offering}) {
        Begin();
        Play(Kind::Soldier);
        Play(kind);
        EXPECT_TRUE(At(kHere).Empty());
        EXPECT_FALSE(CanPlace(*run, CardRow(kind), At(kHere)));
        // An Answer says yes or no and also carries told. On the castle all three cards are
        // refused, but told is expected only for Sacrifice.
        const Answer answer = CanPlace(*run, CardRow(kind), At({2, 2}));
        EXPECT_FALSE(answer);
        EXPECT_EQ(answer.told, kind == Kind::Sacrifice);
    }
}

TEST_F(PromisesTest, AnInvestmentGivesWhatTheCoinsReachFor) {
    // With 45 coins the full price of 30 is paid and 15 are left, for a share of 0.15. With 12
    // coins all of them go, and the share shrinks in proportion: 0.15 * 12 / 30 = 0.06.
    const std::pair<int, float> cases[] = {{45, 0.15f}, {12, 0.06f}};
    for (const auto& [coins, share] : cases) {
        Begin();
        Play(Kind::Soldier);
        run->coins = coins;
        Play(Kind::Investment);
        EXPECT_NEAR(First().stats.In(Layer::Magic, Stat::Attack), share, 0.0001f);
        EXPECT_EQ(run->coins, std::max(0, coins - 30));
    }
    // The squad of the last case still stands on the tile, so the missing coins are the only
    // difference from the plays above.
    run->coins = 0;
    EXPECT_FALSE(CanPlace(*run, CardRow(Kind::Investment), At(kHere)));
}

TEST_F(PromisesTest, WhoeverBuiltALibraryInvestsAndMortgagesBetterAlsoWithoutIt) {
    Begin();
    Play(Kind::Library);
    // Takes the library off the board again and frees its tile for the tower. From here on only
    // the memory of having built one can help.
    Play(Kind::Sacrifice);
    run->coins = 45;
    Play(Kind::ArrowTower);
    Play(Kind::Investment);
    // Twice the usual 0.15 for 30 coins.
    EXPECT_NEAR(At(kHere).House()->stats.In(Layer::Magic, Stat::Attack), 0.3f, 0.0001f);
    Play(Kind::Mortgage);
    // Of the 45 coins the investment took 30 and left 15. The mortgage then brings 31 where it
    // would usually bring 30.
    EXPECT_EQ(run->coins, 15 + 31);
}

TEST_F(PromisesTest, VampiresHealByTheHitBeforeItHurts) {
    BeginOnEmptyField();
    Dummy(Side::Enemy, {30, 0});
    Unit& unit = Dummy(Side::Player, {0, 0});
    unit.enchantments.vampire = 2;
    // Makes room for healing, which could not be seen on a unit with full life.
    unit.hp -= 1000;
    Damage(*run, unit, {100});
    // Two layers heal half of the hit of 100, so the loss of 1000 first falls to 950 and then
    // rises to 1050.
    EXPECT_NEAR(Lost(unit), 1000 - 50 + 100, 0.1f);
    unit.HealFully();
    // At full life there is nothing to heal when the hit arrives, so all 100 are lost. If healing
    // came after the damage, only 50 would be missing.
    Damage(*run, unit, {100});
    EXPECT_NEAR(Lost(unit), 100, 0.1f);
}

TEST_F(PromisesTest, AlchemyFindsTenCoinsInThreeOfAHundredPocketsAndThievesTwoMoreEachTime) {
    struct Case {
        int layers;
        bool theft;
        float finds;  // a kill
        int coins;    // a find
    };
    // Each layer finds coins in 3 of 100 kills. Theft gives a unit without layers the chance of
    // one, leaves the chance at two layers as it is, and makes each find worth 12 coins in place
    // of 10.
    const Case cases[] = {{2, false, 0.06f, 10}, {2, true, 0.06f, 12}, {0, true, 0.03f, 12}};
    for (const Case& test : cases) {
        BeginOnEmptyField();
        // This enemy is never hit, so the other side is not empty when the imps fall one by one.
        Dummy(Side::Enemy, {30, 0});
        Unit& unit = Dummy(Side::Player, {0, 0});
        unit.enchantments.alchemy = test.layers;
        // Enacted only when the unit is on the field with its layers set, since the law has to
        // find someone to act on.
        if (test.theft) Enact(Law::Theft);
        const int before = run->coins, kills = 5000;
        for (int kill = 0; kill < kills; ++kill) {
            // Moves the fight's clock on, so that no two kills happen at the same moment.
            run->fight->seconds += 1;
            Unit& enemy = Put(Side::Enemy, Kind::Imp, {1, 0});
            // The unit is named in the hit as the one who dealt it. Without that the kill would be
            // nobody's and his alchemy would have no part in it.
            Damage(*run, enemy, {1000, Hit::Kind::Arrow, unit});
        }
        // Coins are turned back into finds. At a chance of 0.06, 5000 kills give about 300 finds,
        // or 3600 coins at 12 each, and the remainder check proves that each find paid the full
        // sum. The tolerance of 0.01 allows 50 finds either way.
        const int found = run->coins - before;
        EXPECT_EQ(found % test.coins, 0);
        EXPECT_NEAR(static_cast<float>(found / test.coins) / kills, test.finds, 0.01f);
    }
}

TEST_F(PromisesTest, WhoHasFallenFindsNoCoinsAndLightsNoFire) {
    for (const bool fallen : {false, true}) {
        BeginOnEmptyField();
        // Stands on the very spot where the imp will die, so a fire lit there would hurt it.
        const Unit& beside = Dummy(Side::Enemy, {1, 0});
        Unit& archer = Put(Side::Player, Kind::Archer, {0, 0});
        // At 3 in 100 for each layer this makes a find certain, so the test needs no luck to tell
        // a living archer from a dead one.
        archer.enchantments.alchemy = 1000;
        archer.enchantments.burning = 1;
        archer.dead = fallen;
        const int before = run->coins;
        Damage(*run, Put(Side::Enemy, Kind::Imp, {1, 0}), {1000, Hit::Kind::Arrow, archer});
        // Both checks work in two directions: the fallen archer must gain nothing and burn nobody,
        // and the living one must do both. This shows that the shot would have worked.
        EXPECT_EQ(run->coins == before, fallen);
        EXPECT_EQ(Lost(beside) == 0, fallen);
    }
}

// They cost gold and materials, so each is held to the words by which it is sold.
TEST_F(PromisesTest, EachLevelOfACardInTheCollectionBringsWhatItSays) {
    // Reads the number that follows a word in the text, and gives 0 if the word is absent. stof
    // stops at the first character that is not part of a number, so a percent sign or more text
    // may follow.
    const auto after = [](const std::string& text, const std::string& word) {
        const size_t at = text.find(word);
        return at == std::string::npos ? 0 : std::stof(text.substr(at + word.size()));
    };
    for (const config::Card* card : FirstLevels()) {
        const Kind kind = KindOf(*card);
        for (const config::CardLevel* level :
             RQFramework::ConfigManager::Instance().GetCardLevelDatas(static_cast<int>(kind))) {
            const std::string &says = level->Desc, where = card->Name + " " + says;
            RunSetup setup = PlainSetup(card->Race, 1, 1);
            // Only the card under test has a level, so nothing else in the collection can change
            // what is measured.
            setup.cardLevels = {{kind, level->Level}};
            CardsTest::Begin(setup);
            ASSERT_TRUE(run->orders.PlayCard(0, {2, 2}));
            // Texts with this phrase promise a chance that the card works several more times. The
            // number behind it is how many, and 0 means that the level promises something else,
            // which is checked further down.
            if (const float count = after(says, "几率多生效"); count > 0) {
                constexpr int rolls = 3000;
                int lucky = 0;
                for (int roll = 0; roll < rolls; ++roll) {
                    // A roll is all or nothing: either no extra effect or exactly the number
                    // named.
                    const int more = RollLuck(*run, kind);
                    EXPECT_TRUE(more == 0 || more == static_cast<int>(count)) << where;
                    lucky += more > 0;
                }
                // Such a text begins with its chance, so stof on the whole of it reads that
                // number: 20 percent becomes 0.2. Over 3000 rolls the tolerance of 0.03 is more
                // than three standard deviations, even for a chance of one half.
                EXPECT_NEAR(static_cast<float>(lucky) / rolls, std::stof(says) / 100, 0.03f) << where;
                continue;
            }
            // The castle already stands after the first card, so other cards alone are played
            // here.
            const Cell cell = TypeOf(*card) == CardType::Castle ? Cell{2, 2} : kHere;
            if (cell == kHere) Play(kind);
            const Building* building = At(cell).House();
            // What an altar's text says about attack and life is meant for its demon, so the
            // demon's stats are measured in place of the building's.
            const auto demon = kind == Kind::DemonAltar ? DemonOf(*run, *building) : nullptr;
            const Stats& stats = demon ? demon->stats : building ? building->stats : First().stats;
            const auto row = [&](Stat stat) { return stats.In(Layer::Row, stat); };
            // The flat bonus is added before the percentage: a row of 10 with 攻击+2 and 攻击再+5 gives
            // 12 * 1.05 = 12.6. The two words cannot be mistaken for each other, because 再 comes
            // before the second plus sign.
            EXPECT_NEAR(stats[Stat::Attack],
                        (row(Stat::Attack) + after(says, "攻击+")) * (1 + after(says, "攻击再+") / 100), 0.01f)
                << where;
            EXPECT_NEAR(stats[Stat::Speed], row(Stat::Speed) * (1 + after(says, "攻速+") / 100), 0.001f) << where;
            EXPECT_NEAR(stats[Stat::Hp], row(Stat::Hp) + after(says, "生命+"), 0.01f) << where;
            EXPECT_EQ(stats[Stat::Targets], row(Stat::Targets) + after(says, "目标+")) << where;
            // Some levels say that the card arrives already raised by one, and then it must lie
            // there at level 2 straight away.
            EXPECT_EQ(At(cell).Card()->Lv, says.find("放下时已升1级") == std::string::npos ? 1 : 2) << where;
            if (building) continue;
            // The number of mercenaries is taken from the run, that of other squads from the
            // card's row. Any more that the level promises are added to it.
            const int named = kind == Kind::Mercenary ? MercenariesKept(*run) : CountOf(*card);
            EXPECT_EQ(At(cell).Units()->size(), static_cast<size_t>(named + after(says, "新的一队多"))) << where;
        }
    }
}

// One after the other, so that their luck is the same at each level.
TEST_F(PromisesTest, EachLevelOfACardThatRaisesIsWorthItsPrice) {
    for (const Kind kind : {Kind::Universal, Kind::Sacrifice}) {
        int before = 0;
        for (int level = 1; level <= 10; ++level) {
            RunSetup setup = PlainSetup(1, 1, 1);
            setup.cardLevels = {{kind, level}};
            CardsTest::Begin(setup);
            int raised = 0;
            for (int play = 0; play < 200; ++play) {
                for (const Cell cell : {kHere, Cell{1, 2}}) {
                    // Both squads are replaced before each play, so each one starts from the same
                    // fresh level and raises do not pile up.
                    run->Clear(At(cell));
                    Play(Kind::Soldier, cell);
                }
                Play(kind);
                // Universal raises the squad it is played on. Sacrifice uses that one up, so the
                // level is read from the neighbour.
                raised += At(kind == Kind::Universal ? kHere : Cell{1, 2}).Card()->Lv;
            }
            // The sum over 200 plays must grow strictly from one level to the next. A play without
            // luck leaves a squad at level 2, so 400 is the sum with no luck at all.
            EXPECT_GT(raised, before) << static_cast<int>(kind) << " at level " << level;
            before = raised;
        }
    }
}

TEST_F(PromisesTest, WhatAPrivilegeBuildsIsAsGoodAsByCard) {
    for (const auto& [perk, kind] :
         {std::pair(Perk::AltarOnce, Kind::DemonAltar), std::pair(Perk::MyceliumOnce, Kind::Mycelium)}) {
        RunSetup setup = PlainSetup(CardRow(kind).Race, 1, 1);
        setup.cardLevels[kind] = 10;
        setup.privileges.Put(perk);
        CardsTest::Begin(setup);
        const Building& built = *run->board.Buildings(kind).front();
        // The card needs a tile other than the one the privilege chose, because on the same tile
        // it would raise that building and there would be nothing to compare.
        Play(kind, built.tile.cell == kHere ? Cell{1, 2} : kHere);
        // The list holds both buildings, the one from the privilege too, so its own level is
        // checked as well.
        for (const Building* other : run->board.Buildings(kind)) {
            EXPECT_EQ(other->Level(), 2) << "one comes with the collection's last level";
            EXPECT_EQ(other->stats[Stat::Attack], built.stats[Stat::Attack]);
        }
    }
}

TEST_F(PromisesTest, ReEnchantmentDoublesAllThatArmourBlocks) {
    Begin();
    Play(Kind::Soldier);
    Play(Kind::SteelArmour);
    // One layer comes from the card and two from luck, which makes the 3 asserted below. The law
    // must double all of them: if it doubled only the card's own layer, the sum would be 4 and not
    // 6.
    run->luck.steelArmour = 2;
    RenewArmour(*run, First());
    ASSERT_EQ(First().enchantments.armourLeft, 3);
    Enact(Law::ReEnchantment);
    EXPECT_EQ(First().enchantments.armourLeft, 6);
}

TEST_F(PromisesTest, LawsThatWouldDoNothingAreKnown) {
    Begin();
    Play(Kind::Soldier);
    Play(Kind::Mage, {1, 2});
    EXPECT_FALSE(Helps(*run, Law::Rebirth)) << "all hearts are there";
    --run->hearts;
    // All four are enacted on the same board in turn, so each must still be of use after those
    // before it, and of no more use once it has been enacted.
    for (const Law law : {Law::Rebirth, Law::Scimitar, Law::Purification, Law::Conversion}) {
        EXPECT_TRUE(Helps(*run, law)) << static_cast<int>(law);
        Enact(law);
        EXPECT_FALSE(Helps(*run, law)) << static_cast<int>(law);
    }
    while (Helps(*run, Law::Exploration)) Enact(Law::Exploration);
    EXPECT_TRUE(std::ranges::all_of(run->board.Tiles(), &Tile::open));
    Enact(Law::Cover);
    // Cover adds up when it is enacted again, so having it already does not make it useless.
    EXPECT_TRUE(Helps(*run, Law::Cover));
}

TEST_F(PromisesTest, ALawIsUselessWhereNobodyFightsAsItAsks) {
    // The answer depends on who stands on the board, castle included: the same law with the same
    // squad can help one king and not another.
    const struct {
        Law law;
        Kind squad;
        int king;
        bool helps;
    } cases[] = {{Law::IronFist, Kind::Soldier, 1, true},     {Law::IronFist, Kind::ArrowTower, 1, true},
                 {Law::IronFist, Kind::Mage, 1, false},       {Law::IronFist, Kind::Bomber, 1, false},
                 {Law::IronFist, Kind::Bomber, 3, true},  // his palace strikes critically
                 {Law::LeatherWorks, Kind::Soldier, 1, true}, {Law::LeatherWorks, Kind::Archer, 1, false},
                 {Law::Gunpowder, Kind::Warlock, 3, true},    {Law::Gunpowder, Kind::Spire, 3, false}};
    for (const auto& [law, squad, king, helps] : cases) {
        Begin(king);
        Play(squad);
        EXPECT_EQ(Helps(*run, law), helps) << static_cast<int>(law) << " for " << CardRow(squad).Name;
    }
    Begin(4);
    Play(Kind::Mage);
    EXPECT_TRUE(Helps(*run, Law::Feast));
    // Leaves the mages with a single hit point for good, so a law that raises life has nobody left
    // to work on, though the squad is still there.
    Enact(Law::GlassStaff);
    EXPECT_FALSE(Helps(*run, Law::Feast)) << "they keep one hit point";
}

// Of those that act at once. Each is enacted on boards that hold more and more of what laws ask for.
TEST_F(PromisesTest, ALawIsSaidToBeUselessWhereEnactingItChangesNothing) {
    // The steps build on each other: step 3 means a board on which steps 0 to 3 have been done in
    // order. The first does nothing and stands for the bare castle.
    const std::vector<std::function<void()>> steps{[] {},
                                                   [&] { Play(Kind::Soldier); },
                                                   [&] { Play(Kind::SteelArmour); },
                                                   [&] {
                                                       Play(Kind::Warlock, {1, 2});
                                                   },
                                                   [&] {
                                                       Play(Kind::Mage, {1, 3});
                                                   },
                                                   [&] { --run->hearts; },
                                                   [&] { Enact(Law::Conversion); },
                                                   [&] {
                                                       // With all tiles open there is nothing left to
                                                       // explore, which gives Exploration a board where it
                                                       // is useless.
                                                       for (Tile& tile : run->board.Tiles()) tile.open = true;
                                                   }};
    constexpr Law laws[] = {Law::LeatherWorks, Law::Feast,      Law::Theft,       Law::Gunpowder,
                            Law::GlassStaff,   Law::Conversion, Law::Exploration, Law::ReEnchantment,
                            Law::Purification, Law::Wilderness, Law::Rebirth};
    for (const Law law : laws) {
        std::set<bool> helped;
        for (size_t step = 0; step < steps.size(); ++step) {
            // Builds the board from nothing each time. The comparison below needs two identical
            // boards, so Begin and the steps must always lead to the same state.
            const auto reach = [&] {
                Begin(3);
                for (size_t before = 0; before <= step; ++before) steps[before]();
            };
            reach();
            const bool helps = Helps(*run, law);
            Enact(law);
            const uint64_t enacted = run->StateHash();
            reach();
            // The second board only notes the law without its effects. Having the law is itself
            // part of the state, so without this line the hashes would differ for useless laws
            // too.
            run->laws.Note(law);
            EXPECT_EQ(helps, enacted != run->StateHash()) << static_cast<int>(law) << " after step " << step;
            helped.insert(helps);
        }
        // Each law must have been useful on some board and useless on another. Otherwise the
        // comparison above would have tested only one of the two answers.
        EXPECT_EQ(helped.size(), 2u) << static_cast<int>(law);
    }
    for (const auto& [law, event] : {std::pair(Law::Foresight, YearEvent::Law), {Law::FairTrade, YearEvent::Store}}) {
        Begin();
        // Walks through the years until the law stops helping. That must happen in the year of the
        // last such event, as the law works only on later ones; the ASSERT keeps the loop from
        // running past the end of the run.
        for (run->year = 1; Helps(*run, law); ++run->year) ASSERT_LT(run->year, run->setup.years);
        EXPECT_EQ(EventOf(*run, run->year), event) << "the last one";
    }
}

// The panel says so of all laws that name the board.
TEST_F(PromisesTest, LawsOfTheBoardDoNothingForWhoComesLater) {
    const std::map<Kind, Cell> later{
        {Kind::Soldier, {3, 1}}, {Kind::Warlock, {3, 2}}, {Kind::Mage, {3, 3}}, {Kind::ArrowTower, {2, 3}}};
    // Returns all numbers of those placed after the law: their stats and, for squads, the layers
    // of their enchantments. With nullptr for the law it gives the same board without it, for
    // comparison.
    const auto place = [&](int king, const config::Decree* law) {
        Begin(king);
        Play(Kind::Soldier);
        Play(Kind::SteelArmour);
        // The law comes after the soldiers and their armour, so it has something to act on, but
        // before anyone in later is placed.
        if (law) cards::Enact(*run, *law);
        std::vector<float> numbers;
        for (const auto& [kind, cell] : later) {
            Play(kind, cell);
            for (int stat = 0; stat <= static_cast<int>(Stat::Number); ++stat)
                numbers.push_back(Value(cell, static_cast<Stat>(stat)));
            if (!At(cell).Units()) continue;
            for (const int* layers : First(cell).enchantments.Fighting())
                numbers.push_back(static_cast<float>(*layers));
        }
        return numbers;
    };
    int checked = 0;
    for (const config::Decree& law : Tables().DicDecree) {
        // 场上 is the phrase by which a text limits itself to what is on the board, and only those
        // laws make this promise.
        if (law.Desc.find("场上") == std::string::npos) continue;
        const int king = law.Type <= kPeoples ? law.Type : 1;
        // The numbers are compared exactly, which works because both boards are built by the same
        // steps.
        EXPECT_EQ(place(king, &law), place(king, nullptr)) << law.Name;
        ++checked;
    }
    // Guards the filter: if the wording of the table changed, the loop might check nothing and
    // still pass.
    EXPECT_GT(checked, 10);
}

// Whose panel shows a chance to strike critically, and whom laws sharpen, is who does.
TEST_F(PromisesTest, WhoeverShowsACriticalChanceHasIt) {
    // Lets one card fight for three seconds with its critical chance replaced, and returns what
    // the enemy lost.
    const auto hurts = [&](const config::Card& card, float chance) {
        BeginOnEmptyField(3);
        const Unit& enemy = Dummy(Side::Enemy, At(kHere).position + Vec2{0.45f, 0});
        Stats* stats = nullptr;
        if (TypeOf(card) == CardType::Unit) {
            Unit& unit = Put(Side::Player, KindOf(card), At(kHere).position);
            unit.fight.leaping = 1;
            stats = &unit.stats;
        } else {
            stats = &run->Build(card, At(kHere)).stats;
        }
        // Overwrites the chance in the row's layer, so the card's own value plays no part. A
        // chance of -1 leaves room for small bonuses without reaching zero, and 1 makes it
        // certain.
        stats->Set(Layer::Row, Stat::Crit, chance);
        Pass(3);
        return Lost(enemy);
    };
    for (const config::Card* card : FirstLevels()) {
        if (TypeOf(*card) != CardType::Unit && TypeOf(*card) != CardType::Tower) continue;
        const float chance = TypeOf(*card) == CardType::Unit ? RoleOf(*card).Cri : card->Cri;
        const float never = hurts(*card, -1), always = hurts(*card, 1);
        // Holds both ways: who shows a chance must hurt more when it is certain, and who shows
        // none must do the same damage whatever the chance.
        EXPECT_EQ(chance > 0, always > never + 0.01f) << card->Name << " " << never << " " << always;
    }
}

TEST_F(PromisesTest, TheLuckOfAnEnchantmentHoldsAsLongAsItsLevelSays) {
    const std::map<Kind, int EnchantmentLuck::*> lucks{{Kind::SteelArmour, &EnchantmentLuck::steelArmour},
                                                       {Kind::Alchemy, &EnchantmentLuck::alchemy},
                                                       {Kind::StaticCharge, &EnchantmentLuck::staticCharge},
                                                       {Kind::Burning, &EnchantmentLuck::burning},
                                                       {Kind::PoisonBottle, &EnchantmentLuck::poisonBottle}};
    for (const auto& [kind, luck] : lucks) {
        Begin();
        Play(Kind::Soldier);
        // Luck left over from an earlier card, against a card that brings none of its own. If the
        // latest card counts, it falls to 0; otherwise it stays at 2.
        run->luck.*luck = 2;
        Play(kind);
        const std::string& says =
            RQFramework::ConfigManager::Instance().GetCardLevelData(static_cast<int>(kind), 1)->Desc;
        // The phrase says that the most recent card decides. The text is thus the source of what
        // is expected, so changing it without the rule, or the rule without it, fails here.
        const bool ends = says.find("以最近一张为准") != std::string::npos;
        EXPECT_EQ(run->luck.*luck, ends ? 0 : 2) << says;
    }
}

TEST_F(PromisesTest, EachMoreOfAnInvestmentIsPaidFor) {
    RunSetup setup = PlainSetup(1, 1, 1);
    setup.cardLevels = {{Kind::Investment, 10}};
    std::set<int> prices;
    // Different seeds give different luck, so both outcomes should turn up among the 29 runs.
    for (setup.seed = 1; setup.seed < 30; ++setup.seed) {
        CardsTest::Begin(setup);
        Play(Kind::Soldier);
        run->coins = 200;
        Play(Kind::Investment);
        const int paid = 200 - run->coins;
        // The share for each coin stays the same however often the card takes effect: 30 coins
        // give 0.15 and 120 coins give 0.6.
        EXPECT_NEAR(First().stats.In(Layer::Magic, Stat::Attack), 0.15f * static_cast<float>(paid) / 30, 0.0001f);
        prices.insert(paid);
    }
    EXPECT_EQ(prices, std::set({30, 120})) << "once, or three times more";
}

// Works like the test of the cards, on a board with a soldier squad, a tower, mages and the
// castle. Measures are taken before and after the law, so those that place or sell something do it
// twice.
TEST_F(PromisesTest, EveryLawDoesWhatItSays) {
    struct Case {
        Law law;
        std::function<float()> measure;
        float change;
        int king = 1;
    };
    const Cell tower{1, 2}, mage{1, 3}, castle{2, 2};
    const auto more = [&](Cell cell, Stat stat) {
        return [this, cell, stat] {
            const Tile& tile = At(cell);
            const Stats& stats = tile.House() ? tile.House()->stats : First(cell).stats;
            return stats[stat] / stats.In(Layer::Row, stat);
        };
    };
    const auto openTiles = [&] { return static_cast<float>(std::ranges::count_if(run->board.Tiles(), &Tile::open)); };
    const auto forests = [&] { return static_cast<float>(run->board.Buildings(Kind::Forest).size()); };
    const auto hand = [&] { return static_cast<float>(run->hand.size()); };
    const auto coins = [&] { return static_cast<float>(run->coins); };
    const auto alchemy = [&] { return static_cast<float>(First().enchantments.alchemy); };
    // Sells a card within the measure, so the difference is how much more one sale brings under
    // the law.
    const auto sale = [&] {
        const int before = run->coins;
        CardSold(*run, CardRow(Kind::Imp));
        return static_cast<float>(run->coins - before);
    };
    const auto copies = [&] {
        const size_t before = run->hand.size();
        CardSold(*run, CardRow(Kind::Imp));
        return static_cast<float>(run->hand.size() - before);
    };
    // A new squad is placed for each reading, because the law changes how many come and not those
    // already there. The tile is cleared first, or the second play would raise the old squad.
    const auto squad = [&] {
        run->Clear(At({3, 3}));
        Play(Kind::Soldier, {3, 3});
        return static_cast<float>(At({3, 3}).Units()->size());
    };
    // Builds an altar and lets the buildings act, so the demon is the last unit to have joined.
    // Its attack is given as a multiple of its role's.
    const auto summoned = [&] {
        run->Clear(At({3, 3}));
        Play(Kind::DemonAltar, {3, 3});
        ActBuildings(*run);
        return run->AllUnits().back()->stats[Stat::Attack] / run->AllUnits().back()->role->Act;
    };
    const auto yearlyCoins = [&] {
        run->Clear(At({3, 3}));
        Play(Kind::Vault, {3, 3});
        const int before = run->coins;
        ActBuildings(*run);
        return static_cast<float>(run->coins - before);
    };
    // The change is in the unit of the measure: a share for more, a count for tiles, cards and
    // coins. A last number names the king for laws that need another than the first.
    const Case cases[] = {
        {Law::Exploration, openTiles, 3},
        {Law::Gunpowder, more(castle, Stat::Area), 0.3f},
        {Law::ForeignAid, [&] { return static_cast<float>(run->prices.freeRefreshes); }, 9},
        {Law::LeatherWorks, more(kHere, Stat::Move), 1},
        {Law::Cover, more(tower, Stat::Speed), 0.5f},
        {Law::Cover, more(castle, Stat::Speed), 0.5f},
        {Law::SharpBlades, more(kHere, Stat::Attack), 0.3f},
        {Law::SharpBlades, more(tower, Stat::Attack), 0.3f},
        {Law::SharpBlades, more(castle, Stat::Attack), 0.3f},
        {Law::IronFist, more(kHere, Stat::CritDamage), 1},
        {Law::IronFist, more(tower, Stat::CritDamage), 1},
        {Law::Loan, coins, 99},
        {Law::Overdrive, yearlyCoins, 5},
        {Law::WarHorn, summoned, 0.5f},
        {Law::AltarPact, summoned, 1, 2},
        {Law::Glasses, more(kHere, Stat::Crit), 0.2f},
        {Law::Glasses, more(tower, Stat::Crit), 0.2f},
        {Law::Glasses, more(castle, Stat::Crit), 0.2f, 3},
        {Law::Feast, more(kHere, Stat::Hp), 1},
        {Law::Rebirth, [&] { return static_cast<float>(run->hearts); }, 2},
        {Law::Armament, hand, 9},
        {Law::Purification, [&] { return First().stats[Stat::Attack]; },
         RoleOf(CardRow(Kind::Mage)).Act - RoleOf(CardRow(Kind::Soldier)).Act},
        {Law::WishingWell, copies, 3},
        {Law::Conversion, [&] { return static_cast<float>(First(mage).kind == Kind::Imp && First(mage).Level() == 3); },
         1, 2},
        {Law::EvilPact, [&] { return Value(castle, Stat::Number); }, 9, 2},
        {Law::Recycling, sale, 18, 3},
        {Law::Theft, alchemy, 1, 3},
        {Law::ReEnchantment, [&] { return static_cast<float>(First().enchantments.vampire); }, 2, 4},
        {Law::StaticField, more(castle, Stat::Speed), 1, 4},
        {Law::GlassStaff, [&] { return First(mage).stats[Stat::Attack]; }, 100, 4},
        {Law::GlassStaff, [&] { return First(mage).hp; }, 1 - RoleOf(CardRow(Kind::Mage)).Hp, 4},
        {Law::Wilderness, openTiles, 3, 5},
        {Law::Wilderness, forests, 3, 5},
        {Law::Filling, squad, 1, 5},
        {Law::Plenty, hand, 3, 5},
        {Law::Engineering, more(tower, Stat::Attack), 1},
        {Law::Dynamite, more(tower, Stat::Attack), 1},
    };
    std::set<int> used;
    for (const Case& test : cases) {
        Begin(test.king);
        // Leaves hearts to win back, so that Rebirth can bring its two.
        run->hearts = 1;
        Play(Kind::Soldier);
        Play(Kind::ArrowTower, tower);
        Play(Kind::Mage, mage);
        // Two layers for ReEnchantment to double: from 2 to 4 is the change of 2 in the table.
        First().enchantments.vampire = 2;
        const float before = test.measure();
        Enact(test.law);
        EXPECT_NEAR(test.measure() - before, test.change, 0.01f)
            << Tables().DicDecree.At(static_cast<int>(test.law)).Name;
        // The run must also remember the law, apart from what it did at once.
        EXPECT_TRUE(run->laws.Has(test.law));
        used.insert(static_cast<int>(test.law));
    }
    // Measured where they act: in a fight, in an offer, or in the store.
    for (const Law law : {Law::Gamble, Law::Sting, Law::Venom, Law::Pay, Law::Foresight, Law::Embalming, Law::Fireworks,
                          Law::Scimitar, Law::FairTrade, Law::Insurance, Law::Frogs, Law::SpireCraze, Law::Revival})
        used.insert(static_cast<int>(law));
    // Laws from beyond the table's edge, and two of which only legends tell.
    for (const config::Decree& law : Tables().DicDecree) {
        // Only laws of type 10 or of types up to 5 must be covered; those two are exempt by Id.
        const bool legend = static_cast<Law>(law.Id) == Law::VitalSpot || static_cast<Law>(law.Id) == Law::Refraction;
        if (law.Type == 10 || law.Type <= 5) EXPECT_TRUE(legend || used.contains(law.Id)) << law.Name;
    }
}

TEST_F(PromisesTest, ASecondLawCountsAsMuchAsTheFirstAndTheThirdDouble) {
    Begin();
    Play(Kind::ArrowTower);
    // The sum after each enactment: the first and second add 0.5 each, and the third adds 1.0, so
    // the total goes 0.5, 1.0, 2.0.
    for (const float share : {0.5f, 1.0f, 2.0f}) {
        Enact(Law::Cover);
        EXPECT_FLOAT_EQ(At(kHere).House()->stats.In(Layer::Laws, Stat::Speed), share);
    }
}

TEST_F(PromisesTest, ThievesWithScimitarsAlwaysStrikeCritically) {
    BeginOnEmptyField();
    Enact(Law::Scimitar);
    const Unit& enemy = Dummy(Side::Enemy, {0.2f, 0});
    Unit& thief = Put(Side::Player, Kind::Thief, {0, 0});
    thief.fight.leaping = 1;
    // Short enough for a single strike. The loss must then be one attack at 1.8 times its
    // strength, which it would not be without the critical hit.
    Pass(0.1f);
    EXPECT_NEAR(Lost(enemy), thief.stats[Stat::Attack] * 1.8f, 0.1f);
}

TEST_F(PromisesTest, ATenthOfTheEnemiesAreFrogsAndBombsBurstTwiceAsFar) {
    Begin();
    run->year = 5;
    // Both laws are enacted before the battle begins, because the enemies and their frogs are
    // there as soon as Settle has started it.
    Enact(Law::Frogs);
    Enact(Law::Fireworks);
    Play(Kind::Bomber);
    run->cardsPlayed = 2;
    run->Settle();
    ASSERT_EQ(run->Phase(), GamePhase::Battle);
    const std::vector<Unit*> enemies = run->Units(Side::Enemy).List();
    const auto frogs = std::ranges::count(enemies, Kind::Frog, &Unit::kind);
    // A tenth, rounded up: 10 enemies have one frog and 11 have two, so even a small army has one.
    EXPECT_EQ(frogs, (static_cast<int>(enemies.size()) + 9) / 10);
    EXPECT_EQ(enemies.front()->stats[Stat::Attack], 0);
    EXPECT_FLOAT_EQ(First().stats[Stat::Reach], 2 * First().stats.In(Layer::Row, Stat::Reach));
}

TEST_F(PromisesTest, AFrogDoesNoHarmNotEvenToArmour) {
    BeginOnEmptyField();
    Unit& unit = Dummy(Side::Player, {0, 0});
    unit.enchantments.armourLeft = 1;
    Unit& enemy = Put(Side::Enemy, Kind::Soldier, {0.2f, 0});
    // Only the kind is changed and the stats remain a soldier's. The frog is therefore harmless
    // because of what it is, and not because its attack is zero.
    enemy.kind = Kind::Frog;
    Pass(2);
    // Even a blow without damage could use up a layer of armour, so it is not enough to look at
    // the lost life.
    EXPECT_EQ(unit.enchantments.armourLeft, 1);
    EXPECT_EQ(Lost(unit), 0);
}

TEST_F(PromisesTest, EmbalmedEnemiesStandUpAndStayForTheRun) {
    BeginOnEmptyField();
    Dummy(Side::Enemy, {30, 0});
    Enact(Law::Embalming);
    const int kills = 1000;
    for (int kill = 0; kill < kills; ++kill) {
        Unit& enemy = Put(Side::Enemy, Kind::Elf, {1, 0});
        Damage(*run, enemy, {1000});
    }
    const size_t risen = run->Units(Side::Player).List().size();
    // About 200 of 1000 are expected to rise. The tolerance of 50 is nearly four standard
    // deviations.
    EXPECT_NEAR(static_cast<float>(risen), 0.2f * kills, 50);
    for (const Unit& convert : run->Units(Side::Player))
        EXPECT_TRUE(convert.fight.inLine) << "he needs room of his own among the others";
    // The same number of kills again, now among the king's own people, must not add a single
    // convert.
    for (int kill = 0; kill < kills; ++kill) Damage(*run, Put(Side::Enemy, Kind::Soldier, {1, 0}), {1000});
    EXPECT_EQ(run->Units(Side::Player).List().size(), risen) << "rebels of his own people stay down";
    // With the last enemies gone the fight can be played to its end, and the converts must still
    // be there afterwards.
    for (Unit& enemy : run->Units(Side::Enemy)) run->Remove(enemy);
    FightOut();
    EXPECT_EQ(run->Units(Side::Player).List().size(), risen);
}

TEST_F(PromisesTest, AfterForesightTheNextLawsAreChosenThreeAtATime) {
    Begin();
    Enact(Law::Foresight);
    // The first offer after the law lets three be chosen, one after the other, and the next is
    // back to one.
    for (const int choices : {3, 1}) {
        OfferLaws(*run);
        for (int choice = 1; choice <= choices; ++choice) {
            ASSERT_EQ(run->Phase(), GamePhase::Law) << choice;
            // Looks only at the second and later choices of an offer, which must not hold
            // Foresight itself.
            for (size_t place = 0; choice > 1 && place < run->offer.laws.size(); ++place)
                EXPECT_NE(static_cast<Law>(run->offer.laws[place]->Id), Law::Foresight);
            TakeLaw(*run, 0);
        }
        // The phase stays with the laws until the last choice is made, and only then returns to
        // the cards.
        EXPECT_EQ(run->Phase(), GamePhase::CardUsage);
    }
}

TEST_F(PromisesTest, ALawCanPayForEachCardThatIsSold) {
    Begin();
    // A law made by hand, of which only the effect is filled in; Enact needs no row from the
    // table.
    config::Decree law;
    law.Effct = 502021;
    cards::Enact(*run, law);
    cards::Enact(*run, law);
    const int coins = run->coins;
    CardSold(*run, CardRow(Kind::Soldier));
    // The law was enacted twice and pays 9 coins each time, so a sale brings its usual price and
    // 18 more.
    EXPECT_EQ(run->coins, coins + SalePrice(*run) + 2 * 9);
}

}  // namespace cards
