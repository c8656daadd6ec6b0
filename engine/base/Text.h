// Taking texts apart and putting numbers into them, the same way everywhere and whatever the device's language.
#pragma once

#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// "1:2:3" at ':' gives three parts, "" gives one empty part.
std::vector<std::string_view> Split(std::string_view text, char separator);

std::string Replaced(std::string text, std::string_view from, std::string_view to);

// The whole text must be a number; anything else throws std::invalid_argument that names the text.
int64_t ParseInt(std::string_view text);
double ParseFloat(std::string_view text);
// "3:-1:20" at ':' gives 3, -1 and 20. Each part must be a whole number that an int holds.
std::vector<int> ParseInts(std::string_view text, char separator);

// The value that EnumNames calls so; anything else throws std::invalid_argument that lists the names there are.
template <class T>
T ParseEnum(std::string_view text) {
    std::string known;
    for (size_t i = 0; const std::string_view name : EnumNames(T{})) {
        if (name == text) return static_cast<T>(i);
        known.append(i++ ? ", " : "").append(name);
    }
    throw std::invalid_argument("\"" + std::string(text) + "\" is none of: " + known);
}

// The shortest decimal form that reads back as the same number: 12.5, 7, 0.1.
std::string ShortNumber(float value);
std::string ShortNumber(double value);

// UTF-8: the characters of a text, and how many there are. Broken bytes count as one character each.
std::vector<std::string_view> Characters(std::string_view text);
size_t CharacterCount(std::string_view text);
// How long it is in UTF-16, where rare characters and emoji count twice.
size_t Utf16Length(std::string_view text);
char32_t DecodeCharacter(std::string_view character);

}  // namespace engine
