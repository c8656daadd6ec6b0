/*
 * Searches a text for blocked words after turning its capitals into small letters. The words are
 * compared as they are listed, so a capital in the list itself would never match.
 */
#include "config/rules/BlockedWords.h"

#include <algorithm>

#include "engine/base/Text.h"

namespace config {
namespace {

// Latin letters, and the wide ones that Chinese keyboards write.
std::string LowerCased(std::string_view text) {
    std::string lower;
    for (std::string_view character : engine::Characters(text)) {
        lower += character;
        char& last = lower.back();
        const char32_t code = engine::DecodeCharacter(character);
        if (code >= U'A' && code <= U'Z') {
            last = static_cast<char>(last + 0x20);
        } else if (code >= U'Ａ' && code <= U'Ｚ') {
            // In UTF-8 the wide capital A is EF BC A1 and the small one EF BD 81, so the middle
            // byte changes along with the last.
            lower.replace(lower.size() - 2, 2, {'\xBD', static_cast<char>(last - 0x20)});
        }
    }
    return lower;
}

}  // namespace

bool HoldsBlockedWord(std::string_view text, const std::vector<Pingbizi>& words) {
    const std::string lower = LowerCased(text);
    // An empty word would be found in every text.
    return std::ranges::any_of(
        words, [&](const Pingbizi& word) { return !word.des.empty() && lower.find(word.des) != std::string::npos; });
}

}  // namespace config
