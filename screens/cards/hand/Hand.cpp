/*
 * Shows the cards the player holds as a fan, and turns taps and drags into orders. Follow matches
 * the slots to the hand of the run, LayOut gives each slot its home and tilt, and Return sends a
 * card back there. Three references say which card is out of the row: forward_ under the mouse,
 * chosen_ after a tap, dragged_ under a finger. Slots must stay in the order of the hand, because
 * Drop names the card to the rules by its slot's index.
 */
#include "screens/cards/hand/Hand.h"

#include <algorithm>
#include <cmath>

#include "client/core/SoundSystem.h"
#include "engine/anim/ParticleEffect.h"
#include "engine/assets/Assets.h"
#include "engine/scene/World.h"
#include "engine/time/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/PointerListeners.h"
#include "engine/ui/RectTransform.h"
#include "screens/cards/CardFace.h"
#include "screens/cards/CardRun.h"
#include "screens/cards/CardSounds.h"
#include "screens/cards/board/BoardView.h"

using namespace engine;
using cards::GamePhase;

namespace {

constexpr float cardWidth = 360, rowWidth = 1564;
constexpr float rises = 130, slides = 0.3f;
// Of the row's own scale: small enough to see the tile below it.
constexpr float pulledSize = 0.5f, raisedSize = 1.14f;

// The shorter way.
void Turn(SceneObject& card, float to, float seconds) {
    // Brings the angle into -180 to 180: a card that reads 355 degrees starts at -5 and turns 5
    // degrees to stand upright, not 355.
    const float from = std::remainder(card.transform().LocalRotation().EulerAngles().z, 360.0f);
    tween::Value<float>(
        from, to, seconds,
        [&card](float turn) {
            card.transform().SetLocalEuler({0, 0, turn});
        },
        &card)
        .SetUnscaled();
}

// By so many degrees, as it rises and more gently on its way back.
void Shake(SceneObject& card, float degrees) {
    // The face shakes inside the card, so this doesn't disturb the turn that Slide gives the card
    // itself. The rotation is reset because a shake that is cut short would leave the face
    // crooked.
    SceneObject& face = *card.Get<KeyList>()->Get<SceneObject>("face");
    tween::KillAll(face);
    face.transform().SetLocalRotation({});
    tween::ShakeRotation(face, {0, 0, degrees}, 1).SetUnscaled();
}

// Movement is bound to the RectTransform, size and turn to the card, so both are cleared first, or
// an older slide would pull against the new one. The new slide starts from wherever the card is
// now.
void Slide(SceneObject& card, Vec2 to, float turn, float size) {
    tween::KillAll(card);
    tween::KillAll(*RectTransform::Of(card));
    tween::MoveAnchored(*RectTransform::Of(card), to, slides).SetUnscaled();
    tween::Scale(card, size, slides).SetEase(Ease::OutBack).SetUnscaled();
    Turn(card, turn, slides);
}

}  // namespace

// Gives the middle of each card, counted from the middle of the row. What is left of the row is
// shared out as gaps of at most 60; a negative gap makes the cards overlap. With a width of 360
// and a row of 1564, three cards have a gap of 60 and lie at -420, 0 and 420. Five lack 256, so
// the gap is -64 and they lie 296 apart. One card gets no gap, which also avoids dividing by zero;
// none gives an empty list.
std::vector<float> PlacesInRow(size_t count, float width, float row) {
    constexpr float padding = 10, closest = 5, farthest = 60;
    std::vector<float> places;
    const auto cards = static_cast<float>(count);
    const float free = row - 2 * padding - cards * width;
    const float gap = count < 2 ? 0 : std::min(free / (cards - 1), free < (cards - 1) * closest ? closest : farthest);
    for (float i = 0; i < cards; ++i) places.push_back((i - (cards - 1) / 2) * (width + gap));
    return places;
}

const config::Card* Hand::Chosen() const {
    // A card being pulled counts before a raised one. If there is neither, the result is null.
    const SceneObject* one = dragged_ ? dragged_.Get() : chosen_ ? chosen_.Get() : nullptr;
    const auto slot = std::ranges::find_if(slots_, [&](const Slot& slot) { return one && slot.object.Get() == one; });
    return slot == slots_.end() ? nullptr : slot->card;
}

// Null if no slot has this card, so callers can pass what an empty reference gives. The pointer
// leads into slots_ and is good only until a slot is added or erased.
Hand::Slot* Hand::Of(const SceneObject* card) {
    const auto slot = std::ranges::find_if(slots_, [&](const Slot& slot) { return slot.object.Get() == card; });
    return slot == slots_.end() ? nullptr : &*slot;
}

// New cards come at the end; others may go at any place.
void Hand::Follow() {
    const auto hand = CardRun::Instance().Run().Held();
    bool changed = false;
    for (size_t i = 0; i < slots_.size();) {
        // On a mismatch the slot goes and `i` stays, so the next slot is held against the same
        // card. With slots A, B, C and a hand of A, C, D, B is removed, C then fits, and D is
        // dealt below. Slots beyond the end of the hand go too.
        if (i < hand.size() && slots_[i].card == hand[i]) {
            ++i;
            continue;
        }
        slots_[i].object->Destroy();
        slots_.erase(slots_.begin() + static_cast<ptrdiff_t>(i));
        changed = true;
    }
    // Not on the layer where a won year is cheered.
    if (slots_.size() < hand.size())
        RQFramework::SoundSystem::Instance().Play("cardDraw", RQFramework::SoundLayer::Game);
    // dealt_ counts within this batch, so that Deal lets each further card start farther out. Deal
    // adds a slot each time, which moves the index on and ends the loop.
    for (dealt_ = 0; slots_.size() < hand.size(); changed = true) Deal(*hand[slots_.size()]);
    if (changed) LayOut();
}

void Hand::Deal(const config::Card& card) {
    SceneObject& object = *Assets::Current().Instantiate("HandCard", &Owner());
    KeyList& keys = *object.Get<KeyList>();
    auto& face = *keys.Get<SceneObject>("face");
    ShowCardFace(*face.Get<KeyList>(), card, &CardRun::Instance().Run());
    // From the side, one after the other.
    RectTransform::Of(object)->SetAnchoredPosition({1500 + 300 * static_cast<float>(dealt_++), -80});
    // The listeners hold the card's object, not its slot: slots move in memory when others come or
    // go. Each handler finds the slot anew with Of.
    face.Get<ClickListener>()->click.Set([this, &object](PointerEvent&) { Tap(object); });
    // Fingers don't point.
    auto& pointer = face.GetOrAdd<HoverListener>();
    pointer.enter.Set([this, &face](const PointerEvent& event) {
        if (event.pointer == 0) pointedAt_ = face;
    });
    pointer.exit.Set([this, &face](const PointerEvent&) {
        // Where cards overlap, the next card may be entered before this one is left. Then the
        // newer one must stay.
        if (pointedAt_.Get() == &face) pointedAt_ = {};
    });
    auto& drag = *face.Get<DragListener>();
    drag.begin.Set([this, &object](PointerEvent&) { Begin(object); });
    drag.drag.Set([this, &object](PointerEvent& event) { Drag(object, event.position); });
    // A drag that is broken off must not play or sell the card, wherever the finger was.
    drag.end.Set([this, &object](PointerEvent& event) { event.cancelled ? LetGo() : Drop(object, event.position); });
    slots_.push_back({&card, object, {}});
}

void Hand::LayOut() {
    forward_ = {};
    const std::vector<float> places = PlacesInRow(slots_.size(), cardWidth, rowWidth);
    for (size_t i = 0; i < slots_.size(); ++i) {
        Slot& slot = slots_[i];
        const float fromMiddle = static_cast<float>(i) - static_cast<float>(slots_.size() - 1) / 2;
        // A fan that opens no wider the more there are.
        const float share = fromMiddle / std::max(static_cast<float>(slots_.size()) / 2, 2.5f);
        // With three cards the outer ones have a share of 1 / 2.5 = 0.4: they tilt by 2 degrees
        // and lie about 4 lower. With ten it is 4.5 / 5 = 0.9, so 4.5 degrees and about 21. The
        // share stays below 1 for any number of cards.
        slot.tilt = -5 * share;
        slot.home = {places[i], -26 * share * share};
    }
    Stack();
    for (Slot& slot : slots_) {
        // The pulled card follows the finger and the chosen one stays raised. Their new home
        // counts once they are sent back.
        if (slot.object.Get() != dragged_.Get() && slot.object.Get() != chosen_.Get()) Return(slot);
    }
}

// The share of its width that the next card leaves free, from 0 to 1. It goes by where the cards
// are now, not by their homes, so it also fits while they slide. A pulled card covers none in the
// row and is skipped.
float Hand::Visible(const Slot& slot) const {
    const SceneObject* const card = slot.object.Get();
    if (card == dragged_.Get() || card == chosen_.Get() || card == forward_.Get()) return 1;
    const auto at = [](const Slot& one) { return RectTransform::Of(*one.object)->AnchoredPosition().x; };
    for (const Slot* next = &slot + 1; next != slots_.data() + slots_.size(); ++next) {
        if (next->object.Get() != dragged_.Get()) return std::min(std::abs(at(*next) - at(slot)) / cardWidth, 1.0f);
    }
    return 1;
}

void Hand::Cover() {
    // One that was raised sinks back among the others, and is still seen above them.
    const float step = 2 * World::Current().clock.UnscaledDeltaTime() / slides;
    for (Slot& slot : slots_) {
        // Moves towards the wanted share by at most one step, so a full change from 0 to 1 takes
        // half the time of a slide, 0.15 seconds.
        const float visible = std::clamp(Visible(slot), slot.visible - step, slot.visible + step);
        if (std::exchange(slot.visible, visible) != visible)
            ShowCovered(*slot.object->Get<KeyList>()->Get<SceneObject>("face")->Get<KeyList>(), visible);
    }
}

void Hand::Return(Slot& slot) {
    Slide(*slot.object, slot.home, slot.tilt, 1);
}

void Hand::Stack() {
    // First the whole row in its order, so that each card lies over the one before it, then those
    // that stand out. The last one set lies on top: a pulled card covers all others.
    for (const Slot& slot : slots_) slot.object->SetLast();
    for (const auto& above : {chosen_, forward_, dragged_}) {
        if (above) above->SetLast();
    }
}

// By where the cards lie, not by what covers them: along a full hand one comes forward after the other.
void Hand::PointAtCard() {
    const EventSystem& events = EventSystem::Current();
    const Vec2 mouse = events.Mouse();
    if (dragged_ || events.Touches().contains(0)) return;
    Slot* under = nullptr;
    if (pointedAt_ && RectTransform::Of(*pointedAt_)->ContainsScreen(mouse)) {
        const RectTransform& row = *RectTransform::Of(Owner());
        const float x = row.ScreenToLocal(mouse).x - row.Area().Center().x;
        // Homes rise from left to right, so the last slot whose left edge is not beyond the mouse
        // wins. With five cards these edges are at -772, -476, -180 and so on: at x = -400 it is
        // the second. Left of them all, the first one counts. As homes don't move when a card
        // comes forward, the choice doesn't flicker.
        for (Slot& slot : slots_) {
            if (!under || slot.home.x - cardWidth / 2 <= x) under = &slot;
        }
        // The chosen one lies over all others and waits to be pulled.
        if (chosen_ && pointedAt_->Parent() == chosen_.Get()) under = Of(chosen_.Get());
    }
    const SceneObject* card = under ? under->object.Get() : nullptr;
    // Nothing changed, and a slide begun anew in every frame would hardly get anywhere.
    if (card == forward_.Get()) return;
    Slot* before = Of(forward_.Get());
    if (before && before->object.Get() != chosen_.Get()) Return(*before);
    forward_ = under ? under->object : Ref<SceneObject>();
    Stack();
    // The chosen card is already raised higher than this and only needed its place in the stack.
    if (!under || card == chosen_.Get()) return;
    Slide(*under->object, under->home + Vec2{0, 24}, 0, 1.06f);
}

// Raises this card and tells the board to mark what it would do; null puts the chosen one back and
// clears the marks. A card that had come forward is returned first, unless it is the one to be
// raised.
void Hand::Choose(Slot* slot) {
    Slot* forward = Of(forward_.Get());
    if (forward && forward != slot) Return(*forward);
    forward_ = {};
    if (chosen_ && (!slot || chosen_.Get() != slot->object.Get())) {
        if (Slot* before = Of(chosen_.Get())) {
            Return(*before);
            Shake(*before->object, 1);
        }
    }
    chosen_ = slot ? slot->object.Get() : nullptr;
    Stack();
    BoardView::Instance().Mark(slot ? slot->card : nullptr);
    if (!slot) return;
    Slide(*slot->object, slot->home + Vec2{0, rises}, 0, raisedSize);
}

void Hand::Tap(SceneObject& card) {
    Slot* slot = Of(&card);
    // While another finger pulls one, the board tells of that one alone. The second click of a double click would put
    // the card back before he could read it.
    if (!slot || dragged_ || EventSystem::Current().TapsAgain()) return;
    if (chosen_.Get() == &card) return Choose(nullptr);
    Play(CardSound::Select);
    Choose(slot);
    Shake(card, 10);
}

void Hand::Begin(SceneObject& card) {
    Slot* slot = Of(&card);
    // Past a panel he may read his cards, but not play them yet; and none behind the menu that opened under his finger.
    const CardRun& show = CardRun::Instance();
    // If the pull is refused here, dragged_ isn't set to this card, and Drag and Drop then ignore
    // it.
    if (!slot || show.Stopped() || show.Run().Phase() != GamePhase::CardUsage) return;
    // Another finger takes another card.
    if (Slot* const before = Of(dragged_.Get())) Return(*before);
    // Cleared before Choose, which would otherwise send this very card home and shake it.
    if (chosen_.Get() == &card) chosen_ = {};
    dragged_ = card;
    Choose(nullptr);
    over_ = nullptr;
    aside_.moving.Kill();
    aside_ = {};
    // Only after Choose: if the card had come forward, Choose has just started its slide home, and
    // that would pull it away from the finger. The board is marked last for the same reason, since
    // Choose clears the marks.
    tween::KillAll(card);
    tween::KillAll(*RectTransform::Of(card));
    tween::Scale(card, pulledSize, 0.12f).SetUnscaled();
    Turn(card, 0, 0.12f);
    BoardView::Instance().Mark(slot->card);
}

void Hand::Drag(SceneObject& card, Vec2 finger) {
    const Slot* slot = Of(&card);
    if (!slot || dragged_.Get() != &card) return;
    const cards::Tile* tile = BoardView::Instance().TileAt(finger);
    // Over the board it gives way, so that the tile can be seen.
    const Vec2 wanted = tile && tile->open ? Vec2{190, 150} : Vec2{};
    if (wanted != aside_.to) {
        aside_.to = wanted;
        aside_.moving.Kill();
        // Starts from the present offset, so the card doesn't jump when the finger leaves the tile
        // before it has given way fully.
        aside_.moving = tween::Value<Vec2>(
                            aside_.now, wanted, 0.15f, [this](Vec2 now) { MoveAside(now); }, this)
                            .SetUnscaled();
    }
    // Kept for the tween, which goes on moving the card aside while the finger rests.
    finger_ = finger;
    MoveAside(aside_.now);
    // Marks are worked out anew only when the finger reaches another tile. Begin has already
    // marked the board for no tile.
    if (tile == over_) return;
    over_ = tile;
    BoardView::Instance().Mark(slot->card, tile);
}

void Hand::MoveAside(Vec2 now) {
    aside_.now = now;
    // The tween may outlast the drag. Then the offset is noted and no card is moved.
    if (!dragged_) return;
    RectTransform& place = *RectTransform::Of(*dragged_);
    place.SetAnchoredPosition(place.Parent()->ScreenToLocal(finger_) - place.Parent()->Area().Center() + now);
}

void Hand::Drop(SceneObject& card, Vec2 finger) {
    Slot* slot = Of(&card);
    if (!slot || dragged_.Get() != &card) return;
    // From here on it is a card like the others, or Stack and LayOut would still treat it as
    // pulled.
    dragged_ = {};
    const auto place = static_cast<size_t>(slot - slots_.data());
    const cards::Tile* tile = std::exchange(over_, nullptr);
    CardRun& show = CardRun::Instance();
    const bool sells = sellHere && RectTransform::Of(*sellHere)->ContainsScreen(finger);
    const bool gone =
        sells ? show.Order([&](cards::Orders& orders) { return orders.SellCard(place); })
              : tile && show.Order([&](cards::Orders& orders) { return orders.PlayCard(place, tile->cell); });
    if (!gone) {
        // The battle may have begun while he held it.
        if (show.Run().Phase() == GamePhase::CardUsage) return Choose(slot);
        Return(*slot);
        return Stack();
    }
    BoardView::Instance().Mark(nullptr);
    if (sells) {
        ParticleEffect::Spawn("coins", &show.Hud(), {finger.x, finger.y, 0});
        RQFramework::SoundSystem::Instance().Play("GOLD", RQFramework::SoundLayer::UI);
    }
    card.Destroy();
    // Taken out by its index and not left to Follow, which can't tell equal cards apart: with A,
    // A, B and the first A played, it would keep the slot of the played card and remove the
    // second.
    slots_.erase(slots_.begin() + static_cast<ptrdiff_t>(place));
    Follow();
    // Follow lays the row out only when it changed something itself, and the gap has to close in
    // any case.
    LayOut();
}

// Ends a pull without an order: the card goes home, and Choose clears the board's marks and
// restores the stack.
void Hand::LetGo() {
    if (Slot* const held = Of(dragged_.Get())) Return(*held);
    dragged_ = {};
    over_ = nullptr;
    Choose(nullptr);
}
