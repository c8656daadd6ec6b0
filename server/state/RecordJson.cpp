/*
 * Turns single values into the text of a record and back; the templates of the header walk objects
 * and lists and call these overloads for what lies inside. The writer only appends to its text.
 * The reader keeps the unread remainder in rest and shortens it from the front, so a call goes on
 * where the last one stopped. Its token helpers pass over blanks first, and text that doesn't fit
 * ends in Fail, which throws.
 */
#include "server/state/RecordJson.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <iterator>
#include <limits>

namespace EModel::detail {
namespace {

// Appends one code point as UTF-8: the first byte tells the length, the others carry six bits
// apiece. 0x20AC takes the third branch and becomes E2 82 AC.
void AppendCharacter(std::string& text, uint32_t code) {
    const auto byte = [&](uint32_t value) { text += static_cast<char>(value); };
    if (code < 0x80) {
        byte(code);
    } else if (code < 0x800) {
        byte(0xC0 | code >> 6);
        byte(0x80 | (code & 0x3F));
    } else if (code < 0x10000) {
        byte(0xE0 | code >> 12);
        byte(0x80 | (code >> 6 & 0x3F));
        byte(0x80 | (code & 0x3F));
    } else {
        byte(0xF0 | code >> 18);
        byte(0x80 | (code >> 12 & 0x3F));
        byte(0x80 | (code >> 6 & 0x3F));
        byte(0x80 | (code & 0x3F));
    }
}

// Most of a record is numbers, and this is much faster than fmt.
void AppendNumber(std::string& text, int64_t value) {
    // The longest int64_t has 20 characters with its sign, so to_chars can't run out of room.
    char digits[24];
    text.append(digits, std::to_chars(std::begin(digits), std::end(digits), value).ptr);
}

}  // namespace

void RecordWriter::Write(int32_t value) {
    AppendNumber(text, value);
}

void RecordWriter::Write(int64_t value) {
    // Beyond 32 bits the digits go in quotes: 5 becomes NumberLong(5), 5000000000 becomes
    // NumberLong("5000000000"). The reader takes both.
    const char* quote = std::in_range<int32_t>(value) ? "" : "\"";
    text.append("NumberLong(").append(quote);
    AppendNumber(text, value);
    text.append(quote).append(")");
}

void RecordWriter::Write(float value) {
    // JSON has no form for NaN or infinity and the reader would refuse them, so the save fails
    // here rather than the load later.
    if (!std::isfinite(value)) throw std::invalid_argument("a number that is none can't be saved");
    // Seventeen digits are more than a float needs to come back the same: 0.1f is written as
    // 0.10000000149011612.
    const std::string number = fmt::format("{:.17G}", static_cast<double>(value));
    text += number;
    // Keeps a whole float apart from an integer: 3 becomes 3.0, while a text with a point or an
    // exponent stays as it is.
    if (number.find_first_not_of("-0123456789") == std::string::npos) text += ".0";
}

void RecordWriter::Write(const std::string& value) {
    text += '"';
    for (char c : value) {
        switch (c) {
            case '"':
                text += "\\\"";
                break;
            case '\\':
                text += "\\\\";
                break;
            case '\b':
                text += "\\b";
                break;
            case '\f':
                text += "\\f";
                break;
            case '\n':
                text += "\\n";
                break;
            case '\r':
                text += "\\r";
                break;
            case '\t':
                text += "\\t";
                break;
            default:
                if (static_cast<unsigned char>(c) < 0x20 || c == 0x7F)
                    fmt::format_to(std::back_inserter(text), "\\u{:04x}", static_cast<int>(c));
                else
                    text += c;
        }
    }
    text += '"';
}

void RecordReader::Read(bool& value) {
    // A word that doesn't match takes nothing but blanks, so "false" can still be tried at the
    // same place.
    value = TakeWord("true");
    if (!value && !TakeWord("false")) Fail("no true or false");
}

void RecordReader::Read(int32_t& value) {
    // Reading through the wide type lets a NumberLong stand here too, as long as its value fits.
    int64_t wide = 0;
    Read(wide);
    if (!std::in_range<int32_t>(wide)) Fail("a number that is too large");
    value = static_cast<int32_t>(wide);
}

void RecordReader::Read(int64_t& value) {
    const bool wrapped = TakeWord("NumberLong");
    if (wrapped) Expect('(');
    const bool quoted = wrapped && Take('"');
    const std::string_view number = TakeNumber();
    // from_chars has to use up the whole token: for 1.5 it stops at the point and the read fails,
    // as it does for an empty token.
    const auto [end, error] = std::from_chars(number.begin(), number.end(), value);
    if (error != std::errc() || end != number.end()) Fail("no whole number");
    if (quoted) Expect('"');
    if (wrapped) Expect(')');
}

void RecordReader::Read(float& value) {
    const std::string_view number = TakeNumber();
    double wide = 0;
    const auto [end, error] = std::from_chars(number.begin(), number.end(), wide);
    // The range is checked before the cast, because casting a double beyond the range of float is
    // undefined.
    if (error != std::errc() || end != number.end() || std::abs(wide) > std::numeric_limits<float>::max())
        Fail("no number");
    value = static_cast<float>(wide);
}

void RecordReader::Read(std::string& value) {
    // A null leaves value as it was, so a field keeps its default.
    if (TakeNull()) return;
    Expect('"');
    value.clear();
    const auto escapedUnit = [&] {
        uint32_t unit = 0;
        const auto digits = rest.substr(0, 4);
        // Fewer than four hex digits, or another character among them, leave the pointer short of
        // the fourth place.
        if (std::from_chars(digits.begin(), digits.end(), unit, 16).ptr != digits.begin() + 4) Fail("a broken escape");
        rest.remove_prefix(4);
        return unit;
    };
    while (true) {
        const size_t plain = rest.find_first_of("\"\\");
        // A backslash at the very end counts as open too, so that rest.front() below has a
        // character to look at.
        if (plain == std::string_view::npos || (rest[plain] == '\\' && plain + 1 == rest.size())) Fail("an open text");
        value += rest.substr(0, plain);
        const char mark = rest[plain];
        rest.remove_prefix(plain + 1);
        if (mark == '"') return;
        const char escape = rest.front();
        rest.remove_prefix(1);
        switch (escape) {
            case '"':
            case '\\':
            case '/':
                value += escape;
                break;
            case 'b':
                value += '\b';
                break;
            case 'f':
                value += '\f';
                break;
            case 'n':
                value += '\n';
                break;
            case 'r':
                value += '\r';
                break;
            case 't':
                value += '\t';
                break;
            case 'u': {
                uint32_t code = escapedUnit();
                if (code >= 0xD800 && code < 0xDC00 && rest.starts_with("\\u")) {
                    rest.remove_prefix(2);
                    code = 0x10000 + ((code - 0xD800) << 10) + (escapedUnit() - 0xDC00);
                }
                AppendCharacter(value, code);
                break;
            }
            default:
                Fail("a broken escape");
        }
    }
}

void RecordReader::Read(Unknown&) {
    for (int depth = 0;;) {
        SkipBlanks();
        if (rest.empty()) Fail("an open value");
        const char next = rest.front();
        // Stops in front of the mark without taking it, since the caller looks for it next. In [1,
        // 2] the comma lies at depth 1 and is passed over.
        if (depth == 0 && (next == ',' || next == '}' || next == ']')) return;
        if (next == '"') {
            // Texts are read whole, so that brackets and commas inside them don't count.
            std::string ignored;
            Read(ignored);
            continue;
        }
        if (next == '{' || next == '[' || next == '(') ++depth;
        if (next == '}' || next == ']' || next == ')') --depth;
        rest.remove_prefix(1);
    }
}

void RecordReader::ExpectEnd() {
    SkipBlanks();
    if (!rest.empty()) Fail("more than one record");
}

void RecordReader::SkipBlanks() {
    const auto isBlank = [](char c) { return c == ' ' || c == '\n' || c == '\t' || c == '\r'; };
    while (!rest.empty() && isBlank(rest.front())) rest.remove_prefix(1);
}

// The name is a view into the text given to the reader, so it lives no longer than that. Escapes
// aren't decoded: the name ends at the next quote.
std::string_view RecordReader::MemberName() {
    Expect('"');
    const auto name = rest.substr(0, rest.find('"'));
    rest.remove_prefix(name.size());
    Expect('"');
    Expect(':');
    return name;
}

bool RecordReader::Take(char expected) {
    SkipBlanks();
    if (rest.empty() || rest.front() != expected) return false;
    rest.remove_prefix(1);
    return true;
}

bool RecordReader::TakeWord(std::string_view word) {
    SkipBlanks();
    if (!rest.starts_with(word)) return false;
    rest.remove_prefix(word.size());
    return true;
}

void RecordReader::Expect(char expected) {
    if (!Take(expected)) Fail(fmt::format("no '{}'", expected));
}

// Takes the longest run of characters that may occur in a number, possibly none; whether they form
// one is left to from_chars in the callers.
std::string_view RecordReader::TakeNumber() {
    SkipBlanks();
    const auto isPart = [](char c) {
        return (c >= '0' && c <= '9') || c == '-' || c == '.' || c == '+' || c == 'E' || c == 'e';
    };
    const auto number = rest.substr(0, static_cast<size_t>(std::ranges::find_if_not(rest, isPart) - rest.begin()));
    rest.remove_prefix(number.size());
    return number;
}

void RecordReader::Fail(const std::string& found) const {
    // The place is the count of bytes already taken: with 15 of 40 left it is 25. For a bad number
    // it lies behind the number.
    throw DamagedText(fmt::format("{} at place {} of the saved text", found, length - rest.size()));
}

}  // namespace EModel::detail
