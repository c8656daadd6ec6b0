// The player's cards in a row. A tap raises one and shows where it may go; pulled over the board it shrinks and the
// tile under the finger tells what it would do there; dropped, it is played or sold, or comes back. The one under the
// mouse pointer comes forward, so that a full hand can be read.
#pragma once

#include <functional>
#include <vector>

#include "battle/cards/board/Board.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Tween.h"
#include "engine/ui/PointerEvent.h"

// Where cards of this width stand in a row around 0: no farther apart than is good to see, and over each other when
// there is no room.
std::vector<float> PlacesInRow(size_t count, float cardWidth, float rowWidth);

class Hand : public engine::Component {
public:
    // Where cards are sold.
    engine::Ref<engine::SceneObject> sellHere;

    // The one that is raised or pulled; none for none.
    const config::Card* Chosen() const;
    bool Pulls() const { return static_cast<bool>(dragged_); }
    // The tile that it is over, if any.
    const cards::Tile* Over() const { return over_; }

    // Every card lies in the row again.
    void LetGo();

    void Update() override {
        Follow();
        PointAtCard();
    }
    void LateUpdate() override { Cover(); }

private:
    struct Slot {
        const config::Card* card;
        engine::Ref<engine::SceneObject> object;
        engine::Vec2 home;
        float tilt = 0;
        float visible = 1;
    };
    void Follow();
    void Deal(const config::Card& card);
    void LayOut();
    Slot* Of(const engine::SceneObject* card);
    // How much of it the next one leaves free, also while they slide; one that is pulled covers nobody.
    float Visible(const Slot& slot) const;
    void Cover();
    void Tap(engine::SceneObject& card);
    void Choose(Slot* slot);
    static void Return(Slot& slot);
    // Who covers whom.
    void Stack();
    void PointAtCard();
    void Begin(engine::SceneObject& card);
    void Drag(engine::SceneObject& card, engine::Vec2 finger);
    void MoveAside(engine::Vec2 now);
    void Drop(engine::SceneObject& card, engine::Vec2 finger);

    std::vector<Slot> slots_;
    engine::Ref<engine::SceneObject> chosen_, dragged_;
    // The mouse is over this one's face; the one that came forward for it.
    engine::Ref<engine::SceneObject> pointedAt_, forward_;
    const cards::Tile* over_ = nullptr;
    int dealt_ = 0;
    // The card that is pulled, and how far from the finger it is held.
    engine::Vec2 finger_;
    struct {
        engine::Vec2 now, to;
        engine::Tween moving;
    } aside_;
};
