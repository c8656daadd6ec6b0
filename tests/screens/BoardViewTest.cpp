// Where the card battle's pieces and shots are seen while a run is played.
#include <gmock/gmock.h>

#include "battle/cards/board/Squads.h"
#include "battle/cards/fight/Damage.h"
#include "battle/start/PrepareCardRun.h"
#include "client/core/widgets/AllWidgets.h"
#include "client/player/AccountCounter.h"
#include "screens/cards/board/BoardView.h"
#include "screens/cards/board/GroundMarks.h"
#include "screens/cards/board/ShotsView.h"
#include "screens/cards/board/UnitView.h"
#include "tests/client_player/PlayerTest.h"

using cards::Kind;
using cards::Side;
using cards::Unit;
using engine::Vec2;
using ground::Ground;
using Stage = cards::Fight::Stage;

namespace {

// Plays a practice run in its scene. Tests change the state of the rules through Run(), let frames
// pass, and then compare it with the pieces on the board or with what a component paints.
struct BoardViewTest : RQFramework::PlayerTest {
    void SetUp() override {
        AddWidgets(game->assets.Components());
        RQFramework::AddPlayerWidgets(game->assets.Components());
        // The flag is static and outlives the test, so TearDown() has to take it back.
        engine::Texture::neverMissing = true;
        NewPlayer();
        PreparePractice(1, 1);
        game->world.ReplaceScenes("run", CardRun::Build);
        Pass(0.1f);
    }
    void TearDown() override { engine::Texture::neverMissing = false; }
    // Seconds are rounded to whole frames of a thirtieth: 0.1 gives 3 frames, 0.7 gives 21, and
    // less than half a frame gives none.
    void Pass(float seconds) { Frames(static_cast<int>(std::lround(seconds * 30)), 1.0 / 30); }
    // The scene hands its run out as const; the tests need to change it behind the screen's back.
    static cards::GameManager& Run() { return const_cast<cards::GameManager&>(CardRun::Instance().Run()); }
    static UnitView& Piece(const Unit& unit) { return *BoardView::Instance().Of(&unit); }
    // Fills a tile with the card's squad and returns its first unit. The cell must be on the
    // board.
    static Unit& Place(Kind kind, cards::Cell cell) {
        cards::Tile& tile = *Run().board.At(cell);
        cards::SpawnSquad(Run(), cards::CardRow(kind), tile);
        return *tile.Units()->front();
    }
    // Puts a single unit at a position of the rules, without a tile. Added after BeginFight(), it
    // has its ordinary life.
    static Unit& Add(Side side, Kind kind, Vec2 at) {
        const config::Card& card = cards::CardRow(kind);
        return Run().AddUnit(side, cards::RoleOf(card), &card, at);
    }
    // Nobody falls in it unless the test says so.
    void BeginFight() {
        // A failed ASSERT leaves only this helper, and the test that called it goes on.
        ASSERT_TRUE(Run().orders.PlayCard(0, {1, 1}));
        ASSERT_TRUE(Run().orders.SellCard(0));
        for (const auto& unit : Run().AllUnits()) unit->Change(cards::Layer::Factor, cards::Stat::Hp, 1000);
    }
    // Gives up after 300 frames, which is ten seconds. There must already be a fight, since its
    // stage is read at once.
    void Until(Stage stage) {
        for (int frames = 0; frames < 300 && Run().fight->stage != stage; ++frames) Pass(1.0f / 30);
        ASSERT_EQ(Run().fight->stage, stage);
    }
    static void RemoveEnemies() {
        for (Unit& enemy : Run().Units(Side::Enemy)) Run().Remove(enemy);
    }
    // Looks at where the piece is drawn, not where the rules have the unit. The far end of the
    // field isn't checked.
    static bool OnField(const Unit& unit) {
        const Vec2 at = Piece(unit).Place();
        return at.x > Ground::kFieldBegin && std::abs(at.y) < Ground::kFieldHalf;
    }
    // Whether anything of it is seen within so far of the place.
    template <class Drawn>
    bool Shows(Vec2 place, float around) {
        // Paints a square of twice the given reach with the place moved to its middle: a reach of
        // 0.3 shows 0.6 by 0.6. The answer rests on the number of painter calls, not on colours,
        // so what lies outside must cause no call.
        engine::Painter& painter = game->painter;
        painter.Begin({2 * around, 2 * around}, 64, 64, {});
        game->world.FindComponent<Drawn>()->Draw(painter, {{1, 0}, {0, 1}, Vec2{around, around} - place}, 1);
        painter.End();
        return painter.Calls() > 0;
    }
    bool ShotAt(Vec2 place, float around) { return Shows<ShotsView>(place, around); }
};

TEST_F(BoardViewTest, ARiderAndHisBoarAreOnePieceWithOneBarUntilTheFightIsOver) {
    Unit &boar = Place(Kind::Boar, {2, 2}), &rider = Place(Kind::Soldier, {2, 3});
    BeginFight();
    Until(Stage::Fighting);
    ASSERT_EQ(rider.fight.mount.Get(), &boar);
    // The rider is hurt, and still the bar that shows is the boar's.
    rider.hp /= 2;
    for (int look = 0; look < 10; ++look) {
        Pass(0.3f);
        // Divided by the boar's size, so the seat is measured in boars: in the middle, and about
        // 0.65 above its place.
        const Vec2 seat = (Piece(rider).Place() - Piece(boar).Place()) * (1 / Piece(boar).Size());
        EXPECT_NEAR(seat.x, 0, 0.25f);
        EXPECT_NEAR(seat.y, 0.65f, 0.15f);
    }
    // While he rides, the rider has no puppet under his own object; once the enemies are gone he
    // gets it back.
    const auto ownPiece = [](const Unit& unit) { return Piece(unit).Owner().GetInChildren<engine::Puppet>(); };
    EXPECT_FALSE(ownPiece(rider));
    EXPECT_FALSE(Piece(rider).Owner().Get<LifeBar>()->shown);
    EXPECT_TRUE(Piece(boar).Owner().Get<LifeBar>()->shown);

    RemoveEnemies();
    Pass(1);
    EXPECT_TRUE(ownPiece(rider));
}

TEST_F(BoardViewTest, AThiefWhoLandsBehindTheLastRankStandsOnTheField) {
    Place(Kind::Archer, {2, 2});
    BeginFight();
    Until(Stage::Fighting);
    std::vector<Unit*> thieves;
    for (int count = 0; count < 12; ++count) {
        thieves.push_back(&Add(Side::Enemy, Kind::Thief, {0, -4}));
        // Set by hand, so that the thieves needn't march into line before they can leap.
        thieves.back()->fight.inLine = true;
        thieves.back()->Change(cards::Layer::Factor, cards::Stat::Hp, 1000);
    }
    Pass(0.7f);
    // Proves that the case came up at all: by the rules at least one thief is now short of the
    // field. Without this the check of the drawn pieces could pass for nothing.
    EXPECT_TRUE(std::ranges::any_of(thieves, [](const Unit* thief) {
        return BoardView::Instance().Map().PlaceOf(thief->position).x < Ground::kFieldBegin;
    }));
    for (const Unit* thief : thieves) EXPECT_TRUE(OnField(*thief));
}

TEST_F(BoardViewTest, ConvertsWaitOnTheFieldAndGoIntoLineFromThere) {
    // So many converts make the queue long enough to press against the edges of the field.
    for (int count = 0; count < 80; ++count) Add(Side::Player, Kind::Elf, {}).converted = true;
    cards::LineUpGuests(Run());
    const auto onLand = [] {
        return std::ranges::all_of(Run().Units(Side::Player).List(), [](Unit* one) { return OnField(*one); });
    };
    Pass(1);
    EXPECT_TRUE(onLand());
    BeginFight();
    for (int look = 0; look < 10; ++look) {
        Pass(0.2f);
        EXPECT_TRUE(onLand());
    }
}

TEST_F(BoardViewTest, TheBeamOfASpireJoinsThePiecesForSevenTenthsOfASecond) {
    Place(Kind::Soldier, {2, 2});
    cards::Building& spire = Run().Build(cards::CardRow(Kind::Spire), *Run().board.At({3, 3}));
    BeginFight();
    Until(Stage::Fighting);
    const std::vector<Unit*> soldiers = Run().Units(Side::Player).List();
    // Gives the spire somebody to heal; with its cooldown at 0 it can act in the next frame, and
    // the cooldown above 0 afterwards shows that it did.
    soldiers.front()->hp /= 2;
    spire.cooldown = 0;
    Pass(1.0f / 30);
    ASSERT_GT(spire.cooldown, 0);
    // Keeps a second beam from covering the end of the first. The looks come about 0.2, 0.6 and
    // 0.8 seconds after it began, on both sides of the 0.7.
    spire.cooldown = 100;
    // Others have pushed him far aside.
    Piece(*soldiers.front()).aside = {3.5f, 0};
    Pass(0.2f);
    EXPECT_TRUE(ShotAt(Piece(*soldiers.front()).Middle(), 0.1f));
    Pass(0.4f);
    EXPECT_TRUE(ShotAt({}, 50));
    Pass(0.2f);
    EXPECT_FALSE(ShotAt({}, 50));
}

TEST_F(BoardViewTest, EachOfThoseWhoFallTogetherHasHisOwnNumber) {
    BeginFight();
    Until(Stage::Fighting);
    // Clears the field, so that the numbers can come from these three alone.
    RemoveEnemies();
    const Unit* enemies[] = {&Add(Side::Enemy, Kind::Elf, {0, -4}), &Add(Side::Enemy, Kind::Elf, {1, -4}),
                             &Add(Side::Enemy, Kind::Elf, {2, -4})};
    Pass(0.1f);
    std::vector<Vec2> heads;
    // The places are noted while the three still stand, as their numbers are looked for after they
    // have fallen.
    for (const Unit* enemy : enemies) heads.push_back(Piece(*enemy).Place() + Vec2{0, 1});
    for (Unit& enemy : Run().Units(Side::Enemy)) cards::Damage(Run(), enemy, {.amount = enemy.hp});
    Pass(0.1f);
    for (const Vec2 head : heads) EXPECT_TRUE(Shows<RisingTexts>(head, 0.2f));
}

TEST_F(BoardViewTest, TheRingOfAStoneLeavesOutTheSea) {
    BeginFight();
    const Vec2 strait{(Ground::kBoardEnd + Ground::kFieldBegin) / 2, 0};
    Run().fight->stones = {{.to = BoardView::Instance().Map().RulesAt(strait), .radius = 1}};
    Pass(1.0f / 30);
    EXPECT_TRUE(Shows<GroundMarks>(strait, 4));
    // The squares are 0.6 wide and 0.5 apart, so they overlap and leave no gap along the strait.
    // Within 4 of its middle something must be drawn, or the ring would be missing altogether.
    for (float along = -6; along < 6; along += 0.5f) {
        EXPECT_FALSE(Shows<GroundMarks>(strait + Vec2{0, along}, 0.3f)) << along;
    }
}

TEST_F(BoardViewTest, WhoShootsDrawsBackOnceForEachShotAndInTime) {
    struct Shooter {
        const Unit* unit;
        const engine::Puppet* puppet;
        std::string clip{};
        float sinceBlow = 0;
        int shots = 0;
        std::vector<int> drawn{};  // frames since each time he drew back for his next shot
    };
    for (const auto& [kind, cell] :
         {std::pair(Kind::Archer, cards::Cell{2, 2}), std::pair(Kind::Mage, cards::Cell{2, 3}),
          std::pair(Kind::Shaman, cards::Cell{3, 2}), std::pair(Kind::Elf, cards::Cell{3, 3})})
        Place(kind, cell);
    BeginFight();
    Until(Stage::Ready);
    std::vector<Shooter> shooters;
    for (const Unit& unit : Run().Units(Side::Player))
        shooters.push_back({&unit, Piece(unit).Owner().GetInChildren<engine::Puppet>()});
    for (int frame = 0; frame < 300; ++frame, Pass(1.0f / 30)) {
        for (Shooter& one : shooters) {
            const std::string clip = one.puppet->CurrentClip();
            // A change of clip to "attack" begins a count, which the next line raises in the same
            // frame, so the first frame counts as 1.
            if (std::exchange(one.clip, clip) != clip && clip == "attack") one.drawn.push_back(0);
            for (int& frames : one.drawn) ++frames;
            // The time since the last blow grows until a new one sets it back; as long as it
            // hasn't fallen there was no shot.
            if (std::exchange(one.sinceBlow, one.unit->fight.sinceBlow) <= one.unit->fight.sinceBlow) continue;
            // Between two shots there must be exactly one beginning, 5 to 7 frames old, about a
            // fifth of a second. Taking the list away makes room for the next shot.
            EXPECT_THAT(std::exchange(one.drawn, {}),
                        testing::ElementsAre(testing::AllOf(testing::Ge(5), testing::Le(7))))
                << one.unit->role->Name << " " << one.shots;
            ++one.shots;
        }
    }
    // Without this, someone who never shot would pass unseen.
    for (const Shooter& one : shooters) EXPECT_GT(one.shots, 1);

    const Shooter& archer = shooters.front();
    while (archer.puppet->CurrentClip() != "attack" || archer.unit->fight.sinceBlow < 1) Pass(1.0f / 30);
    for (Unit& enemy : Run().Units(Side::Enemy)) cards::Damage(Run(), enemy, {1e9f});
    Pass(0.1f);
    EXPECT_EQ(archer.puppet->CurrentClip(), "idle") << "the last enemy fell before he shot";
}

TEST_F(BoardViewTest, NoEnemyDrawsHisBowWhereNobodyStands) {
    BeginFight();
    const Unit& archer = Add(Side::Enemy, Kind::Archer, {0, -4});
    Until(Stage::Ready);
    for (; Run().fight->stage == Stage::Ready; Pass(1.0f / 30))
        EXPECT_NE(Piece(archer).Owner().GetInChildren<engine::Puppet>()->CurrentClip(), "attack");
}

TEST_F(BoardViewTest, ArrowsFlyOnWhenTheLastEnemyFalls) {
    Place(Kind::Archer, {2, 2});
    BeginFight();
    Until(Stage::Fighting);
    Pass(0.1f);
    RemoveEnemies();
    Until(Stage::Over);
    ASSERT_FALSE(Run().fight->arrows.empty());
    // A copy, because the list it comes from is replaced in the next line. One arrow is kept, so
    // that no other can be taken for it.
    const cards::Arrow arrow = Run().fight->arrows.front();
    Run().fight->arrows = {arrow};
    // Arrows are looked for 0.45 above their place on the ground. After 0.2 seconds this one must
    // have left the spot and still be in the air elsewhere.
    const Vec2 was = BoardView::Instance().Map().PlaceOf(arrow.position) + Vec2{0, 0.45f};
    EXPECT_TRUE(ShotAt(was, 1.5f));
    Pass(0.2f);
    EXPECT_FALSE(ShotAt(was, 1.5f));
    EXPECT_TRUE(ShotAt({}, 50));
}

}  // namespace
