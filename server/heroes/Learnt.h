// What a hero can do by now: the skills and soldiers that his jobs have taught him, and how many kinds of soldiers he
// leads. The screens show it, and the server goes by it.
#pragma once

#include <string>
#include <vector>

#include "config/rows/Heroes.h"
#include "config/rows/Texts.h"
#include "server/messages/PlayerData.h"

namespace EModel {

// Where the tables of jobs and ranks name what they teach: at first, with the job, and with a rank.
struct Lessons {
    std::string config::Career::*atFirst;
    std::string config::Career::*byJob;
    int config::CareerLv::*byRank;
};
constexpr Lessons skillLessons{&config::Career::InitSkill, &config::Career::UnlockSkill,
                               &config::CareerLv::UnlockSkill};
constexpr Lessons soldierLessons{&config::Career::InitTroop, &config::Career::UnlockTroop,
                                 &config::CareerLv::UnlockTroop};

// With the first job of his row, then with each job that he took and its ranks.
std::vector<int> Learnt(const config::Creature& row, const std::vector<HeroJobInfo>& taken,
                        const std::vector<config::Career>& jobs, const std::vector<config::CareerLv>& ranks,
                        const Lessons& lessons);

constexpr size_t skillSlots = 3;
// Gives him what he lacks of all that everybody joins with: stars, a job, its first skills and one kind of soldiers.
// Nobody goes out without them because the player has not found out how to choose.
void BeginFirstJob(PlayerHeroData& hero, const config::Creature& row, const std::vector<config::Career>& jobs);

// The row of the table configuration that says at which level each place for soldiers opens: "place:level,..."
constexpr int soldierPlacesRow = 2005;
int OpenSoldierPlaces(const config::configuration& places, int heroLevel);

}  // namespace EModel
