/*
 * Turns a ring of cards seen from the side. Fingers, Glide and MoveIndex change only the angle
 * turned_ and the chosen index_; Update then draws each card's place towards its spot on the ring,
 * and Show turns places into position, order, size and alpha. Inite must run after the RowList is
 * filled, and again when its rows change.
 */
#include "client/core/widgets/ScrollRoundView.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/assets/RowList.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/PointerListeners.h"

using namespace engine;

namespace {

constexpr float inDegrees = 180 / std::numbers::pi_v<float>;

}  // namespace

void ScrollRoundView::Awake() {
    auto& finger = Owner().GetOrAdd<DragListener>();
    // The front of the ring stays below the finger.
    finger.drag.Set([this](const PointerEvent& event) {
        if (radius_ <= 0) return;
        // An arc divided by its radius is the angle: 24 to the right at radius 240 is 0.1 radians,
        // so the ring turns by about -5.7 degrees.
        const float degrees = -event.delta.x / radius_ * inDegrees;
        pulled_ += degrees;
        Turn(degrees);
    });
    finger.begin.Set([this](const PointerEvent&) {
        held_ = true;
        pulled_ = speed_ = 0;
    });
    finger.end.Set([this](const PointerEvent&) { held_ = false; });
}

void ScrollRoundView::Inite() {
    const auto& rows = *Owner().Get<RowList>();
    cards_.clear();
    if (rows.Count() == 0) return;
    gapAngle_ = 360 / static_cast<float>(rows.Count());
    index_ = std::min(index_, static_cast<int>(rows.Count()) - 1);
    radius_ = radiusMult * RectTransform::Of(rows.Row(0)->Owner())->Width();
    // Sets the angle from the new gap and index before PlaceOf uses it, so the cards start in
    // their places instead of flying there.
    Rest();
    for (size_t i = 0; i < rows.Count(); ++i) {
        auto& rect = *RectTransform::Of(rows.Row(i)->Owner());
        rect.SetAnchor({0.5f, 0.5f});
        rect.SetPivot({0.5f, 0.5f});
        cards_.push_back({rect, PlaceOf(i)});
    }
    Show();
}

void ScrollRoundView::MoveIndex(int offset) {
    if (cards_.empty()) return;
    const int count = static_cast<int>(cards_.size());
    // The second modulo brings negative results back into range: from card 0 of 5, one back is -1,
    // then 4.
    index_ = ((index_ + offset) % count + count) % count;
    Rest();
}

void ScrollRoundView::Turn(float degrees) {
    if (cards_.empty()) return;
    turned_ = std::fmod(std::fmod(turned_ + degrees, 360.0f) + 360, 360.0f);
    // The modulo closes the ring: with 5 cards 72 degrees apart, 340 degrees rounds to 5, which is
    // card 0 again.
    index_ = static_cast<int>(std::nearbyint(turned_ / gapAngle_)) % static_cast<int>(cards_.size());
}

void ScrollRoundView::Rest() {
    speed_ = 0;
    turned_ = gapAngle_ * static_cast<float>(index_);
}

void ScrollRoundView::Glide(float seconds) {
    constexpr float damping = 0.95f, slowest = 12;
    if (seconds <= 0) return;
    // Not every frame hears of a finger on its way.
    if (pulled_ != 0) {
        // The drag has already turned the ring, so this only measures its speed and empties
        // pulled_ for the next frame.
        speed_ = std::exchange(pulled_, 0.0f) / seconds;
        return;
    }
    // Loses 5% in each sixtieth of a second, whatever the frame rate. It fades under a resting
    // finger too, so a ring held still before release does not glide on.
    speed_ *= std::pow(damping, seconds * 60);
    if (held_) return;
    if (std::abs(speed_) > slowest)
        Turn(speed_ * seconds);
    else
        Rest();
}

Vec2 ScrollRoundView::PlaceOf(size_t card) const {
    // The -90 puts the chosen card at the bottom of the circle, where y is -radius_: nearest to
    // the player.
    const float angle = (gapAngle_ * static_cast<float>(card) - 90 - turned_) / inDegrees;
    return Vec2{std::cos(angle), std::sin(angle)} * radius_;
}

void ScrollRoundView::Update() {
    const float seconds = World::Current().clock.UnscaledDeltaTime();
    Glide(seconds);
    const float step = std::clamp(seconds * del, 0.0f, 1.0f);
    for (size_t i = 0; i < cards_.size(); ++i) cards_[i].place += (PlaceOf(i) - cards_[i].place) * step;
    Show();
}

void ScrollRoundView::Show() {
    std::vector<const Card*> farthestFirst;
    for (const Card& card : cards_) {
        if (card.rect) farthestFirst.push_back(&card);
    }
    // Later siblings are drawn over earlier ones, so the nearest card comes last. A stable sort
    // keeps cards at equal depth from changing places.
    std::ranges::stable_sort(farthestFirst, std::greater{}, [](const Card* card) { return card->place.y; });
    for (size_t i = 0; i < farthestFirst.size(); ++i) {
        const Card& card = *farthestFirst[i];
        SceneObject& object = card.rect->Owner();
        if (object.SiblingIndex() != static_cast<int>(i)) object.SetSiblingIndex(static_cast<int>(i));
        // From 1 at the front to 0 at the back. Depth shows only in scale and alpha, as the
        // position below keeps y at 0.
        const float near = std::clamp((radius_ - card.place.y) / (2 * radius_), 0.0f, 1.0f);
        const float scale = Lerp(minScale_Alpha, 1, near);
        card.rect->SetAnchoredPosition({card.place.x, 0});
        object.transform().SetLocalScale({scale, scale, scale});
        object.GetOrAdd<CanvasGroup>().alpha = scale;
    }
}
