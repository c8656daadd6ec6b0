// All that flies in a fight or lies on the field for a moment: arrows, stones, the treant's grass, lightning, and where
// the castle is about to strike.
#pragma once

#include <vector>

#include "engine/render/Drawable.h"
#include "engine/render/Sprite.h"
#include "screens/cards/board/Ground.h"

class ShotsView : public engine::Drawable {
public:
    // `map` is the board's own.
    void Show(const ground::Ground& map) { map_ = &map; }
    void Flash(engine::Vec2 from, engine::Vec2 to, bool heals);
    // A stone or burst landed there, so large.
    void Ring(engine::Vec2 at, float radius);

    void Update() override;
    void Draw(engine::Painter& painter, const engine::Affine2& place, float alpha) override;

private:
    struct Bolt {
        engine::Vec2 from, to;
        bool heals;
        float age = 0;
    };
    struct Mark {
        engine::Vec2 at;
        float radius, age = 0;
    };
    void DrawRing(engine::Painter& painter, const engine::Affine2& place, const Mark& mark, float alpha) const;

    const ground::Ground* map_ = nullptr;
    std::vector<Bolt> bolts_;
    std::vector<Mark> rings_;
};
