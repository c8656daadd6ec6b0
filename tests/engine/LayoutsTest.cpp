/*
 * Builds scene objects from short XML layouts and checks the result: which widgets are found by
 * key, where rectangles land, how templates expand and what is reported for mistakes. Each test
 * registers its text under a name, builds it and looks at the tree or its KeyList. Messages gather
 * in a log that the fixture exposes as reports, so an empty list means that the layout was
 * accepted without complaint.
 */
#include <gtest/gtest.h>

#include "engine/assets/EngineComponents.h"
#include "engine/assets/KeyList.h"
#include "engine/assets/Layouts.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "tests/HeardLog.h"

using namespace engine;

namespace {

// The catalog is filled in the constructor's body, when layouts has already been made from it, so
// layouts must see what is added later. The order of the members matters too: reports refers into
// log and has to come after it.
struct LayoutsTest : testing::Test {
    LayoutsTest() { AddEngineComponents(catalog); }
    // Registers under the same name each time, so a later text takes the place of the one before
    // and a loop can build case after case.
    SceneObject& Build(const std::string& xml) {
        layouts.AddLayoutText("Test", "Test.xml", xml);
        return *layouts.Build("Test", nullptr);
    }
    static KeyList& Keys(SceneObject& object) { return *object.Get<KeyList>(); }

    EventSystem events;
    World world;
    ComponentCatalog catalog;
    // Stands in for the sprite loader: it makes a sprite for whatever address is asked, except for
    // the one that tests use as missing.
    Layouts layouts{catalog, [](std::string_view address) {
                        auto sprite = std::make_shared<Sprite>();
                        sprite->name = address;
                        return address == "Common[gone]" ? nullptr : sprite;
                    }};
    HeardLog log;
    std::vector<std::string>& reports = log.messages;
};

}  // namespace

TEST_F(LayoutsTest, PublishesWidgetsByKeyAndTheFirstOfTwoCounts) {
    SceneObject& screen = Build(R"(<Object size="800 600">
        <Image key="ok" wears="Button"><Label key="text">好</Label></Image>
        <Label key="text">second</Label>
    </Object>)");
    KeyList& keys = Keys(screen);
    EXPECT_TRUE(keys.Get<Button>("ok"));
    EXPECT_TRUE(keys.Get<SceneObject>("ok"));
    // The object with the key "ok" has no Label itself; the one inside it is published under its
    // own key. Find answers with nothing where Get throws.
    EXPECT_FALSE(keys.Find<Label>("ok"));
    EXPECT_FALSE(keys.Find<Button>("none"));
    EXPECT_THROW(keys.Get<Button>("none"), std::logic_error);
    EXPECT_EQ(keys.Get<Label>("text")->Text(), "好");
    EXPECT_EQ(reports, std::vector<std::string>{});
}

TEST_F(LayoutsTest, PlacesByCornerEdgeAndStretch) {
    // Stretch takes left, top, right and bottom margins: 10 20 30 40 leaves 800-10-30 = 760 by
    // 600-20-40 = 540, at x 10 and y 40. An edge with stretch takes two margins, the thickness and
    // the distance from that edge, so "top stretch 10 30 50 5" has its lower side at 600-5-50 =
    // 545.
    struct {
        const char *at, *size;
        Rect expected;  // in a parent of 800 x 600, from its lower left
    } cases[] = {
        {"bottom right -40 30", "100 50", {660, 30, 100, 50}},
        {"top", "100 50", {350, 550, 100, 50}},
        {"10 20", "100 50", {360, 295, 100, 50}},
        {"stretch 10 20 30 40", nullptr, {10, 40, 760, 540}},
        {"top stretch 10 30 50 5", nullptr, {10, 545, 760, 50}},
        {"left stretch 10 30 50 5", nullptr, {5, 30, 50, 560}},
    };
    for (const auto& [at, size, expected] : cases) {
        SceneObject& screen = Build(fmt::format("<Object size=\"800 600\"><Image at=\"{}\" {}/></Object>", at,
                                                size ? fmt::format("size=\"{}\"", size) : ""));
        const Rect found = RectTransform::Of(screen)->BoundsOf(*RectTransform::Of(screen.Child(0)));
        // The bounds count from the parent's centre, so half of 800 x 600 moves them to its lower
        // left corner.
        const Rect moved{found.x + 400, found.y + 300, found.width, found.height};
        EXPECT_EQ(moved, expected) << at << ": " << moved.x << " " << moved.y << " " << moved.width << " "
                                   << moved.height;
    }
}

TEST_F(LayoutsTest, TemplatesTakeArgumentsChildrenAndOverrides) {
    // Attributes of a Template besides its name are arguments with their defaults. An empty
    // argument in "if" leaves the element out, and {0} stays as written because no argument has
    // that name. GreatBox hands its children on through its own Slot into the one of Box.
    layouts.AddTemplateText("T.xml", R"(<Templates>
        <Color name="leaf" value="#00ff00"/>
        <Template name="Box" title="none" extra="">
          <Image color="leaf">
            <Label key="title" name="title" text="{title} {0}"/>
            <Image if="{extra}" name="extra"/>
            <Object name="inside"><Slot/></Object>
          </Image>
        </Template>
        <Template name="GreatBox"><Box title="great"><Slot/></Box></Template>
    </Templates>)");
    SceneObject& screen = Build(R"(<Object>
        <GreatBox key="great" title.fontSize="50"><Label key="word">x</Label></GreatBox>
        <Box title="plain" extra="yes" key="plain"/>
    </Object>)");
    KeyList& keys = Keys(screen);
    ASSERT_EQ(reports, std::vector<std::string>{});
    // Keys inside a template get the key of its use as a prefix, while "word", which came in
    // through the slot, keeps its plain key.
    EXPECT_EQ(keys.Get<Label>("great.title")->Text(), "great {0}");
    EXPECT_EQ(keys.Get<Label>("great.title")->fontSize, 50);
    EXPECT_EQ(keys.Get<Image>("great")->color, Color::Hex(0x00ff00));
    EXPECT_EQ(keys.Get<Label>("word")->Owner().Parent()->Name(), "inside");
    EXPECT_FALSE(keys.Get<SceneObject>("great")->Find("extra"));
    EXPECT_TRUE(keys.Get<SceneObject>("plain")->Find("extra"));
    // A template can be made by itself, and rows keep their keys to themselves.
    EXPECT_EQ(Keys(*layouts.Build("Box", nullptr)).Get<Label>("title")->Text(), "none {0}");
}

TEST_F(LayoutsTest, FieldsFindOtherObjectsByName) {
    // The field names an object that comes later in the text and deeper in the tree, so it can't
    // be looked up before the children exist.
    SceneObject& screen = Build(R"(<Object wears="Slider" fill="bar"><Object><Image name="bar"/></Object></Object>)");
    ASSERT_EQ(reports, std::vector<std::string>{});
    EXPECT_EQ(screen.Get<Slider>()->fill->Owner().Name(), "bar");
}

TEST_F(LayoutsTest, ReportsWhatIsWrongWithItsLineAndBuildsTheRest) {
    struct {
        const char *element, *report;
    } cases[] = {
        {"<Imag color=\"#000000\"/>", "Test.xml:2: there is no element <Imag>"},
        {"<Image colour=\"#000000\"/>", "Test.xml:2: <Image> has no field \"colour\""},
        {"<Image color=\"pink\"/>", "Test.xml:2: color: there is no colour \"pink\""},
        {"<Image sprite=\"Common[gone]\"/>", "Test.xml:2: sprite: there is no sprite \"Common[gone]\""},
        {"<Image size=\"10\"/>", "Test.xml:2: size: \"10\" should be 2 numbers"},
        {"<Object template=\"None\"/>", "Test.xml:2: there is no template \"None\""},
        {"<Object wears=\"Slider\" fill=\"none\"/>", "Test.xml:2: fill: there is no object \"none\""},
    };
    for (const auto& [element, report] : cases) {
        reports.clear();
        SceneObject& screen = Build(fmt::format("<Object>\n{}<Label key=\"rest\"/></Object>", element));
        EXPECT_EQ(reports, std::vector<std::string>{report});
        EXPECT_TRUE(Keys(screen).Get<Label>("rest"));
    }
    layouts.AddLayoutText("Broken", "Broken.xml", "<Object>\n<Image></Object>");
    // Cleared between adding and building, so the report has to come from Build. Only file and
    // line are compared, 13 characters, which leaves the parser its own wording.
    reports.clear();
    layouts.Build("Broken", nullptr);
    ASSERT_FALSE(reports.empty());
    EXPECT_EQ(reports[0].substr(0, 13), "Broken.xml:2:");
}
