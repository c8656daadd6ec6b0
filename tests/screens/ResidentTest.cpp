#include <algorithm>

#include "engine/assets/Assets.h"
#include "screens/hall/Resident.h"
#include "tests/screens/ScreenTest.h"

using namespace engine;

namespace {

struct ResidentTest : ScreenTest {};

TEST_F(ResidentTest, WhoLivesBesideTheStagesCardStrollsNeverBehindIt) {
    for (const Vec2 home : {Vec2{-165, 236}, Vec2{190, 240}}) {
        auto& resident = Assets::Current().Instantiate("Resident", &SceneObject::Create("lawn"))->Add<Resident>();
        resident.MoveIn({.puppet = "king1"}, home, [](Resident&, const std::string&) {}, [](Vec2) { return false; });
        Vec2 low = home, high = home;
        for (int step = 0; step < 3000; ++step) {
            game.Step(0.1);
            const Vec2 at = resident.Place().AnchoredPosition();
            low = {std::min(low.x, at.x), std::min(low.y, at.y)};
            high = {std::max(high.x, at.x), std::max(high.y, at.y)};
        }
        EXPECT_LT(low.x, home.x) << "he stands still";
        const bool besideCard = home.x > 0;
        EXPECT_EQ(high.x > home.x, !besideCard);
        EXPECT_EQ(low.y < home.y, !besideCard);
    }
}

}  // namespace
