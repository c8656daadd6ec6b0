// What raising a hero takes: where the table configuration says it. The screens show it and the server takes it.
#pragma once

namespace config {

// Ids1 lists the books of experience, the smallest first.
constexpr int experienceBooksRow = 1006;
// Ids is what it costs to begin again at level 1, in diamonds.
constexpr int levelResetRow = 1007;

// Ids1 is the price of a job: his second or third, or one that he has had before.
constexpr int JobPriceRow(int grade, bool known) {
    return known ? 1005 : grade == 2 ? 1003 : 1004;
}

}  // namespace config
