#include "engine/render/Texture.h"

#include <epoxy/gl.h>

#include <vector>

namespace engine {

Texture::Texture(int width, int height, const uint8_t* pixels) : width_(width), height_(height) {
    glGenTextures(1, &handle_);
    glBindTexture(GL_TEXTURE_2D, handle_);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, pixels ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR);
    // Smaller copies keep what is far away from glittering. Beyond a quarter, neighbours on the page would run
    // together.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL, pixels ? 2 : 0);
    if (pixels) {
        glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, pixels);
        glGenerateMipmap(GL_TEXTURE_2D);
    } else {
        const std::vector<uint8_t> clear(static_cast<size_t>(width) * static_cast<size_t>(height) * 4);
        glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, clear.data());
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
