// Keeps words out of names and messages that nobody wants to read there.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "config/rows/Texts.h"

namespace config {

// Capital letters do not hide a word; the words themselves are listed in small ones.
bool HoldsBlockedWord(std::string_view text, const std::vector<Pingbizi>& words);

}  // namespace config
