/*
 * Turns a scroll view into a row of evenly spaced cards that settles with one card in the middle.
 * Card i is centred when the content's x is -step_ * i, and placing, scaling, choosing and sliding
 * all work from that one formula. Init must run after the content is filled. From then on
 * LateUpdate reads each frame where the content is, decides whether it is dragged, runs on or
 * slides to rest, and reports a new choice through Select. Taps and SnapMove merely start a slide;
 * the handler hears of it in the next LateUpdate.
 */
#include "client/core/widgets/ScrollViewEx.h"

#include <algorithm>
#include <cmath>

using namespace engine;

namespace {

// In units a second: a row that is let go faster runs on, until it is so slow.
constexpr float kSwing = 500, kSnapSpeed = 150;
// Shortest time of the slide that brings a released row to rest; LateUpdate allows up to three
// times as much.
constexpr float kSnapSeconds = 0.25f;
constexpr float kMoveSeconds = 0.5f;

}  // namespace

void ScrollViewEx::Init(std::function<void(int)> onSelectGridChanged, int first) {
    const auto& scroll = *Owner().Get<ScrollView>();
    onSelectGridChanged_ = std::move(onSelectGridChanged);
    cards_.clear();
    for (const Ref<SceneObject>& card : scroll.content->Owner().Children()) {
        // Cards that are being destroyed can still be among the children, as when the row has just
        // been filled anew.
        if (card->ActiveSelf() && !card->Dying()) cards_.emplace_back(RectTransform::Of(*card));
    }
    if (cards_.empty()) return;
    // At least 1, since NearestTo divides by it.
    step_ = std::max(1.0f, cards_.front()->Width() + gridSpace);
    const int chosen = std::clamp(first, 0, static_cast<int>(cards_.size()) - 1);
    // The handler may look at the row, so the cards are in place before Select calls it.
    PlaceCards(chosen);
    Select(chosen);
}

void ScrollViewEx::SnapMove(int offset) {
    if (cards_.empty()) return;
    SlideTo(std::clamp(Destination() + offset, 0, static_cast<int>(cards_.size()) - 1), kMoveSeconds);
}

void ScrollViewEx::PlaceCards(int chosen) {
    // A slide that still ran would go on writing the content's position over the one set below.
    slide_.Kill();
    auto& scroll = *Owner().Get<ScrollView>();
    viewWidth_ = scroll.Viewport().Width();
    scroll.StopMovement();
    scroll.wheelStep = step_;
    // One view plus a step for each further card lets the first and the last reach the middle.
    // With 5 cards, a step of 320 and a view of 1000 it is 2280 wide, and x goes from 0 to -1280.
    scroll.content->SetWidth(viewWidth_ + step_ * static_cast<float>(cards_.size() - 1));
    scroll.content->SetAnchoredPosition({-step_ * static_cast<float>(chosen), scroll.content->AnchoredPosition().y});
    for (size_t i = 0; i < cards_.size(); ++i) {
        // A card that is gone keeps its slot, so the others keep their index and place.
        if (!cards_[i]) continue;
        cards_[i]->SetAnchor({0, 0.5f});
        cards_[i]->SetPivot({0.5f, 0.5f});
        cards_[i]->SetAnchoredPosition({viewWidth_ / 2 + step_ * static_cast<float>(i), 0});
    }
    ScaleCards();
}

void ScrollViewEx::ScaleCards() {
    scaledAt_ = Owner().Get<ScrollView>()->content->AnchoredPosition().x;
    for (size_t i = 0; i < cards_.size(); ++i) {
        if (!cards_[i]) continue;
        // With a view of 1000 and edgeScale 0.5, a card 250 from the middle is half way to the
        // edge and gets 0.75; from 500 on it stays at 0.5.
        const float distance = std::abs(scaledAt_ + step_ * static_cast<float>(i));
        const float scale = Lerp(1, edgeScale, std::min(1.0f, distance * 2 / std::max(1.0f, viewWidth_)));
        cards_[i]->transform().SetLocalScale({scale, scale, 1});
    }
}

void ScrollViewEx::Select(int index) {
    selected_ = index;
    if (onSelectGridChanged_) onSelectGridChanged_(index);
}

void ScrollViewEx::SlideTo(int index, float seconds) {
    auto& scroll = *Owner().Get<ScrollView>();
    scroll.StopMovement();
    slide_.Kill();
    goal_ = index;
    slide_ = tween::MoveAnchoredX(*scroll.content, -step_ * static_cast<float>(index), seconds);
    slide_.SetUnscaled();
}

int ScrollViewEx::NearestTo(float contentX) const {
    return std::clamp(static_cast<int>(std::lround(-contentX / step_)), 0, static_cast<int>(cards_.size()) - 1);
}

void ScrollViewEx::OnPointerClick(PointerEvent& event) {
    for (size_t i = 0; i < cards_.size(); ++i) {
        if (cards_[i] && cards_[i]->Area().Contains(cards_[i]->ScreenToLocal(event.position)))
            return SlideTo(static_cast<int>(i), kMoveSeconds);
    }
}

void ScrollViewEx::LateUpdate() {
    if (cards_.empty()) return;
    auto& scroll = *Owner().Get<ScrollView>();
    const float width = scroll.Viewport().Width();
    // Destination is read before PlaceCards kills the slide, so a resize in the middle of one
    // lands on its goal.
    if (width != viewWidth_) PlaceCards(Destination());

    const float x = scroll.content->AnchoredPosition().x;
    const float last = -step_ * static_cast<float>(cards_.size() - 1);
    // Beyond either end the speed counts as 0 and no slide begins here.
    const bool inside = x <= 0 && x >= last;
    const float speed = scroll.Dragging() || !inside ? 0 : scroll.Velocity().x;
    // Where it runs to counts at once, for whoever taps on meanwhile.
    runs_ = std::abs(speed) > (runs_ ? kSnapSpeed : kSwing);
    // Velocity that shrinks by the factor deceleration each second still covers -speed /
    // ln(deceleration). At 0.135 the logarithm is about -2, so a speed of -600 carries the row 300
    // further to the left.
    const int nearest = NearestTo(runs_ ? x - speed / std::log(scroll.deceleration) : x);
    const float rest = -step_ * static_cast<float>(nearest);
    if (scroll.Dragging()) {
        slide_.Kill();
    } else if (runs_) {
        // The run is bent to end exactly on a card instead of between two.
        scroll.RunTo({rest, scroll.content->AnchoredPosition().y});
    } else if (!slide_.Running() && x != rest && inside) {
        // It begins as fast as it ran.
        const float seconds = speed == 0 ? 0 : 2 * (rest - x) / speed;
        SlideTo(nearest, std::clamp(seconds, kSnapSeconds, 3 * kSnapSeconds));
    }

    if (x != scaledAt_) ScaleCards();
    // During a slide its goal counts, so the cards it passes on the way aren't reported.
    const int chosen = slide_.Running() ? goal_ : nearest;
    if (chosen != selected_) Select(chosen);
}
