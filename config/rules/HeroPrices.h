// What raising a hero takes: where the table configuration says it. The screens show it and the server takes it.
#pragma once

#include <cstdint>

namespace config {

// Ids1 lists the books of experience, the smallest first.
constexpr int experienceBooksRow = 1006;
// Ids is what it costs to begin again at level 1, in diamonds.
constexpr int levelResetRow = 1007;
// Ids is the part of his experience that comes back then, in the smallest books.
constexpr int resetRefundRow = 1002;
inline int BooksBack(int64_t experience, int64_t inBook, float part) {
    return static_cast<int>(static_cast<float>(experience / inBook) * part);
}

// Ids1 is the price of a job: his second or third, or one that he has had before.
constexpr int JobPriceRow(int grade, bool known) {
    return known ? 1005 : grade == 2 ? 1003 : 1004;
}

}  // namespace config
