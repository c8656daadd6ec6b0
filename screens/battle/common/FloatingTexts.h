// The numbers and words that rise over the fight. Blows of a moment that fall on one place are added up, so that a
// crowd's blows can still be read; all else stands above each other.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/render/Drawable.h"
#include "engine/render/Sprite.h"
#include "engine/text/TextLayout.h"

class FloatingTexts : public engine::Drawable {
public:
    // With a picture before it if there is one, such as "ItemIcon[kuangshi]".
    void Say(std::string_view said, engine::Vec2 at, engine::Color color, float size = 1, const std::string& icon = {});

    void Update() override;
    void Draw(engine::Painter& painter, const engine::Affine2& place, float alpha) override;

private:
    struct Text {
        std::string word;
        int number = 0;  // behind the word; 0 for none
        engine::Vec2 at;
        engine::Color color;
        float size = 1, age = 0;
        float above = 0;  // so far over its place it began, where others were written
        engine::SpritePtr icon;
        engine::TextStyle style;
        engine::TextLayout layout;

        float Height() const;
    };
    static void LayOut(Text& text);
    void MakeRoom(Text& text) const;

    std::vector<Text> texts_;
};
