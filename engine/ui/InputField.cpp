/*
 * Edits a line of text, counted in characters and not in bytes, and shows it in a label. The
 * selection lies between caret_ and selectedFrom_, which are equal when nothing is selected;
 * typing, deleting and pasting all go through Insert, which replaces it. What an input method is
 * still composing waits in composed_, outside text_, until Type takes it over. LateUpdate lays the
 * caret and selection marks over the label.
 */
#include "engine/ui/InputField.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>

#include "engine/base/Text.h"
#include "engine/scene/World.h"
#include "engine/ui/Image.h"

namespace engine {
namespace {

// The first characters of a text, without line breaks and other control characters.
std::string Cleaned(std::string_view text, int most) {
    std::string cleaned;
    for (const std::string_view character : Characters(text)) {
        // Dropped characters count as well: of "a", a line break, "b" and "c", a limit of 3 leaves
        // "ab". Zero or less leaves nothing.
        if (most-- <= 0) break;
        // Without the cast, bytes from 0x80 up would be negative where char is signed, and letters
        // beyond ASCII would be lost.
        if (static_cast<unsigned char>(character[0]) >= 0x20 && character[0] != 0x7f) cleaned += character;
    }
    return cleaned;
}

}  // namespace

int InputField::Length() const {
    return static_cast<int>(CharacterCount(text_));
}

std::string InputField::Part(int from, int to) const {
    const auto characters = Characters(text_);
    std::string part;
    for (int i = std::max(0, from); i < std::min(to, static_cast<int>(characters.size())); ++i) {
        part += characters[static_cast<size_t>(i)];
    }
    return part;
}

void InputField::OnFieldsSet() {
    Control::OnFieldsSet();
    Show();
}

void InputField::OnDisable() {
    Control::OnDisable();
    if (focused_) EventSystem::Current().SetFocus(nullptr);
}

void InputField::SetText(std::string text) {
    text = Cleaned(text, limit > 0 ? limit : INT32_MAX);
    // A handler of changed that sets the same text again ends here instead of going round in
    // circles.
    if (text == text_) return;
    text_ = std::move(text);
    MoveCaret(Length(), false);
    Show();
    changed(text_);
}

// Text still being composed is accepted first, so finished gets it too. Type needs a copy of it,
// because it clears composed_ before it reads its argument.
void InputField::FocusChanged(bool focused) {
    focused_ = focused;
    // Who reads his name there and taps the next button takes it as written.
    if (!composed_.empty()) Type(std::string(composed_));
    MoveCaret(Length(), false);
    Show();
    if (!focused) finished(text_);
}

void InputField::Insert(std::string_view text) {
    const int from = std::min(caret_, selectedFrom_), to = std::max(caret_, selectedFrom_);
    // What is selected makes room: with a limit of 10, 9 characters and 3 of them selected, 4 may
    // come in.
    const int room = limit > 0 ? limit - (Length() - (to - from)) : INT32_MAX;
    const std::string added = Cleaned(text, room);
    // The parts are put together from the old text before it is exchanged. The caret moves
    // afterwards, since MoveCaret clamps to the new length.
    const std::string old = std::exchange(text_, Part(0, from) + added + Part(to, Length()));
    MoveCaret(from + static_cast<int>(CharacterCount(added)), false);
    Show();
    if (text_ != old) changed(text_);
}

void InputField::Type(std::string_view text) {
    composed_.clear();
    Insert(text);
}

void InputField::Compose(std::string_view text) {
    composed_ = text;
    Show();
}

void InputField::MoveCaret(int to, bool selecting) {
    caret_ = std::clamp(to, 0, Length());
    if (!selecting) selectedFrom_ = caret_;
    // Starts the blinking anew, so the caret is visible right after a move.
    blinkFrom_ = World::Current().clock.UnscaledTime();
}

void InputField::Press(Key key, bool selecting) {
    // Until it is accepted the text belongs to the input method, and so do the keys.
    if (!composed_.empty()) return;
    const bool anySelected = caret_ != selectedFrom_;
    switch (key) {
        case Key::Backspace:
            // Selects the one character before the caret for Insert to remove. At the very start
            // nothing gets selected, and nothing changes.
            if (!anySelected) selectedFrom_ = std::max(0, caret_ - 1);
            return Insert("");
        case Key::Delete:
            if (!anySelected) selectedFrom_ = std::min(Length(), caret_ + 1);
            return Insert("");
        case Key::Left:
            return MoveCaret(caret_ - 1, selecting);
        case Key::Right:
            return MoveCaret(caret_ + 1, selecting);
        case Key::Home:
            return MoveCaret(0, selecting);
        case Key::End:
            return MoveCaret(Length(), selecting);
        case Key::Enter:
        case Key::Escape:
            return EventSystem::Current().SetFocus(nullptr);
        case Key::SelectAll:
            selectedFrom_ = 0;
            return MoveCaret(Length(), true);
        case Key::Copy:
        case Key::Cut:
            if (!anySelected) return;
            SDL_SetClipboardText(Part(std::min(caret_, selectedFrom_), std::max(caret_, selectedFrom_)).c_str());
            if (key == Key::Cut) Insert("");
            return;
        case Key::Paste:
            if (char* text = SDL_GetClipboardText()) {
                // Copied and freed before Insert, whose handler might throw and leave SDL's buffer
                // behind.
                const std::string pasted = text;
                SDL_free(text);
                Insert(pasted);
            }
            return;
    }
}

void InputField::OnPointerDown(PointerEvent& event) {
    if (!Usable()) return;
    // The focus comes first: gaining it puts the caret at the end, and only then is it moved under
    // the finger.
    Focus();
    if (!label || !composed_.empty()) return;
    MoveCaret(CaretAt(label->Laid(), label->Rect().ScreenToLocal(event.position)), false);
}

void InputField::OnDrag(PointerEvent& event) {
    if (!focused_ || !label || !composed_.empty()) return;
    // Selecting, so selectedFrom_ stays where OnPointerDown put it and the selection grows from
    // there.
    MoveCaret(CaretAt(label->Laid(), label->Rect().ScreenToLocal(event.position)), true);
}

void InputField::Show() {
    if (placeholder) placeholder->SetActive(text_.empty() && composed_.empty());
    if (!label) return;
    label->tags = false;
    label->wrap = false;
    // The composed text is shown at the caret without becoming part of text_.
    label->SetText(Part(0, caret_) + composed_ + Part(caret_, Length()));
}

Ref<RectTransform> InputField::Mark(const char* name, Color color) {
    SceneObject& mark = SceneObject::Create(name, &label->Owner());
    auto& image = mark.Add<Image>();
    image.color = color;
    image.touchable = false;
    return &image.Rect();
}

void InputField::PlaceMarks() {
    if (!caretMark_) caretMark_ = Mark("caret", label->color);
    if (!selectionMark_) selectionMark_ = Mark("selection", Color::Hex(0x4a90d9, 0.4f));
    const auto& carets = label->Laid().carets;
    // Both marks exist by now even if there is nowhere to put them; LateUpdate relies on that.
    if (carets.empty()) return;
    const auto at = [&](int character) {
        return carets[std::min(static_cast<size_t>(std::max(0, character)), carets.size() - 1)];
    };
    const auto place = [](RectTransform& mark, const Rect& area) {
        mark.SetSize({area.width, area.height});
        const Vec2 center = area.Center();
        mark.transform().SetLocalPosition({center.x, center.y, 0});
    };
    // The caret stands behind the composed text: at 4 with 2 characters composed, it is drawn at
    // 6.
    const Rect caret = at(caret_ + static_cast<int>(CharacterCount(composed_)));
    place(*caretMark_, {caret.x - 1.5f, caret.y, 3, caret.height});
    const Rect from = at(std::min(caret_, selectedFrom_)), to = at(std::max(caret_, selectedFrom_));
    place(*selectionMark_, {from.x, from.y, to.x - from.x, from.height});
}

void InputField::LateUpdate() {
    // Without the focus this goes on only if the marks were once made, to hide them.
    if (!label || (!focused_ && !caretMark_)) return;
    if (focused_) PlaceMarks();
    const double seconds = World::Current().clock.UnscaledTime() - blinkFrom_;
    // Shown for the first 0.55 of each second, on unscaled time.
    const bool caretShown = focused_ && std::fmod(seconds, 1.0) < 0.55;
    caretMark_->Owner().Get<Image>()->SetAlpha(caretShown ? 1 : 0);
    selectionMark_->Owner().Get<Image>()->SetEnabled(focused_ && composed_.empty() && caret_ != selectedFrom_);
}

}  // namespace engine
