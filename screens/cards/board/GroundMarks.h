// What lies on the ground of a fight, under everybody's feet: the treant's grass, the mycelium's mushrooms, and where
// stones are about to fall.
#pragma once

#include <vector>

#include "engine/render/Drawable.h"
#include "screens/cards/board/Ground.h"

class GroundMarks : public engine::Drawable {
public:
    void Show(const ground::Ground& map) { map_ = &map; }
    void Draw(engine::Painter& painter, const engine::Affine2& place, float alpha) override;

private:
    void DrawRing(engine::Painter& painter, const engine::Affine2& place, engine::Vec2 at, float radius,
                  float alpha) const;

    const ground::Ground* map_ = nullptr;
};
