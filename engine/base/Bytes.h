// Bytes as hex digits, and numbers as bytes, the lowest first: for what travels over a network.
#pragma once

#include <concepts>
#include <cstddef>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>

namespace engine {

// "AF03": two upper-case digits a byte.
std::string ToHex(std::string_view bytes);
// Throws std::invalid_argument for anything but pairs of hex digits.
std::string HexToBytes(std::string_view digits);

// Both throw std::out_of_range when there is no room for the number.
template <std::integral T>
void WriteTo(std::string& bytes, size_t offset, T number) {
    if (offset > bytes.size() || bytes.size() - offset < sizeof number) throw std::out_of_range("WriteTo");
    auto rest = static_cast<std::make_unsigned_t<T>>(number);
    for (size_t i = 0; i < sizeof number; ++i, rest = static_cast<decltype(rest)>(rest >> 4 >> 4))
        bytes[offset + i] = static_cast<char>(rest & 0xFF);
}
template <std::integral T>
T ReadFrom(std::string_view bytes, size_t offset) {
    if (offset > bytes.size() || bytes.size() - offset < sizeof(T)) throw std::out_of_range("ReadFrom");
    std::make_unsigned_t<T> number = 0;
    for (size_t i = sizeof number; i-- > 0;)
        number = static_cast<decltype(number)>(number << 4 << 4 | static_cast<unsigned char>(bytes[offset + i]));
    return static_cast<T>(number);
}

}  // namespace engine
