// Keeps every glyph that was drawn as a picture on the graphics card, in each size it was drawn in, so that letters
// are as sharp as the window allows. Pages are added as they fill up.
#pragma once

#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/render/Texture.h"
#include "engine/text/Font.h"

namespace engine {

class GlyphAtlas {
public:
    struct Style {
        TextFont font;
        bool bold;
        float pixelSize;
        // How many pixels it is fattened, for an outline, and softened, for a shadow.
        float grow = 0;
        int blur = 0;
    };
    struct Picture {
        const Texture* texture = nullptr;  // none for blanks
        Rect uv;
        Rect area;  // in pixels, from where the glyph stands on its line; y up
    };

    // Valid until the picture on the screen is finished.
    const Picture& Find(uint32_t glyph, const Style& style);

private:
    struct Shelf {
        size_t page;
        int y, height, usedWidth;
    };
    Picture Make(uint32_t glyph, const Style& style);
    Shelf& RoomFor(int width, int height);

    std::unordered_map<uint64_t, Picture> pictures_;
    std::vector<std::unique_ptr<Texture>> pages_, oldPages_;
    std::vector<Shelf> shelves_;
    int nextShelfY_ = 0;
};

}  // namespace engine
