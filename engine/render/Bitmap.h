// A picture in memory, and the PNG files it comes from or goes to.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace engine {

struct Bitmap {
    int width = 0, height = 0;
    // Rows from the top, four bytes a pixel: red, green, blue, alpha.
    std::vector<uint8_t> pixels;
};

// All throw std::runtime_error that names the file. Colours stay as they are in the file: those of atlas pages are
// premultiplied with their alpha. Any thread may load.
Bitmap LoadPng(const std::string& path);
// The picture's size, without its pixels.
Bitmap LoadPngSize(const std::string& path);
void SavePng(const Bitmap& bitmap, const std::string& path);

}  // namespace engine
