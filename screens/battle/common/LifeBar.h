// How much life somebody has left: what he just lost lingers for a moment in white, and a shield lies beyond his life.
#pragma once

#include "engine/assets/Assets.h"
#include "engine/render/Drawable.h"
#include "engine/scene/SceneObject.h"
#include "screens/battle/common/Scale.h"

class LifeBar : public engine::Drawable {
public:
    LifeBar() { sortingOrder = 2; }

    // In units of the map.
    float width = 1.6f, height = 0.22f;
    engine::Vec2 offset;
    engine::Color color;
    bool shown = false;

    // Both are parts of one.
    void Show(float life, float shield = 0);

    void OnAttached() override { Owner().layer = field::kSignLayer; }
    void Update() override;
    void Draw(engine::Painter& painter, const engine::Affine2& place, float alpha) override;

protected:
    engine::SpritePtr plain_ = engine::Assets::Current().Sprite("Field[bar]");

private:
    float left_ = 1, shield_ = 0, delayed_ = 1;
    float wait_ = 0;
};
