/*
 * Checks numeric attributes that follow from their parts, filters that keep track of entities,
 * units that walk, and the geometry of the ground. The tests of walking share a fixture with a
 * world of its own and step it by hand a tenth of a second at a time, so a walk takes game time
 * and no real time. They start a move, run the world for a while, and then compare the place of
 * the unit and the status of the awaiter that the move gave back.
 */
#include <gmock/gmock.h>

#include "engine/base/Ground.h"
#include "engine/scene/World.h"
#include "framework/Events.h"
#include "framework/FilterComponent.h"
#include "framework/NumericWatcherComponent.h"
#include "framework/units/UnitPathComponent.h"

using namespace EModel;
using engine::Vec3;
using testing::ElementsAre;
using testing::IsEmpty;

// Speed is kept in ten-thousandths: (100 + 20) * 1.5 = 180, and 20 more is 200, half of which is
// 100, so the last value told is 1000000. Each step of the list below is one of these parts coming
// in.
TEST(Numbers, AnAttributeFollowsFromItsParts) {
    Entity unit(7);
    auto& numbers = unit.AddComponent<NumericComponent>();
    NumericWatcherComponent watchers;
    std::vector<std::pair<int64_t, int32_t>> speeds;
    watchers.Watch(NumericType::Speed, [&](int64_t id, int32_t value) { speeds.emplace_back(id, value); });

    numbers.Set(NumericType::SpeedBase, 100);
    // The same value again changes nothing, so the watcher must not hear of it: the list has one
    // entry for both calls.
    numbers.Set(NumericType::SpeedBase, 100);
    numbers.Set(NumericType::SpeedAdd, 20);
    numbers.Set(NumericType::SpeedPct, 50.0f);
    numbers.Set(NumericType::SpeedFinalAdd, 20);
    numbers.Set(NumericType::SpeedFinalPct, -50.0f);
    // A part of another attribute, which a watcher of Speed must not be told of.
    numbers.Set(NumericType::MaxHpBase, 5);
    EXPECT_THAT(speeds, ElementsAre(std::pair(7, 1000000), std::pair(7, 1200000), std::pair(7, 1800000),
                                    std::pair(7, 2000000), std::pair(7, 1000000)));
    EXPECT_EQ(numbers.GetAsFloat(NumericType::Speed), 100);

    numbers.Set(NumericType::Hp, 3);
    EXPECT_EQ(numbers.GetAsInt(NumericType::Hp), 3);
    // Far more than an int32 holds; the lowest int32 is what has to come of it.
    numbers.Set(NumericType::Hp, 1e30f);
    EXPECT_EQ(numbers.GetAsInt(NumericType::Hp), std::numeric_limits<int32_t>::min());
}

namespace {

// These hold nothing, as a filter looks only at which types of component an entity has.
struct Place : Component {};
struct Speed : Component {};
struct Moving : AFilter<Place, Speed> {};
struct Placed : AFilter<Place> {};

// Fields are built in the order they are written: the world first, then the unit, then its legs.
// Keep that order.
struct UnitsTest : testing::Test {
    void Run(float seconds) {
        // Run(1) makes about ten steps. The sum of floats isn't exact, so checks in the middle of
        // a walk leave a margin.
        for (float passed = 0; passed < seconds; passed += 0.1f) {
            world.Step(0.1);
            world.EndFrame();
        }
    }
    engine::World world;
    engine::SceneObject& unit = engine::SceneObject::Create("unit");
    MoveComponent& legs = unit.Add<MoveComponent>();
    Vec3 Position() const { return unit.transform().Position(); }
};

}  // namespace

TEST(Filters, KnowWhoHasWhatAtAnyTime) {
    FilterComponent filters;
    filters.AddFilter<Moving>();
    filters.AddFilter<Placed>();
    FilterEntity cart(filters);
    cart.AddComponent<Speed>();
    EXPECT_THAT(filters.GetByFilter<Moving>(), IsEmpty());
    cart.AddComponent<Place>();
    {
        // The tree lives only in this block. Its end has to take it out of the filters, or they
        // would keep a pointer to something gone.
        FilterEntity tree(filters);
        tree.AddComponent<Place>();
        EXPECT_THAT(filters.GetByFilter<Placed>(), ElementsAre(&cart, &tree));
        EXPECT_THAT(filters.GetByFilter<Moving>(), ElementsAre(&cart));
    }
    cart.RemoveComponent<Speed>();
    EXPECT_THAT(filters.GetByFilter<Placed>(), ElementsAre(&cart));
    EXPECT_THAT(filters.GetByFilter<Moving>(), IsEmpty());
}

TEST_F(UnitsTest, AMoveTakesItsTimeAndEndsWhenAnotherBegins) {
    const auto there = legs.MoveToAsync({4, 0, 0}, 2);
    Run(1);
    // At speed 2 a step covers 0.2, so the margin is one and a half steps.
    EXPECT_NEAR(Position().x, 2, 0.3);
    // Only 0.05 from where the unit is going already: the answer comes at once, though it is still
    // about 2 away.
    EXPECT_TRUE(legs.MoveToAsync({4.05f, 0, 0}, 2).IsCompleted());

    const auto back = legs.MoveToAsync({0, 0, 0}, 2);
    EXPECT_EQ(there.Status(), AwaiterStatus::Canceled);
    Run(1.5f);
    EXPECT_EQ(back.Status(), AwaiterStatus::Succeeded);
    // Exactly 0, so the last step must end on the target and not run past it.
    EXPECT_EQ(Position().x, 0);

    std::stop_source patience;
    const auto far = legs.MoveToAsync({9, 0, 0}, 1, patience.get_token());
    EXPECT_FALSE(far.IsCompleted());
    // No step follows, so the stop itself must cancel the move. A token that is stopped beforehand
    // cancels a move as it starts.
    patience.request_stop();
    EXPECT_EQ(far.Status(), AwaiterStatus::Canceled);
    EXPECT_EQ(legs.MoveToAsync({1, 0, 0}, 1, patience.get_token()).Status(), AwaiterStatus::Canceled);
    EXPECT_THROW(legs.MoveToAsync({9, 0, 0}, 0).Coroutine(), std::invalid_argument);
}

TEST_F(UnitsTest, AWayIsWalkedPointByPointUntilThereIsANewOne) {
    struct {
        float X = 1, Y = 0, Z = 0;
        std::vector<float> Xs{0, 5}, Ys{0, 0}, Zs{5, 5};
    } way;
    auto& path = unit.Add<UnitPathComponent>();
    path.StartMove(way);
    EXPECT_EQ(path.ServerPos.x, 1);
    Run(0.5f);
    EXPECT_GT(Position().z, 1);
    // The unit sets out from where it stands, at x 0, and not from the X of 1 that came with the
    // way.
    EXPECT_EQ(Position().x, 0);
    Run(2);
    EXPECT_EQ(Position(), (Vec3{5, 0, 5}));
    // The last leg went along x, and that is 90 degrees.
    EXPECT_NEAR(engine::AngleOf(unit.transform().Forward()), 90, 0.1);

    // Replaced before a single step is made, so only the second way may decide where the unit
    // ends.
    path.StartMove(way);
    way.Xs = {5};
    way.Ys = {0};
    way.Zs = {0};
    path.StartMove(way);
    Run(2);
    EXPECT_NEAR((Position() - Vec3{5, 0, 0}).Length(), 0, 0.001);
    // Now there is an x and a y without a z, and lists of different lengths are refused.
    way.Zs = {};
    EXPECT_THROW(path.StartMove(way), std::invalid_argument);

    path.Path = {{5, 0, 9}, {0, 0, 0}};
    std::stop_source patience;
    const auto walk = path.StartMove(patience.get_token());
    Run(0.2f);
    patience.request_stop();
    EXPECT_EQ(walk.Status(), AwaiterStatus::Canceled);
}

TEST(Ground, AnglesAndDistances) {
    const Vec3 ahead{0, 0, 1}, right{1, 0, 0}, left{-1, 7, 0};
    EXPECT_FLOAT_EQ(engine::AngleBetween(ahead, right), 90);
    // Angles grow from z towards x and go all the way round, so left is 270 and not -90. Its
    // height of 7 doesn't count.
    EXPECT_FLOAT_EQ(engine::AngleBetween(ahead, left), 270);
    EXPECT_TRUE(engine::IsLeftOf(ahead, left));
    EXPECT_FALSE(engine::IsLeftOf(ahead, right));
    for (const float angle : {0.0f, 30.0f, 200.0f, 359.0f}) {
        EXPECT_NEAR(engine::AngleOf(engine::DirectionOf(angle)), angle, 0.001);
        EXPECT_NEAR(engine::AngleOf(engine::TurnTo(angle) * ahead), angle, 0.001);
    }
    EXPECT_FLOAT_EQ(engine::GroundDistance({0, 9, 0}, {3, 0, 4}), 5);
    // The nearest point lies within the segment, then at its end (3 and 4 away, so 5), and then
    // the segment is a single point, which has no direction to measure along.
    EXPECT_FLOAT_EQ(engine::DistanceToSegment({5, 3, 0}, {0, 0, 0}, {10, 0, 0}), 3);
    EXPECT_FLOAT_EQ(engine::DistanceToSegment({13, 4, 0}, {0, 0, 0}, {10, 0, 0}), 5);
    EXPECT_FLOAT_EQ(engine::DistanceToSegment({3, 4, 0}, {0, 0, 0}, {0, 0, 0}), 5);

    // From a height of 2, falling 1 for each 1 along x, the ray lands at x 2. Rays that rise or
    // stay level never land.
    EXPECT_EQ(engine::MeetsGround({0, 2, 0}, {1, -1, 0}), (Vec3{2, 0, 0}));
    EXPECT_FALSE(engine::MeetsGround({0, 2, 0}, {1, 1, 0}));
    EXPECT_FALSE(engine::MeetsGround({0, 2, 0}, {1, 0, 0}));
    // The ball's center is 1 off the ray and its radius is 1: a mere touch counts, but a ball
    // behind the start doesn't.
    EXPECT_TRUE(engine::MeetsBall({0, 0, 0}, ahead, {0, 1, 9}, 1));
    EXPECT_FALSE(engine::MeetsBall({0, 0, 0}, ahead, {0, 1, -9}, 1));
}
