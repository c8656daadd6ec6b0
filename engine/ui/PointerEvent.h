// One step of a finger or the mouse, as the touched object learns of it.
#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Ref.h"

namespace engine {

class SceneObject;

struct PointerEvent {
    int pointer = 0;  // the finger's number; the mouse is 0
    Vec2 position;    // on the screen
    Vec2 delta;       // since the last step
    Vec2 pressPosition;
    bool dragging = false;
    // What was hit, which may lie below the object that handles it.
    Ref<SceneObject> target;
    // The system took the finger away. What it held goes back to where it came from.
    bool cancelled = false;
};

}  // namespace engine
