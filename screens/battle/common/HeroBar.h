// A hero's life, level and experience, over his head and over everybody else.
#pragma once

#include "engine/text/TextLayout.h"
#include "screens/battle/common/LifeBar.h"

class HeroBar : public LifeBar {
public:
    static HeroBar& Create(engine::SceneObject& parent);

    void ShowLevel(int level, float experience);

    void Draw(engine::Painter& painter, const engine::Affine2& place, float alpha) override;

private:
    engine::SpritePtr badge_ = engine::Assets::Current().Sprite("Field[badge]");
    int level_ = 0;
    float experience_ = 0;
    engine::TextStyle style_;
    engine::TextLayout layout_;
};
