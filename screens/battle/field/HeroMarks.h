// Where a hero is told to go. While the player holds him one sees how far he strikes and how far he sees, and the way
// to the finger; then a flag stands where he goes.
#pragma once

#include "battle/maze/units/HeroUnitC.h"
#include "engine/assets/Assets.h"
#include "engine/render/Drawable.h"
#include "engine/scene/SceneObject.h"
#include "screens/battle/field/PieceView.h"
#include "screens/battle/field/WayMarks.h"

class HeroMarks : public engine::Drawable {
public:
    static HeroMarks& Create(PieceView& hero, engine::SceneObject& parent);

    void Update() override;
    void Draw(engine::Painter& painter, const engine::Affine2& place, float alpha) override;

private:
    engine::SpritePtr reach_ = engine::Assets::Current().Sprite("Field[reach]");
    engine::SpritePtr sight_ = engine::Assets::Current().Sprite("Field[dashes]");
    engine::Ref<PieceView> piece_;
    engine::Ref<maze::HeroUnitC> hero_;
    engine::Ref<engine::SceneObject> flag_;
    engine::Ref<WayMarks> way_;  // to the finger
    engine::Vec2 end_;
};
