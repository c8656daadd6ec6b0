/*
 * Plays clips on puppets, particle effects and panels in a World that is stepped by hand, and
 * checks what is seen and which callbacks come. The clips are read from JSON by TestClips, and the
 * fixture's Knight puts them on a two-bone puppet. Time passes in steps of 0.1 seconds through
 * Frame and Run, so the times in the tests are chosen to fall clearly before or after an event.
 * The last test reads the real art in place of the small clips.
 */
#include <gmock/gmock.h>

#include <nlohmann/json.hpp>

#include "engine/anim/ParticleEffect.h"
#include "engine/anim/Puppet.h"
#include "engine/anim/UiAnimator.h"
#include "engine/assets/Assets.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"

using namespace engine;
using testing::ElementsAre;

namespace {

// The events of "attack" are listed out of order on purpose of the data: "end" at 0.6 stands
// before "attack" at 0.3. Its "tail" track names a bone that Knight() doesn't have, so playing it
// also covers tracks without a target. In "in", the part "." is the animated panel itself, and
// "star" is a child of it.
Clips TestClips() {
    return ReadClips(nlohmann::json::parse(R"({
        "idle": {"length": 2, "loop": true, "bones": {"body": {"y": [[0, 0, "inOutSine"], [1, 10], [2, 0]]}}},
        "attack": {"length": 0.6, "events": [{"time": 0.6, "name": "end"}, {"time": 0.3, "name": "attack"}],
                   "bones": {"body": {"x": [[0, 0], [0.3, 30], [0.6, 0]]}, "tail": {"x": [[0, 1]]}}},
        "in": {"length": 0.2, "bones": {".": {"scaleX": [[0, 0.5], [0.2, 1]], "alpha": [[0, 0], [0.2, 1]]},
                                        "star": {"y": [[0, 100], [0.2, 0]]}}}})"));
}

class AnimationTest : public testing::Test {
protected:
    void Frame(double seconds = 0.1) {
        world.Step(seconds);
        world.EndFrame();
    }
    void Run(double seconds) {
        // Rounded to whole frames, so seconds should be a multiple of 0.1.
        for (int i = 0; i < std::lround(seconds * 10); ++i) Frame();
    }
    Puppet& Knight(SceneObject* parent = nullptr) {
        const auto json = nlohmann::json::parse(R"({"bones": [
            {"name": "base", "at": [0, 0], "order": 1}, {"name": "body", "parent": "base", "at": [0, 2], "order": 0}]})");
        auto& puppet = SceneObject::Create("knight", parent).Add<Puppet>();
        puppet.SetModel(std::make_shared<PuppetModel>(ReadPuppetModel(json, TestClips())));
        return puppet;
    }
    World world;
};

}  // namespace

TEST(Clip, TracksFlowFromKeyToKey) {
    const ClipPtr idle = FindClip(TestClips(), "idle");
    const auto& body = idle->parts[0];
    // Halfway through the symmetric easing the value is half of 10. Outside the keys the nearest
    // key holds: At(9) gives 0, the last key, although the clip loops. Wrapped into the length of
    // 2, time 9 would be 1 and give 10.
    EXPECT_EQ(body.At(-1).move.y, 0);
    EXPECT_NEAR(body.At(0.5f).move.y, 5, 1e-4f);
    EXPECT_NEAR(body.At(1.5f).move.y, 5, 1e-4f);
    EXPECT_EQ(body.At(9).move.y, 0);
}

TEST(Clip, BrokenOnesSayWhatIsWrong) {
    // In turn: no length, an unknown property, an unknown easing and a track without keys.
    for (const char* broken :
         {R"({"bad": {"bones": {}}})", R"({"bad": {"length": 1, "bones": {"a": {"colour": [[0, 1]]}}}})",
          R"({"bad": {"length": 1, "bones": {"a": {"x": [[0, 1, "sideways"]]}}}})",
          R"({"bad": {"length": 1, "bones": {"a": {"x": []}}}})"}) {
        EXPECT_THROW(ReadClips(nlohmann::json::parse(broken)), std::invalid_argument) << broken;
    }
}

TEST_F(AnimationTest, PuppetTellsWhenTheBlowLands) {
    Puppet& knight = Knight();
    std::vector<std::string> said;
    knight.OnEvent("attack", [&] { said.push_back("blow"); });
    knight.Play("attack", false, 1, [&] { said.push_back("done"); }).Then("idle");
    // The blow at 0.3 is still ahead after 0.2 seconds and past after 0.4. The clip ends at 0.6,
    // so after 0.8 its callback has come and "idle" has taken over.
    Run(0.2);
    EXPECT_THAT(said, ElementsAre());
    Run(0.2);
    EXPECT_THAT(said, ElementsAre("blow"));
    Run(0.4);
    EXPECT_THAT(said, ElementsAre("blow", "done"));
    EXPECT_EQ(knight.CurrentClip(), "idle");

    said.clear();
    // At double speed a round takes 0.3 seconds and the blow falls at 0.15, 0.45 and 0.75, so 0.9
    // seconds hold three. The handler given to OnEvent outlasts the change of clip.
    knight.Loop("attack", 2);
    Run(0.9);
    EXPECT_THAT(said, ElementsAre("blow", "blow", "blow"));
}

TEST_F(AnimationTest, PuppetKnowsItsClips) {
    Puppet& knight = Knight();
    EXPECT_EQ(knight.ClipLength("attack"), 0.6f);
    EXPECT_EQ(knight.ClipLength("dance"), std::nullopt);
    EXPECT_TRUE(knight.HasEvent("attack", "attack"));
    EXPECT_FALSE(knight.HasEvent("idle", "attack"));
    EXPECT_FALSE(knight.HasEvent("dance", "attack"));
    EXPECT_TRUE(knight.SetBoneSprite("body", nullptr));
    EXPECT_FALSE(knight.SetBoneSprite("wing", nullptr));

    bool done = false;
    // A clip that doesn't exist leaves nothing playing, yet its callback still comes by the next
    // frame, so code that waits for the end isn't stuck.
    knight.Play("dance", true, 1, [&] { done = true; });
    EXPECT_EQ(knight.CurrentClip(), "");
    Frame();
    EXPECT_TRUE(done);
}

TEST_F(AnimationTest, EventHandlersMayPlayOtherClipsOrEndThePuppet) {
    Puppet& knight = Knight();
    int blows = 0;
    bool done = false;
    // The handler changes the puppet while the puppet is busy telling events. The first blow
    // starts the clip anew, which drops the first callback; the second destroys the puppet, which
    // drops the other. The knight reference must not be used after that.
    knight.OnEvent("attack", [&] {
        if (++blows == 1) {
            knight.Play("attack", false, 1, [&] { done = true; });
        } else {
            knight.Owner().DestroyNow();
        }
    });
    knight.Play("attack", false, 1, [&] { done = true; });
    Run(2);
    EXPECT_EQ(blows, 2);
    EXPECT_FALSE(done);
}

TEST_F(AnimationTest, PuppetsStandStillInAPauseButNotOnPanels) {
    Puppet& onBoard = Knight();
    Puppet& onPanel = Knight(&SceneObject::Create("panel").Add<Canvas>().Owner());
    int board = 0, panel = 0;
    onBoard.Play("attack", false, 1, [&] { ++board; });
    onPanel.Play("attack", false, 1, [&] { ++panel; });
    // With a time scale of 0 the board stands still, but a puppet under a Canvas goes on. One
    // second is longer than the 0.6 of the clip, and the count of 1 shows that it ended once.
    world.clock.SetTimeScale(0);
    Run(1);
    EXPECT_EQ(board, 0);
    EXPECT_EQ(panel, 1);
}

TEST_F(AnimationTest, PuppetCanBePreparedWhileInactive) {
    Puppet& knight = Knight();
    // Time spent inactive doesn't count: the clip waits and runs its 0.6 seconds after the owner
    // is switched on.
    knight.Owner().SetActive(false);
    bool done = false;
    knight.Play("attack", false, 1, [&] { done = true; });
    Run(1);
    EXPECT_FALSE(done);
    knight.Owner().SetActive(true);
    Run(1);
    EXPECT_TRUE(done);
}

TEST_F(AnimationTest, ParticlesBurstAndStreamAndEnd) {
    EffectRecipe recipe;
    recipe.burst = 5;
    recipe.rate = 20;
    recipe.duration = 0.5f;
    recipe.life = {1, 1};
    auto& effect = SceneObject::Create("spark").Add<ParticleEffect>();
    effect.SetRecipe(std::make_shared<EffectRecipe>(recipe));
    EXPECT_EQ(effect.Count(), 5);
    Run(0.5);
    // The burst of 5 and 20 a second for 0.5 seconds make 15, and with a life of 1 none has died
    // yet. The tolerance of 1 allows for how the rate falls on frames. The last ones are gone by
    // about 1.5 seconds, well within the next run.
    EXPECT_NEAR(effect.Count(), 15, 1);
    Run(2);
    EXPECT_FALSE(effect.Playing());

    // Shown again, it begins again.
    effect.burst = 8;
    effect.Owner().SetActive(false);
    effect.Owner().SetActive(true);
    // The count is the effect's own burst of 8, which goes before the recipe's 5.
    EXPECT_EQ(effect.Count(), 8);
    effect.once = true;
    // Being played once, the effect removes itself at its end, so it is watched through a Ref,
    // which turns empty then, rather than through the plain reference.
    const Ref<ParticleEffect> ref = effect;
    Run(2);
    EXPECT_FALSE(ref);
}

TEST_F(AnimationTest, AFountainThatIsPlayedOnceEnds) {
    const auto fountain = std::make_shared<EffectRecipe>();
    fountain->rate = 20;
    fountain->duration = 0.5f;
    fountain->loop = true;
    fountain->life = {0.4f, 0.4f};
    const Ref<ParticleEffect> effect = SceneObject::Create("fountain").Add<ParticleEffect>();
    effect->SetRecipe(fountain);
    Run(3);
    EXPECT_GT(effect->Count(), 0);
    // Set while the fountain is running, this still ends it: the rest of a round is at most 0.5
    // seconds and the last particles live 0.4, together less than the 1 second that follows.
    effect->once = true;
    Run(1);
    EXPECT_FALSE(effect);
}

TEST_F(AnimationTest, PanelMovesAboutItsOwnPlace) {
    auto& canvas = SceneObject::Create("canvas").Add<Canvas>().Owner();
    auto& panel = SceneObject::Create("panel", &canvas);
    auto& rect = SceneObject::Create("star", &panel).Add<RectTransform>();
    rect.SetAnchoredPosition({10, 20});
    auto& animator = panel.Add<UiAnimator>();
    std::vector<std::string> finished;
    animator.finished = [&](const std::string& clip) { finished.push_back(clip); };
    world.clock.SetTimeScale(0);

    animator.Play(FindClip(TestClips(), "in"));
    // The clip's offset is added to the widget's own place: 20 and 100 make 120. The panel got no
    // CanvasGroup in this test, so the animator provides the one that carries the alpha. Play
    // shows the first keys at once, before a frame has passed.
    EXPECT_EQ(rect.AnchoredPosition(), (Vec2{10, 120}));
    EXPECT_EQ(panel.transform().LocalScale().x, 0.5f);
    EXPECT_EQ(panel.Get<CanvasGroup>()->alpha, 0);
    // Code moves the widget meanwhile.
    rect.SetAnchoredPosition({50, 0});
    Run(0.5);
    // The new place is kept, as the offset has run down to 0; the place from before the clip isn't
    // put back.
    EXPECT_EQ(rect.AnchoredPosition(), (Vec2{50, 0}));
    EXPECT_EQ(panel.transform().LocalScale().x, 1);
    EXPECT_THAT(finished, ElementsAre("in"));

    // Hidden half-way, it is whole again.
    animator.Play(FindClip(TestClips(), "in"));
    // Switching the panel off in mid-clip must take the offset, scale and alpha back, or they
    // would stay on the panel when it is shown again.
    panel.SetActive(false);
    EXPECT_EQ(rect.AnchoredPosition(), (Vec2{50, 0}));
    EXPECT_EQ(panel.Get<CanvasGroup>()->alpha, 1);
}

TEST_F(AnimationTest, TheGamesOwnArtCanBeRead) {
    Assets assets(Assets::Pictures::Leave);
    EXPECT_TRUE(FindClip(PanelClips(), "intro"));
    for (const std::string& name : assets.PuppetNames()) {
        Puppet& puppet = *assets.Instantiate(name)->Get<Puppet>();
        EXPECT_TRUE(puppet.HasEvent("attack", "attack")) << name;
    }
}
