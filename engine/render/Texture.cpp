#include "engine/render/Texture.h"

#include <epoxy/gl.h>

#include <vector>

namespace engine {
namespace {

// Half as wide and high, each pixel the average of four. Much faster than having a driver without a card do it.
std::vector<uint8_t> Halved(const uint8_t* pixels, int width, int height) {
    const size_t row = static_cast<size_t>(width) * 4;
    std::vector<uint8_t> half(row / 2 * static_cast<size_t>(height / 2));
    uint8_t* out = half.data();
    for (int y = 0; y + 1 < height; y += 2, pixels += 2 * row) {
        for (size_t x = 0; x + 7 < row; x += 8, out += 4) {
            for (size_t part = x; part < x + 4; ++part) {
                const int sum = pixels[part] + pixels[part + 4] + pixels[part + row] + pixels[part + row + 4];
                out[part - x] = static_cast<uint8_t>((sum + 2) / 4);
            }
        }
    }
    return half;
}

}  // namespace

Texture::Texture(int width, int height, const uint8_t* pixels) : width_(width), height_(height) {
    glGenTextures(1, &handle_);
    glBindTexture(GL_TEXTURE_2D, handle_);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    const auto upload = [](int level, int levelWidth, int levelHeight, const uint8_t* from) {
        glTexImage2D(GL_TEXTURE_2D, level, GL_RGBA8, levelWidth, levelHeight, 0, GL_RGBA, GL_UNSIGNED_BYTE, from);
    };
    // Smaller copies keep what is far away from glittering. Beyond a quarter, neighbours on the page would run
    // together.
    const bool copies = pixels && width % 4 == 0 && height % 4 == 0;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, copies ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL, copies ? 2 : 0);
    if (!pixels) {
        const std::vector<uint8_t> clear(static_cast<size_t>(width) * static_cast<size_t>(height) * 4);
        upload(0, width, height, clear.data());
        return;
    }
    upload(0, width, height, pixels);
    if (copies) {
        const std::vector<uint8_t> half = Halved(pixels, width, height);
        upload(1, width / 2, height / 2, half.data());
        upload(2, width / 4, height / 4, Halved(half.data(), width / 2, height / 2).data());
    }
}

Texture::~Texture() {
    glDeleteTextures(1, &handle_);
}

void Texture::Replace(int x, int y, int width, int height, const uint8_t* pixels) {
    glBindTexture(GL_TEXTURE_2D, handle_);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels);
}

}  // namespace engine
