// After his first battle the main story sends a newcomer from one thing to the next: to win, to summon, to raise a
// hero, to dress him. As long as all that is new, the finger shows him each tap of the way, wherever he is.
#pragma once

#include "engine/scene/SceneObject.h"

namespace FirstErrands {

// None when he has to find nothing, or can do nothing for it now.
engine::SceneObject* NextTap();
// He shall do something else before the next battle.
bool OtherThanBattles();

}  // namespace FirstErrands
