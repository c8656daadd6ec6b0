/*
 * Builds the client's widgets from small XML templates and drives them with simulated time,
 * fingers and wheel. Build puts a template on the canvas and hands back its keyed parts, a test
 * then calls a widget or sends pointer events, and Run lets frames pass so that layouts, slides
 * and fades take effect. What is checked is mostly where things stand, which entries were filled
 * and what is active. The configuration tables are shared by the whole process and are filled with
 * the few rows the tests name.
 */
#include <gmock/gmock.h>

#include "client/core/ui/UIToolsHelper.h"
#include "client/core/widgets/AdaptiveReuseGrid.h"
#include "client/core/widgets/AllWidgets.h"
#include "client/core/widgets/MusicManager.h"
#include "client/core/widgets/NormalItem.h"
#include "client/core/widgets/ScrollRoundView.h"
#include "client/core/widgets/ScrollViewEx.h"
#include "client/core/widgets/SkeletonUtil.h"
#include "client/core/widgets/TypeWriter.h"
#include "config/client/ConfigManager.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Layouts.h"
#include "engine/base/Log.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"

using namespace engine;
using RQFramework::ConfigManager;
using testing::ElementsAre;
namespace UIToolsHelper = RQFramework::UIToolsHelper;

namespace {

// Widgets built from their templates, as on a screen.
struct WidgetsTest : testing::Test {
    // The tags of the widgets must be known to assets before Build reads a template. The ids 11,
    // 1001 and 3 of the rows below are the ones the slots and rewards use; 404 is deliberately in
    // none of them.
    WidgetsTest() {
        AddWidgets(assets.Components());
        canvas = &SceneObject::Create("UI").Add<Canvas>().Owner();
        log::ShowOnConsole(false);
        auto& tables = ConfigManager::Instance();
        const auto fill = [](auto& table, const char* rows) { config::LoadInto(table).load(rows); };
        fill(tables.ItemDict, R"([{"ID":11,"Name":"钻石","Icon":"gem","Quality":5,"Type":1}])");
        fill(tables.allBaseCreatureDataDict, R"([{"ID":1001,"Name":"阿盾","Icon":"adun","Quality":2}])");
        fill(tables.BoxDict, R"([{"BoxId":3,"boxName":"宝箱"}])");
    }
    ~WidgetsTest() override { log::ShowOnConsole(true); }

    // What stands in a template of this XML, published by key.
    KeyList& Build(const std::string& xml) {
        assets.AllLayouts().AddLayoutText("Test", "Test.xml", "<Object at=\"stretch\">" + xml + "</Object>");
        return *assets.Instantiate("Test", canvas)->Get<KeyList>();
    }
    // Lets whole frames of 0.02 s pass until the time is reached, so Run(0.01f) and Run(0.02f) are
    // both exactly one frame. Layouts are updated after the step, so they include what moved in
    // it.
    void Run(float seconds) {
        for (float passed = 0; passed < seconds; passed += 0.02f) {
            world.Step(0.02);
            UpdateLayouts();
            world.EndFrame();
        }
    }

    World world;
    EventSystem events;
    Assets assets{Assets::Pictures::Leave};
    // Belongs to the world; this is just the place where Build hangs its templates.
    SceneObject* canvas = nullptr;
};

}  // namespace

TEST(GridShape, TellsWhichEntriesCanBeSeen) {
    // Four cells of 100 fit across 400. Six rows fit into 600, and a seventh is needed when the
    // first is half scrolled out, which makes 4 * 7 = 28 cells. Ten entries fill three rows, so
    // their length is 300.
    const GridShape shape({400, 600}, {100, 100}, {});
    EXPECT_EQ(shape.across, 4);
    EXPECT_EQ(shape.Cells(), 28);
    EXPECT_EQ(shape.Length(10), 300);

    // The range is half open and begins with a full row: at 99 the first row is still in sight, at
    // 100 it is gone and entry 4 leads. Scrolled to 1900, row 19 would lead with entry 76, but the
    // range is moved back to 72 so that it ends at 100 and keeps its 28 entries.
    const struct {
        float scrolled;
        int count;
        std::pair<int, int> visible;
    } cases[] = {{0, 10, {0, 10}},    {0, 100, {0, 28}},      {99, 100, {0, 28}},      {100, 100, {4, 32}},
                 {-50, 100, {0, 28}}, {1900, 100, {72, 100}}, {99999, 100, {72, 100}}, {0, 0, {0, 0}}};
    for (const auto& one : cases) {
        EXPECT_EQ(shape.Visible(one.scrolled, one.count), one.visible) << one.scrolled << " of " << one.count;
    }
    // A view that is not laid out yet, and a cell without a size.
    EXPECT_EQ(GridShape({0, 0}, {0, 0}, {}).Cells(), 1);
}

TEST_F(WidgetsTest, TheGridKeepsOnlyWhatCanBeSeenOfTenThousandEntries) {
    const KeyList& keys = Build(R"(<ReuseGrid key="list" size="424 600" cell="ListRow" cellSize="100 100"/>)");
    auto& grid = *keys.Get<AdaptiveReuseGrid>("list");
    std::vector<size_t> filled;
    grid.Show(10000, [&](size_t i, KeyList& cell) {
        filled.push_back(i);
        cell.Get<Label>("title")->SetText(std::to_string(i));
    });
    const SceneObject& content = grid.Owner().Get<ScrollView>()->content->Owner();
    EXPECT_EQ(filled.size(), 28u);
    EXPECT_EQ(content.ChildCount(), 28);

    filled.clear();
    // At 130 the first row is out of sight. Its four cells are used again for entries 28 to 31 and
    // the other 24 are not filled anew.
    RectTransform::Of(content)->SetAnchoredPosition({0, 130});
    Run(0.02f);
    EXPECT_THAT(filled, ElementsAre(28, 29, 30, 31));

    grid.Owner().Get<ScrollView>()->SetNormalizedPosition({0, 0});
    Run(0.02f);
    EXPECT_EQ(content.ChildCount(), 28);
    EXPECT_EQ(filled.back(), 9999u);
    // Each stands where its entry belongs.
    const float height = RectTransform::Of(content)->Height();
    for (const auto& cell : content.Children()) {
        const int i = std::stoi(cell->Get<KeyList>()->Get<Label>("title")->Text());
        const Rect area = RectTransform::Of(content)->BoundsOf(*RectTransform::Of(*cell));
        const Rect room = RectTransform::Of(content)->Area();
        EXPECT_FLOAT_EQ(area.x - room.x, static_cast<float>(i % 4) * 100);
        // Heights count upwards, so this is the way from the top of the content down to the lower
        // edge of the cell, one row more than its index.
        EXPECT_NEAR(height - (area.y - room.y), static_cast<float>(i / 4 + 1) * 100, 0.1);
    }

    // Cells that aren't needed are switched off and kept, so the active ones are counted, not the
    // children.
    const auto shown = [&] {
        return std::ranges::count_if(content.Children(), [](const auto& cell) { return cell->Active(); });
    };
    // Made smaller, it still shows what comes back into sight.
    RectTransform::Of(grid.Owner())->SetHeight(300);
    // 300 holds three rows, and with the spare one that makes 4 * 4 = 16 cells. Going there and
    // back makes sure that cells switched off on the way come on again.
    for (const float scrolled : {0, 130, 0}) {
        RectTransform::Of(content)->SetAnchoredPosition({0, scrolled});
        Run(0.02f);
        EXPECT_EQ(shown(), 16) << scrolled;
    }

    grid.Show(3, [](size_t, KeyList&) {});
    EXPECT_EQ(shown(), 3);
}

TEST_F(WidgetsTest, AGridSlidesToAnEntryAndMayRunToTheRight) {
    const KeyList& keys = Build(R"(<ReuseGrid key="list" size="424 600" cell="ListRow" cellSize="100 100"/>)");
    auto& grid = *keys.Get<AdaptiveReuseGrid>("list");
    const auto content = grid.Owner().Get<ScrollView>()->content;
    grid.Show(100, [](size_t, KeyList&) {});
    // Entry 42 is in row 10, so the list slides to 1000. After 0.05 s it must be on its way,
    // neither still at the start nor there already.
    grid.ToIndex(42);
    Run(0.05f);
    EXPECT_GT(content->AnchoredPosition().y, 0);
    EXPECT_LT(content->AnchoredPosition().y, 1000);
    Run(2);
    EXPECT_EQ(content->AnchoredPosition().y, 1000);
    // Row 24 would be at 2400, but 2500 of content in a view of 600 can't go beyond 1900.
    grid.ToIndex(99);
    Run(2);
    EXPECT_EQ(content->AnchoredPosition().y, 1900) << "no further than the end";

    // Sideways, fixedCount is the number of rows: two rows of seven columns, six that fit and a
    // spare one, are 14 entries.
    const KeyList& others = Build(
        R"(<ReuseGrid key="wide" size="624 400" cell="ListRow" cellSize="100 100" horizontal="true" vertical="false" fixedCount="2"/>)");
    auto& wide = *others.Get<AdaptiveReuseGrid>("wide");
    std::vector<size_t> filled;
    wide.Show(100, [&](size_t i, KeyList&) { filled.push_back(i); });
    EXPECT_EQ(filled.size(), 14u);
    filled.clear();
    // Unlike ToIndex this jumps at once. Entry 20 is in column 10, so the content goes to -1000
    // and the 14 cells end with entry 33. The later frame checks that no slide goes on from there.
    wide.ScrollTo(20);
    EXPECT_EQ(wide.Owner().Get<ScrollView>()->content->AnchoredPosition().x, -1000);
    EXPECT_EQ(filled.back(), 33u);
    Run(0.1f);
    EXPECT_EQ(wide.Owner().Get<ScrollView>()->content->AnchoredPosition().x, -1000);
}

TEST_F(WidgetsTest, ARingTurnsToTheNearestCardAndGoesRound) {
    const KeyList& keys = Build(R"(<Ring key="ring" cell="ListRow"/>)");
    const auto& rows = *keys.Get<RowList>("ring");
    keys.Get<RowList>("ring")->Show(4, [](size_t, KeyList& row) {
        RectTransform::Of(row.Owner())->SetSize({300, 300});
    });
    auto& ring = *keys.Get<ScrollRoundView>("ring");
    ring.Inite();
    EXPECT_EQ(ring.Index(), 0);
    // The index of the card that lies over the others, as the last of four siblings, and stands in
    // the middle to within one unit; -1 while none does, as during a turn.
    const auto inFront = [&rows] {
        for (size_t i = 0; i < 4; ++i) {
            const SceneObject& card = rows.Row(i)->Owner();
            if (card.SiblingIndex() == 3 && std::abs(RectTransform::Of(card)->AnchoredPosition().x) < 1)
                return static_cast<int>(i);
        }
        return -1;
    };
    EXPECT_EQ(inFront(), 0);

    // Four cards are 90 degrees apart, and the nearest counts: 100 is 1.1 cards, 135 is exactly
    // halfway and goes on to 2, -100 is card -1 and so 3, and 350 is nearly a full turn, back at
    // 0.
    const std::pair<float, int> turns[] = {{100, 1}, {135, 2}, {-10, 0}, {-100, 3}, {350, 0}};
    for (const auto& [degrees, index] : turns) {
        // Starts each case from card 0, so the degrees aren't added up.
        ring.MoveIndex(-ring.Index());
        ring.Turn(degrees);
        // The index is right as soon as the ring is turned; the cards follow after Rest.
        EXPECT_EQ(ring.Index(), index) << degrees;
        ring.Rest();
        Run(2);
        EXPECT_EQ(inFront(), index) << degrees;
    }
    ring.MoveIndex(-1);
    EXPECT_EQ(ring.Index(), 3);
    ring.MoveIndex(1);
    EXPECT_EQ(ring.Index(), 0);

    // Let go in full swing it glides on to another card.
    const Vec2 middle = RectTransform::Of(ring.Owner())->LocalToScreen({});
    events.PointerDown(1, middle);
    for (float way = 40; way <= 200; way += 40) {
        events.PointerMove(1, middle - Vec2{way, 0});
        Run(0.02f);
    }
    // Nothing was heard of the finger in the last frame.
    Run(0.02f);
    events.PointerUp(1, middle - Vec2{200, 0});
    // The way of the finger alone was too short for the next card. The speed kept from before the
    // silent frame carries the ring there.
    EXPECT_EQ(ring.Index(), 0);
    Run(4);
    EXPECT_EQ(ring.Index(), 1);
    EXPECT_EQ(inFront(), 1);
}

TEST_F(WidgetsTest, TheCarouselComesToRestOnACard) {
    const KeyList& keys = Build(R"(<Carousel key="cards" size="1000 400" cell="ListRow" gridSpace="0"/>)");
    keys.Get<RowList>("cards")->Show(5, [](size_t, KeyList& row) {
        RectTransform::Of(row.Owner())->SetSize({300, 300});
    });
    auto& cards = *keys.Get<ScrollViewEx>("cards");
    std::vector<int> chosen;
    cards.Init([&](int index) { chosen.push_back(index); }, 1);
    auto& scroll = *cards.Owner().Get<ScrollView>();
    // Cards are 300 wide without a gap, so card n rests at -300 * n.
    EXPECT_EQ(scroll.content->AnchoredPosition().x, -300);

    cards.SnapMove(1);
    cards.SnapMove(1);
    Run(0.01f);
    // Two moves within one frame are told as one choice, and card 2 is never reported.
    EXPECT_THAT(chosen, ElementsAre(1, 3)) << "before it is there";
    Run(1);
    EXPECT_EQ(scroll.content->AnchoredPosition().x, -900);

    // Stops at the last of the five cards.
    cards.SnapMove(99);
    Run(1);
    EXPECT_EQ(cards.CurSelectIndex(), 4);

    // The one beside it, by a tap.
    const Vec2 beside = RectTransform::Of(cards.Owner())->LocalToScreen({-250, 0});
    events.PointerDown(1, beside);
    events.PointerUp(1, beside);
    Run(1);
    EXPECT_EQ(cards.CurSelectIndex(), 3);

    // Two fingers on a touchpad, which tells of them in small parts, also sideways.
    const auto swipe = [&](float up, float right) {
        for (int i = 0; i < 10; ++i) {
            events.Wheel(beside, up, right);
            Run(0.05);
        }
        Run(1);
    };
    swipe(0.1f, 0);
    EXPECT_EQ(cards.CurSelectIndex(), 2);
    swipe(0, 0.1f);
    EXPECT_EQ(cards.CurSelectIndex(), 3);

    // Swung, it is at once where it will stop.
    cards.SnapMove(-3);
    Run(1);
    events.PointerDown(1, beside);
    for (int i = 1; i <= 5; ++i) {
        events.PointerMove(1, beside - Vec2{40.0f * static_cast<float>(i), 0});
        Run(0.02f);
    }
    events.PointerUp(1, beside - Vec2{200, 0});
    Run(0.02f);
    const int swungTo = cards.CurSelectIndex();
    // The finger moved 200, less than one card of 300. Getting past card 1 therefore needs the
    // swing.
    EXPECT_GT(swungTo, 1);
    // The callback has had its call by now. If the cards were told one by one as they pass, the
    // count would grow during the next four seconds.
    const size_t told = chosen.size();
    Run(4);
    EXPECT_EQ(scroll.content->AnchoredPosition().x, -300.0f * static_cast<float>(swungTo));
    EXPECT_EQ(chosen.size(), told);

    // Let go between two cards, the nearer one at that.
    scroll.content->SetAnchoredPosition({-700, 0});
    Run(1);
    EXPECT_EQ(scroll.content->AnchoredPosition().x, -600);
    EXPECT_EQ(cards.CurSelectIndex(), 2);
    EXPECT_EQ(scroll.content->Owner().Child(2).transform().LocalScale().x, 1);
    EXPECT_LT(scroll.content->Owner().Child(0).transform().LocalScale().x, 0.6f);
}

TEST_F(WidgetsTest, ItemSlotsShowTheItemAndLetItBeTapped) {
    const KeyList& keys = Build(R"(<ItemSlot key="slot"/>)");
    auto& slot = *keys.Get<NormalItem>("slot");
    // Slot and button are components of the same object, so one key finds both.
    auto& button = *keys.Get<Button>("slot");
    int taps = 0;
    const auto tap = [&] { ++taps; };

    slot.Show(11, 0, tap);
    EXPECT_TRUE(slot.Owner().Active());
    // A number of 0 means that none is shown, not that the item is missing.
    EXPECT_EQ(slot.NumTxt->Text(), "");
    button.Click();
    EXPECT_EQ(taps, 1);

    slot.ShowSelect(11, 5, true, tap);
    EXPECT_EQ(slot.NumTxt->Text(), "5");
    EXPECT_TRUE(slot.SelectImg->Active());
    // Each Show replaces the handler of the one before. Were it added, this click would bring taps
    // to 3.
    button.Click();
    EXPECT_EQ(taps, 2);

    slot.ShowSelectAndLock(11, 5, true, true, tap);
    EXPECT_TRUE(slot.LockImg->Active());
    button.Click();
    EXPECT_EQ(taps, 2) << "what is selected already can't be tapped";

    // Without an item, or with one the table doesn't know, the whole slot is hidden.
    for (const int none : {0, 404}) {
        slot.Show(none, 1, tap);
        EXPECT_FALSE(slot.Owner().Active()) << none;
    }
}

TEST_F(WidgetsTest, RewardCellsShowEveryKindOfReward) {
    const KeyList& keys = Build(R"(<Row key="list" wears="RowList" cell="RewardCell"/>)");
    auto& list = *keys.Get<RowList>("list");
    const auto text = [&](size_t i) { return list.Row(i)->Get<Label>("numberText")->Text(); };
    const auto taken = [&](size_t i) { return list.Row(i)->Get<SceneObject>("yijingqu")->Active(); };

    // Each entry is kind:id:number. Item 11 shows its number, hero 1001 its name and number, and
    // box 3 its name. For kind 5 the last part isn't an amount: 0 marks the reward as taken
    // already and 1 as still open. Kind 9 still gets a cell, but no text.
    UIToolsHelper::ShowRewards(list, "1:11:500|2:1001:2|5:11:0|5:11:1|6:3:1|9:1:1");
    ASSERT_EQ(list.Count(), 6u);
    EXPECT_THAT((std::vector{text(0), text(1), text(2), text(4), text(5)}),
                ElementsAre("500", "阿盾 *2", "钻石", "宝箱", ""));
    EXPECT_FALSE(taken(0));
    EXPECT_TRUE(taken(2));
    EXPECT_FALSE(taken(3));
    // A hero's number says nothing about items.
    EXPECT_TRUE(list.Row(0)->Owner().Get<Button>()->Usable());
    EXPECT_FALSE(list.Row(1)->Owner().Get<Button>()->Usable());

    // The same thing twice is one, but not the same number of another kind.
    UIToolsHelper::ShowRewards(list, "1:11:3000||2:1001:1|1:11:3000|5:11:1");
    ASSERT_EQ(list.Count(), 3u);
    EXPECT_THAT((std::vector{text(0), text(1), text(2)}), ElementsAre("6000", "阿盾 *1", "钻石"));

    UIToolsHelper::ShowRewards(list, "0");
    EXPECT_EQ(list.Count(), 0u);
    // Too few parts, a part that is no number, and ids that no table has must throw and not show
    // an empty cell.
    for (const char* wrong : {"1:11", "1:x:1", "1:404:1", "3:404:1"}) {
        EXPECT_ANY_THROW(UIToolsHelper::ShowRewards(list, wrong)) << wrong;
    }
}

TEST_F(WidgetsTest, ChildrenAreFoundByAPartOfTheirNameButNoCamps) {
    SceneObject& list = SceneObject::Create("list");
    for (const char* name : {"Camp_sword", "bow", "sword_1", "sword_2"}) SceneObject::Create(name, &list);
    EXPECT_TRUE(UIToolsHelper::IsTransformationName(list, "sword"));
    // The first match is child 2: Camp_sword at 0 contains the word too, but names with Camp are
    // passed over, even when Camp itself is looked for.
    EXPECT_EQ(UIToolsHelper::OnDesryTransformationIndex(list, "sword"), 2);
    // Only the first match is destroyed, so sword_1 goes and sword_2 moves up to its place. "axe"
    // matches nothing and changes nothing.
    for (const char* name : {"sword", "axe"}) UIToolsHelper::OnDesryTransformationName(list, name);
    Run(0.02f);
    EXPECT_EQ(list.ChildCount(), 3);
    EXPECT_EQ(list.Child(2).Name(), "sword_2");
    EXPECT_EQ(UIToolsHelper::OnDesryTransformationIndex(list, "Camp"), -1);
    EXPECT_FALSE(UIToolsHelper::IsTransformationName(list, "Camp"));
}

TEST_F(WidgetsTest, TextsAreWrittenLetterByLetter) {
    const KeyList& keys = Build(R"(<Object key="page"><Label key="story" wears="TypeWriter"/></Object>)");
    const Label& label = *keys.Get<Label>("story");
    auto& writer = *keys.Get<TypeWriter>("story");
    writer.Show("很久很久以前");
    EXPECT_EQ(label.shown, 1);
    Run(0.11f);
    // The first letter stands there at once, and six frames of 0.02 s bring two more.
    EXPECT_EQ(label.shown, 3);
    writer.Show("有一天");
    EXPECT_EQ(label.shown, 1);
    // Who taps sees the rest at once, and only then goes on.
    EXPECT_TRUE(TypeWriter::FinishOn(*keys.Get<SceneObject>("page")));
    EXPECT_GE(label.shown, 3);
    EXPECT_FALSE(TypeWriter::FinishOn(*keys.Get<SceneObject>("page")));
    // It is through as soon as the last letter stands there.
    writer.Show("<b>有</b>一天");
    // Only the three visible letters take time. With the tags counted there would be ten, and the
    // writer would still be busy.
    Run(0.16f);
    EXPECT_GE(label.shown, 3);
    EXPECT_FALSE(writer.Finish());
}

TEST_F(WidgetsTest, AFlashGoesAndLeavesNoTrace) {
    SceneObject& unit = SceneObject::Create("unit");
    const auto& picture = SceneObject::Create("picture", &unit).Add<SpriteRenderer>();
    RQFramework::SkeletonUtil::Splash(unit);
    Run(0.14f);
    EXPECT_GT(picture.white, 0.5f);
    // The second flash begins while the picture is still white from the first. It must end at 0
    // and not return to the half-white it found.
    RQFramework::SkeletonUtil::Splash(unit);
    Run(0.4f);
    EXPECT_EQ(picture.white, 0);
}

namespace {

struct MusicManagerTest : WidgetsTest {
    // SDL's dummy driver plays without a sound device.
    MusicManagerTest() { setenv("SDL_AUDIODRIVER", "dummy", 1); }

    // Builds a box with a manager and its two sources, which the manager finds by name. The Ref
    // turns false once the manager is destroyed, so a test may ask after one that has removed
    // itself.
    Ref<MusicManager> BuildBox() {
        return Build(R"(<Object name="box">
                          <MusicManager defaultBGM="mainbgm" bgmSource="music" sfxObj="sounds"/>
                          <Object name="music" wears="AudioSource"/>
                          <Object name="sounds" wears="AudioSource"/>
                        </Object>)")
            .Owner()
            .GetInChildren<MusicManager>();
    }
};

}  // namespace

TEST_F(MusicManagerTest, OnlyOnePlaysAndTheNextTakesOverWhenItIsGone) {
    const auto first = BuildBox(), second = BuildBox();
    Run(0.1f);
    // The later manager gives way and is gone after a few frames; the one that was there first
    // stays the instance.
    EXPECT_FALSE(second);
    ASSERT_EQ(MusicManager::Instance(), first.Get());
    EXPECT_TRUE(first->bgmSource->Playing());
    EXPECT_TRUE(first->bgmSource->loop);
    EXPECT_EQ(first->bgmSource->Clip(), "mainbgm");
    EXPECT_FLOAT_EQ(first->bgmSource->Volume(), 0.7f);

    first->PlayBGM("", 1, false);
    first->PlayMusic("");
    first->PlayMusic("win");
    // The music and "win". Empty names are ignored, so they neither stop the music nor start a
    // sound.
    EXPECT_EQ(Audio::Current().PlayingCount(), 2);
    EXPECT_EQ(first->bgmSource->Clip(), "mainbgm");
    first->SetSFXVolume(-1);
    EXPECT_EQ(first->sfxObj->Get<AudioSource>()->Volume(), 0);

    // The box is destroyed in the middle of the fade, which must neither fail nor keep the place
    // of the instance occupied.
    first->StopBGM(1);
    first->Owner().Destroy();
    Run(0.1f);
    EXPECT_EQ(MusicManager::Instance(), nullptr);
    const auto third = BuildBox();
    ASSERT_TRUE(third);
    EXPECT_EQ(MusicManager::Instance(), third.Get());
}

TEST_F(MusicManagerTest, MusicDiesAwayAlsoInAPauseUnlessAnotherPieceComes) {
    const auto box = BuildBox();
    const AudioSource& music = *box->bgmSource;
    Run(0.1f);
    // With the world's time at rest the fade has to run on real time. It goes evenly: halfway
    // through the 2 seconds, 0.7 has become 0.35.
    world.clock.SetTimeScale(0);
    box->StopBGM(2);
    Run(1);
    EXPECT_NEAR(music.Volume(), 0.35f, 0.02f);
    EXPECT_TRUE(music.Playing());
    Run(1.1f);
    EXPECT_FALSE(music.Playing());
    EXPECT_EQ(music.Clip(), "");

    box->PlayBGM("mainbgm", 0.5f, true);
    box->StopBGM(1);
    Run(0.5f);
    // Comes halfway through the fade and must end it, or the new piece would fall silent half a
    // second later. The volume of 7 is limited to 1.
    box->PlayBGM("denglubeijing", 7, false);
    Run(1);
    EXPECT_TRUE(music.Playing());
    EXPECT_FALSE(music.loop);
    EXPECT_EQ(music.Volume(), 1);

    // A fade of 0 seconds takes effect in the call itself, without a frame, and so does the stop
    // below.
    box->FadeBGM(1, 0.2f, 0, false);
    EXPECT_FLOAT_EQ(music.Volume(), 0.2f);
    EXPECT_TRUE(music.Playing());
    box->StopBGM(0);
    EXPECT_FALSE(music.Playing());
    EXPECT_EQ(music.Clip(), "");
}
