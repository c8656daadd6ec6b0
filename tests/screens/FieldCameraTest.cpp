/*
 * Moves a camera over a map of 138 by 110 and compares points of the ground with points of the
 * screen, there and back through GroundAt and ScreenAt. The fixture sets the map first and looks
 * at its middle, so each test starts from the same view.
 */
#include <gtest/gtest.h>

#include "engine/render/Screen.h"
#include "engine/scene/World.h"
#include "screens/battle/common/FieldCamera.h"

using namespace engine;

namespace {

struct FieldCameraTest : testing::Test {
    World world;
    FieldCamera& camera = SceneObject::Create("camera").Add<FieldCamera>();
    FieldCameraTest() {
        camera.SetMap({0, 0, 138, 110});
        camera.LookAt({69, 55});
    }
};

TEST_F(FieldCameraTest, TheGroundStaysUnderTheFingers) {
    const Vec2 finger{700, 300}, ground = camera.GroundAt(finger);
    camera.Zoom(0.7f, finger);
    EXPECT_NEAR(camera.GroundAt(finger).x, ground.x, 0.01f);
    EXPECT_NEAR(camera.GroundAt(finger).y, ground.y, 0.01f);
    camera.Drag(finger, {900, 400});
    EXPECT_NEAR(camera.GroundAt({900, 400}).x, ground.x, 0.01f);
    EXPECT_NEAR(camera.GroundAt({900, 400}).y, ground.y, 0.01f);
}

TEST_F(FieldCameraTest, TheMapIsNeverLost) {
    const Vec2 middle = Screen::size * 0.5f;
    // A factor above 1 widens the view and one below 1 narrows it. 100 comes last, so the checks
    // after the loop see the map from as far away as the camera goes.
    for (const float factor : {0.01f, 1.0f, 100.0f}) {
        camera.Zoom(factor, middle);
        for (const Vec2 away : {Vec2{-9999, 9999}, Vec2{9999, -9999}}) {
            camera.LookAt(away);
            const Vec2 seen = camera.GroundAt(middle);
            EXPECT_TRUE((Rect{0, 0, 138, 110}.Contains(seen))) << factor << ": " << seen.x << ", " << seen.y;
        }
    }
    // All of it fits between the counters above and the orders below.
    EXPECT_GT(camera.ScreenAt({0, 0}).y, 0.15f * Screen::size.y);
    EXPECT_LT(camera.ScreenAt({0, 110}).y, 0.9f * Screen::size.y);
}

TEST_F(FieldCameraTest, WhereThereIsTroubleIsSeenFromNearbyHoweverSmallTheMapIs) {
    const Vec2 middle = Screen::size * 0.5f, trouble{23, 18};
    for (const Rect map : {Rect{0, 0, 92, 73}, Rect{0, 0, 138, 110}}) {
        camera.SetMap(map);
        // Going far out first leaves ComeTo something to shorten on the small map too.
        camera.Zoom(100, middle);
        const float size = camera.Size();
        camera.ComeTo(trouble);
        EXPECT_LT(camera.Size(), 0.7f * size);
        EXPECT_LT((camera.ScreenAt(trouble) - middle).Length(), 300);
    }
    // Half the size is nearer than ComeTo went, so the next call has to leave it as it is.
    camera.Zoom(0.5f, middle);
    const float near = camera.Size();
    camera.ComeTo(trouble);
    EXPECT_EQ(camera.Size(), near) << "whoever is nearer already stays";
}

}  // namespace
