/*
 * Decides whether a control may be used and tints its graphics to show it.
 */
#include "engine/ui/Control.h"

#include "engine/ui/Canvas.h"

namespace engine {

void Control::SetInteractable(bool interactable) {
    interactable_ = interactable;
    ShowState(false);
}

bool Control::Usable() const {
    if (!interactable_ || !ActiveAndEnabled()) return false;
    // One switched-off group anywhere above is enough, the control's own object included.
    for (const SceneObject* above = &Owner(); above; above = above->Parent()) {
        const auto* group = above->Get<CanvasGroup>();
        if (group && group->Enabled() && !group->interactable) return false;
    }
    return true;
}

void Control::ShowState(bool pressed) {
    if (!Darkens()) return;
    // Being switched off outweighs being pressed. Only the control's own flag counts here; a group
    // that is off doesn't darken it.
    const float light = !interactable_ ? 0.55f : pressed ? 0.85f : 1;
    for (const auto& component : Owner().Components()) {
        if (auto* graphic = dynamic_cast<Graphic*>(component.get())) graphic->controlTint = {light, light, light, 1};
    }
}

}  // namespace engine
