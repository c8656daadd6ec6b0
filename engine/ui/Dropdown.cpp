/*
 * Shows the chosen option and opens a list to pick another. Open clones one row per option from a
 * hidden template and lays a transparent sheet under the list, so that a tap elsewhere closes it.
 * Close destroys the rows and the sheet, and the next Open builds them anew from the current
 * options.
 */
#include "engine/ui/Dropdown.h"

#include <algorithm>

#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/PointerListeners.h"
#include "engine/ui/Toggle.h"

namespace engine {

void Dropdown::OnFieldsSet() {
    Control::OnFieldsSet();
    if (list) list->SetActive(false);
    if (item) item->SetActive(false);
    Show();
}

void Dropdown::OnDisable() {
    Control::OnDisable();
    Close();
}

void Dropdown::Show() {
    // A negative value becomes huge in the cast, so it too gives an empty caption.
    const auto place = static_cast<size_t>(value_);
    if (caption) caption->SetText(place < options.size() ? options[place] : "");
}

void Dropdown::Set(int value) {
    // With no options the upper bound is max(0, -1) = 0, which keeps the range valid.
    value = std::clamp(value, 0, std::max(0, static_cast<int>(options.size()) - 1));
    if (value == value_) return;
    value_ = value;
    Show();
    changed(value_);
}

void Dropdown::OnPointerClick(PointerEvent&) {
    if (!Usable()) return;
    Clicked();
    if (IsOpen()) {
        Close();
    } else {
        Open();
    }
}

void Dropdown::Open() {
    if (IsOpen() || !list || !item) return;
    const Canvas* under = Canvas::Of(Owner());
    // Above the whole panel, and out of the masks around it.
    const auto lift = [order = under ? under->order + 1 : 1](SceneObject& object) {
        auto& canvas = object.GetOrAdd<Canvas>();
        canvas.ownOrder = true;
        canvas.order = order;
    };
    const Ref<Dropdown> self = this;
    // Asleep until it has its picture, size, listener and order.
    SceneObject& outside = SceneObject::CreateAsleep("outside", under ? &under->Owner() : &Owner());
    outside.Add<Image>().color = {0, 0, 0, 0};
    outside.Get<RectTransform>()->Stretch();
    outside.Add<ClickListener>().click.Set([self](PointerEvent&) {
        if (self) self->Close();
    });
    lift(outside);
    outside.SetActive(true);
    outside_ = &outside;

    // Gets the same order as the sheet but is switched on after it, and among equals the canvas
    // enabled later lies on top. Otherwise the sheet would take the taps meant for the rows.
    lift(*list);
    for (int i = 0; i < static_cast<int>(options.size()); ++i) {
        SceneObject& row = item->Clone(item->Parent());
        items_.emplace_back(row);
        if (auto* text = row.GetInChildren<Label>(true)) text->SetText(options[static_cast<size_t>(i)]);
        if (auto* toggle = row.Get<Toggle>()) toggle->SetSilently(i == value_);
        row.GetOrAdd<ClickListener>().click.Set([self, i](PointerEvent&) {
            if (!self) return;
            // Closed first, so that handlers of `changed` find the list already put away.
            self->Close();
            self->Set(i);
        });
        row.SetActive(true);
    }
    list->SetActive(true);
    if (arrow) arrow->transform().SetLocalScale({1, -1, 1});
}

void Dropdown::Close() {
    if (!IsOpen()) return;
    std::exchange(outside_, nullptr)->Destroy();
    // items_ is emptied in the same step, and a row that has already gone is passed over.
    for (const auto& row : std::exchange(items_, {})) {
        if (row) row->Destroy();
    }
    if (list) list->SetActive(false);
    if (arrow) arrow->transform().SetLocalScale({1, 1, 1});
}

}  // namespace engine
