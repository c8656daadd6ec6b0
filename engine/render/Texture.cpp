/*
 * Brings pictures to the graphics card, at once or when they are first asked for, and counts their
 * bytes. Ready stamps a texture with the time of the frame and, while it has no handle, calls
 * Arrive, which starts the reading and uploads in a later call if need be. BeginFrame frees what
 * was long unused, changes one texture to the wanted size and only then moves the time on.
 * AnyMissing compares with that same time, so ask it after painting and before the next
 * BeginFrame.
 */
#include "engine/render/Texture.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <chrono>
#include <stdexcept>
#include <utility>

#include "engine/base/Log.h"
#include "engine/time/Clock.h"

namespace engine {
namespace {

// Who goes back and forth between two screens shouldn't wait for their pictures each time.
constexpr double kSecondsUnused = 60;
// Up to so many bytes are brought to the graphics card together.
constexpr size_t kLittle = 4 << 20;

// Each pixel is the average of four. Much faster than having a driver without a card do it.
Bitmap Halved(const Bitmap& from) {
    Bitmap half{from.width / 2, from.height / 2, {}};
    const size_t row = static_cast<size_t>(from.width) * 4;
    half.pixels.resize(row / 2 * static_cast<size_t>(half.height));
    const uint8_t* pixels = from.pixels.data();
    uint8_t* out = half.pixels.data();
    for (int y = 0; y < half.height; ++y, pixels += 2 * row) {
        for (size_t x = 0; x + 7 < row; x += 8, out += 4) {
            for (size_t part = x; part < x + 4; ++part) {
                const int sum = pixels[part] + pixels[part + 4] + pixels[part + row] + pixels[part + row + 4];
                // Adding 2 rounds to the nearest: a sum of 7 gives 2, not 1. Premultiplied colours
                // can be averaged like this, as transparent pixels add none.
                out[part - x] = static_cast<uint8_t>((sum + 2) / 4);
            }
        }
    }
    return half;
}

}  // namespace

std::vector<Bitmap> WithSmallerCopies(Bitmap picture) {
    std::vector<Bitmap> copies;
    copies.push_back(std::move(picture));
    // Both halvings must come out even: 512 gives 256 and 128. Otherwise the picture stays alone,
    // and Upload keeps its full size.
    if (copies[0].width % 4 == 0 && copies[0].height % 4 == 0) {
        copies.push_back(Halved(copies[0]));
        copies.push_back(Halved(copies[1]));
    }
    return copies;
}

Texture::Texture(int width, int height, const uint8_t* pixels) : width_(width), height_(height) {
    const size_t size = static_cast<size_t>(width) * static_cast<size_t>(height) * 4;
    Upload(WithSmallerCopies({width, height, {pixels, pixels + size}}));
}

Texture::Texture(int width, int height) : width_(width), height_(height) {
    Begin();
    for (const GLenum part : {GL_TEXTURE_SWIZZLE_R, GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B, GL_TEXTURE_SWIZZLE_A}) {
        // All four channels read the one byte, so coverage 128 is premultiplied white, half
        // transparent.
        glTexParameteri(GL_TEXTURE_2D, part, GL_RED);
    }
    const std::vector<uint8_t> clear(static_cast<size_t>(width) * static_cast<size_t>(height));
    glTexImage2D(GL_TEXTURE_2D, 0, GL_R8, width, height, 0, GL_RED, GL_UNSIGNED_BYTE, clear.data());
    bytesKept_ += bytes_ = clear.size();
    bytesUploaded_ += clear.size();
}

Texture::Texture(const std::vector<Bitmap>& copies) : width_(copies[0].width), height_(copies[0].height) {
    Upload(copies);
}

Texture::Texture(int width, int height, std::function<Reading()> read)
    : width_(width), height_(height), read_(std::move(read)) {}

bool Texture::Arrive() const {
    if (!reading_.valid()) {
        reading_ = read_();
        // Listed only once: Arrive runs only without a handle, and BeginFrame drops the reading
        // along with the entry.
        fromFiles_.push_back(this);
    }
    if (!IsRead() || (!neverMissing && arrived_)) return false;
    UploadRead();
    // Checked after the upload, so a frame may go over: of full-size pages of 512 by 512 with
    // copies, 1376256 bytes each, the fourth is the last.
    arrived_ = bytesUploaded_ > kLittle;
    return true;
}

bool Texture::IsRead() const {
    // Only looks, without waiting; with neverMissing it is get in UploadRead that waits.
    return neverMissing || reading_.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

void Texture::UploadRead() const {
    try {
        Upload(reading_.get());
    } catch (const std::exception& error) {
        log::Error("{}", error.what());
        // One transparent pixel gives it a handle, so a picture that can't be read isn't tried
        // again in each frame.
        Upload({{1, 1, std::vector<uint8_t>(4)}});
    }
    reading_ = {};
}

void Texture::Begin() const {
    glGenTextures(1, &handle_);
    glBindTexture(GL_TEXTURE_2D, handle_);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    // Rows of one-byte pixels may have any length, while OpenGL expects multiples of four bytes by
    // default.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
}

void Texture::Upload(const std::vector<Bitmap>& copies) const {
    Begin();
    copies_ = static_cast<int>(copies.size());
    largest_ = copies_ > 1 && halfSize_ ? 1 : 0;
    if (copies_ > 1) glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_BASE_LEVEL, largest_);
    // Without this limit the card would expect copies down to a single pixel and treat the texture
    // as incomplete.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL, copies_ - 1);
    for (int level = largest_; level < copies_; ++level) {
        const Bitmap& copy = copies[static_cast<size_t>(level)];
        glTexImage2D(GL_TEXTURE_2D, level, GL_RGBA8, copy.width, copy.height, 0, GL_RGBA,
                     GL_UNSIGNED_BYTE, copy.pixels.empty() ? nullptr : copy.pixels.data());
        bytes_ += static_cast<size_t>(copy.width) * static_cast<size_t>(copy.height) * 4;
        bytesUploaded_ += copy.pixels.size();
    }
    bytesKept_ += bytes_;
}

bool Texture::AnyMissing() {
    return !neverMissing && std::ranges::any_of(fromFiles_, [](const Texture* texture) {
        return texture->lastAsked_ == now_ && (texture->reading_.valid() || texture->HasOtherSize());
    });
}

void Texture::SetHalfSize(bool half) {
    if (half == std::exchange(halfSize_, half)) return;
    // Back to the size that it still has.
    for (const Texture* texture : fromFiles_) {
        // Left in place, a reading for the other size would keep AnyMissing true, as ChangeOneSize
        // no longer picks the texture. One without a handle still needs its reading.
        if (texture->handle_) texture->reading_ = {};
    }
}

bool Texture::ChangeOneSize() {
    const auto shown = std::ranges::find_if(
        fromFiles_, [](const Texture* texture) { return texture->lastAsked_ == now_ && texture->HasOtherSize(); });
    if (shown == fromFiles_.end()) return false;
    const Texture& texture = **shown;
    if (!texture.reading_.valid()) texture.reading_ = texture.read_();
    if (!texture.IsRead()) return false;
    texture.Free();
    texture.UploadRead();
    return true;
}

// Freeing twice takes nothing off the count, and OpenGL ignores handle 0, so a texture that never
// arrived may come here too.
void Texture::Free() const {
    glDeleteTextures(1, &handle_);
    handle_ = 0;
    bytesKept_ -= std::exchange(bytes_, 0);
}

void Texture::BeginFrame() {
    std::erase_if(fromFiles_, [](const Texture* texture) {
        if (texture->stays_ || now_ - texture->lastAsked_ < kSecondsUnused) return false;
        texture->Free();
        texture->reading_ = {};
        return true;
    });
    // Before ChangeOneSize, so that its upload counts for the frame that begins. If it uploads,
    // Arrive brings nothing more in this frame, unless neverMissing is set.
    bytesUploaded_ = 0;
    arrived_ = ChangeOneSize();
    // Only now: after a long sleep what was shown last is still needed.
    now_ = SecondsSinceStart();
}

Texture::~Texture() {
    std::erase(fromFiles_, this);
    Free();
}

void Texture::Copy(const Texture& from, int fromX, int fromY, int width, int height, int x, int y) {
    GLint before = 0;
    glGetIntegerv(GL_READ_FRAMEBUFFER_BINDING, &before);
    GLuint reader = 0;
    glGenFramebuffers(1, &reader);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, reader);
    glBindTexture(GL_TEXTURE_2D, handle_);
    for (int level = largest_; level < copies_; ++level) {
        glFramebufferTexture2D(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, from.handle_, level);
        // Each level halves all numbers: 8 becomes 4, then 2. Multiples of four stay whole.
        glCopyTexSubImage2D(GL_TEXTURE_2D, level, x >> level, y >> level, fromX >> level, fromY >> level,
                            width >> level, height >> level);
    }
    glBindFramebuffer(GL_READ_FRAMEBUFFER, static_cast<GLuint>(before));
    glDeleteFramebuffers(1, &reader);
}

void Texture::Replace(int x, int y, int width, int height, const uint8_t* coverage) {
    glBindTexture(GL_TEXTURE_2D, handle_);
    // Rows lie without gaps, and one byte a pixel fits only a texture made for coverage.
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, width, height, GL_RED, GL_UNSIGNED_BYTE, coverage);
}

}  // namespace engine
