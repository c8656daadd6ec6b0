// Looks at the world along its object's forward axis, without perspective, and paints all drawables outside canvases
// that it sees.
#pragma once

#include <vector>

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

namespace engine {

class Painter;

class Camera : public Component {
public:
    // Half the height of what it shows, in world units.
    float size = 5;
    // Cameras draw in the order of their depth.
    float depth = 0;
    // Hides what cameras of a lower depth painted; with alpha 0 this one paints on top of them.
    Color background{0, 0, 0, 1};
    // Layers it shows, one bit a layer.
    uint32_t layers = ~0u;

    static void Fields(auto&& field) {
        field("size", &Camera::size);
        field("depth", &Camera::depth);
        field("background", &Camera::background);
        field("layers", &Camera::layers);
    }

    // The screen is in units, origin at the lower left.
    Vec2 WorldToScreen(Vec3 world) const;
    // The point at this distance in front of the camera.
    Vec3 ScreenToWorld(Vec2 screen, float distance) const;
    void Paint(Painter& painter) const;

    // The first enabled one tagged "MainCamera".
    static Camera* Main();
    // All enabled ones.
    static const std::vector<Camera*>& All();

    void OnEnable() override;
    void OnDisable() override;
};

}  // namespace engine
