// Arrows that run along a way over the map: the one a hero is drawn, or the one a newcomer shall draw him.
#pragma once

#include "engine/assets/Assets.h"
#include "engine/render/Drawable.h"
#include "engine/scene/SceneObject.h"
#include "screens/battle/common/Scale.h"

class WayMarks : public engine::Drawable {
public:
    WayMarks() { sortingOrder = field::kBars; }

    engine::Vec2 from, to;

    void Draw(engine::Painter& painter, const engine::Affine2& place, float alpha) override;

private:
    engine::SpritePtr step_ = engine::Assets::Current().Sprite("Field[step]");
};
