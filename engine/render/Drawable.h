// What can be seen of a scene object: a sprite, a text, a puppet, particles. Below a canvas it is drawn with the
// canvas, in the order of the object tree; elsewhere the cameras draw it, by layer, then order, then age; what stands
// on the map wears a DepthGroup.
#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

namespace engine {

class Painter;

class Drawable : public Component {
public:
    int sortingLayer = 0;
    int sortingOrder = 0;

    static void Fields(auto&& field) {
        field("sortingLayer", &Drawable::sortingLayer);
        field("sortingOrder", &Drawable::sortingOrder);
    }

    // `place` puts the object's own x-y plane on the screen; alpha is what the groups above it leave.
    virtual void Draw(Painter& painter, const Affine2& place, float alpha) = 0;

    // Derived classes that override these call them too.
    void OnEnable() override;
    void OnDisable() override;

    // All enabled ones outside canvases and inside, in the order they were enabled.
    static const std::vector<Drawable*>& All();

private:
    size_t place_ = 0;  // in that list
};

}  // namespace engine
