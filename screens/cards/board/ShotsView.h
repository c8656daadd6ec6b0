// All that flies in a fight: arrows, stones and lightning.
#pragma once

#include <utility>
#include <vector>

#include "battle/cards/fight/Fight.h"
#include "engine/render/Drawable.h"
#include "engine/render/Sprite.h"
#include "screens/cards/board/Ground.h"

class UnitView;

class ShotsView : public engine::Drawable {
public:
    // `map` is the board's own.
    void Show(const ground::Ground& map) { map_ = &map; }
    // Of a lightning or beam. It goes with the piece; without one it stays at its place.
    struct End {
        engine::Ref<UnitView> piece;
        engine::Vec2 place;

        engine::Vec2 Seen() const;
        bool Fell() const;
    };
    void Flash(End from, End to, bool heals, float seconds);
    // Stones that fell since this was asked last. The mushrooms' bullets are too small to be told of.
    std::vector<cards::Stone> TakeFallen() { return std::exchange(fallen_, {}); }

    void Update() override;
    void Draw(engine::Painter& painter, const engine::Affine2& place, float alpha) override;

private:
    struct Bolt {
        End from, to;
        bool heals;
        float seconds, age = 0;
    };

    void Follow(const cards::Fight* fight);

    const ground::Ground* map_ = nullptr;
    std::vector<Bolt> bolts_;
    std::vector<cards::Stone> flying_, fallen_;
    double seen_ = 0;  // seconds of the fight, in the last picture
};
