/*
 * Checks what happens between battles: refreshes, store, kings, tiles, prophecies, rewards and the
 * army to come. The tests mostly skip the play that leads there: they begin a run, set its year,
 * coins or tiles directly, and call the free function that opens an offer or fulfils a prophecy.
 * The player's answer then goes through the orders, and the expected numbers come either from
 * literals or from the game's own tables.
 */
#include "battle/cards/board/Placement.h"
#include "battle/cards/board/Squads.h"
#include "battle/cards/run/Army.h"
#include "battle/cards/run/CardOffers.h"
#include "battle/cards/run/Interludes.h"
#include "battle/cards/run/Prophecy.h"
#include "tests/battle/cards/CardsTest.h"

namespace cards {

// Helpers for setting up a situation in the current run. They work on whatever run the latest
// Begin made, so Begin has to come first.
class YearsTest : public CardsTest {
protected:
    static RunSetup With(std::initializer_list<Perk> perks, int king = 1) {
        RunSetup setup = PlainSetup(king, 1, 1);
        for (const Perk perk : perks) setup.privileges.Put(perk);
        return setup;
    }
    // Refreshes so often, and tells what each cost.
    std::vector<int> Refreshes(size_t times) {
        std::vector<int> prices;
        for (size_t i = 0; i < times; ++i) {
            // The announced price is read before the refresh, because refreshing moves it on; the
            // coins really spent must then agree with it. A negative entry means the refresh paid
            // out.
            const int before = run->coins, said = run->orders.RefreshPrice();
            EXPECT_TRUE(run->orders.Refresh());
            prices.push_back(before - run->coins);
            EXPECT_EQ(said, prices.back());
        }
        return prices;
    }
    Tile& Foretold(Cell cell = {1, 1}) {
        Tile& tile = *run->board.At(cell);
        // Sets both marks by hand, which stands in for Foretell and for building on the tile
        // afterwards, so a test can choose the tile itself.
        tile.foretold = tile.fulfilled = true;
        return tile;
    }
    std::string Tip() {
        std::string tip;
        for (const Happening& happening : run->TakeHappenings()) {
            // With several tips the last one wins; with none the result is empty.
            if (happening.kind == Happening::Kind::Tip) tip = happening.text;
        }
        return tip;
    }
    // What came of a prophecy, as the player is told.
    std::string Outcome(int prophecy, int coins = 0) {
        run->watched = true;
        // The coins are stored with the prophecy, apart from those the run holds, so a test can
        // vary them freely.
        run->prophecy = {&Tables().DicPredict.At(prophecy), coins};
        Fulfil(*run);
        return Tip();
    }
};

TEST_F(YearsTest, RefreshesCostMoreEachTimeAndFreeOnesComeFirst) {
    using Prices = std::vector<int>;
    // Every case starts a new run, so the price begins afresh, and 1000 coins keep any refresh
    // from being refused for want of money.
    const auto open = [&](const RunSetup& setup, void (*offer)(GameManager&)) {
        Begin(setup);
        run->coins = 1000;
        offer(*run);
    };
    open(With({}), OpenStore);
    EXPECT_EQ(Refreshes(3), Prices({15, 30, 45}));
    open(With({Perk::ShopRefresh}), OpenStore);
    // The free refresh does not push the price up: the first paid one still costs 15.
    EXPECT_EQ(Refreshes(3), Prices({0, 15, 30}));
    open(With({Perk::MoreRerolls}), OpenStore);
    EXPECT_EQ(Refreshes(2), Prices({15, 30})) << "the store knows two privileges only";
    open(With({Perk::Rerolls}), OfferLaws);
    // Three free refreshes, then steps of 10.
    EXPECT_EQ(Refreshes(5), Prices({0, 0, 0, 10, 20}));
    open(With({Perk::ShopRefresh}), OfferReward);
    EXPECT_EQ(Refreshes(4), Prices({0, 0, 20, 30}));
    open(With({Perk::Rerolls}), OfferKings);
    // The privilege that gave three free refreshes for laws gives none for kings.
    EXPECT_EQ(Refreshes(3), Prices({10, 20, 30}));

    Begin(With({}));
    run->laws.Note(Law::Pay);
    run->coins = 1000;
    OfferReward(*run);
    // The first refresh brings in 10 coins under this law; the second costs 20, like the first
    // paid one above.
    EXPECT_EQ(Refreshes(2), Prices({-10, 20}));

    // One coin short is the closest case that must be refused.
    run->coins = run->orders.RefreshPrice() - 1;
    const Answer poor = run->orders.Refresh();
    EXPECT_EQ(poor.refused, "金币不足，无法刷新!");
    EXPECT_TRUE(poor.told);
}

TEST_F(YearsTest, TheStoreSellsEachCardOnceForMoreEachTimeAndShowsOthersNext) {
    Begin(With({}));
    // Exactly enough for two cards: 20 for the first and 25 for the second leave 0.
    run->coins = 45;
    OpenStore(*run);
    // A copy, because opening the store again below replaces lastGoods.
    const std::vector<const config::Card*> first = run->lastGoods;
    EXPECT_EQ(first.size(), 9u);
    EXPECT_EQ(run->orders.CardPrice(), 20);
    EXPECT_TRUE(run->orders.Buy(3));
    EXPECT_EQ(run->hand.back(), first[3]);
    // The 25 coins left would pay for another card, so this refusal is about the card being sold
    // and not about money.
    EXPECT_EQ(run->orders.Buy(3).refused, "该卡牌已售出！");
    EXPECT_TRUE(run->orders.Buy(4)) << "the last coin counts";
    EXPECT_EQ(run->coins, 0);
    EXPECT_EQ(run->orders.Buy(5).refused, "金币不足，无法购买！");
    run->laws.Note(Law::FairTrade);
    EXPECT_EQ(run->orders.CardPrice(), 15);
    OpenStore(*run);
    for (const config::Card* card : run->lastGoods) EXPECT_EQ(std::ranges::count(first, card), 0);
}

TEST_F(YearsTest, PeaceIsMadeWithOneOfThreeAndWarDeclaredOnOneOfTwo) {
    Begin(With({}, 3));
    // The king the run is set up with stands first among its enemies.
    EXPECT_EQ(run->enemyKings.front(), 3);
    EXPECT_EQ(run->enemyKings.size(), 3u);
    OfferKings(*run);
    EXPECT_FALSE(run->offer.peace);
    ASSERT_EQ(run->offer.kings.size(), 2u);
    const int enemy = run->offer.kings[1];
    // War can only be declared on somebody who is not an enemy yet; the choice is appended, which
    // makes four.
    EXPECT_EQ(std::ranges::count(run->enemyKings, enemy), 0);
    EXPECT_TRUE(run->orders.ChooseKing(1));
    EXPECT_EQ(run->enemyKings.back(), enemy);
    OfferKings(*run);
    EXPECT_TRUE(run->offer.peace);
    EXPECT_EQ(run->offer.kings.size(), 3u);
    EXPECT_TRUE(run->orders.ChooseKing(0));
    // Peace takes one king out of the four again.
    EXPECT_EQ(run->enemyKings.size(), 3u);
}

TEST_F(YearsTest, PrivilegesOfTheStartAreThereWhenTheRunBegins) {
    // Of these ten, one gives coins, two put a building on the board and seven put a card into the
    // hand.
    Begin(With({Perk::RichStart, Perk::AltarOnce, Perk::MyceliumOnce, Perk::FarmAtStart, Perk::ImpAtStart,
                Perk::VaultAtStart, Perk::MagicAtStart, Perk::EnchantmentAtStart, Perk::ForestAtStart,
                Perk::TowerAtStart}));
    EXPECT_EQ(run->coins, 30);
    EXPECT_EQ(run->board.Buildings(Kind::DemonAltar).size(), 1u);
    EXPECT_EQ(run->board.Buildings(Kind::Mycelium).size(), 1u);
    // The altar and the mycelium are already standing, so the tiles are tried in turn until one
    // accepts the castle.
    for (const Tile& tile : run->board.Tiles()) {
        if (run->orders.PlayCard(0, tile.cell)) break;
    }
    ASSERT_TRUE(run->board.Castle()) << "it finds a place beside them";
    // The three drawn cards come first, at 0 to 2; those of the privileges follow from 3 on in the
    // order checked below.
    ASSERT_EQ(run->hand.size(), 3u + 7);
    const auto& hand = run->hand;
    EXPECT_EQ(KindOf(*hand[3]), Kind::Farm);
    EXPECT_EQ(KindOf(*hand[4]), Kind::Imp);
    EXPECT_EQ(KindOf(*hand[5]), Kind::Vault);
    EXPECT_EQ(TypeOf(*hand[6]), CardType::Enchantment);
    // Compares by the order of the enum: any type from Spell onwards counts as magic.
    EXPECT_GE(TypeOf(*hand[7]), CardType::Spell);
    EXPECT_EQ(KindOf(*hand[8]), Kind::Forest);
    EXPECT_EQ(TypeOf(*hand[9]), CardType::Tower);
}

TEST_F(YearsTest, AnExpansionOpensOneTileAndOneMoreWithThePrivilege) {
    const auto open = [&] { return std::ranges::count_if(run->board.Tiles(), &Tile::open); };
    for (const int more : {0, 1, 2}) {
        RunSetup setup = With({});
        if (more > 0) setup.privileges.Put(Perk::TileAtExpansion, more);
        Begin(setup);
        OfferTiles(*run);
        // The privilege's extra tiles open as soon as the offer is made, before the player picks
        // one: with two of them 11 are open here and 12 after the choice.
        EXPECT_EQ(open(), 9 + more);
        EXPECT_FALSE(run->orders.OpenTile({2, 2})) << "open already";
        EXPECT_TRUE(run->orders.OpenTile({4, 4}));
        EXPECT_EQ(open(), 10 + more);
        EXPECT_EQ(run->Phase(), GamePhase::CardUsage);
    }
    // With nothing left to open there is no choice to wait for, so the offer only gives a tip and
    // goes straight on to the cards.
    for (Tile& tile : run->board.Tiles()) tile.open = true;
    run->watched = true;
    OfferTiles(*run);
    EXPECT_EQ(Tip(), "地块已全部扩展！");
    EXPECT_EQ(run->Phase(), GamePhase::CardUsage);
}

TEST_F(YearsTest, AProphecyNamesFreeTilesAndComesTrueOnThoseThatWereBuiltOn) {
    BeginWithCastle();
    Foretell(*run);
    const auto named = std::ranges::count_if(run->board.Tiles(), &Tile::foretold);
    EXPECT_TRUE(named >= 1 && named <= 3);
    // The castle stands here, so the tile is not free and must not be named.
    EXPECT_FALSE(run->board.At({2, 2})->foretold);
    run->watched = true;
    Fulfil(*run);
    EXPECT_EQ(Tip(), "预言失败!");
    // A failed prophecy also clears its marks, so nothing is carried over to the next one.
    EXPECT_EQ(std::ranges::count_if(run->board.Tiles(), &Tile::foretold), 0);
    Fulfil(*run);
    EXPECT_EQ(Tip(), "预言失败!") << "nothing was foretold";
}

TEST_F(YearsTest, EachProphecyGivesWhatItPromises) {
    constexpr int blessing = 10001, prosperity = 10002, babyBoom = 10003, welfare = 10004, conquest = 10005;
    // Starts a new run with one built and foretold tile. The returned tile belongs to that run, so
    // it is good only until the next call.
    const auto place = [&](std::initializer_list<Perk> perks, Kind kind) -> Tile& {
        Begin(With(perks));
        Tile& tile = Foretold();
        Place(*run, CardRow(kind), tile);
        return tile;
    };
    for (const Kind kind : {Kind::Soldier, Kind::ArrowTower, Kind::Farm}) {
        // The comma makes the placing happen first and hands on only the text of the outcome.
        EXPECT_EQ((place({}, kind), Outcome(blessing)), "预言成功!地块升1级");
        EXPECT_EQ(run->board.At({1, 1})->Card()->Lv, 2);
        place({Perk::ProphecyTwice}, kind);
        Outcome(blessing);
        EXPECT_EQ(run->board.At({1, 1})->Card()->Lv, 3);
    }
    // Nine times as many means eight times on top: 15 gives 120 and 19 gives 152. The limit is
    // exclusive, so 20 fails, while 0 succeeds and gains nothing.
    for (const auto& [had, gets] : std::map<int, int>{{0, 0}, {15, 120}, {19, 152}, {20, 0}}) {
        Begin(With({}));
        const int before = run->coins;
        EXPECT_EQ(Outcome(prosperity, had), had < 20 ? "预言成功!金币低于20时，金币翻9倍" : "预言失败!");
        EXPECT_EQ(run->coins, before + gets);
    }
    Begin(With({Perk::ProphecyTwice}));
    const int before = run->coins;
    Outcome(prosperity, 15);
    // The privilege doubles the factor from 9 to 18, and one share of the 15 was there already,
    // which leaves 17.
    EXPECT_EQ(run->coins, before + 15 * 17) << "18 times as many";
    for (const bool holy : {false, true}) {
        Tile& tile = holy ? place({Perk::ProphecyTwice}, Kind::Soldier) : place({}, Kind::Soldier);
        EXPECT_EQ(Outcome(babyBoom), "预言成功!地块部队数量翻倍");
        // The second blessing adds six soldiers to the nine; it does not double them to 18.
        EXPECT_EQ(tile.Units()->size(), holy ? 15u : 9u);
    }

    // Double is double, whatever they were given in ten years.
    const auto strengthen = [](Stats& stats) {
        // With shares and factors already in place, doubling cannot be done by adding to a layer:
        // one more whole share would lift the multiplier from 1.5 to 2.5 and not to 3, and adding
        // 1 to the factor 3 would give 4 and not 6.
        stats.AddToAll(Layer::Buildings, 0.5f);
        stats.Set(Layer::CardLevel, Stat::Attack, 20);
        for (const Stat stat : {Stat::Hp, Stat::Attack}) stats.Set(Layer::Factor, stat, 3);
    };
    Unit& unit = *place({}, Kind::Soldier).Units()->front();
    strengthen(unit.stats);
    const float hp = unit.MaxHp(), attack = unit.stats[Stat::Attack];
    EXPECT_EQ(Outcome(welfare), "预言成功!地块生命值上限翻倍");
    // The current health is raised along with the maximum, so the unit does not end up half
    // wounded.
    EXPECT_FLOAT_EQ(unit.hp, 2 * hp);
    // The tile has to be marked again, since fulfilling the last prophecy used the marks up. The
    // same unit is kept on purpose, so that both blessings meet on it.
    Foretold();
    EXPECT_EQ(Outcome(conquest), "预言成功!地块攻击力上限翻倍");
    EXPECT_FLOAT_EQ(unit.stats[Stat::Attack], 2 * attack);
    Building& tower = *place({}, Kind::ArrowTower).House();
    strengthen(tower.stats);
    const float shot = tower.stats[Stat::Attack];
    Outcome(conquest);
    EXPECT_FLOAT_EQ(tower.stats[Stat::Attack], 2 * shot);
}

TEST_F(YearsTest, WhomAProphecyBlessesIsKnownBeforehand) {
    for (const config::Predict& row : Tables().DicPredict) {
        const auto omen = static_cast<Omen>(row.Id);
        // Nothing on the tile would change, so strength could not tell whether it came true.
        if (omen == Omen::Prosperity) continue;  // it is about coins
        for (const Kind kind : {Kind::Soldier, Kind::Mercenary, Kind::ArrowTower, Kind::Farm}) {
            Begin(With({}));
            Tile& tile = Foretold();
            Place(*run, CardRow(kind), tile);
            const auto strength = [&] {
                // Brought up to date before both measurements, so that a difference comes from the
                // prophecy and not from a count that was stale the first time.
                CountMercenaries(*run);
                const Stats& stats = tile.House() ? tile.House()->stats : tile.Units()->front()->stats;
                return std::tuple(tile.Card()->Lv, tile.Everybody().size(), stats[Stat::Hp], stats[Stat::Attack]);
            };
            const auto before = strength();
            Outcome(row.Id);
            // Holds in both directions: a promised blessing must change something, and a kind said
            // to gain nothing must stay exactly as it was.
            EXPECT_EQ(Blesses(omen, CardRow(kind)), strength() != before) << row.Name << " " << CardRow(kind).Name;
        }
    }
}

TEST_F(YearsTest, AProphecyComesTrueFromTheStageOnThatThePrivilegeNames) {
    const std::string& says = config::FirstRow(Tables().DicPrivilege, config::Is(&config::Privilege::SkillEffect,
                                                                                 static_cast<int>(Perk::ProphecyTwice)))
                                  ->Text;
    int first = 1;
    // Starts a new run for each stage from 1 upwards and stops at the first that is accepted, so
    // first is the lowest such stage. The text of the privilege must name that same number, which
    // ties the rule in code to what the player reads.
    for (Begin(PlainSetup(1, first, 1)); !ComesInTime(*run); Begin(PlainSetup(1, first, 1))) ++first;
    EXPECT_NE(says.find("第" + std::to_string(first) + "关起"), std::string::npos) << says << " / " << first;
}

TEST_F(YearsTest, AnArmyIsAsLargeAsItsYearSaysAndTheLastOneIsTheKingsOwnPeopleWithItsBoss) {
    const auto army = [&](int king, int year) {
        Begin(PlainSetup(king, 80, 3));
        run->year = year;
        // Foretold before the army is called, then compared with those who really come, role by
        // role and in the same order.
        const Army foretold = ArmyOfYear(*run);
        // CallArmy puts the people into the fight, so one has to exist although no battle was
        // started through the orders.
        run->fight = std::make_unique<Fight>(1);
        CallArmy(*run);
        std::vector<Unit*> come = run->Units(Side::Enemy).List();
        EXPECT_EQ(run->fight->people, foretold.people);
        EXPECT_TRUE(std::ranges::equal(come, foretold.soldiers, {}, [](const Unit* enemy) { return enemy->role; }));
        return come;
    };
    const config::Difficulty& hard = Tables().DicDifficulty.At(90);
    const auto size = [&](int year) {
        // Rounded up: a factor of 1.2 on 7 enemies would make 8.4 and so 9.
        return static_cast<size_t>(std::ceil(hard.Num * static_cast<float>(Tables().DicSences.At(year).MstNum)));
    };
    for (const int king : {1, 4}) {
        for (const Unit* enemy : army(king, 7)) {
            EXPECT_EQ(enemy->race, run->fight->people);
            EXPECT_LT(enemy->role->Type, 4) << "no boss yet";
            EXPECT_FLOAT_EQ(enemy->MaxHp(), enemy->role->Hp * hard.HpUp);
        }
        // Still looks at the army of year 7, as the loop above was the last to begin a run.
        EXPECT_EQ(run->Units(Side::Enemy).List().size(), size(7));
        constexpr int rainbowYear = 8, rainbow = 10;
        // This year's people are the same whichever king the run has.
        for (const Unit* enemy : army(king, rainbowYear)) EXPECT_EQ(enemy->role->Race, rainbow);
        const auto last = army(king, run->setup.years);
        const auto bosses = std::ranges::count_if(last, [](const Unit* enemy) { return enemy->role->Type == 4; });
        EXPECT_GE(bosses, 1);
        // Bosses come on top of the size the table gives; they do not take a soldier's place.
        EXPECT_EQ(last.size(), size(run->setup.years) + static_cast<size_t>(bosses));
        for (const Unit* enemy : last) EXPECT_EQ(enemy->role->Race, king);
    }
}

TEST_F(YearsTest, WhoComesStaysTheSameHoweverOftenOffersAreRefreshed) {
    Begin(PlainSetup(1, 80, 1));
    run->year = 12;
    // Enough for twenty refreshes at a rising price, so none of them is refused.
    run->coins = 100000;
    const Army coming = ArmyOfYear(*run);
    OfferReward(*run);
    for (int refresh = 0; refresh < 20; ++refresh) {
        ASSERT_TRUE(run->orders.Refresh());
        // Compared after each refresh, so a failure shows at which one the coming army first
        // changed.
        EXPECT_EQ(ArmyOfYear(*run).soldiers, coming.soldiers) << refresh;
    }
}

TEST_F(YearsTest, RewardsAreOfTheOwnPeopleAtFirstAndLaterOfAllEnemiesInTurn) {
    Begin(With({}, 2));
    run->year = 2;
    for (int card = 0; card < 30; ++card) EXPECT_EQ(OfferCard(*run, card % 3)->Race, 2);
    // Late enough for the other enemies' cards to appear too.
    run->year = 12;
    run->cardsPlayed = 9;
    std::map<int, int> races;
    for (int card = 0; card < 600; ++card) {
        const config::Card* offered = OfferCard(*run, card % 3);
        ++races[offered->Race];
        // Cards of other peoples may be offered, but never their castles.
        if (offered->Race != 2) EXPECT_NE(TypeOf(*offered), CardType::Castle);
    }
    // Has to be checked before the sum below, because reading a missing race through [] would add
    // it to the map.
    EXPECT_EQ(races.size(), 3u);
    // All 600 accounted for, so no card came from a people outside the three.
    EXPECT_EQ(races[run->enemyKings[0]] + races[run->enemyKings[1]] + races[run->enemyKings[2]], 600);

    // Who has played little yet is offered somebody who fights.
    for (uint32_t seed = 1; seed < 60; ++seed) {
        Begin(PlainSetup(1, 1, seed));
        run->year = 2;
        // Set directly, so that each of the 59 seeds meets the rule for little play; one unit or
        // tower among the offered cards is enough.
        run->cardsPlayed = 2;
        OfferReward(*run);
        EXPECT_TRUE(std::ranges::any_of(run->offer.cards, [](const auto& goods) {
            return TypeOf(*goods.card) == CardType::Unit || TypeOf(*goods.card) == CardType::Tower;
        })) << seed;
    }
}

TEST_F(YearsTest, RandomCardsRepeatNoneWhileThereAreOthers) {
    Begin(With({}, 2));
    const auto last = RandomCard(*run, {});
    EXPECT_EQ(last.size(), 3u);
    // The cards of the first draw are passed in as those to avoid.
    const auto next = RandomCard(*run, last);
    EXPECT_EQ(next.size(), 3u);
    for (const config::Card* card : next) EXPECT_EQ(std::ranges::count(last, card), 0);
}

TEST_F(YearsTest, AWonRunIsWorthItsHeartsAndALostOneNothing) {
    Begin(With({}));
    EXPECT_EQ(run->Stars(), 0);
    run->hearts = 2;
    run->End(Result::Won);
    EXPECT_EQ(run->Stars(), 2);
    // The hearts are still 2; the result alone takes the stars away.
    run->End(Result::Lost);
    EXPECT_EQ(run->Stars(), 0);
}

TEST_F(YearsTest, TheFirstHandHoldsAsManyCardsAsAreDrawn) {
    for (const int wanted : {0, 5}) {
        Begin(PlainSetup(1, 1, 1));
        // Set before the castle is played, because that order deals the first hand. Here 0 means
        // no wish of its own, so the usual three are drawn.
        run->draws.SetDrawCount(wanted);
        ASSERT_TRUE(run->orders.PlayCard(0, {2, 2}));
        EXPECT_EQ(run->hand.size(), wanted > 0 ? 5u : 3u);
        // Brings the count back to three even after five were asked for.
        run->draws.ResetDrawCount();
        EXPECT_EQ(run->draws.GetCurrentDrawCount(), 3);
    }
}

}  // namespace cards
