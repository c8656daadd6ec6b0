/*
 * Keeps a field object on its carrier each tick, and destroys it once the carrier it had is gone
 * or its time is up.
 */
#include "battle/maze/FieldThing.h"

namespace maze {

FieldObject::FieldObject(MiGongManager& battle, std::string art, Vec2 at, float seconds)
    : FieldThing(battle), art(std::move(art)), secondsLeft_(seconds), ends_(seconds > 0) {
    position = at;
}

void FieldObject::OnUpdate(float seconds) {
    if (carrier) {
        carried_ = true;
        position = carrier->position;
    } else if (carried_) {
        Destroy();
    }
    if (ends_ && (secondsLeft_ -= seconds) <= 0) Destroy();
}

}  // namespace maze
