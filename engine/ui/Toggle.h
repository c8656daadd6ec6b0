// Something that is on or off. Toggles of a group turn each other off.
#pragma once

#include <vector>

#include "engine/ui/Control.h"

namespace engine {

class Toggle;

// Put it on an object above the toggles.
class ToggleGroup : public Component {
public:
    // The player may turn the last one off.
    bool allowNone = false;

    static void Fields(auto&& field) { field("allowNone", &ToggleGroup::allowNone); }

    // Active toggles in the order of the object tree. Handlers may end some while the list is walked.
    std::vector<Ref<Toggle>> Toggles() const;
    Toggle* On() const;
};

class Toggle : public Control {
public:
    Handler<bool> changed;
    // Shown only while it is on, or only while it is off.
    Ref<SceneObject> onMark, offMark;

    static void Fields(auto&& field) {
        Control::Fields(field);
        field("on", &Toggle::on_);
        field("onMark", &Toggle::onMark);
        field("offMark", &Toggle::offMark);
    }

    bool On() const { return on_; }
    // The handler runs only when this changes something; that of the toggle that goes off for it runs first.
    void Set(bool on) { Change(on, true); }
    void SetSilently(bool on) { Change(on, false); }
    // Replaces the earlier handler.
    void OnChange(std::function<void(bool)> handler) { changed.Set(std::move(handler)); }

    void OnFieldsSet() override;
    void OnEnable() override { ShowMarks(); }
    void OnPointerClick(PointerEvent&) override;

private:
    void Change(bool on, bool tell);
    void ShowMarks();

    bool on_ = false;
};

}  // namespace engine
