/*
 * Runs tweens in a world whose time passes only when a test steps it, and checks the values, the
 * callbacks and the moment they end. The fixture's Run cuts a time into frames of a tenth of a
 * second, so results between start and end may be off by one frame and are compared with that
 * tolerance where it matters. The first test needs no world, as it calls the easing functions
 * directly.
 */
#include <gmock/gmock.h>

#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "engine/time/Tween.h"
#include "engine/ui/RectTransform.h"

using namespace engine;
using testing::ElementsAre;

namespace {

class TweenTest : public testing::Test {
protected:
    TweenTest() { Frame(0); }
    void Frame(double seconds = 0.1) {
        world.Step(seconds);
        world.EndFrame();
    }
    void Run(double seconds) {
        // Rounded, not cut off, so that a product a hair below a whole number doesn't lose a
        // frame.
        for (int i = 0; i < std::lround(seconds * 10); ++i) Frame();
    }
    // Linear from 0 to 1, so the value is the share of time that has passed. It is written through
    // the pointer, which must stay valid as long as the tween runs.
    Tween Slide(float* value, float seconds) {
        return tween::Value<float>(0, 1, seconds, [value](float now) { *value = now; }).SetEase(Ease::Linear);
    }
    World world;
};

}  // namespace

TEST(Ease, BeginsEndsAndMirrors) {
    // Covers the curves up to InOutBounce; one added behind it would go unchecked.
    for (int i = 0; i <= static_cast<int>(Ease::InOutBounce); ++i) {
        const Ease ease = static_cast<Ease>(i);
        EXPECT_EQ(Eased(ease, 0), 0);
        EXPECT_EQ(Eased(ease, 1), 1);
        EXPECT_NEAR(Eased(ease, 0.001f), 0, 0.01f) << i;
        EXPECT_NEAR(Eased(ease, 0.999f), 1, 0.01f) << i;
    }
    EXPECT_FLOAT_EQ(Eased(Ease::OutQuad, 0.5f), 0.75f);
    EXPECT_GT(Eased(Ease::OutBack, 0.7f), 1);
}

TEST_F(TweenTest, MovesFromWhereItsObjectIsWhenItsTurnComes) {
    auto& object = SceneObject::Create("card");
    tween::Move(object, {10, 0, 0}, 1).SetEase(Ease::Linear).SetDelay(0.5f);
    Run(0.4);
    object.transform().SetPosition({2, 0, 0});
    Run(0.6);
    // Half a second of waiting, then half of moving: from 2 halfway to 10 is 6. Had the start been
    // taken at creation, it would be 5.
    EXPECT_NEAR(object.transform().Position().x, 6, 0.01f);
    Run(0.5);
    EXPECT_EQ(object.transform().Position().x, 10);
    EXPECT_FALSE(tween::Any(object));
}

TEST_F(TweenTest, RunsOnTheClockItWasGiven) {
    float scaled = 0, unscaled = 0;
    Slide(&scaled, 1);
    Slide(&unscaled, 1).SetUnscaled();
    world.clock.SetTimeScale(0);
    Run(0.6);
    EXPECT_EQ(scaled, 0);
    // Six frames give 0.6, or 0.5 if the first one only starts the tween; the tolerance allows
    // both.
    EXPECT_NEAR(unscaled, 0.5f, 0.11f);
}

TEST_F(TweenTest, LoopsBackAndForth) {
    float value = 0;
    const Tween tween = Slide(&value, 1).SetLoops(Tween::kForever, true);
    Run(1.7);
    // After 1 second it turns back, and 0.7 of the way back leaves 0.3.
    EXPECT_NEAR(value, 0.3f, 0.11f);
    Run(50);
    EXPECT_TRUE(tween.Running());
    tween.Complete();
    EXPECT_FALSE(tween.Running());
}

TEST_F(TweenTest, EndsSilentlyWithItsObject) {
    auto& object = SceneObject::Create("gem");
    bool called = false;
    const auto note = [&] { called = true; };
    // Neither hook may run, since what they refer to may be gone together with the object. The
    // frames afterwards go well past both ends.
    tween::Scale(object, 2, 1).OnComplete(note).OnKill(note);
    tween::After(0.5f, note).SetTarget(object);
    Run(0.2);
    object.Destroy();
    Run(2);
    EXPECT_FALSE(called);
}

TEST_F(TweenTest, KillHookRunsAtEveryEnd) {
    std::vector<std::string> said;
    const auto start = [&](std::string name) {
        return tween::After(0.3f, [&, name] { said.push_back(name + " done"); }).OnKill([&, name] {
            said.push_back(name + " gone");
        });
    };
    start("a");
    const Tween b = start("b"), c = start("c");
    // The second Kill finds a tween that has ended and must not report it again. Completing runs
    // both hooks, the one for completion first.
    b.Kill();
    b.Kill();
    c.Complete();
    EXPECT_THAT(said, ElementsAre("b gone", "c done", "c gone"));
    said.clear();
    Run(1);
    EXPECT_THAT(said, ElementsAre("a done", "a gone"));
}

TEST_F(TweenTest, LineTakesStepsInTurn) {
    auto& object = SceneObject::Create("coin");
    std::vector<int> calls;
    // Join starts along with the step before it, so the first call comes at 0.4, the wait lasts
    // until 0.7 and the way back until 1.0. The casts cut off fractions: a call that came before x
    // had reached 4 would note 3.
    const Tween line = tween::Line()
                           .Append(tween::MoveLocalX(object, 4, 0.4f))
                           .Join(tween::MoveLocalY(object, 2, 0.2f))
                           .Call([&] { calls.push_back(static_cast<int>(object.transform().LocalPosition().x)); })
                           .Wait(0.3f)
                           .Append(tween::MoveLocalX(object, 0, 0.3f))
                           .Call([&] { calls.push_back(static_cast<int>(object.transform().LocalPosition().x)); });
    EXPECT_TRUE(tween::Any(object));
    Run(0.6);
    EXPECT_EQ(object.transform().LocalPosition(), (Vec3{4, 2, 0}));
    Run(0.6);
    EXPECT_THAT(calls, ElementsAre(4, 0));
    EXPECT_FALSE(line.Running());
}

TEST_F(TweenTest, LineRepeats) {
    int calls = 0;
    // Three rounds of half a second are over after 1.5; the rest of the time shows that no fourth
    // follows.
    tween::Line().Wait(0.5f).Call([&] { ++calls; }).SetLoops(3);
    Run(5);
    EXPECT_EQ(calls, 3);
}

TEST_F(TweenTest, CallbacksMayStartAndKillTweens) {
    auto& object = SceneObject::Create("unit");
    int chained = 0;
    // Kills the very tween it is called from and starts a hundred others, while the tweens are
    // being stepped. Each round removes the hundred of the round before; those of the twentieth
    // run out within the five seconds.
    std::function<void()> again = [&] {
        tween::KillAll(object);
        if (++chained < 20) tween::After(0, again).SetTarget(object);
        for (int i = 0; i < 100; ++i) tween::MoveLocalX(object, 1, 1);
    };
    tween::After(0.1f, again).SetTarget(object);
    Run(5);
    EXPECT_EQ(chained, 20);
    EXPECT_FALSE(tween::Any(object));
}

TEST_F(TweenTest, OneThatFailsEndsAlone) {
    // The error is expected, so it is kept off the console. The switch is not bound to this test
    // and has to be turned back.
    log::ShowOnConsole(false);
    float value = 0;
    tween::After(0.1f, [] { throw std::runtime_error("broken"); });
    Slide(&value, 1);
    Run(2);
    log::ShowOnConsole(true);
    EXPECT_EQ(value, 1);
}

TEST_F(TweenTest, WidgetsSlideAlongOneAxis) {
    auto& list = SceneObject::Create("list").Add<RectTransform>();
    list.SetAnchoredPosition({0, 30});
    tween::MoveAnchoredX(list, -220, 0.3f);
    Run(0.5);
    // The y of 30 shows that the other axis is left alone.
    EXPECT_EQ(list.AnchoredPosition(), (Vec2{-220, 30}));
}

TEST_F(TweenTest, ShakeEndsAsItBegan) {
    auto& object = SceneObject::Create("card");
    tween::ShakeRotation(object, {0, 0, 10}, 1);
    Frame(0.03);
    Frame(0.03);
    EXPECT_GT(std::abs(object.transform().LocalRotation().z), 0.01f);
    Run(1.2);
    EXPECT_NEAR(object.transform().LocalRotation().z, 0, 1e-5f);
}
