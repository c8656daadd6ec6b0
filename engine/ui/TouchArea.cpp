/*
 * Keeps a list of the enabled areas, which At searches for the one under a point of the screen
 * that is nearest to the camera.
 */
#include "engine/ui/TouchArea.h"

#include "engine/render/Camera.h"
#include "engine/ui/Canvas.h"

namespace engine {
namespace {
std::vector<TouchArea*> areas;
}

void TouchArea::OnEnable() {
    areas.push_back(this);
}

void TouchArea::OnDisable() {
    std::erase(areas, this);
}

SceneObject* TouchArea::At(Vec2 screen) {
    const Camera* camera = Camera::Main();
    if (!camera) return nullptr;
    SceneObject* nearest = nullptr;
    float least = 0;
    for (const TouchArea* area : areas) {
        if (area->Owner().Dying()) continue;
        const Affine2 place = Canvas::PlaceOnScreen(area->Owner());
        // Seen edge-on, it has no inverse to bring the point into its plane.
        if (place.IsFlat()) continue;
        const Vec2 corner = area->center - area->size * 0.5f;
        if (!Rect{corner.x, corner.y, area->size.x, area->size.y}.Contains(place.Inverse().Point(screen))) continue;
        // Depth along the view, not the straight distance. At equal depth the area enabled later
        // wins.
        const float distance =
            Dot(area->transform().Position() - camera->transform().Position(), camera->transform().Forward());
        if (nearest && distance > least) continue;
        nearest = &area->Owner();
        least = distance;
    }
    return nearest;
}

}  // namespace engine
