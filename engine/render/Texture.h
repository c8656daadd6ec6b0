// A picture on the graphics card: an atlas page, a glyph page. Colours are premultiplied with their alpha.
#pragma once

#include <cstdint>
#include <memory>

namespace engine {

class Texture {
public:
    // Rows from the top, four bytes a pixel: red, green, blue, alpha. Without pixels it begins transparent, and
    // Replace fills it bit by bit.
    Texture(int width, int height, const uint8_t* pixels);
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    int Width() const { return width_; }
    int Height() const { return height_; }
    uint32_t Handle() const { return handle_; }
    void Replace(int x, int y, int width, int height, const uint8_t* pixels);

private:
    int width_, height_;
    uint32_t handle_ = 0;
};

}  // namespace engine
