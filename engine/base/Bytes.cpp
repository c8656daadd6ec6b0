/*
 * Turns bytes into hex digits and back.
 */
#include "engine/base/Bytes.h"

#include <fmt/format.h>

#include <charconv>

namespace engine {

std::string ToHex(std::string_view bytes) {
    std::string digits;
    // Without the cast, bytes from 0x80 up would be negative where char is signed.
    for (const char byte : bytes) digits += fmt::format("{:02X}", static_cast<unsigned char>(byte));
    return digits;
}

std::string HexToBytes(std::string_view digits) {
    if (digits.size() % 2 != 0)
        throw std::invalid_argument(fmt::format("The binary key cannot have an odd number of digits: {}", digits));
    std::string bytes;
    for (; !digits.empty(); digits.remove_prefix(2)) {
        unsigned char byte = 0;
        const char* end = digits.data() + 2;
        // The parser stops at the first character that is no hex digit: "4G" ends after the 4,
        // short of end, and is refused.
        if (std::from_chars(digits.data(), end, byte, 16).ptr != end)
            throw std::invalid_argument(fmt::format("no hex digits: {}", digits.substr(0, 2)));
        bytes += static_cast<char>(byte);
    }
    return bytes;
}

}  // namespace engine
