// One choice out of a list that opens at a tap.
#pragma once

#include <string>
#include <vector>

#include "engine/ui/Control.h"
#include "engine/ui/Label.h"

namespace engine {

class Dropdown : public Control {
public:
    Handler<int> changed;
    std::vector<std::string> options;
    // Shows the choice.
    Ref<Label> caption;
    // Hidden until it is opened.
    Ref<SceneObject> list;
    // Inside the list, with a label in it; one copy is shown for each option.
    Ref<SceneObject> item;
    // Points the other way while it is open.
    Ref<SceneObject> arrow;

    static void Fields(auto&& field) {
        Control::Fields(field);
        field("options", &Dropdown::options);
        field("caption", &Dropdown::caption);
        field("list", &Dropdown::list);
        field("item", &Dropdown::item);
        field("arrow", &Dropdown::arrow);
        field("value", &Dropdown::value_);
    }

    int Value() const { return value_; }
    // The handler runs only when this changes something.
    void Set(int value);
    void OnChange(std::function<void(int)> handler) { changed.Set(std::move(handler)); }

    void Open();
    void Close();
    bool IsOpen() const { return static_cast<bool>(outside_); }

    void OnFieldsSet() override;
    void OnEnable() override { Show(); }
    void OnDisable() override;
    void OnPointerClick(PointerEvent&) override;

private:
    void Show();

    int value_ = 0;
    std::vector<Ref<SceneObject>> items_;
    // Covers the screen while the list is open: a tap on it closes the list.
    Ref<SceneObject> outside_;
};

}  // namespace engine
