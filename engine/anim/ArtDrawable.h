// What puppets and particles share: the same art stands in the world, where it moves on game time, and on panels,
// where it is as large as its picture and goes on while the battle is stopped.
#pragma once

#include "engine/render/Drawable.h"

namespace engine {

class ArtDrawable : public Drawable {
public:
    // So many units of art are one unit of the world. Below a canvas they are the canvas's own units.
    float pixelsPerUnit = 100;

    static void Fields(auto&& field) {
        Drawable::Fields(field);
        field("pixelsPerUnit", &ArtDrawable::pixelsPerUnit);
    }

protected:
    bool InCanvas() const;
    // Units of art in one unit of the object's space.
    float ArtPerUnit() const { return InCanvas() ? 1 : pixelsPerUnit; }
    float FrameSeconds() const;

private:
    // Asked every frame, and the way up to the canvas is long.
    mutable const SceneObject* knownParent_ = nullptr;
    mutable bool known_ = false;
    mutable bool inCanvas_ = false;
};

}  // namespace engine
