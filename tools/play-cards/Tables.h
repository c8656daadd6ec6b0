// The figures of the card battle, printed as tables in Markdown.
#pragma once

#include <vector>

namespace cards {

// Who wins how often, by stage, king and player; how long fights are, what castles do, and when hearts are lost.
void PrintBalance(int runs, const std::vector<int>& stages);
// How many more runs are won because a card, a law or the castle's shot is used.
void PrintWorth(int runs, const std::vector<int>& stages);
// How long ticks and runs take, and whether memory grows.
void PrintSpeed();

}  // namespace cards
