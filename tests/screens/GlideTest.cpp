/*
 * Lets a walker move evenly by the rules and checks that Glide shows him moving evenly in pictures
 * too, at three game speeds and five picture rates. The rules go in steps of kTick, which seldom
 * match a picture, so the raw place would move in jerks.
 */
#include "screens/battle/common/Glide.h"
#include "tests/screens/ScreenTest.h"

namespace {

// Somebody walks evenly in it.
struct Walk : BattleScene {
    static constexpr float pace = 3;
    engine::Vec2 at;
    void Update() override { Advance(); }
    void Tick() override { at.x += pace * kTick; }
    float Pace() const override { return static_cast<float>(GetPVEGameSpeed()); }
    void End() override {}
    int Stars() const override { return 0; }
    void ShowFail() const override {}
};

TEST_F(ScreenTest, WhoWalksEvenlyIsSeenSoAtEverySpeed) {
    RQFramework::Main::Begin(game, {}, {});
    Walk& walk = engine::SceneObject::Create("battle").Add<Walk>();
    for (const int speed : {1, 2, 3}) {
        walk.SetPVEGameSpeed(speed);
        for (const double picture : {1.0 / 90, 1.0 / 60, 1.0 / 40, 1.0 / 30, 1.0 / 25}) {
            // A fresh one for each rate has to find its rhythm anew, while the walker just goes
            // on.
            field::Glide glide;
            float before = 0;
            for (int i = 0; i < 30; ++i) {
                game.Step(picture);
                game.EndFrame();
                const float seen = glide.At(walk.at).x;
                // It has to know two steps of the rules.
                constexpr int known = 8;
                // At speed 2 and 30 pictures a second he should move 3 / 30 * 2 = 0.2 each time.
                if (i > known)
                    ASSERT_NEAR(seen - before, Walk::pace * picture * speed, 0.001) << speed << ", " << picture;
                before = seen;
            }
        }
    }
}

}  // namespace
