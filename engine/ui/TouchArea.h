// Makes an object of the world touchable where no UI covers it: a building, a tile of the board. It lies in the
// object's own x-y plane and is seen through the main camera; the nearest to the camera is touched.
#pragma once

#include "engine/scene/SceneObject.h"

namespace engine {

class TouchArea : public Component {
public:
    Vec2 center;
    Vec2 size{1, 1};

    static void Fields(auto&& field) {
        field("center", &TouchArea::center);
        field("size", &TouchArea::size);
    }

    static SceneObject* At(Vec2 screen);

    void OnEnable() override;
    void OnDisable() override;
};

}  // namespace engine
