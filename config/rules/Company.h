// The company of mercenaries that goes to battle with the player's heroes: who leads it, his deputies, and two troops
// of the mercenary camp. It is saved among the line-ups as "hero+deputy+deputy|troop+troop", 0 for an empty place.
#pragma once

#include <array>
#include <string>
#include <string_view>

namespace config {

struct Company {
    int leader = 0;
    std::array<int, 2> deputies{}, troops{};

    // The stage that has to be open before a place can be taken.
    static constexpr std::array<int, 2> deputyStages = {41, 61}, troopStages = {0, 31};

    // Its leader, or else the first of his deputies who goes to this battle; 0 when none of them does.
    template <class Fights>
    int WhoLeads(Fights fights) const {
        for (const int hero : {leader, deputies[0], deputies[1]}) {
            if (hero > 0 && fights(hero)) return hero;
        }
        return 0;
    }
    bool HasHero(int hero) const { return leader == hero || deputies[0] == hero || deputies[1] == hero; }
    bool operator==(const Company&) const = default;
};

// What is missing or damaged is empty.
Company ReadCompany(std::string_view text);
std::string WriteCompany(const Company& company);

// Line-ups of heroes have low ids of their own, so companies are counted from here: the first is 101.
constexpr int beforeCompanies = 100;

}  // namespace config
