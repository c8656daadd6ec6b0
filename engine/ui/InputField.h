// A line the player types into: a name, a gift code. Chinese input methods show what they compose in place.
#pragma once

#include <string>

#include "engine/ui/Control.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Label.h"

namespace engine {

class InputField : public Control {
public:
    Handler<const std::string&> changed;
    // The player pressed enter or went elsewhere.
    Handler<const std::string&> finished;
    Ref<Label> label;
    // Shown while there is no text.
    Ref<SceneObject> placeholder;
    // In characters; 0 for no limit.
    int limit = 0;

    static void Fields(auto&& field) {
        Control::Fields(field);
        field("label", &InputField::label);
        field("placeholder", &InputField::placeholder);
        field("limit", &InputField::limit);
        field("text", &InputField::text_);
    }

    const std::string& Text() const { return text_; }
    // The handler runs only when this changes something.
    void SetText(std::string text);
    void OnChange(std::function<void(const std::string&)> handler) { changed.Set(std::move(handler)); }

    void Focus() { EventSystem::Current().SetFocus(this); }

    void OnFieldsSet() override;
    void OnEnable() override { Show(); }
    void OnDisable() override;
    void LateUpdate() override;
    void OnPointerDown(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    // Not to close the panel below, when the field is tapped.
    void OnPointerClick(PointerEvent&) override {}

private:
    friend class EventSystem;

    void FocusChanged(bool focused);
    void Type(std::string_view text);
    void Compose(std::string_view text);
    void Press(Key key, bool selecting);

    void Insert(std::string_view text);
    void MoveCaret(int to, bool selecting);
    std::string Part(int from, int to) const;
    int Length() const;
    void Show();
    void PlaceMarks();
    Ref<RectTransform> Mark(const char* name, Color color);

    std::string text_;
    std::string composed_;
    // In characters. What lies between them is selected.
    int caret_ = 0, selectedFrom_ = 0;
    bool focused_ = false;
    double blinkFrom_ = 0;
    Ref<RectTransform> caretMark_, selectionMark_;
};

}  // namespace engine
