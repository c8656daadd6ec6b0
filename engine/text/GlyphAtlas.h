// Keeps every glyph that was drawn as a picture on the graphics card, in each size it was drawn in, so that letters
// are as sharp as the window allows. Pages are added as they fill up.
#pragma once

#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/render/Shelves.h"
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
    struct Page {
        std::unique_ptr<Texture> texture;
        Shelves shelves;
    };
    struct Room {
        Texture& page;
        Shelves::Place place;
    };
    Picture Make(uint32_t glyph, const Style& style);
    Room RoomFor(int width, int height);

    std::unordered_map<uint64_t, Picture> pictures_;
    std::vector<Page> pages_, oldPages_;
};

}  // namespace engine
