/*
 * Picks the clock for a piece of art, unscaled time below a canvas and game time elsewhere, and
 * looks for the canvas again only when the object's parent has changed.
 */
#include "engine/anim/ArtDrawable.h"

#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"

namespace engine {

bool ArtDrawable::InCanvas() const {
    // An object without a parent equals the initial nullptr, so known_ is needed to make the first
    // search happen.
    if (!known_ || knownParent_ != Owner().Parent()) {
        known_ = true;
        knownParent_ = Owner().Parent();
        inCanvas_ = Canvas::Of(Owner()) != nullptr;
    }
    return inCanvas_;
}

float ArtDrawable::FrameSeconds() const {
    const Clock& clock = World::Current().clock;
    return InCanvas() ? clock.UnscaledDeltaTime() : clock.DeltaTime();
}

}  // namespace engine
