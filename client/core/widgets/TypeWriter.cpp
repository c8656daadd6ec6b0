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
    if (!writing_) Show(Owner().Get<Label>()->Text());
}

void TypeWriter::Update() {
    if (!writing_) return;
    auto& label = *Owner().Get<Label>();
    passed_ += World::Current().clock.UnscaledDeltaTime();
    label.shown = 1 + static_cast<int>(passed_ / std::max(TimeInterval, 0.001f));
    if (label.shown < std::ssize(label.Text())) return;
    label.shown = INT32_MAX;
    writing_ = false;
}
