/*
 * Drives the user interface as a device would: pointers, wheel and keys go into the EventSystem,
 * frames pass by hand, and the tests look at rectangles, callbacks and what lies under a point.
 * The fixture builds one root canvas of the screen's size, whose coordinates therefore are those
 * of the touches, and offers short ways to place widgets on it. Places count from the lower left
 * unless PlacesOf gives them. Two further fixtures add a group of toggles and a scrolling list.
 * Many tests turn on time: whether a tap counts depends on how soon it follows another tap or a
 * change under the finger.
 */
#include <gmock/gmock.h>

#include "engine/base/Log.h"
#include "engine/render/Camera.h"
#include "engine/render/Screen.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Layout.h"
#include "engine/ui/PointerListeners.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/TouchArea.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class UiTest : public testing::Test {
protected:
    UiTest() : canvas(MakeCanvas("canvas", 0)) {}

    static SceneObject& MakeCanvas(const char* name, int order) {
        // Created asleep so that the canvas already has its order when it wakes.
        SceneObject& object = SceneObject::CreateAsleep(name);
        object.Add<Canvas>().order = order;
        object.SetActive(true);
        return object;
    }
    // Its lower left corner is at this place of the parent.
    static RectTransform& Box(SceneObject& parent, Rect area, const char* name = "box") {
        auto& rect = SceneObject::Create(name, &parent).Add<RectTransform>();
        // Anchor and pivot come before the position, which is measured from the one to the other.
        // With both in the corner it is simply the distance from the parent's lower left.
        rect.SetAnchor({0, 0});
        rect.SetPivot({0, 0});
        rect.SetSize({area.width, area.height});
        rect.SetAnchoredPosition({area.x, area.y});
        return rect;
    }
    template <class T>
    static T& Widget(SceneObject& parent, Rect area, const char* name = "widget") {
        SceneObject& object = Box(parent, area, name).Owner();
        // The image comes first, so that a widget that looks for one when it is added finds it.
        object.Add<Image>();
        return object.Add<T>();
    }
    // Time for the touches goes first, then the world, then the layouts, so that members changed
    // during the step are in place when the frame ends. Events.EndFrame drops the fingers that
    // were lifted. At the usual 0.02 seconds, 20 frames are 0.4.
    void Frame(float seconds = 0.02f) {
        events.Advance(seconds);
        world.Step(seconds);
        UpdateLayouts();
        events.EndFrame();
        world.EndFrame();
    }
    // No time passes between press and release, nor between two calls in a row: those are the
    // fastest double tap there can be.
    void Tap(Vec2 at) {
        events.PointerDown(0, at);
        events.PointerUp(0, at);
    }
    // Ten moves with a frame after each, 0.2 seconds in all. The last move already reaches the
    // end, so letting go adds no distance. It is finger 1, as pointer 0 is also the mouse.
    void Drag(Vec2 from, Vec2 to) {
        events.PointerDown(1, from);
        for (int i = 1; i <= 10; ++i) {
            events.PointerMove(1, Lerp(from, to, 0.1f * static_cast<float>(i)));
            Frame();
        }
        events.PointerUp(1, to);
    }

    // The order matters: objects are created without being told their world, so it must exist
    // before the constructor makes the canvas, and it outlives the events.
    World world;
    EventSystem events;
    SceneObject& canvas;
};

// Lists the members as "x,y width x height" from the parent's upper left corner: in a room of
// height 100, a child whose top is at 93 has y 7. Dying ones are still among the children and have
// to be skipped. Each child needs a RectTransform.
std::string PlacesOf(const SceneObject& parent) {
    std::string places;
    for (int i = 0; i < parent.ChildCount(); ++i) {
        const RectTransform& child = *RectTransform::Of(parent.Child(i));
        if (!child.Owner().Active() || child.Owner().Dying()) continue;
        const Rect at = RectTransform::Of(parent)->BoundsOf(child);
        const Rect room = RectTransform::Of(parent)->Area();
        places +=
            fmt::format("{:.0f},{:.0f} {:.0f}x{:.0f}; ", at.x - room.x, room.Top() - at.Top(), at.width, at.height);
    }
    return places;
}

TEST_F(UiTest, ARootCanvasIsTheScreen) {
    EXPECT_EQ(RectTransform::Of(canvas)->Size(), Screen::size);
    EXPECT_EQ(RectTransform::Of(canvas)->WorldCorners()[0], (Vec3{0, 0, 0}));
}

TEST_F(UiTest, RectanglesFollowTheirParentAtOnce) {
    struct Case {
        const char* what;
        Vec2 anchorMin, anchorMax, offsetMin, offsetMax;
        Rect before, after;
    };
    // In a panel of 400 x 200 that grows to 600 x 300.
    const Case cases[] = {
        {"fixed in the corner", {1, 0}, {1, 0}, {-60, 10}, {-10, 40}, {340, 10, 50, 30}, {540, 10, 50, 30}},
        {"stretched", {0, 0}, {1, 1}, {10, 20}, {-30, -40}, {10, 20, 360, 140}, {10, 20, 560, 240}},
        {"centred strip", {0, 0.5f}, {1, 0.5f}, {0, -5}, {0, 5}, {0, 95, 400, 10}, {0, 145, 600, 10}},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.what);
        RectTransform& panel = Box(canvas, {100, 100, 400, 200});
        auto& child = SceneObject::Create("child", &panel.Owner()).Add<RectTransform>();
        child.SetAnchors(one.anchorMin, one.anchorMax);
        child.SetOffsets(one.offsetMin, one.offsetMax);
        EXPECT_EQ(panel.BoundsOf(child), one.before);
        panel.SetSize({600, 300});
        // No frame and no layout update lies between; the child must have followed within SetSize,
        // with its offsets unchanged.
        EXPECT_EQ(panel.BoundsOf(child), one.after);
        EXPECT_EQ(child.OffsetMin(), one.offsetMin);
        EXPECT_EQ(child.OffsetMax(), one.offsetMax);
    }
}

TEST_F(UiTest, MovingAnObjectByHandMovesItsAnchoredPosition) {
    RectTransform& panel = Box(canvas, {0, 0, 400, 200});
    RectTransform& child = Box(panel.Owner(), {10, 20, 50, 50});
    child.transform().SetLocalPosition({30, 40, 0});
    EXPECT_EQ(child.AnchoredPosition(), (Vec2{30, 40}));
    child.transform().SetPosition({5, 6, 0});
    EXPECT_EQ(child.AnchoredPosition(), (Vec2{5, 6}));
    // The anchored position stays 5,6 and is now counted from the upper right corner, so the
    // object itself moves to 400 + 5 and 200 + 6.
    child.SetAnchor({1, 1});
    EXPECT_EQ(child.transform().LocalPosition(), (Vec3{405, 206, 0}));
}

TEST_F(UiTest, CopiesKeepTheirRectanglesAndFitTheirNewParent) {
    RectTransform& small = Box(canvas, {0, 0, 100, 100});
    RectTransform& large = Box(canvas, {0, 0, 300, 300});
    auto& original = SceneObject::Create("hidden", &small.Owner()).Add<RectTransform>();
    original.Stretch(10, 10, 10, 10);
    SceneObject::Create("inner", &original.Owner()).Add<RectTransform>().Stretch();
    // A hidden original must not keep its copies from being measured: a margin of 10 on each side
    // leaves 280 of 300, and later 80 of 100.
    original.Owner().SetActive(false);
    SceneObject& copy = original.Owner().Clone(&large.Owner());
    EXPECT_EQ(RectTransform::Of(copy)->Size(), (Vec2{280, 280}));
    EXPECT_EQ(RectTransform::Of(copy.Child(0))->Size(), (Vec2{280, 280}));
    copy.SetParent(&small.Owner());
    // Asks the inner one, to see that a new parent reaches further down than the moved object
    // itself.
    EXPECT_EQ(RectTransform::Of(copy.Child(0))->Size(), (Vec2{80, 80}));
}

TEST_F(UiTest, LayoutsPlaceTheirMembers) {
    struct Case {
        const char* what;
        std::function<void(SceneObject&)> add;
        std::string places;  // from the upper left corner
    };
    // Three members of 40 x 20 in 300 x 100.
    const Case cases[] = {
        {"row",
         [](SceneObject& panel) {
             // Each member begins 40 + 10 after the one before: 5, 55, 105. In the next case
             // nothing is between them, so 120 of 300 are used and half the rest, 90, lies on the
             // left.
             auto& row = panel.Add<HorizontalLayout>();
             row.spacing = 10;
             row.left = 5;
             row.top = 7;
         },
         "5,7 40x20; 55,7 40x20; 105,7 40x20; "},
        {"centred row", [](SceneObject& panel) { panel.Add<HorizontalLayout>().align = ChildAlign::Center; },
         "90,40 40x20; 130,40 40x20; 170,40 40x20; "},
        {"column from below", [](SceneObject& panel) { panel.Add<VerticalLayout>().align = ChildAlign::BottomRight; },
         "260,40 40x20; 260,60 40x20; 260,80 40x20; "},
        {"members share the row",
         [](SceneObject& panel) {
             // Expanding gives each a third of the 300, fitting stretches it to fill that. The
             // case after this only expands, so the slots are 100 apart but the members stay 40
             // wide.
             auto& row = panel.Add<HorizontalLayout>();
             row.fitWidth = row.fitHeight = row.expandWidth = row.expandHeight = true;
         },
         "0,0 100x100; 100,0 100x100; 200,0 100x100; "},
        {"members spread over the row", [](SceneObject& panel) { panel.Add<HorizontalLayout>().expandWidth = true; },
         "0,0 40x20; 100,0 40x20; 200,0 40x20; "},
        {"grid of two columns",
         [](SceneObject& panel) {
             // The second column begins at 50 + 10 and the second row at 30 + 5. Without a number
             // of columns, as in the last case, 300 holds two cells of 150.
             auto& grid = panel.Add<GridLayout>();
             grid.cell = {50, 30};
             grid.spacing = {10, 5};
             grid.columns = 2;
         },
         "0,0 50x30; 60,0 50x30; 0,35 50x30; "},
        {"grid of as many as fit", [](SceneObject& panel) { panel.Add<GridLayout>().cell = {150, 30}; },
         "0,0 150x30; 150,0 150x30; 0,30 150x30; "},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.what);
        // Every case has a panel of its own; the earlier ones remain on the canvas and don't
        // matter here.
        SceneObject& panel = Box(canvas, {50, 50, 300, 100}).Owner();
        for (int i = 0; i < 3; ++i) Box(panel, {0, 0, 40, 20});
        one.add(panel);
        UpdateLayouts();
        EXPECT_EQ(PlacesOf(panel), one.places);
    }
}

TEST_F(UiTest, HiddenAndDyingMembersTakeNoRoom) {
    SceneObject& panel = Box(canvas, {0, 0, 300, 100}).Owner();
    panel.Add<VerticalLayout>();
    panel.Add<ContentFitter>();
    for (int i = 0; i < 4; ++i) Box(panel, {0, 0, 40, 20});
    UpdateLayouts();
    EXPECT_EQ(RectTransform::Of(panel)->Height(), 80);
    // Destroying takes effect later, so the dying child keeps its index: Child(2) is still the
    // third of four, and Child(3) further down still the fourth.
    panel.Child(0).Destroy();
    panel.Child(2).SetActive(false);
    UpdateLayouts();
    EXPECT_EQ(RectTransform::Of(panel)->Height(), 40);
    EXPECT_EQ(PlacesOf(panel), "0,0 40x20; 0,20 40x20; ");
    // The last one comes first.
    panel.Child(3).SetFirst();
    RectTransform::Of(panel.Child(0))->SetHeight(30);
    // Works at once, without waiting for UpdateLayouts.
    RectTransform::Of(panel)->RebuildLayout();
    EXPECT_EQ(PlacesOf(panel), "0,0 40x30; 0,30 40x20; ");
}

TEST_F(UiTest, NestedLayoutsGrowWithTheirContent) {
    SceneObject& list = Box(canvas, {0, 0, 300, 10}).Owner();
    auto& column = list.Add<VerticalLayout>();
    column.fitHeight = true;
    list.Add<ContentFitter>();
    SceneObject& row = Box(list, {0, 0, 300, 10}).Owner();
    // Three cells of 100 fit into 300, so five members make two rows, 100 high. The members' own
    // size of 1 x 1 doesn't count.
    row.Add<GridLayout>().cell = {100, 50};
    for (int i = 0; i < 5; ++i) Box(row, {0, 0, 1, 1});
    Box(list, {0, 0, 300, 30});
    UpdateLayouts();
    EXPECT_EQ(PlacesOf(list), "0,0 300x100; 0,100 300x30; ");
    // The grid's 100 and the plain box's 30. The row and the list both began with a height of 10,
    // so each outer height has to be found after the inner one.
    EXPECT_EQ(RectTransform::Of(list)->Height(), 130);
}

TEST_F(UiTest, TouchesGoToTheTopmostObject) {
    SceneObject& back = Widget<Button>(canvas, {0, 0, 200, 200}, "back").Owner();
    SceneObject& front = Widget<Button>(canvas, {100, 0, 200, 200}, "front").Owner();
    SceneObject& top = Widget<Button>(MakeCanvas("notice", 30), {150, 0, 10, 10}, "top").Owner();
    EXPECT_THAT(events.HitsAt({50, 50}), ElementsAre(&back));
    // The list runs from top to bottom: the canvas of the higher order first, then within a canvas
    // what was created later.
    EXPECT_THAT(events.HitsAt({155, 5}), ElementsAre(&top, &front, &back));
    EXPECT_THAT(events.HitsAt({500, 500}), IsEmpty());

    auto& group = front.Add<CanvasGroup>();
    group.blocksTouches = false;
    EXPECT_THAT(events.HitsAt({150, 50}), ElementsAre(&back));
    group.blocksTouches = true;
    // Scaled to nothing it has no area left to touch, though its rectangle keeps its size.
    front.transform().SetLocalScale({0, 0, 0});
    EXPECT_THAT(events.HitsAt({150, 50}), ElementsAre(&back));

    SceneObject& window = Box(canvas, {400, 400, 100, 100}).Owner();
    window.Add<Mask>();
    SceneObject& inside = Widget<Button>(window, {50, 50, 100, 100}).Owner();
    EXPECT_THAT(events.HitsAt({460, 460}), ElementsAre(&inside));
    // The button reaches from 450 to 550, but its window ends at 500: what the mask cuts off can't
    // be touched. The window itself shows nothing and so isn't hit either.
    EXPECT_THAT(events.HitsAt({520, 520}), IsEmpty());
}

TEST_F(UiTest, AButtonIsClickedByTaps) {
    auto& button = Widget<Button>(canvas, {100, 100, 100, 50});
    // The icon covers the whole button and is what the finger meets; the tap has to find its way
    // up to the button.
    Widget<Image>(button.Owner(), {0, 0, 100, 50}, "icon");
    int clicks = 0, sounds = 0;
    button.OnClick([&] { clicks += 100; });
    // A second handler replaces the first, otherwise the first tap would count 101.
    button.OnClick([&] { ++clicks; });
    Control::onAnyClick = [&](Control&) { ++sounds; };

    Tap({150, 120});
    EXPECT_EQ(clicks, 1);
    events.PointerDown(1, {150, 120});
    events.PointerUp(1, {500, 500});
    EXPECT_EQ(clicks, 1) << "let go elsewhere";
    events.PointerDown(1, {150, 120});
    events.PointerCancel(1);
    EXPECT_EQ(clicks, 1) << "taken away by the system";
    button.SetInteractable(false);
    Tap({150, 120});
    EXPECT_EQ(clicks, 1) << "not interactable";
    button.SetInteractable(true);
    button.Owner().Add<CanvasGroup>().interactable = false;
    Tap({150, 120});
    EXPECT_EQ(clicks, 1) << "in a group that is not";
    // The common hook hears only of clicks that took place, one out of five tries.
    EXPECT_EQ(sounds, 1);
    // The hook is static and refers to locals of this test, so it has to be cleared before they
    // are gone.
    Control::onAnyClick = nullptr;
}

TEST_F(UiTest, NobodyTapsWhatHeHasNotSeen) {
    int clicks = 0;
    Widget<Button>(canvas, {0, 0, 200, 50}).OnClick([&] { ++clicks; });
    events.LetLook();
    Tap({5, 5});
    // The first frame after LetLook may be as long as it likes: its time went into drawing, and
    // nobody could look meanwhile. Looking begins with the next one.
    Frame(1);
    Tap({5, 5});
    EXPECT_EQ(clicks, 0) << "he did it while the picture was drawn";
    Frame(1);
    Tap({5, 5});
    EXPECT_EQ(clicks, 1);

    // Two seconds, so that the tap before has nothing to do with the taps on the cross.
    Frame(1);
    Frame(1);
    auto& cross = Widget<Button>(canvas, {0, 0, 50, 50});
    // The cross vanishes on its click, so the second tap falls on the button beneath. It is
    // ignored because it follows so soon at the same place, not because of the button.
    cross.OnClick([&] { cross.Owner().SetActive(false); });
    Tap({5, 5});
    Tap({5, 5});
    EXPECT_EQ(clicks, 1) << "the second of two quick taps was for the cross";
    Tap({150, 5});
    EXPECT_EQ(clicks, 2) << "elsewhere he means it";
    for (int i = 0; i < 20; ++i) Frame();
    Tap({5, 5});
    EXPECT_EQ(clicks, 3);
}

TEST_F(UiTest, TheSecondOfTwoQuickTapsIsMeantForWhatTookTheFirst) {
    int levels = 0, bought = 0;
    Widget<Button>(canvas, {0, 0, 50, 50}).OnClick([&] { ++levels; });
    // The same button took the tap before, so speed is no reason to doubt these.
    for (int i = 0; i < 3; ++i) Tap({5, 5});
    EXPECT_EQ(levels, 3) << "as fast as he likes";

    SceneObject& yes = Widget<Button>(canvas, {100, 0, 50, 50}).Owner();
    yes.Get<Button>()->OnClick([&] { ++bought; });
    yes.SetActive(false);
    Widget<Button>(canvas, {100, 0, 50, 50}).OnClick([&] {
        // It was created first and would lie beneath the button that was just tapped; SetLast
        // brings it to the front.
        yes.SetLast();
        yes.SetActive(true);
    });
    Tap({105, 5});
    Frame();
    events.PointerDown(0, {105, 5});
    // The press itself is turned away, not just the click: no touch is recorded that another
    // listener could act on.
    EXPECT_THAT(events.Touches(), IsEmpty());
    events.PointerUp(0, {105, 5});
    EXPECT_EQ(bought, 0) << "he hasn't seen the question";
    for (int i = 0; i < 20; ++i) Frame();
    Tap({105, 5});
    EXPECT_EQ(bought, 1);

    // This tap hits nothing, yet it counts as the first of two: the button that appears there
    // afterwards doesn't get the second.
    Tap({300, 5});
    Widget<Button>(canvas, {300, 0, 50, 50}).OnClick([&] { ++bought; });
    Tap({300, 5});
    EXPECT_EQ(bought, 1) << "nor what a tap on the map has opened";
}

TEST_F(UiTest, TheTapThatPutsATextAwayDoesNothingElse) {
    int clicks = 0;
    Widget<Button>(canvas, {0, 0, 200, 50}).OnClick([&] { ++clicks; });
    SceneObject& text = Box(canvas, {0, 100, 50, 50}).Owner();
    events.SetOpenText(text);
    // Press and release fall into one frame, so the decision has to be made at the press, before
    // the text has had a frame to hide.
    Tap({5, 5});
    EXPECT_EQ(clicks, 0) << "not even when he lets go before anybody looks";
    events.PointerDown(1, {300, 300});
    Tap({5, 5});
    EXPECT_EQ(clicks, 0) << "nor while another finger rests somewhere";
    text.SetActive(false);
    // The text is only hidden, not taken back from the event system; that is enough for taps to
    // count again.
    Frame();
    Tap({5, 5});
    EXPECT_EQ(clicks, 1);
}

TEST_F(UiTest, APressedButtonShrinksEvenInAPause) {
    world.clock.SetTimeScale(0);
    auto& button = Widget<Button>(canvas, {0, 0, 100, 50});
    button.transform().SetLocalScale({2, 2, 1});
    int taps = 0;
    button.OnClick([&] { ++taps; });
    const RectTransform& area = *RectTransform::Of(button.Owner());
    // One unit inside the right edge. The pivot is in the lower left corner, so as the button
    // shrinks this edge moves away and the finger is left outside.
    const Vec2 edge = area.LocalToScreen({area.Area().Right() - 1, area.Area().Center().y});
    events.PointerDown(0, edge);
    for (int i = 0; i < 10; ++i) Frame();
    // The scale is a factor on the button's own 2, and it changes although the clock stands still.
    // Afterwards exactly 2 must come back, or repeated presses would make the button drift.
    EXPECT_FLOAT_EQ(button.transform().LocalScale().x, 2 * button.pressScale);
    events.PointerUp(0, edge);
    EXPECT_EQ(taps, 1) << "though it shrank away from the finger";
    for (int i = 0; i < 10; ++i) Frame();
    EXPECT_EQ(button.transform().LocalScale(), (Vec3{2, 2, 1}));
}

TEST_F(UiTest, AButtonSwellsUnderTheMouseOnly) {
    // Static, so it would stay on for the tests that follow; it is turned off at the end.
    Button::answersMouse = true;
    auto& button = Widget<Button>(canvas, {0, 0, 100, 50});
    auto& ground = Widget<Button>(canvas, {200, 0, 100, 50});
    // A button that doesn't give way to a press, such as a large surface, doesn't swell either.
    ground.pressScale = 1;
    const auto scaleAfter = [&](int pointer, Vec2 at, const Button& of) {
        events.PointerMove(pointer, at);
        for (int i = 0; i < 10; ++i) Frame();
        return of.transform().LocalScale().x;
    };
    EXPECT_GT(scaleAfter(0, {5, 5}, button), 1);
    Tap({5, 5});
    // Pointer 0 is the mouse: after a click it is still over the button, which therefore swells
    // again.
    EXPECT_GT(scaleAfter(0, {6, 6}, button), 1);
    EXPECT_EQ(scaleAfter(0, {205, 5}, button), 1);
    EXPECT_EQ(ground.transform().LocalScale().x, 1);
    button.SetInteractable(false);
    EXPECT_EQ(scaleAfter(0, {5, 5}, button), 1);
    button.SetInteractable(true);
    // A finger comes and goes on the same button, but has no place to rest afterwards. Once the
    // mouse has left, nothing may keep the button swollen.
    events.PointerDown(1, {5, 5});
    events.PointerUp(1, {5, 5});
    EXPECT_EQ(scaleAfter(0, {500, 500}, button), 1);
    Button::answersMouse = false;
}

TEST_F(UiTest, HandlersMayEndTheirOwnPanelAndThrow) {
    auto& closing = Widget<Button>(canvas, {0, 0, 100, 50});
    // When the handler returns, its button no longer exists. Neither the code that called it nor
    // the frames afterwards, in which the button would grow back, may touch it.
    closing.OnClick([&] { closing.Owner().DestroyNow(); });
    Tap({5, 5});
    for (int i = 0; i < 20; ++i) Frame();
    EXPECT_THAT(events.HitsAt({5, 5}), IsEmpty());

    int clicks = 0;
    auto& broken = Widget<Button>(canvas, {0, 0, 100, 50});
    broken.OnClick([&] {
        ++clicks;
        throw std::runtime_error("broken");
    });
    log::ShowOnConsole(false);
    Tap({5, 5});
    Tap({5, 5});
    log::ShowOnConsole(true);
    // The second tap shows that the first error has left the button and the event system able to
    // work.
    EXPECT_EQ(clicks, 2);

    // Gone between press and release.
    auto& gone = Widget<Button>(canvas, {0, 0, 100, 50});
    gone.OnClick([&] { clicks = 100; });
    events.PointerDown(0, {5, 5});
    gone.Owner().DestroyNow();
    Frame();
    log::ShowOnConsole(false);
    // The release must not reach the button that is gone, nor the one beneath it, which never got
    // the press: that would make 3.
    events.PointerUp(0, {5, 5});
    log::ShowOnConsole(true);
    EXPECT_EQ(clicks, 2);
}

TEST_F(UiTest, AHandlerMayLetGoOfItsFinger) {
    auto& card = Widget<DragListener>(canvas, {0, 0, 100, 100});
    int steps = 0, ends = 0;
    // The event system is called from within its own call. The drag must end just once, and the
    // moves and the release that Drag still sends find no finger to belong to.
    card.begin.Set([&](PointerEvent& event) { events.PointerCancel(event.pointer); });
    card.drag.Set([&](PointerEvent&) { ++steps; });
    card.end.Set([&](PointerEvent&) { ++ends; });
    Drag({10, 10}, {300, 10});
    EXPECT_EQ(steps, 0);
    EXPECT_EQ(ends, 1);
}

TEST_F(UiTest, ADragSuppressesTheTap) {
    auto& card = Widget<DragListener>(canvas, {0, 0, 100, 100});
    std::string story;
    card.begin.Set([&](PointerEvent&) { story += "begin "; });
    card.end.Set([&](PointerEvent& event) { story += fmt::format("end {:.0f} ", event.position.x); });
    card.Owner().Add<ClickListener>().click.Set([&](PointerEvent&) { story += "click "; });
    // 290 units are a drag, the 8 further down only a slip, which gives a click and no beginning
    // of a drag. Both listeners sit on one object, so they have to agree which it was.
    Drag({10, 10}, {300, 10});
    EXPECT_EQ(story, "begin end 300 ");
    story.clear();
    Drag({10, 10}, {18, 10});
    EXPECT_EQ(story, "click ");
}

TEST_F(UiTest, FingersAreKeptApart) {
    std::string story;
    for (const char* name : {"a", "b"}) {
        const float x = *name == 'a' ? 0.0f : 200.0f;
        auto& listener = Widget<PressListener>(canvas, {x, 0, 100, 100}, name);
        // The name is copied, as the loop variable is gone when the handler runs; the story is
        // shared by both.
        listener.down.Set([&story, name](PointerEvent& event) { story += fmt::format("{}+{} ", name, event.pointer); });
        listener.up.Set([&story, name](PointerEvent& event) { story += fmt::format("{}-{} ", name, event.pointer); });
    }
    // A pointer that moves without a press is the mouse and not among the touches.
    events.PointerMove(0, {50, 50});
    events.PointerDown(1, {10, 10});
    Frame();
    // New is only what was pressed in the current frame, and finger 1 went down before the last
    // one ended.
    EXPECT_EQ(events.NewTouch(), nullptr) << "it only rests there";
    events.PointerDown(2, {210, 10});
    EXPECT_EQ(events.Touches().size(), 2);
    ASSERT_TRUE(events.NewTouch());
    EXPECT_EQ(events.NewTouch()->position, (Vec2{210, 10}));
    EXPECT_EQ(events.Mouse(), (Vec2{50, 50}));
    events.PointerUp(1, {10, 10});
    // A lifted finger stays listed until the end of the frame, marked as released, so that whoever
    // asks once per frame doesn't miss it.
    EXPECT_TRUE(events.Touches().at(1).released);
    Frame();
    EXPECT_EQ(events.Touches().size(), 1);
    events.PointerUp(2, {210, 10});
    EXPECT_EQ(story, "a+1 b+2 a-1 b-2 ");
}

TEST_F(UiTest, ObjectsOfTheWorldAreTouchedWhereNoUiCoversThem) {
    SceneObject& eye = SceneObject::Create("camera");
    eye.tag = "MainCamera";
    eye.Add<Camera>();
    // The camera stands back and looks at the origin, where the tile lies, so the middle of the
    // screen shows the tile.
    eye.transform().SetPosition({0, 0, -10});
    SceneObject& tile = SceneObject::Create("tile");
    tile.Add<TouchArea>();
    int clicks = 0;
    tile.Add<Button>().OnClick([&] { ++clicks; });
    Tap(Screen::size * 0.5f);
    EXPECT_EQ(clicks, 1);
    // The image has no handler of its own but covers the screen, and that alone keeps the tap from
    // the world.
    Widget<Image>(canvas, {0, 0, Screen::size.x, Screen::size.y});
    Tap(Screen::size * 0.5f);
    EXPECT_EQ(clicks, 1);
}

class ToggleTest : public UiTest {
protected:
    // Nobody tells the toggles their group: they find it on the object above them, which is why it
    // is added first. Each handler writes its number with + or -, so the story shows the order
    // too.
    ToggleTest() {
        SceneObject& tabs = Box(canvas, {0, 0, 300, 100}).Owner();
        group = &tabs.Add<ToggleGroup>();
        for (int i = 0; i < 3; ++i) {
            auto& toggle = Widget<Toggle>(tabs, {static_cast<float>(i) * 100, 0, 100, 100});
            toggles.push_back(&toggle);
            toggle.OnChange([this, i](bool on) { story += fmt::format("{}{} ", i, on ? '+' : '-'); });
        }
    }
    ToggleGroup* group;
    std::vector<Toggle*> toggles;
    std::string story;
};

TEST_F(ToggleTest, TogglesOfAGroupTurnEachOtherOff) {
    toggles[0]->Set(true);
    // Set to what it already is, it tells nobody.
    toggles[0]->Set(true);
    EXPECT_EQ(story, "0+ ");
    Tap({150, 50});
    // The old one goes off before the new one goes on, so handlers never hear of two at once.
    EXPECT_EQ(story, "0+ 0- 1+ ");
    Tap({150, 50});
    EXPECT_EQ(group->On(), toggles[1]) << "one stays on";
    group->allowNone = true;
    Tap({150, 50});
    EXPECT_EQ(group->On(), nullptr);
    story.clear();
    toggles[2]->SetSilently(true);
    EXPECT_EQ(story, "");
    EXPECT_TRUE(toggles[2]->On());
}

TEST_F(ToggleTest, AHandlerMaySetItsToggleAgain) {
    toggles[0]->OnChange([this](bool on) {
        story += on ? "on " : "off ";
        // The new state must be stored before the handler is called. Then this call changes
        // nothing and ends here; otherwise the two would call each other for ever.
        toggles[0]->Set(on);
    });
    toggles[0]->Set(true);
    EXPECT_EQ(story, "on ");
}

TEST_F(UiTest, ASliderFollowsTheFinger) {
    struct Case {
        SliderDirection direction;
        Vec2 at;
        float value;
    };
    // The share of 200 times 10, rounded: 50 gives 2.5 and thus 3. From the other side it is 7.5,
    // thus 8, and downwards the lower edge is the full 10.
    const Case cases[] = {
        {SliderDirection::Right, {50, 50}, 3},
        {SliderDirection::Left, {50, 50}, 8},
        {SliderDirection::Up, {50, 100}, 5},
        {SliderDirection::Down, {50, 0}, 10},
    };
    for (const Case& one : cases) {
        // Each new slider lies on top of those before it and takes the taps.
        auto& slider = Widget<Slider>(canvas, {0, 0, 200, 200});
        slider.highest = 10;
        slider.wholeNumbers = true;
        slider.direction = one.direction;
        slider.fill = Box(slider.Owner(), {0, 0, 200, 200});
        auto& bar = slider.fill->Owner().Add<Image>();
        std::vector<float> told;
        slider.OnChange([&](float value) { told.push_back(value); });
        Tap(one.at);
        Tap(one.at);
        // The second tap at the same place brings the same value and isn't told.
        EXPECT_THAT(told, ElementsAre(one.value)) << static_cast<int>(one.direction);
        EXPECT_FLOAT_EQ(bar.fill, one.value / 10);
        // Held to the highest value, and the handler doesn't hear of it.
        slider.SetSilently(100);
        EXPECT_EQ(slider.Value(), 10);
        EXPECT_EQ(told.size(), 1);
    }
}

TEST_F(UiTest, APressDuringWhichAButtonRestedIsForNobody) {
    int clicks = 0;
    auto& button = Widget<Button>(canvas, {0, 0, 100, 100});
    button.OnClick([&] { ++clicks; });
    events.PointerDown(0, {5, 5});
    // Off and on again within one press: at the release the button is enabled, so it must have
    // forgotten the press when it was turned off.
    for (const bool enabled : {false, true}) button.SetEnabled(enabled);
    events.PointerUp(0, {5, 5});
    EXPECT_EQ(clicks, 0);
    // A second goes by, so that the next tap isn't judged as the second of two quick ones.
    events.Advance(1);
    Tap({5, 5});
    EXPECT_EQ(clicks, 1);
}

TEST_F(UiTest, ASliderFollowsTheFingerAtOnce) {
    auto& slider = Widget<Slider>(canvas, {0, 0, 200, 50});
    events.PointerDown(0, {100, 25});
    events.PointerMove(0, {104, 25});
    // 104 of 200. These 4 units would be a mere slip for a drag; a slider doesn't wait until the
    // finger has gone farther.
    EXPECT_FLOAT_EQ(slider.Value(), 0.52f);
    events.PointerUp(0, {104, 25});
}

class ScrollTest : public UiTest {
protected:
    // A window of 200 x 200 onto ten rows of 200 x 50.
    ScrollTest() : view(Widget<ScrollView>(canvas, {0, 0, 200, 200})) {
        view.Owner().Add<Mask>();
        content = &Box(view.Owner(), {0, 0, 200, 10}, "content");
        content->SetAnchor({0, 1});
        content->SetPivot({0, 1});
        content->SetAnchoredPosition({0, 0});
        content->Owner().Add<VerticalLayout>();
        content->Owner().Add<ContentFitter>();
        for (int i = 0; i < 10; ++i) {
            Widget<Button>(content->Owner(), {0, 0, 200, 50}).OnClick([this, i] { clicked = i; });
        }
        view.content = content;
        // Without this frame the content would still be 10 high and there would be nothing to
        // scroll.
        Frame();
    }
    // Ten seconds, enough for running on and springing back to end.
    void Rest() {
        for (int i = 0; i < 500; ++i) Frame();
    }
    ScrollView& view;
    RectTransform* content;
    int clicked = -1;
};

TEST_F(ScrollTest, ADragScrollsAndTapsStillReachTheRows) {
    // Counted from below: 1 is the top of the list, 0 its end.
    EXPECT_EQ(view.NormalizedPosition().y, 1);
    Drag({100, 10}, {100, 35});
    EXPECT_EQ(clicked, 3) << "a hand that trembles taps, too";
    clicked = -1;
    // Pressed at 35, which is row 3, and let go at 60, which is row 2. The press decides.
    Drag({100, 35}, {100, 60});
    EXPECT_EQ(clicked, 3) << "also when it slips onto the next row";
    clicked = -1;
    // The distance that still passes for a tap grows with the pixel: 42 units here are like 28
    // otherwise.
    events.SetPixel(1.5f);
    Drag({100, 10}, {142, 10});
    EXPECT_EQ(clicked, 3) << "in a small window it trembles farther";
    events.SetPixel(1);
    clicked = -1;
    events.PointerDown(0, {100, 10});
    // The wheel must not move the content while the finger is down; the figures further below
    // still count from 0.
    events.Wheel({100, 10}, -1);
    events.PointerUp(0, {100, 10});
    EXPECT_EQ(clicked, 3) << "so does one that turns the wheel meanwhile";
    clicked = -1;
    // So that the content stays where the finger leaves it and the places can be checked exactly.
    view.inertia = false;
    events.PointerDown(0, {100, 20});
    events.PointerMove(0, {100, 52});
    EXPECT_LT(content->AnchoredPosition().y, 5) << "it doesn't leap to the finger, which had to slip first";
    events.PointerMove(0, {100, 120});
    events.PointerUp(0, {100, 120});
    EXPECT_EQ(clicked, -1);
    // The delay at the start is made up for: the finger went from 20 to 120, and the content has
    // gone the same 100 in the end.
    EXPECT_NEAR(content->AnchoredPosition().y, 100, 0.1f);
    Tap({100, 10});
    // (190 + 100) / 50 is 5.8, row 5.
    EXPECT_EQ(clicked, 5);
}

TEST_F(ScrollTest, ItRunsOnAndSpringsBack) {
    int told = 0;
    view.OnScroll([&](Vec2) { ++told; });
    Drag({100, 20}, {100, 100});
    const float letGo = content->AnchoredPosition().y;
    Frame();
    EXPECT_GT(content->AnchoredPosition().y, letGo);
    // Touching down stops the run, so this press has done its work and must not also click the row
    // it happens to meet.
    events.PointerDown(0, {100, 100});
    const float stopped = content->AnchoredPosition().y;
    Frame();
    EXPECT_EQ(content->AnchoredPosition().y, stopped) << "a touch stops it";
    events.PointerUp(0, {100, 100});
    const auto wait = [&](float seconds) {
        for (; seconds > 0; seconds -= 0.02f) Frame();
    };
    wait(0.2f);
    Tap({100, 100});
    EXPECT_EQ(clicked, -1) << "and taps nothing, nor does a double click";
    wait(0.1f);
    Drag({100, 100}, {100, 140});
    // A new drag is free to begin where a tap would be refused.
    EXPECT_GT(content->AnchoredPosition().y, stopped) << "but it may pull on";
    wait(1);
    view.Wheel(-0.5f);
    // No time has passed since the wheel moved the rows, so this tap is refused.
    Tap({100, 100});
    EXPECT_EQ(clicked, -1) << "nobody aims at what a wheel has just brought";
    for (int taps = 0; taps < 2; ++taps) {
        // Checked at the start of each round: the first tap in the loop is still refused, the
        // second one, the third in all, goes through.
        EXPECT_EQ(clicked, -1);
        wait(0.2f);
        Tap({100, 100});
    }
    EXPECT_NE(clicked, -1) << "but whoever taps on wants what lies there";
    clicked = -1;
    wait(1);
    Tap({100, 100});
    EXPECT_NE(clicked, -1);
    clicked = -1;

    // From here on the content is pulled beyond its top. The finger goes down by 130, the content
    // follows by less than 100, and its y is negative.
    view.ScrollToTop();
    events.PointerDown(1, {100, 180});
    events.PointerMove(1, {100, 150});
    events.PointerMove(1, {100, 50});
    const float pulled = content->AnchoredPosition().y;
    EXPECT_LT(pulled, -10);
    EXPECT_GT(pulled, -100) << "it gives way less and less";
    wait(0.3f);
    Tap({100, 60});
    EXPECT_NE(clicked, -1) << "as long as one finger holds it there, another taps what it sees";
    clicked = -1;
    events.PointerUp(1, {100, 50});
    // Let go, it springs back, and one frame later the rows are still moving under the finger.
    Frame();
    Tap({100, 100});
    EXPECT_EQ(clicked, -1) << "nor at what is still on its way back";
    wait(0.2f);
    Tap({100, 25});
    // Close enough to its resting place, a tap counts again, before the last bit of the way is
    // done: (200 - 25) / 50 is row 3.
    EXPECT_EQ(clicked, 3) << "but at what comes to rest under the finger";
    Rest();
    EXPECT_NEAR(content->AnchoredPosition().y, 0, 0.1f);
    EXPECT_GT(told, 5);
    told = 0;
    Rest();
    // At rest the handler isn't called any more, though frames go on.
    EXPECT_EQ(told, 0);
}

TEST_F(ScrollTest, ItStaysWhereAFingerHeldIt) {
    events.PointerDown(1, {100, 20});
    for (float y = 40; y <= 120; y += 20) {
        events.PointerMove(1, {100, y});
        Frame();
    }
    // The finger stays down without moving, long enough for its speed to be forgotten. Without
    // these frames the list would run on at 20 units a frame.
    for (int i = 0; i < 5; ++i) Frame();
    events.PointerUp(1, {100, 120});
    const float held = content->AnchoredPosition().y;
    Frame();
    EXPECT_EQ(content->AnchoredPosition().y, held);
    Tap({100, 100});
    // As nothing ran on, there was nothing to stop, and the tap right after letting go counts.
    EXPECT_NE(clicked, -1);
}

TEST_F(ScrollTest, OfTwoThumbsTheLaterOneMovesIt) {
    const auto drag = [&](int finger, float from, float to) {
        events.PointerDown(finger, {100, from});
        events.PointerMove(finger, {100, to});
    };
    const auto scrolled = [&] { return content->AnchoredPosition().y; };
    drag(1, 20, 120);
    drag(2, 50, 150);
    const float before = scrolled();
    // The first thumb still rests on the list but has lost it to the second; neither its move nor
    // its release may shift anything.
    events.PointerMove(1, {100, 121});
    events.PointerUp(1, {100, 121});
    EXPECT_EQ(scrolled(), before);
    events.PointerMove(2, {100, 160});
    // The second thumb goes on from 150 to 160, and the list by the same 10: no leap, although
    // another finger was lifted meanwhile.
    EXPECT_FLOAT_EQ(scrolled(), before + 10);
}

TEST_F(ScrollTest, ItGoesWhereItIsSent) {
    view.SetNormalizedPosition({0, 0});
    EXPECT_EQ(content->AnchoredPosition().y, 300);
    view.Wheel(1);
    // A positive turn goes towards the top by one step. The turn of -100 would go far beyond the
    // end and stops at 300.
    EXPECT_EQ(content->AnchoredPosition().y, 300 - view.wheelStep);
    view.Wheel(-100);
    EXPECT_EQ(content->AnchoredPosition().y, 300);
    // All but two rows go: it comes back to the top.
    for (int i = 0; i < 8; ++i) content->Owner().Child(i).Destroy();
    Rest();
    EXPECT_NEAR(content->AnchoredPosition().y, 0, 0.1f);
}

TEST_F(ScrollTest, AStripInsideLeavesTheOtherDirectionToTheList) {
    // The strip lies in the first row, from y 150 to 200, and both drags begin on it. Its content
    // of 500 is wider than its window, so it has somewhere to go.
    auto& strip = Widget<ScrollView>(content->Owner().Child(0), {0, 0, 200, 50});
    strip.horizontal = true;
    strip.vertical = false;
    strip.content = Box(strip.Owner(), {0, 0, 500, 50});
    // Nothing runs on after a drag, so the strip's place can be compared exactly later.
    view.inertia = strip.inertia = false;
    Drag({100, 170}, {20, 170});
    EXPECT_LT(strip.content->AnchoredPosition().x, -50);
    EXPECT_EQ(content->AnchoredPosition().y, 0);
    const float across = strip.content->AnchoredPosition().x;
    Drag({100, 160}, {100, 260});
    EXPECT_GT(content->AnchoredPosition().y, 50);
    // A strip that doesn't scroll upwards passes the drag to the list around it and must not move
    // sideways itself.
    EXPECT_EQ(strip.content->AnchoredPosition().x, across);
}

TEST_F(UiTest, AnInputFieldTakesWhatIsTyped) {
    auto& field = Widget<InputField>(canvas, {0, 0, 300, 50});
    field.limit = 5;
    std::vector<std::string> told;
    field.OnChange([&](const std::string& text) { told.push_back(text); });
    // No field has the focus yet, so this goes nowhere.
    events.Type("lost");
    Tap({10, 10});
    ASSERT_EQ(events.Focus(), &field);
    // The newline is dropped, as the field has one line. Left then puts the cursor between a and
    // b.
    events.Type("ab\n");
    events.Press(Key::Left);
    events.Compose("zhong");
    events.Press(Key::Backspace);
    EXPECT_EQ(field.Text(), "ab") << "the keys are the input method's";
    // An empty composition ends it without leaving text, and the keys belong to the field again.
    events.Compose("");
    events.Type("中文");
    EXPECT_EQ(field.Text(), "a中文b");
    events.Press(Key::Backspace);
    // The limit counts characters, not bytes: a中b leaves room for two of the three.
    events.Type("国人民");
    EXPECT_EQ(field.Text(), "a中国人b") << "no more than its limit";
    // With the second argument the cursor selects on its way to the start, so the four characters
    // before the b are replaced.
    events.Press(Key::Home, true);
    events.Type("x");
    EXPECT_EQ(field.Text(), "xb") << "instead of what was selected";
    // Each change is told once with the whole text; what is still being composed and the key that
    // was ignored don't appear.
    EXPECT_THAT(told, ElementsAre("ab", "a中文b", "a中b", "a中国人b", "xb"));
    events.Compose("小明");
    // Losing the focus takes the unfinished composition into the text instead of dropping it.
    Tap({1000, 1000});
    EXPECT_EQ(events.Focus(), nullptr);
    EXPECT_EQ(field.Text(), "x小明b") << "what he sees there is what he wrote";
    field.SetText("1234567");
    EXPECT_EQ(field.Text(), "12345");
}

TEST_F(UiTest, ADropdownOffersItsOptions) {
    auto& dropdown = Widget<Dropdown>(canvas, {0, 500, 200, 50});
    // Hangs below the dropdown, from y 300 to 500, so the options lie at 450, 400 and 350 from the
    // first to the third.
    SceneObject& list = Box(dropdown.Owner(), {0, -200, 200, 200}).Owner();
    list.Add<VerticalLayout>();
    dropdown.list = list;
    dropdown.item = Widget<Image>(list, {0, 0, 200, 50}).Owner();
    dropdown.options = {"a", "b", "c"};
    // To be called once list, item and options are set, as the dropdown works with all three.
    dropdown.OnFieldsSet();
    std::vector<int> told;
    dropdown.OnChange([&](int value) { told.push_back(value); });
    // A panel that is drawn later does not cover the open list.
    Widget<Image>(canvas, {0, 0, 1000, 490}, "later");

    Tap({10, 510});
    ASSERT_TRUE(dropdown.IsOpen());
    // The options get their places from the layout, which runs in the frame; a tap before that
    // would not find them in a column.
    Frame();
    // At 425, within the second option. The later panel covers this place too, so the open list
    // has to lie above it.
    Tap({10, 425});
    EXPECT_EQ(dropdown.Value(), 1);
    EXPECT_FALSE(dropdown.IsOpen());
    Frame();
    Tap({10, 510});
    // A tap elsewhere closes the list without a choice, so the handler hears only of the first
    // one.
    Tap({900, 900});
    EXPECT_FALSE(dropdown.IsOpen());
    EXPECT_THAT(told, ElementsAre(1));
}

}  // namespace
