// What is seen of a maze battle stands with whom it belongs to, and hides nothing that matters.
#include <functional>
#include <map>
#include <set>

#include "battle/maze/buildings/BaseCityBuildC.h"
#include "battle/maze/buildings/EmptyBuildC.h"
#include "battle/maze/field/AreaC.h"
#include "battle/maze/field/TreasureBox.h"
#include "battle/maze/orders/Orders.h"
#include "battle/maze/skills/Shots.h"
#include "battle/maze/units/HeroUnitC.h"
#include "battle/maze/units/MonsterUnitC.h"
#include "battle/start/BattleChoice.h"
#include "engine/assets/RowList.h"
#include "engine/render/Camera.h"
#include "engine/render/Screen.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "screens/battle/MazeBattle.h"
#include "screens/battle/field/FieldView.h"
#include "screens/battle/field/PieceView.h"
#include "screens/battle/hud/BattleMainUI.h"
#include "screens/battle/hud/BuildHUDUI.h"
#include "screens/battle/hud/ChallengeUI.h"
#include "tests/screens/ScreenTest.h"

using namespace engine;
using maze::BattleTeam;
using maze::BuffType;
using RQFramework::ConfigManager;

namespace {

constexpr int pawn = 90101, rooster = 90107, strawGeneral = 90109;

// Keeps the battle by the rules, Battle(), beside its picture, Field(). Tests change the first,
// let time pass with Run and look at the second. Both belong to the present MazeBattle, so
// references into them end with BeginAnew.
struct MazePictureTest : ScreenTest {
    MazePictureTest() {
        RQFramework::Main::Begin(game, {}, {});
        // The choice is shared by the whole program, so heroes picked in an earlier test would
        // come along if it were not emptied before Build.
        BattleChoice::Instance().maze = {};
        MazeBattle::Build();
    }
    // Plays frames of 0.05 s. Run(0.05f) is one frame and Run(0.1f) two; a longer time may be a
    // frame off, as the sum is rounded.
    void Run(float seconds) {
        for (float passed = 0; passed < seconds; passed += 0.05f) {
            game.Step(0.05);
            game.EndFrame();
        }
    }
    // Starts another battle from the present BattleChoice. The hud is an object of its own and is
    // destroyed as well, first, while the battle can still be asked for it. Two frames pass before
    // Build, so the old ones are gone when the new ones come.
    void BeginAnew() {
        MazeBattle::Instance().Hud().Destroy();
        MazeBattle::Instance().Owner().Destroy();
        Run(0.1f);
        MazeBattle::Build();
    }
    // Starts a battle with one chosen hero and sends him onto the field. The career is text in the
    // table and a number in his data, hence the conversion. The slot returned belongs to this
    // battle: it is worthless after the next BeginAnew.
    maze::HeroOptUIItem& BeginWithAHero() {
        constexpr int aDun = 1001;
        const int job = std::stoi(ConfigManager::Instance().GetCreature(aDun)->InitCareer);
        BattleChoice::Instance().maze.heroes = {
            {.heroId = aDun, .playerHeroData = {.HeroId = aDun, .CurrentJob = EModel::HeroJobInfo{.JobId = job}}}};
        BeginAnew();
        maze::HeroOptUIItem& slot = Battle().orders->heroes.front();
        EXPECT_TRUE(slot.ClickHero());
        return slot;
    }
    static maze::MiGongManager& Battle() { return MazeBattle::Instance().Battle(); }
    static FieldView& Field() { return MazeBattle::Instance().Field(); }
    static Vec2 Meadow() { return Battle().BaseArea->position + Vec2{0, -9}; }
    // Makes a unit hold still and outlive what a test does to him, then finds his picture. The
    // added Hp counts only after CalculateStatus. Two frames give the field time to make the
    // piece, and the unit must have one by then, as the result of the search is used at once.
    PieceView& Stands(maze::UnitC* unit) {
        unit->statusC.freeze = true;
        unit->statusC.growthHData.Hp += 100000;
        unit->statusC.CalculateStatus();
        Run(0.1f);
        const auto pieces = Field().Owner().GetAllInChildren<PieceView>();
        return **std::ranges::find(pieces, unit, [](const PieceView* piece) { return piece->Unit().Get(); });
    }
    PieceView& Pawn() { return Stands(Battle().SpawnMonster(Meadow(), pawn, BattleTeam::RedTeam, Battle().BaseArea)); }
};

TEST_F(MazePictureTest, AStatusHangsOnItsCarrierAsLongAsItLasts) {
    // In a scuffle he is seen beside his place.
    PieceView& piece = Pawn();
    Pawn();
    Pawn();
    maze::StatusC& status = piece.Unit()->statusC;
    // Each status hangs at its own height over the feet: the stun at the top of the carrier, the
    // second at the ground, the third in proportion to his size.
    const std::pair<BuffType, float> cases[] = {
        {BuffType::BuffStun, piece.Height()}, {BuffType::BuffChanrao, 0}, {BuffType::BuffHuDun, 1.25f * piece.Size()}};
    for (const auto& [type, height] : cases) {
        SCOPED_TRACE(int(type));
        status.ApplyBuff(&status, int(type), 4, 100, 0, 1);
        // The status lasts 4 s. After 3.8 it must still be seen, and the 2 s further below take it
        // past its end.
        Run(3.8f);
        // If he stood on his own place, an effect that hangs there and not on his picture would
        // pass too.
        ASSERT_GT(piece.aside.Length(), 0.5f);
        // A Ref turns false when its object is destroyed, so it can still be asked after the
        // effect has gone.
        const Ref<ParticleEffect> effect = piece.Owner().GetInChildren<ParticleEffect>();
        ASSERT_TRUE(effect);
        EXPECT_GT(effect->Count(), 0);
        const Vec2 wanted = piece.transform().Position().XY() + Vec2{0, height};
        EXPECT_LT((effect->transform().Position().XY() - wanted).Length(), 0.01f);
        Run(2);
        EXPECT_FALSE(effect);
    }
}

TEST_F(MazePictureTest, WhoIsTurnedWearsTheColourOfHisNewSideUntilHeTurnsBackOrFell) {
    PieceView& piece = Pawn();
    maze::StatusC& status = piece.Unit()->statusC;
    const LifeBar& bar = *piece.Owner().GetInChildren<LifeBar>();
    // Turns him for 4 s and checks the colour at once. The first time he is left for 5 s and turns
    // back; the second time he falls while he is turned and has to keep the new colour.
    const auto turn = [&] {
        status.ApplyBuff(&status, int(BuffType::BuffHeartControl), 4, 100, 0, 1);
        Run(0.1f);
        EXPECT_EQ(bar.color, field::ours);
    };
    EXPECT_EQ(bar.color, field::theirs);
    turn();
    Run(5);
    EXPECT_EQ(bar.color, field::theirs);
    turn();
    status.OnDamage({}, 10000000);
    Run(0.1f);
    ASSERT_TRUE(piece.Unit()->Dead());
    EXPECT_EQ(bar.color, field::ours);
}

TEST_F(MazePictureTest, WhomACrowdStrikesFlashesTwoOrThreeTimesASecondAtEverySpeed) {
    PieceView& piece = Pawn();
    const Puppet& puppet = *piece.Owner().GetInChildren<Puppet>();
    for (const int speed : {1, 2}) {
        MazeBattle::Instance().SetPVEGameSpeed(speed);
        int flashes = 0;
        constexpr int seconds = 5;
        // He is struck in each of the 100 frames, far oftener than he may flash. A flash is
        // counted when white rises from one frame to the next, since while it fades it only sinks.
        for (int frame = 0; frame < seconds * 20; ++frame) {
            const float before = puppet.white;
            piece.Struck(Meadow());
            Run(0.05f);
            if (puppet.white > before) ++flashes;
        }
        // In five seconds that is 9 to 15 flashes. One less than two a second is allowed, because
        // the last may fall just outside the time. The seconds are those of the player, so the
        // limits stay the same at double speed.
        EXPECT_GE(flashes, 2 * seconds - 1);
        EXPECT_LE(flashes, 3 * seconds);
    }
}

TEST_F(MazePictureTest, AShotLeavesItsArcherAndMeetsItsTargetWhereBothAreSeen) {
    // Each in a scuffle of his own.
    const auto amidOthers = [&](Vec2 at, BattleTeam team) -> PieceView& {
        for (int i = 0; i < 2; ++i) Stands(Battle().SpawnMonster(at, pawn, team, nullptr));
        return Stands(Battle().SpawnMonster(at, pawn, team, nullptr));
    };
    PieceView& archer = amidOthers(Meadow(), BattleTeam::BlueTeam);
    PieceView& target = amidOthers(Meadow() + Vec2{0, -5}, BattleTeam::RedTeam);
    Run(5);
    const Vec2 from = archer.Place(), way = target.Place() - from;
    // With equal offsets the line between the pictures would run beside the line between the true
    // places, and a shot drawn for the wrong one would be harder to tell.
    ASSERT_GT((archer.aside - target.aside).Length(), 0.5f);
    for (const std::string art : {"arrow", "bolt"}) {
        SCOPED_TRACE(art);
        auto& shot = Battle().Add<maze::Shot>(art, archer.Unit()->position);
        shot.flight.beam = art == "bolt";
        shot.Setting(archer.Unit()->statusC, *target.Unit(), 0, 0, 1, false);
        int pictures = 0;
        for (int frame = 0; frame < 8; ++frame) {
            Run(0.05f);
            for (const SpriteRenderer* picture : Field().Owner().GetAllInChildren<SpriteRenderer>()) {
                // The field has many sprites; those of a shot bear the name of its art.
                if (picture->Owner().Name() != "Effects[" + art + "]") continue;
                constexpr float hand = 1.1f;
                const Vec2 flown = picture->transform().Position().XY() - from - Vec2{0, hand};
                // The cross product divided by the length of the way is the distance from the line
                // between the two. With a way of (0, -5) and a shot at (0.1, -2) it is 0.5 / 5 =
                // 0.1, which passes.
                EXPECT_LT(std::abs(flown.x * way.y - flown.y * way.x) / way.Length(), 0.15f);
                // A beam is one sprite that has to reach from the one to the other, so its length
                // is checked as well.
                if (shot.flight.beam) EXPECT_NEAR(picture->size.y, way.Length(), 0.15f);
                ++pictures;
            }
        }
        // Without this a shot that is never drawn would pass.
        EXPECT_GT(pictures, 1);
    }
}

TEST_F(MazePictureTest, NothingIsSeenBurningWhereCloudsHideWhoBurns) {
    PieceView& piece = Pawn();
    maze::StatusC& status = piece.Unit()->statusC;
    // Nine seconds outlast the three rounds, so an effect that is missing has been hidden and has
    // not run out.
    status.ApplyBuff(&status, int(BuffType::BuffStun), 9, 100, 0, 1);
    for (const bool shown : {true, false, true}) {
        piece.Unit()->shown = shown;
        Run(1);
        const ParticleEffect* const effect = piece.Owner().GetInChildren<ParticleEffect>();
        // No effect and an effect without particles look the same to the player, so both count as
        // unseen. It is looked up anew in each round, since a hidden one may have been taken away.
        EXPECT_EQ(effect && effect->Count() > 0, shown);
    }
}

TEST_F(MazePictureTest, TheHitOfASkillIsSeenOnWhomItStruckAndForASecond) {
    maze::StatusC& caster =
        Stands(Battle().SpawnMonster(Meadow(), pawn, BattleTeam::BlueTeam, Battle().BaseArea)).Unit()->statusC;
    PieceView& piece = Pawn();
    Run(2);
    // Caster and target share one spot and push each other aside. Only then can a hit on his
    // picture be told from a hit on his place.
    ASSERT_GT(piece.aside.Length(), 0.5f);
    for (const int id : {86220, 80180, 80120}) {
        const config::Skills& skill = *ConfigManager::Instance().GetSkill(id);
        SCOPED_TRACE(skill.Name);
        maze::Unfold(skill, caster, Meadow(), piece.Unit().Get());
        Run(0.1f);
        const auto effects = Field().Owner().GetAllInChildren<ParticleEffect>();
        // The effect of a hit bears the icon of its skill as its name, which finds it among the
        // other effects on the field.
        const auto found = std::ranges::find(effects, skill.Icon, [](const auto* one) { return one->Owner().Name(); });
        ASSERT_NE(found, effects.end());
        const Ref<ParticleEffect> hit = *found;
        // Only x is compared, as the height at which a hit sits depends on the skill.
        EXPECT_NEAR(hit->transform().Position().x, piece.transform().Position().x, 0.1f);
        // With the two frames before, this makes 1.15 s, just beyond the second that a hit may
        // last.
        Run(1.05f);
        EXPECT_FALSE(hit);
    }
}

TEST_F(MazePictureTest, NobodyIsSeenOnTheSeaWhenItIsCrowdedAtTheShore) {
    // The lower left corner of the land, where the crowd could spread over the edge on two sides.
    const Vec2 corner{maze::kLand.x, maze::kLand.y};
    for (int i = 0; i < 12; ++i) {
        auto* unit = Battle().SpawnMonster(Battle().BaseArea->position + corner, pawn, BattleTeam::RedTeam, nullptr);
        unit->statusC.freeze = true;
    }
    Run(2);
    float farthest = 0;
    for (const PieceView* piece : Field().Owner().GetAllInChildren<PieceView>()) {
        farthest = std::max(farthest, piece->aside.Length());
        const Vec2 seen = piece->transform().Position().XY();
        // Nearest gives the closest ground that can be walked on, within 4. Whoever is seen on
        // such ground is practically at that point himself; over the sea the two would lie apart.
        const auto ground = Battle().walk.Nearest(seen, 4);
        ASSERT_TRUE(ground);
        EXPECT_LT((*ground - seen).Length(), 0.1f);
    }
    // Had nobody been pushed aside, all would stand on their places and the check above would
    // prove nothing.
    EXPECT_GT(farthest, 1);
}

TEST_F(MazePictureTest, OnABridgeACrowdStandsOnThePlanksAndNotOnTheRailing) {
    const maze::AreaC& home = *Battle().BaseArea;
    for (int side = 0; side < 4; ++side) {
        // Where the home has no road there is no bridge to stand on.
        if (!home.RoadOpens[static_cast<size_t>(side)]) continue;
        const Rect road = maze::Road(side);
        const Vec2 middle = home.position + road.Center();
        std::vector<const PieceView*> crowd;
        for (int i = 0; i < 12; ++i)
            crowd.push_back(&Stands(Battle().SpawnMonster(middle, pawn, BattleTeam::RedTeam, nullptr)));
        Run(4);
        float widest = 0;
        for (const PieceView* piece : crowd) {
            const Vec2 seen = piece->Place() - middle;
            // A road as wide as kRoadWidth runs up and down, so its railings are left and right
            // and part of the body counts with the offset. On a level road the railings are above
            // and below, and only the place of the feet counts.
            const bool upright = road.width == maze::kRoadWidth;
            widest = std::max(widest, upright ? std::abs(seen.x) + 0.7f * piece->Room() : std::abs(seen.y));
        }
        // The upper limit is the railing, half the width from the middle. The lower one, a
        // quarter, shows that the crowd makes use of the planks and does not just stand in a heap.
        EXPECT_LT(widest, maze::kRoadWidth / 2) << side;
        EXPECT_GT(widest, maze::kRoadWidth / 4) << side;
    }
}

TEST_F(MazePictureTest, NobodyLeapsWhenACrowdStepsOntoABridge) {
    const maze::AreaC& home = *Battle().BaseArea;
    // The home may lack the upper road. Then the same walk is mirrored downwards, and the
    // assertion makes sure that the road taken is there.
    const float up = home.RoadOpens[maze::Side::up] ? 1 : -1;
    ASSERT_TRUE(home.RoadOpens[up > 0 ? maze::Side::up : maze::Side::down]);
    std::vector<maze::UnitC*> crowd;
    for (int i = 0; i < 9; ++i) crowd.push_back(Battle().SpawnMonster(Meadow(), pawn, BattleTeam::RedTeam, nullptr));
    std::map<const PieceView*, Vec2> before;
    float farthest = 0;
    // The crowd is set forward by 0.2 in each frame, from 3 before the edge of the land to 5
    // beyond it, just inside the edge of the road. There the room beside them shrinks at once,
    // which would make the pictures jump if the offsets followed at once.
    for (float y = maze::kLand.Top() - 3; y < maze::kLand.Top() + 5; y += 0.2f) {
        for (maze::UnitC* unit : crowd) unit->Teleport(home.position + Vec2{maze::kRoadWidth / 2 - 0.2f, up * y});
        Run(0.05f);
        for (const PieceView* piece : Field().Owner().GetAllInChildren<PieceView>()) {
            // A piece seen for the first time has nothing to be compared with, and asking the map
            // for it would put in a zero offset.
            if (before.contains(piece)) EXPECT_LT((piece->aside - before[piece]).Length(), 0.75f);
            before[piece] = piece->aside;
            farthest = std::max(farthest, piece->aside.Length());
        }
    }
    EXPECT_GT(farthest, 1);
}

TEST_F(MazePictureTest, ASkillLooksWhereItsCasterLooks) {
    PieceView& piece = Pawn();
    const config::Skills& skill = *ConfigManager::Instance().GetSkill(80010);
    for (const bool right : {true, false}) {
        piece.Unit()->facesRight = right;
        maze::Unfold(skill, piece.Unit()->statusC, Meadow(), nullptr);
        Run(0.1f);
        const auto effects = Field().Owner().GetAllInChildren<ParticleEffect>();
        // Here the icon's name is on the parent of the effect, and the parent is what gets
        // mirrored: its scale in x is negative when the caster looks left.
        const auto found =
            std::ranges::find(effects, skill.Icon, [](const auto* one) { return one->Owner().Parent()->Name(); });
        ASSERT_NE(found, effects.end());
        EXPECT_EQ((*found)->Owner().Parent()->transform().LocalScale().x > 0, right);
        // The first effect must have ended before the second is looked for, or the search could
        // find the old one with the old direction.
        Run(4);
    }
}

TEST_F(MazePictureTest, ABarIsRightOverTheHeadOfGreatAndLesserBosses) {
    // The height of the head over the feet in the picture of each boss. The bar is sought half a
    // unit above, at 6.2 for the first and 10.1 for the second.
    const std::pair<int, float> heads[] = {{rooster, 5.7f}, {strawGeneral, 9.6f}};
    for (const auto& [boss, head] : heads) {
        maze::UnitC* const unit = Battle().SpawnBoss(Meadow(), boss, BattleTeam::RedTeam, Battle().BaseArea);
        const PieceView& piece = Stands(unit);
        // It hangs apart from him, over the heroes' bars.
        const Vec2 over = piece.transform().Position().XY() + Vec2{0, head + 0.5f};
        Ref<LifeBar> bar;
        // As the bar is no child of the piece, all bars of the field are looked through, and only
        // one in the layer of the bosses and within 0.5 of the spot is taken.
        for (LifeBar* one : Field().Owner().GetAllInChildren<LifeBar>()) {
            const Vec2 at = one->transform().Position().XY() + one->offset;
            if (one->sortingOrder == field::kBossBars && (at - over).Length() < 0.5f) bar = one;
        }
        ASSERT_TRUE(bar) << boss;
        unit->statusC.OnDamage({}, 10000000);
        Run(4);
        EXPECT_FALSE(bar);
    }
}

// The rectangle of a widget in pixels, from its lower left and upper right corners. That holds for
// widgets which are not turned, as the two corners alone describe no others.
Rect OnScreen(const SceneObject& object) {
    const RectTransform& place = *RectTransform::Of(object);
    const Vec2 low = place.LocalToScreen({place.Area().x, place.Area().y});
    const Vec2 high = place.LocalToScreen({place.Area().Right(), place.Area().Top()});
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

// Two rectangles overlap when their middles are nearer than half their sizes together, in both
// directions. Two squares of 10 whose middles are 10 apart only touch, 20 < 20, and do not meet;
// at 9 apart it is 18 < 20 and they do.
bool Meet(const Rect& one, const Rect& other) {
    const Vec2 apart = one.Center() - other.Center();
    return std::abs(apart.x) * 2 < one.width + other.width && std::abs(apart.y) * 2 < one.height + other.height;
}

TEST_F(MazePictureTest, AllKindsOfGuardsFitTheirPanelAndNoneHidesItsHeading) {
    maze::AreaC& next = *Battle().Neighbours(*Battle().BaseArea).front();
    const auto& panel = MazeBattle::Instance().PanelOf<ChallengeUI>("ChallengeUI");
    const engine::RowList& guards = *panel.Owner().Get<KeyList>()->Get<engine::RowList>("skeletonObjs");
    size_t most = 0;
    // Adds one guard of another kind at a time and shows the panel again, so each number of cells
    // on the way to eight is checked and not just the full row.
    for (const config::Monster& kind : ConfigManager::Instance().FightMonsterDict) {
        Battle().SpawnMonster(next.position, kind.id, next.team, &next);
        MazeBattle::Instance().Orders().ShowChallenge(next);
        // Places on the screen are known only after the layout has run; without it the cells would
        // be measured where they were before.
        UpdateLayouts();
        most = guards.Count();
        const auto labels = panel.Owner().GetAllInChildren<Label>();
        const Rect heading = OnScreen((*std::ranges::find(labels, "守军", &Label::Text))->Owner());
        const Rect row = OnScreen(guards.Owner());
        for (size_t i = 0; i < most; ++i) {
            KeyList& cell = *guards.Row(i);
            EXPECT_FALSE(Meet(heading, OnScreen(*cell.Get<SceneObject>("fears")))) << most;
            const Rect place = OnScreen(cell.Owner());
            // One pixel is allowed on each side for rounding.
            EXPECT_TRUE(place.x > row.x - 1 && place.Right() < row.Right() + 1) << most;
            if (i > 0) EXPECT_FALSE(Meet(place, OnScreen(guards.Row(i - 1)->Owner()))) << most;
        }
        if (most == 8) break;
    }
    // If the table ran out of kinds too early, the fullest panel would not have been seen.
    EXPECT_EQ(most, 8u);
}

TEST_F(MazePictureTest, TheSignOfHomeHidesNoPlaceToBuild) {
    // Each layout in the left and in the right half of the map.
    std::set<std::pair<int, bool>> homes;
    // A new battle may bring a layout already seen, which the set drops. The loop ends once three
    // layouts have been met in both halves. The home is fetched in each round, since BeginAnew
    // replaces it.
    while (homes.size() < 6) {
        const maze::AreaC& home = *Battle().BaseArea;
        homes.emplace(home.pointLayout, home.position.x > Battle().areaCList.front()->position.x);
        // Far to the right the sign gives way to the stage's advice.
        for (const float aside : {0.0f, -5.0f}) {
            Field().FastMoveCameraTo(Field().GroundAt(Screen::size * 0.5f) + Vec2{aside, 0});
            Run(1);
            // A point slightly above the ground is tested, where a finger would aim at a site, and
            // it must lie outside the sign from both views.
            for (const Vec2 point : home.buildPointList)
                EXPECT_FALSE(Field().SignOf(home).Contains(Field().ScreenAt(point + Vec2{0, 1}))) << home.pointLayout;
        }
        BeginAnew();
    }
}

TEST_F(MazePictureTest, TheAdviceOfEveryStageFitsItsPanel) {
    const KeyList& hud = *MazeBattle::Instance().Hud().GetInChildren<BattleMainUI>()->Owner().Get<KeyList>();
    Label& advice = *hud.Get<Label>("fightTips");
    for (const config::PveMap& stage : ConfigManager::Instance().FightPveMapDict) {
        advice.SetText(stage.Tips);
        // The height that the text would need at the label's width is compared with the height it
        // has, so no frame has to be drawn for each stage.
        EXPECT_LE(advice.PreferredSize(Axis::Vertical), advice.Rect().Area().height) << stage.Id << stage.Tips;
    }
}

TEST_F(MazePictureTest, WhoIsChosenGoesToTheChestOrCastleThatIsTapped) {
    RQFramework::Main::Instance().isOpenGuide = false;
    maze::HeroOptUIItem& slot = BeginWithAHero();
    maze::AreaC& next = *Battle().Neighbours(*Battle().BaseArea).front();
    const auto& chest = Battle().Add<maze::TreasureBox>(*Battle().BaseArea, Meadow(), 1);
    // The goals are copied before the first tap, so they hold even if the chest is gone once he
    // has come to it.
    for (const Vec2 goal : {chest.position, next.mainBuildC->position}) {
        Field().FastMoveCameraTo(goal);
        Run(0.2f);
        // Chooses the hero as a press on his picture does: selectHeroHeadHeroId becomes his id.
        // The tap that follows is then an order for him, and the id goes back to 0 when it has
        // been given.
        slot.heroUnitC->OnClickHeroHeadDown();
        const Vec2 finger = Field().ScreenAt(goal + Vec2{0, 1});
        game.events.PointerDown(0, finger);
        Run(0.05f);
        game.events.PointerUp(0, finger);
        Run(0.05f);
        EXPECT_FALSE(MazeBattle::Instance().PanelOpen());
        // He stops beside a chest or before a castle and not in its middle, so 4 is near enough.
        EXPECT_LT((slot.heroUnitC->moveEndWorldPos() - goal).Length(), 4);
        EXPECT_EQ(Battle().data.selectHeroHeadHeroId, 0);
    }
}

TEST_F(MazePictureTest, AClickBesideThePictureSendsNobody) {
    maze::HeroOptUIItem& slot = BeginWithAHero();
    Run(0.2f);
    slot.heroUnitC->OnClickHeroHeadDown();
    // A y below 0 lies under the lower edge of the screen. He stays chosen, which shows that the
    // click was not taken as an order.
    game.events.PointerDown(0, {960, -40});
    Run(0.05f);
    game.events.PointerUp(0, {960, -40});
    Run(0.05f);
    EXPECT_EQ(Battle().data.selectHeroHeadHeroId, slot.fightHeroData.heroId);
}

TEST_F(MazePictureTest, AHeroStaysWhenTheFingerThatPullsHimIsTakenAwayOrAPanelHidesWhereTo) {
    const maze::HeroUnitC& hero = *BeginWithAHero().heroUnitC;
    Run(2);
    // First the touch is cancelled, then a panel opens while he is pulled and the finger is lifted
    // as usual. The panel comes last because nothing closes it again, and it would cover the field
    // for the other case.
    for (const bool hidden : {false, true}) {
        const Vec2 goal = hero.moveEndWorldPos();
        game.events.PointerDown(0, Field().ScreenAt(hero.position + Vec2{0, 1}));
        Run(0.05f);
        game.events.PointerMove(0, Field().ScreenAt(Meadow()));
        Run(0.05f);
        EXPECT_TRUE(hero.isDragging);
        if (hidden) MazeBattle::Instance().OpenUIPanel(true);
        Run(0.05f);
        hidden ? game.events.PointerUp(0, Field().ScreenAt(Meadow())) : game.events.PointerCancel(0);
        Run(0.05f);
        EXPECT_FALSE(hero.isDragging);
        // Where he was going before the pull must be untouched, to the last digit, so equality is
        // asked for and no nearness.
        EXPECT_EQ(hero.moveEndWorldPos(), goal);
    }
}

TEST_F(MazePictureTest, AHeroGoesWhereHeIsLetDownHoweverLongThePlayerAimsAndTapsElsewhere) {
    const maze::HeroUnitC& hero = *BeginWithAHero().heroUnitC;
    game.events.PointerDown(4, {10, 300});  // a thumb that rests, and shifts later
    // The resting thumb is pointer 4 and came first; the hero is pulled by pointer 1. A tap on the
    // speed button and another thumb come in between, and none of them may end the pull or turn it
    // into a zoom.
    Run(2);
    game.events.PointerDown(1, Field().ScreenAt(hero.position + Vec2{0, 1}));
    Run(0.05f);
    const Vec2 goal = Field().ScreenAt(Meadow());
    game.events.PointerMove(1, goal);
    Run(1.5f);
    game.events.PointerMove(4, {10, 400});
    const auto& speed =
        *RectTransform::Of(*MazeBattle::Instance().Orders().Owner().Get<KeyList>()->Get<SceneObject>("btnSpeed"));
    const Vec2 button = speed.LocalToScreen(speed.Area().Center());
    game.events.PointerDown(2, button);
    Run(0.05f);
    game.events.PointerUp(2, button);
    game.events.PointerDown(3, {10, 500});  // a thumb comes to rest
    Run(0.05f);
    // The goal was taken as a point of the screen before the other touches. The hero ends near the
    // Meadow only if the view has not moved since.
    game.events.PointerUp(1, goal);
    Run(0.05f);
    EXPECT_LT((hero.moveEndWorldPos() - Meadow()).Length(), 1);
}

TEST_F(MazePictureTest, WhosePictureIsPulledGoesThereWhateverTheOtherThumbTaps) {
    RQFramework::Main::Instance().isOpenGuide = false;
    const maze::HeroUnitC& hero = *BeginWithAHero().heroUnitC;
    const KeyList& hud = *MazeBattle::Instance().Orders().Owner().Get<KeyList>();
    const RectTransform& head =
        *RectTransform::Of(*hud.Get<engine::RowList>("heroes")->Row(0)->Get<SceneObject>("head"));
    // Functions and not points, as each place is asked for just before the tap, when the hero or
    // the view may have moved. The third also chooses the hero, so that a tap on bare ground would
    // be an order to go there.
    const std::function<Vec2()> taps[] = {[&] { return hero.position + Vec2{0, 1}; },
                                          [&] { return Battle().BaseArea->emptyBuildList.front()->position; },
                                          [&] {
                                              Battle().data.selectHeroHeadHeroId = hero.UnitId;
                                              return Battle().BaseArea->position + Vec2{-6, -5};
                                          }};
    for (const auto& tapped : taps) {
        Run(2);
        UpdateLayouts();
        const Vec2 goal = Field().ScreenAt(Meadow());
        game.events.PointerDown(3, Field().ScreenAt(hero.position + Vec2{0, 1}));  // lies on him before
        Run(0.1f);
        // He is pulled by his picture in the row of heroes and not on the field, while pointer 3
        // is already lying on him and is lifted during the pull.
        game.events.PointerDown(1, head.LocalToScreen(head.Area().Center()));
        Run(0.05f);
        game.events.PointerMove(1, goal);
        Run(0.5f);
        game.events.PointerUp(3, Field().ScreenAt(hero.position + Vec2{0, 1}));
        Run(0.05f);
        const Vec2 at = Field().ScreenAt(tapped());
        game.events.PointerDown(2, at);
        Run(0.1f);
        game.events.PointerUp(2, at);
        Run(0.6f);
        // The map may have moved under the waiting finger, so the ground below it is read just
        // before it is lifted and not when the pull began.
        const Vec2 there = Field().GroundAt(goal);
        game.events.PointerUp(1, goal);
        Run(0.05f);
        EXPECT_LT((hero.moveEndWorldPos() - there).Length(), 1);
    }
}

TEST_F(MazePictureTest, TheMapComesAlongWithTheFingerWithoutALeap) {
    Run(1);
    Field().Owner().GetInChildren<Camera>()->size = 12;
    Field().FastMoveCameraTo(Battle().BaseArea->position);
    // Two pixels beyond the distance at which a touch becomes a drag. Held there, the map may have
    // moved by less than 5 pixels; jumping by the whole distance would be the leap.
    const Vec2 from{900, 600}, to{900 - EventSystem::kDragDistance - 2, 600};
    const Vec2 ground = Field().GroundAt(from);
    game.events.PointerDown(1, from);
    Run(0.05f);
    game.events.PointerMove(1, to);
    Run(0.05f);
    EXPECT_GT(Field().ScreenAt(ground).x, from.x - 5);
    game.events.PointerMove(1, to - Vec2{100, 0});
    Run(0.05f);
    // After 100 pixels more the map has caught up, and the ground first touched lies under the
    // finger again.
    EXPECT_NEAR(Field().ScreenAt(ground).x, to.x - 100, 0.5f);
}

TEST_F(MazePictureTest, TwoFingersZoomBesideAThumbThatHasJustComeDown) {
    BeginWithAHero();
    const float before = Field().CameraSize();
    for (const float x : {100, 900, 1000}) {
        // The place on the screen serves as the pointer's number too: 100 is the thumb, 900 and
        // 1000 are the fingers that zoom.
        game.events.PointerDown(static_cast<int>(x), {x, 500});
        Run(0.05f);
    }
    game.events.PointerMove(900, {700, 500});
    game.events.PointerMove(1000, {1200, 500});
    Run(0.05f);
    // The fingers go from 100 to 500 apart, which brings the view much nearer. Measured from the
    // thumb instead, 800 would become 600 and widen the view, or 900 would become 1100 and narrow
    // it by less than a fifth, so neither wrong pair gets below 0.6.
    EXPECT_LT(Field().CameraSize(), before * 0.6f);
}

TEST_F(MazePictureTest, WhatCanBeLearntWaitsForAFingerThatPullsTheMapButNotForAThumbThatTrembles) {
    BeginWithAHero();
    Run(2);
    Battle().orders->skills.soldiersMayChoose = true;
    // Rocks a finger about one point for 80 frames, 4 s, by -10 to 9 times the given step, then
    // cancels the touch. With a step of 20 it sweeps from -200 to 180 pixels; with (0.5, 2) it
    // stays within 5 sideways and 20 up and down.
    const auto move = [&](Vec2 by) {
        const Vec2 at{900, 600};
        game.events.PointerDown(1, at);
        for (int i = 0; i < 80; ++i) {
            game.events.PointerMove(1, at + by * static_cast<float>(i % 20 - 10));
            Run(0.05f);
        }
        game.events.PointerCancel(1);
        return MazeBattle::Instance().PanelOpen();
    };
    // The pull comes first, since a panel that has opened would still be open for the other case.
    EXPECT_FALSE(move({20, 0}));
    EXPECT_TRUE(move({0.5f, 2}));
}

TEST_F(MazePictureTest, WhoIsTouchedByChanceGoesOnWithWhatHeWasTold) {
    RQFramework::Main::Instance().isOpenGuide = false;
    maze::HeroOptUIItem& slot = BeginWithAHero();
    maze::HeroUnitC& hero = *slot.heroUnitC;
    const Vec2 start = Meadow() + Vec2{-8, 0}, goal = Meadow() + Vec2{16, 0};
    // A touch of two frames that is lifted at once after its move, so a slip and the lifting fall
    // together.
    const auto touch = [&](Vec2 at, Vec2 to) {
        game.events.PointerDown(1, at);
        Run(0.1f);
        game.events.PointerMove(1, to);
        game.events.PointerUp(1, to);
    };
    // He is walking, so his place on the screen is asked for at the moment of the touch.
    const auto middle = [&] { return Field().ScreenAt(hero.position + Vec2{0, 1}); };
    const std::pair<const char*, std::function<void()>> touches[] = {
        {"a tap", [&] { touch(middle(), middle()); }},
        {"a zoom",
         [&] {
             game.events.PointerDown(2, middle());
             Run(0.05f);
             touch(middle() + Vec2{100, 0}, middle() + Vec2{200, 0});
             game.events.PointerUp(2, middle());
         }},
        {"a tap on his way home that slipped",
         [&] {
             const KeyList& hud = *MazeBattle::Instance().Orders().Owner().Get<KeyList>();
             const auto& home =
                 *RectTransform::Of(hud.Get<RowList>("heroes")->Row(0)->Get<Button>("moveFast")->Owner());
             const Vec2 at = home.LocalToScreen(home.Area().Center());
             touch(at, at + Vec2{0, 35});
         }},
    };
    for (const auto& [name, happens] : touches) {
        SCOPED_TRACE(name);
        hero.Teleport(start);
        // From 8 left of the Meadow to 16 right of it he has 24 to go, so after half a second he
        // is still on his way when he is touched.
        hero.OnClickUp(goal);
        Run(0.5f);
        happens();
        Run(8);
        EXPECT_LT((hero.position - goal).Length(), 1);

        // The way home is opened again by hand, as it was used in the round before.
        slot.isCanUseMoveFast = true;
        ASSERT_TRUE(slot.ClickMoveFast());
        Run(0.5f);
        happens();
        Run(3);
        // His home lies about 16 to the left of the goal. Being more than 5 left of it shows that
        // the touch did not stop him or send him elsewhere.
        EXPECT_LT(hero.position.x, goal.x - 5) << "he is at home";
    }
}

TEST_F(MazePictureTest, WhoIsChosenGoesWhereverTheFingerLands) {
    RQFramework::Main::Instance().isOpenGuide = false;
    BeginWithAHero();
    auto& heroes = BattleChoice::Instance().maze.heroes;
    heroes.push_back(heroes.front());
    // The second hero is a copy of the first with another id, in both places where the id is kept.
    // The choice is read when a battle is built, hence BeginAnew after it, and the references to
    // the heroes are taken only from the new battle.
    heroes.back().heroId = heroes.back().playerHeroData.HeroId = 1002;
    BeginAnew();
    // The second hero has to be unlocked and paid for before he can come.
    Battle().data.ore = Battle().data.gold = 900;
    for (maze::HeroOptUIItem& slot : Battle().orders->heroes) {
        slot.isLocked = false;
        ASSERT_TRUE(slot.ClickHero());
    }
    maze::HeroUnitC &hero = *Battle().orders->heroes[0].heroUnitC, &other = *Battle().orders->heroes[1].heroUnitC;
    maze::AreaC& next = *Battle().Neighbours(*Battle().BaseArea).front();
    const maze::AreaC& home = *Battle().BaseArea;
    // Brings the hero back to the Meadow, chooses him, touches the given point of the screen and
    // returns where he is going. The choice must be used up and no building menu may open. The
    // point is worked out before the call, so the camera has to stay where it is meanwhile.
    const auto send = [&](Vec2 screen) {
        hero.Teleport(Meadow());
        Run(0.5f);
        hero.OnClickHeroHeadDown();
        Run(0.1f);
        game.events.PointerDown(1, screen);
        Run(0.05f);
        // It slips as it is lifted.
        game.events.PointerUp(1, screen + Vec2{25, -15});
        Run(0.05f);
        EXPECT_EQ(Battle().data.selectHeroHeadHeroId, 0);
        EXPECT_FALSE(MazeBattle::Instance().Hud().GetInChildren<BuildHUDUI>());
        return hero.moveEndWorldPos();
    };
    // Where somebody else stands.
    other.Teleport(Meadow() + Vec2{8, 0});
    Field().FastMoveCameraTo(home.position);
    Run(1);
    EXPECT_LT((send(Field().ScreenAt(other.position)) - other.position).Length(), 1);
    // On the mark of a castle that stands open, and on its sign.
    next.mainBuildC->TakeDamage({.damage = 1e7f, .team = BattleTeam::BlueTeam});
    next.SetAreaUnlock(true);
    Field().FastMoveCameraTo(next.position);
    Run(2);
    const Vec2 castle = next.mainBuildC->SpawnPoint();
    // The mark hangs 110 pixels over the middle of the land whatever the zoom, so the offset is
    // added on the screen and not on the ground.
    const Vec2 mark = Field().ScreenAt(next.position) + Vec2{0, 110};
    EXPECT_LT((send(mark) - castle).Length(), 1);
    Field().Owner().GetInChildren<Camera>()->size = 60;
    Run(0.1f);
    // A sign below the screen could not be touched, and the next line would prove nothing.
    ASSERT_GT(Field().SignOf(next).Center().y, 0);
    EXPECT_LT((send(Field().SignOf(next).Center()) - castle).Length(), 1);
    // From here the finger covers its chest as well as the castle.
    Battle().Add<maze::TreasureBox>(next, next.mainBuildC->position + Vec2{4, 3}, 1);
    EXPECT_LT((send(Field().ScreenAt(next.mainBuildC->position + Vec2{0, 1})) - castle).Length(), 1);
    // From far above his own land is a place to go to, not to build on.
    for (const Vec2 point : home.buildPointList) EXPECT_LT((send(Field().ScreenAt(point)) - point).Length(), 3);
    EXPECT_LT((send(Field().ScreenAt(home.position + Vec2{0, 1})) - home.position).Length(), 4);
    // From near by too, when it has just become his, and while it is attacked.
    Field().Owner().GetInChildren<Camera>()->size = 20;
    Field().FastMoveCameraTo(home.position);
    Run(0.5f);
    // Tells the picture of a capture without any fight, to see that what is shown for it does not
    // take the tap.
    Battle().Happen({.kind = battle::Happening::Kind::Capture, .on = Battle().BaseArea});
    EXPECT_LT((send(Field().ScreenAt(home.position + Vec2{0, 1})) - home.position).Length(), 4);
    Run(1);
    Battle().SpawnMonster(home.position + Vec2{6, -6}, pawn, BattleTeam::RedTeam, nullptr);
    Run(0.5f);
    EXPECT_LT((send(Field().ScreenAt(home.position + Vec2{0, 1})) - home.position).Length(), 4);
}

TEST_F(MazePictureTest, FromFarAboveATapOnHisCastleIsForItAndNotForTheChestBesideIt) {
    maze::AreaC& home = *Battle().BaseArea;
    Battle().Add<maze::TreasureBox>(home, home.position + Vec2{4, 3}, 1);
    Run(1);
    Field().Owner().GetInChildren<Camera>()->size = 60;
    // Nobody is chosen here, so the tap is a question to the castle and should open its ring of
    // orders. At a size of 60 the chest, 5 away, is close enough on the screen to be under the
    // same finger.
    const Vec2 castle = Field().ScreenAt(home.position + Vec2{0, 1});
    game.events.PointerDown(1, castle);
    Run(0.05f);
    game.events.PointerUp(1, castle);
    Run(0.05f);
    const auto* ring = MazeBattle::Instance().Hud().GetInChildren<BuildHUDUI>();
    ASSERT_TRUE(ring);
    // OnSlot tells a ring over a building site from this one, which belongs to the castle.
    EXPECT_FALSE(ring->OnSlot());
}

TEST_F(MazePictureTest, NoSignLiesUnderListsAdviceOrChestsNorOnTheCastle) {
    RQFramework::Main::Instance().isOpenGuide = false;
    BattleChoice::Instance().maze.home.PveMaxLevel = 1000;
    for (const float near : {14.0f, 26.0f, 40.0f, 70.0f}) {
        // The camera's size is read from the preferences when a battle begins, so it is written
        // before BeginAnew.
        preferences.SetFloat("PVE_CameraSize", near);
        BeginAnew();
        for (const auto& area : Battle().areaCList) area->SetAreaUnlock(true);
        const BattleMainUI& hud = MazeBattle::Instance().Orders();
        // The open list takes room on the screen, and Covers should count it among the panels that
        // signs have to avoid.
        hud.Owner().Get<KeyList>()->Get<Button>("btnTechOpen")->Click();
        const Vec2 middle = Battle().BaseArea->position;
        const Rect screen{0, 0, Screen::size.x, Screen::size.y};
        int signs = 0;
        // Looks from a grid of seven by five places, 9 apart. Place 0 is 27 to the left and 18
        // below the home, place 34 is 27 to the right and 18 above.
        for (int place = 0; place < 35; ++place) {
            Field().FastMoveCameraTo(
                middle + Vec2{static_cast<float>(place % 7 - 3) * 9, static_cast<float>(place / 7 - 2) * 9});
            Run(0.1f);
            for (const auto& area : Battle().areaCList) {
                SCOPED_TRACE(testing::Message() << near << ", " << place << ", area " << area->AreaId);
                const Vec2 foot = Field().ScreenAt(area->position - Vec2{3, 1});
                const Vec2 roof = Field().ScreenAt(area->position + Vec2{3, 5});
                const Rect sign = Field().SignOf(*area), castle{foot.x, foot.y, roof.x - foot.x, roof.y - foot.y};
                // A castle counts as seen when both corners of its box of 6 by 6 are on the screen
                // and no panel covers part of it. Its sign must then be there as well.
                const bool seen =
                    screen.Contains(foot) && screen.Contains(roof) &&
                    std::ranges::none_of(hud.Covers(), [&](const Rect& panel) { return Meet(panel, castle); });
                const bool read = screen.Contains(sign.Center());
                if (seen) EXPECT_TRUE(read) << "its castle can be seen";
                if (!read) continue;
                ++signs;
                // Where little of its land is in view, a short sign tells it.
                constexpr float shortSign = 300, rim = 20;
                const float left = Field().ScreenAt(area->position + Vec2{maze::kLand.x, 0}).x;
                const float right = Field().ScreenAt(area->position + Vec2{maze::kLand.Right(), 0}).x;
                // What is left between the edges of the screen is the part of the land in view. On
                // a screen 1000 wide, land from -200 to 250 shows 250 and is passed over; up to
                // 350 it shows 350, and its sign must not run off the sides. The player's own land
                // is left out.
                if (area->team != BattleTeam::BlueTeam &&
                    std::min(right, screen.width) - std::max(left, 0.0f) > shortSign) {
                    EXPECT_GT(sign.x, -rim);
                    EXPECT_LT(sign.Right(), screen.width + rim);
                }
                EXPECT_FALSE(Meet(castle, sign));
                for (const Rect& panel : hud.Covers()) EXPECT_FALSE(Meet(panel, sign));
            }
        }
        // Counted for each size of the view, so that none of them passes by showing hardly any
        // signs.
        EXPECT_GT(signs, 40);
    }
}

}  // namespace
