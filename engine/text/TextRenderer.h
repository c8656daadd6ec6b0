// A text that stands in the world: a name above a town, the damage that rises from a struck unit.
#pragma once

#include <string>

#include "engine/render/Drawable.h"
#include "engine/text/TextLayout.h"

namespace engine {

class TextRenderer : public Drawable, public TextStyle {
public:
    std::string text;
    Color color;
    // The area the text is set in, around the object's origin, in the same units as the font size.
    Vec2 area{400, 100};
    // Letters this many units large are one world unit large.
    float pixelsPerUnit = 100;

    TextRenderer() { align = TextAlign::Center; }

    static void Fields(auto&& field) {
        Drawable::Fields(field);
        TextStyle::Fields(field);
        field("text", &TextRenderer::text);
        field("color", &TextRenderer::color);
        field("area", &TextRenderer::area);
        field("pixelsPerUnit", &TextRenderer::pixelsPerUnit);
    }

    void Draw(Painter& painter, const Affine2& place, float alpha) override;

private:
    // Set anew only when something of it changed.
    TextLayout layout_;
    std::string laidOutText_;
    TextStyle laidOutStyle_;
    Vec2 laidOutArea_;
};

}  // namespace engine
