// Shows the map of a maze battle and all that stands and moves on it, and takes the player's touches on it.
#pragma once

#include "engine/scene/SceneObject.h"

class FieldView : public engine::Component {
public:
    // Looks there at once.
    void FastMoveCameraTo(engine::Vec2 at);
    // Off while the player drags something else.
    void SetMapCanDrag(bool canDrag);
    // The place on the map under this point of the screen.
    engine::Vec2 GroundAt(engine::Vec2 screen) const;
};
