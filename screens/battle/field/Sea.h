// The water around the lands: little waves that come and go wherever the player looks.
#pragma once

#include "engine/render/Drawable.h"
#include "engine/render/Sprite.h"

class Sea : public engine::Drawable {
public:
    // Cameras show the water in this colour.
    static constexpr engine::Color water = engine::Color::Hex(0x35a0bf);

    void Draw(engine::Painter& painter, const engine::Affine2& place, float alpha) override;
};
