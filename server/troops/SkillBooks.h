// The school of skills: five books at a time, for diamonds or for the points that books are worth which nobody needs
// any more. Both are kept in the one-event entry of skill books, the points as its number.
#pragma once

#include <string>
#include <string_view>

#include "server/messages/ConfigGetAward.h"
#include "server/state/PlayerRecords.h"

namespace EModel {

// The pool is 1 to 4, or "" for all. Answers the books in the order they came, each with the level that its skill has
// then: "3:skill:level|...". For diamonds the first one is useful to him, as long as there is such a book.
std::string BuySkillBooks(PlayerRecords& player, Payment payment, std::string_view pool);

}  // namespace EModel
