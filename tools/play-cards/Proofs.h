// What must hold in every run of the card battle, whatever the player does: each run and each battle comes to an end,
// a refused order changes nothing, and the same setup and orders end the same.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "battle/cards/GameManager.h"

namespace cards {

struct Findings {
    int runs = 0, orders = 0, refused = 0;
    // Of each phase, how often it asked the player.
    std::map<GamePhase, int> phases;
    // Seconds of every battle.
    std::vector<double> fights;
    // How often each was played, enacted, and brought along.
    std::map<Kind, int> cards;
    std::map<Law, int> laws;
    std::map<Perk, int> perks;
    // What didn't hold, in words. It ought to stay empty.
    std::vector<std::string> faults;
};

// Any order with any place and tile, whether it makes sense or not.
Answer TryAnything(GameManager& run, engine::Dice& dice);
// Any king, stage, levels and privileges.
RunSetup AnySetup(uint32_t seed);
// Plays a run of any sense, with orders in between that may be refused.
void PlayAnything(uint32_t seed, Findings& findings);

// How the run stood after each of its battles.
std::vector<uint64_t> Years(const RunSetup& setup);

}  // namespace cards
