// For components of the server whose work of a frame needs what all others did in it. They derive from LateComponent
// besides.
#pragma once

#include "framework/Entity.h"

namespace EModel {

class LateComponent {
public:
    virtual ~LateComponent() = default;
    virtual void LateUpdate() = 0;
};

// Once a frame, after the entity's own update; for its components and theirs. What one fails with is logged, and the
// next has its turn.
void RunLateUpdates(const Entity& entity);

}  // namespace EModel
