/*
 * Paints canvases for real and reads single pixels back, to check what covers what, fading, masks
 * and the way from world to screen. A test builds objects with AddCanvas and Fill, calls Paint,
 * which draws and captures the picture, and then asks At for a colour. At looks at the last
 * captured picture, so Paint must be called again after a change. Where things move, World steps
 * come before Paint.
 */
#include <fmt/format.h>
#include <gmock/gmock.h>

#include <cstdlib>

#include "engine/render/Camera.h"
#include "engine/render/Painter.h"
#include "engine/render/Screen.h"
#include "engine/render/Window.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/WorldFollower.h"

using namespace engine;

namespace {

constexpr int kSize = 64;

// Paints canvases on a real, invisible window of 64 x 64.
class CanvasTest : public testing::Test {
protected:
    CanvasTest() {
        // The driver must be chosen before the window is opened. The painter is made after the
        // window and goes before it.
        setenv("SDL_VIDEODRIVER", "offscreen", 1);
        Screen::size = {kSize, kSize};
        window = std::make_unique<Window>("test", kSize, kSize);
        painter = std::make_unique<Painter>();
    }
    ~CanvasTest() override {
        painter.reset();
        window.reset();
        // Screen::size is shared by the whole program, so other tests get their usual size back.
        Screen::size = {1920, 1080};
    }

    static SceneObject& AddCanvas(int order, SceneObject* parent = nullptr, bool inWorld = false) {
        // Made asleep, so that the order and the other settings are in place when the canvas is
        // switched on.
        SceneObject& object = SceneObject::CreateAsleep("canvas", parent);
        auto& canvas = object.Add<Canvas>();
        canvas.order = order;
        canvas.ownOrder = parent != nullptr;
        canvas.inWorld = inWorld;
        object.SetActive(true);
        return object;
    }
    static SceneObject& Fill(SceneObject& parent, Color color) {
        auto& image = SceneObject::Create("image", &parent).Add<Image>();
        image.color = color;
        image.Rect().Stretch();
        return image.Owner();
    }
    void Paint() {
        window->Begin(*painter, {0, 0, 0, 1});
        Canvas::PaintAll(*painter);
        painter->End();
        // The picture is taken before Show, as what the back buffer holds after a swap isn't
        // certain.
        picture = window->Capture();
        window->Show();
    }
    // Red, green and blue in tens of percent, y up.
    std::string At(int x, int y) const {
        // The picture's rows run from the top, so y is turned over: At(0, 0) reads row 63, which
        // starts at byte 63 * 64 * 4 = 16128.
        const uint8_t* pixel = &picture.pixels[static_cast<size_t>(((kSize - 1 - y) * kSize + x) * 4)];
        // Tenths hide small rounding in the colours: 127 and 128 of 255 both give 5.
        const auto tenth = [](uint8_t part) { return static_cast<int>(std::lround(part / 25.5)); };
        return fmt::format("{} {} {}", tenth(pixel[0]), tenth(pixel[1]), tenth(pixel[2]));
    }

    World world;
    std::unique_ptr<Window> window;
    std::unique_ptr<Painter> painter;
    Bitmap picture;
};

TEST_F(CanvasTest, HigherCanvasesAndLaterSiblingsCoverTheRest) {
    SceneObject& top = AddCanvas(30);
    SceneObject& low = AddCanvas(1);
    SceneObject& red = Fill(low, {1, 0, 0, 1});
    Fill(low, {0, 1, 0, 1});
    Paint();
    EXPECT_EQ(At(32, 32), "0 10 0");
    red.SetLast();
    Paint();
    EXPECT_EQ(At(32, 32), "10 0 0");
    SceneObject& blue = Fill(top, {0, 0, 1, 1});
    Paint();
    EXPECT_EQ(At(32, 32), "0 0 10");
    // Order 31 beats the 30 of the top canvas although its parent has order 1.
    Fill(AddCanvas(31, &low), {1, 1, 1, 1});
    Paint();
    EXPECT_EQ(RectTransform::Of(blue)->Size(), Screen::size);
    EXPECT_EQ(At(32, 32), "10 10 10") << "a canvas inside the lowest has an order of its own";
}

TEST_F(CanvasTest, GroupsFadeAndMasksCutOff) {
    SceneObject& panel = Fill(AddCanvas(0), {1, 0, 0, 1});
    // The margin of 32 on the right leaves the panel x from 0 to 32. The child starts at 16 and
    // its margin of -32 takes it out to 64, so the mask has something to cut: pixel 48 would be
    // green without it.
    RectTransform::Of(panel)->Stretch(0, 0, 32, 0);
    panel.Add<Mask>();
    auto& group = panel.Add<CanvasGroup>();
    SceneObject& child = Fill(panel, {0, 1, 0, 1});
    RectTransform::Of(child)->Stretch(16, 0, -32, 0);
    Paint();
    EXPECT_EQ(At(8, 32), "10 0 0");
    EXPECT_EQ(At(24, 32), "0 10 0");
    EXPECT_EQ(At(48, 32), "0 0 0");
    group.alpha = 0.5f;
    Paint();
    EXPECT_EQ(At(8, 32), "5 0 0");
    group.alpha = 0;
    Paint();
    EXPECT_EQ(At(24, 32), "0 0 0");
}

TEST_F(CanvasTest, ThingsInTheWorldAreSeenThroughTheCamera) {
    SceneObject& eye = SceneObject::Create("camera");
    eye.tag = "MainCamera";
    // A size of 4 shows 8 units of height on 64 pixels, so a unit is 8 pixels. The sign is one
    // unit right of the camera, at 32 + 8 = 40, and 16 pixels wide, which gives 32 to 48. The
    // pixels checked lie 2 inside and outside these edges.
    eye.Add<Camera>().size = 4;
    eye.transform().SetPosition({10, 0, -10});
    // A sign of 2 x 2 world units, one to the right of the middle.
    SceneObject& sign = AddCanvas(0, nullptr, true);
    sign.transform().SetPosition({11, 0, 0});
    RectTransform::Of(sign)->SetSize({2, 2});
    Fill(sign, {1, 0, 0, 1});
    Paint();
    EXPECT_EQ(At(30, 32), "0 0 0");
    EXPECT_EQ(At(34, 32), "10 0 0");
    EXPECT_EQ(At(46, 32), "10 0 0");
    EXPECT_EQ(At(50, 32), "0 0 0");

    SceneObject& bar = SceneObject::Create("bar", &AddCanvas(1));
    bar.Add<RectTransform>();
    auto& follower = bar.Add<WorldFollower>();
    follower.target = sign;
    follower.offset = {0, 2, 0};
    world.Step(0.1);
    world.Step(0.1);
    // One unit right and two up from the middle: 32 + 8 = 40 and 32 + 16 = 48.
    EXPECT_EQ(bar.transform().Position(), (Vec3{40, 48, 0}));
    sign.DestroyNow();
    world.EndFrame();
    world.Step(0.1);
    // With its target gone, the follower stays where it was last.
    EXPECT_EQ(bar.transform().Position(), (Vec3{40, 48, 0}));
}

TEST_F(CanvasTest, WhatComesIsPaintedInItsPlaceAtOnceAndWhatGoesNoMore) {
    SceneObject& eye = SceneObject::Create("camera");
    eye.tag = "MainCamera";
    eye.Add<Camera>().size = 4;
    SceneObject& canvas = AddCanvas(0);
    SceneObject& old = Fill(canvas, {1, 0, 0, 1});
    SceneObject& town = SceneObject::Create("town");
    town.transform().SetPosition({2, 0, 0});
    // The change happens in the middle of a step, and EndFrame isn't called before painting. The
    // old image must vanish all the same, and the new sign must already be at its target: two
    // units right is 32 + 16 = 48, where it covers 44 to 52. Black in the middle shows that
    // neither is painted there.
    world.AddFrameWork([&] {
        old.Destroy();
        SceneObject& sign = SceneObject::Create("sign", &canvas);
        sign.Add<Image>().color = {0, 1, 0, 1};
        RectTransform::Of(sign)->SetSize({8, 8});
        sign.Add<WorldFollower>().target = town;
    });
    world.Step(0.1);
    Paint();
    EXPECT_EQ(At(48, 32), "0 10 0");
    EXPECT_EQ(At(32, 32), "0 0 0");
}

}  // namespace
