/*
 * Matches a cell's text against a pattern by taking the pattern apart from the outside in: a
 * regular expression, then the choices, then the separators, then brackets, and at last single
 * words. Mismatch and MatchParts call each other for the pieces, and MatchWord goes back to
 * Mismatch for named patterns. The answer is a reason in words, or nothing when the text fits.
 * Rows and pictures are looked up through the functions in PatternContext.
 */
#include "config/check/CellPattern.h"

#include <fmt/format.h>

#include <regex>
#include <stdexcept>
#include <vector>

#include "engine/base/Text.h"

namespace config {
namespace {

using Reason = std::optional<std::string>;

// Splits at a separator that stands outside brackets.
std::vector<std::string_view> SplitOutside(std::string_view pattern, std::string_view separator) {
    // With "|", "(int|num)#int" stays whole since the bar is at depth 1; with "#" it gives
    // "(int|num)" and "int". There is always at least one part.
    std::vector<std::string_view> parts;
    int depth = 0;
    size_t begin = 0;
    for (size_t i = 0; i < pattern.size(); ++i) {
        if (pattern[i] == '(') ++depth;
        if (pattern[i] == ')') --depth;
        if (depth != 0 || pattern.substr(i, separator.size()) != separator) continue;
        parts.push_back(pattern.substr(begin, i - begin));
        begin = i + separator.size();
        // The loop's ++i then lands on the first character after the separator.
        i = begin - 1;
    }
    parts.push_back(pattern.substr(begin));
    return parts;
}

// Turns the parser's exception into an empty result, since text that is no number is an ordinary
// finding here.
std::optional<double> Number(std::string_view text, bool whole) {
    try {
        return whole ? static_cast<double>(engine::ParseInt(text)) : engine::ParseFloat(text);
    } catch (const std::invalid_argument&) {
        return std::nullopt;
    }
}

// Its reasons start with a quotation mark, and Mismatch relies on that to tell them from reasons
// about missing rows or pictures. Keep this first character when changing the wording.
Reason Unless(bool fits, std::string_view text, std::string_view pattern) {
    if (fits) return std::nullopt;
    return fmt::format("\"{}\" is not {}", text, pattern);
}

// The order of the tests matters. Built-in words come before named patterns, so a name can't
// replace them, and ranges come before the search for a single dot, which would take "1..5" for a
// table and its column. What nothing else claims is taken for a table.
Reason MatchWord(std::string_view word, std::string_view text, const PatternContext& context) {
    if (word == "int") return Unless(Number(text, true).has_value(), text, "a whole number");
    if (word == "num") return Unless(Number(text, false).has_value(), text, "a number");
    if (word == "text") return Unless(!text.empty(), text, "a text");
    if (word == "empty") return Unless(text.empty(), text, "empty");
    if (const auto named = context.named.find(word); named != context.named.end()) {
        return Mismatch(named->second, text, context);
    }
    // With "1..5", 3.5 fits and 6 doesn't. "1.." leaves highest empty and so has no upper end. A
    // text that is no number fails.
    if (const size_t dots = word.find(".."); dots != std::string_view::npos) {
        const auto value = Number(text, false);
        const std::string_view highest = word.substr(dots + 2);
        const bool fits = value && *value >= engine::ParseFloat(word.substr(0, dots)) &&
                          (highest.empty() || *value <= engine::ParseFloat(highest));
        return Unless(fits, text, word);
    }
    if (word.find('[') != std::string_view::npos) {
        // For sound[*_x] and the cell 7 this asks for sound[7_x].
        const std::string address = engine::Replaced(std::string(word), "*", text);
        if (context.hasArt(address)) return std::nullopt;
        return fmt::format("{} is not drawn", address);
    }
    // Compared as text, not by value: the pattern 7 doesn't take a cell with 07.
    if (Number(word, false)) return Unless(text == word, text, word);

    if (const size_t at = word.find('@'); at != std::string_view::npos) {
        const auto number = Number(text, true);
        if (!number) return Unless(false, text, "a whole number");
        // Creature@100 with the cell 5 looks for the row 105. The part before @ is matched as a
        // word again, so it may name a column too.
        const int64_t sought = static_cast<int64_t>(*number) + engine::ParseInt(word.substr(at + 1));
        return MatchWord(word.substr(0, at), std::to_string(sought), context);
    }

    const size_t dot = word.find('.');
    const std::string_view table = word.substr(0, dot);
    const std::string_view column = dot == std::string_view::npos ? "" : word.substr(dot + 1);
    if (context.hasRow(table, column, text)) return std::nullopt;
    return column.empty() ? fmt::format("{} has no row {}", table, text)
                          : fmt::format("{} has no row with {} {}", table, column, text);
}

// One element may be followed by "...", which lets it come again.
Reason MatchParts(const std::vector<std::string_view>& elements, std::string_view pattern, char separator,
                  std::string_view text, const PatternContext& context) {
    const std::vector<std::string_view> parts = engine::Split(text, separator);
    size_t repeats = 0;
    for (size_t i = 1; i < elements.size(); ++i) {
        // Holds the place of "...", so the element that may come again is the one before it; 0
        // means that none does.
        if (elements[i] == "...") repeats = i;
    }
    const size_t needed = elements.size() - (repeats > 0 ? 1 : 0);
    if (parts.size() < needed || (repeats == 0 && parts.size() > needed)) return Unless(false, text, pattern);

    // How many parts there are beyond one for each element. For int|num|...|text and five parts,
    // needed is 3 and again is 2, so num takes the second to the fourth part.
    const size_t again = parts.size() - needed;
    for (size_t part = 0, element = 0; part < parts.size(); ++part) {
        if (Reason reason = Mismatch(elements[element], parts[part], context)) return reason;
        const bool stays = repeats > 0 && element + 1 == repeats && part < element + again;
        // A step of 2 leaves the repeated element and jumps over the "..." behind it.
        if (!stays) element += element + 1 == repeats ? 2 : 1;
    }
    return std::nullopt;
}

}  // namespace

void RequireKnownWords(std::string_view pattern, const PatternContext& context) {
    // Regular expressions without spaces, the dots of repetition and "or" are no words to look up,
    // so they are blanked out first.
    const std::string words = std::regex_replace(std::string(pattern), std::regex("/[^ ]+/|\\.\\.\\.|\\bor\\b"), " ");
    const std::regex word("[^ ()|;,#+&:]+");
    for (std::sregex_iterator found(words.begin(), words.end(), word), end; found != end; ++found) {
        // Only the exceptions matter; whether "0" fits is ignored. "0" is a whole number, so a
        // word with @ gets as far as looking up its table.
        MatchWord(found->str(), "0", context);
    }
}

Reason Mismatch(std::string_view pattern, std::string_view text, const PatternContext& context) {
    // Tested before any splitting, because an expression may itself contain separators.
    if (pattern.size() > 1 && pattern.front() == '/' && pattern.back() == '/') {
        const std::regex expression(std::string(pattern.substr(1, pattern.size() - 2)));
        return Unless(std::regex_match(text.begin(), text.end(), expression), text, pattern);
    }

    const auto choices = SplitOutside(pattern, " or ");
    if (choices.size() > 1) {
        // Told that a row or picture is missing, rather than that the cell has none of the forms.
        Reason missing;
        for (std::string_view choice : choices) {
            const Reason reason = Mismatch(choice, text, context);
            if (!reason) return reason;
            // Reasons without a leading quotation mark name a missing row or picture; the last of
            // them wins. For "0 or Item" and the cell 7 without such a row, the reason is "Item
            // has no row 7".
            if (reason->front() != '"') missing = reason;
        }
        return missing ? missing : Unless(false, text, pattern);
    }

    // The first separator found splits outermost: Item:1..|... is cut at the bar first, and each
    // part at the colon in a later call.
    for (char separator : std::string_view("|;,#+&:")) {
        const auto elements = SplitOutside(pattern, std::string_view(&separator, 1));
        if (elements.size() > 1) return MatchParts(elements, pattern, separator, text, context);
    }

    // Reached only when no separator stands outside brackets, so the pair can be taken off and its
    // content split in turn.
    if (pattern.starts_with('(') && pattern.ends_with(')')) {
        return Mismatch(pattern.substr(1, pattern.size() - 2), text, context);
    }
    return MatchWord(pattern, text, context);
}

}  // namespace config
