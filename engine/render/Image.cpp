/*
 * Reads and writes PNG files through libpng, with RGBA bytes in memory, and throws with the path
 * and libpng's message when that fails.
 */
#include "engine/render/Image.h"

#include <fmt/format.h>
#include <png.h>

#include <stdexcept>

namespace engine {

Image LoadPng(const std::string& path) {
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    Image image;
    if (png_image_begin_read_from_file(&png, path.c_str())) {
        png.format = PNG_FORMAT_RGBA;
        image.width = static_cast<int>(png.width);
        image.height = static_cast<int>(png.height);
        // The size depends on the format, which must be set before: 10 x 5 pixels in RGBA take 200
        // bytes.
        image.pixels.resize(PNG_IMAGE_SIZE(png));
        png_image_finish_read(&png, nullptr, image.pixels.data(), 0, nullptr);
    }
    // Checked once for both steps, since each leaves its error in png.
    if (PNG_IMAGE_FAILED(png)) throw std::runtime_error(fmt::format("\"{}\" can't be read: {}", path, png.message));
    return image;
}

void SavePng(const Image& image, const std::string& path) {
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    png.width = static_cast<png_uint_32>(image.width);
    png.height = static_cast<png_uint_32>(image.height);
    png.format = PNG_FORMAT_RGBA;
    png.flags = PNG_IMAGE_FLAG_FAST;
    if (!png_image_write_to_file(&png, path.c_str(), 0, image.pixels.data(), 0, nullptr)) {
        throw std::runtime_error(fmt::format("\"{}\" can't be written: {}", path, png.message));
    }
}

}  // namespace engine
