#include "engine/text/TextLayout.h"

#include <algorithm>
#include <charconv>
#include <stdexcept>
#include <string_view>

#include "engine/base/Text.h"
#include "engine/text/Font.h"

namespace engine {
namespace {

struct Letter {
    char32_t character;
    FontGlyph glyph;
    float size;
    bool bold;
    bool tinted;
    Color color;
};

struct Line {
    size_t begin, end;  // letters; a line break belongs to the line it ends
    float width = 0;
    float size = 0;  // of its largest letters
};

struct Lines {
    std::vector<Line> lines;
    Vec2 size;
    bool cutsWord = false;
};

// Tags that are open at one place of a text.
struct OpenTag {
    std::string_view name;
    float size;
    bool bold;
    bool tinted;
    Color color;
};

// The letters of a text with what the tags around them say.
class Reader {
public:
    Reader(std::string_view text, const TextStyle& style) : style_(style) {
        open_.push_back({"", style.fontSize, style.bold, false, {}});
        letters.reserve(text.size());
        while (!text.empty()) {
            if (style.tags && text[0] == '<') {
                const size_t end = text.find('>');
                if (end != std::string_view::npos && ReadTag(text.substr(1, end - 1))) {
                    text.remove_prefix(end + 1);
                    continue;
                }
            }
            const std::string_view plain = text.substr(0, style.tags ? text.find('<', 1) : text.size());
            for (const std::string_view character : Characters(plain)) AddLetter(DecodeCharacter(character));
            text.remove_prefix(plain.size());
        }
    }

    std::vector<Letter> letters;

private:
    // False for what is no tag, which is then shown as it stands.
    bool ReadTag(std::string_view tag) {
        if (tag.starts_with('/')) {
            if (open_.size() == 1 || open_.back().name != tag.substr(1)) return false;
            open_.pop_back();
            return true;
        }
        const size_t equals = tag.find('=');
        const std::string_view value = equals == std::string_view::npos ? "" : tag.substr(equals + 1);
        OpenTag next = open_.back();
        next.name = tag.substr(0, equals);
        if (tag == "b") {
            next.bold = true;
        } else if (next.name == "color") {
            try {
                next.color = ParseColor(value);
            } catch (const std::invalid_argument&) {
                return false;
            }
            next.tinted = true;
        } else if (next.name == "size") {
            const auto [end, error] = std::from_chars(value.data(), value.data() + value.size(), next.size);
            if (error != std::errc{} || end != value.data() + value.size() || !(next.size > 0)) return false;
        } else {
            return false;
        }
        open_.push_back(next);
        return true;
    }

    void AddLetter(char32_t character) {
        const OpenTag& tag = open_.back();
        const FontGlyph glyph = character == '\n' ? FontGlyph{style_.font, 0, 0} : FindGlyph(style_.font, character);
        letters.push_back({character, glyph, tag.size, tag.bold, tag.tinted, tag.color});
    }

    const TextStyle& style_;
    std::vector<OpenTag> open_;
};

bool IsBlank(char32_t c) {
    return c == ' ' || c == '\n' || c == 0x3000;
}

// Chinese characters and marks: a line may end at any of them.
bool IsEastern(char32_t c) {
    return c >= 0x2E80 || (c >= 0x2010 && c < 0x2070);
}

bool BeginsNoLine(char32_t c) {
    constexpr std::u32string_view kNever = U"，。、；：？！）》】」』〉〕”’％…—·～!%),.:;?]}";
    return kNever.find(c) != kNever.npos;
}

bool EndsNoLine(char32_t c) {
    constexpr std::u32string_view kNever = U"（《【「『〈〔“‘([{￥$";
    return kNever.find(c) != kNever.npos;
}

bool MayBreakBetween(char32_t before, char32_t after) {
    if (BeginsNoLine(after) || EndsNoLine(before) || IsBlank(after)) return false;
    const bool minus = before == '-' && after >= '0' && after <= '9';
    return IsBlank(before) || (before == '-' && !minus) || IsEastern(before) || IsEastern(after);
}

// `zoom` makes all letters smaller.
Lines BreakLines(const std::vector<Letter>& letters, const TextStyle& style, float zoom, float longest) {
    Lines result;
    const float lineHeight = LineOf(style.font).Height() * style.lineSpacing;
    const auto finish = [&](size_t begin, size_t end) {
        Line line{begin, end};
        float width = 0;
        for (size_t i = begin; i < end; ++i) {
            width += letters[i].glyph.advance * letters[i].size * zoom;
            line.size = std::max(line.size, letters[i].size * zoom);
            // Blanks at a line's end hang over.
            if (!IsBlank(letters[i].character)) line.width = width;
        }
        if (begin == end) line.size = (letters.empty() ? style.fontSize : letters.back().size) * zoom;
        result.size.x = std::max(result.size.x, line.width);
        result.size.y += line.size * lineHeight;
        result.lines.push_back(line);
    };

    // A label that got exactly the width it asked for must not break its text over a rounding error.
    longest += 0.01f;
    size_t begin = 0, lastBreak = 0;
    float width = 0;
    for (size_t i = 0; i < letters.size(); ++i) {
        if (letters[i].character == '\n') {
            finish(begin, i + 1);
            begin = lastBreak = i + 1;
            width = 0;
            continue;
        }
        if (i > begin && MayBreakBetween(letters[i - 1].character, letters[i].character)) lastBreak = i;
        width += letters[i].glyph.advance * letters[i].size * zoom;
        if (style.wrap && width > longest && i > begin && !IsBlank(letters[i].character)) {
            // A word longer than the line is cut.
            const size_t end = lastBreak > begin ? lastBreak : i;
            result.cutsWord = result.cutsWord || lastBreak <= begin;
            finish(begin, end);
            begin = lastBreak = end;
            width = 0;
            for (size_t moved = begin; moved <= i; ++moved) {
                width += letters[moved].glyph.advance * letters[moved].size * zoom;
            }
        }
    }
    finish(begin, letters.size());
    return result;
}

// No text ends with a single character and its full stop, and a centred one not with a few below long lines: it takes
// as many lines, but shorter ones.
Lines BreakEvenly(const std::vector<Letter>& letters, const TextStyle& style, float zoom, float longest) {
    Lines lines = BreakLines(letters, style, zoom, longest);
    if (!style.wrap) return lines;
    const float step = style.fontSize * zoom / 2;
    const auto endsBadly = [&] {
        const Line& end = lines.lines.back();
        // Shorter lines above would add nothing to one that stands for itself.
        if (letters[end.begin - 1].character == '\n') return false;
        return end.width < (style.align == TextAlign::Center ? lines.size.x / 2 : std::min(lines.size.x / 2, 5 * step));
    };
    while (lines.lines.size() > 1 && endsBadly() && lines.size.x > 2 * step) {
        Lines shorter = BreakLines(letters, style, zoom, lines.size.x - step);
        // What can't be parted may stand over the edge, and stays as long.
        if (shorter.lines.size() != lines.lines.size() || shorter.cutsWord || shorter.size.x >= lines.size.x) break;
        lines = std::move(shorter);
    }
    return lines;
}

// The largest zoom at which the text fits, in steps of one unit of font size.
float ZoomToFit(const std::vector<Letter>& letters, const TextStyle& style, const Rect& area) {
    const auto fits = [&](float zoom) {
        const Vec2 size = BreakLines(letters, style, zoom, area.width).size;
        return size.x <= area.width + 0.01f && size.y <= area.height + 0.01f;
    };
    if (fits(1)) return 1;
    int low = static_cast<int>(std::min(style.smallestSize, style.fontSize)), high = static_cast<int>(style.fontSize);
    while (low < high) {
        const int middle = (low + high + 1) / 2;
        if (fits(static_cast<float>(middle) / style.fontSize)) {
            low = middle;
        } else {
            high = middle - 1;
        }
    }
    return static_cast<float>(low) / style.fontSize;
}

}  // namespace

TextLayout LayOutText(std::string_view text, const TextStyle& style, const Rect& area) {
    const std::vector<Letter> letters = Reader(text, style).letters;
    const float zoom = style.shrink ? ZoomToFit(letters, style, area) : 1;
    const Lines lines = BreakEvenly(letters, style, zoom, area.width);

    TextLayout layout;
    layout.size = lines.size;
    layout.glyphs.reserve(letters.size());
    layout.carets.reserve(letters.size() + 1);
    const FontLine font = LineOf(style.font);
    float top = area.Top();
    if (style.anchor == TextAnchor::Middle) top = area.Center().y + lines.size.y / 2;
    if (style.anchor == TextAnchor::Bottom) top = area.y + lines.size.y;
    Rect caret;
    for (const Line& line : lines.lines) {
        const float height = line.size * font.Height() * style.lineSpacing;
        // What the spacing adds or takes is shared by both sides of the line.
        const float base = top - height / 2 - line.size * (font.above - font.below) / 2;
        caret = {area.x, base - line.size * font.below, 0, line.size * font.Height()};
        if (style.align == TextAlign::Center) caret.x = area.Center().x - line.width / 2;
        if (style.align == TextAlign::Right) caret.x = area.Right() - line.width;
        for (size_t i = line.begin; i < line.end; ++i) {
            const Letter& letter = letters[i];
            layout.carets.push_back(caret);
            if (!IsBlank(letter.character)) {
                layout.glyphs.push_back({letter.glyph.font,
                                         letter.glyph.index,
                                         {caret.x, base},
                                         letter.size * zoom,
                                         letter.bold,
                                         letter.tinted,
                                         letter.color,
                                         static_cast<int>(i)});
            }
            caret.x += letter.glyph.advance * letter.size * zoom;
        }
        top -= height;
    }
    layout.carets.push_back(caret);
    return layout;
}

Vec2 PreferredTextSize(std::string_view text, const TextStyle& style, float longestLine) {
    return BreakLines(Reader(text, style).letters, style, 1, longestLine).size;
}

int CaretAt(const TextLayout& layout, Vec2 point) {
    // The nearest line first, then the nearest place on it.
    const auto distance = [&](const Rect& caret) {
        return std::pair{std::max({caret.y - point.y, point.y - caret.Top(), 0.0f}), std::abs(caret.x - point.x)};
    };
    const auto nearest = std::min_element(layout.carets.begin(), layout.carets.end(),
                                          [&](const Rect& a, const Rect& b) { return distance(a) < distance(b); });
    return static_cast<int>(nearest - layout.carets.begin());
}

}  // namespace engine
