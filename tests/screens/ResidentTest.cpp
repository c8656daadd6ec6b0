/*
 * Lets a resident stroll for 300 simulated seconds and checks where he goes and where he stops.
 * MoveIn sets him up with a home and a rule for blocked places, and the tests then follow his
 * anchored position step by step.
 */
#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/assets/Assets.h"
#include "screens/hall/Resident.h"
#include "tests/screens/ScreenTest.h"

using namespace engine;

namespace {

struct ResidentTest : ScreenTest {
    static Resident& MoveIn(Vec2 home, Resident::Blocks blocks) {
        auto& resident = Assets::Current().Instantiate("Resident", &SceneObject::Create("lawn"))->Add<Resident>();
        resident.MoveIn(
            {.puppet = "king1"}, home, [](Resident&, const std::string&) {}, std::move(blocks));
        return resident;
    }
};

TEST_F(ResidentTest, WhoLivesBesideTheStagesCardStrollsNeverBehindIt) {
    for (const Vec2 home : {Vec2{-165, 236}, Vec2{190, 240}}) {
        auto& resident = MoveIn(home, [](Vec2) { return false; });
        // The box starts as the home point and widens with each place he reaches, so a side that
        // still equals home was never crossed.
        Vec2 low = home, high = home;
        for (int step = 0; step < 3000; ++step) {
            game.Step(0.1);
            const Vec2 at = resident.Place().AnchoredPosition();
            low = {std::min(low.x, at.x), std::min(low.y, at.y)};
            high = {std::max(high.x, at.x), std::max(high.y, at.y)};
        }
        EXPECT_LT(low.x, home.x) << "he stands still";
        const bool besideCard = home.x > 0;
        // From x = 190 he may go left but neither right nor lower; from x = -165 he must do both.
        EXPECT_EQ(high.x > home.x, !besideCard);
        EXPECT_EQ(low.y < home.y, !besideCard);
    }
}

TEST_F(ResidentTest, NobodyStopsWhereHeHidesAName) {
    const Vec2 home{-335, 268};
    const auto hidesName = [=](Vec2 at) { return std::abs(at.x - home.x) < 40; };
    auto& resident = MoveIn(home, hidesName);
    Vec2 before = home;
    int stops = 0;
    for (int step = 0; step < 3000; ++step) {
        game.Step(0.1);
        const Vec2 at = resident.Place().AnchoredPosition();
        // Standing means the same place in two steps running, so a long pause counts many times.
        // Home is passed over because he starts there, although it is itself blocked.
        if (std::exchange(before, at) != at || at == home) continue;
        ++stops;
        EXPECT_FALSE(hidesName(at)) << at.x;
    }
    EXPECT_GT(stops, 0) << "he never left the place that he hid";
}

}  // namespace
