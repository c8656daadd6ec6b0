/*
 * Checks the renderer by painting small scenes and comparing the pixels read back with colours
 * worked out by hand. The base fixture holds an offscreen window and a painter for a whole suite;
 * its Paint runs a test's drawing as one frame and captures it, and At then reads single pixels
 * from the capture. The lower tests call the painter directly, while the derived fixture adds a
 * world with a main camera for tests of scene objects. Screen::size is static and outlives a test,
 * so a test that changes it must put it back.
 */
#include <gmock/gmock.h>

#include <cstdio>
#include <set>

#include "engine/assets/Assets.h"
#include "engine/render/Camera.h"
#include "engine/render/DepthGroup.h"
#include "engine/render/LineRenderer.h"
#include "engine/render/Painter.h"
#include "engine/render/Screen.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/render/Window.h"
#include "engine/scene/World.h"
#include "engine/text/TextLayout.h"
#include "engine/time/Clock.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "tests/TempFolder.h"

using namespace engine;
using testing::ElementsAre;

namespace {

constexpr int kSize = 64;

// Colour channels from 0 to 255. Alpha is left out, so expectations compare what is seen in the
// finished frame.
struct Pixel {
    int r, g, b;
    // Colours count as equal when no channel differs by more than 2, which leaves room for
    // rounding while blending: 127 and 128 both pass for half of 255. This equality does not carry
    // on: 0 equals 2 and 2 equals 4, yet 0 differs from 4.
    bool operator==(const Pixel& other) const {
        const auto near = [](int x, int y) { return std::abs(x - y) <= 2; };
        return near(r, other.r) && near(g, other.g) && near(b, other.b);
    }
    // googletest picks this operator up when an expectation fails and prints the channels instead
    // of raw bytes.
    friend std::ostream& operator<<(std::ostream& out, const Pixel& p) {
        return out << "(" << p.r << " " << p.g << " " << p.b << ")";
    }
};
constexpr Pixel kBlack{0, 0, 0}, kRed{255, 0, 0}, kGreen{0, 255, 0}, kBlue{0, 0, 255}, kWhite{255, 255, 255};

// Paints on a real, invisible window of 64 x 64 and looks at the pixels.
class RenderTest : public testing::Test {
protected:
    // Runs once for RenderTest and again for WorldRenderTest, which inherits it. The driver has to
    // be in the environment before SDL starts its video part, and the painter is made after the
    // window and released before it.
    static void SetUpTestSuite() {
        setenv("SDL_VIDEODRIVER", "offscreen", 1);
        Screen::size = {kSize, kSize};
        window = std::make_unique<Window>("test", kSize, kSize);
        window->SetFrameCap(0);
        painter = std::make_unique<Painter>();
    }
    static void TearDownTestSuite() {
        painter.reset();
        window.reset();
        // The size is static, so suites that run later in the same process would otherwise still
        // find the 64 x 64 screen.
        Screen::size = {1920, 1080};
    }

    // Paints one complete frame and keeps its pixels in image, replacing those of the frame
    // before. The capture is taken ahead of Show, so it holds what the callback has just painted.
    void Paint(const std::function<void()>& paint, Color background = {0, 0, 0, 1}) {
        window->Begin(*painter, background);
        paint();
        painter->End();
        image = window->Capture();
        window->Show();
    }
    // y up, as all positions.
    Pixel At(int x, int y) const {
        // The capture stores its top row first with four bytes a pixel, hence the flipped y. At(1,
        // 1) reads row 62, so it starts at byte (62 * 64 + 1) * 4 = 15876. The arithmetic holds
        // for captures of the full 64 x 64 window.
        const uint8_t* pixel = &image.pixels[static_cast<size_t>(((kSize - 1 - y) * kSize + x) * 4)];
        return {pixel[0], pixel[1], pixel[2]};
    }

    // A sprite of broad stripes in these colours.
    static SpritePtr Stripes(const std::vector<Color>& colors, Vec2 size) {
        std::vector<uint8_t> pixels;
        constexpr int kBroad = 4;
        // The texture is one pixel high and gives each colour four pixels, so that smoothing
        // between neighbours blurs the seams but leaves a pure colour in the middle of a stripe.
        for (size_t x = 0; x < colors.size() * kBroad; ++x) {
            const Color& c = colors[x / kBroad];
            // Colours are stored premultiplied: red at half alpha becomes 128, 0, 0, 128. Leaving
            // out the factor would make half clear sprites come out too bright.
            for (const float part : {c.r * c.a, c.g * c.a, c.b * c.a, c.a}) {
                pixels.push_back(static_cast<uint8_t>(std::lround(part * 255)));
            }
        }
        auto sprite = std::make_shared<Sprite>();
        sprite->texture = std::make_shared<Texture>(static_cast<int>(colors.size()) * kBroad, 1, pixels.data());
        sprite->uv = {0, 0, 1, 1};
        sprite->size = size;
        return sprite;
    }

    // Static, so one window and one painter serve all tests of a suite; the derived fixture uses
    // the same two members.
    static inline std::unique_ptr<Window> window;
    static inline std::unique_ptr<Painter> painter;
    Bitmap image;
};

// Left, bottom, width and height. With the screen set to 64 x 64, one unit is one pixel.
const Rect kAll{0, 0, kSize, kSize};

// Works through tint, white, grey and additive light on a flat colour. Orange at half alpha over
// blue gives 0.5 red, 0.5 * 0.5 = 0.25 green and 0.5 blue, so (128, 64, 128). Half struck goes
// halfway to white, which lifts 0.5 green to 0.75, or 191. Struck white still respects alpha, so
// the half clear picture over black ends at 128. The grey fits the usual weights: 0.299 + 0.587 *
// 0.5 is about 0.59 of 255, or 151. Additive light leaves the background whole: 0.5 + 0.25 green
// gives about 192.
TEST_F(RenderTest, ColoursAPicture) {
    const Color orange{1, 0.5f, 0, 1};
    const Color halfRed{1, 0, 0, 0.5f};
    const struct {
        const char* what;
        Color picture;
        Look look;
        Color background;
        Pixel expected;
    } cases[] = {
        {"as it is", orange, {}, {0, 0, 0, 1}, {255, 128, 0}},
        {"tinted", orange, {.tint = {0.5f, 1, 1, 1}}, {0, 0, 0, 1}, {128, 128, 0}},
        {"half there", orange, {.tint = {1, 1, 1, 0.5f}}, {0, 0, 1, 1}, {128, 64, 128}},
        {"half clear itself", halfRed, {}, {0, 0, 1, 1}, {128, 0, 128}},
        {"struck", orange, {.white = 1}, {0, 0, 0, 1}, kWhite},
        {"half struck", orange, {.white = 0.5f}, {0, 0, 0, 1}, {255, 191, 128}},
        {"struck where half clear", halfRed, {.white = 1}, {0, 0, 0, 1}, {128, 128, 128}},
        {"greyed", orange, {.grey = 1}, {0, 0, 0, 1}, {151, 151, 151}},
        {"adding its light", orange, {.additive = true}, {0, 0.25f, 1, 1}, {255, 192, 255}},
        {"adding half its light", orange, {.tint = {1, 1, 1, 0.5f}, .additive = true}, {0, 0, 1, 1}, {128, 64, 255}},
    };
    for (const auto& c : cases) {
        const SpritePtr sprite = Stripes({c.picture}, {kSize, kSize});
        Paint([&] { painter->Draw({}, kAll, *sprite, c.look); }, c.background);
        // One pixel is enough, because the sprite fills the window with a single colour.
        EXPECT_EQ(At(32, 32), c.expected) << c.what;
    }
}

TEST_F(RenderTest, SmallPicturesAreSmoothAsWell) {
    // Single pixels, black and white in turn, shown at a quarter of their size.
    std::vector<uint8_t> pixels;
    // The width is even, so i % 2 is the same in all rows and the pattern forms upright lines. It
    // lives in the red channel alone.
    for (int i = 0; i < 64 * 64; ++i) pixels.insert(pixels.end(), {uint8_t(i % 2 * 255), 0, 0, 255});
    const Texture texture(64, 64, pixels.data());
    Paint([&] { painter->Quad({}, {0, 0, 16, 16}, texture, {0, 0, 1, 1}, {}); });
    // Each pixel on screen covers four columns of the texture, two lit and two dark, so the mean
    // is 127.5. Taking the nearest texel instead would give 0 or 255. The outermost columns, 0 and
    // 15, are left out.
    for (int x = 1; x < 15; ++x) EXPECT_EQ(At(x, 8), (Pixel{128, 0, 0})) << x;
}

TEST_F(RenderTest, KeepsTheBordersOfAStretchedPicture) {
    // Four stripes of four texels on a sprite 16 wide, so a border of 4 on the left and right
    // holds exactly the red and the blue stripe. The copy can be given a border and still shares
    // the texture.
    auto sprite = std::make_shared<Sprite>(*Stripes({{1, 0, 0}, {0, 1, 0}, {0, 1, 0}, {0, 0, 1}}, {16, 16}));
    sprite->border = {4, 0, 4, 0};
    // The picture spans x from 2 to 62. Red keeps 2 to 6, blue keeps 58 to 62, and green stretches
    // between. Without borders each stripe would be 15 wide, and x = 10 would be red and x = 54
    // blue.
    Paint([&] { painter->Draw({}, {2, 0, 60, 64}, *sprite, {}); });
    EXPECT_EQ(At(1, 30), kBlack);
    EXPECT_EQ(At(3, 30), kRed);
    EXPECT_EQ(At(10, 30), kGreen);
    EXPECT_EQ(At(32, 30), kGreen);
    EXPECT_EQ(At(54, 30), kGreen);
    EXPECT_EQ(At(60, 30), kBlue);
    // Too small for both borders: they share the room.
    Paint([&] { painter->Draw({}, {0, 0, 4, 64}, *sprite, {}); });
    EXPECT_EQ(At(0, 30), kRed);
    // The borders want 8 pixels and find 4, so each shrinks to 2: red covers 0 to 2 and blue 2 to
    // 4.
    EXPECT_EQ(At(3, 30), kBlue);
}

// A pixel is painted where it lies inside all masks on the stack, including turned and mirrored
// ones. Green appears nowhere, because its extra mask ends at x = 20 while the mirrored one begins
// at x = 32. The blue corner shows that three pops lift all three masks.
TEST_F(RenderTest, MasksNarrowEachOther) {
    const float c = std::sqrt(0.5f);
    // Turns by 45 degrees about the window's middle, as c is both the sine and the cosine of that
    // angle. The 32 x 32 square becomes a diamond that reaches 32 * c, about 22.6, from the
    // centre.
    const Affine2 turned{{c, c}, {-c, c}, {32, 32}};
    const Affine2 mirrored{{-1, 0}, {0, 1}, {64, 0}};
    const auto fill = [&](Look look) { painter->Quad({}, kAll, painter->White(), {0, 0, 1, 1}, look); };
    Paint([&] {
        painter->PushMask(mirrored, {0, 0, 32, 64});  // the right half
        painter->PushMask(turned, {-16, -16, 32, 32});
        fill({.tint = {1, 0, 0, 1}});
        painter->PushMask({}, {0, 0, 20, 64});
        fill({.tint = {0, 1, 0, 1}});
        painter->PopMask();
        painter->PopMask();
        painter->PopMask();
        painter->Quad({}, {0, 0, 4, 4}, painter->White(), {0, 0, 1, 1}, {.tint = {0, 0, 1, 1}});
    });
    EXPECT_EQ(At(33, 32), kRed);
    EXPECT_EQ(At(52, 32), kRed);    // the diamond's corner
    // This point lies within the diamond's upright bounding box, which ends near 54.6, but outside
    // the diamond itself. A mask reduced to its bounding box would show red here.
    EXPECT_EQ(At(50, 46), kBlack);  // beside it
    EXPECT_EQ(At(30, 32), kBlack);
    // Inside the diamond and inside the green fill's own mask, but in the left half. Were the
    // innermost mask used alone, this would be green.
    EXPECT_EQ(At(10, 32), kBlack);
    EXPECT_EQ(At(1, 1), kBlue);
}

// Left, right, bottom and top name the side from which the picture grows; the two round fills
// start at the top and sweep about the middle. A quarter clockwise therefore shows the upper
// right, and three quarters leave out the upper left.
TEST_F(RenderTest, FillsAPictureByShares) {
    const SpritePtr red = Stripes({{1, 0, 0}}, {kSize, kSize});
    const struct {
        FillFrom from;
        float share;
        // Upper right, lower right, lower left, upper left.
        std::array<bool, 4> shown;
    } cases[] = {
        {FillFrom::Left, 0.5f, {false, false, true, true}},
        {FillFrom::Right, 0.5f, {true, true, false, false}},
        {FillFrom::Bottom, 0.5f, {false, true, true, false}},
        {FillFrom::Top, 0.5f, {true, false, false, true}},
        {FillFrom::Clockwise, 0.25f, {true, false, false, false}},
        {FillFrom::Clockwise, 0.75f, {true, true, true, false}},
        {FillFrom::Counterclockwise, 0.25f, {false, false, false, true}},
        {FillFrom::Counterclockwise, 1, {true, true, true, true}},
        {FillFrom::Left, 0, {false, false, false, false}},
    };
    for (const auto& c : cases) {
        Paint([&] { painter->DrawFilled({}, kAll, *red, {}, c.from, c.share); });
        // The points lie far to the sides and close to the middle row, so they hold a sweep to its
        // angle. From the top, (60, 40) sits at about 73 degrees and (60, 24) at about 105, so a
        // quarter turn must pass the first and stop before the second.
        const std::array shown{At(60, 40) == kRed, At(60, 24) == kRed, At(4, 24) == kRed, At(4, 40) == kRed};
        EXPECT_EQ(shown, c.shown) << EnumNames(c.from)[static_cast<size_t>(c.from)] << " " << c.share;
    }
}

TEST_F(RenderTest, APictureThatNobodyShowsIsFreedAndReadAgain) {
    // Static, so that the clock function can read it without a capture. It is set in a statement
    // of its own, because a static's initialiser would run once even if the test is repeated in
    // the same process.
    static double now;
    now = 1000;
    SetMonotonicClock([] { return now; });
    int reads = 0;
    // The promise is fulfilled before its future is handed over, so the picture is ready at once
    // and reads counts how often the texture asks for it.
    const Texture texture(1, 1, [&] {
        ++reads;
        std::promise<std::vector<Bitmap>> read;
        read.set_value({{1, 1, {255, 0, 0, 255}}});
        return read.get_future().share();
    });
    // Ten frames, 20 apart on the test's clock. A frame is painted even when the texture is not
    // shown, because the texture is to be given up while other frames go by.
    const auto frames = [&](bool shown) {
        for (int i = 0; i < 10; ++i, now += 20) {
            Paint([&] {
                if (shown) painter->Quad({}, kAll, texture, {0, 0, 1, 1}, {});
            });
        }
    };
    frames(true);
    EXPECT_EQ(At(32, 32), kRed);
    EXPECT_EQ(reads, 1);
    // A long gap between two frames must not count as neglect: the picture is shown again right
    // after it and is not read a second time.
    now += 10000;  // the phone slept
    frames(true);
    EXPECT_EQ(reads, 1);
    frames(false);
    // After ten frames without the picture its handle is 0, and the next showing reads it anew.
    EXPECT_EQ(texture.Handle(), 0u);
    frames(true);
    EXPECT_EQ(At(32, 32), kRed);
    EXPECT_EQ(reads, 2);
    // From here on the same ten frames of neglect no longer release the texture.
    texture.Stay();
    frames(false);
    EXPECT_NE(texture.Handle(), 0u);
    SetMonotonicClock(nullptr);
}

TEST_F(RenderTest, OneLargePictureAFrameArrivesAndTheOthersAreMissed) {
    const auto read = [] {
        // One bitmap takes 1100 * 1100 * 4 = 4,840,000 bytes. Both are ready at once, so it is not
        // the reading that makes one of them wait.
        constexpr int size = 1100;
        std::promise<std::vector<Bitmap>> read;
        read.set_value({{size, size, std::vector<uint8_t>(size * size * 4)}});
        return read.get_future().share();
    };
    const Texture first(1, 1, read), second(1, 1, read);
    const auto show = [&] {
        Paint([&] {
            for (const Texture* texture : {&first, &second}) painter->Quad({}, kAll, *texture, {0, 0, 1, 1}, {});
        });
    };
    // Both textures are asked for in the same frame, yet one is still missing after it. The second
    // frame brings the other.
    show();
    EXPECT_TRUE(Texture::AnyMissing());
    show();
    EXPECT_FALSE(Texture::AnyMissing());
    EXPECT_NE(second.Handle(), 0u);
}

TEST_F(RenderTest, APictureStaysUntilItsOtherSizeHasBeenRead) {
    std::promise<std::vector<Bitmap>> read;
    // Reads from whatever promise is current at that moment. A promise gives out its future once
    // and throws on a second request, so the test also fails if one change of size leads to two
    // reads.
    const Texture texture(4, 4, [&] { return read.get_future().share(); });
    const auto arrives = [&] { read.set_value(WithSmallerCopies({4, 4, std::vector<uint8_t>(64, 255)})); };
    const auto frame = [&](bool half) {
        // A screen 128 high in a window of 64 is shown at half scale, which calls for a smaller
        // copy of the picture.
        const int height = half ? 2 * kSize : kSize;
        Screen::size.y = static_cast<float>(height);
        Paint([&] { painter->Quad({}, kAll, texture, {0, 0, 1, 1}, {}); });
    };
    arrives();
    frame(false);
    // BytesKept is a sum for all textures, so later values are compared with this one and not with
    // a fixed number.
    const size_t large = Texture::BytesKept();
    // Half size first, full size last, which also leaves Screen::size.y at 64 for the tests that
    // follow.
    for (const bool half : {true, false}) {
        // A fresh, unfulfilled promise keeps the new size waiting. For three frames the old
        // picture must stay on hand, while the wanted one counts as missing.
        read = {};
        for (int i = 0; i < 3; ++i) {
            frame(half);
            EXPECT_TRUE(texture.Handle());
            EXPECT_TRUE(Texture::AnyMissing());
        }
        arrives();
        frame(half);
        EXPECT_FALSE(Texture::AnyMissing());
        // The smaller version does without the largest copy, which is 4 * 4 * 4 = 64 bytes. Back
        // at full size the sum matches the first one again.
        EXPECT_EQ(Texture::BytesKept() + (half ? 64 : 0), large);
    }
}

class WorldRenderTest : public RenderTest {
protected:
    // The world is a member and thus exists before this body creates objects in it. The size is
    // half the height of the view, so the camera sees -32 to 32 and the world's origin lands on
    // pixel (32, 32).
    WorldRenderTest() {
        SceneObject& object = SceneObject::Create("Camera");
        object.tag = "MainCamera";
        object.transform().SetLocalPosition({0, 0, -10});
        object.Add<Camera>().size = 32;  // one unit, one pixel
    }
    // Adds a square of 10 units, centred on its position, which at the origin covers pixels 27 to
    // 36. Sprites added at the same place hide one another, so the middle pixel tells which was
    // drawn last.
    SpriteRenderer& AddSprite(Color color, Vec3 at = {}, SceneObject* parent = nullptr) {
        SceneObject& object = SceneObject::Create("Sprite", parent);
        object.transform().SetLocalPosition(at);
        auto& renderer = object.Add<SpriteRenderer>();
        renderer.sprite = Stripes({color}, {10, 10});
        renderer.pixelsPerUnit = 1;
        return renderer;
    }
    void PaintWorld() {
        Paint([] { Camera::Main()->Paint(*painter); });
    }
    World world;
};

// A still canvas is painted from a kept picture, so changes below it do not show until still is
// switched off, while canvases above it stay live. The local window hides the fixture's member
// here, but Paint goes on using the member.
TEST_F(WorldRenderTest, AStillCanvasKeepsItsPictureUnderTheLivingOnes) {
    const auto add = [](int order, Vec2 size) -> Canvas& {
        Canvas& canvas = SceneObject::Create("canvas").Add<Canvas>();
        canvas.order = order;
        SceneObject::Create("image", &canvas.Owner()).Add<Image>().Rect().SetSize(size);
        return canvas;
    };
    Canvas& hall = add(0, {64, 64});
    Canvas& window = add(1, {20, 20});
    auto& ground = *hall.Owner().GetInChildren<Image>();
    auto& panel = *window.Owner().GetInChildren<Image>();
    ground.sprite = Stripes({{1, 0, 0, 1}, {0, 1, 0, 1}}, {64, 64});
    ground.Rect().SetAnchoredPosition({0, 32});  // so that an upside-down picture would be noticed
    const auto colours = [&] {
        Paint([] { Canvas::PaintAll(*painter); });
        // In turn: the ground's red half, its green half, the panel in the middle, and the lower
        // edge, which the raised ground leaves black.
        return std::array{At(8, 60), At(60, 60), At(32, 32), At(8, 4)};
    };
    const std::array before = colours();
    hall.still = true;
    // This paint has to come before the colours change, since it makes the picture that is
    // expected to last.
    EXPECT_EQ(colours(), before);
    ground.color = {0, 0, 1, 1};
    panel.color = {0, 0, 1, 1};
    EXPECT_EQ(colours(), (std::array{before[0], before[1], kBlue, kBlack}));
    hall.still = false;
    // Now the blue tint reaches the red half and turns it black, so the pixel must differ.
    EXPECT_NE(colours()[0], before[0]);
}

TEST_F(WorldRenderTest, DrawsByLayerThenOrderThenAge) {
    SpriteRenderer& red = AddSprite({1, 0, 0});
    SpriteRenderer& green = AddSprite({0, 1, 0});
    SpriteRenderer& blue = AddSprite({0, 0, 1});
    PaintWorld();
    EXPECT_EQ(At(32, 32), kBlue);
    green.sortingOrder = 1;
    PaintWorld();
    EXPECT_EQ(At(32, 32), kGreen);
    // The layer outweighs the order: red wins although its order of -5 is the lowest.
    red.sortingLayer = 1;
    red.sortingOrder = -5;
    PaintWorld();
    EXPECT_EQ(At(32, 32), kRed);
    red.Owner().SetActive(false);
    green.Owner().DestroyNow();
    PaintWorld();
    EXPECT_EQ(At(32, 32), kBlue);
    // Seen last, it is the youngest now.
    red.sortingLayer = red.sortingOrder = 0;
    red.Owner().SetActive(true);
    PaintWorld();
    EXPECT_EQ(At(32, 32), kRed);
    red.Owner().layer = 3;
    // Bit 3 is cleared from the camera's mask, so objects on layer 3 drop out and blue shows
    // again.
    Camera::Main()->layers = ~(1u << 3);
    PaintWorld();
    EXPECT_EQ(At(32, 32), kBlue);
    // Objects marked as belonging to a canvas are passed over by the camera. Red is masked out and
    // green destroyed, so the background is left.
    blue.Owner().hasCanvas = true;
    PaintWorld();
    EXPECT_EQ(At(32, 32), kBlack);
}

// A depth group sorts as a unit by the height of its root, and the lower one is nearer. Orders
// inside a group count only there: the loose sprite at order 1 covers an effect at order 7, and a
// group rises above it through its own sortingOrder of 2.
TEST_F(WorldRenderTest, WhoStandsNearerHidesWhoIsBehindWithAllHeWears) {
    const auto fighter = [&](float y, Color body, Color effect) -> SceneObject& {
        SceneObject& root = SceneObject::Create("fighter");
        root.transform().SetLocalPosition({0, y, 0});
        root.Add<DepthGroup>();
        // The children undo the root's offset, so both fighters are drawn on the same spot and
        // differ in depth alone. The effect is added first and is therefore Child(0).
        AddSprite(effect, {0, -y, 0}, &root).sortingOrder = 7;
        AddSprite(body, {0, -y, 0}, &root);
        return root;
    };
    SceneObject& near = fighter(-2, {0, 1, 0}, {1, 0, 0});
    SceneObject& far = fighter(2, {0, 1, 0}, {0, 0, 1});
    SpriteRenderer& loose = AddSprite({1, 1, 1});
    PaintWorld();
    EXPECT_EQ(At(32, 32), kRed);
    // They change places.
    near.transform().SetLocalPosition({0, 3, 0});
    // Brings the effect back to the middle after the root has moved to 3. Were it covered by
    // chance of place, the test would say nothing about depth.
    near.Child(0).transform().SetLocalPosition({0, -3, 0});
    PaintWorld();
    EXPECT_EQ(At(32, 32), kBlue);
    loose.sortingOrder = 1;
    PaintWorld();
    EXPECT_EQ(At(32, 32), kWhite);
    far.Get<DepthGroup>()->sortingOrder = 2;
    PaintWorld();
    EXPECT_EQ(At(32, 32), kBlue);
    far.DestroyNow();
    loose.Owner().DestroyNow();
    PaintWorld();
    EXPECT_EQ(At(32, 32), kRed);
}

TEST_F(WorldRenderTest, ACrowdFromManyPagesIsPaintedInOneCall) {
    // Each page has a sprite in its middle, red on the left and of its own colour on the right.
    const std::array colours{kGreen, kBlue, kWhite};
    for (int i = 0; i < 12; ++i) {
        std::vector<uint8_t> pixels;
        for (int pixel = 0; pixel < 32 * 32; ++pixel) {
            // The sprite takes rows and columns 11 to 20 of the page. Columns 11 to 15 are red and
            // 16 to 20 have the page's own colour, so a wrong page or a shifted cut shows up as a
            // wrong pixel.
            const bool inside = pixel / 32 >= 11 && pixel / 32 < 21 && pixel % 32 >= 11 && pixel % 32 < 21;
            const Pixel colour = !inside ? kBlack : pixel % 32 < 16 ? kRed : colours[static_cast<size_t>(i % 3)];
            for (const int part : {colour.r, colour.g, colour.b, 255}) pixels.push_back(static_cast<uint8_t>(part));
        }
        auto sprite = std::make_shared<Sprite>();
        sprite->texture = std::make_shared<Texture>(32, 32, pixels.data());
        sprite->uv = {11 / 32.0f, 11 / 32.0f, 10 / 32.0f, 10 / 32.0f};
        sprite->size = {10, 10};
        // Four columns and three rows, 14 apart: x runs through -21, -7, 7 and 21, which leaves
        // gaps of 4 between sprites of 10.
        AddSprite({}, {static_cast<float>(i % 4 * 14 - 21), static_cast<float>(i / 4 * 14 - 21), 0}).sprite = sprite;
    }
    // Nobody sees it.
    AddSprite({1, 1, 1}, {-60, 0, 0});
    size_t calls = 0;
    for (int frame = 0; frame < 2; ++frame) {
        Paint([&] {
            Camera::Main()->Paint(*painter);
            calls = painter->Calls();
        });
        // Twelve textures and still a single draw call, in the first frame as well as in the
        // second.
        EXPECT_EQ(calls, 1u);
        for (int i = 0; i < 12; ++i) {
            const int x = 32 + i % 4 * 14 - 21, y = 32 + i / 4 * 14 - 21;
            EXPECT_EQ(At(x - 4, y), kRed) << i;
            EXPECT_EQ(At(x + 4, y + 4), colours[static_cast<size_t>(i % 3)]) << i;
        }
    }
}

TEST_F(WorldRenderTest, ASecondCameraPaintsOverTheFirstOrHidesIt) {
    AddSprite({1, 0, 0});
    Camera& second = SceneObject::Create("second").Add<Camera>();
    // With no layers to see, the second camera contributes nothing but its background. Alpha 0
    // leaves the first camera's red in place, alpha 1 covers it.
    second.layers = 0;
    const auto paintBoth = [&] {
        Paint([&] {
            Camera::Main()->Paint(*painter);
            second.Paint(*painter);
        });
    };
    second.background = {0, 0, 1, 0};
    paintBoth();
    EXPECT_EQ(At(32, 32), kRed);
    second.background.a = 1;
    paintBoth();
    EXPECT_EQ(At(32, 32), kBlue);
}

TEST_F(WorldRenderTest, LooksDownOnAMapThatLiesFlat) {
    Camera& camera = *Camera::Main();
    camera.transform().SetLocalPosition({100, 50, 200});
    // Tilted by 90 degrees, the camera looks down and world z becomes up on the screen. The sprite
    // at (110, 0, 220) is 10 right and 20 up from the camera, so it lands on (42, 52).
    camera.transform().SetLocalEuler({90, 0, 0});
    SpriteRenderer& red = AddSprite({1, 0, 0}, {110, 0, 220});
    red.transform().SetLocalEuler({90, 0, 0});
    SceneObject& way = SceneObject::Create("way");
    way.transform().SetLocalEuler({90, 0, 0});
    auto& line = way.Add<LineRenderer>();
    line.width = 2;
    line.color = {0, 1, 0, 1};
    line.SetWorldPoints({80, 0.5f, 180}, {100, 0.5f, 200});
    PaintWorld();
    EXPECT_EQ(At(42, 52), kRed);
    EXPECT_EQ(At(48, 52), kBlack);
    EXPECT_EQ(At(22, 22), kGreen);
    // The line runs through (22, 22) at 45 degrees. This pixel is 3 / 1.41, about 2.1, away from
    // it, beyond half the width of 2.
    EXPECT_EQ(At(22, 25), kBlack);

    const Vec2 screen = camera.WorldToScreen({110, 0, 220});
    EXPECT_NEAR(screen.x, 42, 0.001f);
    EXPECT_NEAR(screen.y, 52, 0.001f);
    // The depth is measured from the camera, which hangs at height 50, so 50 leads back to the
    // ground at y = 0.
    const Vec3 back = camera.ScreenToWorld(screen, 50);
    EXPECT_NEAR((back - Vec3{110, 0, 220}).Length(), 0, 0.001f);
}

TEST_F(WorldRenderTest, SpritesMirrorAboutTheirPivotAndKnowTheirBounds) {
    SpriteRenderer& renderer = AddSprite({});
    auto sprite = std::make_shared<Sprite>(*Stripes({{1, 0, 0}, {0, 0, 1}}, {20, 10}));
    // The pivot is the lower left corner, so the sprite covers x from 32 to 52. Flipped, it covers
    // 12 to 32 and red stays next to the pivot.
    sprite->pivot = {0, 0};
    renderer.sprite = sprite;
    PaintWorld();
    EXPECT_EQ(At(33, 34), kRed);
    EXPECT_EQ(At(50, 34), kBlue);
    renderer.flipX = true;
    PaintWorld();
    EXPECT_EQ(At(30, 34), kRed);
    EXPECT_EQ(At(14, 34), kBlue);

    renderer.transform().SetLocalScale({2, 2, 2});
    renderer.transform().SetLocalEuler({0, 0, 90});
    // Flipped and doubled, the sprite spans x from -40 to 0 and y from 0 to 20. The quarter turn
    // takes (x, y) to (-y, x), which gives -20 to 0 and -40 to 0.
    const Bounds bounds = renderer.WorldBounds();
    EXPECT_NEAR((bounds.low - Vec3{-20, -40, 0}).Length(), 0, 0.001f);
    EXPECT_NEAR((bounds.high - Vec3{0, 0, 0}).Length(), 0, 0.001f);
}

TEST_F(RenderTest, LettersHaveTheirColourOutlineAndShadow) {
    TextStyle style;
    style.fontSize = 40;
    style.bold = true;
    style.align = TextAlign::Center;
    // Gathers which colours occur anywhere in the frame. The set is sorted by name, which fixes
    // the order in the expectations below. The style is captured by reference, so later changes to
    // it take effect.
    const auto paint = [&](std::string_view text, int shown = 9) {
        Paint([&] { DrawText(*painter, {}, LayOutText(text, style, kAll), style, {.tint = {1, 0, 0, 1}}, shown); });
        std::set<std::string> seen;
        for (int x = 0; x < kSize; ++x) {
            for (int y = 0; y < kSize; ++y) {
                if (At(x, y) == kRed) seen.insert("red");
                if (At(x, y) == kGreen) seen.insert("green");
                if (At(x, y) == kBlue) seen.insert("blue");
                // Soft, so nowhere in its full colour.
                if (At(x, y) == Pixel{At(x, y).g, At(x, y).g, At(x, y).g} && At(x, y).g > 50) seen.insert("shadow");
            }
        }
        return seen;
    };
    EXPECT_THAT(paint("口"), ElementsAre("red"));
    // The tag's colour replaces the red tint; multiplied with it, the letter would be black.
    EXPECT_THAT(paint("<color=#00FF00>口</color>"), ElementsAre("green"));
    style.outlineWidth = 3;
    style.outlineColor = {0, 0, 1, 1};
    EXPECT_THAT(paint("口"), ElementsAre("blue", "red"));
    style.shadowOffset = {12, 0};
    style.shadowColor = {1, 1, 1, 1};
    EXPECT_THAT(paint("口"), ElementsAre("blue", "red", "shadow"));
    // With no letters shown, outline and shadow must vanish as well.
    EXPECT_THAT(paint("口", 0), ElementsAre());
}

TEST_F(RenderTest, PicturesComeBackFromTheirFiles) {
    const TempFolder folder;
    const std::string path = folder.path / "picture.png";
    // Premultiplied colours stay as they are, even where nothing covers them.
    const Bitmap saved{2, 1, {10, 20, 30, 40, 0, 0, 0, 0}};
    SavePng(saved, path);
    const Bitmap loaded = LoadPng(path);
    EXPECT_EQ(loaded.width, 2);
    EXPECT_EQ(loaded.height, 1);
    EXPECT_EQ(loaded.pixels, saved.pixels);
    std::remove(path.c_str());
    // The error has to name the file that could not be read.
    EXPECT_THAT([&] { LoadPng(path); }, testing::ThrowsMessage<std::runtime_error>(testing::HasSubstr(path)));
}

TEST_F(RenderTest, APictureOfAnotherShapeGetsBars) {
    Screen::size = {200, 100};
    // The screen is twice as wide as high, so in the square window it becomes 64 x 32 with bars of
    // 16 above and below. Window positions count y downwards, so (0, 16) is the picture's upper
    // left corner, which is (0, 100) on the screen.
    EXPECT_EQ(window->ToScreen({0, 16}), Vec2(0, 100));
    EXPECT_EQ(window->ToScreen({64, 48}), Vec2(200, 0));
    Paint([&] { painter->Quad({}, {-500, -500, 1000, 1000}, painter->White(), {0, 0, 1, 1}, {}); });
    EXPECT_EQ(image.width, 64);
    // The capture holds the picture without its bars.
    EXPECT_EQ(image.height, 32);
    Screen::size = {kSize, kSize};
}

TEST_F(RenderTest, AtlasesWithTheSamePicturesShareThem) {
    Assets assets;
    const auto pages = assets.FindAtlas("TechIcon")->pages;
    // Two empty lists would be equal too, and the comparison below would prove nothing.
    ASSERT_FALSE(pages.empty());
    EXPECT_EQ(assets.FindAtlas("SoldierTechIcon")->pages, pages);
    EXPECT_NE(assets.FindAtlas("TowerIcon")->pages, pages);
}

}  // namespace
