// Cards that stand in a ring, turn with the finger and glide on after it; the nearest one is chosen, and the ring comes
// to rest with it in front. The template Ring wears it. Fill it as a RowList, then call Inite:
//
//     ring.Inite();
//     OnTap("RightBtn", [&ring] { ring.MoveIndex(1); });
#pragma once

#include <vector>

#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"

class ScrollRoundView : public engine::Component {
public:
    // From the middle of the ring to a card, in widths of a card.
    float radiusMult = 1.2f;
    // How large and how clear the farthest card is.
    float minScale_Alpha = 0.3f;
    // How fast cards follow the ring.
    float del = 10;

    static void Fields(auto&& field) {
        field("radiusMult", &ScrollRoundView::radiusMult);
        field("minScale_Alpha", &ScrollRoundView::minScale_Alpha);
        field("del", &ScrollRoundView::del);
    }

    void Awake() override;
    void Update() override;

    // Takes the rows of its list.
    void Inite();
    // So many cards on, and round again after the last.
    void MoveIndex(int offset);
    int Index() const { return index_; }
    // By so many degrees; the nearest card is chosen meanwhile.
    void Turn(float degrees);
    // The chosen card comes to the front.
    void Rest();

private:
    struct Card {
        engine::Ref<engine::RectTransform> rect;
        // Across the screen, and away from it.
        engine::Vec2 place;
    };
    void Glide(float seconds);
    engine::Vec2 PlaceOf(size_t card) const;
    void Show();

    std::vector<Card> cards_;
    float gapAngle_ = 360, turned_ = 0, radius_ = 0;
    // While a finger holds it, and how fast it turns, in degrees a second: it glides on when it is let go.
    bool held_ = false;
    float pulled_ = 0, speed_ = 0;
    int index_ = 0;
};
