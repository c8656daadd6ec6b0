// Makes long texts and other bytes small, in the zlib format.
#pragma once

#include <string>
#include <string_view>

namespace engine {

std::string Compress(std::string_view bytes);

// Throws std::invalid_argument for what Compress could not have written.
std::string Decompress(std::string_view bytes);

}  // namespace engine
