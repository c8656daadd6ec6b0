// What the lands of a battle lie in. Each chapter's map has its own: water with little waves, a desert, ice, lava, ink;
// and what stands or floats there beyond the lands.
#pragma once

#include <array>
#include <string>

#include "engine/render/Drawable.h"
#include "engine/render/Sprite.h"

class Sea : public engine::Drawable {
public:
    // The map's model, such as "MapSnow", and where its lands are.
    void Show(const std::string& model, engine::Rect map);

    void Draw(engine::Painter& painter, const engine::Affine2& place, float alpha) override;

private:
    void DrawThings(engine::Painter& painter, const engine::Affine2& place, engine::Rect seen, float alpha) const;

    engine::Rect map_;
    engine::Color waves_;
    engine::SpritePtr wave_;
    std::array<engine::SpritePtr, 2> things_;
};
