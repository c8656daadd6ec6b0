// The numbers and words that rise over the fight. Blows of a moment that fall on one place are added up, so that a
// crowd's blows can still be read.
#pragma once

#include <string>
#include <vector>

#include "battle/common/Happening.h"
#include "engine/render/Drawable.h"
#include "engine/render/Sprite.h"
#include "engine/text/TextLayout.h"

class FloatingTexts : public engine::Drawable {
public:
    // What the player's own suffer is written in another colour.
    void Say(const battle::Happening& said, bool ours);

    void Update() override;
    void Draw(engine::Painter& painter, const engine::Affine2& place, float alpha) override;

private:
    struct Text {
        std::string word;
        int number = 0;  // behind the word; 0 for none
        engine::Vec2 at;
        engine::Color color;
        float size = 1, age = 0;
        engine::SpritePtr icon;
        engine::TextStyle style;
        engine::TextLayout layout;
    };
    static void LayOut(Text& text);

    std::vector<Text> texts_;
};
