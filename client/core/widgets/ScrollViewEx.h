// A row of large cards of which one is chosen: stages, kings. The chosen one stands in the middle and is the largest;
// wherever the player lets go, the nearest card comes to rest there. The template Carousel wears it. Put the cards into
// its content, then call Init:
//
//     cards.Init([this](int index) { ShowStage(index); }, firstOpenStage);
//     OnTap("RightBtn", [&cards] { cards.SnapMove(1); });
#pragma once

#include <functional>
#include <vector>

#include "engine/time/Tween.h"
#include "engine/ui/ScrollView.h"

// Sits on the object of the scroll view.
class ScrollViewEx : public engine::Component {
public:
    // Between two cards.
    float gridSpace = 20;
    // How large a card is half a view away from the middle; 1 keeps all alike.
    float edgeScale = 0.5f;

    static void Fields(auto&& field) {
        field("gridSpace", &ScrollViewEx::gridSpace);
        field("edgeScale", &ScrollViewEx::edgeScale);
    }

    // Takes what is active in the content, all of one size, and begins with this one. The handler hears of that too,
    // and then of every other that comes to the middle.
    void Init(std::function<void(int index)> onSelectGridChanged = {}, int first = 0);
    // So many cards on; it stops at either end.
    void SnapMove(int offset);
    int CurSelectIndex() const { return selected_; }

    void LateUpdate() override;
    // The card that was tapped comes to the middle.
    void OnPointerClick(engine::PointerEvent& event) override;

private:
    void PlaceCards(int chosen);
    void ScaleCards();
    void Select(int index);
    void SlideTo(int index, float seconds);
    // Where it comes to rest by itself: two quick taps go two cards on.
    int Destination() const { return slide_.Running() ? goal_ : selected_; }
    int NearestTo(float contentX) const;

    std::function<void(int)> onSelectGridChanged_;
    std::vector<engine::Ref<engine::RectTransform>> cards_;
    float step_ = 1;
    int selected_ = 0;
    int goal_ = 0;  // of the slide
    bool runs_ = false;
    engine::Tween slide_;
    float viewWidth_ = 0, scaledAt_ = 0;
};
