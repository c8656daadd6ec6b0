// What the card battle's screen works out by itself: where things lie, and what it promises before a card is placed.
#include <fmt/format.h>

#include <cmath>

#include "battle/cards/GameManager.h"
#include "battle/cards/board/Placement.h"
#include "battle/cards/board/Squads.h"
#include "battle/cards/buildings/EffectBuildings.h"
#include "engine/assets/Assets.h"
#include "engine/scene/World.h"
#include "screens/cards/Advice.h"
#include "screens/cards/CardFace.h"
#include "screens/cards/CardTips.h"
#include "screens/cards/board/Ground.h"
#include "screens/cards/board/Help.h"
#include "screens/cards/board/PieceArt.h"
#include "screens/cards/board/RisingTexts.h"
#include "screens/cards/hand/Hand.h"
#include "tests/screens/ScreenTest.h"

using namespace testing;
using cards::Kind;
using engine::Vec2;

namespace {

// Has the rules of a run but no scene of it, so the functions under test are called directly with
// the run or its board.
struct CardRunTest : ScreenTest {
    cards::GameManager run{cards::PlainSetup(1, 1, 1)};
};

TEST_F(CardRunTest, APlaceOfTheFieldIsWhereAShotAtItGoes) {
    const ground::Ground map(run.board);
    // On the tiles the two ways to a place must agree: from the position in the rules and from the
    // cell. Shots go by the first, tiles by the second.
    for (const cards::Tile& tile : run.board.Tiles()) {
        const Vec2 place = map.PlaceOf(tile.position), wanted = ground::Ground::PlaceOf(tile.cell);
        EXPECT_NEAR(place.x, wanted.x, 0.001f);
        EXPECT_NEAR(place.y, wanted.y, 0.001f);
    }
    float last = -100;
    // Follows a straight march from the tile {2, 2} out over the field. Its x on the screen must
    // grow at every step, and RulesAt() must lead back to the same point, so the map can be used
    // both ways.
    for (float along = 0; along < 12; along += 0.25f) {
        const Vec2 rules = run.board.At({2, 2})->position + Vec2{0.82f, -0.5f} * along;
        const Vec2 place = map.PlaceOf(rules), back = map.RulesAt(place);
        EXPECT_GT(place.x, last) << "who marches on never goes back on the screen";
        last = place.x;
        EXPECT_NEAR(back.x, rules.x, 0.001f);
        EXPECT_NEAR(back.y, rules.y, 0.001f);
    }
}

TEST_F(CardRunTest, CardsStandApartWhileThereIsRoom) {
    EXPECT_THAT(PlacesInRow(0, 360, 1564), IsEmpty());
    EXPECT_THAT(PlacesInRow(1, 360, 1564), ElementsAre(0));
    EXPECT_THAT(PlacesInRow(2, 360, 1564), ElementsAre(-210, 210));
    // Cards 360 wide stand 420 apart while they can. Beyond that, 1184 is shared among the gaps:
    // three gaps give 394.67 and four give 296, so five cards overlap by 64. Three cards would
    // have 592 for each gap and stay at 420.
    const std::pair<size_t, float> steps[] = {{3, 420}, {4, 360 + 104.0f / 3}, {5, 360 - 64}};
    for (const auto& [count, step] : steps) {
        const std::vector<float> places = PlacesInRow(count, 360, 1564);
        EXPECT_NEAR(places[1] - places[0], step, 0.01f) << count;
        EXPECT_NEAR(places.front(), -places.back(), 0.01f) << count;
    }
}

TEST_F(CardRunTest, EqualWordsOfATileAreAddedUp) {
    // How long it takes to tell them all.
    const auto seconds = [this](const std::vector<std::string>& words) {
        // Says all the words at one place in one go and counts steps of 0.02 seconds until the
        // last is told. After 1000 steps it gives up, which makes 20 seconds.
        auto& texts = engine::SceneObject::Create("texts").Add<RisingTexts>();
        for (const std::string& one : words) texts.Say(&run, {}, one);
        int frames = 0;
        for (; texts.Speaking() && frames < 1000; ++frames) engine::World::Current().Step(0.02);
        return static_cast<float>(frames) * 0.02f;
    };
    const float one = seconds({"攻击+2%"});
    EXPECT_GT(one, 0.5f) << "it can be read";
    // Three equal words become one, here 8%, and take no longer than a single one. A percentage
    // and a plain number of the same name don't mix, so the next line has three to tell.
    EXPECT_EQ(seconds({"攻击+2%", "攻击+2%", "攻击+4%"}), one);
    EXPECT_GT(seconds({"攻击+2%", "攻击速度+2%", "攻击+2"}), one + 0.5f);
    // Time stands still from here on, so the wait runs into its limit of 20 seconds. Nothing that
    // needs the clock may follow.
    engine::World::Current().clock.SetTimeScale(0);
    EXPECT_EQ(seconds({"攻击+2%"}), 20) << "behind the menu they wait";
}

TEST_F(CardRunTest, NumbersAreShortAndNeverRoundedUp) {
    // Digits are cut off: 23956 is 2.3956w and shown as 2.3w. But 0.45 as a float lies slightly
    // below 0.45, and must not become 0.44 for it.
    const std::pair<float, const char*> cases[] = {{0, "0.00"},     {12.345f, "12.34"}, {9999.99f, "9999.99"},
                                                   {10000, "1.0w"}, {23956, "2.3w"},    {0.005f, "0.00"},
                                                   {0.45f, "0.45"}};
    for (const auto& [value, text] : cases) EXPECT_EQ(ShortNumber(value), text);
}

TEST_F(CardRunTest, TheHelpThatIsPromisedIsWhatNeighboursGetInTheFirstYear) {
    run.watched = true;
    cards::Tile& squad = *run.board.At({2, 2});
    cards::SpawnSquad(run, cards::CardRow(Kind::Soldier), squad);
    cards::Tile& beside = *run.board.At({2, 3});
    // For each helper the promise is taken first, then the building is put up and acts once, and
    // what it said must contain the promised words.
    for (const Kind helper : {Kind::Farm, Kind::Smithy, Kind::Beacon, Kind::Forest}) {
        const config::Card& card = cards::CardRow(helper);
        const std::vector<Help> helps = HelpOf(run, card, beside);
        ASSERT_EQ(helps.size(), 1u) << card.Name;
        EXPECT_EQ(helps[0].to, &squad);

        run.Build(card, beside);
        // Throws away what was reported up to now, so that what is read below comes from the
        // buildings' work alone.
        run.TakeHappenings();
        cards::ActBuildings(run);
        std::vector<std::string> said;
        for (const auto& happening : run.TakeHappenings()) said.push_back(happening.text);
        // A forest works in silence.
        const cards::Unit& soldier = *squad.Units()->front();
        const float life = soldier.stats.In(cards::Layer::Buildings, cards::Stat::Hp);
        // Added for every helper, also where it says +0%; Contains() needs just one match. A gain
        // of 0.05 reads as 5%.
        said.push_back(fmt::format("生命+{}%", std::lround(life * 100)));
        EXPECT_THAT(said, Contains(helps[0].Words()));
        // Who is placed beside it gets the same.
        run.Clear(squad);
        // The other way round: the helper stands and the squad's tile is empty.
        EXPECT_EQ(HelpOf(run, cards::CardRow(Kind::Soldier), squad).at(0).Words(), helps[0].Words());
        // A new squad, so that the gains from one helper aren't carried over to the next.
        cards::SpawnSquad(run, cards::CardRow(Kind::Soldier), squad);
        run.Clear(beside);
    }
    // Effect buildings have nothing to gain, and spells don't stay.
    run.Clear(squad);
    run.Build(cards::CardRow(Kind::Farm), squad);
    EXPECT_THAT(HelpOf(run, cards::CardRow(Kind::Smithy), beside), IsEmpty());
    EXPECT_THAT(HelpOf(run, cards::CardRow(Kind::Universal), beside), IsEmpty());
}

TEST_F(CardRunTest, WhoHasNothingFromAHelperIsntPromisedAnything) {
    // Helper and third card stand on different sides of the squad, so both are its neighbours.
    const cards::Cell squadAt{2, 2}, helperAt{2, 3}, besides{1, 2};
    const struct {
        Kind squad, helper, beside;  // who or what stands on the squad's other side
        bool useless;
    } cases[] = {
        {Kind::Soldier, Kind::Farm, Kind::None, false},      {Kind::Mercenary, Kind::Farm, Kind::None, true},
        {Kind::Bomber, Kind::Smithy, Kind::None, false},     {Kind::Bomber, Kind::Beacon, Kind::None, true},
        {Kind::Soldier, Kind::Graveyard, Kind::None, false}, {Kind::Soldier, Kind::Graveyard, Kind::Graveyard, true},
        {Kind::Boar, Kind::Smithy, Kind::None, false},       {Kind::Boar, Kind::Smithy, Kind::Soldier, true},
        {Kind::Boar, Kind::Forest, Kind::Soldier, false}};
    for (const auto& [squad, helper, beside, useless] : cases) {
        // The cases share one run, so what the last one placed has to go first.
        for (const cards::Cell cell : {squadAt, helperAt, besides}) run.Clear(*run.board.At(cell));
        cards::Place(run, cards::CardRow(squad), *run.board.At(squadAt));
        if (beside != Kind::None) cards::Place(run, cards::CardRow(beside), *run.board.At(besides));
        const std::vector<Help> helps = HelpOf(run, cards::CardRow(helper), *run.board.At(helperAt));
        // A helper that does nothing for the squad is still listed, with a reason in place of the
        // words; an empty list would mean that there is no one to help.
        ASSERT_EQ(helps.size(), 1u);
        EXPECT_EQ(helps[0].Words().empty(), useless) << cards::CardRow(squad).Name << cards::CardRow(helper).Name;
        EXPECT_EQ(helps[0].useless.empty(), !useless);
    }
    // One more boar comes from the farm, and nobody is left to ride it.
    for (const cards::Cell cell : {squadAt, helperAt, besides}) run.Clear(*run.board.At(cell));
    cards::Place(run, cards::CardRow(Kind::Boar), *run.board.At(squadAt));
    cards::Place(run, cards::CardRow(Kind::Soldier), *run.board.At(besides));
    run.Build(cards::CardRow(Kind::Farm), *run.board.At({2, 1}));
    // The smithy was useless to a boar with a soldier beside it. The extra boar has no rider, so
    // there is something to gain again.
    EXPECT_NE(HelpOf(run, cards::CardRow(Kind::Smithy), *run.board.At(helperAt)).at(0).Words(), "");
    run.Clear(*run.board.At({2, 1}));
    // Between two graveyards he has one of them.
    run.Clear(*run.board.At(squadAt));
    // A unit is bound to one graveyard, so the promise is made once although two stand beside him.
    for (const cards::Cell cell : {helperAt, besides}) run.Build(cards::CardRow(Kind::Graveyard), *run.board.At(cell));
    EXPECT_EQ(HelpOf(run, cards::CardRow(Kind::Soldier), *run.board.At(squadAt)).at(0).once, "倒下变小鬼");
    cards::Place(run, cards::CardRow(Kind::Soldier), *run.board.At(squadAt));
    // Only that one is worth raising for him.
    cards::ActBuildings(run);
    for (const cards::Cell cell : {helperAt, besides}) {
        const cards::Tile& tile = *run.board.At(cell);
        const bool has = run.board.At(squadAt)->Units()->front()->enchantments.graveyard.Get() == tile.House();
        // Asks what a second graveyard card would bring on the tile of each. The higher level is
        // promised where the soldier's own graveyard stands; the other one promises nothing.
        EXPECT_EQ(HelpOf(run, *tile.Card(), tile).at(0).once, has ? "倒下变2级小鬼" : "");
    }
    // Enchanted, he has something to learn: once. Before and after, nothing is said of it.
    run.Clear(*run.board.At(helperAt));
    cards::Tile& squad = *run.board.At(squadAt);
    // Asked three times: with nothing to learn, after the armour gave him an enchantment, and
    // after he has studied it.
    const auto helps = [&] { return HelpOf(run, cards::CardRow(Kind::Library), *run.board.At(helperAt)); };
    EXPECT_THAT(helps(), IsEmpty());
    cards::Place(run, cards::CardRow(Kind::SteelArmour), squad);
    EXPECT_NE(helps().at(0).Words(), "");
    for (cards::Unit* unit : squad.Everybody()) unit->enchantments.Study();
    EXPECT_THAT(helps(), IsEmpty());
}

TEST_F(CardRunTest, HeIsToldToDefendHimselfWithWhatCanDoIt) {
    run.cardsPlayed = 1;
    const auto advice = [&](std::initializer_list<Kind> hand) {
        // The hand holds pointers to rows of the card table, not cards of its own.
        run.hand.clear();
        for (const Kind kind : hand) run.hand.push_back(&cards::CardRow(kind));
        return AdviceOnHand(run).text;
    };
    EXPECT_THAT(advice({Kind::ArrowTower, Kind::Soldier}), HasSubstr("先放部队"));
    // With troops in hand they are advised first, and a tower only if there are none. A spire
    // alone gives no such advice, since it can't defend him.
    EXPECT_THAT(advice({Kind::ArrowTower, Kind::Spire}), HasSubstr("先放塔"));
    EXPECT_THAT(advice({Kind::Spire}), Not(HasSubstr("先放"))) << "it only heals";
    // Whoever holds the way already makes the advice needless, even with a soldier in hand.
    run.Build(cards::CardRow(Kind::DemonAltar), *run.board.At({2, 2}));
    EXPECT_THAT(advice({Kind::Soldier}), Not(HasSubstr("先放"))) << "demons stand in the way";
}

TEST_F(CardRunTest, ALibrarySaysTheChanceThatItHasHere) {
    const config::Card& library = cards::CardRow(Kind::Library);
    // Without the privilege the text is the table's own, word for word. With it the number is
    // worked out from the run, so the expected one is asked of the same function.
    EXPECT_EQ(TextInRun(run, library), library.Text);
    run.privileges.Put(cards::Perk::LibraryChance);
    EXPECT_THAT(TextInRun(run, library), HasSubstr(fmt::format("{}%几率", cards::LibraryChance(run, 1))));
}

TEST_F(CardRunTest, WhoIsEnchantedIntoAFrogLooksLikeOne) {
    const config::Card& card = cards::CardRow(Kind::Boar);
    cards::Unit& enemy = run.AddUnit(cards::Side::Enemy, cards::RoleOf(card), &card, {});
    EXPECT_EQ(LookOf(enemy).picture, PictureOf(card));
    // Only the kind changes; role and card stay those of the boar. The look must therefore go by
    // the kind first.
    enemy.kind = Kind::Frog;
    EXPECT_EQ(LookOf(enemy).picture, engine::Assets::Current().Sprite("DanWei[QingWa.1]"));

    const auto& roles = cards::Tables().DicRole;
    // The sheep has no card, so its look has to come from the role. The role is found by name, and
    // the result is used unchecked: it must be in the table.
    cards::Unit& sheep =
        run.AddUnit(cards::Side::Enemy, *std::ranges::find(roles, "献身羊", &config::Role::Name), nullptr, {});
    EXPECT_TRUE(LookOf(sheep).looksLeft);
    sheep.kind = Kind::Frog;
    EXPECT_FALSE(LookOf(sheep).looksLeft) << "only the sheep is drawn from its left side";
}

TEST_F(CardRunTest, OpenGroundGrowsTogether) {
    // Opened directly on the board, without an offer or an order. The tiles around are asked as
    // well, since a picture is chosen with the whole board in view.
    run.board.At({0, 2})->open = true;
    const std::pair<cards::Cell, const char*> pictures[] = {{{0, 2}, "FightIcon[1_dikuai.10]"},
                                                            {{1, 2}, "FightIcon[0_dikuai.0]"},
                                                            {{1, 1}, "FightIcon[1_dikuai.1]"},
                                                            {{3, 2}, "FightIcon[1_dikuai.4]"},
                                                            {{3, 3}, "FightIcon[1_dikuai.5]"}};
    for (const auto& [cell, picture] : pictures) EXPECT_EQ(GroundPicture(run.board, *run.board.At(cell)), picture);
}

}  // namespace
