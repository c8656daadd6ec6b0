#include "client/core/widgets/AdaptiveReuseGrid.h"

#include <algorithm>
#include <cmath>

#include "engine/assets/Assets.h"

using namespace engine;

GridShape::GridShape(Vec2 view, Vec2 cellSize, Vec2 spacing) {
    cell = {cellSize.x > 0 ? cellSize.x : std::max(view.x, 1.0f), std::max(cellSize.y, 1.0f)};
    step = {std::max(cell.x + spacing.x, 1.0f), std::max(cell.y + spacing.y, 1.0f)};
    columns = std::max(1, static_cast<int>((view.x + spacing.x) / step.x));
    rows = static_cast<int>(std::ceil(std::max(view.y, 0.0f) / step.y)) + 1;
    margin = std::max(0.0f, (view.x + spacing.x - static_cast<float>(columns) * step.x) / 2);
}

float GridShape::Height(int count) const {
    if (count <= 0) return 0;
    return static_cast<float>((count - 1) / columns) * step.y + cell.y;
}

std::pair<int, int> GridShape::Visible(float scrolled, int count) const {
    const int row = static_cast<int>(std::max(scrolled, 0.0f) / step.y);
    const int first = std::clamp(row * columns, 0, std::max(0, count - Cells()));
    return {first, std::min(count, first + Cells())};
}

Vec2 GridShape::Place(int index) const {
    return {margin + static_cast<float>(index % columns) * step.x + cell.x / 2,
            -static_cast<float>(index / columns) * step.y - cell.y / 2};
}

void AdaptiveReuseGrid::Show(size_t count, ItemShow onItemShow) {
    count_ = static_cast<int>(count);
    onItemShow_ = std::move(onItemShow);
    Refresh();
}

void AdaptiveReuseGrid::Refresh() {
    shapedFor_ = {-1, -1};
    LateUpdate();
}

void AdaptiveReuseGrid::ScrollTo(size_t index) {
    auto& scroll = *Owner().Get<ScrollView>();
    const float hidden = shape_.Height(count_) - scroll.Viewport().Size().y;
    const float above = -shape_.Place(static_cast<int>(index)).y - shape_.cell.y / 2;
    if (hidden > 0) scroll.SetNormalizedPosition({0, 1 - std::min(above / hidden, 1.0f)});
    LateUpdate();
}

void AdaptiveReuseGrid::LateUpdate() {
    const auto* scroll = Owner().Get<ScrollView>();
    if (!onItemShow_ || !scroll || !scroll->content) return;
    const Vec2 view = scroll->Viewport().Size();
    const bool anew = view != shapedFor_;
    if (anew) {
        shapedFor_ = view;
        shape_ = GridShape(view, cellSize, spacing);
        scroll->content->SetHeight(shape_.Height(count_));
        for (Cell& one : cells_) one.index = -1;
    }
    const auto visible = shape_.Visible(scroll->content->AnchoredPosition().y, count_);
    if (!anew && visible == visible_) return;
    visible_ = visible;
    ShowVisible();
}

void AdaptiveReuseGrid::ShowVisible() {
    RectTransform& content = *Owner().Get<ScrollView>()->content;
    const auto wanted = static_cast<size_t>(std::min(shape_.Cells(), count_));
    while (cells_.size() < wanted) {
        SceneObject* const made = Assets::Current().Instantiate(cell, &content.Owner());
        if (!made) return;
        cells_.push_back({made->Get<KeyList>()});
    }
    const auto [first, end] = visible_;
    for (int i = first; i < end; ++i) {
        Cell& one = cells_[static_cast<size_t>(i) % cells_.size()];
        if (one.index == i || !one.keys) continue;
        one.index = i;
        SceneObject& object = one.keys->Owner();
        object.SetActive(true);
        RectTransform& rect = *RectTransform::Of(object);
        rect.SetAnchor({0, 1});
        rect.SetPivot({0.5f, 0.5f});
        rect.SetSize(shape_.cell);
        rect.SetAnchoredPosition(shape_.Place(i));
        onItemShow_(static_cast<size_t>(i), *one.keys);
    }
    for (Cell& one : cells_) {
        if (one.keys && (one.index < first || one.index >= end)) one.keys->Owner().SetActive(false);
    }
}
