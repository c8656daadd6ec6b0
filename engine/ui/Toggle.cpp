/*
 * Keeps the marks of a toggle in step with its state and lets one that goes on turn off the others
 * of its group. Clicks and calls from code meet in Change, but only a click respects allowNone.
 */
#include "engine/ui/Toggle.h"

namespace engine {

std::vector<Ref<Toggle>> ToggleGroup::Toggles() const {
    std::vector<Ref<Toggle>> toggles;
    for (Toggle* toggle : Owner().GetAllInChildren<Toggle>()) {
        const SceneObject& object = toggle->Owner();
        // Only the nearest group above counts, so toggles of a group nested in this one are left
        // out.
        if (toggle->Enabled() && !object.Dying() && object.GetInParents<ToggleGroup>() == this) {
            toggles.emplace_back(toggle);
        }
    }
    return toggles;
}

Toggle* ToggleGroup::On() const {
    for (const auto& toggle : Toggles()) {
        if (toggle->On()) return toggle.Get();
    }
    return nullptr;
}

void Toggle::OnFieldsSet() {
    Control::OnFieldsSet();
    ShowMarks();
}

void Toggle::ShowMarks() {
    if (onMark) onMark->SetActive(on_);
    if (offMark) offMark->SetActive(!on_);
}

void Toggle::OnPointerClick(PointerEvent&) {
    if (!Usable()) return;
    Clicked();
    const auto* group = Owner().GetInParents<ToggleGroup>();
    if (on_ && group && group->Enabled() && !group->allowNone) return;
    Set(!on_);
}

void Toggle::Change(bool on, bool tell) {
    if (on == on_) return;
    on_ = on;
    ShowMarks();
    const auto* group = on && ActiveAndEnabled() ? Owner().GetInParents<ToggleGroup>() : nullptr;
    if (group && group->Enabled()) {
        for (const auto& other : group->Toggles()) {
            // Goes no deeper than one step, since a toggle that goes off looks for no group.
            if (other && other != this) other->Change(false, tell);
        }
    }
    // A handler of the others may have changed this one again; then it has been told already.
    if (tell && on_ == on) changed(on);
}

}  // namespace engine
