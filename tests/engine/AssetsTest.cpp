/*
 * Asks Assets for sprites, atlases, sounds and objects, at once and by loading, and checks what is
 * shared, what is reported and when answers come. Loads are answered while frames pass, so the
 * tests drive the World by Frame and wait with Finish. The log kept by the fixture shows how often
 * something missing was reported.
 */
#include <gtest/gtest.h>

#include "engine/assets/Assets.h"
#include "engine/assets/Layouts.h"
#include "engine/scene/World.h"
#include "engine/ui/EventSystem.h"
#include "tests/HeardLog.h"

using namespace engine;

namespace {

struct AssetsTest : testing::Test {
    AssetsTest() { assets.AllLayouts().AddLayoutText("Thing", "Thing.xml", "<Object/>"); }
    void Frame() {
        world.Step(0.02);
        world.EndFrame();
    }
    template <class T>
    void Finish(const Loading<T>& loading) {
        // The bound makes a load that never ends fail the checks after some seconds instead of
        // hanging the test. The short sleep gives loading time to go on.
        for (int i = 0; i < 5000 && !loading.Done(); ++i) {
            Frame();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }

    HeardLog log;
    Assets assets{Assets::Pictures::Leave};
    EventSystem events;
    World world;
};

}  // namespace

TEST_F(AssetsTest, SpritesAreFoundByAtlasAndName) {
    const SpritePtr sprite = assets.Sprite("Common[gold]");
    ASSERT_TRUE(sprite);
    EXPECT_EQ(sprite->name, "gold");
    EXPECT_EQ(assets.Sprite("Common[gold]"), sprite);
    EXPECT_FALSE(assets.FindAtlas("Common")->Find("none"));
}

TEST_F(AssetsTest, WhatIsMissingIsNothingAndToldOnce) {
    for (int i = 0; i < 2; ++i) {
        EXPECT_FALSE(assets.Sprite("Common[none]"));
        EXPECT_FALSE(assets.Sprite("None[none]"));
        EXPECT_FALSE(assets.Sprite("no address"));
        EXPECT_FALSE(assets.Sound("none"));
        EXPECT_FALSE(assets.Instantiate("None"));
    }
    // The quoted names pick out the reports for Instantiate and Sound, since a bare None would
    // also be found in the report on None[none].
    for (const char* name : {"Common[none]", "None[none]", "no address", "\"None\"", "\"none\""}) {
        EXPECT_EQ(std::ranges::count_if(log.messages, [&](auto& report) { return report.find(name) != report.npos; }),
                  1)
            << name;
    }
}

TEST_F(AssetsTest, LoadsAnswerOnALaterFrameEvenWhenTheyFail) {
    assets.Sprite("Common[gold]");  // there already: the answer still waits
    // Each outcome adds its own amount: 1 for the sprite, 10 for the atlas that isn't there, 100
    // for a wrong answer. The sum 11 shows that both came once and rightly.
    int answers = 0;
    const auto good = assets.LoadSprite("Common[gold]", [&](SpritePtr sprite) { answers += sprite ? 1 : 100; });
    const auto bad = assets.LoadAtlas("None", [&](AtlasPtr atlas) { answers += atlas ? 100 : 10; });
    EXPECT_FALSE(good.Done());
    EXPECT_EQ(answers, 0);
    Finish(good);
    Finish(bad);
    EXPECT_EQ(answers, 11);
    EXPECT_TRUE(good.Result());
}

TEST_F(AssetsTest, RoutinesWaitForThem) {
    struct Host : Component {};
    // Static, so that the routine can write to it without a capture. It is cleared because it
    // outlives the test.
    static SpritePtr found;
    found = nullptr;
    Host& host = SceneObject::Create("host").Add<Host>();
    const auto wait = [](Assets& from) -> Routine { found = co_await from.LoadSprite("Common[gem]"); };
    host.StartRoutine(wait(assets));
    EXPECT_FALSE(found);
    // A second load of the same sprite tells when it is there; the frame after it lets the waiting
    // routine go on.
    Finish(assets.LoadSprite("Common[gem]"));
    Frame();
    EXPECT_TRUE(found);
}

TEST_F(AssetsTest, ReleasedOnesAreForgottenUnlessSomebodyUsesThem) {
    const SpritePtr used = assets.Sprite("Common[gold]");
    assets.ReleaseUnused();
    EXPECT_EQ(assets.Sprite("Common[gold]"), used);
    // Release drops the atlas although a sprite of it is held, so the next request makes a new
    // one. The holder's old sprite stays usable.
    assets.Release("Common");
    EXPECT_NE(assets.Sprite("Common[gold]"), used);
    EXPECT_EQ(used->name, "gold");
}
