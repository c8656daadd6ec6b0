// One picture of an atlas, as the artists named it. Rules compare the name, so it stays with the picture.
#pragma once

#include <memory>
#include <string>

#include "engine/base/Math.h"
#include "engine/render/Texture.h"

namespace engine {

struct Sprite {
    std::string name;
    std::shared_ptr<const Texture> texture;
    Rect uv;    // 0..1 on the texture; y counts from the top row down
    Vec2 size;  // in UI units
    Vec2 pivot{0.5f, 0.5f};
    // Around its pivot.
    Rect Area() const { return {-size.x * pivot.x, -size.y * pivot.y, size.x, size.y}; }
    // What keeps its size when the picture is stretched: left, bottom, right, top, in UI units.
    struct Border {
        float left = 0, bottom = 0, right = 0, top = 0;
        bool operator==(const Border&) const = default;
    } border;
};

using SpritePtr = std::shared_ptr<const Sprite>;

}  // namespace engine
