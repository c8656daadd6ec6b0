/*
 * Splits, replaces, parses and prints texts, and walks through UTF-8. Numbers go through
 * from_chars and to_chars, which know no locale. Characters and CharacterCount both step by
 * LengthAt, so they agree on where a character ends, and Utf16Length decodes the pieces that
 * Characters cuts.
 */
#include "engine/base/Text.h"

#include <fmt/format.h>

#include <charconv>
#include <cmath>
#include <stdexcept>

namespace engine {
namespace {

template <class Number>
Number Parse(std::string_view text) {
    Number value{};
    const char* end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data(), end, value);
    // from_chars stops at the first character that does not fit, so "12a" is caught by stop and
    // not by error. Empty texts, leading spaces, a plus sign and numbers out of range are errors.
    if (error != std::errc() || stop != end) throw std::invalid_argument(fmt::format("\"{}\" is not a number", text));
    return value;
}

template <class Number>
std::string Shortest(Number value) {
    // Not scientific: a player reads 0.00001, not 1e-05.
    char buffer[512];
    // The longest double takes fewer than 400 characters in this form, so the buffer is large
    // enough for any finite value.
    const auto result = std::to_chars(buffer, buffer + sizeof buffer, value, std::chars_format::fixed);
    return std::string(buffer, result.ptr);
}

// Bytes after the first one of a character have the form 10xxxxxx.
bool Continues(char byte) {
    return (static_cast<unsigned char>(byte) & 0xC0) == 0x80;
}

// The text must not be empty. The result is at least 1, so loops that step by it come to an end.
size_t LengthAt(std::string_view text) {
    const auto lead = static_cast<unsigned char>(text[0]);
    // 0xC3 >> 5 is 6, so two bytes; a stray 0x80 fits no pattern and counts as one.
    const size_t length = lead < 0x80 ? 1 : lead >> 5 == 0x6 ? 2 : lead >> 4 == 0xE ? 3 : lead >> 3 == 0x1E ? 4 : 1;
    // For a character that is cut off or broken only its first byte is taken, and the next step
    // starts at the byte after it.
    if (length > text.size()) return 1;
    for (size_t i = 1; i < length; ++i) {
        if (!Continues(text[i])) return 1;
    }
    return length;
}

}  // namespace

std::vector<std::string_view> Split(std::string_view text, char separator) {
    std::vector<std::string_view> parts;
    size_t begin = 0;
    // The parts point into the text, which must outlive them. "a::b" gives "a", "" and "b", and a
    // separator at the end gives an empty last part.
    for (size_t end; (end = text.find(separator, begin)) != std::string_view::npos; begin = end + 1) {
        parts.push_back(text.substr(begin, end - begin));
    }
    parts.push_back(text.substr(begin));
    return parts;
}

std::string Replaced(std::string text, std::string_view from, std::string_view to) {
    // Goes on behind what was put in, so replacing "a" by "aa" does not find its own result again.
    for (size_t at = 0; (at = text.find(from, at)) != std::string::npos; at += to.size()) {
        text.replace(at, from.size(), to);
    }
    return text;
}

int64_t ParseInt(std::string_view text) {
    return Parse<int64_t>(text);
}
double ParseFloat(std::string_view text) {
    return Parse<double>(text);
}

std::vector<int> ParseInts(std::string_view text, char separator) {
    std::vector<int> numbers;
    // Parsed as int and not cut down from int64_t, so 3000000000 throws. An empty part throws too,
    // and so does an empty text.
    for (std::string_view part : Split(text, separator)) numbers.push_back(Parse<int>(part));
    return numbers;
}

std::string ShortNumber(float value) {
    return Shortest(value);
}
std::string ShortNumber(double value) {
    return Shortest(value);
}

std::vector<std::string_view> Characters(std::string_view text) {
    std::vector<std::string_view> characters;
    while (!text.empty()) {
        const size_t length = LengthAt(text);
        characters.push_back(text.substr(0, length));
        text.remove_prefix(length);
    }
    return characters;
}

size_t CharacterCount(std::string_view text) {
    size_t count = 0;
    for (; !text.empty(); ++count) text.remove_prefix(LengthAt(text));
    return count;
}

size_t Utf16Length(std::string_view text) {
    size_t length = 0;
    // Characters above 0xFFFF take a surrogate pair. A broken byte decodes to 0xFFFD and counts
    // once.
    for (std::string_view character : Characters(text)) length += DecodeCharacter(character) > 0xFFFF ? 2 : 1;
    return length;
}

// Expects one piece as Characters cuts it: the size alone tells the form, and the bytes that
// follow the first are not checked again.
char32_t DecodeCharacter(std::string_view character) {
    const auto byte = [&](size_t i) { return static_cast<char32_t>(static_cast<unsigned char>(character[i])); };
    switch (character.size()) {
        case 1:
            return byte(0) < 0x80 ? byte(0) : 0xFFFD;
        case 2:
            // 0xC3 0xA9 gives 0x03 << 6 | 0x29, which is 0xE9.
            return (byte(0) & 0x1F) << 6 | (byte(1) & 0x3F);
        case 3:
            return (byte(0) & 0x0F) << 12 | (byte(1) & 0x3F) << 6 | (byte(2) & 0x3F);
        case 4:
            return (byte(0) & 0x07) << 18 | (byte(1) & 0x3F) << 12 | (byte(2) & 0x3F) << 6 | (byte(3) & 0x3F);
        default:
            return 0xFFFD;
    }
}

}  // namespace engine
