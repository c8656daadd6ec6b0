// Tells whether a file is the one it should be.
#pragma once

#include <filesystem>
#include <string>

namespace RQFramework {

// In lower-case hexadecimal digits, 64 and 32 of them.
std::string Sha256(const std::filesystem::path& file);
std::string FileMD5(const std::filesystem::path& file);

}  // namespace RQFramework
