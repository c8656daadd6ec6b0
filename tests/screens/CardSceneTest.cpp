// A card run in its scene, frame by frame.
#include "battle/cards/run/Interludes.h"
#include "battle/start/PrepareCardRun.h"
#include "engine/base/Random.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/PointerListeners.h"
#include "screens/cards/CardRun.h"
#include "screens/cards/board/BoardView.h"
#include "screens/cards/board/TileView.h"
#include "screens/cards/panels/LevePanel.h"
#include "screens/cards/panels/RunMenu.h"
#include "screens/cards/practice/SampleScene.h"
#include "tests/screens/ScreenTest.h"
#include "tools/play-cards/Players.h"
#include "tools/play-cards/Proofs.h"

using namespace engine;
using cards::GameManager;
using cards::GamePhase;

namespace {

struct CardSceneTest : ScreenTest {
    CardSceneTest() { RQFramework::Main::Begin(game, {}, {}); }

    // Seeds the shared random numbers, so the run is the same each time. A test may call it again
    // for a new run; references into the earlier scene are then no longer good.
    GameManager& Begin(int king) {
        Random::Seed(1);
        PreparePractice(king, 1);
        game.world.ReplaceScenes("MiGong", CardRun::Build);
        return const_cast<GameManager&>(CardRun::Instance().Run());
    }
    void Frame(double seconds) {
        game.Step(seconds);
        game.EndFrame();
    }
    // Goes in steps of 0.02 seconds and adds them up, so the rounding of the sum may cost one
    // frame more. Checks after it should leave some room.
    void Pass(double seconds) {
        for (double past = 0; past < seconds; past += 0.02) Frame(0.02);
    }
};

TEST_F(CardSceneTest, ARunEndsTheSameAtEverySpeed) {
    constexpr int hurried = 0;
    for (const int king : {1, 5}) {
        // So large that the first speed passes its comparison whatever time it takes.
        double slower = 1e9;
        // Must go from slow to fast, because each round is compared with the one before.
        for (const int speed : {1, CardRun::fastest, hurried}) {
            GameManager& run = Begin(king);
            CardRun& show = CardRun::Instance();
            // Hurried is 0, so that round starts at speed 1 and gets its haste from Hurry() during
            // the battles.
            show.SetPVEGameSpeed(std::max(speed, 1));
            std::vector<uint64_t> years;
            // Notes the whole state after each fight, so a difference shows in the year in which
            // it arose.
            run.onFightEnd = [&](const cards::Fight&) { years.push_back(run.StateHash()); };
            run.orders.AutoCastle(true);
            cards::Player player(run, cards::Sense::Sensible, run.setup.seed);
            // Frames of uneven length, from 0.005 to 0.05 seconds, must not change the outcome.
            // They have dice of their own, so that drawing them takes nothing from the run's luck.
            Dice frames(static_cast<uint32_t>(speed));
            double watched = 0;
            while (run.Outcome() == cards::Result::Running && watched < 1000) {
                if (run.Phase() != GamePhase::Battle) {
                    // Outside battle the player acts through the show, as a person at the screen
                    // would, and not on the run directly.
                    show.Order([&](cards::Orders&) {
                        player.Step();
                        return cards::Answer{};
                    });
                } else if (speed == hurried) {
                    show.Hurry(true);
                }
                const float seconds = frames.Float(0.005f, 0.05f);
                Frame(seconds);
                watched += seconds;
            }
            EXPECT_GT(years.size(), 1u);
            // The same setup worked out apart from this scene is the measure for each speed.
            EXPECT_EQ(years, cards::Years(run.setup)) << "king " << king << ", speed " << speed;
            // Each round may take at most 60% of the one before: after 100 seconds the next must
            // stay under 60. The exchange leaves this round's time for the next.
            EXPECT_LT(watched, 0.6 * std::exchange(slower, watched)) << "speed " << speed << " is no faster";
        }
    }
}

TEST_F(CardSceneTest, TheBuildersStayUntilHeHasChosenHisLand) {
    GameManager& run = Begin(1);
    cards::OfferTiles(run);
    // Long enough that the builders would have left if they went by time; they wait for the choice
    // instead.
    Pass(5);
    EXPECT_TRUE(game.world.Find("1_kuojianta"));
    EXPECT_TRUE(BoardView::Instance().OffersLand());
    ASSERT_TRUE(run.orders.OpenTile({0, 2}));
    Pass(2.6);
    EXPECT_FALSE(game.world.Find("1_kuojianta"));
}

TEST_F(CardSceneTest, TheOpeningOfARunCanBeginAnew) {
    Begin(1);
    auto& opening = CardRun::Instance().PanelOf<LevePanel>("LevePanel");
    // A reference and not a copy: it follows the fading, and after the refresh it must still be
    // the same group that is shown.
    const auto& fading = opening.Owner().Get<KeyList>()->Get<CanvasGroup>("opening")->alpha;
    Pass(2.5);
    EXPECT_LT(fading, 0.2f);
    opening.RefreshPanel();
    Frame(0.02);
    EXPECT_GT(fading, 0.9f);
    Pass(1);
    EXPECT_TRUE(opening.Owner().Active());
    Pass(5);
    EXPECT_FALSE(opening.Owner().Active());
}

TEST_F(CardSceneTest, TheRewardCountsAsHeldInTheStoreThatFollows) {
    GameManager& run = Begin(3);
    const config::Card& card = cards::CardRow(cards::Kind::Thief);
    run.reward = &card;
    cards::OpenStore(run);
    // The offer is replaced by this one card, so the label can speak of no other.
    run.offer.cards = {{&card}};
    Pass(1);
    const KeyList& store = *game.world.Find("FightShopPanel")->Get<KeyList>();
    EXPECT_EQ(store.Get<Label>("known")->Text(), "手里已有1张");
}

TEST_F(CardSceneTest, WhatANewYearBringsWaitsUntilHisMenuIsClosed) {
    const auto lastYearShown = [&] { return game.world.Find("LastYearPanel") != nullptr; };
    // In whichever frame he opens it, to the last one before the panel comes.
    constexpr int early = 50;
    // Each round begins a new run and opens the menu one frame later than the last. It ends when
    // the panel comes before the menu does, so every frame from the 50th up to then has been
    // tried.
    for (int frames = early;; ++frames) {
        GameManager& run = Begin(1);
        run.year = run.setup.years;
        run.cardsPlayed = 1;
        run.Happen({.kind = cards::Happening::Kind::Year});
        for (int i = 0; i < frames; ++i) Frame(0.02);
        if (lastYearShown()) {
            // If the panel came in the first round already, the menu would never have been tried
            // against it.
            EXPECT_GT(frames, early);
            break;
        }
        auto& menu = CardRun::Instance().PanelOf<RunMenu>("MenuUI");
        menu.Open();
        Pass(2);
        EXPECT_FALSE(lastYearShown()) << frames;
        menu.Close();
        Pass(1);
        // Also ends the loop: without the ASSERT a panel that never comes would keep it going for
        // ever.
        ASSERT_TRUE(lastYearShown()) << frames;
    }
}

TEST_F(CardSceneTest, WhyAHeartWasLostCanBeReadUntilHeTaps) {
    const auto secondsUntilNext = [&](double tap) {
        GameManager& run = Begin(1);
        run.year = run.setup.years;
        run.cardsPlayed = 1;
        // The order counts: the lost heart is reported before the year, which has to wait for it.
        run.Happen({.kind = cards::Happening::Kind::Heart});
        run.Happen({.kind = cards::Happening::Kind::Year});
        int frames = 0;
        for (; !game.world.Find("LastYearPanel") && frames < 500; ++frames) {
            // A second has 50 frames, so a tap at 0.2 falls on the 10th. "Never" gives 5000,
            // beyond the limit of 500.
            if (frames == std::lround(tap * 50)) {
                game.events.PointerDown(0, {960, 500});
                game.events.PointerUp(0, {960, 500});
            }
            Frame(0.02);
        }
        Pass(1);
        return frames * 0.02;
    };
    constexpr double never = 100;
    EXPECT_NEAR(secondsUntilNext(never), 3, 0.5);
    // A tap that comes so early is ignored, and the wait stays about as long as without one. After
    // one second a tap ends it at once.
    EXPECT_GT(secondsUntilNext(0.2), 2.5) << "it was meant for the fight";
    EXPECT_NEAR(secondsUntilNext(1), 1, 0.1);
}

TEST_F(CardSceneTest, TheTapThatGoesOnAfterABattleDoesNothingElse) {
    GameManager& run = Begin(1);
    run.cardsPlayed = 1;
    cards::OfferTiles(run);
    run.Happen({.kind = cards::Happening::Kind::Year});
    Pass(0.8);
    const Vec2 land{146, 640};
    ASSERT_FALSE(BoardView::Instance().TileAt(land)->open);
    const int offered = run.offer.tiles;
    // Two equal taps on the same land: the first just goes on and leaves the offer as it was, the
    // second opens the tile.
    for (const int opened : {0, 1}) {
        game.events.PointerDown(0, land);
        game.events.PointerUp(0, land);
        Pass(0.1);
        EXPECT_EQ(offered - run.offer.tiles, opened);
    }
}

TEST_F(CardSceneTest, ACardGoesBackWhenTheFingerIsTakenAway) {
    const GameManager& run = Begin(1);
    Pass(3);
    // Takes the first card that can be dragged, by its middle, and holds it over the board without
    // letting go. The card is looked up anew each time, as it may have moved.
    const auto pull = [&] {
        const RectTransform& face =
            *RectTransform::Of(CardRun::Instance().Hud().GetInChildren<DragListener>()->Owner());
        game.events.PointerDown(0, face.LocalToScreen(face.Area().Center()));
        game.events.PointerMove(0, {446, 642});
        Frame(0.02);
    };
    pull();
    game.events.PointerCancel(0);
    EXPECT_EQ(run.cardsPlayed, 0);
    // Gives the card time to get back to the hand before it is taken again.
    Pass(1);
    pull();
    game.events.PointerUp(0, {446, 642});
    EXPECT_EQ(run.cardsPlayed, 1);
}

TEST_F(CardSceneTest, LevelsAreCountedInSilenceWhereAllElseIsHeard) {
    game.world.ReplaceScenes("SampleScene", SampleScene::Build);
    const KeyList& pages = *game.world.Find("SampleScene")->Child(0).Get<KeyList>();
    for (const auto& [button, silent] : {std::pair("LeftBtn", true), {"RightBtn", true}, {"BeginBtn", false}}) {
        // The sound is sought from the button upwards, so an empty one nearer to it silences what
        // lies above.
        const auto* sound = pages.Get<SceneObject>(button)->GetInParents<RQFramework::ClickSound>();
        ASSERT_TRUE(sound) << button;
        EXPECT_EQ(sound->sound.empty(), silent) << button;
    }
}

TEST_F(CardSceneTest, ThePrivilegesTileFadesInBeforeHeChoosesHisOwn) {
    GameManager& run = Begin(1);
    // The lowest alpha of the tiles' first children, so one that is still fading shows among those
    // that are whole.
    const auto faintest = [] {
        float alpha = 1;
        for (TileView* tile : BoardView::Instance().Owner().GetAllInChildren<TileView>())
            alpha = std::min(alpha, tile->Owner().Child(0).Get<SpriteRenderer>()->color.a);
        return alpha;
    };
    run.privileges.Put(cards::Perk::TileAtExpansion);
    cards::OfferTiles(run);
    Pass(1);
    EXPECT_NEAR(faintest(), 0.5f, 0.05f);
    Pass(2.3);
    // After 3.3 seconds the tile is whole, yet he isn't offered land so far; that comes within the
    // next 0.3.
    EXPECT_EQ(faintest(), 1);
    EXPECT_FALSE(BoardView::Instance().OffersLand());
    Pass(0.3);
    EXPECT_TRUE(BoardView::Instance().OffersLand());
}

}  // namespace
