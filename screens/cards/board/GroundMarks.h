// What lies on the ground of a fight, under everybody's feet: the treant's grass, the mycelium's mushrooms, and where
// stones are about to fall.
#pragma once

#include <vector>

#include "battle/cards/fight/Fight.h"
#include "engine/render/Drawable.h"
#include "screens/cards/board/Ground.h"

class GroundMarks : public engine::Drawable {
public:
    void Show(const ground::Ground& map) { map_ = &map; }
    // Its ring is still seen for a moment.
    void Land(const cards::Stone& stone);

    void Update() override;
    void Draw(engine::Painter& painter, const engine::Affine2& place, float alpha) override;

private:
    void DrawRing(engine::Painter& painter, const engine::Affine2& place, const cards::Stone& stone, float alpha) const;
    void DrawGrass(engine::Painter& painter, const engine::Affine2& place, const cards::Grass& grass,
                   float alpha) const;

    struct Landed {
        cards::Stone stone;
        float age = 0;  // seconds
    };
    std::vector<Landed> landed_;
    const ground::Ground* map_ = nullptr;
};
