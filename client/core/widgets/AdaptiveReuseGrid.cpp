/*
 * Lays out a list of any length with a small pool of cells that are filled anew as they come into
 * sight. Show keeps the count and the callback, then Refresh forces a full pass of LateUpdate. On
 * each pass LateUpdate rebuilds the GridShape if the viewport's size changed, moves a slide on,
 * and works out the range of visible entries; ShowVisible runs only when that range or the shape
 * is new. GridShape does the arithmetic alone, while the scroll position lives in the content's
 * anchored position.
 */
#include "client/core/widgets/AdaptiveReuseGrid.h"

#include <algorithm>
#include <cmath>

#include "engine/assets/Assets.h"
#include "engine/scene/World.h"

using namespace engine;

namespace {

// Of a pair of sizes or places, the one along the way a list scrolls.
float Along(bool horizontal, Vec2 pair) {
    return horizontal ? pair.x : pair.y;
}
float Across(bool horizontal, Vec2 pair) {
    return Along(!horizontal, pair);
}

}  // namespace

GridShape::GridShape(Vec2 view, Vec2 cellSize, Vec2 spacing, bool horizontal, int fixed) : horizontal(horizontal) {
    cell = {std::max(cellSize.x, 1.0f), std::max(cellSize.y, 1.0f)};
    // A size of 0 across the list takes the whole view: in a view 600 wide, a cellSize of 0 by 132
    // gives cells of 600 by 132. The floors of 1 here and below keep the divisions by step from
    // meeting 0.
    if (Across(horizontal, cellSize) <= 0) (horizontal ? cell.y : cell.x) = std::max(Across(horizontal, view), 1.0f);
    step = {std::max(cell.x + spacing.x, 1.0f), std::max(cell.y + spacing.y, 1.0f)};
    // A line of n cells has only n - 1 gaps, so one more spacing is added to the view: 320 wide
    // with cells of 100 and spacing 10 gives 330 / 110, exactly 3.
    const float room = Across(horizontal, view) + Across(horizontal, spacing), apart = Across(horizontal, step);
    across = fixed > 0 ? fixed : std::max(1, static_cast<int>(room / apart));
    // One line more than fit, since a list scrolled by half a line shows a part of one at both
    // ends: a view of 400 with steps of 100 needs 5.
    lines = static_cast<int>(std::ceil(std::max(Along(horizontal, view), 0.0f) / Along(horizontal, step))) + 1;
    margin = std::max(0.0f, (room - static_cast<float>(across) * apart) / 2);
}

float GridShape::Length(int count) const {
    return count <= 0 ? 0 : Start(count - 1) + Along(horizontal, cell);
}

float GridShape::Start(int index) const {
    return static_cast<float>(index / across) * Along(horizontal, step);
}

std::pair<int, int> GridShape::Visible(float scrolled, int count) const {
    const int line = static_cast<int>(std::max(scrolled, 0.0f) / Along(horizontal, step));
    const int first = std::clamp(line * across, 0, std::max(0, count - Cells()));
    return {first, std::min(count, first + Cells())};
}

Vec2 GridShape::Place(int index) const {
    const float along = Start(index), beside = margin + static_cast<float>(index % across) * Across(horizontal, step);
    const Vec2 corner = horizontal ? Vec2{along, beside} : Vec2{beside, along};
    // The layout counts downwards but anchored positions grow upwards, hence the minus. With 3
    // across, cells of 100 and steps of 110, entry 4 has its corner at 110, 110 and its middle at
    // 160, -160.
    return {corner.x + cell.x / 2, -corner.y - cell.y / 2};
}

void AdaptiveReuseGrid::Show(size_t count, ItemShow onItemShow) {
    count_ = static_cast<int>(count);
    onItemShow_ = std::move(onItemShow);
    Refresh();
}

void AdaptiveReuseGrid::Refresh() {
    // No view has this size, so LateUpdate takes the shape for outdated and fills every visible
    // cell again.
    shapedFor_ = {-1, -1};
    LateUpdate();
}

float AdaptiveReuseGrid::Scrolled() const {
    const Vec2 position = Owner().Get<ScrollView>()->content->AnchoredPosition();
    // Content moves up as a list runs down, but left as it runs to the right, so only the
    // horizontal way changes its sign.
    return shape_.horizontal ? -position.x : position.y;
}

void AdaptiveReuseGrid::SetScrolled(float scrolled) {
    auto& scroll = *Owner().Get<ScrollView>();
    const Vec2 position = scroll.content->AnchoredPosition();
    scroll.StopMovement();
    scroll.content->SetAnchoredPosition(shape_.horizontal ? Vec2{-scrolled, position.y} : Vec2{position.x, scrolled});
}

// No further than to the list's end.
float AdaptiveReuseGrid::Target(size_t index) const {
    const float view = Along(shape_.horizontal, Owner().Get<ScrollView>()->Viewport().Size());
    return std::min(shape_.Start(static_cast<int>(index)), std::max(0.0f, shape_.Length(count_) - view));
}

void AdaptiveReuseGrid::ScrollTo(size_t index) {
    // Brings the shape up to date first, because Target measures with it; the second call fills
    // the cells at the new place at once.
    LateUpdate();
    SetScrolled(Target(index));
    LateUpdate();
}

void AdaptiveReuseGrid::ToIndex(size_t index) {
    slidingTo_ = index;
}

void AdaptiveReuseGrid::Slide() {
    if (Owner().Get<ScrollView>()->Dragging()) slidingTo_.reset();
    if (!slidingTo_) return;
    const float now = Scrolled(), rest = Target(*slidingTo_) - now;
    constexpr float nearEnough = 0.37f;
    // Covers a share of the rest each frame, a sixth at 60 frames a second, so it slows down on
    // arrival. The limit of 1 keeps a long frame from overshooting.
    if (std::abs(rest) > nearEnough)
        return SetScrolled(now + rest * std::min(1.0f, 10 * World::Current().clock.UnscaledDeltaTime()));
    SetScrolled(now + rest);
    slidingTo_.reset();
}

void AdaptiveReuseGrid::LateUpdate() {
    auto* scroll = Owner().Get<ScrollView>();
    if (!onItemShow_ || !scroll || !scroll->content) return;
    const Vec2 view = scroll->Viewport().Size();
    const bool anew = view != shapedFor_;
    if (anew) {
        shapedFor_ = view;
        shape_ = GridShape(view, cellSize, spacing, !scroll->vertical, fixedCount);
        if (shape_.horizontal) {
            scroll->content->SetAnchors({0, 0}, {0, 1});
            scroll->content->SetPivot({0, 0.5f});
            scroll->content->SetSize({shape_.Length(count_), view.y});
            if (scroll->scrollbar) scroll->scrollbar->Owner().SetActive(false);
        } else {
            scroll->content->SetHeight(shape_.Length(count_));
        }
        // Makes ShowVisible place and fill each cell again, even one that would keep its entry.
        for (Cell& one : cells_) one.index = -1;
    }
    // Before the range is worked out, so that the cells match the new position in the same frame.
    Slide();
    const auto visible = shape_.Visible(Scrolled(), count_);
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
        // With 8 cells, moving from entries 0 to 7 on to 1 to 8 gives entry 8 the cell that entry
        // 0 left; the other seven stay untouched.
        Cell& one = cells_[static_cast<size_t>(i % shape_.Cells())];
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
    // Also hides cells left over from a longer list or a larger view, as the pool never shrinks.
    for (Cell& one : cells_) {
        if (one.keys && (one.index < first || one.index >= end)) one.keys->Owner().SetActive(false);
    }
}
