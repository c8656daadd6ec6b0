// Who comes this year, as they wait at the far side of the field while the player still plays his cards.
#pragma once

#include <optional>
#include <vector>

#include "engine/render/Drawable.h"
#include "screens/cards/board/Ground.h"
#include "screens/cards/board/PieceArt.h"

class ComingArmy : public engine::Drawable {
public:
    // How the next of them waited, in the order in which the rules call them; none once all have gone.
    std::optional<ground::Stand> NextWaiting();

    void Update() override;
    void Draw(engine::Painter& painter, const engine::Affine2& place, float alpha) override;

private:
    void LineUp();

    struct Piece {
        PieceLook look;
        int stand;
        engine::Vec2 at;
    };
    std::vector<Piece> pieces_;
    // The same, those behind first.
    std::vector<const Piece*> drawn_;
    float size_ = 1;
    size_t gone_ = 0;
    float grey_ = 0;
    int year_ = 0;
};
