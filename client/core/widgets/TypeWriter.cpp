/*
 * Reveals a label's text by raising the number of letters it shows as unscaled time passes. Show
 * starts it, Update carries it on, and Finish ends it, either at the last letter or early;
 * writing_ tells whether there is anything left to do.
 */
#include "client/core/widgets/TypeWriter.h"

#include <algorithm>

#include "engine/scene/World.h"
#include "engine/ui/Label.h"

using namespace engine;

void TypeWriter::Show(std::string text) {
    auto& label = *Owner().Get<Label>();
    label.SetText(std::move(text));
    label.shown = 1;
    passed_ = 0;
    writing_ = true;
}

void TypeWriter::Start() {
    // A text that was given to Show before Start goes on undisturbed.
    if (!writing_) Show(Owner().Get<Label>()->Text());
}

void TypeWriter::Update() {
    if (!writing_) return;
    auto& label = *Owner().Get<Label>();
    passed_ += World::Current().clock.UnscaledDeltaTime();
    // Counted from all the time passed, so a slow frame catches up: after 0.12 seconds at 0.05
    // each, 3 letters show. The lower bound keeps an interval of 0 from dividing by zero.
    label.shown = 1 + static_cast<int>(passed_ / std::max(TimeInterval, 0.001f));
    // A caret stands behind the last letter, too.
    if (label.shown + 1 >= std::ssize(label.Laid().carets)) Finish();
}

bool TypeWriter::Finish() {
    if (!writing_) return false;
    Owner().Get<Label>()->shown = INT32_MAX;
    writing_ = false;
    return true;
}

bool TypeWriter::FinishOn(const SceneObject& page) {
    return std::ranges::any_of(page.GetAllInChildren<TypeWriter>(), &TypeWriter::Finish);
}
