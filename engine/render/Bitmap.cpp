/*
 * Reads and writes PNG files with libpng's simplified interface, as RGBA whatever the file itself
 * holds. Both loaders share Load, which can stop after the header. Libpng notes a failure in its
 * png_image, and that becomes an exception here.
 */
#include "engine/render/Bitmap.h"

#include <fmt/format.h>
#include <png.h>

#include <stdexcept>

namespace engine {

namespace {

Bitmap Load(const std::string& path, bool withPixels) {
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    Bitmap bitmap;
    if (png_image_begin_read_from_file(&png, path.c_str())) {
        // Must be set before PNG_IMAGE_SIZE, which reckons with it: 10 by 20 pixels need 800
        // bytes.
        png.format = PNG_FORMAT_RGBA;
        bitmap.width = static_cast<int>(png.width);
        bitmap.height = static_cast<int>(png.height);
        if (withPixels) {
            bitmap.pixels.resize(PNG_IMAGE_SIZE(png));
            png_image_finish_read(&png, nullptr, bitmap.pixels.data(), 0, nullptr);
        }
        // Needed when the pixels are not read, since only finishing the read would free libpng's
        // state by itself.
        png_image_free(&png);
    }
    // Asked once for both steps, the header and the pixels. The message is part of png and
    // outlasts the free.
    if (PNG_IMAGE_FAILED(png)) throw std::runtime_error(fmt::format("\"{}\" can't be read: {}", path, png.message));
    return bitmap;
}

}  // namespace

Bitmap LoadPng(const std::string& path) {
    return Load(path, true);
}

Bitmap LoadPngSize(const std::string& path) {
    return Load(path, false);
}

// The pixels must hold width * height * 4 bytes without gaps between rows; libpng can't check
// that.
void SavePng(const Bitmap& bitmap, const std::string& path) {
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    png.width = static_cast<png_uint_32>(bitmap.width);
    png.height = static_cast<png_uint_32>(bitmap.height);
    png.format = PNG_FORMAT_RGBA;
    // Writes faster, for a somewhat larger file.
    png.flags = PNG_IMAGE_FLAG_FAST;
    if (!png_image_write_to_file(&png, path.c_str(), 0, bitmap.pixels.data(), 0, nullptr)) {
        throw std::runtime_error(fmt::format("\"{}\" can't be written: {}", path, png.message));
    }
}

}  // namespace engine
