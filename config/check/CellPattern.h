// What a cell of a table may hold, written as the cell itself looks:
//
//     int  num  text  empty       a whole number, any number, any text but the empty one, nothing
//     0   2|4   1..5   1..        exactly this; from 1 to 5; 1 or more
//     Item   Skills.skillid       the key of a row there, or a value of that column
//     Creature@100                the key of a row there that is 100 more
//     HeroIcon[*]   sound[*_x]    a picture, model, effect or sound of this name, with * for what the cell says
//     /regular expression/        for what the rest cannot say
//     Item:1..                    two parts, with : between them
//     Skills|...                  one or more, with | between them
//     (int|num)#...               a separator in brackets belongs to one part; else | ; , # + & : split in this order
//     0 or Item:1..|...           either
//
// A name that a `let` line of the rules gave stands for its pattern.
#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>

namespace config {

struct PatternContext {
    // Patterns with a name of their own.
    std::map<std::string, std::string, std::less<>> named;
    // Whether a table's column (its key when column is empty) holds this value; throws when there is no such column.
    std::function<bool(std::string_view table, std::string_view column, std::string_view value)> hasRow;
    // Whether there is such a picture, model or sound.
    std::function<bool(std::string_view address)> hasArt;
};

// Throws std::invalid_argument when the pattern has a word that nobody knows.
void RequireKnownWords(std::string_view pattern, const PatternContext& context);

// Why the text does not fit, or nothing when it does.
std::optional<std::string> Mismatch(std::string_view pattern, std::string_view text, const PatternContext& context);

}  // namespace config
